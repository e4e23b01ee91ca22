/*
 * Passes calls for the running game on to an engine, and shows the engine's streams as fields for
 * home and visitor. Loading a game swaps the engine, points the fields at the new streams and, for
 * a complete game, connects the clock. The team operations look up the engine when they are
 * called, so they survive such a swap, while a stream taken earlier stays with its former game.
 * The core has to be set before a complete game is loaded, since the clock comes from it.
 */
import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, type Subscription } from 'rxjs';
import type { GameMode, GameType } from '../api/model/game.model';
import type { CoreService } from '../core/core.service';
import { Logger } from '../core/logger';
import { ErrorReportingService } from '../core/observability/error-reporting.service';
import type { DefenseSystemChange, GameModel, OffenseSystem, TeamMarker, TimeOutEvent } from '../stats-library';
import { CompleteGameEngine } from './engines/complete-game-engine';
import type { GameEngine, GameSecond } from './engines/game-engine';
import { LiteGameEngine } from './engines/lite-game-engine';
import type { TeamOperations } from './engines/team-operations';
import type { TeamStreams } from './engines/team-streams';

/**
 * The one running game. The rules of its type live in its engine, which each new game replaces together with all
 * streams but `gameMode$`: take the streams after the game is loaded.
 */
@Injectable({ providedIn: 'root' })
export class GameService {
  private readonly logger = inject(Logger);
  private readonly errorReporting = inject(ErrorReportingService);
  private core!: CoreService;
  /**
   * An engine without a game, so that streams and operations exist before the first load.
   */
  private engine: GameEngine = new CompleteGameEngine();
  /**
   * Set only while a complete game is loaded.
   */
  private clock?: Subscription;

  /**
   * Created once and kept across games, so a subscriber hears of each change of game type.
   */
  readonly gameMode$ = new BehaviorSubject<GameType>('COMPLETE_MODE');
  liveMode?: GameMode;
  /**
   * Undefined from loading until the caller sets it; GameHandlerService does so once the game is
   * registered as running.
   */
  gameId?: number;
  /**
   * Replaced with each engine and null at first, so the hash of one game can't show up in the
   * next.
   */
  gameHash$!: BehaviorSubject<string | null>;

  /**
   * From here on, showEngine assigns the fields, first in the constructor and then with each load.
   * A template or service that keeps the stream itself has to take it again after a load.
   */
  homeField$!: TeamStreams['field$'];
  visitorField$!: TeamStreams['field$'];
  homeBench$!: TeamStreams['bench$'];
  visitorBench$!: TeamStreams['bench$'];
  homePlayers$!: TeamStreams['players$'];
  visitorPlayers$!: TeamStreams['players$'];
  homeSuspended$!: TeamStreams['suspended$'];
  visitorSuspended$!: TeamStreams['suspended$'];
  homeGameSuspended$!: TeamStreams['gameSuspended$'];
  visitorGameSuspended$!: TeamStreams['gameSuspended$'];
  homeName$!: TeamStreams['name$'];
  visitorName$!: TeamStreams['name$'];
  homeScore$!: TeamStreams['score$'];
  visitorScore$!: TeamStreams['score$'];
  homeTimeOuts$!: TeamStreams['timeOuts$'];
  visitorTimeOuts$!: TeamStreams['timeOuts$'];
  homeDefenseSystem$!: TeamStreams['defenseSystem$'];
  visitorDefenseSystem$!: TeamStreams['defenseSystem$'];

