/*
 * Describes the HTTP endpoints of the API as tables of typed operations, one table per area. Each
 * entry comes from a verb helper that gets an argument tuple and a result type as type parameters,
 * then a URL template and options saying where the arguments go. Values for the {placeholders},
 * the query and the body all arrive as one positional list, so the tuple, the template and the
 * option strings have to agree. Tuple labels and result types are erased at compile time, which is
 * why the names are repeated as strings. The helper calls run once, when the module loads.
 */
import type { Account, AccountEquipo, Season } from './model/account.model';
import type { Draft } from './model/draft';
import type { GameSystemAction, GameSystemCategory, GameSystemEnabledDto } from './model/game-system.model';
import type {
  AdminGameDto,
  FilePartsConfirmDto,
  FilePropsDto,
  GameDto,
  GameFolderDto,
  GameHeadDto,
  GameTrackersDto,
  GameType,
  PlayByPlayDto,
  PlayTimeDto,
  SeasonGameDto,
  StoredGameDto,
  TrackerDto,
  UpdateGameResultDto,
  XpsTransferDto,
} from './model/game.model';
import type {
  CreateUserDto,
  EmailDto,
  LoginDto,
  LoginWithRefresherDto,
  ResetPasswordDto,
  TokenPair,
  UpdateUserDto,
  User,
  VerificationDto,
} from './model/registration.model';
import type { ScoutingClipDto, ScoutingPlaylistDto, WatchlistFolderDto } from './model/scouting.model';
import type {
  DashboardGameOption,
  DashboardPlayerOption,
  DashboardTeamOption,
  PlayerGameStats,
  PlayerScoreGameStats,
  PlayerStatsAggregate,
  TeamEssentialGame,
  TeamGameStats,
  TeamStatsAggregate,
} from './model/statistics.model';
import type { TeamDto } from './model/team.model';
import { get, patch, post, put, remove } from './operation';

/**
 * Ids may be numbers or strings because they end up as text in a URL. Since every id has this same
 * type, the compiler does not notice two ids passed in the wrong order.
 */
type Id = number | string;
/**
 * Null lets a caller leave out an optional text and still fill a later position in the argument
 * list.
 */
type Text = string | null;
/**
 * Has three states, so null (not given) stays distinct from an explicit false.
 */
type Flag = boolean | null;
/**
 * Keeps 0 apart from null: 0 is an amount, null means none was given.
 */
type Amount = number | null;
/**
 * Leading pair for routes of the form /user/{uid}/account-equipo/{aid}. Here aid identifies an
 * account-equipo, not an account. Spreading it first, as in [...TeamAccount, gid: Id], gives the
 * order uid, aid, gid, which matches the order of the placeholders.
 */
type TeamAccount = [uid: Id, aid: Id];

const registration = '/api/v1/registration';

/**
 * Entries marked isPublic include login, registration and password recovery, which a user needs
 * before holding a TokenPair. The isRead flag overrides what the verb suggests: the login and
 * impersonation calls are POSTs that set it to true. Routes with /tenant/{name} take the tenant
 * name as first argument and the body after it. Blocking and deleting a user both go through
 * remove and differ only in the path, /block/user/{uid} against /user/{id}.
 * registrationControllerGetAccountEquiposByIds takes no arguments and is typed to return users.
 */
