import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { BehaviorSubject, distinctUntilChanged, map, type Observable } from 'rxjs';
import { Logger } from '../../core/logger';
import type { CourtSuspension, GoalActionType } from '../../game-engine/ui-event.model';
import type {
  DefenseSystemChange,
  EventType,
  OffenseSystem,
  Phase,
  TeamMarker,
  TeamOverviewViewModel,
  TimeOutEvent,
} from '../../stats-library';
import { FieldPlayerComponent } from '../court/field-player.component';
import { LiteFieldPlayerComponent } from '../court/lite-field-player.component';
import { GameStateHelper, TeamStatsStateHelper } from '../game-state-helper';
import { ActionsComponent } from '../panels/actions.component';
import { DefenseSystemComponent } from '../panels/defense-system.component';
import { EasyStatsTableComponent } from '../panels/easy-stats-table.component';
import { GoalActionsComponent } from '../panels/goal-actions.component';
import { OffenseSystemInfoComponent } from '../panels/offense-system-info.component';
import { PhasesComponent } from '../panels/phases.component';
import { SuspensionsComponent } from '../panels/suspensions.component';
import { TimeoutsComponent } from '../panels/timeouts.component';
import { ScoreBoardComponent } from '../score-board/score-board.component';
import { ActionButtonsStateHelper } from '../shared/action-buttons-state-helper';
import type { CourtPlayerEvent, SuspendedPlayerEvent } from '../shared/court-slots';
import { eventStates } from '../shared/event-states';
import { OverviewStatsTransformerPipe } from '../shared/overview-stats-transformer.pipe';
import { readTeamColors } from '../shared/team-colors';
import { LiteCourtTaps } from './lite-court-taps';

const POPOVER_REQUESTS = ['SHOW_GOAL_POPUP', 'SHOW_DOUBLE_EVENT_POPUP', 'SHOW_DOUBLE_EVENT_POPUP_LITE'];