  /**
   * Each operation comes as a pair, one bound to each team. The function stays the same for the
   * life of the service, so it may be passed on as a callback before any game is loaded.
   */
  readonly toggleFieldHome = this.onHome('toggleField');
  readonly toggleFieldVisitor = this.onVisitor('toggleField');
  readonly toggleFieldHomeWithPlayer = this.onHome('toggleFieldWithPlayer');
  readonly toggleFieldVisitorWithPlayer = this.onVisitor('toggleFieldWithPlayer');
  readonly toggleBenchHome = this.onHome('toggleBench');
  readonly toggleBenchVisitor = this.onVisitor('toggleBench');
  readonly toggleSuspensionsHome = this.onHome('toggleSuspensions');
  readonly toggleSuspensionsVisitor = this.onVisitor('toggleSuspensions');
  readonly toggleSecondGoalkeeperHome = this.onHome('toggleSecondGoalkeeper');
  readonly toggleSecondGoalkeeperVisitor = this.onVisitor('toggleSecondGoalkeeper');
  readonly exchangePlayerHome = this.onHome('exchangePlayer');
  readonly exchangePlayerVisitor = this.onVisitor('exchangePlayer');
  readonly putPlayerOnBenchHome = this.onHome('putPlayerOnBench');
  readonly putPlayerOnBenchVisitor = this.onVisitor('putPlayerOnBench');
  readonly putPlayerOnBenchHomeWithoutPenalty = this.onHome('putPlayerOnBenchWithoutPenalty');
  readonly putPlayerOnBenchVisitorWithoutPenalty = this.onVisitor('putPlayerOnBenchWithoutPenalty');
  readonly putPlayerOnGameSuspensionHome = this.onHome('putPlayerOnGameSuspension');
  readonly putPlayerOnGameSuspensionVisitor = this.onVisitor('putPlayerOnGameSuspension');
  readonly putPos1PlayerOnBenchHome = this.onHome('putPos1PlayerOnBench');
  readonly putPos1PlayerOnBenchVisitor = this.onVisitor('putPos1PlayerOnBench');
  readonly substitutePlayerFromBenchHome = this.onHome('substitutePlayerFromBench');
  readonly substitutePlayerFromBenchVisitor = this.onVisitor('substitutePlayerFromBench');
  readonly bringBackPlayerAfterSuspensionHome = this.onHome('bringBackPlayerAfterSuspension');
  readonly bringBackPlayerAfterSuspensionVisitor = this.onVisitor('bringBackPlayerAfterSuspension');
  readonly bringBackSubstituteForGameSuspendedPlayerHome = this.onHome('bringBackSubstituteForGameSuspendedPlayer');
  readonly bringBackSubstituteForGameSuspendedPlayerVisitor = this.onVisitor(
    'bringBackSubstituteForGameSuspendedPlayer',
  );
  readonly cancelPlayerSubstitutionPopupHome = this.onHome('cancelPlayerSubstitutionPopup');
  readonly cancelPlayerSubstitutionPopupVisitor = this.onVisitor('cancelPlayerSubstitutionPopup');
  readonly swapFieldPlayerHome = this.onHome('swapFieldPlayer');
  readonly swapFieldPlayerVisitor = this.onVisitor('swapFieldPlayer');
  readonly putPlayerOnBenchHomeLite = this.onHome('putPlayerOnBenchLite');
  readonly putPlayerOnBenchVisitorLite = this.onVisitor('putPlayerOnBenchLite');
  readonly swapGoalkeeperHome = this.onHome('swapGoalkeeper');
  readonly swapGoalkeeperVisitor = this.onVisitor('swapGoalkeeper');
  readonly swapPlayerForFreeSlotIdHome = this.onHome('swapPlayerForFreeSlotId');
  readonly swapPlayerForFreeSlotIdVisitor = this.onVisitor('swapPlayerForFreeSlotId');
  readonly swapGoalAdditionalPlayerWithGoalkeeperOnBenchHome = this.onHome(
    'swapGoalAdditionalPlayerWithGoalkeeperOnBench',
  );
  readonly swapGoalAdditionalPlayerWithGoalkeeperOnBenchVisitor = this.onVisitor(
    'swapGoalAdditionalPlayerWithGoalkeeperOnBench',
  );
  readonly homeEmptyGoal = this.onHome('emptyGoal');
  readonly visitorEmptyGoal = this.onVisitor('emptyGoal');
  readonly undoPlayerAfterSuspensionHome = this.onHome('undoPlayerAfterSuspension');
  readonly undoPlayerAfterSuspensionVisitor = this.onVisitor('undoPlayerAfterSuspension');
  readonly undoPlayerInGameHomeAfterPenalty = this.onHome('undoPlayerInGameAfterPenalty');
  readonly undoPlayerInGameVisitorAfterPenalty = this.onVisitor('undoPlayerInGameAfterPenalty');
  readonly undoPos1AfterSuspensionHome = this.onHome('undoPos1AfterSuspension');
  readonly undoPos1AfterSuspensionVisitor = this.onVisitor('undoPos1AfterSuspension');
  readonly undoPos1SuspensionSubstituteHome = this.onHome('undoPos1SuspensionSubstitute');
  readonly undoPos1SuspensionSubstituteVisitor = this.onVisitor('undoPos1SuspensionSubstitute');
  readonly undoPos1PlayerSuspensionLiteHome = this.onHome('undoPos1PlayerSuspensionLite');
  readonly undoPos1PlayerSuspensionLiteVisitor = this.onVisitor('undoPos1PlayerSuspensionLite');
  readonly deleteVideoSuspensionEventHome = this.onHome('deleteVideoSuspensionEvent');
  readonly deleteVideoSuspensionEventVisitor = this.onVisitor('deleteVideoSuspensionEvent');

