/*
 * Passes errors that reach Angular's handler to `ErrorReportingService`, then to the default
 * handling, which writes them to the console.
 */
import { ErrorHandler, inject, Injectable } from '@angular/core';
import { ErrorReportingService } from './error-reporting.service';

@Injectable()
export class ReportingErrorHandler extends ErrorHandler {
  private readonly errorReporting = inject(ErrorReportingService);

  override handleError(error: unknown): void {
    this.errorReporting.captureError(error);
    super.handleError(error);
  }
}
