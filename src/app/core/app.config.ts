import { HTTP_INTERCEPTORS, HttpClient, provideHttpClient, withInterceptorsFromDi } from '@angular/common/http';
import {
  type ApplicationConfig,
  ErrorHandler,
  inject,
  Injector,
  provideEnvironmentInitializer,
  provideZoneChangeDetection,
} from '@angular/core';
import { REMOVE_STYLES_ON_COMPONENT_DESTROY } from '@angular/platform-browser';
import { provideRouter, RouteReuseStrategy, withNavigationErrorHandler, withRouterConfig } from '@angular/router';
import { provideServiceWorker } from '@angular/service-worker';
import { IonicRouteStrategy } from '@ionic/angular/ionic-route-strategy';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideTranslateService, TranslateLoader } from '@ngx-translate/core';
import { environment } from '../../environments/environment';
import { provideApi } from '../api/api.module';
import { ApiConfiguration } from '../api/configuration';
import { provideMyTeamApi } from '../api/my-team/my-team-api.module';
import { MyTeamApiConfiguration } from '../api/my-team/my-team-client';
import { appRoutes } from './app.routes';
import { AuthInterceptor } from './http/auth.interceptor';
import { OwnAnswerInterceptor } from './http/own-answer.interceptor';
import { TranslationHttpLoader } from './i18n/translation-http-loader';
import { loadMissingPage } from './missing-page';
import { ReportingErrorHandler } from './observability/reporting-error-handler';

export const appConfig: ApplicationConfig = {
  providers: [
    { provide: ErrorHandler, useClass: ReportingErrorHandler },
    provideZoneChangeDetection({ eventCoalescing: true }),
    // Else a popover that closes takes its styles along, and the browser works out those of the whole page again. So a
    // component without encapsulation must name its own element in every selector.
    { provide: REMOVE_STYLES_ON_COMPONENT_DESTROY, useValue: false },
    provideHttpClient(withInterceptorsFromDi()),
    { provide: HTTP_INTERCEPTORS, useClass: AuthInterceptor, multi: true },
    { provide: HTTP_INTERCEPTORS, useClass: OwnAnswerInterceptor, multi: true },
    provideApi(() => new ApiConfiguration({ basePath: environment.apiPath })),
    provideMyTeamApi(() => new MyTeamApiConfiguration({ basePath: environment.myTeamApiPath })),
    provideIonicAngular({ mode: 'md' }),
    { provide: RouteReuseStrategy, useClass: IonicRouteStrategy },
    // A refused "Back" must not eat up the history, or a few more would leave the app.
    provideRouter(
      appRoutes,
      withRouterConfig({ canceledNavigationResolution: 'computed' }),
      withNavigationErrorHandler(loadMissingPage),
    ),
    provideServiceWorker('cache-worker.js', {
      enabled: environment.production && !environment.nativeApp,
      // It fetches the whole app at once: the first pages go before.
      registrationStrategy: 'registerWithDelay:30000',
    }),
    provideTranslateService({
      loader: { provide: TranslateLoader, useFactory: () => new TranslationHttpLoader(inject(HttpClient)) },
    }),
    provideEnvironmentInitializer(() => {
      const injector = inject(Injector);
      void import('./widgets/selects').then(({ setUpSelects }) => setUpSelects(injector));
    }),
  ],
};