export const registrationOperations = {
  registrationControllerBlockUser: remove<[uid: Id], void>(`${registration}/block/user/{uid}`),
  registrationControllerCheckIfUserAddressIsAvailable: post<[name: string, checkIfAvailableDto: object], unknown>(
    `${registration}/check/tenant/{name}`,
    { body: 'checkIfAvailableDto', isPublic: true },
  ),
  registrationControllerDeleteUser: remove<[id: Id], void>(`${registration}/user/{id}`),
  registrationControllerFindUserById: get<[id: Id], User>(`${registration}/user/{id}`),
  registrationControllerGetAccountEquiposByIds: get<[], User[]>(`${registration}/users`),
  registrationControllerImpersonate: post<[uid: Id], TokenPair>(`${registration}/impersonate/user/{uid}`, {
    isRead: true,
  }),
  registrationControllerLogin: post<[name: string, loginDto: LoginDto], TokenPair>(
    `${registration}/login/tenant/{name}`,
    { body: 'loginDto', isPublic: true, isRead: true },
  ),
  registrationControllerLoginWithRefresher: post<[loginWithRefresherDto: LoginWithRefresherDto], TokenPair>(
    `${registration}/loginwithrefresher`,
    { body: 'loginWithRefresherDto', isPublic: true, isRead: true },
  ),
  registrationControllerRegisterForNewsLetter: post<[name: string, createNewsletterEntryDto: object], unknown>(
    `${registration}/register4newsletter/tenant/{name}`,
    { body: 'createNewsletterEntryDto', isPublic: true, accept: [] },
  ),
  registrationControllerRegisterUser: post<[name: string, createUserDto: CreateUserDto], TokenPair>(
    `${registration}/register/tenant/{name}`,
    { body: 'createUserDto', isPublic: true },
  ),
  registrationControllerResetPassword: post<[resetPasswordDto: ResetPasswordDto], void>(
    `${registration}/changepassword`,
    { body: 'resetPasswordDto', isPublic: true, accept: [] },
  ),
  registrationControllerResetRequestPassword: post<[name: string, emailDto: EmailDto], void>(
    `${registration}/recover/tenant/{name}`,
    { body: 'emailDto', isPublic: true, accept: [] },
  ),
  registrationControllerSsoEhf: post<[ehfSsoRequestDto: object], unknown>(`${registration}/sso/ehf`, {
    body: 'ehfSsoRequestDto',
    isPublic: true,
  }),
  registrationControllerUpdateUser: put<[id: Id, updateUserDto: UpdateUserDto], User>(`${registration}/user/{id}`, {
    body: 'updateUserDto',
  }),
  registrationControllerVerifyLogin: post<[verificationDto: VerificationDto], void>(`${registration}/verify`, {
    body: 'verificationDto',
    isPublic: true,
    accept: [],
  }),
};

/**
 * Used both as a prefix and as a complete path: posting to it unchanged creates an account without
 * naming a user.
 */
const accounts = '/api/v1/accounts';

/**
 * In this table aid fills /account/{aid} and eid fills /equipo/{eid}, whereas in TeamAccount aid
 * is the account-equipo itself. The tuples therefore spell out uid and aid instead of spreading
 * TeamAccount, and an id taken from one kind of route does not fit the other. Creating calls for
 * accounts and equipos mostly take a Draft, while updates take the full type plus the id as a
 * separate argument. accountHandlerControllerUpdateAccountName has no body; the new name travels
 * as a path segment.
 */
export const externalAccountOperations = {
  accountHandlerControllerCreateAccountForUser: post<[uid: Id, createAccountDto: { name: string }], Account>(
    `${accounts}/user/{uid}/account`,
    { body: 'createAccountDto' },
  ),
  accountHandlerControllerCreateAccount: post<[manageAccountDto: Draft<Account>], Account>(accounts, {
    body: 'manageAccountDto',
  }),
  accountHandlerControllerUpdateAccount: put<[id: Id, manageAccountDto: Account], Account>(`${accounts}/{id}`, {
    body: 'manageAccountDto',
  }),
  accountHandlerControllerUpdateAccountName: put<[id: Id, name: string], void>(`${accounts}/{id}/{name}`),
  accountHandlerControllerGetAccounts: get<[uid: Id], Account[]>(`${accounts}/user/{uid}`),
  accountHandlerControllerGetAccountEquipos: get<[uid: Id, aid: Id], AccountEquipo[]>(
    `${accounts}/user/{uid}/account/{aid}/equipos`,
  ),
  accountHandlerControllerGetAccountEquiposByIds: get<[aeIds: string], AccountEquipo[]>(`${accounts}/account-equipos`, {
    query: ['aeIds'],
  }),
  accountHandlerControllerPostAccountEquipo: post<
    [uid: Id, aid: Id, adminAccountEquipoDto: Draft<AccountEquipo>],
    AccountEquipo
  >(`${accounts}/user/{uid}/account/{aid}/equipo`, { body: 'adminAccountEquipoDto' }),
  accountHandlerControllerPutAccountEquipo: put<
    [uid: Id, aid: Id, eid: Id, adminAccountEquipoDto: AccountEquipo],
    AccountEquipo
  >(`${accounts}/user/{uid}/account/{aid}/equipo/{eid}`, { body: 'adminAccountEquipoDto' }),
};

