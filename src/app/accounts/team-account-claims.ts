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

/** The wanted team account when the token lists it, else the first one listed. */
export function chooseAccountEquipoId(claims: AccessTokenClaims, wanted: number | null): number | null {
  const ids = [...grantsByAccountEquipo(claims).keys()].map(Number);
  return ids.find((id) => id === wanted) ?? ids.at(0) ?? null;
}
