/*
 * Plays a handball match action by action and writes down two streams on one game clock: the
 * play-by-play records and the times at which players enter and leave the court. `playDemoGame`
 * sets up a `DemoMatch` and runs it once; the match then draws an action, records it, and moves
 * players, penalties and the ball accordingly. All chance comes from seeded generators that are
 * drawn from in a fixed order. An extra or missing draw therefore changes everything that follows
 * it in the same game.
 */
import type { EventTime } from './event-time.model';
import type { GameSystemAction } from './game-system/game-system-stats.model';
import type { GameModel, GamePlayerModel, GameTeamModel } from './game.model';
import type { PlayByPlayRecord, PlayerRef } from './play-by-play.model';
import type { PlayTimeEvent, PlayTimeEventType } from './play-time.model';
import { getOpponentTeamMarker } from './team-marker';
import {
  missCells,
  netCells,
  offenseSystems,
  playerPositions,
  type DefenseSystem,
  type EventType,
  type HalfTime,
  type OffenseSystem,
  type Phase,
  type PlayerPosition,
  type ShootingPosition,
  type TeamMarker,
} from './vocabulary';

/*
 * A made-up game that reads like a real one, for tests, measurements and demo data.
 * The same seed always plays the same game.
 */

/** Needs two players for each of the seven roles. */
export interface DemoTeam {
  id: number;
  name: string;
  players: readonly PlayerRef[];
}

export interface DemoGameOptions {
  seed?: number;
  /** How many records the game has; 300 is what a careful tracker enters. */
  records?: number;
  home?: DemoTeam;
  visitor?: DemoTeam;
  startDate?: Date;
  /** What the teams may play in their positional attacks. */
  gameSystems?: readonly GameSystemAction[];
}

export interface DemoGame {
  /** Both teams as they line up at the start. */
  game: GameModel;
  playByPlay: PlayByPlayRecord[];
  playTime: PlayTimeEvent[];
}

export function playDemoGame({
  seed = 7,
  records = 300,
  home = demoTeam(1, 'Albanord', 'Vidal Costa Moreno Lind Sauer Petit Roca Ferrer Novak Berg Duval Ortiz Haas Leroy'),
  visitor = demoTeam(
    2,
    'Rivamar',
    'Keller Soto Marin Blanc Weiss Pons Dahl Garnier Vega Horn Masson Prieto Lang Riera',
  ),
  startDate = new Date('2025-03-15T18:00:00Z'),
  gameSystems = [],
}: DemoGameOptions = {}): DemoGame {
  // `records` counts the whole game, including the four records that start and end the halves, and
  // each half needs at least these two.
  const match = new DemoMatch(home, visitor, startDate, gameSystems, randomNumbers(seed), randomNumbers(-seed));
  match.play(records);
  return {
    game: {
      home: lineUp(home),
      visitor: lineUp(visitor),
      scoreHome: 0,
      scoreVisitor: 0,
      startDate,
    },
    playByPlay: match.playByPlay,
    playTime: match.playTime,
  };
}

function demoTeam(id: number, name: string, players: string): DemoTeam {
  return {
    id,
    name,
    players: players.split(' ').map((player, index) => ({
      id: 100 * id + index + 1,
      backNumber: index + 1,
      name: player,
      position: playerPositions[index % playerPositions.length],
    })),
  };
}

/** The first player of each role starts, the goalkeeper in slot 1. */
function starters(team: DemoTeam): PlayerRef[] {
  // A role nobody has yields an empty list, which `flatMap` drops, so the result is shorter but
  // has no holes.
  return playerPositions.flatMap((role) => team.players.find(({ position }) => position === role) ?? []);
}

function lineUp(team: DemoTeam): GameTeamModel {
  const court = starters(team);
  const players = team.players.map((player): GamePlayerModel => {
    // `indexOf` compares objects, which works because `starters` returns the team's own players.
    // It gives -1 for the others, hence 0 for the bench and slots from 1 on court.
    const slot = court.indexOf(player) + 1;
    const isBench = slot === 0;
    const entry = { ...player, isBench, disabled: isBench, playTime: 0, goalsSaves: 0, totalShots: 0 };
    return isBench ? entry : { ...entry, slotId: slot };
  });
  return {
    id: team.id,
    name: team.name,
    players,
    currentField: players.filter(({ isBench }) => !isBench).sort((a, b) => (a.slotId ?? 0) - (b.slotId ?? 0)),
    currentBench: players.filter(({ isBench }) => isBench),
    currentPenaltyTime: [],
    currentGameSuspensions: [],
    offenseSystem: 'EQUALITY',
    defenseSystem: '6:0',
  };
}

