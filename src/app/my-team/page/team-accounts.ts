import type { AccountEquipo } from '../../api/model/account.model';

/** The team accounts in which the user creates or tracks games, by whether he also manages My Team there. */
export interface AccountsByMyTeam {
  withMyTeam: AccountEquipo[];
  withoutMyTeam: AccountEquipo[];
}

export function sortByMyTeam(accounts: AccountEquipo[]): AccountsByMyTeam {
  const holds = ({ grants }: AccountEquipo, ...any: string[]) => any.some((grant) => grants?.includes(grant));
  const taken = accounts.filter((account) => !account.deleted && holds(account, 'create_game', 'track_game'));
  return {
    withMyTeam: taken.filter((account) => holds(account, 'manage_my_team')),
    withoutMyTeam: taken.filter((account) => !holds(account, 'manage_my_team')),
  };
}
