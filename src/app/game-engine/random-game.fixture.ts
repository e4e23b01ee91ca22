/*
 * Drives the tracking services with random taps and keeps its own list of the events that should
 * come out, for a test to compare with the records. After start(), each tap() moves the clock on
 * and runs one weighted action. Actions that involve a player on court go through select(), which
 * waits until the buttons are enabled. Whatever adds to `expected` also sets `undoable`, and a
 * later selection clears it, so that undo() shortens the list only when the last event can still
 * be taken back.
 */
import type { CoreService } from '../core/core.service';
import { dialogs } from '../core/openers';
import type { EventTime, EventType, GamePlayerModel, GameTeamModel, TeamMarker } from '../stats-library';
import { randomNumbers } from '../stats-library/demo-game';
import { advanceTimerModel, eventTimeOf } from './clock/timer.model';
import { closeFirstHalf, closeGame, uploadGame } from './end-of-half';
import { isGoalkeeper } from './engines/slots';
import type { PlayerOfTeam } from './ui-event.model';

const TEAMS: readonly TeamMarker[] = ['HOME', 'VISITOR'];
const SHOTS = ['GOAL', 'SAVE', 'POST_OUT'] as const;
/**
 * Listed three times, 2_MIN comes up in three of five picks.
 */
const SUSPENSIONS = ['2_MIN', '2_MIN', '2_MIN', 'YELLOW_CARD', 'RED_CARD'] as const;
const DUELS: readonly EventType[] = ['LOST_BALL', 'FOUL_RECEIVE', '7M_PROVOKE', '1-1_WON'];

/**
 * A timer and not a resolved promise: a loop that awaits only settled promises would never let
 * timers or network events run.
 */
const nextTurn = () => new Promise((resolve) => setTimeout(resolve));

/** Someone who tracks a game and taps whatever the tracking page allows. The same seed always taps the same. */
export class RandomGame {
  /** The events that must be recorded, in their order. Those of the clock aren't among them. */
  readonly expected: EventType[] = [];
  readonly random: () => number;
  /** How many of them an undo takes back. */
  private undoable = 0;

  /**
   * The weights add up to 104, so a shot has a chance of 30 in 104. They needn't make a round sum,
   * since tap() adds them up itself.
   */
  private readonly taps: readonly [tap: () => Promise<void>, weight: number][] = [
    [() => this.shoot(), 30],
    [() => this.duel(), 25],
    [() => this.undo(), 12],
    [() => this.exchange(), 10],
    [() => this.suspend(), 6],
    [() => this.endSuspension(), 8],
    [() => this.timeOut(), 3],
    [() => this.changeMind(), 4],
    [() => this.pause(), 6],
  ];

  constructor(
    private readonly core: CoreService,
    seed: number,
  ) {
    this.random = randomNumbers(seed);
    // Nobody is asked: the home team starts.
    delete dialogs.startingTeam;
  }

  async start(): Promise<void> {
    const [home, visitor] = this.core.teamService.teamsMap.keys();
    await this.core.gameHandlerService.startGame(home, visitor, 'COMPLETE_MODE', 'LIVE_MODE');
    await this.core.handballTimerService.resumeGame();
  }

  async tap(): Promise<void> {
    const { gameCounter$ } = this.core.handballTimerService;
    // The clock advances by zero to seven steps without real waiting. A start value of 5.3 gives
    // five steps, at 5.3, 4.3, 3.3, 2.3 and 1.3.
    for (let second = this.random() * 8; second > 1; second--) {
      gameCounter$.next(advanceTimerModel(gameCounter$.value, true));
    }
    let choice = this.random() * this.taps.reduce((sum, [, weight]) => sum + weight, 0);
    // Takes off one weight after the other until the number falls below zero. For 60 that is 60 -
    // 30 = 30, then 30 - 25 = 5, then 5 - 12 = -7, so undo() is tapped.
    await this.taps.find(([, weight]) => (choice -= weight) < 0)![0]();
  }

