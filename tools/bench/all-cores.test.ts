/*
 * Plays the demo game, feeds its records to all cores and checks that their totals agree. The
 * expected numbers are counted from the raw records, separately for each team, so a core that
 * misses or doubles an event stands out.
 */
import { playDemoGame } from '../../src/app/stats-library/demo-game';
import { AllCores } from './all-cores';

test('all cores tell the same story of a game', () => {
  const { game, playByPlay } = playDemoGame();
  const cores = new AllCores(game);
  cores.feed(playByPlay);

  for (const team of ['HOME', 'VISITOR'] as const) {
    const own = playByPlay.filter(({ teamMarker }) => teamMarker === team);
    // Counts this team's records of the given events: SAVE and POST_OUT together make its failed
    // shots.
    const records = (...events: string[]) => own.filter(({ event }) => events.includes(event)).length;
    const goals = records('GOAL');
    // The possession count runs along with the records, so the team's last one carries the total.
    const possessions = own.at(-1)?.possessions;

    expect(cores.goals.teamCounterMap.get(team)?.get('GOAL')?.counter).toBe(goals);
    expect(cores.players.overallGoals.get(team)?.counter).toBe(goals);
    expect(cores.timelines[team].timeLineStatsModel.accumulatedGoals).toHaveLength(goals);
    expect(cores.overview.overviewModelMap.get(team)?.calcQuickStatsColumnModel()).toMatchObject({
      totalGoals: goals,
      totalFailedShots: records('SAVE', 'POST_OUT'),
      totalLostBalls: records('LOST_BALL', 'ATTACK_FAULT_COMMIT', 'TECHNICAL_MISTAKE_COMMIT', 'PASSIVE'),
      totalPossessions: possessions,
    });
    expect(cores.possessions.teamCounterMap.get(team)?.counter).toBe(possessions);
  }
});
