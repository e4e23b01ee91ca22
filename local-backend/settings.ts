import { resolve } from 'node:path';

export interface Settings {
  host: string;
  port: number;
  /** Holds the database, the outbox and everything uploaded. */
  dataFolder: string;
  /** The built app. */
  appFolder: string;
  accessTokenSeconds: number;
  /** Origins of app shells that may call from elsewhere. */
  allowedOrigins: string[];
  /** Password of the demo users that an empty data folder starts with. */
  demoPassword: string;
  testRoutes: boolean;
}

export function readSettings(environment: NodeJS.ProcessEnv): Settings {
  return {
    host: environment['VELMORA_HOST'] || '127.0.0.1',
    port: Number(environment['VELMORA_PORT'] || 4700),
    dataFolder: resolve(environment['VELMORA_DATA'] || 'data'),
    appFolder: resolve(environment['VELMORA_APP'] || 'dist'),
    accessTokenSeconds: Number(environment['VELMORA_ACCESS_TOKEN_SECONDS'] || 900),
    allowedOrigins: (environment['VELMORA_ORIGINS'] || '').split(',').filter(Boolean),
    demoPassword: environment['VELMORA_DEMO_PASSWORD'] || 'handball7',
    testRoutes: environment['VELMORA_TEST'] === '1',
  };
}
