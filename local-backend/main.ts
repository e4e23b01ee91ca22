import { createServer } from './server';
import { readSettings } from './settings';

const settings = readSettings(process.env);
const server = await createServer(settings);
try {
  console.log(`Velmora is ready: ${await server.listen({ host: settings.host, port: settings.port })}`);
} catch (error) {
  console.error(`Port ${settings.port} can't be used, choose another with VELMORA_PORT.`, (error as Error).message);
  process.exit(1);
}

for (const signal of ['SIGINT', 'SIGTERM'] as const) {
  process.once(signal, () => void server.close().then(() => process.exit(0)));
}
