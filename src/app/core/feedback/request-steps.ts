import { HttpErrorResponse } from '@angular/common/http';
import type { ToastController } from '@ionic/angular';
import { from, map, type MonoTypeOperatorFunction, type Observable, type OperatorFunction, tap } from 'rxjs';
import type { Logger } from '../logger';
import { showToast } from './toasts';
import type { LoadingService } from './loading.service';

const TOAST_DURATION = 10_000;
const SECRETS: readonly string[] = ['accessToken', 'refresherToken', 'password'];

/** What a request guarded by `handleHttpError` delivers in place of a result. */
export class FailureMarker {
  constructor(readonly error: Error) {}
}

/** Logs every value, with tokens and passwords masked; the value itself passes on unchanged. */
export function logReceivedData<T>(logger: Logger, label: string): MonoTypeOperatorFunction<T> {
  return tap((value) => {
    if (logger.isDebugOn) logger.debug(`Data received - ${label}: `, maskSecrets(value));
  });
}

/** Shows a success toast for every value, without holding it back. */
export function showSuccessToast<T>(
  toastCtrl: ToastController,
  header: string,
  message: string,
): MonoTypeOperatorFunction<T> {
  return tap(() => void showToast(toastCtrl, { header, message, color: 'success', duration: TOAST_DURATION }));
}

/**
 * The handler for `catchError` of a request: closes the overlay, shows the error toast, then delivers one
 * `FailureMarker` and completes. Add `failOnMarker` behind it where the caller wants the request to fail.
 */
export function handleHttpError(
  toastCtrl: Pick<ToastController, 'create'>,
  loadingService: LoadingService,
  text: string,
  dismiss = true,
  silent = false,
): (failure: unknown) => Observable<FailureMarker> {
  const report = async (failure: unknown): Promise<FailureMarker> => {
    const detail = failureDetail(failure);
    if (dismiss) await loadingService.dismiss();
    if (!silent) {
      const message = `An error has occurred: ${text} - ${detail}!`;
      await showToast(toastCtrl, { header: 'Error', message, color: 'danger', duration: TOAST_DURATION });
    }
    return new FailureMarker(new Error(detail, { cause: failure }));
  };
  return (failure) => from(report(failure));
}

/** Turns the failure marker back into an error of the stream. */
export function failOnMarker<T>(): OperatorFunction<T | FailureMarker, T> {
  return map((value) => {
    if (value instanceof FailureMarker) throw value.error;
    return value;
  });
}

function failureDetail(failure: unknown): string {
  if (failure instanceof HttpErrorResponse) {
    return failure.error instanceof ErrorEvent
      ? `Error: ${failure.error.message}`
      : `Error Code: ${failure.status}\nMessage: ${failure.message}`;
  }
  return `Error: ${failure instanceof Error ? failure.message : String(failure)}`;
}

function maskSecrets(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(maskSecrets);
  if (value === null || typeof value !== 'object' || Object.getPrototypeOf(value) !== Object.prototype) return value;
  return Object.fromEntries(
    Object.entries(value).map(([key, entry]) => [key, SECRETS.includes(key) ? '***' : maskSecrets(entry)]),
  );
}
