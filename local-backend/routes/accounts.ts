/*
 * Serves accounts and the team accounts below them. An account route that answers with an account
 * reads the row again after writing it, while team account routes answer through
 * `readAccountEquipos`, which adds the account and the members and masks the token for each
 * reader. Members are written by `saveMembers`, which makes the stored rows match the list it
 * gets. Reads that pick team accounts by account or by ids are filtered with `maySee` afterwards,
 * because the condition in their SQL doesn't look at who is asking.
 */
import type { Account, AccountEquipo, AccountEquipoUser } from '../../src/app/api/model/account.model';
import type { Backend } from '../backend';
import type { Database, Value } from '../database';
import { Refusal } from '../refusal';
import { administrates, allGrants } from '../rights';
import { filledText, flag, list, record, text, whole } from '../schemas';
import type { SignedInUser } from '../tokens';

const BASE = '/api/v1/accounts';
/** Stands for a token in the records of those who may not read it. */
const HIDDEN_TOKEN = '***';

/**
 * Shared by creating and changing an account. Only the creating route names required fields, so a
 * change may carry any part of them.
 */
const accountFields = { name: filledText, administratorId: whole, xpsReminder: flag, asobalRemainder: flag };
/**
 * No top-level field is required, so a change can send just what differs. A member needs an
 * address, and missing grants become an empty list in `saveMembers`.
 */
const accountEquipoBody = record({
  name: text,
  deleted: flag,
  gameSystemEnabled: flag,
  xpsToken: text,
  users: list(record({ userEmail: text, grants: list({ enum: allGrants }) }, ['userEmail'])),
});

/**
 * A row as the table holds it: it points to its account by id and carries an `embedToken`, which
 * `readAccountEquipos` takes out before anything is answered.
 */
type AccountEquipoRow = Omit<AccountEquipo, 'account' | 'users'> & { accountId: number; embedToken: string };

export function accountRoutes({ route, db }: Backend): void {
  // The `!` only quiets the type checker: an unknown id still gives nothing, and the changing
  // route below relies on that for its 404.
  const findAccount = (id: number) => db.get<Account>('SELECT * FROM account WHERE id = ?', id)!;

  // An undefined id passes, since a change may leave the administrator as it is.
  const checkAdministrator = (id: number | undefined) => {
    if (id !== undefined && !db.get('SELECT id FROM user WHERE id = ?', id)) {
      throw new Refusal(400, 'The administrator must be a registered user.');
    }
  };

  // The administrator is the user in the path; the body can only give the name.
  route<Pick<Account, 'name'>>(
    'POST',
    `${BASE}/user/:uid/account`,
    'newcomer',
    ({ body, id }) => findAccount(db.insert('account', { name: body.name, administratorId: id('uid') })),
    record({ name: filledText }, ['name']),
  );

  // AND binds tighter than OR in SQL, so the second placeholder switches the whole membership
  // half. For a restricted user it is 0, and only accounts that the user administrates remain;
  // otherwise it is 1 and accounts reached through a membership are added.
  route('GET', `${BASE}/user/:uid`, 'newcomer', ({ user, id }) =>
    db.all<Account>(
      // Whoever hasn't opened the mail yet may have registered with the address of somebody else.
      `SELECT * FROM account WHERE administratorId = ? OR ? AND id IN
         (SELECT accountId FROM accountEquipo JOIN member ON accountEquipoId = accountEquipo.id
          JOIN user ON email = userEmail WHERE user.id = ? AND NOT deleted)
       ORDER BY id`,
      id('uid'),
      Number(!user.restricted),
      id('uid'),
    ),
  );

  route<Account>(
    'POST',
    BASE,
    'superAdmin',
    ({ body }) => {
      // Checked before the insert, so that a refusal leaves no account behind.
      checkAdministrator(body.administratorId);
      return findAccount(db.insert('account', body));
    },
    record(accountFields, ['name', 'administratorId']),
  );

  route<Partial<Account>>(
    'PUT',
    `${BASE}/:account`,
    'superAdmin',
    ({ body, id }) => {
      if (!findAccount(id('account'))) throw new Refusal(404, 'This organization does not exist.');
      checkAdministrator(body.administratorId);
      db.update('account', id('account'), body);
      return findAccount(id('account'));
    },
    record(accountFields),
  );

  route('PUT', `${BASE}/:account/:name`, 'administrator', ({ params, id }) => {
    const name = params['name'].trim();
    // The schema of a body doesn't cover a name in the path, so a name of nothing but spaces is
    // caught here after trimming.
    if (!name) throw new Refusal(400, 'An organization needs a name.');
    db.update('account', id('account'), { name });
  });

  route('GET', `${BASE}/user/:uid/account/:account/equipos`, 'user', ({ user, id }) =>
    readAccountEquipos(db, user, 'accountId = ?', id('account')).filter((it) => maySee(db, user, it)),
  );

  // The ids arrive as text: "3,5" becomes [3, 5], bound as one value that `json_each` spreads into
  // rows, so one placeholder serves any number of ids. Without the parameter the list is [0].
  route('GET', `${BASE}/account-equipos`, 'user', ({ user, query }) =>
    readAccountEquipos(
      db,
      user,
      'id IN (SELECT value FROM json_each(?))',
      (query['aeIds'] ?? '').split(',').map(Number),
    ).filter((it) => maySee(db, user, it)),
  );

  route('GET', '/api/v1/account-equipos/user/:uid', 'user', ({ user, id }) =>
    readAccountEquipos(
      db,
      user,
      `id IN (SELECT accountEquipoId FROM member JOIN user ON email = userEmail WHERE user.id = ?)`,
      id('uid'),
    ),
  );

  route<Partial<AccountEquipo>>(
    'POST',
    `${BASE}/user/:uid/account/:account/equipo`,
    'administrator',
    ({ user, body, id }) => {
      // The empty name stands before the body and the account after it: a name that was sent wins,
      // and the account comes from the path.
      const accountEquipoId = db.insert('accountEquipo', { name: '', ...body, accountId: id('account') });
      // A team account starts with one current season, named after today's date. It needs the id
      // from the insert above.
      db.insert('season', { accountEquipoId, seasonName: seasonNameAt(new Date()), isCurrent: true });
      saveMembers(db, accountEquipoId, body.users ?? []);
      return readAccountEquipos(db, user, 'id = ?', accountEquipoId)[0];
    },
    accountEquipoBody,
  );

  route<Partial<AccountEquipo>>(
    'PUT',
    `${BASE}/user/:uid/account/:account/equipo/:aid`,
    'administrator',
    ({ user, body: { xpsToken, users, ...changes }, id }) => {
      const aid = id('aid');
      // Both ids must match, so a team account of another account is answered like one that
      // doesn't exist.
      if (!db.get('SELECT id FROM accountEquipo WHERE id = ? AND accountId = ?', aid, id('account'))) {
        throw new Refusal(404, 'This team account does not exist.');
      }
      // A client may send back the record just as it was read. The mask is then swapped for
      // undefined, so that "***" isn't written as if it were a token.
      db.update('accountEquipo', aid, { ...changes, xpsToken: xpsToken === HIDDEN_TOKEN ? undefined : xpsToken });
      // A missing list leaves the members alone, but an empty one is truthy and removes them all.
      if (users) saveMembers(db, aid, users);
      return readAccountEquipos(db, user, 'id = ?', aid)[0];
    },
    accountEquipoBody,
  );
}

