/*
 * Defines the contract between UI events and the code that carries them out. An event is passed to
 * `execute` together with a context of services, so a command can take what it needs from its
 * arguments. The imports are type-only, which keeps this module from loading any of those services
 * at run time.
 */
import type { ToastController } from '@ionic/angular';
import type { TranslateService } from '@ngx-translate/core';
import type { Logger } from '../../core/logger';
import type { ErrorReporter } from '../../core/observability/error-reporting.service';
import type { PreparingPopoverController } from '../../core/preparing-popover-controller';
import type { ActionService } from '../../tracking/action.service';
import type { EventBufferService } from '../event-buffer.service';
import type { GameDataService } from '../game-data.service';
import type { GameService } from '../game.service';
import type { UiEventDispatcherService } from '../ui-event-dispatcher.service';
import type { CommandUiEvent } from '../ui-event.model';

/** What commands work with. */
export interface UiCommandExecutionContext {
  eventDispatcher: UiEventDispatcherService;
  logger: Logger;
  /**
   * Narrowed to one method, so an object with just `captureMessage` fits here.
   */
  errorReporting: Pick<ErrorReporter, 'captureMessage'>;
  actionService: ActionService;
  gameService: GameService;
  gameDataService: GameDataService;
  eventBufferService: EventBufferService;
  popoverController: PreparingPopoverController;
  toastController: ToastController;
  trans: TranslateService;
}

/** Does what one type of UI event asks for. */
export interface UiCommand<Event = CommandUiEvent> {
  /**
   * May finish at once or return a promise, so a caller that depends on the outcome or on a
   * failure has to await it.
   */
  execute(event: Event, context: UiCommandExecutionContext): void | Promise<void>;
}