const admin = '/api/v1/admin';

/**
 * The lists are read in slices, so skip and take are required: skip 40 with take 20 asks for the
 * third page of 20. The trailing question mark in a query name pairs with an optional tuple
 * element. Arguments are positional, so a search for games by dateFrom alone still has to pass
 * null for filter: (0, 20, null, from).
 */
export const adminOperations = {
  adminControllerFindUsers: get<[skip: number, take: number, filter?: Text], User[]>(`${admin}/users`, {
    query: ['skip', 'take', 'filter?'],
  }),
  adminControllerFindAccounts: get<[skip: number, take: number, filter?: Text], Account[]>(`${admin}/accounts`, {
    query: ['skip', 'take', 'filter?'],
  }),
  adminControllerFindGames: get<
    [skip: number, take: number, filter?: Text, dateFrom?: Text, dateTo?: Text],
    AdminGameDto[]
  >(`${admin}/games`, { query: ['skip', 'take', 'filter?', 'dateFrom?', 'dateTo?'] }),
};

/**
 * A complete path rather than a prefix. It carries no uid or aid; the game is addressed by its id
 * together with a hash.
 */
const publicGame = '/api/v1/games/{id}/token/{hash}';

/**
 * Both entries share one path and differ by verb. Only the GET has a typed result; the POST yields
 * unknown, so its callers must narrow the value before using it.
 */
export const externalGameOperations = {
  gameHandlerControllerGetGameByHash: get<[id: Id, hash: string], StoredGameDto>(publicGame, { isPublic: true }),
  gameHandlerControllerGetGameByHashDeprecated: post<[id: Id, hash: string], unknown>(publicGame, { isPublic: true }),
};

/**
 * The path ends in transferstatus, but calling it triggers a transfer, so it is no substitute for
 * a harmless status poll. Setting isRead to false is what tells this GET apart from the ordinary
 * reading ones.
 */
export const externalXpsOperations = {
  /** Sends the game's data to XPS, although it is a GET. */
  xpsHandlerControllerSendGameDataToXpsWithGetResponse: get<[...TeamAccount, gid: Id], XpsTransferDto>(
    '/api/v1/xps/user/{uid}/account-equipo/{aid}/game/{gid}/transferstatus',
    { isRead: false },
  ),
};

/**
 * Root for the routes of one account-equipo, and itself the path for reading that account-equipo.
 * Its placeholders come in the order of TeamAccount, so a change to one has to be made in the
 * other.
 */
const teamAccount = '/api/v1/account-equipos/user/{uid}/account-equipo/{aid}';
/**
 * Used unchanged to read and to delete a game; the other game routes append a segment such as /pbp
 * or /result.
 */
const game = `${teamAccount}/game/{gid}`;
/**
 * Singular form, used for saving and updating. The list route appends a bare s, so `${folders}s`
 * ends in /season/{sid}/game-folders. That list operation also takes its arguments as uid, sid,
 * aid, while the path has uid, aid, sid; its places option records the argument order, and without
 * it sid and aid could trade places unnoticed, both being Id.
 */
const folders = `${teamAccount}/season/{sid}/game-folder`;
/**
 * Creating a category posts here; updating and deleting append /{gscid}.
 */
const category = `${teamAccount}/game-system-category`;
/**
 * Entries inside one category. The {gid} appended to this path identifies a game system entry, not
 * a game as in the game path. Argument order differs between the two operations that use it:
 * updating takes gid before gscid and needs places to say so, while deleting takes gscid before
 * gid, as the path does. Swapping them compiles.
 */
const action = `${category}/{gscid}/game-system`;

/**
 * Arguments of a route that needs nothing beyond the game. Routes with more spread it first, for
 * example [...Game, newDate: string], so that uid, aid and gid keep their positions.
 */
