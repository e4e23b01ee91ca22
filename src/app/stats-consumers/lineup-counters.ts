/*
 * Works out what teams, players and line-ups did while they were on court. CourtCounters.add takes
 * the records one by one in playing order and compares each with the one before: an Interval tells
 * how long everybody played in between, and a new possession id closes the previous possession.
 * Played time and events are booked by the numerical situation of the attackers, for both sides.
 * The counters only grow, so a new game needs a new CourtCounters.
 */
import { cardFigures, playedTimeFigures, situationEventFigures } from '../api/model/game-statistics.fields';
import {
  type EventType,
  type GameModel,
  getOpponentTeamMarker,
  getTeamIdByTeamMarker,
  getTeamNameByTeamMarker,
  type OffenseSystem,
  type Phase,
  type PlayByPlayRecord,
  type PlayerRef,
  type PlayTimeEvent,
  type TeamMarker,
} from '../stats-library';

/** Seconds on court, by the side with the ball and its numerical situation. */
export type PlayedTimeCounters = Record<(typeof playedTimeFigures)[number], number>;
export type SituationEventCounters = Record<(typeof situationEventFigures)[number], number>;

/**
 * The figure lists are the source of both the types and the starting zeros, so a figure added to
 * one is typed and initialised together.
 */
const courtFigures = [...situationEventFigures, ...playedTimeFigures] as const;
const teamFigures = [...courtFigures, 'noGoals', 'timeOuts', 'gkReceivedInferiority'] as const;
const playerFigures = [...courtFigures, ...cardFigures] as const;
export type TeamCourtCounters = Record<(typeof teamFigures)[number], number>;
export type PlayerCourtCounters = Record<(typeof playerFigures)[number], number>;

/** What a team did with exactly these players on court. */
export interface LineupCounters {
  /** Player ids, highest first, joined by ":". */
  lineup: string;
  teamId: number;
  teamName: string;
  /**
   * Id of the possession counted last for this line-up. It starts at 0, so records with possession
   * id 0 count no possession.
   */
  lastPossId: number;
  /**
   * Rises together with one of the next two, so it equals their sum.
   */
  possessionsPlayed: number;
  possessionsOffense: number;
  possessionsDefense: number;
  goals: number;
  saves: number;
  lostBalls: number;
  /** Possessions defended without a goal. */
  noGoals: number;
}

type Side = 'Offense' | 'Defense';

const allPlayedTime = { Offense: 'playedTimeOffense', Defense: 'playedTimeDefense' } as const;

/** A numerical situation of the attackers; the defenders' time counts under the same name. */
function situation(name: 'Equality' | 'Superiority' | 'Inferiority', events: keyof SituationEventCounters) {
  // The keys Offense and Defense match Side, which lets addPlayedTime pick the figure by side.
  // Equality gives playedTimeOffenseEquality and playedTimeDefenseEquality.
  return { name, events, Offense: `playedTimeOffense${name}`, Defense: `playedTimeDefense${name}` } as const;
}
type Situation = ReturnType<typeof situation>;

/**
 * Several systems share a situation. The superiority systems have separate event figures but add
 * their time to the same one.
 */
const situations: Record<OffenseSystem, Situation> = {
  EQUALITY: situation('Equality', 'eventsEquality'),
  'EQUALITY-5+1vs6': situation('Equality', 'eventsEquality'),
  'EQUALITY-6vs5+1': situation('Equality', 'eventsEquality'),
  'SUPERIORITY-6vs5': situation('Superiority', 'eventsSuperiority6vs5'),
  'SUPERIORITY-7vs6': situation('Superiority', 'eventsSuperiority7vs6'),
  'SUPERIORITY-OTHER': situation('Superiority', 'eventsSuperiorityOthers'),
  'INFERIORITY-5vs6': situation('Inferiority', 'eventsInferiority'),
  'INFERIORITY-6vs7': situation('Inferiority', 'eventsInferiority'),
  'INFERIORITY-OTHER': situation('Inferiority', 'eventsInferiority'),
};

const phaseEvents: Record<Phase, keyof SituationEventCounters> = {
  FAST_BREAK: 'eventsFastBreak',
  COUNTER_GOAL: 'eventsCounterGoal',
  OFFENSE_POSITIONAL: 'eventsOffensePositional',
};

const cards: Partial<Record<EventType, (typeof cardFigures)[number]>> = {
  YELLOW_CARD: 'yellowCard',
  BLUE_CARD: 'blueCard',
  RED_CARD: 'redCard',
};

const ballLosses: readonly EventType[] = ['LOST_BALL', 'TECHNICAL_MISTAKE_COMMIT', 'ATTACK_FAULT_COMMIT', 'PASSIVE'];
/**
 * These records show who is on court but don't count as a possession for the line-ups.
 */
const halfStarts: readonly EventType[] = ['FIRST_HALF_START', 'SECOND_HALF_START'];

export function zeros<Figure extends string>(figures: readonly Figure[]): Record<Figure, number> {
  return Object.fromEntries(figures.map((figure) => [figure, 0])) as Record<Figure, number>;
}

