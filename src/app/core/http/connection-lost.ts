import { HttpErrorResponse } from '@angular/common/http';

/** The request got no answer. The offline cache worker says so with a 504 of its own, not with the status 0. */
export function isConnectionLost(error: unknown): boolean {
  return error instanceof HttpErrorResponse && (error.status === 0 || error.status === 504);
}
