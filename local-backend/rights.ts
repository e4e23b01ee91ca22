import type { Grant } from '../src/app/api/model/account.model';
import type { Database } from './database';
import { Refusal } from './refusal';
import type { SignedInUser } from './tokens';

export const allGrants: Grant[] = [
  'create_game',
  'track_game',
  'view_game',
  'manage_teams',
  'scouting',
  'dashboard',
  'manage_my_team',
  'scouting_connect',
];

/** What a member may do in a team account: one of the lines must be held whole. */
export const teamAccountRights = {
  member: [[]],
  writeTeams: [['manage_teams'], ['create_game'], ['track_game']],
  writeSeasons: [['create_game', 'manage_teams']],
  writeGameSystems: [['manage_teams']],
  listScheduledGames: [['track_game']],
  listGames: [['view_game']],
  readGame: [['view_game'], ['create_game'], ['track_game']],
  runGame: [['create_game'], ['track_game']],
  saveResult: [['create_game'], ['track_game'], ['manage_teams']],
  manageGames: [['create_game', 'manage_teams']],
  editPlayByPlay: [['manage_teams']],
  transferToXps: [['create_game']],
  readStatistics: [['dashboard'], ['scouting'], ['view_game']],
  readClips: [['scouting'], ['view_game']],
  collectClips: [['scouting']],
  manageMyTeam: [['manage_my_team']],
} satisfies Record<string, Grant[][]>;

type TeamAccountRight = keyof typeof teamAccountRights;

/**
 * Who may call a route: everybody; the user `:uid`, `newcomer` also before his account is validated; the administrator
 * of the organization `:account`; a super-admin; or a member of the team account `:aid` who holds a right.
 */
export type Access = 'public' | 'newcomer' | 'user' | 'administrator' | 'superAdmin' | TeamAccountRight;

/** Refuses whoever may not call the route. A super-admin may act for everybody. */
export function authorize(db: Database, user: SignedInUser, access: Access, params: Record<string, string>): void {
  const allowed =
    (user.superAdmin || params['uid'] === undefined || Number(params['uid']) === user.id) &&
    (access === 'newcomer' || !user.restricted) &&
    (access !== 'superAdmin' || user.superAdmin) &&
    (access !== 'administrator' || administrates(db, user, Number(params['account']))) &&
    (!isTeamAccountRight(access) ||
      isSuperAdminAtGame(user, params) ||
      holds(db, user, Number(params['aid']), teamAccountRights[access]));
  if (!allowed) throw new Refusal(403, 'You have no right to do this.');
}

export function administrates(db: Database, user: SignedInUser, accountId: number): boolean {
  const account = db.get<{ administratorId: number }>('SELECT administratorId FROM account WHERE id = ?', accountId);
  if (!account) throw new Refusal(404, 'This organization does not exist.');
  return user.superAdmin || account.administratorId === user.id;
}

/** An embedded dashboard shows its own team account to everybody, whoever may be signed in beside it. */
export function checkEmbedToken(db: Database, accountEquipoId: number, token: string): void {
  const sql = 'SELECT id FROM accountEquipo WHERE id = ? AND embedToken = ? AND NOT deleted';
  if (!db.get(sql, accountEquipoId, token)) throw new Refusal(404, 'This dashboard does not exist.');
}

function isTeamAccountRight(access: Access): access is TeamAccountRight {
  return access in teamAccountRights;
}

/** A game knows its own team account, so a super-admin needs to name none. */
function isSuperAdminAtGame(user: SignedInUser, params: Record<string, string>): boolean {
  return user.superAdmin && params['gid'] !== undefined;
}

export function holds(db: Database, user: SignedInUser, accountEquipoId: number, alternatives: Grant[][]): boolean {
  const teamAccount = db.get<{ deleted: boolean }>('SELECT deleted FROM accountEquipo WHERE id = ?', accountEquipoId);
  if (!teamAccount || (teamAccount.deleted && !user.superAdmin)) {
    throw new Refusal(404, 'This team account does not exist.');
  }
  const member = db.get<{ grants: Grant[] }>(
    'SELECT grants FROM member WHERE accountEquipoId = ? AND userEmail = ?',
    accountEquipoId,
    user.email,
  );
  const held = member?.grants;
  return user.superAdmin || (!!held && alternatives.some((grants) => grants.every((grant) => held.includes(grant))));
}
