/*
 * Types the taps that belong to an event as one union, told apart by `eventType`. `Payloads` is
 * the table from a tap's name to its data; `UiEventOf` turns a key of it into the full event, and
 * the unions and aliases below are read off that. A new tap starts as a new key in the table and
 * so joins `UiEvent` and `CommandUiEvent` by itself, while the selection and timed lists are kept
 * by hand. These are types alone, so no payload is checked at run time.
 */
import type { GameType } from '../api/model/game.model';
import type {
  EventTime,
  EventType,
  GamePlayerModel,
  GoalCell,
  Phase,
  ShootingPosition,
  Suspension,
  TeamMarker,
  TimeOutEvent,
} from '../stats-library';

export type GoalActionType = 'GOAL' | 'SAVE' | 'POST_OUT';

/** What a player on court can be given. */
export type CourtSuspension = Suspension | 'YELLOW_CARD';

/** Which list the suspended player was tapped in. Blue cards are in the red ones' list. */
export type SuspensionAction = '2_MIN' | 'RED_CARD';

/**
 * The prefix keeps these apart from a court player's cards: a plain 'YELLOW_CARD' can't be
 * assigned here.
 */
export type BenchSuspension =
  | 'SUSPENSION_TO_BENCH_2_MIN'
  | 'SUSPENSION_TO_BENCH_YELLOW_CARD'
  | 'SUSPENSION_TO_BENCH_RED_CARD'
  | 'SUSPENSION_TO_BENCH_BLUE_CARD';

export interface PlayerOfTeam {
  playerModel: GamePlayerModel;
  teamMarker: TeamMarker;
}

/** Where a replay starts. Live games have no video. */
export interface VideoPosition {
  /**
   * Both fields may be left out or null, so a reader has to allow for either.
   */
  videoSrc?: string | null;
  videoCurrentTime?: number | null;
}

/**
 * Unlike `VideoPosition`, both keys must be given, with null where there is no value. The source
 * is called `src` here and `videoSrc` there, so the one can't stand in for the other.
 */
interface Replay {
  src: string | null;
  videoCurrentTime: number | null;
}

/**
 * The zones are optional whatever `goalActionType` says: the type doesn't tie `postOutZone` to
 * 'POST_OUT', so a reader must check the zone itself. `playerScored` is required for a 'SAVE' too.
 */
export interface GoalPopupSavedPayload {
  goalActionType: GoalActionType;
  goalZone?: GoalCell;
  postOutZone?: GoalCell;
  playerAssist?: GamePlayerModel;
  executionPosition?: ShootingPosition;
  playerScored: GamePlayerModel;
  important: boolean;
  /** JSON text of the chosen tactical actions. */
  gameSystem?: string;
}

/**
 * A missing `requirePlayerSelect` reads as undefined and so counts as false in a plain condition.
 */
interface DoubleEventRequest extends VideoPosition {
  actionType: EventType;
  requirePlayerSelect?: boolean;
}

/**
 * Only the source action is certain. A reader can't count on an opponent, even after the popover
 * was saved.
 */
interface DoubleEvent {
  sourceAction: EventType;
  opponentPlayerSelected?: GamePlayerModel;
  executionPosition?: ShootingPosition;
  gameSystem?: string;
  suspensionActionType?: EventType;
}

/**
 * Names no player: the dispatcher keeps the selection that opened the action, and with it the
 * player.
 */
interface SuspensionChoice {
  suspensionSelected: CourtSuspension;
  gameSystem?: string;
}

/**
 * Repeats the card and the side of the bench tap, so the answer can be read without it; the video
 * position and the game type aren't repeated.
 */
interface BenchSuspensionServed {
  suspensionSelected: BenchSuspension;
  /** The court player who sits it out. */
  suspendedPlayer: GamePlayerModel;
  teamMarker: TeamMarker;
  executionPosition?: ShootingPosition;
}

/**
 * Opening and cancelling carry the same data. Saving adds `suspendedPlayer`, a field apart from
 * `playerModel`, and both are then required.
 */
interface SubstituteRequest extends PlayerOfTeam {
  suspensionAction: SuspensionAction;
}

