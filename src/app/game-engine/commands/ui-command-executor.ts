import type { UiEvent } from '../ui-event.model';
import type { UiCommandExecutionContext } from './ui-command';

/** Runs the command of a UI event. */
export class UiCommandExecutor {
  executeCommand(_event: UiEvent, _context: UiCommandExecutionContext): void {
    throw new Error('not built yet');
  }
}