  /**
   * Field initialisers have run by now, so the first engine is there to be shown.
   */
  constructor() {
    this.showEngine();
  }

  initCore(core: CoreService): void {
    this.core = core;
  }

  /** Loads a game in place of the former one. */
  initGame(gameModel: GameModel, gameType: GameType, gameMode: GameMode): void {
    // Checked before anything changes: an incomplete model is reported and the game loaded before
    // goes on untouched, with its clock.
    if (!gameModel.home || !gameModel.visitor) {
      this.errorReporting.captureMessage(`gameModel.home or gameModel.visitor null: ${JSON.stringify(gameModel)}`);
      return;
    }
    // Subscribers run at once, while the fields still hold the former streams. Whoever needs the
    // new ones has to wait until initGame has returned.
    this.gameMode$.next(gameType);
    // The callback reaches whichever engine is current. Left open, it would give a second complete
    // game each second twice, and a lite game seconds it doesn't take from the clock.
    this.clock?.unsubscribe();
    this.clock = undefined;
    // Any type other than COMPLETE_MODE gets the lite engine.
    this.engine = gameType === 'COMPLETE_MODE' ? new CompleteGameEngine() : new LiteGameEngine();
    this.gameId = undefined;
    // Before the engine loads the model, so that the fields already show the streams it fills.
    this.showEngine();
    this.engine.initGame(gameModel);
    this.liveMode = gameMode;
    if (gameType !== 'COMPLETE_MODE') return;
    // Last, because a counter that emits on subscription ticks within this call, and the engine
    // needs its game by then.
    this.clock = this.core.handballTimerService.gameCounter$.subscribe((time) => this.performClockTickEvent(time));
  }

  /** Absent until the first game is loaded. */
  get gameModel(): GameModel {
    // Read from the engine each time, so after a load it is the new game's model.
    return this.engine.gameModel;
  }

  get gameHash(): string | null {
    return this.gameHash$.value;
  }

  /**
   * Goes to the current subject, so it has to be set after initGame: a hash set before is lost
   * when showEngine replaces the subject.
   */
  set gameHash(gameHash: string | null) {
    this.gameHash$.next(gameHash);
  }

  /** The operations of one team, for callers who know only its marker: `team('HOME').toggleField` is `toggleFieldHome`. */
  team(marker: TeamMarker): TeamOperations {
    // Looked up anew with each call. Don't keep the result across a load, as it belongs to the
    // engine of that moment; the paired fields above have no such limit.
    return this.engine.operations[marker];
  }

  applyTimeOut(timeOut: TimeOutEvent): void {
    this.engine.applyTimeOut(timeOut);
  }

  undoTimeOut(timeOut: TimeOutEvent): void {
    this.engine.undoTimeOut(timeOut);
  }

  enableAllowedTimeOuts(): void {
    // Works out the boxes of both teams, not just of the one that took a time-out last.
    this.engine.enableAllowedTimeOuts();
  }

