/*
 * Settings for development: empty back-end addresses, with fixed paths for images and team API.
 */
import type { Environment } from './environment.type';

export const environment: Environment = {
  production: false,
  name: 'development',
  apiPath: '',
  appPath: '',
  wssPath: '',
  imageApiPath: '/images',
  myTeamApiPath: '/my-team-api',
};
