/*
 * Turns the positional arguments of a buffered event into a full play-by-play record, adding
 * teams, players on court and the defense system from the game model. It reads the model at the
 * moment of the call, so it has to run before a later change of players, or the record would name
 * the wrong ones.
 */
import {
  type GameModel,
  getCourtPlayerRefs,
  getDefenseSystemByMarker,
  getOtherTeamMarker,
  getTeamIdByMarker,
  getTeamNameByMarker,
  type PlayByPlayRecord,
  toPlayerRef,
} from '../../stats-library';
import type { PlayByPlayEventArguments } from '../buffer/buffered-event.model';

/**
 * The caller does the counting; these numbers go into the record unchanged.
 */
type RecordNumbers = Pick<PlayByPlayRecord, 'orderId' | 'possessions' | 'possessionId'>;

/** Completes an event from the running game as it stands now. */
export function buildRecord(
  [
    teamMarker,
    { eventType, eventTime, phase },
    offenseSystem,
    offensePlayer,
    defensePlayer,
    assistant,
    executionPosition,
    shotLocation,
    important = false,
    gameSystem,
    defenseSystem,
  ]: PlayByPlayEventArguments,
  game: GameModel,
  { orderId, possessions, possessionId }: RecordNumbers,
): PlayByPlayRecord {
  // The other team counts as the defending one. Its current system is used only if the event
  // brings none.
  const otherTeam = getOtherTeamMarker(teamMarker);
  return {
    event: eventType,
    eventTime,
    orderId,
    teamMarker,
    teamId: getTeamIdByMarker(teamMarker, game),
    teamName: getTeamNameByMarker(teamMarker, game),
    possessions,
    possessionId,
    phase,
    offensePlayer: offensePlayer && toPlayerRef(offensePlayer),
    defensePlayer: defensePlayer && toPlayerRef(defensePlayer),
    assistantPlayer: assistant && toPlayerRef(assistant),
    offense: getCourtPlayerRefs(teamMarker, game),
    defense: getCourtPlayerRefs(otherTeam, game),
    defenseSystem: defenseSystem ?? getDefenseSystemByMarker(otherTeam, game),
    executionPosition,
    shotLocation,
    offenseSystem,
    important,
    gameSystem: gameSystem || undefined,
  };
}