/** A small generator of even quality; Math.random takes no seed. */
export function randomNumbers(seed: number): () => number {
  let state = seed;
  return () => {
    // `| 0` keeps the state a 32-bit integer, so it wraps round instead of growing until digits
    // are lost.
    state = (state + 0x6d2b79f5) | 0;
    let bits = Math.imul(state ^ (state >>> 15), 1 | state);
    bits = (bits + Math.imul(bits ^ (bits >>> 7), 61 | bits)) ^ bits;
    // `>>> 0` makes the bits unsigned, so the result is at least 0 and below 1. `pick` needs that
    // upper limit to stay within its list.
    return ((bits ^ (bits >>> 14)) >>> 0) / 2 ** 32;
  };
}

/**
 * Choices with their weights, which count relative to their sum. The actions below add up to 102,
 * so a shot with 34 comes up in a third of the draws.
 */
type Weighted<T> = readonly (readonly [T, number])[];

/** What the team with the ball does next. */
const actions: Weighted<EventType | 'SHOT'> = [
  ['SHOT', 34],
  ['FOUL_RECEIVE', 36],
  ['1-1_WON', 6],
  ['LOST_BALL', 6],
  ['TECHNICAL_MISTAKE_COMMIT', 5],
  ['SHOT_BLOCKED', 4],
  ['7M_PROVOKE', 3],
  ['ATTACK_FAULT_COMMIT', 2],
  ['2MIN_PROVOKE', 2],
  ['7M_PROVOKE_SUSPENSION', 1],
  ['YELLOW_CARD', 1],
  ['PASSIVE', 1],
  ['TIME_OUT', 1],
];
const suspensions: readonly (EventType | 'SHOT')[] = ['2MIN_PROVOKE', '7M_PROVOKE_SUSPENSION'];
/**
 * "7M_PROVOKE_SUSPENSION" stands in both lists, so one such action brings a suspension and a
 * throw.
 */
const sevenMetres: readonly (EventType | 'SHOT')[] = ['7M_PROVOKE', '7M_PROVOKE_SUSPENSION'];
const ballLosses: readonly EventType[] = ['LOST_BALL', 'TECHNICAL_MISTAKE_COMMIT', 'ATTACK_FAULT_COMMIT', 'PASSIVE'];
const withoutPlayers: readonly EventType[] = ['PASSIVE', 'TIME_OUT'];
/** Events that leave the possession as it is, whoever they belong to. */
const possessionNeutral: readonly EventType[] = ['2_MIN', 'YELLOW_CARD', 'RED_CARD', 'TIME_OUT', 'SECOND_HALF_START'];

const shots: Weighted<'GOAL' | 'SAVE' | 'POST_OUT'> = [
  ['GOAL', 60],
  ['SAVE', 28],
  ['POST_OUT', 12],
];
/**
 * No SAVE here, as nobody is in goal; three throws in four go in.
 */
const shotsAtEmptyGoal: typeof shots = [
  ['GOAL', 3],
  ['POST_OUT', 1],
];
/**
 * Repeated entries act as weights: a left wing throws from the wing in two of three cases.
 */
const shootingPositions: Record<PlayerPosition, readonly ShootingPosition[]> = {
  gk: ['OPPOSITE_FIELD'],
  lw: ['LEFT_WING', 'LEFT_WING', 'LEFT_6M'],
  rw: ['RIGHT_WING', 'RIGHT_WING', 'RIGHT_6M'],
  lb: ['LEFT_9M', 'LEFT_9M', 'LEFT_6M'],
  rb: ['RIGHT_9M', 'RIGHT_9M', 'RIGHT_6M'],
  cb: ['CENTER_9M', 'CENTER_9M', 'CENTER_6M'],
  lp: ['LEFT_6M', 'CENTER_6M', 'RIGHT_6M'],
};
const phases: Weighted<Phase> = [
  ['OFFENSE_POSITIONAL', 75],
  ['FAST_BREAK', 15],
  ['COUNTER_GOAL', 10],
];
const defenses: Weighted<DefenseSystem> = [
  ['6:0', 5],
  ['5:1', 3],
  ['3:2:1', 1],
  ['4:2', 1],
];