  /** A result that doesn't reach the back end goes along with the final one. */
  async endFirstHalf(): Promise<void> {
    // The failure is swallowed so that the second half starts regardless.
    await closeFirstHalf(this.core).catch(() => undefined);
    await this.core.handballTimerService.resumeGame();
  }

  /** Rejects when the result doesn't reach the back end. */
  async endGame(): Promise<void> {
    await uploadGame(this.core, await closeGame(this.core));
  }

  get gameId(): number {
    return this.core.gameService.gameId!;
  }

  pick<T>(choices: readonly T[]): T {
    // An empty list gives undefined, although the type doesn't say so. exchange() and
    // endSuspension() count on it when nobody suitable is on the bench.
    return choices[Math.floor(this.random() * choices.length)];
  }

  private async shoot(): Promise<void> {
    const { playerModel: playerScored } = await this.select();
    const goalActionType = this.pick(SHOTS);
    const payload = { goalActionType, playerScored, important: false, goalZone: '5', postOutZone: '11' } as const;
    this.core.uiEventDispatcherService.pushEventSlot({ eventType: 'GOAL_POPUP_SAVED', payload });
    this.expect(goalActionType);
  }

  private async duel(): Promise<void> {
    const { teamMarker } = await this.select();
    const sourceAction = this.pick(DUELS);
    const opponentPlayerSelected = this.pick(this.team(teamMarker === 'HOME' ? 'VISITOR' : 'HOME').currentField);
    const payload = { sourceAction, opponentPlayerSelected };
    this.core.uiEventDispatcherService.pushEventSlot({ eventType: 'DOUBLE_EVENT_POPUP_SAVED', payload });
    this.expect(sourceAction);
  }

  private async undo(): Promise<void> {
    const { eventBufferService } = this.core;
    if (!eventBufferService.isUndoEnabled$.value) return;
    eventBufferService.undoPendingChanges();
    // Cuts the last event off when it is still open, from 12 entries to 11 for instance. After an
    // exchange `undoable` is 0, so undoing that leaves the list as it is.
    this.expected.length -= this.undoable;
    this.undoable = 0;
  }

  private async exchange(): Promise<void> {
    const { teamMarker } = await this.select((player) => !isGoalkeeper(player));
    const playerModel = this.pick(this.team(teamMarker).currentBench.filter((player) => !isGoalkeeper(player)));
    const payload = { playerModel, teamMarker };
    this.core.uiEventDispatcherService.pushEventSlot(
      playerModel
        ? { eventType: 'PLAYER_EXCHANGED', payload, timestamp: this.now() }
        : { eventType: 'PASSIVE_BUTTON_SELECTED' },
    );
    // An exchange adds nothing to the expected events. Only the passive tap that stands in for it,
    // when no field player is on the bench, does.
    if (!playerModel) this.expect('PASSIVE');
  }

  private async suspend(): Promise<void> {
    const { playerModel, teamMarker } = await this.select();
    // This and wasInGoal are read before the event is pushed, because the suspension changes who
    // is on court and on the bench.
    const hasSpareGoalkeeper = this.team(teamMarker).currentBench.some(isGoalkeeper);
    const isShort = this.team(teamMarker).currentField.length < 6;
    // A team with fewer than six on court gets only yellow cards, so that repeated suspensions
    // don't empty the court.
    const suspensionSelected = isShort ? 'YELLOW_CARD' : this.pick(SUSPENSIONS);
    const { uiEventDispatcherService } = this.core;
    const wasInGoal = playerModel.slotId === 1;
    uiEventDispatcherService.pushEventSlot({ eventType: 'SUSPENSION_EVENT_SELECTED', payload: { suspensionSelected } });
    this.expect(suspensionSelected);
    if (suspensionSelected === 'YELLOW_CARD' || !wasInGoal || !hasSpareGoalkeeper) return;
    // Another goalkeeper came on, and a field player leaves for him.
    const suspendedPlayer = this.pick(this.team(teamMarker).currentField.filter((player) => !isGoalkeeper(player)));
    uiEventDispatcherService.pushEventSlot({
      eventType: 'POS_1_SUSPENSION_POPUP_SAVED',
      payload: { suspendedPlayer, teamMarker },
      timestamp: this.now(),
    });
  }