/** Records a running game live: a player is tapped, then what happened. Every tap goes on to the services. */
@Component({
  selector: 'app-game3',
  imports: [
    ActionsComponent,
    AsyncPipe,
    DefenseSystemComponent,
    EasyStatsTableComponent,
    FieldPlayerComponent,
    GoalActionsComponent,
    LiteFieldPlayerComponent,
    OffenseSystemInfoComponent,
    OverviewStatsTransformerPipe,
    PhasesComponent,
    ScoreBoardComponent,
    SuspensionsComponent,
    TimeoutsComponent,
    TranslatePipe,
  ],
  templateUrl: './game3.page.html',
  styleUrl: './game3.page.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class Game3Page extends LiteCourtTaps implements OnInit {
  private readonly logger = inject(Logger);

  readonly gameService = this.core.gameService;
  readonly gameTimer$ = this.core.handballTimerService.gameCounter$;
  readonly gameEnded$ = this.core.handballTimerService.gameEnded$;
  readonly uiEventState$ = eventStates(this.core.uiEventDispatcherService.uiEventState$);
  readonly isUndoEnabled$ = this.core.eventBufferService.isUndoEnabled$;
  readonly needToSwapFieldHalftime = this.core.userService.checkSwapFieldHalftime() ?? false;

  readonly gameStateHelper = new GameStateHelper(this.gameService, this.logger);
  readonly actionButtonsStateHelper = new ActionButtonsStateHelper(this.core.actionService, this.logger);
  readonly teamStatsStateHelper = new TeamStatsStateHelper(this.core.easyStatsService, this.core.goalConsumerService);

  readonly homePossessionsCounter$ = this.core.possessionsConsumerService.homeTeamPossessionsCounter$.pipe(
    map((possessions) => possessions?.counter ?? 0),
  );
  readonly visitorPossessionsCounter$ = this.core.possessionsConsumerService.visitorTeamPossessionsCounter$.pipe(
    map((possessions) => possessions?.counter ?? 0),
  );
  readonly homeTeamOverviewModel$ = this.core.teamOverviewSubConsumerService.homeTeamOverviewModel$;
  readonly visitorTeamOverviewModel$ = this.core.teamOverviewSubConsumerService.visitorTeamOverviewModel$;

  /** In the order in which they stand. */
  protected readonly teams$ = this.gameTimer$.pipe(
    map(({ halfTime }) => this.needToSwapFieldHalftime && halfTime === 'T2'),
    distinctUntilChanged(),
    map((isSwapped) => (isSwapped ? [this.visitor, this.home] : [this.home, this.visitor])),
  );

  private readonly home = this.streamsOf('HOME', 'home', this.homeTeamOverviewModel$);
  private readonly visitor = this.streamsOf('VISITOR', 'visitor', this.visitorTeamOverviewModel$);

  readonly homeColor = new BehaviorSubject('');
  readonly visitorColor = new BehaviorSubject('');

  constructor() {
    super();
    if (!this.gameService.gameModel) void this.core.navCtrl.navigateRoot('/user');
  }

  async ngOnInit(): Promise<void> {
    await this.core.gameLoadingService.dismiss();
    await this.loadTeamColors();
    this.resetClock();
  }

  async loadTeamColors(): Promise<void> {
    const { home, visitor } = await readTeamColors(this.core.storageService);
    this.homeColor.next(home);
    this.visitorColor.next(visitor);
  }

  onFieldPlayerSelected({ player, teamMarker }: CourtPlayerEvent): void {
    const { uiEventDispatcherService } = this.core;
    const tap = { payload: { playerModel: player, teamMarker }, timestamp: this.stamp() };
    if (uiEventDispatcherService.playerSelectEvent) {
      uiEventDispatcherService.pushEventSlot({ eventType: 'PLAYER_SWAPPED', ...tap });
    } else {
      uiEventDispatcherService.pushEventSlot0({ eventType: 'PLAYER_SELECTED', ...tap });
    }
  }

  /** On lite courts too, where the selection may still be waiting for a popover. */
  onFieldPlayerDeSelected({ player, teamMarker }: CourtPlayerEvent): Promise<void> {
    return this.inTurn(() => this.deselect('PLAYER_DESELECTED', player, teamMarker));
  }

  onBenchPlayerSelected({ player, teamMarker }: CourtPlayerEvent): void {
    const payload = { playerModel: player, teamMarker };
    this.core.uiEventDispatcherService.pushEventSlot({
      eventType: 'PLAYER_EXCHANGED',
      payload,
      timestamp: this.stamp(),
    });
  }

  onSuspendedPlayerSelected({ player, teamMarker, suspensionAction }: SuspendedPlayerEvent): void {
    this.core.uiEventDispatcherService.pushEventSlot({
      eventType: 'SHOW_SUBSTITUTE_POPUP',
      payload: { playerModel: player, teamMarker, suspensionAction },
      timestamp: this.stamp(),
    });
  }

  onActionButtonSelected(actionType: EventType): void {
    if (!this.isWaitingForAction) return;
    const requirePlayerSelect = actionType === '2MIN_PROVOKE' || actionType === '7M_PROVOKE_SUSPENSION';
    if (requirePlayerSelect) this.core.handballTimerService.interruptGame();
    this.core.uiEventDispatcherService.pushEventSlot({
      eventType: this.isComplete ? 'SHOW_DOUBLE_EVENT_POPUP' : 'SHOW_DOUBLE_EVENT_POPUP_LITE',
      payload: { actionType, requirePlayerSelect },
    });
  }

  onSuspensionSelected(suspensionSelected: CourtSuspension): void {
    if (!this.isWaitingForAction) return;
    const { gameSystemSelected } = this.core.gameSystemService;
    const gameSystem = gameSystemSelected.length ? JSON.stringify(gameSystemSelected) : undefined;
    this.core.uiEventDispatcherService.pushEventSlot({
      eventType: this.isComplete ? 'SUSPENSION_EVENT_SELECTED' : 'SUSPENSION_EVENT_SELECTED_LITE',
      payload: { suspensionSelected, ...(gameSystem && { gameSystem }) },
    });
    if (suspensionSelected !== 'YELLOW_CARD') this.core.handballTimerService.interruptGame();
  }

  onGoalPopupSelected(goalActionType: GoalActionType): void {
    if (!this.isWaitingForAction) return;
    this.core.uiEventDispatcherService.pushEventSlot({
      eventType: 'SHOW_GOAL_POPUP',
      payload: { goalActionType, homeTeamColor: this.homeColor.value, visitorTeamColor: this.visitorColor.value },
    });
  }

  onPhasesSelected(phaseSelected: Phase): void {
    this.core.uiEventDispatcherService.pushPhasesSlot({
      eventType: 'PHASE_EVENT_SELECTED',
      payload: { phaseSelected },
    });
  }

  onTimeOutSelected({ index, teamMarker }: TimeOutEvent): void {
    const timeOutEvent = { index, teamMarker };
    this.core.handballTimerService.interruptGame();
    this.gameService.applyTimeOut(timeOutEvent);
    this.core.uiEventDispatcherService.pushExtraTimeoutEventSlot({
      eventType: 'TIMEOUT_EVENT',
      payload: { timeOutEvent, teamMarker },
      timestamp: this.stamp(),
    });
  }

  onUndoSelected(): void {
    this.core.eventBufferService.undoPendingChanges();
  }

  onDefenseSystemChanged(change: DefenseSystemChange): void {
    this.gameService.changeDefenseSystem(change);
  }

  onOffenseSystemChanged(systems: { homeOffenseSystem: OffenseSystem; visitorOffenseSystem: OffenseSystem }): void {
    this.gameService.changeOffenseSystem(systems.homeOffenseSystem, systems.visitorOffenseSystem);
  }

  onSuspensionToBenchSelected(teamMarker: TeamMarker): Promise<void> {
    const gameType = this.gameService.gameMode$.value;
    return this.showPopover('benchSuspension', { gameType, teamMarker, eventTime: this.stamp() });
  }

  private streamsOf(
    marker: TeamMarker,
    side: 'home' | 'visitor',
    teamOverviewModel$: Observable<TeamOverviewViewModel[]>,
  ) {
    const { gameStateHelper } = this;
    return {
      marker,
      teamOverviewModel$,
      field$: gameStateHelper.getObservableByName(`${side}Field$`),
      bench$: gameStateHelper.getObservableByName(`${side}Bench$`),
      suspended$: gameStateHelper.getObservableByName(`${side}Suspended$`),
      gameSuspended$: gameStateHelper.getObservableByName(`${side}GameSuspended$`),
      timeOuts$: gameStateHelper.getObservableByName(`${side}TimeOuts$`),
      defenseSystem$: gameStateHelper.getObservableByName(`${side}DefenseSystem$`),
    };
  }

  private get isComplete(): boolean {
    return this.gameService.gameMode$.value === 'COMPLETE_MODE';
  }

  /** A player is selected, and no popover asks for more yet: the second tap of a double tap comes too late. */
  private get isWaitingForAction(): boolean {
    const { playerSelectEvent, eventSlots } = this.core.uiEventDispatcherService;
    return Boolean(playerSelectEvent) && !eventSlots.some(({ eventType }) => POPOVER_REQUESTS.includes(eventType));
  }

  /** Without a game in hand the user must be able to leave, and a game that has begun keeps its time. */
  private resetClock(): void {
    const { handballTimerService } = this.core;
    if (!this.gameEnded$.value && handballTimerService.isFirstHalftimeNotStarted) handballTimerService.resetGame();
  }
}
