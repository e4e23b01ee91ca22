/*
 * Shapes a player's figures into what the dashboard shows: quick statistics, chart values and
 * table rows. Records over many games go through totalsOf, which turns text into numbers, while
 * the rows of one game are built straight from its fields. The field player's and the goalkeeper's
 * row share a common part from toGameRow and add shares of their own. Score rows round to one
 * decimal for display and use a plain 0 where there is nothing to divide by.
 */
import type { GameType } from '../api/model/game.model';
import type { PlayerGameStats, PlayerScoreGameStats, PlayerStatsAggregate } from '../api/model/statistics.model';
import { formatMinutesSeconds, type QuickStatsViewModel } from '../stats-library';
import { toOneDecimal, toPercentText } from '../stats-library/figure-text';
import { sumOf } from '../stats-library/sum-of';
import { averagesOf, failedShots, figureOf, totalsOf } from './aggregate-figures';
import { sumTotalPossessionEvents } from './possession-events';

type Player = PlayerStatsAggregate | null | undefined;
type Id = number | string;

/**
 * Saved shots and misses together, so every shot that was no goal: 2 saved and 3 missed give 5.
 */
const shotsWithoutGoal = [...failedShots, 'PostOut'] as const;

/** A player's quick statistics over all his games. */
export function toTotalQuickStats(player: Player, lite = false): QuickStatsViewModel | null | undefined {
  // Hands back null or undefined just as it came, so a caller can still tell the two apart.
  if (!player) return player;
  // Turns text into numbers, without which the sums below would join digits instead of adding.
  const figure = totalsOf(player);
  return {
    teamName: '',
    totalGoals: figure('Goals'),
    totalPossessionEvents: sumTotalPossessionEvents(player),
    totalFailedShots: sumOf(shotsWithoutGoal, figure),
    totalLostBalls: figureOf(player, 'totalLostBalls'),
    equalityGoals: figure('GoalsEquality'),
    equalityPossessions: sumTotalPossessionEvents(player, 'EQUALITY'),
    superiorityGoals: figure('GoalsSuperiority'),
    superiorityPossessions: sumTotalPossessionEvents(player, 'SUPERIORITY'),
    inferiorityGoals: 0,
    inferiorityPossessions: 0,
    totalSaves: 0,
    counterGoalGoals: figure('GoalsCounterGoals'),
    counterGoalPossession: sumTotalPossessionEvents(player, 'COUNTER_GOAL'),
    fastBreakGoals: figure('GoalsFastBreak'),
    fastBreakPossession: sumTotalPossessionEvents(player, 'FAST_BREAK'),
    offensePositionalGoals: figure('GoalsOffensePositional'),
    offensePositionalPossession: sumTotalPossessionEvents(player, 'OFFENSE_POSITIONAL'),
    totalPostOuts: figure('PostOut'),
    totalAssist: figure('Assist'),
    // Nobody measures these in a lite game.
    ...(!lite && {
      totalPossessions: figure('Possessions'),
      totalPlayedTime: formatMinutesSeconds(figure('Time')),
    }),
  };
}

/** The same in the average of a game. */
export function toAvgQuickStats(player: Player, lite = false): QuickStatsViewModel | null | undefined {
  // After this check toTotalQuickStats can't return null or undefined, which is what the assertion
  // below relies on.
  if (!player) return player;
  // The order counts. averagesOf divides numbers only, so the total time, already text, passes
  // through undivided, and the line after the spread must replace it with the average time. Both
  // depend on the same lite flag.
  return {
    ...averagesOf(toTotalQuickStats(player, lite)!, player),
    ...(!lite && { totalPlayedTime: formatMinutesSeconds(figureOf(player, 'avgTime')) }),
  };
}

export function toGoalsFailedShotsChart(player: Player): number[] {
  // Zeros in the same number as the real values, so a chart has its parts before the player is
  // there.
  if (!player) return [0, 0];
  const figure = totalsOf(player);
  return [figure('Goals'), sumOf(shotsWithoutGoal, figure)];
}

export function toGoalsPerPhaseChart(player: Player): number[] {
  if (!player) return [0, 0, 0];
  // The order is positional, fast break, counter goal, and the chart's labels have to follow it.
  return (['GoalsOffensePositional', 'GoalsFastBreak', 'GoalsCounterGoals'] as const).map(totalsOf(player));
}

/** Saves against goals received. */
export function toGkSavesChart(player: Player): number[] {
  return player ? (['Saves', 'ReceivedGoals'] as const).map(totalsOf(player)) : [0, 0];
}

/** The same, with the shots that missed as saves. */
export function toGkSavesPostOutChart(player: Player): number[] {
  // Already zeros without a player, so only the added misses need a check of their own. 10 saves
  // and 2 misses against 20 goals give 12 and 20.
  const [saves, received] = toGkSavesChart(player);
  return [saves + (player ? figureOf(player, 'totalGkPostOut') : 0), received];
}

