import { catchError, firstValueFrom, identity, type Observable } from 'rxjs';
import type { CoreService } from '../core/core.service';
import { failOnMarker, handleHttpError, logReceivedData, showSuccessToast } from '../core/feedback/request-steps';
import type { Logger } from '../core/logger';
import type { SessionService } from './session.service';

/** What the user reads about a request: header and text of the success toast, text of the error toast. */
interface Outcome {
  success?: [header: 'Registration' | 'Administration', message: string];
  failure: string;
  isSilent?: boolean;
}

/** Sends requests about user accounts. Toasts and the overlay tell how each one ends. */
export class ReportedRequests {
  constructor(
    private readonly core: CoreService,
    private readonly sessionService: SessionService,
    private readonly logger: Logger,
  ) {}

  /**
   * Runs a request under the overlay. Resolves with whether it succeeded; nothing is left to report. A reply that comes
   * after a sign-out has no effect.
   */
  async attempt<T>(
    operation: string,
    request: Observable<T>,
    outcome: Outcome,
    onReply?: (reply: T) => unknown,
  ): Promise<boolean> {
    const { session } = this.sessionService;
    await this.core.loadingService.present();
    let reply: T;
    try {
      reply = await this.send(operation, request, outcome);
    } catch {
      return false;
    }
    if (session === this.sessionService.session) await onReply?.(reply);
    return true;
  }

  /** Sends a request, tells the user how it ended and takes one claim off the overlay. */
  async send<T>(operation: string, request: Observable<T>, outcome: Outcome): Promise<T> {
    const { toastCtrl, loadingService } = this.core;
    const reply = await firstValueFrom(
      request.pipe(
        logReceivedData(this.logger, `UserService.${operation}`),
        outcome.success ? showSuccessToast(toastCtrl, ...outcome.success) : identity,
        catchError(handleHttpError(toastCtrl, loadingService, outcome.failure, true, outcome.isSilent)),
        failOnMarker(),
      ),
    );
    await loadingService.dismiss();
    return reply;
  }
}
