/*
 * Checks that the stats consumers agree on the goals, saves, lost balls and possessions of one
 * demo game. storiesOf gathers what they report for a team under these headings, and the test
 * holds the figures against counts taken straight from the records. It runs for both teams, each
 * time with the records as played and with one home scorer removed. Each run feeds a new
 * Consumers, so no counts carry over.
 */
import type { PlayByPlayRecord, TeamMarker } from '../stats-library';
import { playDemoGame } from '../stats-library/demo-game';
import { Consumers } from './consumers.fixture';

const { game, playByPlay, playTime } = playDemoGame();

/**
 * Faults, technical mistakes and passive play count as lost balls too, so the expected number
 * covers all four events.
 */
const lostBalls = ['ATTACK_FAULT_COMMIT', 'LOST_BALL', 'PASSIVE', 'TECHNICAL_MISTAKE_COMMIT'];
/**
 * The number is the team's place in the consumers' lists, and as const keeps it typed as 0 or 1.
 */
const teams = [
  ['HOME', 0],
  ['VISITOR', 1],
] as const;

/**
 * Lets a total that is split over several fields be compared with the single one: all fields that
 * begin with goalMin must add up to goals. A prefix that matches nothing gives 0.
 */
function sumOfFields(figures: object, prefix: string): number {
  const values = Object.entries(figures).filter(([name]) => name.startsWith(prefix));
  return values.reduce((sum, [, value]) => sum + value, 0);
}

/** What each consumer says of a team's goals, saves, lost balls and possessions. */
function storiesOf(consumers: Consumers, team: TeamMarker, index: 0 | 1) {
  const goalConsumer = consumers.goalConsumerService;
  const players = goalConsumer.transformToPlayerStatisticsDto(
    consumers.teamOverviewSubConsumerService.getPlayerStatisticsDto(),
  );
  const figures = goalConsumer.transformToTeamStatisticsDto(consumers.overviewConsumerService.generateTeamStatsDto());
  const { teamId, ...teamFigures } = figures[index];
  const sumOver = <Row extends { teamId: number }>(rows: readonly Row[], field: keyof Row) =>
    rows.filter((row) => row.teamId === teamId).reduce((sum, row) => sum + Number(row[field]), 0);
  const lineups = goalConsumer.transformToLineupStatisticsDto();
  // The lists come in pairs, home before visitor: goals at 0, saves at 2, possessions at 4, lost
  // balls at 6. The visitor's saves are thus at 2 + 1 = 3.
  const timeline = consumers.timelineConsumerService.accumulatedCounterList$.value;
  const quick = consumers.overviewConsumerService.quickStatsViewModelList$.value[index];
  const { easyStatsService: easy, possessionsConsumerService: possessions } = consumers;
  const easyCounters = (team === 'HOME' ? easy.homeTeamCounters$ : easy.visitorTeamCounters$).value;
  // A missing counter gives undefined, which fails the comparison instead of passing for 0.
  const easyCount = (key: string) => easyCounters.find(({ counterType }) => counterType === key)?.counter;
  const possessionCounter =
    team === 'HOME' ? possessions.homeTeamPossessionsCounter$ : possessions.visitorTeamPossessionsCounter$;

  return {
    playersGoals: sumOver(players, 'goals'),
    goals: [
      teamFigures.goals,
      sumOfFields(teamFigures, 'goalMin'),
      teamFigures.goalsOffensePositional + teamFigures.goalsFastBreak + teamFigures.goalsCounterGoal,
      sumOver(lineups, 'goals'),
      timeline[index].length,
      quick.totalGoals,
      easyCount('GOAL'),
    ],
    saves: [
      teamFigures.saves,
      sumOver(players, 'saves'),
      sumOver(lineups, 'saves'),
      timeline[2 + index].length,
      easyCount('GK_SAVE_POST_OUT'),
    ],
    lostBalls: [
      teamFigures.lostBalls,
      sumOfFields(teamFigures, 'lostBallMin'),
      sumOver(lineups, 'lostBalls'),
      timeline[6 + index].length,
      easyCount('RED_ACTIONS'),
    ],
    possessions: [
      teamFigures.possessionsPlayed,
      sumOfFields(teamFigures, 'possMin'),
      timeline[4 + index].at(-1)?.accumulatedCounter,
      possessionCounter.value?.counter,
    ],
  };
}

/** The same game with a scorer whom the replay doesn't find in the stored game. */
function loseScorer(records: readonly PlayByPlayRecord[]): PlayByPlayRecord[] {
  const lost = records.find(({ event, teamMarker }) => event === 'GOAL' && teamMarker === 'HOME');
  // Only the first home goal is replaced, by a copy, as the records are shared by all runs.
  return records.map((record) => (record === lost ? { ...record, offensePlayer: undefined } : record));
}

test.each(teams)('%s: all consumers tell the same story, also when a scorer is missing', (team, index) => {
  const counted = (marker: TeamMarker, ...events: string[]) =>
    playByPlay.filter(({ event, teamMarker }) => teamMarker === marker && events.includes(event)).length;
  const goals = counted(team, 'GOAL');

  const whole = storiesOf(new Consumers().start(game, playTime).feed(playByPlay), team, index);
  const gaps = storiesOf(new Consumers().start(game, playTime).feed(loseScorer(playByPlay)), team, index);
  // Only the player rows may lose the goal: 10 home goals would give 10 and 9, while the visitor's
  // number stays the same.
  expect([whole.playersGoals, gaps.playersGoals]).toEqual([goals, goals - (team === 'HOME' ? 1 : 0)]);
  // Saves are counted among the records that bear the other team's marker. Possessions are a
  // running number, so the team's last record holds the total.
  const expected = {
    goals,
    saves: counted(team === 'HOME' ? 'VISITOR' : 'HOME', 'SAVE'),
    lostBalls: counted(team, ...lostBalls),
    possessions: playByPlay.filter(({ teamMarker }) => teamMarker === team).at(-1)?.possessions,
  };
  for (const story of [whole, gaps]) {
    for (const [what, count] of Object.entries(expected)) {
      // A Set drops repeats, so 5, 5, 4 becomes 5, 4 and fails against 5. Sources that agree on a
      // wrong number fail too.
      expect(new Set(story[what as keyof typeof expected]), what).toEqual(new Set([count]));
    }
  }
});
