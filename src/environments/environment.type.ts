/** Where a build finds its back end. An empty address is the origin that served the app. */
export interface Environment {
  production: boolean;
  name: string;
  apiPath: string;
  appPath: string;
  wssPath: string;
  imageApiPath: string;
  myTeamApiPath: string;
}
