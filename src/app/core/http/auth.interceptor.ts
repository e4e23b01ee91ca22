import {
  HttpErrorResponse,
  type HttpEvent,
  type HttpHandler,
  type HttpInterceptor,
  type HttpRequest,
} from '@angular/common/http';
import { inject, Injectable, Injector } from '@angular/core';
import { Router } from '@angular/router';
import { catchError, defer, firstValueFrom, from, map, type Observable, switchMap, throwError, timeout } from 'rxjs';
import { AccountEquipoService } from '../../accounts/account-equipo.service';
import { SessionService } from '../../accounts/session.service';
import { StorageService } from '../../accounts/storage.service';
import { IS_READ } from '../../api/api-service';
import { RegistrationService } from '../../api/registration.service';
import { HandballTimerService } from '../../game-engine/handball-timer.service';
import { VersionService } from '../version/version.service';

type Request = HttpRequest<unknown>;

/** Milliseconds without any sign of an answer. */
const PATIENCE = 30_000;

/** Signs every request, and renews the access token once when the back end no longer takes it. */
@Injectable()
export class AuthInterceptor implements HttpInterceptor {
  private readonly versionService = inject(VersionService);
  private readonly storageService = inject(StorageService);
  private readonly sessionService = inject(SessionService);
  private readonly router = inject(Router);
  private readonly registrationService = inject(RegistrationService);
  private readonly injector = inject(Injector);

  /** The renewal under way: every request that fails meanwhile waits for it. */
  private renewal?: Promise<string | null>;

  intercept(request: Request, next: HttpHandler): Observable<HttpEvent<unknown>> {
    return defer(() => {
      const { session } = this.sessionService;
      return this.modifyRequest(request).pipe(
        switchMap((signed) => send(signed, next)),
        catchError((error: unknown) =>
          error instanceof HttpErrorResponse && session === this.sessionService.session
            ? this.handleRefusal(error, request, next)
            : throwError(() => error),
        ),
      );
    });
  }

  /** The request with credential and app version, or as it is when nobody is signed in or the caller wants none. */
  modifyRequest(request: Request): Observable<Request> {
    return this.storageService.getAccessTokenAsObservable().pipe(
      map((token) => {
        const signed = this.addAuthHeader(request, token);
        return signed === request
          ? request
          : signed.clone({ setHeaders: { 'X-Vel-App-Version': this.versionService.getVersion() } });
      }),
    );
  }

  addAuthHeader(request: Request, token: string | null): Request {
    if (!token || request.headers.has('prevent-auth')) return request;
    return request.clone({ setHeaders: { Authorization: `Bearer ${token}` } });
  }

  private handleRefusal(error: HttpErrorResponse, request: Request, next: HttpHandler): Observable<HttpEvent<unknown>> {
    const refused = throwError(() => error);
    if (error.url?.includes('loginwithrefresher') || isPageUnder('/public')) return refused;
    if (error.status === 403 && !isPageUnder('/auth')) void this.router.navigateByUrl('/', { info: 'refused' });
    if (error.status !== 401) return refused;
    return from(this.renewToken()).pipe(
      switchMap((token) => (token ? send(this.addAuthHeader(request, token), next) : refused)),
    );
  }

  private renewToken(): Promise<string | null> {
    this.renewal ??= this.requestToken().finally(() => (this.renewal = undefined));
    return this.renewal;
  }

  /** The new access token, or null when the session has ended meanwhile. */
  private async requestToken(): Promise<string | null> {
    const { session } = this.sessionService;
    try {
      const refresherToken = await this.storageService.refresherToken;
      const pair = await firstValueFrom(
        this.registrationService.registrationControllerLoginWithRefresher({ refresherToken }),
      );
      if (session !== this.sessionService.session) return null;
      await this.storageService.saveToken(pair);
      return session === this.sessionService.session ? pair.accessToken : null;
    } catch (error) {
      // Without a connection, or while the back end is in trouble, nobody has refused the sign-in.
      const isPassing = error instanceof HttpErrorResponse && (error.status === 0 || error.status >= 500);
      if (session === this.sessionService.session && !isPassing) this.signOut();
      throw error;
    }
  }

  private signOut(): void {
    void this.storageService.wipeOutTokens();
    if (!isPageUnder('/auth')) void this.router.navigateByUrl('/auth/login');
    // Asked for only now: the first request, for a dictionary, comes while the services that these need are being built.
    const { gameEnded$ } = this.injector.get(HandballTimerService);
    // A live game needs its team account to go on.
    if (gameEnded$.value) void this.injector.get(AccountEquipoService).fireAccountEquipoChange();
  }
}

/** A weak network may swallow a read, whose overlay would lie over the app for minutes: it fails as if there were none. */
function send(request: Request, next: HttpHandler): Observable<HttpEvent<unknown>> {
  const isRead = request.context.get(IS_READ) ?? request.method === 'GET';
  if (!isRead) return next.handle(request); // it may have been stored, whether or not an answer comes
  const lost = new HttpErrorResponse({ url: request.url, status: 0, statusText: 'No answer' });
  // A long answer that is arriving tells of its progress.
  const answer = next.handle(request.clone({ reportProgress: true }));
  return answer.pipe(timeout({ each: PATIENCE, with: () => throwError(() => lost) }));
}

function isPageUnder(path: string): boolean {
  return location.pathname.startsWith(path);
}
