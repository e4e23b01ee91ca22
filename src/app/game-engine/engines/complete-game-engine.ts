/*
 * Runs a game in complete mode: the base class gets `completeRules` for the operations, and this
 * class adds the clock, the line-up and the restoring of a court. Its changes to both teams during
 * a game go through `changeBoth`, and changed lists are replaced by new arrays.
 */
import type { GameTeamModel } from '../../stats-library';
import { completeRules } from './complete-rules';
import { GameEngine, type GameSecond } from './game-engine';
import { assignCompleteSlots } from './slots';

export class CompleteGameEngine extends GameEngine {
  private lastTimerSec?: number;

  constructor() {
    super(completeRules);
  }

  /** One more second for everybody on court, once for each second of the game. */
  override performClockTickEvent({ counterSecSinceStart }: GameSecond): void {
    // Only the last second is remembered, which is enough for a tick that repeats at once.
    if (counterSecSinceStart === 0 || counterSecSinceStart === this.lastTimerSec) return;
    this.lastTimerSec = counterSecSinceStart;
    this.changeBoth((team) => {
      team.currentField.forEach((player) => player.playTime++);
      // The players have changed in place, so a new array marks the court as changed.
      team.currentField = [...team.currentField];
    });
  }

  /** Puts the court of a stored record back. */
  override replaceFieldPlayers(homeIds: number[], visitorIds: number[]): void {
    const ids = { HOME: homeIds, VISITOR: visitorIds };
    this.changeBoth((team, marker) => {
      team.currentField = assignCompleteSlots(team.players.filter(({ id }) => ids[marker].includes(id)));
      team.currentBench = team.players.filter((player) => !team.currentField.includes(player));
      // A slot belongs to a player on court; one left over from the stored record would be wrong
      // on the bench.
      team.currentBench.forEach((player) => delete player.slotId);
      completeRules.toggleField(team, false);
      completeRules.toggleBench(team, true);
      completeRules.toggleSuspensions(team, false);
    });
  }

  protected override lineUp(team: GameTeamModel): void {
    team.currentField = assignCompleteSlots(team.currentField);
    team.currentBench = [...team.currentBench];
    team.currentPenaltyTime = [];
    team.currentGameSuspensions = [];
  }
}
