/*
 * Names the numerical situation of two teams. Each court is reduced to a pair of court players and
 * goalkeepers, counted in the way its game mode asks for. An exact match of both pairs in
 * SITUATIONS wins; otherwise the court players alone decide. Results are in the order home,
 * visitor.
 */
import type { GameType } from '../../api/model/game.model';
import type { GamePlayerModel, OffenseSystem } from '../../stats-library';

type Court = readonly GamePlayerModel[];
type HomeAndVisitor = readonly [OffenseSystem, OffenseSystem];

/** Court players and goalkeepers of the home team, then of the visitors. */
const SITUATIONS: Partial<Record<string, HomeAndVisitor>> = {
  '6-1:5-1': ['SUPERIORITY-6vs5', 'INFERIORITY-5vs6'],
  '5-1:6-1': ['INFERIORITY-5vs6', 'SUPERIORITY-6vs5'],
  '7-0:6-1': ['SUPERIORITY-7vs6', 'INFERIORITY-6vs7'],
  '6-1:7-0': ['INFERIORITY-6vs7', 'SUPERIORITY-7vs6'],
  '6-0:6-1': ['EQUALITY-5+1vs6', 'EQUALITY-6vs5+1'],
  '6-1:6-0': ['EQUALITY-6vs5+1', 'EQUALITY-5+1vs6'],
};

export function offenseSystems(home: Court, visitor: Court, gameMode: GameType): HomeAndVisitor {
  const strength = gameMode === 'COMPLETE_MODE' ? completeStrength : liteStrength;
  const [homeStrength, visitorStrength] = [strength(home), strength(visitor)];
  // Six and a goalkeeper against five and a goalkeeper give the key '6-1:5-1'. A pair that is not
  // listed gives undefined.
  const situation = SITUATIONS[`${homeStrength.join('-')}:${visitorStrength.join('-')}`];
  if (situation) return situation;
  // 'GABCDE' against 'ABCDEF' is 5-1:6-0, which is not listed: 5 - 6 = -1, so home is in
  // INFERIORITY-OTHER although six stand on either side.
  const difference = homeStrength[0] - visitorStrength[0];
  if (difference === 0) return ['EQUALITY', 'EQUALITY'];
  return difference > 0 ? ['SUPERIORITY-OTHER', 'INFERIORITY-OTHER'] : ['INFERIORITY-OTHER', 'SUPERIORITY-OTHER'];
}

function completeStrength(court: Court): [players: number, goalkeepers: number] {
  const players = court.filter(({ position }) => position !== 'gk').length;
  // Several goalkeepers still count as 1, as the keys of SITUATIONS know only 0 and 1. An empty
  // court gives [0, 0].
  return [players, court.length > players ? 1 : 0];
}

/** In lite games the whole roster is on court, and who stands in the first place guards the goal. */
function liteStrength(court: Court): [players: number, goalkeepers: number] {
  const hasGoalkeeper = court.some(({ slotId, position }) => slotId === 1 && position === 'gk');
  // Only these two marks take a player off; 'GAME_SUSPENSION_CONFIRMED' does not. Two suspended
  // with a goalkeeper in slot 1 give [4, 1].
  const suspended = court.filter(
    ({ suspensionType }) => suspensionType === 'REGULAR_SUSPENSION' || suspensionType === 'GAME_SUSPENSION',
  ).length;
  return hasGoalkeeper ? [6 - suspended, 1] : [7 - suspended, 0];
}