type Game = [...TeamAccount, gid: Id];

/**
 * A video upload spans several entries: start-upload returns videoUploadId, which is passed on as
 * uploadId with a partId to get a videoUploadUrl for that part, and confirm-upload then takes the
 * FilePartsConfirmDto. Play-by-play records use one path, where POST adds and PUT updates. Changes
 * to game system categories and entries return a list of categories, not just the changed item.
 * accountEquipoHandlerControllerRequestCsvReply is public and takes no uid or aid, only the game,
 * a token and the answer. An empty accept occurs on void and unknown results, but not on every
 * void one.
 */
export const externalAccountEquipoOperations = {
  accountEquipoHandlerControllerGetGame: get<Game, StoredGameDto>(game),
  accountEquipoHandlerControllerReadGames: get<
    [...TeamAccount, sid: Id, gameFolderId?: Text, firstInvolvedTeam?: Text, secondInvolvedTeam?: Text, date?: Text],
    SeasonGameDto[]
  >(`${teamAccount}/season/{sid}/games`, {
    query: ['gameFolderId?', 'firstInvolvedTeam?', 'secondInvolvedTeam?', 'date?'],
  }),
  accountEquipoHandlerControllerReadScheduledGames: get<TeamAccount, GameHeadDto[]>(`${teamAccount}/games/scheduled`),
  accountEquipoHandlerControllerSaveGame: post<[...TeamAccount, gameDto: GameDto], StoredGameDto>(
    `${teamAccount}/game`,
    { body: 'gameDto' },
  ),
  accountEquipoHandlerControllerDeleteGame: remove<Game, void>(game),
  accountEquipoHandlerControllerPatchGameDate: patch<[...Game, newDate: string], void>(`${game}/date/{newDate}`),
  accountEquipoHandlerControllerPatchGameTrackers: patch<[...Game, gameTrackersDto: GameTrackersDto], void>(
    `${game}/trackers`,
    { body: 'gameTrackersDto' },
  ),
  accountEquipoHandlerControllerAddPlayByPlayRecords: post<[...Game, playByPlayDto: PlayByPlayDto[]], void>(
    `${game}/pbp`,
    { body: 'playByPlayDto', accept: [] },
  ),
  accountEquipoHandlerControllerUpdatePlayByPlayRecords: put<[...Game, playByPlayDto: PlayByPlayDto[]], void>(
    `${game}/pbp`,
    { body: 'playByPlayDto', accept: [] },
  ),
  accountEquipoHandlerControllerAddPlayTimeRecords: post<[...Game, playTimeDto: PlayTimeDto[]], void>(`${game}/ptm`, {
    body: 'playTimeDto',
    accept: [],
  }),
  /** A scheduled game starts, and a video game goes on, by sending the whole game instead of a result. */
  accountEquipoHandlerControllerUpdateGameResult: post<
    [...Game, updateGameResultDto: UpdateGameResultDto | GameDto],
    void
  >(`${game}/result`, { body: 'updateGameResultDto', accept: [] }),
  accountEquipoHandlerControllerStartUploadGameVideo: post<
    [...Game, filePropsDto: FilePropsDto],
    { videoUploadId: string }
  >(`${game}/video/start-upload`, { body: 'filePropsDto' }),
  accountEquipoHandlerControllerUploadGameVideo: post<
    [...Game, uploadId: string, partId: Id, filePropsDto: FilePropsDto],
    { videoUploadUrl: string }
  >(`${game}/video/{uploadId}/{partId}`, { body: 'filePropsDto' }),
  accountEquipoHandlerControllerUploadGameVideoConfirm: post<[...Game, filePartsConfirmDto: FilePartsConfirmDto], void>(
    `${game}/video/confirm-upload`,
    { body: 'filePartsConfirmDto' },
  ),
  accountEquipoHandlerControllerUploadGameVideoScheduleCut: post<Game, StoredGameDto>(`${game}/video/schedule-cut`),
  accountEquipoHandlerControllerRequestGameCsv: post<Game, void>(`${game}/request-csv`, { accept: [] }),
  accountEquipoHandlerControllerRequestCsvConsume: post<Game, void>(`${game}/request-csv-consume`, { accept: [] }),
  accountEquipoHandlerControllerRequestCsvReply: get<[gid: Id, token: string, confirm: string], unknown>(
    '/api/v1/account-equipos/game/{gid}/request-csv-reply/{token}/{confirm}',
    { isPublic: true, isRead: false, accept: [] },
  ),

  accountEquipoHandlerControllerGetAccountEquipos: get<[uid: Id], AccountEquipo[]>(
    '/api/v1/account-equipos/user/{uid}',
  ),
  accountEquipoHandlerControllerGetAccountEquipo: get<TeamAccount, AccountEquipo>(teamAccount),
  accountEquipoHandlerControllerGetTeams: get<TeamAccount, TeamDto[]>(`${teamAccount}/teams`),
  accountEquipoHandlerControllerCreateTeam: post<[...TeamAccount, teamDto: TeamDto], TeamDto>(`${teamAccount}/team`, {
    body: 'teamDto',
  }),
  accountEquipoHandlerControllerUpdateTeam: put<[...TeamAccount, tid: Id, teamDto: TeamDto], TeamDto>(
    `${teamAccount}/team/{tid}`,
    { body: 'teamDto' },
  ),
  /** Moves the player, although it is a GET. */
  accountEquipoHandlerControllerChangePlayerTeam: get<[...TeamAccount, pid: Id, tid: Id], void>(
    `${teamAccount}/player-transfer/{pid}/{tid}`,
    { isRead: false, accept: [] },
  ),
  accountEquipoHandlerControllerGetTrackers: get<TeamAccount, TrackerDto[]>(`${teamAccount}/trackers`),
  accountEquipoHandlerControllerReadSeasons: get<TeamAccount, Season[]>(`${teamAccount}/seasons`),
  accountEquipoHandlerControllerSaveSeason: post<[...TeamAccount, seasonDto: Draft<Season>], Season>(
    `${teamAccount}/season`,
    { body: 'seasonDto' },
  ),
  accountEquipoHandlerControllerUpdateSeason: put<[...TeamAccount, sid: Id, seasonDto: Season], Season>(
    `${teamAccount}/season/{sid}`,
    { body: 'seasonDto' },
  ),
  accountEquipoHandlerControllerReadGameFolders: get<[uid: Id, sid: Id, aid: Id], GameFolderDto[]>(`${folders}s`, {
    places: ['uid', 'sid', 'aid'],
  }),
  accountEquipoHandlerControllerSaveGameFolder: post<
    [...TeamAccount, sid: Id, gameFolderDto: Draft<GameFolderDto>],
    void
  >(folders, { body: 'gameFolderDto' }),
  accountEquipoHandlerControllerUpdateGameFolder: put<
    [...TeamAccount, sid: Id, fid: Id, gameFolderDto: GameFolderDto],
    void
  >(`${folders}/{fid}`, { body: 'gameFolderDto' }),
  accountEquipoHandlerControllerGetGameSystem: get<TeamAccount, GameSystemCategory[]>(`${teamAccount}/game-system`),
  accountEquipoHandlerControllerDeleteAllGameSystem: remove<TeamAccount, GameSystemCategory[]>(
    `${teamAccount}/game-system`,
  ),
  /** Creates the default categories, although it is a GET. */
  accountEquipoHandlerControllerCreateDefaultGameSystem: get<TeamAccount, GameSystemCategory[]>(
    `${teamAccount}/default-game-system`,
    { isRead: false },
  ),
  accountEquipoHandlerControllerCreateGameSystemCategory: post<
    [...TeamAccount, gameSystemCategoryDto: Draft<GameSystemCategory>],
    GameSystemCategory[]
  >(category, { body: 'gameSystemCategoryDto' }),
  accountEquipoHandlerControllerUpdateGameSystemCategory: put<
    [...TeamAccount, gscid: Id, gameSystemCategoryDto: GameSystemCategory],
    GameSystemCategory[]
  >(`${category}/{gscid}`, { body: 'gameSystemCategoryDto' }),
  accountEquipoHandlerControllerDeleteGameSystemCategory: remove<[...TeamAccount, gscid: Id], GameSystemCategory[]>(
    `${category}/{gscid}`,
  ),
  accountEquipoHandlerControllerCreateGameSystem: post<
    [...TeamAccount, gscid: Id, gameSystemDto: Draft<GameSystemAction>],
    GameSystemCategory[]
  >(action, { body: 'gameSystemDto' }),
  accountEquipoHandlerControllerUpdateGameSystem: put<
    [...TeamAccount, gid: Id, gscid: Id, gameSystemDto: GameSystemAction],
    GameSystemCategory[]
  >(`${action}/{gid}`, { places: ['uid', 'aid', 'gid', 'gscid'], body: 'gameSystemDto' }),
  accountEquipoHandlerControllerDeleteGameSystem: remove<[...TeamAccount, gscid: Id, gid: Id], GameSystemCategory[]>(
    `${action}/{gid}`,
  ),
  accountEquipoHandlerControllerGetAccountGameSystemFlag: get<TeamAccount, GameSystemEnabledDto>(
    `${teamAccount}/game-system-flag`,
  ),
  accountEquipoHandlerControllerUpdateAccountGameSystemFlag: put<
    [...TeamAccount, gameSystemEnabledDto: GameSystemEnabledDto],
    GameSystemEnabledDto
  >(`${teamAccount}/game-system-flag`, { body: 'gameSystemEnabledDto' }),
};

