/*
 * Turns the statistics of a player or a team, over many games or for a single one, into one flat
 * record of texts that the same table can read. Each of the four exported functions pairs a
 * reader, which finds the figures that are named alike, with a set of own figures, whose names or
 * sums differ by source. toView joins both, derives the sums and puts "total" before each name.
 * Over many games withAverages then divides those totals by the number of games; a single game
 * skips that step.
 */
import type {
  PlayerGameStats,
  PlayerStatsAggregate,
  TeamGameStats,
  TeamStatsAggregate,
} from '../../../api/model/statistics.model';
import { figureOf, gamesOf } from '../../../stats-data/aggregate-figures';
import { sumAssists, sumGameAssists } from '../../../stats-data/assists';
import { sumGamePossessionEvents, sumTotalPossessionEvents } from '../../../stats-data/possession-events';
import { sumOf } from '../../../stats-library/sum-of';
import { PHASES } from '../../scouting-event-counters';

/**
 * The keys end the names of the resulting figures, the values are the codes that the possession
 * event sums take as their part.
 */
const SITUATIONS = { Superiority: 'SUPERIORITY', Equality: 'EQUALITY' } as const;
const PHASE_CODES = {
  OffensePositional: 'OFFENSE_POSITIONAL',
  CounterGoal: 'COUNTER_GOAL',
  FastBreak: 'FAST_BREAK',
} as const;

/** Figures that have the same name everywhere. */
const PLAIN = [
  'Goals',
  'Saves',
  'GoalsOffensePositional',
  'GoalsFastBreak',
  'GoalsCounterGoals',
  'GoalsSuperiority',
  'PossessionsSuperiority',
  'GoalsEquality',
  'PossessionsEquality',
] as const;

type Phase = keyof typeof PHASE_CODES;
type Figure =
  | (typeof PLAIN)[number]
  | `Possessions${'' | Phase}`
  | 'Assist'
  | 'LostBalls'
  | 'FailedShots'
  | 'PostOuts'
  | 'Shots'
  | 'Goals7Meters'
  | 'Shots7Meters';
/** A team has possessions in place of these. */
type PlayerFigure = `PossessionsEvents${'' | Phase | keyof typeof SITUATIONS}`;

/** The total of a figure. Its average is named alike: "totalGoals", "avgGoals". */
export type TotalField = `total${Figure | PlayerFigure}`;
/** What the score table reads. One game has no averages. */
export type GeneralStatsView = Readonly<
  Record<`total${Figure}`, string> & Partial<Record<TotalField | `avg${Figure | PlayerFigure}`, string>>
>;

/** As the back end spells them over many games: "CounterGoals" for goals, saves and lost balls, else "CounterGoal". */
type ReadFigure = (typeof PLAIN)[number] | `${'FailedShots' | 'PostOut'}${Phase}` | 'Goals7Meters' | 'Shots7Meters';
/** One game knows no plural. */
type FigureOfGame<Name extends string> = Name extends 'GoalsCounterGoals' ? 'goalsCounterGoal' : Uncapitalize<Name>;
/**
 * Hides from toView whether a figure comes from an aggregate or from one game. Both readers accept
 * the aggregate's spelling without its "total".
 */
type Read = (figure: ReadFigure) => number;

/**
 * What toView can't read by a common name. Each caller supplies it from its own kind of record.
 */
interface OwnFigures {
  possessions: number;
  possessionsIn(phase: Phase): number;
  assist: number;
  lostBalls: number;
  /** Only players have them. */
  possessionEvents?(part?: string): number;
  /** 7-metre goals that a goalkeeper received: the back end counts them with the player's own. */
  received7Meters?: number;
}

export function mapPlayerGeneralStats(player: PlayerStatsAggregate): GeneralStatsView {
  // Averages are made from these finished texts, so they must come second: '30' possessions in 6
  // games become '5'.
  const totals = toView(readerOf(player), {
    possessions: figureOf(player, 'totalPossessions'),
    possessionsIn: (phase) => figureOf(player, `totalPossessions${phase}`),
    assist: figureOf(player, 'totalAssist'),
    lostBalls: figureOf(player, 'totalLostBalls'),
    possessionEvents: (part) => sumTotalPossessionEvents(player, part),
    received7Meters: figureOf(player, 'totalGkReceived7m'),
  });
  return withAverages(totals, gamesOf(player));
}

