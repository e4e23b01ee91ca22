import type { PlayByPlayDto } from '../../src/app/api/model/game.model';

/** What the back end knows about a record and the app doesn't send. */
export interface StoredRecord extends PlayByPlayDto {
  id: number;
  /** The clip shows exactly the interval that a coach has chosen. */
  isCutByHand: boolean;
}

/** The records whose order number isn't taken yet; of two with the same number the first counts. */
export function recordsToAdd<Sent extends { orderId: number }>(stored: { orderId: number }[], sent: Sent[]): Sent[] {
  const taken = new Set(stored.map(({ orderId }) => orderId));
  return sent.filter(({ orderId }) => !taken.has(orderId) && taken.add(orderId));
}

/**
 * The list that replaces the stored one. Saves of a video game number their records anew and drop deleted ones, but
 * playlists and clips point to ids: a record that comes back keeps its id.
 */
export function replaceRecords(stored: StoredRecord[], sent: PlayByPlayDto[]): (PlayByPlayDto | StoredRecord)[] {
  const left = new Map<number | undefined, StoredRecord>(stored.map((record) => [record.id, record]));
  const records = recordsToAdd([], sent);
  const matches = records.map(({ id }) => {
    const match = left.get(id);
    left.delete(id);
    return match;
  });
  const byMoment = new Map<string, StoredRecord[]>(stored.map((record) => [momentOf(record), []]));
  for (const record of left.values()) byMoment.get(momentOf(record))!.push(record);
  return records.map((record, index) => {
    const hasMoment = typeof record.videoTimestamp === 'number';
    const match = matches[index] ?? (hasMoment ? byMoment.get(momentOf(record))?.shift() : undefined);
    return match ? keepIdentity(match, record) : { ...record, id: undefined };
  });
}

const momentOf = ({ videoTimestamp, event, teamMarker }: PlayByPlayDto) => `${videoTimestamp} ${event} ${teamMarker}`;

/** A record that has moved in the video keeps its id, but its clip shows another moment now. */
function keepIdentity(stored: StoredRecord, sent: PlayByPlayDto): PlayByPlayDto | StoredRecord {
  const { id, videoUrl, isCutByHand } = stored;
  return stored.videoTimestamp === sent.videoTimestamp ? { ...sent, id, videoUrl, isCutByHand } : { ...sent, id };
}

export type EditedRecord = Partial<PlayByPlayDto> & { id: number };

/**
 * What an edited record changes in the stored one: a cut only its clip, a correction all but that. The page that sends it
 * may know an older record. Without a player, position or cell a corrected one has none any more.
 */
export function editedFields(record: Partial<PlayByPlayDto>): Record<string, unknown> {
  const { removeVideoCut, videoTimestamp, eventDuration, ...fields } = record;
  if (removeVideoCut) {
    const cut = { videoTimestamp: videoTimestamp ?? undefined, eventDuration: eventDuration ?? undefined };
    return { ...cut, videoUrl: null, isCutByHand: true };
  }
  return {
    offensePlayer: null,
    defensePlayer: null,
    assistantPlayer: null,
    executionPosition: null,
    shotLocation: null,
    ...fields,
  };
}