/**
 * Has the same two placeholders as teamAccount under another prefix, so TeamAccount fits here too.
 */
const stats = '/api/v1/stats/user/{uid}/account-equipo/{aid}';
/**
 * Shared by the two per-player operations, so a change affects both and needs the same change in
 * PerPlayer. The order here differs from the tuple: required names come first in the tuple, then
 * the optional ones, each group in the order listed here. Thus gameIds and isScouting precede
 * playerIds in a call, although playerIds is listed first.
 */
const perPlayer = {
  query: ['playerIds?', 'gameIds', 'playerPosition?', 'minutesPlayed?', 'gamesPlayed?', 'isScouting', 'iframeToken?'],
};
/**
 * Shared by the scouting searches by team and by player. returnEventsWithoutVideo is listed last
 * but has no question mark, so in ClipSearch it moves up to second place, right after gameIds.
 */
const clipSearch = {
  query: [
    'gameIds',
    'invertTarget?',
    'disableTeamFilter?',
    'requireDefensePlayer?',
    'targetAssist?',
    'eventNames?',
    'defenseSystem?',
    'offenseSystem?',
    'phase?',
    'executionPosition?',
    'shotLocation?',
    'gameSystem?',
    'minSecondsSinceStartOfGame?',
    'maxSecondsSinceStartOfGame?',
    'returnEventsWithoutVideo',
  ],
};

