/*
 * Measures how long it takes to save a game of 1200 records tracked from a video, against deleting
 * and adding the same rows directly. `trackGame` builds the game in memory from a demo game, with
 * the local store as the app has it and plain functions in place of the network. `measureSaves`
 * opens the store, saves once to fill the tables and keeps their rows for the bare write. After
 * that, save and rewrite alternate on the same tables.
 */
import 'zone.js';
import '@angular/compiler';
import { Injector } from '@angular/core';
import { Dexie } from 'dexie';
import type { CoreService } from '../../src/app/core/core.service';
import { Logger } from '../../src/app/core/logger';
import { LocalGameStore } from '../../src/app/game-engine/data/local-game-store.service';
import type { RunningGameDto } from '../../src/app/game-engine/data/running-game.service';
import { Consumers } from '../../src/app/stats-consumers/consumers.fixture';
import type { EventTime } from '../../src/app/stats-library';
import { playDemoGame } from '../../src/app/stats-library/demo-game';
import { VideoGame } from '../../src/app/tracking/video/video-game';
import { VideoTrackerStreams } from '../../src/app/tracking/video/video-tracker-streams';
import { millisecondsOf } from './times';

const GAME_ID = 1;
const WARM_UP = 10;
const ROUNDS = 60;

/** Milliseconds of each save. */
export interface SaveTimes {
  saving: number[];
  writing: number[];
}

/** A long game tracked from its video, without a network. */
function trackGame() {
  const logger = { debug() {}, error: console.error } as unknown as Logger;
  const localGames = Injector.create({
    providers: [{ provide: Logger, useValue: logger }, { provide: LocalGameStore }],
  }).get(LocalGameStore);
  const { game, playByPlay, playTime } = playDemoGame({ records: 1200 });
  // Starts without play time, because those events are added to the video game further down.
  const consumers = new Consumers().start(game, [], false);
  // Empty methods take the place of the consumers' own, so calls to them from the video game
  // change nothing.
  Object.assign(consumers.playTimeService, { initFromExternalModel() {} });
  Object.assign(consumers.timerWrapperService, { initTimeWrapperService() {} });
  const eventBufferService = { addPlayByPlayEvent() {}, closeTransactionNow: async () => undefined };
  const readStoredGame = async () => ({ playByPlayDto: [] });
  const gameDataService = { localGames, readStoredGame, updateGame: async () => true };
  // Buffer and data service join the object of the consumers, so the video game reaches them all
  // through one `core`.
  const core = Object.assign(consumers, { eventBufferService, gameDataService }) as unknown as CoreService;
  const streams = new VideoTrackerStreams();
  const video = new VideoGame({ core, logger, streams }, new Date(), { id: GAME_ID } as RunningGameDto, true);
  // The clock is started at the beginning of the video, before any event is added.
  video.onVideoProgress(0);
  video.addClockEvent('START');
  // Files each event under the first half, since the clock is started only once. The other fields
  // of the time stay as they are.
  const inVideo = (eventTime: EventTime) => ({ ...eventTime, halftime: 'T1' }) as const;
  for (const record of playByPlay) {
    video.addPlayByPlayEvent({ ...record, eventTime: inVideo(record.eventTime), tempOrderId: -1 });
  }
  for (const { playerId, eventType, eventTime } of playTime) {
    video.addPlayTimeEvent({ playerId, eventType, eventTime: inVideo(eventTime) });
  }
  return { video, localGames, streams };
}

/** Save and bare write take turns, so that a busy machine slows both. */
export async function measureSaves(): Promise<SaveTimes> {
  const { video, localGames, streams } = trackGame();
  await localGames.open();
  const database = await new Dexie('velmora-games').open();
  const tables = [database.table('playTime'), database.table('playByPlay')];
  // Uses `rows`, which is declared further down. That works because the first call comes only
  // after the tables have been read.
  const rewrite = async () => {
    for (const [index, table] of tables.entries()) {
      // Deletes only the rows of this game and then adds the same ones again, so the tables hold
      // as much after each round as before it.
      await table.where('gameSrvId').equals(GAME_ID).delete();
      await table.bulkAdd(rows[index]);
    }
  };
  const save = () => {
    // Clears the mark of the save before, so that each round starts from an unsaved game.
    video.isSaved = false;
    return video.saveGame();
  };
  // This save is not timed. It fills the tables, from which the next line takes the rows for
  // `rewrite`.
  await save();
  // The rows stand in the order of `tables`, so `rows[0]` is the play time and `rows[1]` the play
  // by play.
  const rows = await Promise.all(tables.map((table) => table.toArray()));
  const times: SaveTimes = { saving: [], writing: [] };
  for (let round = 0; round < WARM_UP + ROUNDS; round++) {
    times.saving.push(await millisecondsOf(save));
    times.writing.push(await millisecondsOf(rewrite));
  }
  // Guards against times of saves that stored nothing: a last save must be known, and the first
  // one must have written all 1200 records.
  if (!streams.lastGameSave$.value || rows[1].length !== 1200) throw new Error('The game was not saved');
  return { saving: times.saving.slice(WARM_UP), writing: times.writing.slice(WARM_UP) };
}
