/*
 * Boils a stored game down to the few values that journeys compare.
 */
import type { StoredGameDto } from '../src/app/api/model/game.model';

/** "ended 14:12" */
export function resultOf({ gameStatus, goalsHome, goalsVisitor }: StoredGameDto): string {
  return `${gameStatus} ${goalsHome}:${goalsVisitor}`;
}

export function eventsOf({ playByPlayDto }: StoredGameDto): string[] {
  return playByPlayDto.map(({ event }) => event);
}

/** Seconds on court of everybody who has played, the shortest first. */
export function playingTimesOf({ playTimeDto }: StoredGameDto): number[] {
  const times = new Map<number, number>();
  for (const { playerId, event, secondsSinceStartOfGame } of playTimeDto) {
    // Starts count negative and ends positive, so the sum is the time on court: on at 0, off at
    // 600, on at 900 and off at 1000 gives 600 - 900 + 1000 = 700.
    const change = event === 'PLAY_TIME_START' ? -secondsSinceStartOfGame : secondsSinceStartOfGame;
    times.set(playerId, (times.get(playerId) ?? 0) + change);
  }
  return [...times.values()].sort((first, second) => first - second);
}
