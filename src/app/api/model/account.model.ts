/** An organization. */
export interface Account {
  id: number;
  name: string;
  administratorId?: number;
  /** Offers the XPS transfer when a game tracked from a video ends. */
  xpsReminder?: boolean;
  /** Offers the league's game report when a live game ends. */
  asobalRemainder?: boolean;
}

export type Grant =
  | 'create_game'
  | 'track_game'
  | 'view_game'
  | 'manage_teams'
  | 'scouting'
  | 'dashboard'
  | 'manage_my_team'
  | 'scouting_connect';

/** A member of a team account, known by e-mail address. */
export interface AccountEquipoUser {
  id?: number;
  userEmail: string;
  grants: Grant[];
}

/** A team account inside an organization. */
export interface AccountEquipo {
  id: number;
  name: string;
  deleted: boolean;
  gameSystemEnabled: boolean;
  xpsToken?: string | null;
  account: Account;
  users: AccountEquipoUser[];
  /** The signed-in user's grants here, set on the device from the access token. */
  grants?: string[];
}

export interface Season {
  id: number;
  accountEquipoId: number;
  seasonName: string;
  deleted: boolean;
  isCurrent: boolean;
}