/** What a player's row of one game takes as it is, in the order of its columns. */
export const copiedFigures = [
  'lostBallsEquality',
  'lostBallsSuperiority',
  'postOutOffensePositional',
  'postOutFastBreak',
  'postOutCounterGoal',
  'postOutEquality',
  'postOutSuperiority',
  'failedShotsEquality',
  'playedTimeOffense',
  'playedTimeDefense',
  'playerId',
  'playerName',
  'playerBackNumber',
  'teamId',
  'teamName',
  'lostBallsOffensePositional',
  'lostBallsFastBreak',
  'lostBallsCounterGoal',
  'attackFaultProvoke',
  'attackFaultCommit',
  'technicalMistakeProvoke',
  'technicalMistakeCommit',
  'lostBallProvoke',
  'lostBall',
  'twoMinCommit',
  'twoMinProvoke',
  'sevenMetersCommit',
  'sevenMetersProvoke',
  'sevenMSuspCommit',
  'sevenMSuspProvoke',
  'foulCommit',
  'foulReceive',
  'oneAndOneLost',
  'oneAndOneWon',
  'block',
  'shotBlocked',
  'efficiency',
  'shotEfficiency',
  'lostBallPerc',
  'goalsOffensePositional',
  'totalShots',
  'shots7Meters',
  'gkPostOut',
  'gkSaves7Meters',
  'gkReceivedGoals7Meters',
  'defensePossOffensePositional',
  'defensePossFastBreak',
  'defensePossCounterGoal',
  'defenseReceivedGoalsOffensePositional',
  'defenseReceivedGoalsFastBreak',
  'defenseReceivedGoalsCounterGoal',
] as const satisfies readonly (keyof PlayerGameStats)[];

/**
 * What the rows of field players and goalkeepers have in common. toGameRow fills it in.
 */
interface GameRow extends Pick<
  PlayerGameStats,
  'gameId' | 'gameDate' | 'playerPosition' | 'goals' | 'saves' | 'lostBalls' | 'playerScore'
> {
  teamsName: string;
  /** Absent in lite games, like the time played. */
  playedPoses?: number;
  /**
   * Goals, failed shots, post outs and lost balls together: the base for the shares of a field
   * player's row.
   */
  possessionEvents: number;
  timePlayed?: string;
  link: string;
}

/** A field player in one game. */
export interface PlayerGameRow extends GameRow, Pick<PlayerGameStats, (typeof copiedFigures)[number]> {
  assists: number;
  failedShots: number;
  postOuts: number;
  /**
   * Made here from lostBalls, and not the same as lostBallPerc, which is copied from the game. The
   * names differ by one letter.
   */
  lostBallsPerc: string;
  /**
   * Goals among all possession events, lost balls included.
   */
  eff: string;
  /**
   * Goals among shots alone, so lost balls don't lower it.
   */
  shootEff: string;
}

/** A goalkeeper in one game. */
export interface GoalkeeperGameRow extends GameRow {
  goalsReceived: number;
  saveEff: string;
}

/**
 * Joins three groups: 51 copied figures, the 12 of the common row and 6 made here. That is 69
 * keys, or 67 where the common row leaves out its two measured ones.
 */
export function toLastGameRow(gameType: GameType | undefined, game: PlayerGameStats, teamAccountId: Id): PlayerGameRow {
  const { goals, lostBalls, postOut } = game;
  // Used for the column and again for the shots in shootEff. 3 goals, 1 failed shot and no post
  // out give 3 / 4, so 75.0 %.
  const failed = failedShotsOf(game);
  const row = toGameRow(gameType, game, teamAccountId);
  return {
    ...(Object.fromEntries(copiedFigures.map((figure) => [figure, game[figure]])) as Pick<
      PlayerGameStats,
      (typeof copiedFigures)[number]
    >),
    ...row,
    assists: game.assist,
    failedShots: failed,
    postOuts: postOut,
    lostBallsPerc: toPercentText(lostBalls, row.possessionEvents),
    eff: toPercentText(goals, row.possessionEvents),
    shootEff: toPercentText(goals, goals + failed + postOut),
  };
}

/**
 * Only shots that were saved or went in count for saveEff: 10 saves and 20 goals give 10 / 30, so
 * 33.3 %. Misses play no part.
 */
export function toGkLastGameRow(
  gameType: GameType | undefined,
  game: PlayerGameStats,
  teamAccountId: Id,
): GoalkeeperGameRow {
  const { saves, receivedGoals } = game;
  return {
    ...toGameRow(gameType, game, teamAccountId),
    goalsReceived: receivedGoals,
    saveEff: toPercentText(saves, saves + receivedGoals),
  };
}

/**
 * Any game type but COMPLETE_MODE, even an undefined one, leaves out playedPoses and timePlayed
 * altogether, keys included. The link starts from the page's own origin, so this needs a browser's
 * location.
 */
