/*
 * Serves the teams of an account with their players, moves players between teams and lists who may
 * track games. Each handler takes the account from the path and looks records up within it, so a
 * team or player of another account is refused as if it did not exist. Creating and saving share
 * one body schema and end the same way: the team row is written first, then savePlayers, and the
 * answer is read back from the database.
 */
import type { AccountEquipoUser } from '../../src/app/api/model/account.model';
import type { TrackerDto } from '../../src/app/api/model/game.model';
import type { PlayerDto, TeamDto } from '../../src/app/api/model/team.model';
import type { Backend } from '../backend';
import type { Database } from '../database';
import { Refusal } from '../refusal';
import { flag, list, orNone, record, text, whole } from '../schemas';

export const ACCOUNT_EQUIPO = '/api/v1/account-equipos/user/:uid/account-equipo/:aid';

const teamBody = record({
  name: text,
  country: text,
  division: text,
  gender: text,
  shieldUrl: text,
  primaryColor: text,
  secondaryColor: text,
  deleted: flag,
  players: list(
    record({
      id: whole,
      backNumber: orNone(whole),
      name: text,
      position: text,
      status: text,
      imageUrl: text,
      deleted: flag,
    }),
  ),
});

export function teamRoutes({ route, db }: Backend): void {
  // Deleted teams and players are listed too, each with its mark.
  route('GET', `${ACCOUNT_EQUIPO}/teams`, 'member', ({ id }) =>
    db
      .all<TeamDto>('SELECT * FROM team WHERE accountEquipoId = ? ORDER BY id', id('aid'))
      .map((it) => withPlayers(db, it)),
  );

  route<Partial<TeamDto>>(
    'POST',
    `${ACCOUNT_EQUIPO}/team`,
    'writeTeams',
    ({ body, id }) => {
      // The account comes after the spread so that the path decides it, whereas the empty name
      // comes before and gives way to one that was sent.
      const teamId = db.insert('team', { name: '', ...body, accountEquipoId: id('aid') });
      savePlayers(db, id('aid'), teamId, body.players ?? []);
      return findTeam(db, id('aid'), teamId);
    },
    teamBody,
  );

  route<Partial<TeamDto>>(
    'PUT',
    `${ACCOUNT_EQUIPO}/team/:tid`,
    'writeTeams',
    ({ body, id }) => {
      const { id: teamId } = findListedTeam(db, id('aid'), id('tid'));
      // Fields that were not sent keep their values. savePlayers can still refuse the request
      // after this write, and the tests expect the old name to remain then.
      db.update('team', teamId!, body);
      savePlayers(db, id('aid'), teamId!, body.players ?? []);
      return findTeam(db, id('aid'), teamId!);
    },
    teamBody,
  );

  /** A GET, because that is how the app asks for it. The player joins at the end. */
  route('GET', `${ACCOUNT_EQUIPO}/player-transfer/:pid/:tid`, 'writeTeams', ({ id }) => {
    const team = findListedTeam(db, id('aid'), id('tid'));
    if (findPlayer(db, id('aid'), id('pid')).deleted) throw new Refusal(404, 'This player has been deleted.');
    // A player who is already in the team keeps the slot, and nothing is written.
    if (team.players.some((player) => player.id === id('pid'))) return;
    // An empty team gives -1 + 1 = 0 as the first slot; with slots 0 to 2 taken, the player gets
    // 3.
    const slot = 'SELECT coalesce(max(slot), -1) + 1 FROM player WHERE teamId = ?';
    db.run(`UPDATE player SET slot = (${slot}), teamId = ? WHERE id = ?`, team.id, team.id, id('pid'));
  });

  route('GET', `${ACCOUNT_EQUIPO}/trackers`, 'member', ({ id }) => findTrackers(db, id('aid')));
}

/** Who may track the games of a team account. */
export function findTrackers(db: Database, accountEquipoId: number): TrackerDto[] {
  // The grants are read just for the filter and left out of the result. The trim removes the space
  // that an empty first or last name would leave.
  return db
    .all<AccountEquipoUser & TrackerDto>(
      `SELECT user.id, trim(firstName || ' ' || lastName) AS name, email, grants FROM member
       JOIN user ON email = userEmail WHERE accountEquipoId = ? AND NOT blocked ORDER BY member.id`,
      accountEquipoId,
    )
    .filter(({ grants }) => grants.includes('track_game'))
    .map(({ id, name, email }) => ({ id, name, email }));
}

export function findTeam(db: Database, accountEquipoId: number, id: number): TeamDto {
  // A deleted team is found as well, so callers that want to write use findListedTeam.
  const team = db.get<TeamDto>('SELECT * FROM team WHERE id = ? AND accountEquipoId = ?', id, accountEquipoId);
  if (!team) throw new Refusal(404, 'This team does not exist.');
  return withPlayers(db, team);
}

/** Whatever is saved to a deleted team would be lost. */
function findListedTeam(db: Database, accountEquipoId: number, id: number): TeamDto {
  const team = findTeam(db, accountEquipoId, id);
  if (team.deleted) throw new Refusal(404, 'This team has been deleted.');
  return team;
}

function findPlayer(db: Database, accountEquipoId: number, id: number): Pick<PlayerDto, 'deleted'> {
  // The account is known through the player's team, hence the join.
  const player = db.get<Pick<PlayerDto, 'deleted'>>(
    'SELECT player.deleted FROM player JOIN team ON team.id = teamId WHERE player.id = ? AND accountEquipoId = ?',
    id,
    accountEquipoId,
  );
  if (!player) throw new Refusal(404, 'This player does not exist.');
  return player;
}

function withPlayers(db: Database, team: TeamDto): TeamDto {
  const players = db.all<PlayerDto>(
    `SELECT id, backNumber, name, position, status, imageUrl, deleted FROM player WHERE teamId = ? ORDER BY slot`,
    team.id,
  );
  return { ...team, internalTeamId: team.id, players };
}

/**
 * The order sent decides the court slots. Stored players that the list lacks stay, after the others; players who play
 * for another team by now are left alone, since only a transfer moves anybody.
 */
function savePlayers(db: Database, accountEquipoId: number, teamId: number, players: PlayerDto[]): void {
  let slot = 0;
  // Read before anything is written, so it holds just the players stored until now and none of the
  // new ones.
  const rest = db.all<PlayerDto>('SELECT id FROM player WHERE teamId = ? ORDER BY slot', teamId);
  const saved = new Set<number>();
  for (const { id, ...sent } of players) {
    // A number left out becomes null and so clears the stored one.
    const player = { ...sent, backNumber: sent.backNumber ?? null };
    if (!id) {
      saved.add(db.insert('player', { ...player, teamId, slot: slot++ }));
    } else if (rest.some((stored) => stored.id === id)) {
      db.update('player', id, { ...player, slot: slot++ });
      saved.add(id);
    } else {
      // Called for its refusal alone: an unknown player or one of another account ends the
      // request, while one who has moved within the account is skipped and uses up no slot.
      findPlayer(db, accountEquipoId, id);
    }
  }
  // With A, B and C stored and C, a new D and A sent, those three take slots 0 to 2 and B gets 3.
  for (const { id } of rest) if (!saved.has(id!)) db.update('player', id!, { slot: slot++ });
}
