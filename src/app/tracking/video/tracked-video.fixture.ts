/*
 * Runs the real tracker, game service and event buffer against a fake core, so that a test can
 * tell a whole game in short texts. `start` or `goOn` sets up the game, `track` then moves the
 * video and records events through the buffer, and `save` reads back what reached the fake back
 * end. Toasts, navigation and questions leave their trace in `steps`, in the order in which they
 * happen. Fields such as `network`, `hasSpace`, `saysYes` and `comesOn` are read at the moment
 * they matter, so a test can change them in mid-game.
 */
import { TestBed } from '@angular/core/testing';
import { BehaviorSubject } from 'rxjs';
import type { GameType, StoredGameDto, UpdateGameResultDto } from '../../api/model/game.model';
import { fakeCore } from '../../core/core.fixture';
import { Logger } from '../../core/logger';
import { type Dialogs, dialogs } from '../../core/openers';
import { startOfHalf } from '../../game-engine/clock/timer.model';
import type { RunningGameDto } from '../../game-engine/data/running-game.service';
import { createGame, createTeam, draw } from '../../game-engine/engines/team.fixture';
import { EventBufferService } from '../../game-engine/event-buffer.service';
import { GameService } from '../../game-engine/game.service';
import { fakeConsumers } from '../../game-engine/reset-statistics.fixture';
import {
  type EventType,
  type GamePlayerModel,
  type Suspension,
  type TeamMarker,
  toPlayerRef,
} from '../../stats-library';
import type { SubstitutePopoverInputs } from '../popovers/popover-inputs.model';
import { videoSecondOf } from './video-records';
import type { VideoPlayByPlayEvent, VideoPlayTimeEvent } from './video-tracker.model';
import { VideoTrackerService } from './video-tracker.service';

/**
 * Each entry is spread into the arguments of `createTeam` and `createGame`. Lite mode names
 * everybody in the first text and leaves the bench out.
 */
const LINE_UPS: Record<GameType, [court: string, bench?: string]> = {
  COMPLETE_MODE: ['G A B C D E F', 'K X Y'],
  LITE_MODE: ['G K A B C D E F'],
};

const markerOf = (letter: string): TeamMarker => (letter === letter.toUpperCase() ? 'HOME' : 'VISITOR');

/** A game in hand, tracked from a video. Players are letters; G, H and K keep goal. */
export class TrackedVideo {
  readonly tracker = TestBed.inject(VideoTrackerService);
  readonly game = TestBed.inject(GameService);
  private readonly buffer = TestBed.inject(EventBufferService);
  /** What happened around the tracker, in its order. */
  readonly steps: string[] = [];
  /**
   * A result gets in here once `network` has resolved. A failed upload leaves the list as it was.
   */
  readonly uploads: UpdateGameResultDto[] = [];
  /** Each upload waits for this, and fails with it. */
  network: Promise<unknown> = Promise.resolve();
  /** By another device, since the last upload of this one. */
  savedElsewhere?: Partial<StoredGameDto>;
  /** The device takes records as long as it has space. */
  hasSpace = true;
  /** Answers every question of yes or no. */
  saysYes = (): boolean => false;
  /** Of the game's row on the device. */
  row: object = {};
  /** Who is chosen when a suspension is deleted. Nobody: the bench has no one to offer. */
  comesOn?: string;

  static start(gameType: GameType = 'COMPLETE_MODE'): TrackedVideo {
    const video = new TrackedVideo();
    const visitor = { ...createTeam(...LINE_UPS[gameType]), id: 2 };
    // The two teams have different players.
    visitor.players.forEach((player) => (player.id += 100));
    // The teams must be in place before the tracker starts: a new `VideoGame` at once writes a
    // PLAY_TIME_START for everybody on court.
    video.game.initGame({ ...createGame(...LINE_UPS[gameType]), visitor }, gameType, 'POST_LIVE_VIDEO_MODE');
    video.tracker.init(new Date(0), { id: 7 } as RunningGameDto);
    return video;
  }

  /** The game goes on in another session, as its records tell it. */
  static goOn(saved: readonly VideoPlayByPlayEvent[], playTime: readonly VideoPlayTimeEvent[] = []): TrackedVideo {
    const video = TrackedVideo.start();
    const stored = saved.map((record) => ({ ...record, videoTimestamp: videoSecondOf(record) }));
    video.tracker.init(new Date(0), { id: 7 } as RunningGameDto, true);
    video.tracker.restoreGameTrackState(stored, playTime, true);
    return video;
  }

