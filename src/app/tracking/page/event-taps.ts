/*
 * Turns taps on courts, panels and buttons into events for the dispatcher and calls to the game
 * service. A court tap selects a player; action, suspension and goal taps count only while one is
 * selected and no listed popover request is pending. The dispatcher's state flows back into
 * uiEventState$ for the inputs and also has the goal popover prepared. Subclasses supply the way
 * to stop the clock and can add a video position.
 */
import { ApplicationRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { BehaviorSubject, debounceTime, distinctUntilChanged, finalize, map, type Observable, skip } from 'rxjs';
import { Logger } from '../../core/logger';
import type { TimerModel } from '../../game-engine/clock/timer.model';
import type { CourtSuspension, GoalActionType, UiEventState, VideoPosition } from '../../game-engine/ui-event.model';
import type {
  DefenseSystemChange,
  EventType,
  OffenseSystem,
  Phase,
  TeamMarker,
  TimeOutEvent,
} from '../../stats-library';
import { GameStateHelper } from '../game-state-helper';
import { ActionButtonsStateHelper } from '../shared/action-buttons-state-helper';
import type { CourtPlayerEvent, SuspendedPlayerEvent } from '../shared/court-slots';
import { readTeamColors } from '../shared/team-colors';
import { LiteCourtTaps } from './lite-court-taps';

/**
 * While one of these is in the event slots, action, suspension and goal taps are ignored. A new
 * kind of request that should block them belongs here too.
 */
const POPOVER_REQUESTS = ['SHOW_GOAL_POPUP', 'SHOW_DOUBLE_EVENT_POPUP', 'SHOW_DOUBLE_EVENT_POPUP_LITE'];

/** What the taps on courts and event buttons mean, live and beside a video. Every tap goes on to the services. */
export abstract class EventTaps extends LiteCourtTaps {
  protected readonly logger = inject(Logger);

  readonly gameService = this.core.gameService;
  /** For the inputs of courts and panels. */
  readonly uiEventState$ = new BehaviorSubject<UiEventState>('INITIAL');
  /**
   * Read once per page, so a later change of the setting does not reach a page that is already
   * open.
   */
  readonly needToSwapFieldHalftime = this.core.userService.checkSwapFieldHalftime() ?? false;

  readonly gameStateHelper = new GameStateHelper(this.gameService, this.logger);
  readonly actionButtonsStateHelper = new ActionButtonsStateHelper(this.core.actionService, this.logger);

  /**
   * Both colours keep their initial value until loadTeamColors is done, and a goal tapped earlier
   * goes out with that value.
   */
  readonly homeColor = new BehaviorSubject('');
  readonly visitorColor = new BehaviorSubject('');

  constructor() {
    super();
    const { popoverCtrl, uiEventDispatcherService } = this.core;
    const app = inject(ApplicationRef);
    // Skipping the first value leaves uiEventState$ at its own INITIAL until the dispatcher's
    // second one.
    uiEventDispatcherService.uiEventState$.pipe(skip(1), takeUntilDestroyed()).subscribe((state) => {
      this.uiEventState$.next(state);
      if (state !== 'EVENT_RESET') return;
      // An input hears only of changes, and only when the page is drawn: on a slow device the next tap comes before.
      app.tick();
      // Two resets in a row thus reach the inputs as EVENT_RESET, INITIAL, EVENT_RESET, INITIAL;
      // without the step back the second reset would be no change.
      this.uiEventState$.next('INITIAL');
      app.tick();
    });
    // The first value counts here. States at 0, 40 and 80 ms lead to one preparation, at about 180
    // ms, and leaving the page drops what was prepared.
    uiEventDispatcherService.uiEventState$
      .pipe(
        debounceTime(100), // the selection shows first
        takeUntilDestroyed(),
        finalize(() => void popoverCtrl.dropPrepared()),
      )
      .subscribe(() => uiEventDispatcherService.prepareGoalPopover());
  }

  /**
   * Needed for time-outs, suspensions other than a yellow card, and the two actions that require a
   * second player choice.
   */
  protected abstract stopClock(): void;

  /** Where a popover can show the action again. A live game has no video. */
  protected replay(): VideoPosition {
    // The result is spread into payloads, so an empty object adds no key.
    return {};
  }

  async loadTeamColors(): Promise<void> {
    const { home, visitor } = await readTeamColors(this.core.storageService);
    this.homeColor.next(home);
    this.visitorColor.next(visitor);
  }

  onFieldPlayerSelected({ player, teamMarker }: CourtPlayerEvent): void {
    const { uiEventDispatcherService } = this.core;
    const tap = { payload: { playerModel: player, teamMarker }, timestamp: this.stamp() };
    // With nobody selected, a tap on one player selects; the next tap on another, while the first
    // is still held, asks for a swap.
    if (uiEventDispatcherService.playerSelectEvent) {
      uiEventDispatcherService.pushEventSlot({ eventType: 'PLAYER_SWAPPED', ...tap });
    } else {
      uiEventDispatcherService.pushEventSlot0({ eventType: 'PLAYER_SELECTED', ...tap });
    }
  }

  /** On lite courts too. */
  onFieldPlayerDeSelected({ player, teamMarker }: CourtPlayerEvent): void {
    this.deselect('PLAYER_DESELECTED', player, teamMarker);
  }

  /** After an event the bench can be tapped a moment longer. */
  onBenchPlayerSelected({ player, teamMarker }: CourtPlayerEvent): void {
    const { uiEventDispatcherService } = this.core;
    // An exchange needs a selected player as its other half, so a bench tap without one is
    // dropped.
    if (!uiEventDispatcherService.playerSelectEvent) return;
    const payload = { playerModel: player, teamMarker };
    uiEventDispatcherService.pushEventSlot({ eventType: 'PLAYER_EXCHANGED', payload, timestamp: this.stamp() });
  }

  onSuspendedPlayerSelected({ player, teamMarker, suspensionAction }: SuspendedPlayerEvent): void {
    this.core.uiEventDispatcherService.pushEventSlot({
      eventType: 'SHOW_SUBSTITUTE_POPUP',
      payload: { playerModel: player, teamMarker, suspensionAction },
      timestamp: this.stamp(),
    });
  }

  /**
   * Doesn't record the action itself but asks for the double event popover, which gets the action
   * in its payload.
   */
  onActionButtonSelected(actionType: EventType): void {
    if (!this.isWaitingForAction) return;
    const requirePlayerSelect = actionType === '2MIN_PROVOKE' || actionType === '7M_PROVOKE_SUSPENSION';
    if (requirePlayerSelect) this.stopClock();
    this.core.uiEventDispatcherService.pushEventSlot({
      eventType: this.isComplete ? 'SHOW_DOUBLE_EVENT_POPUP' : 'SHOW_DOUBLE_EVENT_POPUP_LITE',
      payload: { actionType, requirePlayerSelect, ...this.replay() },
    });
  }

  onSuspensionSelected(suspensionSelected: CourtSuspension): void {
    if (!this.isWaitingForAction) return;
    const { gameSystemSelected } = this.core.gameSystemService;
    // With nothing chosen the payload has no gameSystem key at all, because spreading undefined
    // adds none.
    const gameSystem = gameSystemSelected.length ? JSON.stringify(gameSystemSelected) : undefined;
    this.core.uiEventDispatcherService.pushEventSlot({
      eventType: this.isComplete ? 'SUSPENSION_EVENT_SELECTED' : 'SUSPENSION_EVENT_SELECTED_LITE',
      payload: { suspensionSelected, ...(gameSystem && { gameSystem }) },
    });
    // A yellow card lets the clock run on.
    if (suspensionSelected !== 'YELLOW_CARD') this.stopClock();
  }

  onGoalPopupSelected(goalActionType: GoalActionType): void {
    if (!this.isWaitingForAction) return;
    const colors = { homeTeamColor: this.homeColor.value, visitorTeamColor: this.visitorColor.value };
    this.core.uiEventDispatcherService.pushEventSlot({
      eventType: 'SHOW_GOAL_POPUP',
      payload: { goalActionType, ...colors, ...this.replay() },
    });
  }

  /**
   * Needs no selected player and goes through a slot method of its own, so a pending popover
   * request does not hold it back.
   */
  onPhasesSelected(phaseSelected: Phase): void {
    this.core.uiEventDispatcherService.pushPhasesSlot({
      eventType: 'PHASE_EVENT_SELECTED',
      payload: { phaseSelected },
    });
  }

  onTimeOutSelected({ index, teamMarker }: TimeOutEvent): void {
    const timeOutEvent = { index, teamMarker };
    // The clock stops before the time-out is applied and before the event's time stamp is taken.
    this.stopClock();
    this.gameService.applyTimeOut(timeOutEvent);
    this.core.uiEventDispatcherService.pushExtraTimeoutEventSlot({
      eventType: 'TIMEOUT_EVENT',
      payload: { timeOutEvent, teamMarker },
      timestamp: this.stamp(),
    });
  }

  onDefenseSystemChanged(change: DefenseSystemChange): void {
    this.gameService.changeDefenseSystem(change);
  }

  onOffenseSystemChanged(systems: { homeOffenseSystem: OffenseSystem; visitorOffenseSystem: OffenseSystem }): void {
    this.gameService.changeOffenseSystem(systems.homeOffenseSystem, systems.visitorOffenseSystem);
  }

  /**
   * The time is taken at the tap, so it does not depend on how long the popover stays open.
   */
  onSuspensionToBenchSelected(teamMarker: TeamMarker): Promise<void> {
    const gameType = this.gameService.gameMode$.value;
    return this.showPopover('benchSuspension', { gameType, teamMarker, eventTime: this.stamp(), ...this.replay() });
  }

  /** The teams as they stand, from left to right. */
  protected inOrder<Team extends { marker: TeamMarker }>(
    home: Team,
    visitor: Team,
    gameTimer$: Observable<TimerModel>,
  ): Observable<Team[]> {
    // With the swap switched on, T1 gives home then visitor, and the first T2 tick gives visitor
    // then home. Further ticks of a half emit nothing, so the lists are not rebuilt with the
    // clock. With it switched off, the order is emitted once.
    return gameTimer$.pipe(
      map(({ halfTime }) => this.needToSwapFieldHalftime && halfTime === 'T2'),
      distinctUntilChanged(),
      map((isSwapped) => (isSwapped ? [visitor, home] : [home, visitor])),
    );
  }

  /**
   * Any other mode gets the lite variants of the events.
   */
  private get isComplete(): boolean {
    return this.gameService.gameMode$.value === 'COMPLETE_MODE';
  }

  /** A player is selected, and no popover asks for more yet: the second tap of a double tap comes too late. */
  private get isWaitingForAction(): boolean {
    // Read afresh at each tap: with SHOW_GOAL_POPUP in the slots the answer is false even though a
    // player is selected.
    const { playerSelectEvent, eventSlots } = this.core.uiEventDispatcherService;
    return Boolean(playerSelectEvent) && !eventSlots.some(({ eventType }) => POPOVER_REQUESTS.includes(eventType));
  }
}