/**
 * Team and Player have the same structure and differ only in a label, so the compiler accepts one
 * for the other. What counts is the template: use Team with {tid} and Player with {pid}.
 */
type Team = [...TeamAccount, tid: Id];
type Player = [...TeamAccount, pid: Id];
/**
 * Both elements are required, so this has to be spread before any optional element; TypeScript
 * rejects a required element after an optional one. Several game ids travel in one string rather
 * than an array.
 */
type Games = [gameIds: string, isScouting: boolean];
/**
 * In the call (5, 8, ids, false, null, position), 5 and 8 fill uid and aid, ids and false fill
 * gameIds and isScouting, null skips playerIds, and position becomes playerPosition.
 */
type PerPlayer = [
  ...TeamAccount,
  ...Games,
  playerIds?: Text,
  playerPosition?: Text,
  minutesPlayed?: Amount,
  gamesPlayed?: Amount,
  iframeToken?: Text,
];
/**
 * Thirteen optional filters follow the two required values, and a later one can only be reached by
 * filling those before it. After the three ids of Team, minSecondsSinceStartOfGame is the
 * seventeenth argument: 3 ids, 2 required values and 11 earlier filters. Seven neighbouring
 * filters are all Text, so a shifted argument among them still compiles; keep the order in step
 * with clipSearch.
 */
