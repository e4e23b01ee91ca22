/*
 * Finds the command for a UI event by the event's type and starts it with the shared context. The
 * commands are created once, together with the executor, and the same instance serves each event
 * of its type. Whatever belongs to a single action therefore has to live in the event, the
 * dispatcher or the buffer and not in a command's fields.
 */
import type { CommandEventType, CommandUiEvent, UiEventOf } from '../ui-event.model';
import {
  SavedDoubleEventPopupCommand,
  SavedLiteDoubleEventPopupCommand,
  ShowDoubleEventPopupCommand,
  ShowLiteDoubleEventPopupCommand,
} from './double-event.commands';
import {
  GoalPopupSavedCommand,
  PassiveButtonSelectedEventCommand,
  ShowGameSystemPopupCommand,
  ShowGoalPopupCommand,
  ShowVideoPopupCommand,
  TimeoutEventCommand,
} from './event.commands';
import {
  CancelDoubleEventPopupCommand,
  CancelLiteDoubleEventPopupCommand,
  GoalkeeperDeSelectLiteCommand,
  GoalkeeperSelectLiteCommand,
  GoalPopupCanceledCommand,
  PlayerDeSelectCommand,
  PlayerDeSelectLiteCommand,
  PlayerSelectCommand,
  PlayerSelectLiteCommand,
} from './selection.commands';
import {
  CancelSubstitutePopupCommand,
  GoalkeeperSwapLiteCommand,
  PlayerExchangeCommand,
  PlayerSwapCommand,
  PlayerSwapLiteCommand,
  ShowSubstitutePopupEventCommand,
  SubstituteGoalKeeperPopupSavedCommand,
  SubstitutePopupSavedEventCommand,
  SwapPlayerForFreeSlotLiteCommand,
} from './substitution.commands';
import {
  DoubleEventSuspensionToBenchSavedCommand,
  DoubleEventSuspensionToBenchSavedLiteCommand,
  LiteBringBackSuspensionEventCommand,
  LiteSuspensionSelectedEventCommand,
  SuspensionSelectedEventCommand,
  SuspensionToBenchCommand,
} from './suspension.commands';
import type { UiCommand, UiCommandExecutionContext } from './ui-command';

/** Runs the command of a UI event. */
export class UiCommandExecutor {
  /**
   * The mapped type demands an entry for each command event type: after a new one is added to
   * CommandEventType, this doesn't compile until a command is assigned to it. Full and lite games
   * have separate keys, so the event's type alone decides which rules apply, as with
   * PLAYER_SWAPPED, which refuses goalkeepers, and PLAYER_SWAPPED_LITE, which doesn't.
   */
  readonly eventCommandMap: { readonly [Type in CommandEventType]: UiCommand<UiEventOf<Type>> } = {
    PLAYER_SELECTED: new PlayerSelectCommand(),
    PLAYER_DESELECTED: new PlayerDeSelectCommand(),
    SHOW_GOAL_POPUP: new ShowGoalPopupCommand(),
    SHOW_VIDEO_POPUP: new ShowVideoPopupCommand(),
    SHOW_GAME_SYSTEM_POPUP: new ShowGameSystemPopupCommand(),
    PLAYER_EXCHANGED: new PlayerExchangeCommand(),
    GOAL_POPUP_CANCELED: new GoalPopupCanceledCommand(),
    GOAL_POPUP_SAVED: new GoalPopupSavedCommand(),
    SHOW_DOUBLE_EVENT_POPUP: new ShowDoubleEventPopupCommand(),
    DOUBLE_EVENT_POPUP_CANCELED: new CancelDoubleEventPopupCommand(),
    DOUBLE_EVENT_POPUP_SAVED: new SavedDoubleEventPopupCommand(),
    SUSPENSION_EVENT_SELECTED: new SuspensionSelectedEventCommand(),
    SHOW_SUBSTITUTE_POPUP: new ShowSubstitutePopupEventCommand(),
    SUBSTITUTE_POPUP_SAVED: new SubstitutePopupSavedEventCommand(),
    PASSIVE_BUTTON_SELECTED: new PassiveButtonSelectedEventCommand(),
    PLAYER_SWAPPED: new PlayerSwapCommand(),
    POS_1_SUSPENSION_POPUP_SAVED: new SubstituteGoalKeeperPopupSavedCommand(),
    CANCEL_SUBSTITUTE_POPUP: new CancelSubstitutePopupCommand(),
    PLAYER_SELECTED_LITE: new PlayerSelectLiteCommand(),
    PLAYER_DESELECTED_LITE: new PlayerDeSelectLiteCommand(),
    GOALKEEPER_SELECTED_LITE: new GoalkeeperSelectLiteCommand(),
    GOALKEEPER_DESELECTED_LITE: new GoalkeeperDeSelectLiteCommand(),
    PLAYER_SWAPPED_LITE: new PlayerSwapLiteCommand(),
    GOALKEEPER_SWAPPED_LITE: new GoalkeeperSwapLiteCommand(),
    SHOW_DOUBLE_EVENT_POPUP_LITE: new ShowLiteDoubleEventPopupCommand(),
    DOUBLE_EVENT_POPUP_CANCELED_LITE: new CancelLiteDoubleEventPopupCommand(),
    DOUBLE_EVENT_POPUP_SAVED_LITE: new SavedLiteDoubleEventPopupCommand(),
    SUSPENSION_EVENT_SELECTED_LITE: new LiteSuspensionSelectedEventCommand(),
    BRING_BACK_SUSPENSION_EVENT_LITE: new LiteBringBackSuspensionEventCommand(),
    SWAP_PLAYER_FOR_FREE_SLOT_EVENT_LITE: new SwapPlayerForFreeSlotLiteCommand(),
    SUSPENSION_TO_BENCH_EVENT_SELECTED: new SuspensionToBenchCommand(),
    DOUBLE_EVENT_POPUP_SUSPENSION_TO_BENCH_SAVED: new DoubleEventSuspensionToBenchSavedCommand(),
    DOUBLE_EVENT_POPUP_SUSPENSION_TO_BENCH_SAVED_LITE: new DoubleEventSuspensionToBenchSavedLiteCommand(),
    TIMEOUT_EVENT: new TimeoutEventCommand(),
  };

  /** Doesn't wait: a command may go on while other taps come in. */
  executeCommand(event: CommandUiEvent, context: UiCommandExecutionContext): void {
    // The lookup gives a union of command types, none of which is known to accept just any event,
    // so it is widened to the plain UiCommand. That event and command fit together is ensured by
    // the map's type and not by this line.
    const command: UiCommand = this.eventCommandMap[event.eventType];
    // Only production shortens class names, and there nothing is logged at this level.
    context.logger.debug(`${command.constructor.name}.execute: `, event);
    // A synchronous command is done when this returns. An async one has run up to its first wait:
    // SuspensionSelectedEventCommand has by then buffered the event, moved the player and reset
    // the buttons, and only its popover may be outstanding. Since the promise is dropped, the
    // caller learns neither when it ends nor whether it was rejected.
    void command.execute(event, context);
  }
}
