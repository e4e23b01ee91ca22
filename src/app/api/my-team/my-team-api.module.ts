/*
 * Wraps the My Team configuration in a module and offers it as environment providers. The factory
 * is handed to the injector, which calls it when the configuration is first needed.
 */
import { type EnvironmentProviders, importProvidersFrom, type ModuleWithProviders, NgModule } from '@angular/core';
import { checkSetUp } from '../api.module';
import { MyTeamApiConfiguration } from './my-team-client';

/** Sets up the REST client of the My Team service once for the whole app. */
@NgModule()
export class MyTeamApiModule {
  static forRoot(configurationFactory: () => MyTeamApiConfiguration): ModuleWithProviders<MyTeamApiModule> {
    return {
      ngModule: MyTeamApiModule,
      providers: [{ provide: MyTeamApiConfiguration, useFactory: configurationFactory }],
    };
  }

  constructor() {
    checkSetUp(MyTeamApiModule);
  }
}

export function provideMyTeamApi(configurationFactory: () => MyTeamApiConfiguration): EnvironmentProviders {
  // Importing the module, not just its provider, makes Angular run its constructor and so the
  // check.
  return importProvidersFrom(MyTeamApiModule.forRoot(configurationFactory));
}