/** The same players give the same key, whatever their order on court. */
export function orderedFieldSetupKey(court: readonly PlayerRef[]): string {
  // map creates a new array, so sorting leaves the record's court list alone. The comparison is
  // numeric: ids 9 and 12 give "12:9".
  return court
    .map(({ id }) => id)
    .sort((a, b) => b - a)
    .join(':');
}

/** What happened while whom was on court. Each record also tells who played since the one before. */
export class CourtCounters {
  readonly teams: Record<TeamMarker, TeamCourtCounters> = { HOME: zeros(teamFigures), VISITOR: zeros(teamFigures) };
  /** Whoever stood on court, or got a card. */
  readonly players = new Map<number, PlayerCourtCounters>();
  /** By key, in the order in which they were first seen. */
  readonly lineups = new Map<string, LineupCounters>();

  private lastRecord?: PlayByPlayRecord;
  /**
   * Whether a goal has fallen in the possession of lastRecord.
   */
  private possessionHasGoal = false;

  add(record: PlayByPlayRecord, game: GameModel, playTime: readonly PlayTimeEvent[]): void {
    const { event, teamMarker, possessionId, offensePlayer } = record;
    // Before the first record the id counts as 0, so a game that begins with possession 0 opens
    // nothing yet.
    const opensPossession = possessionId !== (this.lastRecord?.possessionId ?? 0);
    // The old possession has to be closed first, while lastRecord and possessionHasGoal still
    // describe it. Possession 1 has none before it, and the last one is closed by SECOND_HALF_END
    // because no further id follows.
    if (possessionId > 1 && (opensPossession || event === 'SECOND_HALF_END')) this.endPossession();

    const interval = new Interval(this.lastRecord, record, playTime);
    this.countTeams(record, interval.seconds);
    this.countPlayers('Offense', teamMarker, record, interval);
    this.countPlayers('Defense', getOpponentTeamMarker(teamMarker), record, interval);
    const card = cards[event];
    if (card && offensePlayer) this.playerOf(offensePlayer.id)[card]++;
    this.countLineups(record, game);

    // The goal is checked first, so a possession that opens with a goal keeps its mark. Later
    // records of the same possession leave the mark standing.
    if (event === 'GOAL') this.possessionHasGoal = true;
    else if (opensPossession) this.possessionHasGoal = false;
    // Set last, so whatever runs before it in add still sees the previous record.
    this.lastRecord = record;
  }

  /** Without a goal it is to the credit of those who defended last. */
  private endPossession(): void {
    if (!this.lastRecord || this.possessionHasGoal) return;
    const { teamMarker, defense } = this.lastRecord;
    this.teams[getOpponentTeamMarker(teamMarker)].noGoals++;
    // The entry exists, because countLineups ran for that record before it became lastRecord.
    this.lineups.get(orderedFieldSetupKey(defense))!.noGoals++;
  }

  /**
   * The seconds since the previous record go to the sides as they stand in this one: its team gets
   * them as offense, the opponent as defense.
   */
  private countTeams(record: PlayByPlayRecord, seconds: number): void {
    const attackers = this.teams[record.teamMarker];
    const defenders = this.teams[getOpponentTeamMarker(record.teamMarker)];
    const { event, offenseSystem } = record;
    addPlayedTime(attackers, 'Offense', seconds, offenseSystem);
    addPlayedTime(defenders, 'Defense', seconds, offenseSystem);
    addAttack(attackers, record);
    defenders.eventsDefense++;
    if (event === 'TIME_OUT') attackers.timeOuts++;
    // Counts goals conceded while the attackers were in superiority. A system missing from the
    // table has no name here and is not counted.
    if (event === 'GOAL' && situations[offenseSystem]?.name === 'Superiority') defenders.gkReceivedInferiority++;
  }

  private countPlayers(side: Side, team: TeamMarker, record: PlayByPlayRecord, interval: Interval): void {
    const court = side === 'Offense' ? record.offense : record.defense;
    // Players in the current court list get the event and their time up to this record.
    for (const { id } of court) {
      const player = this.playerOf(id);
      addPlayedTime(player, side, interval.secondsOf(id), record.offenseSystem);
      if (side === 'Offense') addAttack(player, record);
      else player.eventsDefense++;
    }
    // Players from the previous court who are gone by now still get the seconds up to their
    // leaving, but not the event.
    for (const { id } of this.courtBefore(team)) {
      if (court.some((player) => player.id === id)) continue;
      addPlayedTime(this.playerOf(id), side, interval.finishedSecondsOf(id), record.offenseSystem);
    }
  }

  private courtBefore(team: TeamMarker): readonly PlayerRef[] {
    if (!this.lastRecord) return [];
    // The team may have changed sides since the last record, so its court is chosen by marker and
    // not by the side it has now.
    return this.lastRecord.teamMarker === team ? this.lastRecord.offense : this.lastRecord.defense;
  }

