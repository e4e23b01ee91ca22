/*
 * Runs a game by the lite rules, with everyone in the court list numbered into a slot before the
 * start.
 */
import type { GameTeamModel } from '../../stats-library';
import { GameEngine } from './game-engine';
import { liteRules } from './lite-rules';
import { assignLiteSlots } from './slots';

export class LiteGameEngine extends GameEngine {
  constructor() {
    super(liteRules);
  }

  protected override lineUp(team: GameTeamModel): void {
    team.currentField = assignLiteSlots(team.currentField);
  }
}
