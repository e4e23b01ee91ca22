import { inject, Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import type { CoreService } from '../core/core.service';
import { Logger } from '../core/logger';
import { ErrorReportingService } from '../core/observability/error-reporting.service';
import type { EventTime } from '../stats-library';
import { goalPopover } from './commands/event.commands';
import { preparePopover } from './commands/steps';
import type { UiCommandExecutionContext } from './commands/ui-command';
import { UiCommandExecutor } from './commands/ui-command-executor';
import type {
  CommandUiEvent,
  PhaseEventSelectedUiEvent,
  SelectionUiEvent,
  SuspensionToBenchEventSelectedUiEvent,
  TimeoutUiEvent,
  UiEvent,
  UiEventState,
} from './ui-event.model';

/** Takes the taps that belong to an event, remembers those of the action in progress, and runs their commands. */
@Injectable({ providedIn: 'root' })
export class UiEventDispatcherService {
  private readonly logger = inject(Logger);
  private readonly errorReporting = inject(ErrorReportingService);
  private readonly uiCommandExecutor = new UiCommandExecutor();
  private uiCommandExecutionContext!: UiCommandExecutionContext;
  private core!: CoreService;

  readonly uiEventState$ = new BehaviorSubject<UiEventState>('INITIAL');

  private slots: CommandUiEvent[] = [];
  private selection?: SelectionUiEvent;
  private phase?: PhaseEventSelectedUiEvent;
  private benchSuspension?: SuspensionToBenchEventSelectedUiEvent;
  private timeout?: TimeoutUiEvent;

  /** The taps of the action in progress, in their order. */
  get eventSlots(): readonly CommandUiEvent[] {
    return this.slots;
  }

  /** The selection that opened the action in progress. */
  get playerSelectEvent(): SelectionUiEvent | undefined {
    return this.selection;
  }

  get phasesSelectEvent(): PhaseEventSelectedUiEvent | undefined {
    return this.phase;
  }

  get extraSelectEvent(): SuspensionToBenchEventSelectedUiEvent | undefined {
    return this.benchSuspension;
  }

  get extraTimeoutEvent(): TimeoutUiEvent | undefined {
    return this.timeout;
  }

  initCore(core: CoreService): void {
    this.core = core;
    this.uiCommandExecutionContext = {
      eventDispatcher: this,
      logger: this.logger,
      errorReporting: this.errorReporting,
      actionService: core.actionService,
      gameService: core.gameService,
      gameDataService: core.gameDataService,
      eventBufferService: core.eventBufferService,
      popoverController: core.popoverCtrl,
      toastController: core.toastCtrl,
      trans: core.trans,
    };
  }

  /** The first tap of an action: a player is selected or deselected. */
  pushEventSlot0(event: SelectionUiEvent): void {
    this.slots.push(event);
    this.uiEventState$.next('EVENT_OPEN');
    this.selection = event;
    this.execute(event);
    this.core.gameSystemService.clearSelections();
  }

  /** Most taps on a player are followed by one on a shot. */
  prepareGoalPopover(): void {
    const context = this.uiCommandExecutionContext;
    if (this.selection) void preparePopover(context, ...goalPopover(context, { goalActionType: 'GOAL' }));
  }

  /** Any further tap, and what the popovers answer. */
  pushEventSlot(event: CommandUiEvent): void {
    this.slots.push(event);
    this.execute(event);
  }

  /** Any other event forgets the phase. */
  pushPhasesSlot(event: UiEvent): void {
    this.phase = event.eventType === 'PHASE_EVENT_SELECTED' ? event : undefined;
  }

  /** The suspension of a bench member, which needs no selected player. */
  pushExtraEventSlot(event: SuspensionToBenchEventSelectedUiEvent): void {
    this.benchSuspension = event;
    this.execute(event);
  }

  pushExtraTimeoutEventSlot(event: TimeoutUiEvent): void {
    this.timeout = event;
    this.execute(event);
  }

  /**
   * Ends the action. The panels hear of it once the present tap has been dealt with, but before the next one: on a slow
   * device that would overtake a timer, and they would forget what it chose.
   */
  clearAllSlots(): void {
    queueMicrotask(() => this.uiEventState$.next('EVENT_RESET'));
    this.logger.debug('UiEventDispatcherService.clearAllSlots', this.uiEventState$.value);
    this.slots = [];
    this.selection = undefined;
    this.phase = undefined;
    this.benchSuspension = undefined;
    this.timeout = undefined;
  }

  resetEventStateToInitial(): void {
    this.uiEventState$.next('INITIAL');
  }

  /** A paused video gives the open event its exact time. */
  updatePlayerEventWithVideoTime(eventTime: EventTime): void {
    if (this.selection) this.selection.timestamp = eventTime;
  }

  private execute(event: CommandUiEvent): void {
    this.uiCommandExecutor.executeCommand(event, this.uiCommandExecutionContext);
  }
}