const halfSeconds = 1800;
const halfTimeBreakSeconds = 600;
const penaltySeconds = 120;
/** From here on the team behind attacks with seven and leaves its goal empty. */
const emptyGoalFrom = 2 * halfSeconds - 240;

/**
 * One team's state during the match. A player on court or on the bench is in just one of the two
 * lists; one who serves a suspension is in neither and waits in `penalties`, so he can't be
 * substituted in.
 */
interface Side {
  readonly marker: TeamMarker;
  readonly team: DemoTeam;
  court: PlayerRef[];
  bench: PlayerRef[];
  /** When a side may be completed again, and by whom: a player sent off is replaced from the bench. */
  penalties: { until: number; player?: PlayerRef }[];
  defenseSystem: DefenseSystem;
  timeOutsLeft: number;
  possessions: number;
  goals: number;
}

/**
 * What an event may add to its record. `offensePlayer` belongs to the side the record is made for,
 * even if that side is defending.
 */
type RecordDetails = Partial<
  Pick<PlayByPlayRecord, 'offensePlayer' | 'defensePlayer' | 'assistantPlayer' | 'executionPosition' | 'shotLocation'>
>;

const isGoalkeeper = (player: PlayerRef): boolean => player.position === 'gk';
const fieldPlayers = (side: Side): PlayerRef[] => side.court.filter((player) => !isGoalkeeper(player));
/**
 * Found by role, so undefined means that the goal is empty.
 */
const goalkeeper = (side: Side): PlayerRef | undefined => side.court.find(isGoalkeeper);

function situation(own: Side, other: Side): OffenseSystem {
  const attackers = fieldPlayers(own).length;
  const defenders = fieldPlayers(other).length;
  if (attackers === defenders) {
    // Six field players without a keeper are five and the one who replaced the keeper, which
    // happens when a team with an empty goal has a player suspended.
    if (attackers === 6 && !goalkeeper(own)) return 'EQUALITY-5+1vs6';
    return attackers === 6 && !goalkeeper(other) ? 'EQUALITY-6vs5+1' : 'EQUALITY';
  }
  const balance = attackers > defenders ? 'SUPERIORITY' : 'INFERIORITY';
  // Looking the text up gives it the right type and catches line-ups without a name of their own:
  // 6 against 5 becomes "SUPERIORITY-6vs5", a pair that isn't listed ends in "-OTHER".
  return offenseSystems.find((text) => text === `${balance}-${attackers}vs${defenders}`) ?? `${balance}-OTHER`;
}

class DemoMatch {
  readonly playByPlay: PlayByPlayRecord[] = [];
  readonly playTime: PlayTimeEvent[] = [];
  private readonly sides: Record<TeamMarker, Side>;
  private attack: Side;
  private phase: Phase = 'OFFENSE_POSITIONAL';
  private gameSystem?: string;
  /**
   * The side that was last credited with a possession. It can lag behind `attack`, since a new
   * attack counts only once it has a record of its own.
   */
  private owner?: Side;
  private possessionId = 0;
  private half: HalfTime = 'T1';
  /**
   * Seconds played since the start of the game. It runs on through half-time, so a penalty given
   * at 1790 ends at 1910 in the second half.
   */
  private second = 0;

  constructor(
    home: DemoTeam,
    visitor: DemoTeam,
    private readonly startDate: Date,
    private readonly gameSystems: readonly GameSystemAction[],
    private readonly random: () => number,
    /** Of its own, so that the course of a game doesn't hang on its tactics. */
    private readonly tacticsRandom: () => number,
  ) {
    this.sides = { HOME: this.createSide('HOME', home), VISITOR: this.createSide('VISITOR', visitor) };
    this.attack = this.sides.HOME;
  }

  /**
   * Derived from `attack`, so the two can't name the same side.
   */
  private get defense(): Side {
    return this.sides[getOpponentTeamMarker(this.attack.marker)];
  }