/** What each tap that belongs to an event tells. */
interface Payloads {
  PLAYER_SELECTED: PlayerOfTeam;
  PLAYER_DESELECTED: PlayerOfTeam;
  SHOW_GOAL_POPUP: VideoPosition & {
    goalActionType: GoalActionType;
    homeTeamColor?: string;
    visitorTeamColor?: string;
  };
  SHOW_VIDEO_POPUP: Replay;
  SHOW_GAME_SYSTEM_POPUP: Replay;
  PLAYER_EXCHANGED: PlayerOfTeam;
  /**
   * undefined marks a tap without data. `UiEventOf` makes its payload optional, so `{ eventType:
   * 'GOAL_POPUP_CANCELED' }` is a complete event.
   */
  GOAL_POPUP_CANCELED: undefined;
  GOAL_POPUP_SAVED: GoalPopupSavedPayload;
  SHOW_DOUBLE_EVENT_POPUP: DoubleEventRequest;
  DOUBLE_EVENT_POPUP_CANCELED: undefined;
  DOUBLE_EVENT_POPUP_SAVED: DoubleEvent;
  PHASE_EVENT_SELECTED: { phaseSelected: Phase };
  SUSPENSION_EVENT_SELECTED: SuspensionChoice;
  SHOW_SUBSTITUTE_POPUP: SubstituteRequest;
  CANCEL_SUBSTITUTE_POPUP: SubstituteRequest;
  SUBSTITUTE_POPUP_SAVED: SubstituteRequest & { suspendedPlayer: GamePlayerModel };
  PASSIVE_BUTTON_SELECTED: undefined;
  PLAYER_SWAPPED: PlayerOfTeam;
  POS_1_SUSPENSION_POPUP_SAVED: { suspendedPlayer: GamePlayerModel; teamMarker: TeamMarker };
  PLAYER_SELECTED_LITE: PlayerOfTeam;
  PLAYER_DESELECTED_LITE: PlayerOfTeam;
  GOALKEEPER_SELECTED_LITE: PlayerOfTeam;
  GOALKEEPER_DESELECTED_LITE: PlayerOfTeam;
  PLAYER_SWAPPED_LITE: PlayerOfTeam;
  GOALKEEPER_SWAPPED_LITE: PlayerOfTeam;
  SHOW_DOUBLE_EVENT_POPUP_LITE: DoubleEventRequest;
  DOUBLE_EVENT_POPUP_CANCELED_LITE: undefined;
  DOUBLE_EVENT_POPUP_SAVED_LITE: DoubleEvent;
  SUSPENSION_EVENT_SELECTED_LITE: SuspensionChoice;
  /**
   * Takes the list, '2_MIN' or 'RED_CARD', and not the exact card as the suspension above does.
   */
  BRING_BACK_SUSPENSION_EVENT_LITE: { suspensionSelected: SuspensionAction; gameSystem?: string };
  /**
   * The slot is given by its number, and no player comes along.
   */
  SWAP_PLAYER_FOR_FREE_SLOT_EVENT_LITE: { slotId: number; teamMarker: TeamMarker };
  SUSPENSION_TO_BENCH_EVENT_SELECTED: VideoPosition & {
    suspensionSelected: BenchSuspension;
    teamMarker: TeamMarker;
    gameType: GameType;
  };
  DOUBLE_EVENT_POPUP_SUSPENSION_TO_BENCH_SAVED: BenchSuspensionServed;
  DOUBLE_EVENT_POPUP_SUSPENSION_TO_BENCH_SAVED_LITE: BenchSuspensionServed;
  TIMEOUT_EVENT: { timeOutEvent: TimeOutEvent; teamMarker: TeamMarker };
}

/**
 * A misspelt name in `SelectionEventType` fails to compile, since `UiEventOf` takes only keys of
 * the table. One in `TimedEventType` goes unnoticed and leaves its tap without a timestamp.
 */
type UiEventType = keyof Payloads;

/** All but the phase, which is only remembered, have a command. */
export type CommandEventType = Exclude<UiEventType, 'PHASE_EVENT_SELECTED'>;

/** These open an action, or end it without a result. */
export type SelectionEventType =
  | 'PLAYER_SELECTED'
  | 'PLAYER_DESELECTED'
  | 'PLAYER_SELECTED_LITE'
  | 'PLAYER_DESELECTED_LITE'
  | 'GOALKEEPER_SELECTED_LITE'
  | 'GOALKEEPER_DESELECTED_LITE';

/** These carry the game time of their tap. */
type TimedEventType =
  | SelectionEventType
  | 'PLAYER_EXCHANGED'
  | 'SHOW_SUBSTITUTE_POPUP'
  | 'CANCEL_SUBSTITUTE_POPUP'
  | 'SUBSTITUTE_POPUP_SAVED'
  | 'PLAYER_SWAPPED'
  | 'POS_1_SUSPENSION_POPUP_SAVED'
  | 'PLAYER_SWAPPED_LITE'
  | 'GOALKEEPER_SWAPPED_LITE'
  | 'SUSPENSION_TO_BENCH_EVENT_SELECTED'
  | 'TIMEOUT_EVENT';

/** The UI event of one type. */
export type UiEventOf<Type extends UiEventType> = { eventType: Type } & (Payloads[Type] extends undefined
  ? { payload?: undefined }
  : { payload: Payloads[Type] }) &
  (Type extends TimedEventType ? { timestamp: EventTime } : { timestamp?: undefined });

/** A tap on the tracking screen that belongs to an event of the game. */
export type UiEvent = { [Type in UiEventType]: UiEventOf<Type> }[UiEventType];

/**
 * Indexing the mapped type by its own keys gives a union of whole events, so a check of
 * `eventType` narrows the rest as well: after 'TIMEOUT_EVENT' the payload has a `timeOutEvent` and
 * the timestamp is an `EventTime`.
 */
