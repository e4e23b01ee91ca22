import type { GameType } from '../../../api/model/game.model';
import { isGoalkeeper } from '../../../game-engine/commands/steps';
import type { GamePlayerModel } from '../../../stats-library';

/**
 * Who may have given the last pass, goalkeepers first. In a lite game the team mates are the whole roster: the second
 * goalkeeper sits out, and with a court player in goal every goalkeeper does.
 */
export function assistCandidates(teamMates: GamePlayerModel[], gameType: GameType): GamePlayerModel[] {
  let candidates = teamMates;
  if (gameType === 'LITE_MODE') {
    const inGoal = teamMates.find(({ slotId }) => slotId === 1);
    const isGoalEmpty = inGoal !== undefined && !isGoalkeeper(inGoal);
    candidates = teamMates.filter((player) => player.slotId !== 2 && !(isGoalEmpty && isGoalkeeper(player)));
  }
  return [...candidates.filter(isGoalkeeper), ...candidates.filter((player) => !isGoalkeeper(player))];
}
