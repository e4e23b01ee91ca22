/*
 * Checks the lookups from a team marker to the opponent, the team, its name and its goalkeeper,
 * using the demo game.
 */
import { playDemoGame } from './demo-game';
import {
  getGoalKeeperByTeamMarker,
  getOpponentTeamMarker,
  getTeamByTeamMarker,
  getTeamNameByTeamMarker,
} from './team-marker';
import type { TeamMarker } from './vocabulary';

const { game } = playDemoGame();

test.each([
  ['HOME', 'VISITOR'],
  ['VISITOR', 'HOME'],
  ['OTHER', 'HOME'],
])('the opponent of %s is %s', (marker, opponent) => {
  expect(getOpponentTeamMarker(marker as TeamMarker)).toBe(opponent);
});

test('lookups read the team of the marker', () => {
  // The goalkeeper stands first in the demo team.
  const [goalkeeper] = getTeamByTeamMarker('VISITOR', game);
  expect(getTeamNameByTeamMarker('VISITOR', game)).toBe(game.visitor.name);
  expect(goalkeeper).toEqual({ id: 201, backNumber: 1, name: 'Keller', position: 'gk' });
  expect(getGoalKeeperByTeamMarker('VISITOR', game)).toEqual(goalkeeper);

  // Leaves out the first player in a copy, so the shared game keeps its goalkeeper.
  const emptyGoal = { ...game.home, currentField: game.home.currentField.slice(1) };
  expect(getGoalKeeperByTeamMarker('HOME', { ...game, home: emptyGoal })).toBeUndefined();
});
