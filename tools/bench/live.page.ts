/*
 * Plays a demo game through the app's event buffer, event feed, running game and local store, and
 * times each event against a bare write to the `playByPlay` table. `startGame` joins the services
 * by hand, and `eventOf` turns each finished record back into the arguments of a live event.
 * `measureLive` opens the store before the first event and then handles the records one by one, in
 * their order. The warm-up events are stored like the others, but their times are dropped.
 */
import 'zone.js';
import '@angular/compiler';
import { Injector } from '@angular/core';
import { Dexie } from 'dexie';
import type { CoreService } from '../../src/app/core/core.service';
import { Logger } from '../../src/app/core/logger';
import { ErrorReportingService } from '../../src/app/core/observability/error-reporting.service';
import type { PlayByPlayEventArguments } from '../../src/app/game-engine/buffer/buffered-event.model';
import { GameRequests } from '../../src/app/game-engine/data/game-requests.service';
import { LocalGameStore } from '../../src/app/game-engine/data/local-game-store.service';
import { RunningGame } from '../../src/app/game-engine/data/running-game.service';
import { EventBufferService } from '../../src/app/game-engine/event-buffer.service';
import { EventFeedService } from '../../src/app/game-engine/event-feed.service';
import { Consumers } from '../../src/app/stats-consumers/consumers.fixture';
import type { GamePlayerModel, PlayByPlayRecord, PlayerRef } from '../../src/app/stats-library';
import { playDemoGame } from '../../src/app/stats-library/demo-game';
import { millisecondsOf } from './times';

const WARM_UP = 200;
const EVENTS = 1000;
const GAME_ID = 1;

/** Milliseconds of each event. */
export interface LiveTimes {
  storing: number[];
  writing: number[];
}

/** The services between the commit of an event and its record on the device, with all consumers, but no network. */
function startGame() {
  const silent = { debug() {}, error: console.error };
  const injector = Injector.create({
    providers: [
      { provide: Logger, useValue: silent },
      { provide: ErrorReportingService, useValue: {} },
      { provide: GameRequests, useValue: {} },
      ...[LocalGameStore, RunningGame, EventFeedService, EventBufferService].map((type) => ({ provide: type })),
    ],
  });
  const eventFeedService = injector.get(EventFeedService);
  const eventBufferService = injector.get(EventBufferService);
  const gameDataService = injector.get(RunningGame);
  const { game, playByPlay, playTime } = playDemoGame({ records: WARM_UP + EVENTS });
  const consumers = new Consumers().start(game, playTime);
  // The services are added to the object of the consumers itself, so that `initCore` gives each
  // service one `core` through which it reaches the consumers and the other services.
  const core = Object.assign(consumers, {
    eventFeedService,
    gameDataService,
    gameService: { gameModel: game, gameId: GAME_ID },
    websocketService: { gamePushSyncTick() {} },
  }) as unknown as CoreService;
  for (const service of [eventFeedService, eventBufferService, gameDataService]) service.initCore(core);
  eventBufferService.init('LIVE_MODE');
  return { eventBufferService, localGames: injector.get(LocalGameStore), playByPlay };
}

/**
 * The order of the elements is the order of the parameters of `addPlayByPlayEvent`, because the
 * caller spreads the tuple into the call.
 */
function eventOf(record: PlayByPlayRecord): PlayByPlayEventArguments {
  const { event: eventType, eventTime, phase } = record;
  const player = (ref?: PlayerRef) => ref as GamePlayerModel | undefined;
  return [
    record.teamMarker,
    { eventType, eventTime, phase },
    record.offenseSystem,
    player(record.offensePlayer),
    player(record.defensePlayer),
    player(record.assistantPlayer),
    record.executionPosition,
    record.shotLocation,
    record.important,
    record.gameSystem,
  ];
}

/** Event and bare write take turns, so that a busy machine slows both. */
export async function measureLive(): Promise<LiveTimes> {
  const { eventBufferService, localGames, playByPlay } = startGame();
  await localGames.open();
  // A second connection by name. Dexie, given no schema, takes over the tables it finds, so
  // `localGames.open()` has to come first.
  const database = await new Dexie('velmora-games').open();
  const table = database.table('playByPlay');
  const times: LiveTimes = { storing: [], writing: [] };
  for (const record of playByPlay) {
    eventBufferService.addPlayByPlayEvent(...eventOf(record));
    // The event is already in the buffer here, so adding it does not count towards the time.
    times.storing.push(await millisecondsOf(() => eventBufferService.openTransaction()));
    // A row with the fields of one already stored costs as much to write as a real one. The game
    // id 2 keeps it out of the count of game 1 below.
    const row = { ...(await table.toCollection().last()), gameSrvId: GAME_ID + 1 };
    times.writing.push(await millisecondsOf(() => table.add(row)));
  }
  // The warm-up counts here: all 1200 records must be there, else the times would belong to events
  // that were not stored.
  const { playByPlay: stored } = await localGames.readRecords(GAME_ID);
  if (stored.length !== playByPlay.length) throw new Error(`Only ${stored.length} rows were stored`);
  return { storing: times.storing.slice(WARM_UP), writing: times.writing.slice(WARM_UP) };
}
