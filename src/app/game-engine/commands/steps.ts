import type { Type } from '@angular/core';
import type { PopoverOptions } from '@ionic/angular';
import { AnimationController } from '@ionic/angular/animation-controller';
import { type DialogLoader, dialogs, type Dialogs, showDialog } from '../../core/openers';
import {
  type EventTime,
  type EventType,
  type GamePlayerModel,
  type GameTeamModel,
  getOtherTeamMarker,
  type Phase,
  type TeamMarker,
  teamMarkers,
} from '../../stats-library';
import type { BufferedPlayByPlayEvent } from '../buffer/buffered-event.model';
import type { UiCommandExecutionContext } from './ui-command';

export { isGoalkeeper } from '../engines/slots';

type Context = UiCommandExecutionContext;

export const DOUBLE_EVENT_CLASS = 'global__popover global__popover--doubleEvent';
export const GAME_SYSTEM_CLASS = 'global__popover global__popover--game-system';

/** The last step of every command that ends an action. */
export function resetTrackingButtons(context: Context): void {
  context.eventDispatcher.clearAllSlots();
  context.actionService.disableAllButtons();
  for (const marker of teamMarkers) {
    const team = context.gameService.team(marker);
    team.toggleBench(true);
    team.toggleField(false);
    team.toggleSuspensions(false);
  }
}

export function teamOf({ gameService }: Context, marker: TeamMarker): GameTeamModel {
  return marker === 'HOME' ? gameService.gameModel.home : gameService.gameModel.visitor;
}

export interface Action {
  player: GamePlayerModel;
  teamMarker: TeamMarker;
  /** Of the tap that selected the player, however long the rest takes. */
  eventTime: EventTime;
  phase: Phase;
}

/** The action in progress. There is one whenever an action button, the bench or a popover's "Save" can be tapped. */
export function actionInProgress({ eventDispatcher }: Context): Action {
  const { payload, timestamp } = eventDispatcher.playerSelectEvent!;
  return {
    player: payload.playerModel,
    teamMarker: payload.teamMarker,
    eventTime: timestamp,
    phase: eventDispatcher.phasesSelectEvent?.payload.phaseSelected ?? 'OFFENSE_POSITIONAL',
  };
}

type EventDetails = Partial<Omit<BufferedPlayByPlayEvent, 'event'>> & {
  teamMarker: TeamMarker;
  eventTime: EventTime;
  phase?: Phase;
};

/** Hands an event to the buffer. Its offence system is its team's unless told otherwise. */
export function bufferEvent(context: Context, eventType: EventType, details: EventDetails): void {
  const { teamMarker, eventTime, phase = 'OFFENSE_POSITIONAL' } = details;
  context.eventBufferService.addPlayByPlayEvent(
    teamMarker,
    { eventType, phase, eventTime },
    details.offenseSystem ?? teamOf(context, teamMarker).offenseSystem,
    details.offensePlayer,
    details.defensePlayer,
    details.assistant,
    details.executionPosition,
    details.shotLocation,
    details.important ?? false,
    details.gameSystem,
    teamOf(context, getOtherTeamMarker(teamMarker)).defenseSystem,
  );
}

const animation = () => new AnimationController().create();

/**
 * Nobody waits for an effect beside a court, nor two frames for contents that are there already. The style sheet places
 * the popover, as the kit's own effect would.
 */
export const SHOWN_AT_ONCE = {
  enterAnimation: ({ shadowRoot }: HTMLElement) =>
    animation().addElement(shadowRoot!.querySelector('.popover-wrapper')!).beforeStyles({ opacity: 1 }),
  leaveAnimation: animation,
  keepContentsMounted: true,
};

type PopoverInputs<Name extends keyof Dialogs> = Dialogs[Name] extends DialogLoader<infer Inputs> ? Inputs : never;

export type PopoverRequest<Name extends keyof Dialogs> = [
  name: Name,
  cssClass: string,
  componentProps: PopoverInputs<Name> & object,
];

/** Ends once the popover shows. What the user answers there arrives as another UI event. */
export async function openPopover<Name extends keyof Dialogs>(
  { popoverController }: Pick<Context, 'popoverController'>,
  ...popover: PopoverRequest<Name>
): Promise<void> {
  const options = await popoverOptions(...popover);
  if (options) await showDialog(popoverController, options);
}

/** For the tap that most likely comes next: its popover is built while nobody waits. */
export async function preparePopover<Name extends keyof Dialogs>(
  { popoverController }: Context,
  ...popover: PopoverRequest<Name>
): Promise<void> {
  const options = await popoverOptions(...popover);
  if (options) popoverController.prepare(options);
}

async function popoverOptions<Name extends keyof Dialogs>(
  ...[name, cssClass, componentProps]: PopoverRequest<Name>
): Promise<(PopoverOptions & { component: Type<unknown> }) | undefined> {
  const load: (() => Promise<Type<unknown>>) | undefined = dialogs[name];
  return load && { component: await load(), cssClass, componentProps, backdropDismiss: false, ...SHOWN_AT_ONCE };
}

/** Popovers that offer tactical actions are wider. */
export function withGameSystems({ gameDataService }: Context, cssClass: string): string {
  const shown = gameDataService.gameSystemEnabled$.value && gameDataService.gameSystems$.value.length > 0;
  return shown ? `${cssClass} game-system` : cssClass;
}
