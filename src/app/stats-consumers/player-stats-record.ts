/*
 * Turns the counters of one player into flat rows: one of numeric figures for a game's result, one
 * of texts that explains the score. The table `figures` says where each number comes from, and
 * `createPlayerStatsRecord` walks through it. The score row is built from the elements of the
 * player's score model and its five totals. Nothing is stored here, so a row shows the player as
 * he stands at the time of the call.
 */
import type { PhaseName, PlayerFigure, ShotFigure } from '../api/model/game-statistics.model';
import {
  duelFigures,
  type PlayerCounterKey,
  type PlayerPosition,
  type PlayerScoreEventName,
  type TeamOverviewViewCounterModel,
} from '../stats-library';

/** What the goal consumer itself knows of a player. */
type GoalConsumerFigure =
  | Exclude<ShotFigure, 'totalShots' | 'shots7Meters'>
  | `saves${PhaseName}`
  | `${'events' | 'playedTime'}${string}`
  | 'gkReceivedGoals7Meters'
  | 'gkSaves7Meters';

/**
 * Names the figures that `figures` must supply. As the table is a `Record` over this type, a new
 * player figure without a source is a compile error unless it is excluded above.
 */
type PlayerRecordFigure = Exclude<PlayerFigure, GoalConsumerFigure>;

/** What the team overview knows of a player: its share of the player's figures in a game's result. */
export type PlayerStatsRecord = {
  playerId: number;
  playerName: string;
  playerPosition: PlayerPosition;
  playerBackNumber: number | null;
  teamName: string;
  teamId: number;
} & Record<PlayerRecordFigure, number>;

type Player = TeamOverviewViewCounterModel;

/** Each figure is a counter of the player, or computed. */
const figures: Record<PlayerRecordFigure, PlayerCounterKey | ((player: Player) => number)> = {
  // In seconds, as the player model keeps it.
  timePlayed: (player) => player.overallPlayTimeSec,
  possessionsPlayed: 'POSSESSIONS',
  goals: 'GOALS',
  saves: 'SAVES',
  lostBalls: 'LOST_BALLS',
  lostBallsOffensePositional: 'LOST_BALLS-OFFENSE_POSITIONAL',
  lostBallsFastBreak: 'LOST_BALLS-FAST_BREAK',
  lostBallsEquality: 'LOST_BALLS-EQUALITY',
  lostBallsSuperiority: 'LOST_BALLS-SUPERIORITY',
  lostBallsCounterGoal: 'LOST_BALLS-COUNTER_GOAL',
  ...duelFigures((event) => event),
  suspTwoMin: '2_MIN',
  efficiency: (player) => player.calculatePercentageEfficiency(),
  shotEfficiency: (player) => player.calculatePercentageShotEfficiency(0),
  lostBallPerc: (player) => player.calculatePercentageLostBalls(),
  // Shifts the balance so that 100 is neutral: with a plus of 4 and a minus of -1 the score is 103
  // and `plusMinus` is 3. Somebody without actions gets 100.
  score: (player) => 100 + hpi2Of(player),
  plusMinus: hpi2Of,
  failedShotsOffensePositional: 'FAILED_SHOTS-OFFENSE_POSITIONAL',
  failedShotsCounterGoal: 'FAILED_SHOTS-COUNTER_GOAL',
  failedShotsFastBreak: 'FAILED_SHOTS-FAST_BREAK',
  postOut: 'POST_OUT',
  receivedGoals: 'RECEIVED_GOALS',
  // Three goals, two failed shots and one ball on the post or out make 6. The 7-metre counters
  // stay out of the sum, because such a throw would otherwise count twice.
  totalShots: (player) => counted(player, 'GOALS') + counted(player, 'FAILED_SHOTS') + counted(player, 'POST_OUT'),
  possessionsOffensePositional: 'POSSESSIONS-OFFENSE_POSITIONAL',
  possessionsCounterGoal: 'POSSESSIONS-COUNTER_GOAL',
  possessionsFastBreak: 'POSSESSIONS-FAST_BREAK',
  goalsSuperiority: 'GOALS-SUPERIORITY',
  goalsEquality: 'GOALS-EQUALITY',
  possessionsSuperiority: 'POSSESSIONS-SUPERIORITY',
  possessionsEquality: 'POSSESSIONS-EQUALITY',
  // Those that didn't score; the result's list adds the goals.
  shots7Meters: (player) => counted(player, '7METERS_FAILED_SHOT') + counted(player, '7METERS_POST_OUT'),
  assist: 'ASSIST',
  gkPostOut: 'RECEIVED_PO',
  defensePossOffensePositional: 'DEF_POSS-OFFENSE_POSITIONAL',
  defensePossFastBreak: 'DEF_POSS-FAST_BREAK',
  defensePossCounterGoal: 'DEF_POSS-COUNTER_GOAL',
  defenseReceivedGoalsOffensePositional: 'RECEIVED_GOALS-OFFENSE_POSITIONAL',
  defenseReceivedGoalsFastBreak: 'RECEIVED_GOALS-FAST_BREAK',
  defenseReceivedGoalsCounterGoal: 'RECEIVED_GOALS-COUNTER_GOAL',
  // This and the four parts below are read from the score model, which is separate from the
  // balance behind `score` and `plusMinus`.
  playerScore: (player) => player.playerScoreViewModel.score,
  // Needs the best score of the game, which the upload finds.
  score5: () => 0,
  scorePos: (player) => player.playerScoreViewModel.scorePos,
  scoreNeg: (player) => player.playerScoreViewModel.scoreNeg,
  scoreAttack: (player) => player.playerScoreViewModel.scoreAttack,
  scoreDef: (player) => player.playerScoreViewModel.scoreDef,
  postOutOffensePositional: 'POST_OUT-OFFENSE_POSITIONAL',
  postOutFastBreak: 'POST_OUT-FAST_BREAK',
  postOutCounterGoal: 'POST_OUT-COUNTER_GOAL',
  postOutEquality: 'POST_OUT-EQUALITY',
  postOutSuperiority: 'POST_OUT-SUPERIORITY',
  failedShotsEquality: 'FAILED_SHOTS-EQUALITY',
  failedShotsSuperiority: 'FAILED_SHOTS-SUPERIORITY',
  goalsCounterGoal: 'GOALS-COUNTER_GOAL',
  goalsFastBreak: 'GOALS-FAST_BREAK',
  goalsOffensePositional: 'GOALS-OFFENSE_POSITIONAL',
};

