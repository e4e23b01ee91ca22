/*
 * Settings for production: empty back-end addresses, fixed paths for images and the team API, and
 * the outside pages that the app links to. Error reporting and analytics are not configured, so
 * both stay off.
 */
import type { Environment } from './environment.type';

export const environment: Environment = {
  production: true,
  name: 'production',
  signInTenant: 'velmora',
  apiPath: '',
  appPath: '',
  wssPath: '',
  imageApiPath: '/images',
  myTeamApiPath: '/my-team-api',
  links: {
    webApp: 'https://app.velmora.example',
    faqs: 'https://help.velmora.example/faqs',
    contact: 'https://help.velmora.example/contact',
    installers: 'https://download.velmora.example/desktop',
    leagueReport: 'https://league.example/game-report/',
    stores: {
      ios: 'https://apps.velmora.example/ios',
      android: 'https://apps.velmora.example/android',
    },
  },
  reportSiteAddress: 'velmora.example',
};
