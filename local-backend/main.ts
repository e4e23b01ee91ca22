/*
 * Creates the server from the environment's settings, then listens, each step with its own error
 * message and exit code 1, and closes it before exiting on a signal.
 */
import { createServer } from './server';
import { readSettings } from './settings';

const settings = readSettings(process.env);
const server = await createServer(settings).catch((error: Error & { code?: string }) => {
  // A wrong statement isn't the folder's fault.
  if (!/^(SQLITE_(?!ERROR|CONSTRAINT)|E[A-Z]+$)/.test(error.code ?? '')) throw error;
  const reason = error.code === 'SQLITE_BUSY' ? 'Velmora already runs with it.' : error.message;
  console.error(`The data folder ${settings.dataFolder} can't be used: ${reason}`);
  process.exit(1);
});
try {
  console.log(`Velmora is ready: ${await server.listen({ host: settings.host, port: settings.port })}`);
} catch (error) {
  console.error(`Port ${settings.port} can't be used, choose another with VELMORA_PORT.`, (error as Error).message);
  process.exit(1);
}

const stop = () => void server.close().then(() => process.exit(0));
// Each handler works once, so a second Ctrl+C during a slow close ends the process at once.
process.once('SIGINT', stop);
process.once('SIGTERM', stop);
process.once('disconnect', stop); // the test run that started it is gone
