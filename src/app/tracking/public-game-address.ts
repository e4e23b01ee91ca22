import { environment } from '../../environments/environment';

/** Where anybody can follow a game. */
export function publicGameAddress(gameId: number, accessHash: string): string {
  return `${environment.appPath || location.origin}/public/realtime-stats/${gameId}/${accessHash}`;
}