export function mapTeamGeneralStats(team: TeamStatsAggregate): GeneralStatsView {
  const totals = toView(readerOf(team), {
    possessions: figureOf(team, 'totalPossessions'),
    // Team aggregates shorten the name: totalPossFastBreak is read here, yet it comes out as
    // totalPossessionsFastBreak, just as for a player.
    possessionsIn: (phase) => figureOf(team, `totalPoss${phase}`),
    assist: sumAssists(team),
    lostBalls: figureOf(team, 'totalLostBalls'),
  });
  return withAverages(totals, gamesOf(team));
}

/** Averages come rounded: those that are made up of many would be far off. */
const withAverages = (totals: GeneralStatsView, games: number): GeneralStatsView => ({
  ...totals,
  ...Object.fromEntries(
    Object.entries(totals).map(([name, value]) => [name.replace('total', 'avg'), toText(Number(value) / games)]),
  ),
});

export function fillGeneralStatsFromPlayerStats(game: PlayerGameStats): GeneralStatsView {
  // Used for the single phases and for their sum, so the two agree: 10 positional, 3 counter goal
  // and 2 fast break possessions make 15.
  const possessionsIn = (phase: Phase) => game[`possessions${phase}`];
  return toView(readerOfGame(game), {
    possessions: sumOf(PHASES, possessionsIn),
    possessionsIn,
    assist: game.assist,
    lostBalls: game.lostBalls,
    possessionEvents: (part) => sumGamePossessionEvents(game, part),
    received7Meters: game.gkReceivedGoals7Meters,
  });
}

export function fillGeneralStatsFromTeamStats(game: TeamGameStats): GeneralStatsView {
  return toView(readerOfGame(game), {
    possessions: game.possessionsPlayed,
    possessionsIn: (phase) => game[`possessions${phase}`],
    assist: sumGameAssists(game),
    lostBalls: game.lostBalls,
  });
}

function toView(read: Read, own: OwnFigures): GeneralStatsView {
  // Failed shots and post outs are read by phase and added up, so their totals match the phases.
  const inPhases = (figure: 'FailedShots' | 'PostOut') => sumOf(PHASES, (phase) => read(`${figure}${phase}`));
  // For a team events is undefined, and spreading undefined adds nothing: the PossessionsEvents
  // names are then absent, not '0'. Without received goals 0 is subtracted.
  const { possessionEvents: events, received7Meters = 0 } = own;
  const [failedShots, postOuts] = [inPhases('FailedShots'), inPhases('PostOut')];
  // The loose key type lets names be put together at run time, but the compiler won't notice one
  // that is misspelt or left out, nor does the cast at the end.
  const figures: Record<string, number> = {
    ...Object.fromEntries(PLAIN.map((name) => [name, read(name)])),
    ...Object.fromEntries(PHASES.map((phase) => [`Possessions${phase}`, own.possessionsIn(phase)])),
    ...(events && {
      PossessionsEvents: events(),
      ...Object.fromEntries(
        Object.entries({ ...PHASE_CODES, ...SITUATIONS }).map(([name, part]) => [
          `PossessionsEvents${name}`,
          events(part),
        ]),
      ),
    }),
    Possessions: own.possessions,
    Assist: own.assist,
    LostBalls: own.lostBalls,
    FailedShots: failedShots,
    PostOuts: postOuts,
    Shots: read('Goals') + failedShots + postOuts,
    Goals7Meters: read('Goals7Meters') - received7Meters,
    Shots7Meters: read('Shots7Meters') - received7Meters,
  };
  // The prefix matters beyond this function: withAverages finds the name of an average by
  // replacing "total" with "avg".
  const totals = Object.entries(figures).map(([name, value]) => [`total${name}`, String(value)]);
  return Object.fromEntries(totals) as GeneralStatsView;
}

const readerOf =
  (aggregate: PlayerStatsAggregate | TeamStatsAggregate): Read =>
  (figure) =>
    figureOf(aggregate, `total${figure}`);

/**
 * One game spells its fields without "total" and with a small first letter.
 */
const readerOfGame =
  (game: PlayerGameStats | TeamGameStats): Read =>
  (figure) => {
    // GoalsCounterGoals becomes goalsCounterGoal. PostOutCounterGoal has no plural to replace and
    // only gets its small letter, postOutCounterGoal.
    const name = figure[0].toLowerCase() + figure.slice(1).replace('CounterGoals', 'CounterGoal');
    return game[name as FigureOfGame<typeof figure>];
  };

/**
 * Six decimals at most, and the way back through Number drops trailing zeros: 63 / 6 gives
 * "10.500000" and then "10.5".
 */
const toText = (value: number): string => String(Number(value.toFixed(6)));
