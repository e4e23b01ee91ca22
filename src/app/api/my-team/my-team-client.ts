import { InjectionToken } from '@angular/core';
import type { ApiClient } from '../api-service';
import { ApiConfiguration, type ApiConfigurationParameters } from '../configuration';

/** The My Team service's address, for set-ups that provide no `MyTeamApiConfiguration` or one without it. */
export const MY_TEAM_BASE_PATH = new InjectionToken<string>('basePath');

export class MyTeamApiConfiguration extends ApiConfiguration {
  constructor(parameters: ApiConfigurationParameters = {}) {
    super(parameters, ['accountBearer', 'playerBearer']);
  }
}

export const myTeamClient: ApiClient = { configuration: MyTeamApiConfiguration, basePath: MY_TEAM_BASE_PATH };
