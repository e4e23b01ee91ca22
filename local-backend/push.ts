import { Server, type Socket } from 'socket.io';
import type { Backend } from './backend';
import type { Database } from './database';
import { addPlayByPlay, addPlayTime } from './games/game-store';
import { playByPlayList, playTimeList } from './games/schemas';
import { Refusal } from './refusal';
import { authorize } from './rights';
import type { SignedInUser } from './tokens';

interface Message {
  event: string;
  schema: object;
  add: (db: Database, gameId: number, records: never[]) => void;
}

/** What a device sends while it tracks a game live. */
const messages: Message[] = [
  { event: 'pbp', schema: playByPlayList, add: addPlayByPlay },
  { event: 'ptm', schema: playTimeList, add: addPlayTime },
];

/**
 * One namespace a game. Each message carries every record that hasn't been acknowledged yet, so known ones come again
 * and are acknowledged again.
 */
export function gamePush({ app, db, tokens, settings }: Backend): void {
  const io = new Server(app.server, {
    cors: { origin: settings.allowedOrigins, allowedHeaders: ['Authorization'] },
    // Else everybody who asks for a game leaves a trace in memory for ever.
    cleanupEmptyChildNamespaces: true,
    maxHttpBufferSize: app.initialConfig.bodyLimit,
  });
  app.addHook('preClose', async () => void io.engine.close());

  const gameOf = (socket: Socket) => Number(socket.nsp.name.split('/').at(-1));

  /** Asked with every message: a right may be withdrawn while the socket stays open. */
  const checkRight = (user: SignedInUser, gameId: number) => {
    const game = db.get<{ aid: number }>('SELECT accountEquipoId AS aid FROM game WHERE id = ?', gameId);
    if (!game) throw new Refusal(404, 'This game does not exist.');
    const current = tokens.readAgain(user);
    if (!current) throw new Refusal(403, 'This user is blocked.');
    authorize(db, current, 'runGame', { aid: String(game.aid) });
  };

  /** Returns the records that are stored now. A broken one doesn't hold up the others, or the device keeps them all. */
  const store = (socket: Socket, { event, schema, add }: Message, records: unknown[]): unknown[] => {
    try {
      checkRight(socket.data.user, gameOf(socket));
      const isValid = app.validatorCompiler!({ schema, method: 'POST', url: event });
      const sound = records.filter((record) => isValid([record]) === true);
      db.transaction(() => add(db, gameOf(socket), sound as never[]));
      return sound;
    } catch (error) {
      if (!(error instanceof Refusal)) app.log.error(error);
      return [];
    }
  };

  io.of(/^\/gamepush\/\d{1,15}$/)
    .use((socket, next) => {
      const { auth, headers } = socket.handshake;
      try {
        const token = String(auth['token'] ?? headers.authorization ?? '').replace(/^Bearer /, '');
        const user = tokens.readUser(token);
        if (!user) throw new Refusal(401, 'Please sign in.');
        checkRight(user, gameOf(socket));
        socket.data.user = user;
        next();
      } catch (error) {
        next(error as Error);
      }
    })
    .on('connection', (socket) => {
      for (const message of messages) {
        socket.on(message.event, (sent: unknown) => {
          const records = Array.isArray(sent) ? sent : [];
          const stored = new Set(store(socket, message, records));
          for (const record of records) {
            socket.emit(`${message.event}-ack`, stored.has(record) ? 'ok' : 'error', orderIdOf(record));
          }
        });
      }
    });
}

/** Not every object can become a number, and a failure here would end the whole back end. */
function orderIdOf(record: { orderId?: unknown } | null): number {
  const orderId = record?.orderId;
  return typeof orderId === 'object' ? NaN : Number(orderId);
}