  private constructor() {
    for (const level of ['debug', 'error'] as const) vi.spyOn(TestBed.inject(Logger), level).mockReturnValue();
    // Each opener now yields its own name, and that name arrives as `component` in
    // `popoverCtrl.create`, where it picks the answer. A further dialog needs an entry in both
    // places.
    for (const name of ['startingTeam', 'substitute', 'confirm'] as const) {
      (dialogs as Partial<Record<keyof Dialogs, unknown>>)[name] = async () => name;
    }
    const step = (name: string) => () => void this.steps.push(name);
    const core = fakeCore({
      gameService: this.game,
      eventBufferService: this.buffer,
      videoTrackerService: this.tracker,
      handballTimerService: { gameCounter$: new BehaviorSubject(startOfHalf('T1')), leaveGame: step('game left') },
      ...fakeConsumers(() => undefined),
      teamOverviewSubConsumerService: { getPlayerStatisticsDto: () => [] },
      overviewConsumerService: { generateTeamStatsDto: () => [] },
      goalConsumerService: {
        transformToPlayerStatisticsDto: () => [],
        transformToTeamStatisticsDto: () => [],
        transformToLineupStatisticsDto: () => [],
      },
      timerWrapperService: { initTimeWrapperService: () => undefined },
      playTimeService: { initFromExternalModel: () => undefined },
      gameStatsHandlerService: { init: step('statistics') },
      eventFeedService: { addExternalPlayByPlayPEvent: () => undefined },
      gameLoadingService: { presentVideoSaveSpinner: async () => undefined, dismiss: async () => undefined },
      houseKeepingService: { checkForPendingUploads: step('pending games') },
      accountEquipoService: { selectedAccountEquipo$: { value: { id: 3 } } },
      navCtrl: { navigateRoot: async (path: string) => void this.steps.push(path) },
      gameDataService: {
        localGames: {
          // Changes pile up in one object as in a real row: a later save overwrites the fields it
          // names and leaves the others.
          updateGame: async (_id: number, changes: object) => void Object.assign(this.row, changes),
          replacePlayTime: async () => undefined,
          // It fails in the middle of `storeRecords`: the row already says `hasUnsentRecords`, but
          // the goals are not written and the saver doesn't count the game as being on the device.
          replacePlayByPlay: async () => {
            if (!this.hasSpace) throw new Error('no space');
          },
        },
        // Before the first upload the back end has an empty list of records, whose mark a new
        // `VideoGameSaver` knows, so nobody is asked. Records of `savedElsewhere` with an unknown
        // mark lead to the question whose version is kept.
        readStoredGame: async () => this.savedElsewhere ?? this.uploads.at(-1) ?? { playByPlayDto: [] },
        updateGame: async (_id: number, result: UpdateGameResultDto) => {
          await this.network;
          this.uploads.push(result);
        },
      },
      trans: { instant: (text: string) => text },
      toastCtrl: {
        create: async ({ color }: { color: string }) => ({ present: async () => void this.steps.push(color) }),
      },
      modalCtrl: { getTop: async () => undefined },
      popoverCtrl: {
        getTop: async () => undefined,
        // The answer is worked out while the popover is created, and `onDidDismiss` merely hands
        // it over. For `substitute` the data stays undefined, as the choice travels through
        // `returnSubject`.
        create: async ({
          component,
          componentProps,
        }: {
          component: string;
          componentProps?: SubstitutePopoverInputs;
        }) => {
          const answers: Record<string, () => unknown> = {
            startingTeam: () => 'HOME',
            confirm: this.saysYes,
            substitute: () => this.answer(componentProps!),
          };
          const data = answers[component]();
          return { present: async () => undefined, onDidDismiss: async () => ({ data }) };
        },
      },
    });
    this.game.initCore(core);
    this.buffer.initCore(core);
    this.buffer.init('POST_LIVE_VIDEO_MODE');
    this.tracker.initCore(core);
  }

  /** "A": of the home team. "a": of the visitors. */
  player(letter: string): GamePlayerModel {
    // Both teams use the same names, so the case of the letter alone tells them apart. A letter
    // that is in neither line-up gives undefined, in spite of the type.
    const { home, visitor } = this.game.gameModel;
    const { players } = markerOf(letter) === 'HOME' ? home : visitor;
    return players.find(({ name }) => name === letter.toUpperCase())!;
  }

  /** "120 START", "300 GOAL A", "1000 END": at a second of the video. "287 SHOW", "287 DELETE": an event is looked at again. */
  async track(steps: string): Promise<this> {
    // A step without a name, such as "600", just moves the video. DELETE takes a second number:
    // "287 DELETE 300" goes to second 287 and deletes the row of second 300.
    for (const step of steps.split(', ')) {
      const [second, name, letter] = step.split(' ');
      // This has to come before the video moves: `VideoGame` drops the mark of a look back as soon
      // as the video moves to its last event or beyond.
      if (name === 'SHOW' || name === 'DELETE') this.tracker.lookBack();
      this.tracker.onVideoProgress(Number(second));
      if (name === 'START' || name === 'STOP') this.tracker.addClockEvent(name);
      else if (name === 'END') this.tracker.endFirstHalf();
      else if (name === 'DELETE') await this.delete(Number(letter));
      else if (name && name !== 'SHOW') this.record(name as EventType, letter);
      // Some work goes on unawaited, for example FIRST_HALF_START, which is recorded after the
      // question for the starting team is answered. A timer lets pending promises settle before
      // the next step.
      await new Promise((resolve) => setTimeout(resolve));
    }
    return this;
  }

