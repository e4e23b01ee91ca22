export interface PlayerDto {
  id?: number;
  /** 0 marks a staff member; a player may have none. */
  backNumber?: number | null;
  name: string;
  position: string;
  status: string;
  imageUrl?: string;
  deleted: boolean;
}

/** A team as the back end keeps it. */
export interface TeamDto {
  id?: number;
  internalTeamId?: number;
  accountEquipoId: number;
  name: string;
  country: string;
  division: string;
  gender: string;
  shieldUrl?: string;
  primaryColor: string;
  secondaryColor: string;
  deleted: boolean;
  players: PlayerDto[];
}
