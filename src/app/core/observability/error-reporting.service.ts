/*
 * Stands between the app and the Sentry code, which is imported only when an address for reports
 * is set. Loading starts with the construction of the service; each call waits for the same
 * promise, so calls made early run in their order once it resolves.
 */
import { inject, Injectable, NgZone } from '@angular/core';
import { environment } from '../../../environments/environment';
import { Logger } from '../logger';

export interface ErrorReporter {
  setTag(name: string, value: string | number): void;
  captureMessage(text: string): void;
  captureError(error: unknown): void;
}

/** Reports errors to the address of the settings; silent without one. Calls made while it loads are kept. */
@Injectable({ providedIn: 'root' })
export class ErrorReportingService implements ErrorReporter {
  private readonly logger = inject(Logger);
  private readonly zone = inject(NgZone);
  /**
   * Stays below `zone`, since field initializers run from top to bottom.
   */
  private readonly reporter = this.zone.runOutsideAngular(() => this.load());

  /** Every later report carries the tag. */
  setTag(name: string, value: string | number): void {
    void this.reporter.then((reporter) => reporter?.setTag(name, value));
  }

  captureMessage(text: string): void {
    void this.reporter.then((reporter) => reporter?.captureMessage(text));
  }

  captureError(error: unknown): void {
    void this.reporter.then((reporter) => reporter?.captureError(error));
  }

  /**
   * A failed import is logged and ends in undefined rather than a rejection, so the calls above do
   * nothing then and need no `catch` for it.
   */
  private async load(): Promise<ErrorReporter | undefined> {
    if (!environment.errorReportingUrl) return undefined;
    try {
      const { startReporter } = await import('./sentry-reporter');
      return startReporter(environment);
    } catch (error) {
      this.logger.error('ErrorReportingService - error reports are off', error);
      return undefined;
    }
  }
}