export type CommandUiEvent = { [Type in CommandEventType]: UiEventOf<Type> }[CommandEventType];

/**
 * Each of these is also a timed type, which lets the dispatcher replace the timestamp of the open
 * selection with the video's.
 */
export type SelectionUiEvent = { [Type in SelectionEventType]: UiEventOf<Type> }[SelectionEventType];

/**
 * Resolves to `eventType: 'PLAYER_SELECTED'`, a `PlayerOfTeam` as payload and a required
 * timestamp.
 */
export type PlayerSelectedUiEvent = UiEventOf<'PLAYER_SELECTED'>;
export type PlayerExchangedUiEvent = UiEventOf<'PLAYER_EXCHANGED'>;
export type ShowDoubleEventPopupUiEvent = UiEventOf<'SHOW_DOUBLE_EVENT_POPUP'>;
export type DoubleEventPopupCanceledUiEvent = UiEventOf<'DOUBLE_EVENT_POPUP_CANCELED'>;
export type DoubleEventPopupSavedUiEvent = UiEventOf<'DOUBLE_EVENT_POPUP_SAVED'>;
/**
 * Has no timestamp and no command; the dispatcher only stores it.
 */
export type PhaseEventSelectedUiEvent = UiEventOf<'PHASE_EVENT_SELECTED'>;
export type SuspensionEventSelectedUiEvent = UiEventOf<'SUSPENSION_EVENT_SELECTED'>;
export type ShowSubstitutePopupUiEvent = UiEventOf<'SHOW_SUBSTITUTE_POPUP'>;
export type CancelSubstitutePopupUiEvent = UiEventOf<'CANCEL_SUBSTITUTE_POPUP'>;
export type SubstitutePopupSavedUiEvent = UiEventOf<'SUBSTITUTE_POPUP_SAVED'>;
export type PassiveButtonSelectedUiEvent = UiEventOf<'PASSIVE_BUTTON_SELECTED'>;
export type PlayerSwappedUiEvent = UiEventOf<'PLAYER_SWAPPED'>;
export type Pos1SuspensionPopupSavedUiEvent = UiEventOf<'POS_1_SUSPENSION_POPUP_SAVED'>;
export type PlayerSelectedLiteUiEvent = UiEventOf<'PLAYER_SELECTED_LITE'>;
export type PlayerDeselectedLiteUiEvent = UiEventOf<'PLAYER_DESELECTED_LITE'>;
export type GoalkeeperSelectedLiteUiEvent = UiEventOf<'GOALKEEPER_SELECTED_LITE'>;
export type GoalkeeperDeselectedLiteUiEvent = UiEventOf<'GOALKEEPER_DESELECTED_LITE'>;
export type PlayerSwappedLiteUiEvent = UiEventOf<'PLAYER_SWAPPED_LITE'>;
export type GoalkeeperSwappedLiteUiEvent = UiEventOf<'GOALKEEPER_SWAPPED_LITE'>;
export type ShowDoubleEventPopupLiteUiEvent = UiEventOf<'SHOW_DOUBLE_EVENT_POPUP_LITE'>;
export type DoubleEventPopupCanceledLiteUiEvent = UiEventOf<'DOUBLE_EVENT_POPUP_CANCELED_LITE'>;
export type DoubleEventPopupSavedLiteUiEvent = UiEventOf<'DOUBLE_EVENT_POPUP_SAVED_LITE'>;
export type SuspensionEventSelectedLiteUiEvent = UiEventOf<'SUSPENSION_EVENT_SELECTED_LITE'>;
export type BringBackSuspensionEventLiteUiEvent = UiEventOf<'BRING_BACK_SUSPENSION_EVENT_LITE'>;
export type SwapPlayerForFreeSlotEventLiteUiEvent = UiEventOf<'SWAP_PLAYER_FOR_FREE_SLOT_EVENT_LITE'>;
/**
 * The dispatcher keeps this tap in a field of its own, outside the list of slots.
 */
export type SuspensionToBenchEventSelectedUiEvent = UiEventOf<'SUSPENSION_TO_BENCH_EVENT_SELECTED'>;
/**
 * Carries no timestamp, unlike the bench tap it answers.
 */
export type DoubleEventPopupSuspensionToBenchSavedUiEvent = UiEventOf<'DOUBLE_EVENT_POPUP_SUSPENSION_TO_BENCH_SAVED'>;
export type DoubleEventPopupSuspensionToBenchSavedLiteUiEvent =
  UiEventOf<'DOUBLE_EVENT_POPUP_SUSPENSION_TO_BENCH_SAVED_LITE'>;
export type TimeoutUiEvent = UiEventOf<'TIMEOUT_EVENT'>;

/** What the tracking panels follow. */
export type UiEventState = 'INITIAL' | 'EVENT_OPEN' | 'EVENT_RESET';
