import type { PlayByPlayDto, PlayTimeDto, StoredGameDto } from '../../api/model/game.model';
import { isSameGame, type LocalGameStore } from '../data/local-game-store.service';

type RecordLists = Pick<StoredGameDto, 'playByPlayDto' | 'playTimeDto'>;

/** With what a game tracked from a video goes on. */
export interface ContinuedRecords extends RecordLists {
  /** They are newer than those of the back end. */
  hasUnsentRecords: boolean;
  knownSaves: number[];
}

/** The device has the newer records when its last uploads failed, unless another device has tracked on since. */
export async function readContinuedRecords(
  localGames: Pick<LocalGameStore, 'findGame' | 'readRecords'>,
  game: StoredGameDto,
): Promise<ContinuedRecords> {
  const savesAtBackEnd = [markOfSave(game.playByPlayDto)];
  const row = await localGames.findGame(game.id);
  if (row?.hasUnsentRecords && isSameGame(row, game)) {
    const { playByPlay, playTime } = await localGames.readRecords(game.id);
    if (lastVideoSecond(playByPlay) >= lastVideoSecond(game.playByPlayDto)) {
      const records = withoutEndOfGame({ playByPlayDto: playByPlay, playTimeDto: playTime });
      return { ...records, hasUnsentRecords: true, knownSaves: row.knownSaves ?? savesAtBackEnd };
    }
  }
  return { ...withoutEndOfGame(game), hasUnsentRecords: false, knownSaves: savesAtBackEnd };
}

/** Whoever stood on court at the end plays on, so that the game can be ended again. */
function withoutEndOfGame({ playByPlayDto, playTimeDto }: RecordLists): RecordLists {
  const playTime = inOrder(playTimeDto);
  const end = playByPlayDto.find(({ event }) => event === 'SECOND_HALF_END');
  const court = new Set(end && [end.offense, end.defense].join(':').split(':').map(Number));
  const lastOfPlayer = new Map(playTime.map((event) => [event.playerId, event]));
  const isOfEnd = (event: PlayTimeDto) =>
    event.event === 'PLAY_TIME_END' && court.has(event.playerId) && lastOfPlayer.get(event.playerId) === event;
  return {
    playByPlayDto: inOrder(playByPlayDto).filter((record) => record !== end),
    playTimeDto: playTime.filter((event) => !isOfEnd(event)),
  };
}

/** Another number for each save of a video game: every page dates the records from the moment at which it was opened. */
export function markOfSave(records: readonly PlayByPlayDto[]): number {
  return records.reduce((sum, { timestamp }) => sum + Date.parse(timestamp), 0);
}

function lastVideoSecond(records: readonly PlayByPlayDto[]): number {
  return Math.max(0, ...records.map(({ videoTimestamp = 0 }) => videoTimestamp));
}

function inOrder<Record extends { orderId: number }>(records: readonly Record[]): Record[] {
  return [...records].sort((first, second) => first.orderId - second.orderId);
}