  /** Deletes the row that shows the event of this second. */
  async delete(second: number): Promise<void> {
    await this.tracker.deletePlayByPlayEvent(this.findRow(second));
  }

  /** It was another player. */
  correct(second: number, letter: string): void {
    // The copy keeps its key, by which the tracker finds the record to replace.
    this.tracker.updatePlayByPlayEvent({ ...this.findRow(second), offensePlayer: toPlayerRef(this.player(letter)) });
  }

  /** "GOAL HOME T1 3:00 180": what the next save tells. */
  async save(): Promise<string[]> {
    // When there is nothing new, the saver returns without an upload, and the texts are those of
    // the previous one. If nothing has ever been uploaded, the next line throws.
    await this.tracker.saveGame();
    return this.uploads.at(-1)!.playByPlayDto.map((record) => {
      const { event, teamMarker, halftime, minutesSinceHalftime, secondsSinceHalftime, secondsSinceStartOfGame } =
        record;
      const time = `${minutesSinceHalftime}:${String(secondsSinceHalftime).padStart(2, '0')}`;
      return `${event} ${teamMarker} ${halftime} ${time} ${secondsSinceStartOfGame}`;
    });
  }

  /** "court | bench | 2 minutes | cards" of the home team. */
  get places(): string {
    const { currentField, currentBench, currentPenaltyTime, currentGameSuspensions } = this.game.gameModel.home;
    return [currentField, currentBench, currentPenaltyTime, currentGameSuspensions].map(draw).join(' | ');
  }

  /** "12:34 T1 START" */
  get clock(): string {
    const { gameCounter, halfTime, currentClockMode } = this.tracker.gameCounter$.value;
    return `${gameCounter} ${halfTime} ${currentClockMode}`;
  }

  private findRow(second: number): VideoPlayByPlayEvent {
    const rows = this.tracker.videoPlayByPlayEvents$.value;
    // The copy shares no object with the tracker, and its timestamp has become text, so lookups
    // must go by key. Of two rows at the same second the first is taken. Without a row,
    // `JSON.parse` throws.
    return JSON.parse(JSON.stringify(rows.find((row) => videoSecondOf(row) === second)));
  }

  private record(event: EventType, letter: string): void {
    const [player, teamMarker] = [this.player(letter), markerOf(letter)];
    const team = this.game.team(teamMarker);
    const { gameCounter$, currentVideoTime$ } = this.tracker;
    const { wallClock, halfTime, minutes, seconds } = gameCounter$.value;
    // The half and its minutes come from the game clock, but `secondsSinceStartOfGame` holds the
    // second of the video, as `VideoGame` expects. With the start at 120, a goal at 300 carries
    // 3:00 and 300, and the saved record says 180.
    const eventTime = {
      timestamp: wallClock,
      halftime: halfTime,
      minutesSinceHalftime: minutes,
      secondsSinceHalftime: seconds,
      secondsSinceStartOfGame: Math.round(currentVideoTime$.value),
    };
    if (event === '2_MIN') team.putPlayerOnBench(player);
    if (event === 'RED_CARD') team.putPlayerOnGameSuspension(player);
    if (event === '2_MIN' || event === 'RED_CARD') this.buffer.addPlayTimeEvent(player.id, 'PLAY_TIME_END', eventTime);
    // A time-out belongs to no player: its letter merely names the team, so "400 TIME_OUT a" is
    // one of the visitors.
    this.buffer.addPlayByPlayEvent(
      teamMarker,
      { eventType: event, eventTime, phase: 'OFFENSE_POSITIONAL' },
      'EQUALITY',
      event === 'TIME_OUT' ? undefined : player,
    );
    void this.buffer.closeTransactionNow();
  }

  /**
   * `comesOn` must name somebody on the bench of the team. Otherwise the subject completes without
   * a value, and `liftSuspension` falls back on the suspended player himself.
   */
  private answer({ team, returnSubject }: SubstitutePopoverInputs): void {
    const chosen = team.currentBench.find(({ name }) => name === this.comesOn);
    this.steps.push('asked');
    if (chosen) returnSubject!.next(chosen.id);
    else returnSubject!.complete();
  }

  /** Somebody comes on for him. */
  bringBack(suspended: string, comesOn: string, suspension: Suspension): void {
    // This acts on the home team whatever the letters say, so both must be capitals.
    const team = this.game.team('HOME');
    team.substitutePlayerFromBench(this.player(suspended), suspension);
    if (suspension === '2_MIN') team.bringBackPlayerAfterSuspension(this.player(comesOn));
    else team.bringBackSubstituteForGameSuspendedPlayer(this.player(comesOn), this.player(suspended));
  }
}
