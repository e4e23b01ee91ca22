/*
 * Turns a team's assist totals and its players' goals into weighted lines and labelled positions,
 * then lets the core service draw them. Assists come from the team's aggregate, goals from the
 * players.
 */
import type { PlayerStatsAggregate, TeamStatsAggregate } from '../api/model/statistics.model';
import type { CoreService } from '../core/core.service';
import { playerPositions } from '../stats-library';
import { capitalized } from '../stats-library/join-key';
import { sumOf } from '../stats-library/sum-of';

/** Who passes to whom, and who scores, drawn on the court. */
export function buildGoalConnectionSvg(
  core: Pick<CoreService, 'getShootingFieldImg'>,
  team: TeamStatsAggregate,
  players: readonly PlayerStatsAggregate[],
): string {
  // The totals are read by computed names, which the compiler can't check: a renamed field would
  // simply make its connection disappear.
  const assists = team as unknown as Record<string, unknown>;
  const connections = playerPositions.flatMap((startPos) =>
    playerPositions
      .map((endPos) => {
        // A missing total becomes NaN, which fails the test for more than zero below, just as 0
        // does.
        const weight = Number(assists[`totalAssist${capitalized(startPos)}${capitalized(endPos)}`]);
        return { startPos, endPos, weight };
      })
      .filter(({ endPos, weight }) => endPos !== startPos && weight > 0),
  );
  // Unlike the connections, positions without goals are kept.
  const goals = playerPositions.map((position) => {
    const scorers = players.filter(({ playerPosition }) => playerPosition === position);
    const weight = sumOf(scorers, ({ totalGoals }) => Number(totalGoals));
    return { position, weight, label: String(weight) };
  });
  return core.getShootingFieldImg({ goals, connections }, '#48bbf8');
}
