/*
 * Lets templates fetch streams by name instead of knowing the services. GameStateHelper copies
 * references to the streams of GameService once, while TeamStatsStateHelper derives number lists
 * for both teams by filtering the counters with the patterns in EASY_STATS. The goal positions are
 * passed on unfiltered.
 */
import { map, type Observable } from 'rxjs';
import type { Logger } from '../core/logger';
import type { GameService } from '../game-engine/game.service';
import type { EasyStatsService } from '../stats-consumers/easy-stats.service';
import type { GoalConsumerService } from '../stats-consumers/goal-consumer.service';
import type { CounterModel, TeamMarker } from '../stats-library';

/**
 * Only names that end in "$", so the compiler refuses others.
 */
type StreamName = Extract<keyof GameService, `${string}$`>;

/**
 * The streams of the running game by name, for templates. Each game has streams of its own: build this once the game is
 * loaded.
 */
export class GameStateHelper {
  private readonly streams: Pick<GameService, StreamName>;

  constructor(gameService: GameService, logger: Logger) {
    // Object.entries sees only the instance's own fields, so a stream behind a getter of the class
    // wouldn't be found. References are taken now; a field that is replaced later doesn't show up
    // here.
    const streams = Object.entries(gameService).filter(([name]) => name.includes('$'));
    this.streams = Object.fromEntries(streams) as Pick<GameService, StreamName>;
    logger.debug('GameStateHelper: ', Object.keys(this.streams));
  }

  getObservableByName<Name extends StreamName>(name: Name): Pick<GameService, StreamName>[Name] {
    return this.streams[name];
  }
}

/**
 * The anchors count: without them GOAL would also match GK_GOAL and OFFENSE_GOAL-. The last three
 * patterns fix just the beginning and take whatever follows.
 */
const EASY_STATS = {
  goalSavePostOutRedAction: /^(GOAL|SAVE_POST_OUT|RED_ACTIONS)$/,
  goalKeeperGoalSavePostOut: /^GK_/,
  goalOffensePerPhase: /^OFFENSE_GOAL-/,
  goalDefensePerPhase: /^DEFENSE_GOAL-/,
};

/**
 * Tied to the keys above, so a new pattern doesn't compile until teamStats returns a stream for
 * it.
 */
interface TeamStats extends Record<keyof typeof EASY_STATS, Observable<number[]>> {
  goalExecutionPosition: Observable<CounterModel[]>;
}

/** Figures of each team by name, for templates. They follow one game after the other. */
export class TeamStatsStateHelper {
  private readonly home: TeamStats;
  private readonly visitor: TeamStats;

  constructor(easyStatsService: EasyStatsService, goalConsumerService: GoalConsumerService) {
    this.home = teamStats(easyStatsService.homeTeamCounters$, goalConsumerService.homeTeamCounters$);
    this.visitor = teamStats(easyStatsService.visitorTeamCounters$, goalConsumerService.visitorTeamCounters$);
  }

  getObservableByName<Name extends keyof TeamStats>(teamMarker: TeamMarker, name: Name): TeamStats[Name] {
    // Whatever isn't HOME gets the visitor's figures. Repeated calls return the same observable,
    // so an async pipe in a template doesn't subscribe anew at each check.
    return (teamMarker === 'HOME' ? this.home : this.visitor)[name];
  }
}

function teamStats(
  easyStats$: Observable<CounterModel[]>,
  goalExecutionPosition: Observable<CounterModel[]>,
): TeamStats {
  // The numbers keep the order of the incoming counters, not that of the pattern, and a missing
  // type leaves no gap: GOAL 4 and RED_ACTIONS 2 without SAVE_POST_OUT give [4, 2], not [4, 0, 2].
  const valuesOf = (types: RegExp) =>
    easyStats$.pipe(
      map((counters) => counters.filter(({ counterType }) => types.test(counterType)).map(({ counter }) => counter)),
    );
  return {
    goalSavePostOutRedAction: valuesOf(EASY_STATS.goalSavePostOutRedAction),
    goalKeeperGoalSavePostOut: valuesOf(EASY_STATS.goalKeeperGoalSavePostOut),
    goalOffensePerPhase: valuesOf(EASY_STATS.goalOffensePerPhase),
    goalDefensePerPhase: valuesOf(EASY_STATS.goalDefensePerPhase),
    goalExecutionPosition,
  };
}
