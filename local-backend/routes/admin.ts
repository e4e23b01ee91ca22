/*
 * Lets a super admin page through users, accounts and games. Each route hands `readPage` a table
 * or subquery and the SQL text to search, and gets back one page of rows, while the number of all
 * matches goes into the `Total-Count` header.
 */
import type { Account } from '../../src/app/api/model/account.model';
import type { AdminGameDto } from '../../src/app/api/model/game.model';
import type { Backend, Call } from '../backend';
import type { Value } from '../database';
import { GAME_HEAD, toIsoDate } from '../games/game-store';
import { Refusal } from '../refusal';
import type { UserRow } from '../tokens';
import { BLOCKED_MARK, toUser } from './registration';

const BASE = '/api/v1/admin';

export function adminRoutes({ route, db }: Backend): void {
  /** One page of a table or query; `searched` is the SQL text that the filter looks into. */
  const readPage = <T>({ query, reply }: Call<undefined>, table: string, searched: string, ...values: Value[]): T[] => {
    // A missing parameter becomes NaN, which fails the integer check below.
    const [skip, take] = [query['skip'], query['take']].map(Number);
    if (![skip, take].every((value) => Number.isSafeInteger(value) && value >= 0)) {
      throw new Refusal(400, 'A list needs "skip" and "take".');
    }
    const matching = `FROM ${table} WHERE contains(${searched}, ?)`;
    // The filter goes last because its placeholder follows those inside `table`, such as the two
    // dates of the games.
    values.push(query['filter'] ?? '');
    reply.header('Total-Count', db.get<{ total: number }>(`SELECT count(*) AS total ${matching}`, ...values)!.total);
    return db.all<T>(`SELECT * ${matching} ORDER BY id LIMIT ? OFFSET ?`, ...values, take, skip);
  };

  // The mark is part of the searched text, so filtering by it finds the blocked users.
  route('GET', `${BASE}/users`, 'superAdmin', (call) =>
    readPage<UserRow>(
      call,
      'user',
      `firstName || ' ' || lastName || ' ' || iif(blocked, '${BLOCKED_MARK}', '') || email`,
    ).map(toUser),
  );
  route('GET', `${BASE}/accounts`, 'superAdmin', (call) => readPage<Account>(call, 'account', 'name'));
  route('GET', `${BASE}/games`, 'superAdmin', (call) => {
    // Dates are compared as text. Without limits, "" sorts before every date and "9" after any
    // that begins with a smaller digit, such as "2026-01-31".
    const { dateFrom, dateTo } = call.query;
    return readPage<AdminGameDto>(
      call,
      `(SELECT ${GAME_HEAD}, accountEquipoId, gameStatus, trackedBy, trackers FROM game
        WHERE NOT deleted AND date >= ? AND date <= ?)`,
      `home || ' ' || visitor`,
      dateFrom ? toIsoDate(dateFrom) : '',
      dateTo ? toIsoDate(dateTo) : '9',
    );
  });
}
