import type { Environment } from './environment.type';

export const environment: Environment = {
  production: true,
  name: 'production',
  apiPath: '',
  appPath: '',
  wssPath: '',
  imageApiPath: '/images',
  myTeamApiPath: '/my-team-api',
};
