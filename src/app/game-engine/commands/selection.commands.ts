import { getOtherTeamMarker } from '../../stats-library';
import type { CommandUiEvent, SelectionUiEvent } from '../ui-event.model';
import { isGoalkeeper, resetTrackingButtons } from './steps';
import type { UiCommand, UiCommandExecutionContext } from './ui-command';

/** Opens an action: what the one before recorded is committed first. The user doesn't wait until it is stored. */
abstract class SelectCommand implements UiCommand {
  execute(event: SelectionUiEvent, context: UiCommandExecutionContext): void {
    void context.eventBufferService.openTransaction();
    context.actionService.enableAllButtons();
    this.enablePlayers(event, context);
  }

  protected abstract enablePlayers(event: SelectionUiEvent, context: UiCommandExecutionContext): void;
}

/** Leaves only the player's team mates: on court for a swap, on the bench for an exchange. */
export class PlayerSelectCommand extends SelectCommand {
  protected enablePlayers({ payload }: SelectionUiEvent, context: UiCommandExecutionContext): void {
    const own = context.gameService.team(payload.teamMarker);
    const other = context.gameService.team(getOtherTeamMarker(payload.teamMarker));
    own.toggleBench(false);
    own.toggleFieldWithPlayer(payload.playerModel);
    own.toggleSuspensions(true);
    other.toggleField(true);
    other.toggleBench(true);
    other.toggleSuspensions(true);
  }
}

export class PlayerSelectLiteCommand extends SelectCommand {
  protected enablePlayers({ payload }: SelectionUiEvent, context: UiCommandExecutionContext): void {
    context.gameService.team(getOtherTeamMarker(payload.teamMarker)).toggleField(true);
    context.gameService.team(payload.teamMarker).toggleFieldWithPlayer(payload.playerModel);
  }
}

/** The goalkeeper in the goal can change places with the spare ones. */
export class GoalkeeperSelectLiteCommand extends SelectCommand {
  protected enablePlayers({ payload }: SelectionUiEvent, context: UiCommandExecutionContext): void {
    const { playerModel, teamMarker } = payload;
    context.gameService.team(getOtherTeamMarker(teamMarker)).toggleField(true);
    const isInGoal = playerModel.slotId === 1 && isGoalkeeper(playerModel);
    if (isInGoal) context.gameService.team(teamMarker).toggleSecondGoalkeeper();
  }
}

/** Ends the action without a record. */
abstract class CancelCommand implements UiCommand {
  execute(_event: CommandUiEvent, context: UiCommandExecutionContext): void {
    resetTrackingButtons(context);
  }
}

export class PlayerDeSelectCommand extends CancelCommand {}
export class PlayerDeSelectLiteCommand extends CancelCommand {}
export class GoalkeeperDeSelectLiteCommand extends CancelCommand {}
export class GoalPopupCanceledCommand extends CancelCommand {}
export class CancelDoubleEventPopupCommand extends CancelCommand {}
export class CancelLiteDoubleEventPopupCommand extends CancelCommand {}