  resetTimeOut(): void {
    this.engine.resetTimeOut();
  }

  incrementHomeScore(): void {
    this.engine.addGoals('HOME', 1);
  }

  incrementVisitorScore(): void {
    this.engine.addGoals('VISITOR', 1);
  }

  decrementHomeScore(): void {
    // Taking back a goal is adding -1: after one goal for home the score goes from 1 to 0. No
    // lower bound is checked here.
    this.engine.addGoals('HOME', -1);
  }

  decrementVisitorScore(): void {
    this.engine.addGoals('VISITOR', -1);
  }

  changeDefenseSystem(change: DefenseSystemChange): void {
    this.logger.debug('GameService.changeDefenseSystem: ', change);
    this.engine.changeDefenseSystem(change);
  }

  changeOffenseSystem(home: OffenseSystem, visitor: OffenseSystem): void {
    // Callers may come before the first game is loaded. Then there is no model to change, so the
    // call is reported with its arguments and dropped.
    if (this.gameModel) return this.engine.changeOffenseSystem(home, visitor);
    this.errorReporting.captureMessage(`changeOffenseSystem without a game: ${home}, ${visitor}, ${this.gameId}`);
  }

  replaceFieldPlayers(homeIds: number[], visitorIds: number[]): void {
    this.engine.replaceFieldPlayers(homeIds, visitorIds);
  }

  /**
   * The clock subscription of a complete game ends here. It is public, so a caller can also hand
   * in a second directly, whatever the game type.
   */
  performClockTickEvent(time: GameSecond): void {
    this.engine.performClockTickEvent(time);
  }

  private onHome<Name extends keyof TeamOperations>(name: Name): TeamOperations[Name] {
    return this.onTeam('HOME', name);
  }

  private onVisitor<Name extends keyof TeamOperations>(name: Name): TeamOperations[Name] {
    return this.onTeam('VISITOR', name);
  }

  /**
   * Builds a function that finds the engine only when called: toggleFieldHome(true) becomes
   * toggleField(true) on the HOME operations of the current engine. Binding the operation itself
   * would tie it to the first engine for good.
   */
  private onTeam<Name extends keyof TeamOperations>(marker: TeamMarker, name: Name): TeamOperations[Name] {
    // The casts are for the type checker, which can't match the arguments of an operation it knows
    // only by a type parameter. The operation is still called as a method of the team's
    // operations, so its `this` is kept.
    const operation = (...args: never[]) => (this.team(marker)[name] as (...args: never[]) => unknown)(...args);
    return operation as TeamOperations[Name];
  }

  /**
   * Has to run after each change of engine, or the fields would go on showing the former game. A
   * stream added to TeamStreams needs a line here for each team before it can be used from
   * outside.
   */
  private showEngine(): void {
    const { HOME: home, VISITOR: visitor } = this.engine.streams;
    // A new subject rather than a null sent through the old one: subscribers of the former game
    // aren't told of the change.
    this.gameHash$ = new BehaviorSubject<string | null>(null);
    this.homeField$ = home.field$;
    this.visitorField$ = visitor.field$;
    this.homeBench$ = home.bench$;
    this.visitorBench$ = visitor.bench$;
    this.homePlayers$ = home.players$;
    this.visitorPlayers$ = visitor.players$;
    this.homeSuspended$ = home.suspended$;
    this.visitorSuspended$ = visitor.suspended$;
    this.homeGameSuspended$ = home.gameSuspended$;
    this.visitorGameSuspended$ = visitor.gameSuspended$;
    this.homeName$ = home.name$;
    this.visitorName$ = visitor.name$;
    this.homeScore$ = home.score$;
    this.visitorScore$ = visitor.score$;
    this.homeTimeOuts$ = home.timeOuts$;
    this.visitorTimeOuts$ = visitor.timeOuts$;
    this.homeDefenseSystem$ = home.defenseSystem$;
    this.visitorDefenseSystem$ = visitor.defenseSystem$;
  }
}
