/*
 * Checks the steps that a request passes through: `handleHttpError` turns a failure into a
 * delivered marker, `failOnMarker` turns that marker back into an error, and the steps for the log
 * and the success toast pass values on. The streams are built from fixed values, while shared
 * fakes record what reaches the toast controller and the loading overlay.
 */
import { HttpErrorResponse } from '@angular/common/http';
import type { ToastController } from '@ionic/angular';
import { catchError, firstValueFrom, of, throwError, toArray } from 'rxjs';
import type { Logger } from '../logger';
import type { LoadingService } from './loading.service';
import { failOnMarker, FailureMarker, handleHttpError, logReceivedData, showSuccessToast } from './request-steps';

describe('request steps', () => {
  const create = vi.fn(async (_options: object) => ({ present: async () => undefined }));
  const toastCtrl = { create } as unknown as ToastController;
  const dismiss = vi.fn(async () => undefined);
  const loadingService = { dismiss } as unknown as LoadingService;
  const notFound = new HttpErrorResponse({ status: 404, url: '/users' });

  // Forgets the recorded calls but keeps the implementations, so `create` still returns something
  // that can be presented.
  beforeEach(() => vi.clearAllMocks());

  it.each([
    { name: 'an answer', failure: notFound, detail: `Error Code: 404\nMessage: ${notFound.message}` },
    {
      name: 'an event on the device',
      failure: new HttpErrorResponse({ error: new ErrorEvent('error', { message: 'offline' }) }),
      detail: 'Error: offline',
    },
    { name: 'an error in the app', failure: new TypeError('no id'), detail: 'Error: no id' },
  ])('reports $name and delivers one marker', async ({ failure, detail }) => {
    const handler = handleHttpError(toastCtrl, loadingService, 'No users');
    // `toArray` emits on completion, so one comparison proves both the number of markers and the
    // end of the stream.
    const values = await firstValueFrom(throwError(() => failure).pipe(catchError(handler), toArray()));
    expect(values).toEqual([new FailureMarker(new Error(detail))]);
    expect(dismiss).toHaveBeenCalledTimes(1);
    const message = `An error has occurred: No users - ${detail}!`;
    expect(create.mock.calls).toEqual([[{ header: 'Error', message, color: 'danger', duration: 10_000 }]]);
  });

  it('fails towards callers that ask for it, silently if told', async () => {
    const handler = handleHttpError(toastCtrl, loadingService, 'No users', false, true);
    // The rejection is the marker's own error; the original failure survives as its `cause`.
    const request = throwError(() => notFound).pipe(catchError(handler), failOnMarker());
    await expect(firstValueFrom(request)).rejects.toMatchObject({ cause: notFound });
    expect(dismiss).not.toHaveBeenCalled();
    expect(create).not.toHaveBeenCalled();
  });

  it('masks secrets in the log alone, and shows a toast for every value', async () => {
    const debug = vi.fn();
    const answer = { accessToken: 'a', user: { id: 1, password: 'b' }, pairs: [{ refresherToken: 'c' }] };
    const values = await firstValueFrom(
      of(answer, answer).pipe(
        logReceivedData({ isDebugOn: true, debug } as unknown as Logger, 'UserService.create'),
        showSuccessToast(toastCtrl, 'Registration', 'Done'),
        toArray(),
      ),
    );
    // The same object has to come out, because the masking builds a copy for the log.
    expect(values[0]).toBe(answer);
    expect(answer.accessToken).toBe('a');
    expect(debug).toHaveBeenCalledWith('Data received - UserService.create: ', {
      accessToken: '***',
      user: { id: 1, password: '***' },
      pairs: [{ refresherToken: '***' }],
    });
    // `showToast` creates a notice before it looks for one that tells the same, so two equal
    // values still mean two calls.
    expect(create).toHaveBeenCalledTimes(2);
  });
});
