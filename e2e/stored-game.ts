import type { StoredGameDto } from '../src/app/api/model/game.model';

/** "ended 14:12" */
export function resultOf({ gameStatus, goalsHome, goalsVisitor }: StoredGameDto): string {
  return `${gameStatus} ${goalsHome}:${goalsVisitor}`;
}

export function eventsOf({ playByPlayDto }: StoredGameDto): string[] {
  return playByPlayDto.map(({ event }) => event);
}
