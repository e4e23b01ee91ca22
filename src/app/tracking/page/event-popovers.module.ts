/*
 * Maps the keys by which tracking pages ask for a popover to functions that resolve to its
 * component class. The classes are imported statically, so they arrive together with this module,
 * and opening one needs no further download for its class. The functions are async only to give
 * the promise that the dialogs' type expects.
 */
import { ConfirmPopoverComponent } from '../../core/confirm-popover/confirm-popover.component';
import type { Dialogs } from '../../core/openers';
import { SuspensionToBenchPopupComponent } from '../popovers/bench-suspension/suspension-to-bench-popup.component';
import { DoubleEventPopoverComponent } from '../popovers/double-event/double-event-popover.component';
import { LiteDoubleEventPopoverComponent } from '../popovers/double-event/lite-double-event-popover.component';
import { ExchangePlayerForGoalkeeperPopoverComponent } from '../popovers/exchange-player/exchange-player-for-goalkeeper-popover.component';
import { ExchangePlayerPopoverComponent } from '../popovers/exchange-player/exchange-player-popover.component';
import { GameSystemPopupComponent } from '../popovers/game-system/game-system-popup.component';
import { GoalPopoverComponent } from '../popovers/goal/goal-popover.component';
import { LastEventVideoPopupComponent } from '../popovers/last-event-video/last-event-video-popup.component';
import { LiteConfirmEmptyGoalSwapComponent } from '../popovers/lite-empty-goal/lite-confirm-empty-goal-swap.component';
import { LiteExchangeConfirmationPopoverComponent } from '../popovers/lite-suspension-end/lite-exchange-confirmation-popover.component';
import { HomeVisitorSelectPopupComponent } from '../popovers/starting-team/home-visitor-select-popup.component';

/** The popovers of the tracking pages. They load with the pages, because a game goes on without a network. */
export const eventPopovers: Omit<Dialogs, 'clips' | 'scoutingFolders'> = {
  // An import() inside such a function would fit the type just as well, but would tie the first
  // opening to the network.
  goal: async () => GoalPopoverComponent,
  doubleEvent: async () => DoubleEventPopoverComponent,
  liteDoubleEvent: async () => LiteDoubleEventPopoverComponent,
  gameSystem: async () => GameSystemPopupComponent,
  goalkeeperSubstitute: async () => ExchangePlayerForGoalkeeperPopoverComponent,
  substitute: async () => ExchangePlayerPopoverComponent,
  lastEventVideo: async () => LastEventVideoPopupComponent,
  startingTeam: async () => HomeVisitorSelectPopupComponent,
  // The bench suspension handler in EventTaps asks for its popover by this key, so the two must
  // change together.
  benchSuspension: async () => SuspensionToBenchPopupComponent,
  emptyGoal: async () => LiteConfirmEmptyGoalSwapComponent,
  endOfSuspension: async () => LiteExchangeConfirmationPopoverComponent,
  // Comes from core and not from the tracking popovers, and is listed here so that it is loaded
  // along with them.
  confirm: async () => ConfirmPopoverComponent,
};