  play(records: number): void {
    this.everybodyOnCourt('PLAY_TIME_START');
    // An odd number leaves the extra record to the second half: 301 gives 150 and 151.
    this.playHalf('FIRST', this.sides.HOME, Math.floor(records / 2));
    this.half = 'T2';
    this.everybodyOnCourt('PLAY_TIME_END');
    this.everybodyOnCourt('PLAY_TIME_START');
    this.playHalf('SECOND', this.sides.VISITOR, records);
    this.everybodyOnCourt('PLAY_TIME_END');
  }

  private playHalf(half: 'FIRST' | 'SECOND', starter: Side, lastRecord: number): void {
    const start = this.second;
    const firstRecord = this.playByPlay.length;
    this.attack = starter;
    this.phase = 'OFFENSE_POSITIONAL';
    this.record(`${half}_HALF_START`, starter);
    while (this.playByPlay.length < lastRecord - 1) {
      // Spreads the records evenly over the half, with some chance inside each one's share. If a
      // half has 150 records and 75 are written, the next action falls between second 900 and 911.
      // Records made by one action share its second.
      const played = (this.playByPlay.length - firstRecord + this.random()) / (lastRecord - firstRecord);
      this.second = start + Math.floor(halfSeconds * played);
      // Comes before the choice of an action, because a penalty that has run out makes room for a
      // new suspension.
      this.completeSides();
      // An action may take up to three records: foul, suspension, 7-metre throw.
      const action = lastRecord - this.playByPlay.length > 3 ? this.pickWeighted(actions) : 'FOUL_RECEIVE';
      // An action that can't happen now is dropped and the loop draws again. This can't go on for
      // ever near the end, since "FOUL_RECEIVE" is possible at any time.
      if (this.isPossible(action)) this.act(action);
    }
    this.second = start + halfSeconds;
    // Goes to the side of the last record, which has the current possession. After a closing
    // 7-metre goal `attack` is already the other team, and a record for it would open a possession
    // that never took place.
    this.record(`${half}_HALF_END`, this.sides[this.playByPlay[lastRecord - 2].teamMarker]);
  }

  private isPossible(action: EventType | 'SHOT'): boolean {
    if (action === 'TIME_OUT') return this.attack.timeOutsLeft > 0;
    // A 7-metre throw is recorded against a keeper, so there is none at an empty goal.
    if (sevenMetres.includes(action) && !goalkeeper(this.defense)) return false;
    // At most two players of a side are missing at once, which leaves it enough field players to
    // pick from.
    return !suspensions.includes(action) || this.defense.penalties.length < 2;
  }

  private act(action: EventType | 'SHOT'): void {
    // Drawn for every action, even for a shot that has no use for it; moving this line would
    // change all games.
    const defender = this.pick(fieldPlayers(this.defense));
    if (action === 'SHOT') return this.shoot();
    if (action === 'YELLOW_CARD') return this.record(action, this.defense, { offensePlayer: defender });

    const players = { offensePlayer: this.pick(fieldPlayers(this.attack)), defensePlayer: defender };
    this.record(action, this.attack, withoutPlayers.includes(action) ? {} : players);
    if (action === 'TIME_OUT') this.attack.timeOutsLeft--;
    // Suspension first, then the throw, then the loss of the ball: `suspend` and the throw both
    // rely on `attack` still being the side that was fouled, and a throw may change it.
    if (suspensions.includes(action)) this.suspend(defender);
    if (sevenMetres.includes(action)) this.shoot('7_METERS');
    if (ballLosses.includes(action)) this.changeAttack();
  }

