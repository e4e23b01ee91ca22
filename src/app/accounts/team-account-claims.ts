import type { AccountEquipo } from '../api/model/account.model';
import type { AccessTokenClaims } from '../api/model/registration.model';

/** The user's grants in each team account that the token lists, by the team account's id as written there. */
export function grantsByAccountEquipo({ accountEquipos }: AccessTokenClaims): Map<string, string[]> {
  return new Map(
    accountEquipos.map((entry) => {
      const [id, grants = ''] = entry.split(':');
      return [id, grants.split(',')];
    }),
  );
}

/** The wanted team account when the token lists it, else the first one listed. The token may be older than the list. */
export function chooseAccountEquipoId(
  claims: AccessTokenClaims,
  wanted: number | null,
  accountEquipos: readonly AccountEquipo[],
): number | null {
  const isOpen = (id: number) => accountEquipos.some((own) => own.id === id && !own.deleted);
  const ids = [...grantsByAccountEquipo(claims).keys()].map(Number).filter(isOpen);
  return ids.find((id) => id === wanted) ?? ids.at(0) ?? null;
}

/** Whether the user was given a team account, or a right in one, after the token was made. */
export function hasNewRights(claims: AccessTokenClaims, email: string, accountEquipos: AccountEquipo[]): boolean {
  const known = grantsByAccountEquipo(claims);
  return accountEquipos.some(({ id, deleted, users }) => {
    const member = !deleted && users?.find(({ userEmail }) => userEmail.toLowerCase() === email.toLowerCase());
    const held = known.get(String(id));
    return member && (!held || member.grants.some((grant) => !held.includes(grant)));
  });
}
