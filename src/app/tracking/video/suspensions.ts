import type { EventType, GameTeamModel, Suspension, TeamMarker } from '../../stats-library';
import type { VideoPlayByPlayEvent } from './video-tracker.model';

/** What a record costs its player. For a card shown to the bench he sits out two minutes. */
const suspensions: Partial<Record<EventType, Suspension>> = {
  '2_MIN': '2_MIN',
  RED_CARD: 'RED_CARD',
  BLUE_CARD: 'BLUE_CARD',
  SUSPENSION_TO_BENCH_2_MIN: '2_MIN',
  SUSPENSION_TO_BENCH_RED_CARD: '2_MIN',
  SUSPENSION_TO_BENCH_BLUE_CARD: '2_MIN',
};

/** One entry is recorded together with the suspension itself, for the other team. */
const TWO_MINUTES: readonly EventType[] = ['2_MIN', '2MIN_PROVOKE', '7M_PROVOKE_SUSPENSION'];
const CARDS: readonly EventType[] = ['RED_CARD', 'BLUE_CARD'];
const COURT_SIZE = 7;

const secondOf = ({ eventTime }: VideoPlayByPlayEvent) => eventTime.secondsSinceStartOfGame;
const isOfClock = ({ event }: VideoPlayByPlayEvent) => /_HALF_(START|END)$/.test(event);

export interface Deletion {
  deleted: readonly VideoPlayByPlayEvent[];
  /** The clock was stopped for it. */
  isSuspension: boolean;
  /** The suspension that is lifted. Two at once leave the courts alone. */
  lifted?: VideoPlayByPlayEvent;
}

/** What goes when the user deletes a record: with a suspension all that happened at its second. */
export function findDeletion(record: VideoPlayByPlayEvent, records: readonly VideoPlayByPlayEvent[]): Deletion {
  if (CARDS.includes(record.event)) return { deleted: [record], isSuspension: true, lifted: record };
  if (!TWO_MINUTES.includes(record.event)) return { deleted: [record], isSuspension: false };
  const deleted = records.filter((other) => secondOf(other) === secondOf(record) && !isOfClock(other));
  const lifted = deleted.filter(({ event }) => event === '2_MIN');
  return { deleted, isSuspension: true, lifted: lifted.length === 1 ? lifted[0] : undefined };
}

/** Another record still keeps the player of this one off court. */
export function isSuspendedAnyway(lifted: VideoPlayByPlayEvent, others: readonly VideoPlayByPlayEvent[]): boolean {
  return others.some(
    (other) =>
      other.offensePlayer?.id === lifted.offensePlayer?.id &&
      other.event in suspensions &&
      secondOf(other) >= secondOf(lifted),
  );
}

/** Its player is off court, and can be brought back. */
export function isServed(event: EventType): event is Suspension {
  return event === '2_MIN' || CARDS.includes(event);
}

export function servedSuspensions(team: GameTeamModel, event: EventType): readonly { id: number }[] {
  return event === '2_MIN' ? team.currentPenaltyTime : team.currentGameSuspensions;
}

/**
 * Who sits out a suspension: as many as the team is short of, those suspended last. Where the records name too few, because
 * they were corrected, whoever left the court last.
 */
export function findSuspended(
  team: GameTeamModel,
  teamMarker: TeamMarker,
  records: readonly VideoPlayByPlayEvent[],
  lastToLeave: readonly number[],
): { playerId: number; suspension: Suspension }[] {
  const isOnBench = (id: number) => team.currentBench.some((player) => player.id === id);
  const last = new Map<number, Suspension>();
  for (const { event, offensePlayer, teamMarker: team } of [...records].reverse()) {
    const suspension = suspensions[event];
    if (!suspension || !offensePlayer || team !== teamMarker || !isOnBench(offensePlayer.id)) continue;
    if (!last.has(offensePlayer.id)) last.set(offensePlayer.id, suspension);
  }
  for (const id of lastToLeave) if (isOnBench(id) && !last.has(id)) last.set(id, '2_MIN');
  const missing = Math.max(0, COURT_SIZE - team.currentField.length);
  const serving = [...last].slice(0, missing).reverse();
  return serving.map(([playerId, suspension]) => ({ playerId, suspension }));
}
