/*
 * Plays a game for tests with the real game, buffer and dispatcher services, joined to a fake core
 * whose feed, popovers and toasts merely note what reaches them. A test pushes taps through the
 * dispatcher, waits for pending work to settle, and then reads line-ups, toasts, the last popover
 * or the committed events, mostly as short strings that are easy to compare. Each tap takes the
 * next second of a counter, so the time in a committed event tells which tap it came from.
 */
import { TestBed } from '@angular/core/testing';
import { BehaviorSubject } from 'rxjs';
import type { GameType } from '../../api/model/game.model';
import { fakeCore } from '../../core/core.fixture';
import { Logger } from '../../core/logger';
import { type Dialogs, dialogs } from '../../core/openers';
import type { EventTime, GamePlayerModel, PlayTimeEventType, TeamMarker } from '../../stats-library';
import { ActionService } from '../../tracking/action.service';
import { GameSystemService } from '../../tracking/game-system.service';
import type { PlayByPlayEventArguments } from '../buffer/buffered-event.model';
import { startOfHalf } from '../clock/timer.model';
import { createGame, createTeam, draw } from '../engines/team.fixture';
import { EventBufferService } from '../event-buffer.service';
import { GameService } from '../game.service';
import { UiEventDispatcherService } from '../ui-event-dispatcher.service';
import type { PlayerOfTeam, SelectionUiEvent, UiEventOf } from '../ui-event.model';

/**
 * Dialogs that get an empty component in the constructor, so that opening them loads no real one.
 */
const POPOVERS = ['goal', 'doubleEvent', 'liteDoubleEvent', 'goalkeeperSubstitute', 'substitute'] as const;

/** Court and bench of either team. */
const LINE_UPS: Record<GameType, [court: string, bench?: string]> = {
  COMPLETE_MODE: ['G A B C D E F', 'K X'],
  LITE_MODE: ['G K A B C D E F'],
};

/** Each event happens at a second of its own. */
const at = (second: number): EventTime => ({
  halftime: 'T1',
  secondsSinceStartOfGame: second,
  minutesSinceHalftime: 0,
  secondsSinceHalftime: second,
  timestamp: new Date(0),
});

/** A game in hand, as taps change it. Players are letters; G, H and K keep goal. */
export class TrackedGame {
  /**
   * Needs a configured TestBed when the instance is created. These fields are filled before the
   * constructor's body runs, which relies on them.
   */
  readonly game = TestBed.inject(GameService);
  readonly buffer = TestBed.inject(EventBufferService);
  readonly actions = TestBed.inject(ActionService);
  readonly dispatcher = TestBed.inject(UiEventDispatcherService);
  readonly gameSystemService = TestBed.inject(GameSystemService);
  /**
   * The fake core offers one game system throughout, so switching this to true is enough for
   * withGameSystems to add its class.
   */
  readonly gameSystemEnabled$ = new BehaviorSubject(false);
  readonly toasts: string[] = [];
  /** What the last popover was opened with. */
  popover: { cssClass?: string; componentProps?: Record<string, unknown> } = {};
  /**
   * Play time and play-by-play events in the order the feed received them, since the last commit.
   */
  private committed: string[] = [];
  private second = 0;

  constructor(gameType: GameType) {
    // The command executor logs each command at this level, which would clutter the test output.
    vi.spyOn(TestBed.inject(Logger), 'debug').mockReturnValue();
    // openPopover does nothing for a dialog without a loader. The loaders are set on the shared
    // dialogs object, so they outlast this instance.
    for (const name of POPOVERS) (dialogs as Partial<Record<keyof Dialogs, unknown>>)[name] = async () => class {};
    const { game: gameService, buffer: eventBufferService, actions: actionService, gameSystemService } = this;
    const core = fakeCore({
      gameService,
      eventBufferService,
      actionService,
      gameSystemService,
      gameDataService: { gameSystemEnabled$: this.gameSystemEnabled$, gameSystems$: { value: [{}] } },
      handballTimerService: { gameCounter$: new BehaviorSubject(startOfHalf('T1')) },
      eventFeedService: {
        // Player ids are read as character codes: id 65 leaving at second 3 is noted as
        // "PLAY_TIME_END A 3".
        addPlayTimeEvent: async (id: number, event: PlayTimeEventType, { secondsSinceStartOfGame }: EventTime) =>
          this.committed.push(`${event} ${String.fromCharCode(id)} ${secondsSinceStartOfGame}`),
        addPlayByPlayEvent: async (...event: PlayByPlayEventArguments) => this.committed.push(drawEvent(event)),
      },
      popoverCtrl: {
        create: async (options: TrackedGame['popover']) => {
          this.popover = options;
          // The promise for closing never resolves, so code that waits for it doesn't go on. Tests
          // give the popover's answer by pushing an event.
          return { present: async () => undefined, onDidDismiss: () => new Promise(() => undefined) };
        },
      },
      toastCtrl: {
        create: async ({ message }: { message: string }) => {
          this.toasts.push(message);
          return { present: async () => undefined };
        },
      },
      trans: { instant: (text: string) => text },
    });
    // The services need the core before a game is started on them.
    for (const service of [gameService, eventBufferService, this.dispatcher]) service.initCore(core);
    // The visitors have the same letters as the home team, so a letter identifies a player only
    // together with his team.
    const visitor = { ...createTeam(...LINE_UPS[gameType]), id: 2 };
    gameService.initGame({ ...createGame(...LINE_UPS[gameType]), visitor }, gameType, 'LIVE_MODE');
    // Two different systems, so that a recorded event shows which of them was used.
    gameService.changeOffenseSystem('EQUALITY', 'SUPERIORITY-6vs5');
    eventBufferService.init('LIVE_MODE');
  }

