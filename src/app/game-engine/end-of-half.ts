import type { CoreService } from '../core/core.service';
import type { PlayTimeEvent } from '../stats-library';
import { isoText } from './clock/iso-text';
import { eventTimeOf } from './clock/timer.model';
import { GAME_END, type GameEndStorageModel, HALF_TIME, liveResult, readStatistics } from './data/game-result';

/** Rejects when the result doesn't reach the back end. The end of the game sends everything again. */
export async function closeFirstHalf(core: CoreService): Promise<void> {
  await core.handballTimerService.endFirstHalf();
  // Together: on a slow device players may be exchanged before the first answer.
  await Promise.all([
    core.eventBufferService.openTransaction(),
    closePlayTimeSlots(core, ['PLAY_TIME_END', 'PLAY_TIME_START']),
  ]);
  const { gameId, updateGameResultDto } = await readLiveResult(core, HALF_TIME);
  await core.gameDataService.updateGame(gameId, updateGameResultDto);
}

/** Ends a game tracked live. It is whole on the device then, and pending until `uploadGame` has brought it away. */
export async function closeGame(core: CoreService): Promise<GameEndStorageModel> {
  const { eventBufferService, gameDataService, gameService, handballTimerService } = core;
  await handballTimerService.endGame();
  await eventBufferService.openTransaction();
  await gameDataService.stopGamePushing();
  await closePlayTimeSlots(core, ['PLAY_TIME_END']);
  const { scoreHome, scoreVisitor, startDate } = gameService.gameModel;
  await gameDataService.localGames.updateGame(gameService.gameId!, {
    ...GAME_END,
    goalsHome: scoreHome,
    goalsVisitor: scoreVisitor,
    gameDateTime: isoText(startDate),
    // Another window may have uploaded the game while it ran.
    isUploadPending: 1,
  });
  return readLiveResult(core, GAME_END);
}

export async function uploadGame(
  { gameDataService, houseKeepingService }: CoreService,
  { gameId, updateGameResultDto }: GameEndStorageModel,
): Promise<void> {
  await gameDataService.updateGame(gameId, updateGameResultDto);
  await gameDataService.localGames.updateGame(gameId, { isUploadPending: 0 });
  void houseKeepingService.checkForCorrections(gameId, updateGameResultDto.playByPlayDto);
}

/** Records for everybody on court that the half is over, and after the first one that the next begins. */
function closePlayTimeSlots(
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
async function readLiveResult(
  core: CoreService,
  state: typeof HALF_TIME | typeof GAME_END,
): Promise<GameEndStorageModel> {
  const { gameModel, gameId } = core.gameService;
  const records = await core.gameDataService.localGames.readRecords(gameId!);
  return { gameId: gameId!, updateGameResultDto: liveResult(state, gameModel, readStatistics(core), records) };
}