  private async endSuspension(): Promise<void> {
    const teamMarker = this.pick(TEAMS);
    const [playerModel] = this.team(teamMarker).currentPenaltyTime;
    if (!playerModel) return;
    const { uiEventDispatcherService } = this.core;
    const payload = { playerModel, teamMarker, suspensionAction: '2_MIN' } as const;
    uiEventDispatcherService.pushEventSlot({ eventType: 'SHOW_SUBSTITUTE_POPUP', payload, timestamp: this.now() });
    // Opening the dialog commits what came before, so an undo may no longer shorten the list.
    this.undoable = 0;
    while (this.team(teamMarker).currentPenaltyTime.includes(playerModel)) await nextTurn();
    // The bench is read only after the wait, when the suspended player has left the penalty list.
    // If no field player is there, the dialog is cancelled.
    const comesOn = this.pick(this.team(teamMarker).currentBench.filter((player) => !isGoalkeeper(player)));
    uiEventDispatcherService.pushEventSlot(
      comesOn
        ? {
            eventType: 'SUBSTITUTE_POPUP_SAVED',
            payload: { ...payload, playerModel: comesOn, suspendedPlayer: playerModel },
            timestamp: this.now(),
          }
        : { eventType: 'CANCEL_SUBSTITUTE_POPUP', payload, timestamp: this.now() },
    );
  }

  private async timeOut(): Promise<void> {
    const { uiEventDispatcherService, gameService, eventBufferService } = this.core;
    const timeOutEvent = { teamMarker: this.pick(TEAMS), index: 0 } as const;
    gameService.applyTimeOut(timeOutEvent);
    const payload = { timeOutEvent, teamMarker: timeOutEvent.teamMarker };
    uiEventDispatcherService.pushExtraTimeoutEventSlot({ eventType: 'TIMEOUT_EVENT', payload, timestamp: this.now() });
    // Waits for undo to be enabled before the event is counted, so that `undoable` is 1 only when
    // an undo tap can take the time-out back.
    while (!eventBufferService.isUndoEnabled$.value) await nextTurn();
    this.expect('TIME_OUT');
  }

  private async changeMind(): Promise<void> {
    // Selecting already settles the event before, so this tap has an effect on undo although it
    // adds no event.
    const payload = await this.select();
    const { uiEventDispatcherService } = this.core;
    uiEventDispatcherService.pushEventSlot0({ eventType: 'PLAYER_DESELECTED', payload, timestamp: this.now() });
  }

  private async pause(): Promise<void> {
    const { handballTimerService } = this.core;
    if (handballTimerService.isGameRunning) handballTimerService.interruptGame();
    else await handballTimerService.resumeGame();
  }

  /** The buttons can be tapped once what was recorded before is committed. */
  private async select(isMeant: (player: GamePlayerModel) => boolean = () => true): Promise<PlayerOfTeam> {
    const teamMarker = this.pick(TEAMS);
    const playerModel = this.pick(this.team(teamMarker).currentField.filter(isMeant));
    const payload = { playerModel, teamMarker };
    const { uiEventDispatcherService, actionService } = this.core;
    uiEventDispatcherService.pushEventSlot0({ eventType: 'PLAYER_SELECTED', payload, timestamp: this.now() });
    // A new selection commits the previous event. From here on, an undo must not remove it from
    // the list.
    this.undoable = 0;
    while (actionService.goalActionButtons.get('GOAL')!.disabled) await nextTurn();
    return payload;
  }

  private expect(event: EventType): void {
    this.expected.push(event);
    // Set to 1 and not added up, because only the latest event can be undone.
    this.undoable = 1;
  }

  private now(): EventTime {
    return eventTimeOf(this.core.handballTimerService.gameCounter$.value);
  }

  private team(teamMarker: TeamMarker): GameTeamModel {
    const { home, visitor } = this.core.gameService.gameModel;
    return teamMarker === 'HOME' ? home : visitor;
  }
}
