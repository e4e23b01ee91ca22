import type { CoreService } from '../../core/core.service';
import { eventTimeOf } from '../../game-engine/clock/timer.model';
import {
  type GAME_END,
  type GameEndStorageModel,
  type HALF_TIME,
  liveResult,
  readStatistics,
} from '../../game-engine/data/game-result';
import type { PlayTimeEvent } from '../../stats-library';

/** Records for everybody on court that the half is over, and after the first one that the next begins. */
export function closePlayTime(
  { gameService, handballTimerService, playTimeService }: CoreService,
  eventTypes: readonly PlayTimeEvent['eventType'][],
): Promise<PlayTimeEvent[]> {
  const { home, visitor } = gameService.gameModel;
  const eventTime = eventTimeOf(handballTimerService.gameCounter$.value);
  const players = [...home.currentField, ...visitor.currentField];
  return playTimeService.addPlayTimeEvent(
    eventTypes.flatMap((eventType) => players.map(({ id }) => ({ playerId: id, eventType, eventTime }))),
  );
}

/** The running game's result, with all that is recorded on the device. */
export async function readLiveResult(
  core: CoreService,
  state: typeof HALF_TIME | typeof GAME_END,
): Promise<GameEndStorageModel> {
  const { gameModel, gameId } = core.gameService;
  const records = await core.gameDataService.localGames.readRecords(gameId!);
  return { gameId: gameId!, updateGameResultDto: liveResult(state, gameModel, readStatistics(core), records) };
}
