import type { Account } from '../../src/app/api/model/account.model';
import type { Backend, Call } from '../backend';
import { Refusal } from '../refusal';
import type { UserRow } from '../tokens';
import { toUser } from './registration';

const BASE = '/api/v1/admin';

export function adminRoutes({ route, db }: Backend): void {
  /** One page of a table; `searched` is the SQL text that the filter looks into. */
  const readPage = <T>({ query, reply }: Call<undefined>, table: string, searched: string): T[] => {
    const [skip, take] = [query['skip'], query['take']].map(Number);
    if (!(skip >= 0 && take >= 0)) throw new Refusal(400, 'A list needs "skip" and "take".');
    const matching = `FROM ${table} WHERE contains(${searched}, ?)`;
    const filter = query['filter'] ?? '';
    reply.header('Total-Count', db.get<{ total: number }>(`SELECT count(*) AS total ${matching}`, filter)!.total);
    return db.all<T>(`SELECT * ${matching} ORDER BY id LIMIT ? OFFSET ?`, filter, take, skip);
  };

  route('GET', `${BASE}/users`, 'superAdmin', (call) =>
    readPage<UserRow>(call, 'user', `firstName || ' ' || lastName || ' ' || email`).map(toUser),
  );
  route('GET', `${BASE}/accounts`, 'superAdmin', (call) => readPage<Account>(call, 'account', 'name'));
}