  private shoot(from?: ShootingPosition): void {
    const keeper = goalkeeper(this.defense);
    // At an empty goal anyone on court may throw, the own goalkeeper included.
    const shooter = this.pick(keeper ? fieldPlayers(this.attack) : this.attack.court);
    const event = this.pickWeighted(keeper ? shots : shotsAtEmptyGoal);
    const position = from ?? (keeper ? this.pick(shootingPositions[shooter.position]) : 'OPPOSITE_FIELD');
    // The last condition is reached only for goals from play, so other shots use up no random
    // number for the assist.
    const hasAssist = event === 'GOAL' && position !== '7_METERS' && this.happens(0.6);
    this.record(event, this.attack, {
      offensePlayer: shooter,
      defensePlayer: keeper,
      assistantPlayer: hasAssist ? this.pick(this.attack.court.filter((player) => player !== shooter)) : undefined,
      executionPosition: position,
      shotLocation: this.pick(event === 'POST_OUT' ? missCells : netCells),
    });
    if (event === 'GOAL') this.attack.goals++;
    // One save in five comes back to the attackers, who go on in the same phase and possession.
    const isRebound = event === 'SAVE' && this.happens(0.2);
    if (!isRebound) this.changeAttack();
  }

  private changeAttack(): void {
    // Has to come first, as the steps below are meant for the new attack and its new defence.
    this.attack = this.defense;
    this.phase = this.pickWeighted(phases);
    this.chooseTactics();
    if (this.happens(0.2)) this.substitute(this.attack);
    if (this.second >= emptyGoalFrom) this.leaveGoalEmpty(this.sides.HOME, this.sides.VISITOR);
  }

  private chooseTactics(): void {
    const random = this.tacticsRandom;
    // Changes the system of the side that has just lost the ball, in 8 of 100 attacks; otherwise
    // it keeps the one it had.
    if (random() < 0.08) this.defense.defenseSystem = pickWeighted(defenses, random);
    // With no game systems to choose from, the last draw is skipped. That shifts later draws of
    // the tactics generator only, so defence systems may differ while shots and goals stay the
    // same.
    const isPlanned = this.phase === 'OFFENSE_POSITIONAL' && this.gameSystems.length > 0 && random() < 0.6;
    this.gameSystem = isPlanned ? JSON.stringify([pick(this.gameSystems, random)]) : undefined;
  }

  private substitute(side: Side): void {
    const comesOn = this.pick(side.bench);
    // Only like for like. If nobody with that role is on court, say because he is suspended, the
    // change doesn't take place.
    const goesOff = side.court.find(({ position }) => position === comesOn.position);
    if (goesOff) this.exchange(side, comesOn, goesOff);
  }

  private leaveGoalEmpty(home: Side, visitor: Side): void {
    // At a draw this picks the visitor.
    const behind = home.goals < visitor.goals ? home : visitor;
    const keeper = goalkeeper(behind);
    const comesOn = behind.bench.find((player) => !isGoalkeeper(player));
    // Both keepers must be on court, so this happens at most once a game. The goal then stays
    // empty to the end, because `substitute` finds no keeper to replace and served penalties are
    // filled with field players.
    if (keeper && comesOn && goalkeeper(home) && goalkeeper(visitor)) this.exchange(behind, comesOn, keeper);
  }

  private exchange(side: Side, comesOn: PlayerRef, goesOff: PlayerRef): void {
    side.bench = [...side.bench.filter((player) => player !== comesOn), goesOff];
    this.leaveCourt(side, goesOff);
    this.enterCourt(side, comesOn);
  }

  private suspend(player: PlayerRef): void {
    const side = this.defense;
    // Sending off shrinks the bench by one when the penalty is over, so it is ruled out once four
    // or fewer are left there.
    const isSentOff = side.bench.length > 4 && this.happens(0.1);
    side.penalties.push({ until: this.second + penaltySeconds, player: isSentOff ? undefined : player });
    // Before the record, so that the card's own record already lists the side without this player.
    this.leaveCourt(side, player);
    this.record(isSentOff ? 'RED_CARD' : '2_MIN', side, { offensePlayer: player });
  }

  private completeSides(): void {
    for (const side of Object.values(this.sides)) {
      const served = side.penalties.filter(({ until }) => until <= this.second);
      side.penalties = side.penalties.filter(({ until }) => until > this.second);
      // The default is worked out for each penalty in turn, after the bench was updated for the
      // one before, so two replacements can't be the same player. A player who returns from his
      // own penalty isn't on the bench, and the filter leaves it as it is.
      for (const { player = this.pick(side.bench.filter((other) => !isGoalkeeper(other))) } of served) {
        side.bench = side.bench.filter((other) => other !== player);
        this.enterCourt(side, player);
      }
    }
  }