type ClipSearch = [
  gameIds: string,
  returnEventsWithoutVideo: boolean,
  invertTarget?: Flag,
  disableTeamFilter?: Flag,
  requireDefensePlayer?: Flag,
  targetAssist?: Flag,
  eventNames?: Text,
  defenseSystem?: Text,
  offenseSystem?: Text,
  phase?: Text,
  executionPosition?: Text,
  shotLocation?: Text,
  gameSystem?: Text,
  minSecondsSinceStartOfGame?: Amount,
  maxSecondsSinceStartOfGame?: Amount,
];

/**
 * Where a query mixes required and optional names, the arguments follow the required-first order.
 * For teamsright the query begins with playerPosition, yet the call passes gameIds and isScouting
 * right after tid. iframeToken, where an operation has it, is the last argument, so earlier
 * optional values must be filled with null to reach it. The scouting clip searches do not take it.
 * /team/games has no {tid}; its teams and seasons go into the query as teamIds and seasonIds.
 */
export const externalStatsOperations = {
  statsHandlerControllerGetTeamNames: get<
    [...TeamAccount, gameType: GameType, iframeToken?: Text],
    DashboardTeamOption[]
  >(`${stats}/teams`, { query: ['gameType', 'iframeToken?'] }),
  statsHandlerControllerGetPlayerNames: get<[...Team, gameType: GameType, iframeToken?: Text], DashboardPlayerOption[]>(
    `${stats}/team/{tid}/players`,
    { query: ['gameType', 'iframeToken?'] },
  ),
  statsHandlerControllerGetGamesDescByTeam: get<
    [...TeamAccount, teamIds: string, seasonIds: string, gameType: GameType, isScouting: boolean, iframeToken?: Text],
    DashboardGameOption[]
  >(`${stats}/team/games`, { query: ['teamIds', 'seasonIds', 'gameType', 'isScouting', 'iframeToken?'] }),
  statsHandlerControllerGetTeamStatisticsByGamesAggregate: get<
    [...Team, ...Games, selectOpponent?: Flag, iframeToken?: Text],
    TeamStatsAggregate
  >(`${stats}/team/{tid}/teamstatsaggregate`, { query: ['gameIds', 'selectOpponent?', 'isScouting', 'iframeToken?'] }),
  statsHandlerControllerGetTeamsStatisticsByTeamAndGames: get<[...Team, ...Games, iframeToken?: Text], TeamGameStats[]>(
    `${stats}/team/{tid}/team`,
    { query: ['gameIds', 'isScouting', 'iframeToken?'] },
  ),
  statsHandlerControllerGetPlayerStatisticsAggregatedByTeamAndGame: get<
    [...Team, ...Games, playerPosition?: Text, minutesPlayed?: Amount, gamesPlayed?: Amount, iframeToken?: Text],
    PlayerStatsAggregate[]
  >(`${stats}/team/{tid}/teamsright`, {
    query: ['playerPosition?', 'minutesPlayed?', 'gamesPlayed?', 'gameIds', 'isScouting', 'iframeToken?'],
  }),
  statsHandlerControllerGetTopTenPlayersByTeamAndGame: get<
    [...Team, gameIds: string, iframeToken?: Text],
    PlayerStatsAggregate[]
  >(`${stats}/team/{tid}/top10players`, { query: ['gameIds', 'iframeToken?'] }),
  statsHandlerControllerGetLast6TeamEssentialsForPhaseAndPace: get<
    [...Team, gameType: GameType, iframeToken?: Text],
    TeamEssentialGame[]
  >(`${stats}/team/{tid}/essential-games`, { query: ['gameType', 'iframeToken?'] }),
  statsHandlerControllerGetPlayerStatsByGames: get<PerPlayer, PlayerGameStats[]>(`${stats}/playerstats`, perPlayer),
  statsHandlerControllerGetPlayerScoreStatsByGames: get<PerPlayer, PlayerScoreGameStats[]>(
    `${stats}/playerscorestats`,
    perPlayer,
  ),
  statsHandlerControllerGetPlayerStatsByGamesAggregate: get<
    [...Player, ...Games, iframeToken?: Text],
    PlayerStatsAggregate
  >(`${stats}/player/{pid}/playerstatsaggregate`, { query: ['gameIds', 'isScouting', 'iframeToken?'] }),
  statsHandlerControllerGetMultipleTeamsAggregateStatsForTotals: get<
    [...TeamAccount, ...Games, teamIds: string, iframeToken?: Text],
    TeamStatsAggregate[]
  >(`${stats}/multiteamstotal`, { query: ['gameIds', 'isScouting', 'teamIds', 'iframeToken?'] }),
  statsHandlerControllerGetMultiplePlayerAggregateStatsForTotals: get<
    [...TeamAccount, ...Games, teamIds: string, iframeToken?: Text],
    PlayerStatsAggregate[]
  >(`${stats}/multiplayertotal`, { query: ['gameIds', 'isScouting', 'teamIds', 'iframeToken?'] }),
  statsHandlerControllerGetPlayByPlayForGameSystem: get<
    [...Team, gameIds: string, iframeToken?: Text],
    PlayByPlayDto[]
  >(`${stats}/team/{tid}/pbp-game-system`, { query: ['gameIds', 'iframeToken?'] }),
  statsHandlerControllerGetPlayByPlayForGameSystemByPlayer: get<
    [...Player, gameIds: string, iframeToken?: Text],
    PlayByPlayDto[]
  >(`${stats}/player/{pid}/pbp-game-system`, { query: ['gameIds', 'iframeToken?'] }),
  statsHandlerControllerGetPlayByPlayForScoutingByTeam: get<[...Team, ...ClipSearch], ScoutingClipDto[]>(
    `${stats}/team/{tid}/pbp-scouting`,
    clipSearch,
  ),
  statsHandlerControllerGetPlayByPlayForScoutingByPlayer: get<[...Player, ...ClipSearch], ScoutingClipDto[]>(
    `${stats}/player/{pid}/pbp-scouting`,
    clipSearch,
  ),
  /** `gameIds` holds ids of play-by-play records here. */
  statsHandlerControllerGetPlayByPlayForScoutingByIds: get<
    [...TeamAccount, gameIds: string, returnEventsWithoutVideo: boolean],
    ScoutingClipDto[]
  >(`${stats}/pbp-scouting`, { query: ['gameIds', 'returnEventsWithoutVideo'] }),
};