  private playerOf(id: number): PlayerCourtCounters {
    let player = this.players.get(id);
    if (!player) this.players.set(id, (player = zeros(playerFigures)));
    return player;
  }

  private countLineups({ event, teamMarker, possessionId, offense, defense }: PlayByPlayRecord, game: GameModel): void {
    // Both line-ups are fetched before the half-start check, so the players on court at the start
    // are entered even though no possession counts yet.
    const attackers = this.lineupOf(offense, teamMarker, game);
    const defenders = this.lineupOf(defense, getOpponentTeamMarker(teamMarker), game);
    if (!halfStarts.includes(event)) {
      addPossession(attackers, 'possessionsOffense', possessionId);
      addPossession(defenders, 'possessionsDefense', possessionId);
    }
    if (event === 'GOAL') attackers.goals++;
    if (event === 'SAVE') defenders.saves++;
    if (ballLosses.includes(event)) attackers.lostBalls++;
  }

  private lineupOf(court: readonly PlayerRef[], team: TeamMarker, game: GameModel): LineupCounters {
    const key = orderedFieldSetupKey(court);
    let lineup = this.lineups.get(key);
    if (!lineup) {
      lineup = {
        lineup: key,
        teamId: getTeamIdByTeamMarker(team, game),
        teamName: getTeamNameByTeamMarker(team, game),
        lastPossId: 0,
        possessionsPlayed: 0,
        possessionsOffense: 0,
        possessionsDefense: 0,
        goals: 0,
        saves: 0,
        lostBalls: 0,
        noGoals: 0,
      };
      this.lineups.set(key, lineup);
    }
    return lineup;
  }
}

function addPlayedTime(counters: PlayedTimeCounters, side: Side, seconds: number, offenseSystem: OffenseSystem): void {
  counters[allPlayedTime[side]] += seconds;
  // An unknown system adds to the total only, so the times by situation may add up to less than
  // the total.
  const inSituation = situations[offenseSystem]?.[side];
  if (inSituation) counters[inSituation] += seconds;
}

function addAttack(counters: SituationEventCounters, { phase, offenseSystem }: PlayByPlayRecord): void {
  counters.eventsOffense++;
  // Phase and system each have a figure, so one event can raise three counters including
  // eventsOffense. Values missing from the tables are skipped.
  for (const figure of [phaseEvents[phase], situations[offenseSystem]?.events]) if (figure) counters[figure]++;
}

function addPossession(
  lineup: LineupCounters,
  side: 'possessionsOffense' | 'possessionsDefense',
  possessionId: number,
): void {
  // Only the last id is remembered, which is enough while ids rise. The side on which the line-up
  // first appears in a possession keeps it, even if a later record of that possession swaps the
  // teams.
  if (lineup.lastPossId === possessionId) return;
  lineup.lastPossId = possessionId;
  lineup.possessionsPlayed++;
  lineup[side]++;
}

/** The time between two records, and who entered or left the court meanwhile. */
class Interval {
  readonly seconds: number;
  private readonly start: number;
  private readonly end: number;
  /**
   * By player id: seconds of stints already ended, and the second at which the latest one began.
   * Players without a change inside the interval have no entry.
   */
  private readonly stints = new Map<number, { finished: number; since: number }>();

  constructor(before: PlayByPlayRecord | undefined, record: PlayByPlayRecord, playTime: readonly PlayTimeEvent[]) {
    // The first record's interval begins at second 0 of the game.
    this.start = before?.eventTime.secondsSinceStartOfGame ?? 0;
    this.end = record.eventTime.secondsSinceStartOfGame;
    this.seconds = this.end - this.start;
    const changes = playTime.filter((change) => this.holds(change.eventTime.secondsSinceStartOfGame));
    // The order matters because addChange measures from the start before it. filter made a new
    // array, so sorting doesn't touch the caller's list.
    for (const change of changes.sort((a, b) => a.seq - b.seq)) this.addChange(change);
  }

  /** Of somebody who is on court at the end. */
  secondsOf(playerId: number): number {
    // Without changes an interval from 10 to 40 gives 0 + 40 - 10 = 30. Leaving at 15 and
    // returning at 30 gives 5 + 40 - 30 = 15.
    return this.finishedSecondsOf(playerId) + this.end - (this.stints.get(playerId)?.since ?? this.start);
  }

  /** Of somebody who has left. */
  finishedSecondsOf(playerId: number): number {
    return this.stints.get(playerId)?.finished ?? 0;
  }

  /** Changes at the very second of a record are in its court lists already. */
  private holds(second: number): boolean {
    return second > this.start && second < this.end;
  }

  private addChange({ playerId, eventType, eventTime }: PlayTimeEvent): void {
    const second = eventTime.secondsSinceStartOfGame;
    // A player whose first change is leaving was on court from the start of the interval, so his
    // stint is measured from there.
    const stint = this.stints.get(playerId) ?? { finished: 0, since: this.start };
    if (eventType === 'PLAY_TIME_START') stint.since = second;
    else stint.finished += second - stint.since;
    this.stints.set(playerId, stint);
  }
}
