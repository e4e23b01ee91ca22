/*
 * Checks a team's line-up against a table of rules and returns a message for each broken one, in
 * the order of the table. A rule joins a test for players with bounds on how many may pass it. Two
 * tables are built once and differ only in how many players may be in the game, and the game type
 * picks one of them.
 */
import { Injectable } from '@angular/core';
import type { Player, PlayerStatus, StaffPosition, Team } from '../accounts/team.model';
import type { CoreService } from '../core/core.service';

/** How many players of a kind a line-up may hold. Deleted ones never count. */
interface Rule {
  /**
   * A player may count for several rules: a playing goalkeeper is one of the seven and also the
   * one goalkeeper.
   */
  counts: (player: Player) => boolean;
  /**
   * Both bounds are inclusive, and one that is left out does not limit.
   */
  min?: number;
  max?: number;
  problem: (count: number) => string;
}

const isPlaying = ({ status }: Player) => status === 'playing';
/** Staff is active or inactive: it takes no player's place. */
const isInGame = ({ status }: Player) => status === 'playing' || status === 'bench';
const isGoalkeeper =
  (expected: PlayerStatus) =>
  ({ position, status }: Player) =>
    position === 'gk' && status === expected;

/**
 * Only active staff count, so any number of inactive coaches may be listed.
 */
const oneActive = (role: StaffPosition, name: string): Rule => ({
  counts: ({ position, status }) => position === role && status === 'active',
  max: 1,
  problem: () => `has to many ${name}!`,
});

/**
 * The lower and upper limits are separate rules because their messages differ: six playing break
 * the first rule, eight the second.
 */
const rules = (maxInGame: number): Rule[] => [
  { counts: isPlaying, min: 7, problem: () => 'has not enough players with playing status!' },
  { counts: isPlaying, max: 7, problem: (count) => `has to many players in status playing: ${count}!` },
  {
    counts: isInGame,
    max: maxInGame,
    problem: () =>
      `cannot have more than ${maxInGame} players with playing or bench status! Please move some of then to out status`,
  },
  { counts: isGoalkeeper('playing'), min: 1, problem: () => 'has no Goalkeeper with playing status!' },
  { counts: isGoalkeeper('bench'), min: 1, problem: () => 'has no Goalkeeper on bench!' },
  { counts: isGoalkeeper('playing'), max: 1, problem: () => 'has to many Goalkeeper with playing status!' },
  { counts: isGoalkeeper('bench'), max: 2, problem: () => 'has to many Goalkeeper on Bench!' },
  oneActive('head_coach', 'Head Coachs'),
  oneActive('second_coach', 'Second Coachs'),
  oneActive('coaching_staff_1', 'Coaching Staff 1'),
  oneActive('coaching_staff_2', 'Coaching Staff 2'),
  oneActive('coaching_staff_3', 'Coaching Staff 3'),
];

/** Tells whether a team's line-up can start a game. */
@Injectable({ providedIn: 'root' })
export class TeamValidationService {
  private readonly validationRulesComplete = rules(19);
  private readonly validationRulesLite = rules(18);

  initCore(_core: CoreService): void {}

  /** What is wrong with the line-up, as the user reads it in every language. */
  applyRules({ teamname, players }: Team, gameType: string): string[] {
    // Done before counting, so the rules themselves need not look at `deleted`.
    const listed = players.filter(({ deleted }) => !deleted);
    // Whatever is not COMPLETE_MODE gets the limit of 18.
    const validationRules = gameType === 'COMPLETE_MODE' ? this.validationRulesComplete : this.validationRulesLite;
    return validationRules.flatMap(({ counts, min = 0, max = Infinity, problem }) => {
      const count = listed.filter(counts).length;
      // An empty list vanishes in `flatMap`. A team without players gets three messages, one for
      // each minimum.
      return count < min || count > max ? [`${teamname} ${problem(count)}`] : [];
    });
  }
}