const scouting = '/api/v1/scouting/user/{uid}/account-equipo/{aid}';

/**
 * Watchlist folders and scouting playlists follow one pattern: read the list, post a Draft to the
 * same path, or put the full object to that path plus its id. The id is an argument of its own, so
 * it has to belong to the object sent with it. Posting and putting yield unknown; a typed result
 * comes only from reading the list.
 */
export const externalScoutingOperations = {
  scoutingControllerGetWatchlistFolder: get<TeamAccount, WatchlistFolderDto[]>(`${scouting}/watchlist-folder`),
  scoutingControllerPostWatchlistFolder: post<[...TeamAccount, watchlistFolderDto: Draft<WatchlistFolderDto>], unknown>(
    `${scouting}/watchlist-folder`,
    { body: 'watchlistFolderDto' },
  ),
  scoutingControllerPutWatchlistFolder: put<
    [...TeamAccount, watchlistFolderId: Id, watchlistFolderDto: WatchlistFolderDto],
    unknown
  >(`${scouting}/watchlist-folder/{watchlistFolderId}`, { body: 'watchlistFolderDto' }),
  scoutingControllerGetScoutingPlaylist: get<TeamAccount, ScoutingPlaylistDto[]>(`${scouting}/scouting-playlist`),
  scoutingControllerPostScoutingPlaylist: post<
    [...TeamAccount, scoutingPlaylistDto: Draft<ScoutingPlaylistDto>],
    unknown
  >(`${scouting}/scouting-playlist`, { body: 'scoutingPlaylistDto' }),
  scoutingControllerPutScoutingPlaylist: put<
    [...TeamAccount, scoutingPlaylistId: Id, scoutingPlaylistDto: ScoutingPlaylistDto],
    unknown
  >(`${scouting}/scouting-playlist/{scoutingPlaylistId}`, { body: 'scoutingPlaylistDto' }),
};
