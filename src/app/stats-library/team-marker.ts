/*
 * Answers questions about one side of a game from its marker. The lookups by game share one
 * selector that picks the home or visitor team, and those about players read that team's current
 * field, so the answer follows the line-up the game holds at the time of the call. Players leave
 * as a reference of four fields, except where the full game player is asked for.
 */
import type { GameModel, GamePlayerModel, GameTeamModel } from './game.model';
import type { PlayerRef } from './play-by-play.model';
import type { DefenseSystem, TeamMarker } from './vocabulary';

function teamOf(marker: TeamMarker, game: GameModel): GameTeamModel {
  // Whatever is not 'HOME' ends up as the visitor, so there is no failing case here.
  return marker === 'HOME' ? game.home : game.visitor;
}

export function getOpponentTeamMarker(marker: TeamMarker): TeamMarker {
  return marker === 'HOME' ? 'VISITOR' : 'HOME';
}

export function getTeamIdByTeamMarker(marker: TeamMarker, game: GameModel): number {
  return teamOf(marker, game).id;
}

export function getTeamNameByTeamMarker(marker: TeamMarker, game: GameModel): string {
  return teamOf(marker, game).name;
}

export function getDefenseSystemByTeamMarker(marker: TeamMarker, game: GameModel): DefenseSystem {
  return teamOf(marker, game).defenseSystem;
}

/** The team's players on court, in court order. */
export function getTeamByTeamMarker(marker: TeamMarker, game: GameModel): PlayerRef[] {
  return teamOf(marker, game).currentField.map(mapGamePlayerToTeamStatsPlayer);
}

export function getGoalKeeperByTeamMarkerAsGamePlayer(
  marker: TeamMarker,
  game: GameModel,
  onlyInGoal = false,
): GamePlayerModel | undefined {
  // With onlyInGoal the goalkeeper must also hold slot 1. Without it the first 'gk' in court order
  // is taken, whatever his slot, and with no match the result is undefined.
  return teamOf(marker, game).currentField.find(
    ({ position, slotId }) => position === 'gk' && (!onlyInGoal || slotId === 1),
  );
}

export function getGoalKeeperByTeamMarker(marker: TeamMarker, game: GameModel): PlayerRef | undefined {
  const goalkeeper = getGoalKeeperByTeamMarkerAsGamePlayer(marker, game);
  return goalkeeper && mapGamePlayerToTeamStatsPlayer(goalkeeper);
}

export function mapGamePlayerToTeamStatsPlayer({ id, backNumber, name, position }: GamePlayerModel): PlayerRef {
  return { id, backNumber, name, position };
}

/* The running game knows them by shorter names. */
export {
  getDefenseSystemByTeamMarker as getDefenseSystemByMarker,
  getGoalKeeperByTeamMarkerAsGamePlayer as getCourtGoalkeeper,
  getOpponentTeamMarker as getOtherTeamMarker,
  getTeamByTeamMarker as getCourtPlayerRefs,
  getTeamIdByTeamMarker as getTeamIdByMarker,
  getTeamNameByTeamMarker as getTeamNameByMarker,
  mapGamePlayerToTeamStatsPlayer as toPlayerRef,
};
