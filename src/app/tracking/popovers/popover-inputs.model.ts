import type { Subject } from 'rxjs';
import type { BenchSuspension, GoalActionType, VideoPosition } from '../../game-engine/ui-event.model';
import type { GameType } from '../../api/model/game.model';
import type { EventTime, EventType, GamePlayerModel, GameTeamModel, TeamMarker } from '../../stats-library';

/** Completes a shot. */
export interface GoalPopoverInputs extends VideoPosition {
  player: GamePlayerModel;
  /** The shooter's team mates on court. */
  fieldTeam: GamePlayerModel[];
  team: GameTeamModel;
  teamMarker: TeamMarker;
  goalActionType: GoalActionType;
  homeTeamColor?: string;
  visitorTeamColor?: string;
}

/** Asks for the other player of an event, or for who sits out a bench member's suspension. */
export interface DoubleEventPopoverInputs extends VideoPosition {
  fieldPlayers: GamePlayerModel[];
  /** The team whose players are offered, with its marker. */
  opponentTeam: GameTeamModel;
  teamMarker: TeamMarker;
  requirePlayerSelect?: boolean;
  sourceEvent?: EventType;
  isSuspensionToTheBench?: boolean;
  sourceSuspensionEvent?: BenchSuspension;
}

/** A goalkeeper came in for a suspended player: who leaves the court for him? */
export interface GoalkeeperSubstitutePopoverInputs {
  fieldPlayers: GamePlayerModel[];
  selectedPlayer: GamePlayerModel;
  team: GameTeamModel;
  teamMarker: TeamMarker;
  eventTime: EventTime;
}

/** Who comes on once a suspension is over? */
export interface SubstitutePopoverInputs {
  team: GameTeamModel;
  eventTime: EventTime;
  teamMarker: TeamMarker;
  suspensionAction: EventType;
  selectedSuspendedPlayer: Pick<GamePlayerModel, 'id'>;
  /** Off while a suspension is deleted from a video game: the answer then goes to `returnSubject`. */
  isRegularMode: boolean;
  /** Completes without an answer when the bench has nobody to offer. */
  returnSubject?: Subject<number>;
}

export interface LastEventVideoInputs {
  src: string | null;
  videoCurrentTime: number | null;
}

/** What was a member of a team's bench given? */
export interface BenchSuspensionPopoverInputs extends VideoPosition {
  gameType: GameType;
  teamMarker: TeamMarker;
  eventTime: EventTime;
}

/** Does the goalkeeper of the other team come back? */
export interface EmptyGoalPopoverInputs {
  /** The team with the ball. */
  teamMarker: TeamMarker;
}

/** Is this player's suspension over? */
export interface EndOfSuspensionPopoverInputs {
  gamePlayer: GamePlayerModel;
  teamMarker: TeamMarker;
}
