import type { PlayerDto, TeamDto } from '../api/model/team.model';
import type { PlayerPosition } from '../stats-library';

export type StaffPosition =
  'head_coach' | 'second_coach' | 'coaching_staff_1' | 'coaching_staff_2' | 'coaching_staff_3';

export type PlayerStatus = 'playing' | 'bench' | 'out' | 'active' | 'inactive';

/** A player or staff member of a team. Staff carry the back number 0 and are active or inactive. */
export interface Player {
  id?: number;
  name: string;
  deleted: boolean;
  position: PlayerPosition | StaffPosition;
  /** Null for a player without one. */
  backNumber: number | null;
  imageUrl?: string;
  status: PlayerStatus;
}

/** A team as the app keeps it; `internalTeamId` equals `_id` once the back end knows the team. */
export interface Team {
  _id?: number;
  internalTeamId?: number;
  gender: string;
  division: string;
  country: string;
  accountEquipoId?: string;
  teamname: string;
  shieldUrl?: string;
  deleted: boolean;
  primaryColor: string;
  secondaryColor: string;
  players: Player[];
}

export interface TeamSearchEntry {
  internalTeamId?: number;
  imageUrl?: string;
  name: string;
}

/** A record as it is stored by now, with what the user has changed since he opened it. */
export function withEdits<T extends object>(stored: T | undefined, opened: Partial<T>, edited: T): T {
  const changes = Object.entries(edited).filter(([field, value]) => value !== opened[field as keyof T]);
  return { ...edited, ...stored, ...Object.fromEntries(changes) };
}

export function toTeamDto(team: Team): TeamDto {
  return {
    internalTeamId: team.internalTeamId,
    name: team.teamname,
    country: team.country,
    accountEquipoId: Number(team.accountEquipoId),
    id: team._id,
    gender: team.gender,
    division: team.division,
    shieldUrl: team.shieldUrl,
    deleted: team.deleted,
    primaryColor: team.primaryColor,
    secondaryColor: team.secondaryColor,
    players: team.players.map(knownFields),
  };
}

export function fromTeamDto(team: TeamDto): Team {
  return {
    _id: team.id,
    internalTeamId: team.id,
    gender: team.gender,
    division: team.division,
    country: team.country,
    accountEquipoId: String(team.accountEquipoId),
    teamname: team.name,
    shieldUrl: team.shieldUrl,
    deleted: team.deleted,
    primaryColor: team.primaryColor,
    secondaryColor: team.secondaryColor,
    players: team.players.map((player) => knownFields(player) as Player),
  };
}

function knownFields({ id, name, deleted, position, backNumber = null, imageUrl, status }: PlayerDto): PlayerDto {
  return { id, name, deleted, position, backNumber, imageUrl, status };
}
