/*
 * Turns CSV text into teams with players and a list of error texts. `parseInput` walks the lines
 * in order, remembers the section that the last marker opened and hands the fields to the reader
 * for teams or players. Players are attached to teams already in the shared map, so a team's line
 * must come before its players. After the last line the line-up is set and the squads are checked.
 * Problems are collected, not thrown, so callers look at `getErrors` before they use
 * `getParsedTeams`.
 */
import type { Player, Team } from '../../accounts/team.model';
import { type BasicOption, DIVISIONS, GENDERS } from '../../core/basic-data/basic-data.service';
import { COUNTRIES } from '../../core/basic-data/countries';
import type { Logger } from '../../core/logger';
import { type PlayerPosition, playerPositions } from '../../stats-library';

export interface ImportedTeam extends Pick<Team, 'teamname' | 'country' | 'division' | 'gender'> {
  players: Pick<Player, 'name' | 'backNumber' | 'position' | 'status'>[];
}

type Check = [isBroken: boolean, message: string];

/**
 * Lower case on both sides of the lookup lets "ES" and "es" pass alike.
 */
const COUNTRY_CODES = new Set(COUNTRIES.map(({ alpha2Code }) => alpha2Code.toLowerCase()));

const PLAYERS_ON_COURT = 6;
const SQUAD_SIZE = 16;
/** For what is wrong with a team as a whole. */
const NO_LINE = -1;

/** Reads one file of teams and players. With any error in it, the teams read are not to be used. */
export class TeamsCsvParser {
  private readonly errors: string[] = [];
  /**
   * Keyed by team name. Setting a name again replaces the team, with the players read so far, but
   * leaves its place in the order.
   */
  private readonly parsedTeams = new Map<string, ImportedTeam>();

  constructor(private readonly logger: Logger) {}

  getErrors(): string[] {
    return this.errors;
  }

  getParsedTeams(): ImportedTeam[] {
    return [...this.parsedTeams.values()];
  }

  /**
   * Adds to the errors and teams already held, so another text needs a new parser.
   */
  parseInput(text: string): void {
    const lines = text.replaceAll('\r', '').split('\n');
    this.logger.debug('File Contents', lines);
    let section: string | undefined;
    lines.forEach((line, number) => {
      // The marker is matched before lines with "#" are skipped, as it starts with that sign
      // itself. Other lines keep the current section; before the first marker it is undefined and
      // lines are dropped.
      section = /^#! (TEAMS|PLAYERS) !#/.exec(line)?.[1] ?? section;
      // Where the comma divides decimals, spreadsheet programs write semicolons. The first column is empty.
      const fields = line.split(line.startsWith(';') ? ';' : ',');
      if (line.startsWith('#') || isEmptyLine(fields)) return;
      if (section === 'TEAMS') this.readTeam(fields.slice(1), number);
      if (section === 'PLAYERS') this.readPlayer(fields.slice(1), number);
    });
    this.performExtraChecks();
    this.logger.debug('EndCsvParse', this.errors, this.getParsedTeams());
  }

  private readTeam(fields: string[], line: number): void {
    this.logger.debug('ReadTeamLine', line, fields);
    const [teamname = '', country = '', division = '', gender = ''] = fields;
    const isValid = this.passes(line, [
      [!teamname, 'Team should have a name'],
      [!isCountryCode(country), `Team ${country} country is not valid`],
      [!isNamed(DIVISIONS, division), `Team ${division} division is not valid`],
      [!isNamed(GENDERS, gender), `Team ${gender} gender is not valid`],
    ]);
    if (!isValid) return;
    this.parsedTeams.set(teamname, { teamname, players: [], gender, division, country: country.toLowerCase() });
  }

  private readPlayer(fields: string[], line: number): void {
    this.logger.debug('ReadPlayerLine', line, fields);
    const [teamname = '', name = '', position = '', number = ''] = fields;
    const team = this.parsedTeams.get(teamname);
    // Trailing text is accepted, so "7a" gives 7, while an empty field gives NaN and is reported
    // below.
    const backNumber = parseInt(number, 10);
    const isValid = this.passes(line, [
      [!teamname, 'Player should have a team'],
      [!team, `Player team ${teamname} should be defined`],
      [!name, 'Player should have a name'],
      [!isPosition(position), `Player ${position} position is not valid`],
      [Number.isNaN(backNumber), `Player "${number}" number is not a number`],
    ]);
    if (!isValid) return;
    // `team` is present here, because a missing one has broken a check above.
    team!.players.push({
      name,
      backNumber: backNumber || null, // 0 is the mark of the staff
      position: position as PlayerPosition,
      status: 'playing',
    });
  }

  /** The first goalkeeper and six field players start, the others fill the bench in the order of the file. */
  private performExtraChecks(): void {
    for (const { teamname, players } of this.parsedTeams.values()) {
      let goalkeepers = 0;
      let fieldPlayers = 0;
      players.forEach((player, index) => {
        // Both counters keep rising past the starters, as the squad checks below need the totals.
        // With 8 field players, 2 goalkeepers and 8 more field players, the first goalkeeper
        // stands at index 8 and still starts.
        const isPlaying = player.position === 'gk' ? ++goalkeepers === 1 : ++fieldPlayers <= PLAYERS_ON_COURT;
        // The limit counts the whole list, starters included, so indexes 16 and up are out unless
        // the player is a starter.
        player.status = isPlaying ? 'playing' : index < SQUAD_SIZE ? 'bench' : 'out';
      });
      this.passes(NO_LINE, [
        [fieldPlayers < PLAYERS_ON_COURT, `Team ${teamname}, at least 6 non goalkeeper players are required`],
        [goalkeepers === 0, `Team ${teamname}, at least 1 goalkeeper players are required`],
      ]);
    }
  }

  private passes(line: number, checks: Check[]): boolean {
    // Keeps all broken rules of a line, so the user sees them in one go.
    const broken = checks.filter(([isBroken]) => isBroken);
    for (const [, message] of broken) this.logError(line, message);
    return broken.length === 0;
  }

  private logError(line: number, text: string): void {
    this.errors.push(`Line ${line}: ${text}`);
  }
}

function isEmptyLine(fields: string[]): boolean {
  return fields.every((field) => field === '');
}

function isNamed(options: readonly BasicOption[], text: string): boolean {
  // The match is exact: "division 1" isn't taken for "Division 1".
  return options.some(({ name }) => name === text);
}

function isCountryCode(text: string): boolean {
  return COUNTRY_CODES.has(text.toLowerCase());
}

function isPosition(text: string): text is PlayerPosition {
  return (playerPositions as readonly string[]).includes(text);
}
