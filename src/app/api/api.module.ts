import { HttpClient } from '@angular/common/http';
import {
  type EnvironmentProviders,
  importProvidersFrom,
  inject,
  type ModuleWithProviders,
  NgModule,
  type Type,
} from '@angular/core';
import { ApiConfiguration } from './configuration';

/** Sets up the REST client once for the whole app. */
@NgModule()
export class ApiModule {
  static forRoot(configurationFactory: () => ApiConfiguration): ModuleWithProviders<ApiModule> {
    return { ngModule: ApiModule, providers: [{ provide: ApiConfiguration, useFactory: configurationFactory }] };
  }

  constructor() {
    checkSetUp(ApiModule);
  }
}

/** Fails when a REST client is set up a second time or lacks the HTTP client. */
export function checkSetUp(module: Type<unknown>): void {
  if (inject(module, { optional: true, skipSelf: true })) {
    throw new Error('ApiModule is already loaded. Import in your base AppModule only.');
  }
  if (!inject(HttpClient, { optional: true })) {
    throw new Error('The REST client needs the HTTP client: add provideHttpClient() to the root providers.');
  }
}

export function provideApi(configurationFactory: () => ApiConfiguration): EnvironmentProviders {
  return importProvidersFrom(ApiModule.forRoot(configurationFactory));
}
