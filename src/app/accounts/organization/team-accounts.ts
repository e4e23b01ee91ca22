import type { AccountEquipo, AccountEquipoUser, Grant } from '../../api/model/account.model';
import type { Draft } from '../../api/model/draft';
import type { CoreService } from '../../core/core.service';
import { showIconToast } from '../../core/feedback/toasts';

/** What a member can be granted, in the order of the editors. */
export const GRANTS: readonly Grant[] = [
  'create_game',
  'view_game',
  'manage_teams',
  'dashboard',
  'track_game',
  'scouting',
  'scouting_connect',
  'manage_my_team',
];

const CREATOR_GRANTS: readonly Grant[] = [
  'create_game',
  'view_game',
  'manage_teams',
  'track_game',
  'dashboard',
  'scouting',
];

/** The newest first, without the deleted ones. */
export function listedAccountEquipos(accountEquipos: readonly AccountEquipo[] | null): AccountEquipo[] {
  return (accountEquipos ?? []).filter(({ deleted }) => !deleted).sort((a, b) => b.id - a.id);
}

/** Creates a team account in one of the user's organizations, with him as the only member. */
export async function createAccountEquipo(
  core: CoreService,
  accountId: number | string,
): Promise<AccountEquipo | undefined> {
  const account = await core.accountService.getAccountById(accountId).catch(() => null);
  const user = core.userService.user$.value;
  if (!account || !user) return undefined;
  return saveAccountEquipo(core, account.id, {
    deleted: false,
    name: 'New team account',
    gameSystemEnabled: false,
    users: [{ userEmail: user.email, grants: [...CREATOR_GRANTS] }],
    account: { id: account.id, name: '' },
  });
}

/**
 * Creates, saves or deletes a team account, then lists those of the organization anew. Resolves with the saved record,
 * or with nothing once the user has been told of a failure. `opened` is what an edited record was at first.
 */
export async function saveAccountEquipo(
  core: CoreService,
  accountId: number | string,
  accountEquipo: Draft<AccountEquipo>,
  isDeletion = false,
  opened?: Draft<AccountEquipo> | null,
): Promise<AccountEquipo | undefined> {
  const deleted = isDeletion || accountEquipo.deleted;
  try {
    const record = opened?.id && !isDeletion ? await bringUpToDate(core, accountEquipo, opened) : accountEquipo;
    // A copy: a record that stays listed because its deletion failed must not be deleted by the next edit.
    const saved = await core.accountService.saveAccountEquipo({ ...record, deleted });
    accountEquipo.deleted = deleted;
    // The user may have gone on to another organization meanwhile.
    if (core.accountService.listedAccountId === Number(accountId)) void loadAccountEquipos(core, accountId);
    return saved;
  } catch {
    const message = isDeletion ? 'The team account could not be deleted.' : 'The team account could not be saved.';
    void showIconToast(core.toastCtrl, 'danger', core.trans.instant(message), 10_000);
    return undefined;
  }
}

/** Reads the team accounts of an organization. When that fails, lists keep what they show. */
export async function loadAccountEquipos(core: CoreService, accountId: number | string): Promise<void> {
  if (accountId === 'new') return;
  await core.accountService.getAccountEquipos(Number(accountId)).catch(() => undefined);
}

/** The record as it is now with the user's own changes: what others have changed since he opened it must stay. */
async function bringUpToDate(
  core: CoreService,
  edited: Draft<AccountEquipo>,
  opened: Draft<AccountEquipo>,
): Promise<AccountEquipo> {
  const accountEquipos = await core.accountService.getAccountEquipos(edited.account.id);
  const current = listedAccountEquipos(accountEquipos).find(({ id }) => id === edited.id);
  if (!current) throw new Error('Somebody has deleted the team account');
  return {
    ...current,
    name: edited.name === opened.name ? current.name : edited.name,
    xpsToken: edited.xpsToken === opened.xpsToken ? current.xpsToken : edited.xpsToken,
    users: mergeMembers([edited.users, opened.users, current.users]),
  };
}

function mergeMembers(versions: AccountEquipoUser[][]): AccountEquipoUser[] {
  return mergeLists(versions, emailOf).map((member) => {
    const isSame = (other: AccountEquipoUser) => emailOf(other) === emailOf(member);
    // Who was typed on a second line gets what both lines say.
    const grants = versions.map((members) => [...new Set(members.filter(isSame).flatMap((line) => line.grants ?? []))]);
    return { ...member, grants: mergeLists(grants, String) };
  });
}

/** The back end tells members apart by it. */
const emailOf = ({ userEmail }: AccountEquipoUser) => userEmail.trim().toLowerCase();

/** The current list, without what the user has removed and with what he has added. */
function mergeLists<Item>([edited, opened, current]: Item[][], keyOf: (item: Item) => string): Item[] {
  const [inEdited, inOpened, inCurrent] = [edited, opened, current].map((list) => new Set(list.map(keyOf)));
  return [
    ...current.filter((item) => inEdited.has(keyOf(item)) || !inOpened.has(keyOf(item))),
    ...edited.filter((item) => !inOpened.has(keyOf(item)) && !inCurrent.has(keyOf(item))),
  ];
}