/**
 * Joins the player's identity with the figures of the table. The cast is needed because
 * `Object.fromEntries` forgets which keys it was given; they are those of `figures`.
 */
export function createPlayerStatsRecord(player: Player): PlayerStatsRecord {
  const { id, name, position, backNumber, teamName, teamId } = player.player;
  // A text in the table is the key of a counter, a function calculates from the whole player. Both
  // end as a pair of name and number.
  const values = Object.entries(figures).map(([figure, source]) => [
    figure,
    typeof source === 'string' ? counted(player, source) : source(player),
  ]);
  return {
    playerId: id,
    playerName: name,
    playerPosition: position,
    playerBackNumber: backNumber,
    teamName,
    teamId,
    ...(Object.fromEntries(values) as Record<PlayerRecordFigure, number>),
  };
}

/**
 * A counter that the map doesn't hold counts as 0, so the record has a number where nothing
 * happened.
 */
function counted({ counterMap }: Player, key: PlayerCounterKey): number {
  return counterMap.get(key)?.counter ?? 0;
}

/**
 * Adds both parts, so the minus must bring its own sign. It has to remain a function declaration:
 * the table above refers to it by name while the module loads, when a `const` further down would
 * not yet be initialised.
 */
function hpi2Of({ hpi2OverviewModel }: Player): number {
  return hpi2OverviewModel.hpi2Plus + hpi2OverviewModel.hpi2Minus;
}

/**
 * The values of `PlayerScoreEventName`, not its keys, since the values are the column names of the
 * row.
 */
type PlayerScoreElement = (typeof PlayerScoreEventName)[keyof typeof PlayerScoreEventName];
/**
 * Serves twice, as the list to loop over and, through `as const`, as the source of the column
 * names in the row type. Its order is that of the last five columns.
 */
const scores = ['score', 'scorePos', 'scoreNeg', 'scoreAttack', 'scoreDef'] as const;

/** How a player's score came about. Numbers are texts with one decimal; a loss too small to show is "-0.0". */
export type PlayerScoreStatisticsRow = Record<
  'teamName' | 'playerName' | 'position' | PlayerScoreElement | (typeof scores)[number],
  string
>;

/**
 * Columns follow the order of insertion: texts, elements, totals. Rounding happens for each number
 * on its own, so 1.94 becomes "1.9" and the elements shown need not add up exactly to the total
 * shown.
 */
export function createPlayerScoreRow({ player, playerScoreViewModel }: Player): PlayerScoreStatisticsRow {
  const values = [
    ...playerScoreViewModel.elementValues,
    ...scores.map((name) => [name, playerScoreViewModel[name]] as const),
  ];
  return {
    teamName: player.teamName,
    playerName: player.name,
    position: player.position,
    ...Object.fromEntries(values.map(([name, value]) => [name, value.toFixed(1)])),
  } as PlayerScoreStatisticsRow;
}