/**
 * `where` becomes part of the SQL text, so callers pass fixed conditions with exactly one
 * placeholder and hand over anything from a request as `value`. An empty token is returned
 * unmasked, so a reader can tell whether one is set.
 */
function readAccountEquipos(db: Database, reader: SignedInUser, where: string, value: Value): AccountEquipo[] {
  return db
    .all<AccountEquipoRow>(`SELECT * FROM accountEquipo WHERE ${where} ORDER BY id`, value)
    .map(({ accountId, xpsToken, embedToken, ...row }) => ({
      ...row,
      xpsToken: xpsToken && !administrates(db, reader, accountId) ? HIDDEN_TOKEN : xpsToken,
      account: db.get<Account>('SELECT * FROM account WHERE id = ?', accountId)!,
      users: db.all<AccountEquipoUser>(
        'SELECT id, userEmail, grants FROM member WHERE accountEquipoId = ? ORDER BY id',
        row.id,
      ),
    }));
}

/**
 * Needs the members that `readAccountEquipos` has filled in. Addresses are compared in lower case,
 * because a member row may keep the spelling that was typed.
 */
function maySee(db: Database, user: SignedInUser, { account, users }: AccountEquipo): boolean {
  const email = user.email.toLowerCase();
  return administrates(db, user, account.id) || users.some(({ userEmail }) => userEmail.toLowerCase() === email);
}

/** The list is the whole truth: who isn't in it is no member any more. */
function saveMembers(db: Database, accountEquipoId: number, members: AccountEquipoUser[]): void {
  // Keyed by the lower-case address, so that a different spelling finds the same row and keeps its
  // id. With a and b stored and b and c sent, b is updated, c is inserted and a is deleted.
  const known = new Map(
    db
      .all<AccountEquipoUser>('SELECT * FROM member WHERE accountEquipoId = ?', accountEquipoId)
      .map((member) => [member.userEmail.toLowerCase(), member]),
  );
  const seen = new Set<string>();
  for (const { userEmail, grants = [] } of members) {
    const key = userEmail.trim().toLowerCase();
    // Blank addresses are skipped, and of duplicates the first one counts.
    if (!key || seen.has(key)) continue;
    seen.add(key);
    const user = db.get<{ email: string }>('SELECT email FROM user WHERE email = ?', key);
    // The spelling of a registered user wins over the one sent, because other queries join `email`
    // to `userEmail` directly. Grants are replaced as a whole, so a member sent without any ends
    // up with none.
    const member = { accountEquipoId, userEmail: user?.email ?? userEmail.trim(), grants };
    const stored = known.get(key);
    if (stored) db.update('member', stored.id!, member);
    else db.insert('member', member);
  }
  for (const [key, { id }] of known) if (!seen.has(key)) db.run('DELETE FROM member WHERE id = ?', id);
}

/** Seasons turn over in summer: "2025/26". */
export function seasonNameAt(day: Date): string {
  // Months count from 0, so January to June belong to the season begun the year before: 30 June
  // 2025 gives "2024/25", 1 July 2025 gives "2025/26".
  const start = day.getFullYear() - (day.getMonth() < 6 ? 1 : 0);
  return `${start}/${String(start + 1).slice(2)}`;
}
