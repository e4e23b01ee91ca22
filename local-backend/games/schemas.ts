/*
 * Describes the bodies that carry games, results, events and play times to the back end. Groups of
 * fields are spread into several schemas, so a change to one reaches each body that includes it.
 * Most field names are also column names, because the store spreads sent records into its inserts.
 */
import { flag, list, number, orNone, record, text, whole } from '../schemas';

const oneOf = (...values: string[]) => ({ enum: values });

/**
 * Events and play times share these five, and both tables have a column for each.
 */
const clockFields = {
  timestamp: text,
  halftime: text,
  secondsSinceStartOfGame: number,
  secondsSinceHalftime: number,
  minutesSinceHalftime: number,
};
const playByPlayFields = {
  ...clockFields,
  event: text,
  teamMarker: oneOf('HOME', 'VISITOR'),
  teamId: whole,
  teamName: text,
  possessions: whole,
  possessionId: whole,
  phase: text,
  offensePlayer: orNone(whole),
  defensePlayer: orNone(whole),
  assistantPlayer: orNone(whole),
  offense: text,
  defense: text,
  offenseSystem: text,
  defenseSystem: text,
  executionPosition: orNone(text),
  shotLocation: orNone(text),
  important: flag,
  gameSystem: orNone(text),
  videoTimestamp: orNone(number),
  eventDuration: orNone(number),
};
/**
 * Kept out of the common event fields because edits, which go by id, don't carry it.
 */
const orderId = { ...whole, minimum: 1 };

export const playByPlayList = list(
  record({ ...playByPlayFields, id: orNone(whole), orderId }, ['orderId', 'event', 'teamMarker']),
);
export const playTimeList = list(
  record({ ...clockFields, orderId, event: text, playerId: whole }, ['orderId', 'event', 'playerId']),
);
/**
 * `removeVideoCut` has no column: editedFields takes it out and uses it to tell a cut from a
 * correction.
 */
export const editedPlayByPlayList = list(record({ ...playByPlayFields, id: whole, removeVideoCut: flag }, ['id']));

const recordLists = { playByPlayDto: playByPlayList, playTimeDto: playTimeList };
/** What both a whole game and a result tell. */
const progressFields = {
  goalsHome: orNone(whole),
  goalsVisitor: orNone(whole),
  firstHalfEnded: flag,
  secondHalfEnded: flag,
  gameEnded: flag,
  gameStatus: oneOf('scheduled', 'started', 'saved', 'ended'),
  gameModelSnapshot: text,
};

/**
 * The names listed at the end are the columns without a default that createGame doesn't fill
 * itself.
 */
export const gameBody = record(
  {
    ...progressFields,
    ...recordLists,
    date: text,
    home: text,
    visitor: text,
    homeId: whole,
    visitorId: whole,
    gameType: oneOf('COMPLETE_MODE', 'LITE_MODE'),
    gameMode: oneOf('LIVE_MODE', 'POST_LIVE_VIDEO_MODE'),
    trackers: list(whole),
    versionNumber: text,
    videoUrl: orNone(text),
  },
  ['date', 'home', 'visitor', 'homeId', 'visitorId', 'gameType', 'gameMode', 'gameStatus'],
);

/**
 * Entries may hold anything here; cleanFigures turns unusable figures into 0 when they are saved.
 */
const statistics = list({ type: 'object' });
/** `homeId` marks a whole game, sent when a scheduled game starts or a video game goes on. */
export const resultBody = record({
  ...progressFields,
  ...recordLists,
  folderId: orNone(whole),
  playerStatsDto: statistics,
  teamStatsDto: statistics,
  lineupStatsDto: statistics,
  homeId: whole,
  date: text,
  versionNumber: text,
});
