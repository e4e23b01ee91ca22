/** Where a build finds its back end. An empty address is the origin that served the app. */
export interface Environment {
  production: boolean;
  name: string;
  /** Names this product to the back end at sign-in, registration and password reset. */
  signInTenant: string;
  apiPath: string;
  appPath: string;
  wssPath: string;
  imageApiPath: string;
  myTeamApiPath: string;
  /** Pages of the product that the menu leads to, and where its native and desktop apps come from. */
  links: {
    webApp: string;
    faqs: string;
    contact: string;
    installers: string;
    /** Where the league takes the report of a game. The game's id follows. */
    leagueReport: string;
    stores: { ios: string; android: string };
  };
  /** The product's web address, printed on every page of a report. */
  reportSiteAddress: string;
  /** Address of the project that collects error reports. Without it nothing is loaded or sent. */
  errorReportingUrl?: string;
  /** Site that counts the use of the app. Without it nothing is loaded or sent. */
  analytics?: { siteId: string; apiUrl: string };
  /** Built into a phone or tablet app: status bar, splash screen and app version come from the device. */
  nativeApp?: boolean;
}
