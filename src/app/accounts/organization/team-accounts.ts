import type { AccountEquipo, Grant } from '../../api/model/account.model';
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
 * or with nothing once the user has been told of a failure.
 */
export async function saveAccountEquipo(
  core: CoreService,
  accountId: number | string,
  accountEquipo: Draft<AccountEquipo>,
  isDeletion = false,
): Promise<AccountEquipo | undefined> {
  const deleted = isDeletion || accountEquipo.deleted;
  try {
    // A copy: a record that stays listed because its deletion failed must not be deleted by the next edit.
    const saved = await core.accountService.saveAccountEquipo({ ...accountEquipo, deleted });
    accountEquipo.deleted = deleted;
    void loadAccountEquipos(core, accountId);
    return saved;
  } catch {
    const message = isDeletion ? 'The team account could not be deleted.' : 'The team account could not be saved.';
    void showIconToast(core.toastCtrl, 'danger', core.trans.instant(message), 10_000);
    return undefined;
  }
}

/**
 * A listed record as it is now, for whoever edits it: an older one would remove the members that others have added
 * since. Resolves with nothing when it can't be read or is deleted.
 */
export async function readAccountEquipo(
  core: CoreService,
  { id, account }: AccountEquipo,
): Promise<AccountEquipo | undefined> {
  const accountEquipos = await core.accountService.getAccountEquipos(account.id).catch(() => null);
  return listedAccountEquipos(accountEquipos).find((listed) => listed.id === id);
}

/** Reads the team accounts of an organization. When that fails, lists keep what they show. */
export async function loadAccountEquipos(core: CoreService, accountId: number | string): Promise<void> {
  if (accountId === 'new') return;
  await core.accountService.getAccountEquipos(Number(accountId)).catch(() => undefined);
}
