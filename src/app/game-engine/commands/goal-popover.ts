/*
 * Gets the shot popover ready ahead of the tap, so that opening it is quick. Preparing builds one
 * popover with its contents and keeps the promise; opening takes it, sets the current inputs and
 * presents it. If nothing was prepared or the build failed, opening takes the ordinary way through
 * `openPopover`. Both need a selected player, because the inputs come from the action in progress.
 */
import { type DialogLoader, dialogs, type Dialogs } from '../../core/openers';
import type { GoalActionType } from '../ui-event.model';
import { actionInProgress, openPopover, popoverOptions, teamOf, withGameSystems } from './steps';
import type { UiCommandExecutionContext } from './ui-command';

type Context = UiCommandExecutionContext;
type Inputs = Dialogs['goal'] extends DialogLoader<infer GoalInputs> ? GoalInputs : never;

/**
 * Holds the promise rather than the popover: a tap during the build waits for it instead of
 * starting a second one.
 */
let ready: Promise<HTMLIonPopoverElement | undefined> | undefined;

/** Builds the popover of the next shot out of sight, while nobody waits: a tap then only has to show it. */
export function prepareGoalPopover(context: Context): void {
  // `??=` keeps it to one popover at a time. A failed build turns into undefined and stays here
  // until the next opening, which then falls back.
  if (context.eventDispatcher.playerSelectEvent) ready ??= build(context).catch(() => undefined);
}

/** What was prepared may be for another player or result: it reads these inputs when it enters. */
export async function openGoalPopover(context: Context, shot: { goalActionType: GoalActionType }): Promise<void> {
  const options = { cssClass: cssClass(context), componentProps: inputs(context, shot) };
  const prepared = ready;
  // Cleared before the wait, so that no second opening can take the same popover and the next
  // preparation builds a new one.
  ready = undefined;
  const popover = await prepared;
  if (popover) await Object.assign(popover, options).present();
  else await openPopover(context, 'goal', options.cssClass, options.componentProps);
}

async function build(context: Context): Promise<HTMLIonPopoverElement | undefined> {
  // `GOAL` only fills the place of the result, which is overwritten on opening.
  const componentProps = inputs(context, { goalActionType: 'GOAL' });
  const component = await dialogs.goal?.();
  if (!component) return undefined;
  const popover = await context.popoverController.create({
    component,
    ...popoverOptions(cssClass(context), componentProps),
  });
  const delegate = popover.delegate!;
  const contents = await delegate.attachViewToDom(popover, component, componentProps, ['popover-viewport']);
  // Presenting asks the delegate to attach the view once more. It gets the contents that are
  // already there, so they are not built twice, while removal still goes to the real delegate.
  popover.delegate = {
    attachViewToDom: async () => contents,
    removeViewFromDom: (...view) => delegate.removeViewFromDom(...view),
  };
  return popover;
}

const cssClass = (context: Context): string => withGameSystems(context, 'global__popover global__popover--goal');

function inputs(context: Context, shot: { goalActionType: GoalActionType }): Inputs {
  const { player, teamMarker } = actionInProgress(context);
  const team = teamOf(context, teamMarker);
  return { ...shot, player, fieldTeam: team.currentField.filter(({ id }) => id !== player.id), team, teamMarker };
}