  private enterCourt(side: Side, player: PlayerRef): void {
    // A new list each time. Records hold on to the list they were given, so changing it in place
    // would rewrite the line-ups of earlier records.
    side.court = [...side.court, player];
    this.addPlayTime('PLAY_TIME_START', player);
  }

  private leaveCourt(side: Side, player: PlayerRef): void {
    side.court = side.court.filter((other) => other !== player);
    this.addPlayTime('PLAY_TIME_END', player);
  }

  private everybodyOnCourt(eventType: PlayTimeEventType): void {
    for (const side of Object.values(this.sides)) {
      // Suspended players are not in `court` and get no event here; their stint was closed when
      // they left.
      for (const player of side.court) this.addPlayTime(eventType, player);
    }
  }

  private addPlayTime(eventType: PlayTimeEventType, player: PlayerRef): void {
    // `seq` counts from 1 and keeps events of the same second in order, such as the player who
    // goes off before the one who comes on.
    this.playTime.push({ playerId: player.id, eventType, eventTime: this.now(), seq: this.playTime.length + 1 });
  }

  private record(event: EventType, side: Side, details: RecordDetails = {}): void {
    const other = this.sides[getOpponentTeamMarker(side.marker)];
    // A new possession starts when the other side makes a record that needs the ball. A 2-minute
    // card for the defenders is recorded for them but doesn't end the attack.
    if (side !== this.owner && !possessionNeutral.includes(event)) {
      this.owner = side;
      this.possessionId++;
      side.possessions++;
    }
    this.playByPlay.push({
      event,
      eventTime: this.now(),
      orderId: this.playByPlay.length + 1,
      teamMarker: side.marker,
      teamId: side.team.id,
      teamName: side.team.name,
      possessions: side.possessions,
      possessionId: this.possessionId,
      phase: this.phase,
      ...details,
      offense: side.court,
      defense: other.court,
      defenseSystem: other.defenseSystem,
      offenseSystem: situation(side, other),
      important: false,
      ...(this.gameSystem && side === this.attack && details.offensePlayer && { gameSystem: this.gameSystem }),
    });
  }

  private now(): EventTime {
    const isFirstHalf = this.half === 'T1';
    const sinceHalftime = this.second - (isFirstHalf ? 0 : halfSeconds);
    // The break counts for the time of day but not for the game clock. Second 1875 in the second
    // half is minute 1, second 15 of that half, and 2475 seconds after the start date.
    const wallSeconds = this.second + (isFirstHalf ? 0 : halfTimeBreakSeconds);
    return {
      halftime: this.half,
      secondsSinceStartOfGame: this.second,
      minutesSinceHalftime: Math.floor(sinceHalftime / 60),
      secondsSinceHalftime: sinceHalftime % 60,
      timestamp: new Date(this.startDate.getTime() + 1000 * wallSeconds),
    };
  }

  private createSide(marker: TeamMarker, team: DemoTeam): Side {
    const court = starters(team);
    return {
      marker,
      team,
      court,
      bench: team.players.filter((player) => !court.includes(player)),
      penalties: [],
      defenseSystem: this.pickWeighted(defenses),
      timeOutsLeft: 3,
      possessions: 0,
      goals: 0,
    };
  }

  private happens(probability: number): boolean {
    return this.random() < probability;
  }

  private pick<T>(items: readonly T[]): T {
    return pick(items, this.random);
  }

  private pickWeighted<T>(choices: Weighted<T>): T {
    return pickWeighted(choices, this.random);
  }
}

function pick<T>(items: readonly T[], random: () => number): T {
  // An empty list gives undefined in spite of the type, so callers have to make sure there is
  // something to pick.
  return items[Math.floor(random() * items.length)];
}

function pickWeighted<T>(choices: Weighted<T>, random: () => number): T {
  // Walks along the weights until the drawn point is used up. For the shots, 0.65 gives 65: minus
  // 60 leaves 5, minus 28 goes below zero, so it is a SAVE. A draw of 0 takes the first choice.
  let rest = random() * choices.reduce((sum, [, weight]) => sum + weight, 0);
  for (const [choice, weight] of choices) {
    rest -= weight;
    if (rest < 0) return choice;
  }
  // Reached only if rounding leaves a rest that isn't below zero after the last weight.
  return choices[0][0];
}