function toGameRow(gameType: GameType | undefined, game: PlayerGameStats, teamAccountId: Id): GameRow {
  const { gameId, gameDate, playerPosition, goals, saves, lostBalls, playerScore } = game;
  return {
    gameId,
    gameDate,
    teamsName: game.gameDesc,
    ...(gameType === 'COMPLETE_MODE' && {
      playedPoses: game.possessionsPlayed,
      timePlayed: formatMinutesSeconds(game.timePlayed),
    }),
    possessionEvents: goals + failedShotsOf(game) + game.postOut + lostBalls,
    playerPosition,
    goals,
    saves,
    lostBalls,
    playerScore,
    link: `${location.origin}/account/${teamAccountId}/game/${game.gameId}/stats`,
  };
}

/**
 * Added without conversion, so these must be real numbers. A record over many games, whose figures
 * arrive as text, has to go through totalsOf instead.
 */
const failedShotsOf = (game: PlayerGameStats) =>
  game.failedShotsCounterGoal + game.failedShotsFastBreak + game.failedShotsOffensePositional;

/**
 * The names are also keys of PlayerScoreGameStats, since scoreOf reads the game by them.
 */
type Score = 'playerScore' | 'score5' | 'scorePos' | 'scoreNeg' | 'scoreAttack' | 'scoreDef';

/** A player's score over the chosen games. */
export interface PlayerScoreRow extends Record<Score, string> {
  player: string;
  team: string;
  games: number;
  /**
   * Unrounded, as 12.34 where playerScore says '12.3'.
   */
  playerScoreAsNumber: number;
  /**
   * A number instead of text marks a player without games.
   */
  playerScoreGame: string | 0;
  position: string;
  minutesTotal: string;
  playerScoreMin: string | 0;
}

export function toPlayerScoreRows(teamName: string, players: readonly PlayerStatsAggregate[]): PlayerScoreRow[] {
  return players.map((player) => {
    const figure = totalsOf(player);
    // Read directly, as gamesOf would turn 0 games into 1. Here 0 has to stay 0 for the check that
    // guards the division below.
    const games = Number(player.totalGamesPlayed);
    // From seconds: 600 give 10 minutes, and a score of 12.34 then makes 1.2 a minute. Without
    // time the score per minute is 0 and nothing is divided.
    const minutes = figure('Time') / 60;
    const score = figure('PlayerScore');
    return {
      player: player.playerName,
      team: teamName,
      games,
      playerScore: toOneDecimal(score),
      score5: toOneDecimal(player.totalScore5),
      scorePos: toOneDecimal(player.totalScorePos),
      scoreNeg: toOneDecimal(player.totalScoreNeg),
      scoreAttack: toOneDecimal(player.totalScoreAttack),
      scoreDef: toOneDecimal(player.totalScoreDef),
      playerScoreAsNumber: score,
      playerScoreGame: games > 0 ? toOneDecimal(score / games) : 0,
      position: player.playerPosition,
      minutesTotal: toOneDecimal(minutes),
      playerScoreMin: minutes > 0 ? toOneDecimal(score / minutes) : 0,
    };
  });
}

/** A player's score in one game. */
export interface GamePlayerScoreRow
  extends
    Pick<PlayerScoreGameStats, 'playerName' | 'teamName' | 'gameId' | 'playerPosition'>,
    Record<Score | 'playerScoreTimePlayed', string | 0> {
  /** "Jan 31, 2026 - A vs B": pages read the date from it again. */
  gameDesc: string;
  /** Minutes, unrounded: tables show the seconds too. */
  timePlayed: string;
}

/** Angular's `DatePipe`, or another that knows the style. */
interface DateFormatter {
  transform(date: string, style: 'mediumDate'): string | null;
}

export function toGamePlayerScoreRows(
  games: readonly PlayerScoreGameStats[],
  dateFormatter: DateFormatter,
): GamePlayerScoreRow[] {
  return games.map((game) => {
    // The time may be text or a number, and '579' becomes 579 before it is compared and divided.
    const seconds = Number(game.timePlayed);
    // A missing score or the number 0 gives a plain 0. The text '0' is truthy and comes out as
    // '0.0'.
    const scoreOf = (score: Score) => (game[score] ? toOneDecimal(game[score]) : 0);
    // The last figure is the score per 100 seconds, not per minute as in toPlayerScoreRows: 12.34
    // in 579 seconds gives 2.1. It is 0 without a score or without time.
    return {
      gameDesc: `${dateFormatter.transform(game.gameDate, 'mediumDate')} - ${game.gameDesc}`,
      playerName: game.playerName,
      teamName: game.teamName,
      gameId: game.gameId,
      playerPosition: game.playerPosition,
      timePlayed: String(seconds / 60),
      playerScore: scoreOf('playerScore'),
      score5: scoreOf('score5'),
      scorePos: scoreOf('scorePos'),
      scoreNeg: scoreOf('scoreNeg'),
      scoreAttack: scoreOf('scoreAttack'),
      scoreDef: scoreOf('scoreDef'),
      playerScoreTimePlayed:
        game.playerScore && seconds > 0 ? toOneDecimal((Number(game.playerScore) / seconds) * 100) : 0,
    };
  });
}