  /**
   * Finds him wherever he is at the moment, on court or off. An unknown letter gives undefined
   * despite the type and fails only where it is used.
   */
  player(letter: string, teamMarker: TeamMarker = 'HOME'): GamePlayerModel {
    const { home, visitor } = this.game.gameModel;
    return (teamMarker === 'HOME' ? home : visitor).players.find(({ name }) => name === letter)!;
  }

  /** A tap on a player: whose it is, and when. */
  tap(letter: string, teamMarker: TeamMarker = 'HOME'): { payload: PlayerOfTeam; timestamp: EventTime } {
    return { payload: { playerModel: this.player(letter, teamMarker), teamMarker }, timestamp: this.now() };
  }

  now(): EventTime {
    // Counts up first, so the first tap happens at second 1, and even a tap that is never pushed
    // uses up a second.
    return at(++this.second);
  }

  async select(
    letter: string,
    teamMarker: TeamMarker = 'HOME',
    eventType: SelectionUiEvent['eventType'] = 'PLAYER_SELECTED',
  ): Promise<void> {
    // The selection goes through pushEventSlot0, whereas push uses pushEventSlot for what follows
    // it.
    this.dispatcher.pushEventSlot0({ eventType, ...this.tap(letter, teamMarker) });
    await settle();
  }

  async push(event: Parameters<UiEventDispatcherService['pushEventSlot']>[0]): Promise<void> {
    this.dispatcher.pushEventSlot(event);
    await settle();
  }

  /**
   * Acts on the player selected before, so call select first.
   */
  async suspend(suspensionSelected: UiEventOf<'SUSPENSION_EVENT_SELECTED'>['payload']['suspensionSelected']) {
    await this.push({ eventType: 'SUSPENSION_EVENT_SELECTED', payload: { suspensionSelected } });
  }

  /** "court | bench | 2 minutes | cards" of a team. */
  places(teamMarker: TeamMarker = 'HOME'): string {
    const { home, visitor } = this.game.gameModel;
    const team = teamMarker === 'HOME' ? home : visitor;
    const lists = [team.currentField, team.currentBench, team.currentPenaltyTime, team.currentGameSuspensions];
    return lists.map(draw).join(' | ');
  }

  get canUndo(): boolean {
    return this.buffer.isUndoEnabled$.value;
  }

  /** What the taps so far have come to. */
  async commit(): Promise<string[]> {
    // Closes the transaction without delay and waits for it, so that the feed has its events
    // before they are read.
    await this.buffer.closeTransactionNow();
    // Empties the list while returning it, so the next commit gives only what has been added
    // since.
    return this.committed.splice(0);
  }
}

/** Also zero-delay timers. */
export const settle = () => new Promise((resolve) => setTimeout(resolve));

/**
 * Puts the arguments of a play-by-play event into one line, in a fixed order. Arguments after
 * gameSystem, such as the other team's defence system, are left out.
 */
function drawEvent([team, event, system, ...details]: PlayByPlayEventArguments): string {
  const [offense, defense, assistant, position, location, important, gameSystem] = details;
  const parts = [
    event.eventType,
    team,
    event.eventTime.secondsSinceStartOfGame,
    event.phase,
    system,
    offense?.name,
    defense && `vs ${defense.name}`,
    assistant && `from ${assistant.name}`,
    position,
    location,
    important && 'important',
    gameSystem,
  ];
  // Drops whatever is absent, including an important that is false. A second of 0 would vanish as
  // well, but the counter here starts at 1.
  return parts.filter(Boolean).join(' ');
}
