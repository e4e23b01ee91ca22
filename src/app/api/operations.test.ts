/*
 * Calls the methods of all REST services listed here and compares the requests they send with a
 * written list. The text is cut into one entry an operation, and each entry becomes a test of its
 * own. That test finds the service by the operation's name, calls the method with argument names
 * as values and inspects the request that Angular's testing backend has caught. No reply is ever
 * given, so only the sending side is covered. A last test compares the names in the list with
 * those in the operation tables, so that neither can grow without the other.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import type { Observable } from 'rxjs';
import { AdminService } from './admin.service';
import { provideApi } from './api.module';
import { ApiConfiguration } from './configuration';
import { ExternalAccountEquipoService } from './external-account-equipo.service';
import { ExternalAccountService } from './external-account.service';
import { ExternalGameService } from './external-game.service';
import { ExternalScoutingService } from './external-scouting.service';
import { ExternalStatsService } from './external-stats.service';
import { ExternalXpsService } from './external-xps.service';
import { provideMyTeamApi } from './my-team/my-team-api.module';
import { MyTeamApiConfiguration } from './my-team/my-team-client';
import { MyTeamFilesService } from './my-team/my-team-files.service';
import { MyTeamFoldersService } from './my-team/my-team-folders.service';
import { MyTeamPlayersService } from './my-team/my-team-players.service';
import * as myTeamOperations from './my-team/operations';
import * as operations from './operations';
import { RegistrationService } from './registration.service';

/**
 * The view of a service that the tests need: methods found by name that take nothing but strings.
 * The real signatures want numbers and objects, but here every argument is the text of its own
 * name, even a body. The price is that the compiler no longer checks these calls, neither the
 * method's name nor the number of its arguments.
 */
type Methods = Record<string, (...args: string[]) => Observable<unknown>>;

/**
 * The keys are what stands before "Controller" in an operation's name, so
 * `accountEquipoHandlerControllerGetGame` leads to `accountEquipoHandler`. They have to match
 * letter by letter, which is why `myTeamPlayers` is plural while `myTeamFile` and `myTeamFolder`
 * aren't. An operation with a new prefix needs an entry here before its line in the list can pass;
 * without one there is no class to inject.
 */
const services = {
  registration: RegistrationService,
  accountHandler: ExternalAccountService,
  admin: AdminService,
  gameHandler: ExternalGameService,
  xpsHandler: ExternalXpsService,
  accountEquipoHandler: ExternalAccountEquipoService,
  statsHandler: ExternalStatsService,
  scouting: ExternalScoutingService,
  myTeamFile: MyTeamFilesService,
  myTeamFolder: MyTeamFoldersService,
  myTeamPlayers: MyTeamPlayersService,
};

/**
 * Each call passes its arguments' names as their values, so that the request shows where every one of them goes.
 * "public": without credential. "no-accept": without "Accept".
 */
const requests = `
registrationControllerBlockUser(uid)
  DELETE /api/v1/registration/block/user/uid
registrationControllerCheckIfUserAddressIsAvailable(name checkIfAvailableDto)
  POST /api/v1/registration/check/tenant/name checkIfAvailableDto public
registrationControllerDeleteUser(id)
  DELETE /api/v1/registration/user/id
registrationControllerFindUserById(id)
  GET /api/v1/registration/user/id
registrationControllerGetAccountEquiposByIds()
  GET /api/v1/registration/users
registrationControllerImpersonate(uid)
  POST /api/v1/registration/impersonate/user/uid
registrationControllerLogin(name loginDto)
  POST /api/v1/registration/login/tenant/name loginDto public
registrationControllerLoginWithRefresher(loginWithRefresherDto)
  POST /api/v1/registration/loginwithrefresher loginWithRefresherDto public
registrationControllerRegisterForNewsLetter(name createNewsletterEntryDto)
  POST /api/v1/registration/register4newsletter/tenant/name createNewsletterEntryDto public no-accept
registrationControllerRegisterUser(name createUserDto)
  POST /api/v1/registration/register/tenant/name createUserDto public
registrationControllerResetPassword(resetPasswordDto)
  POST /api/v1/registration/changepassword resetPasswordDto public no-accept
registrationControllerResetRequestPassword(name emailDto)
  POST /api/v1/registration/recover/tenant/name emailDto public no-accept
registrationControllerSsoEhf(ehfSsoRequestDto)
  POST /api/v1/registration/sso/ehf ehfSsoRequestDto public
registrationControllerUpdateUser(id updateUserDto)
  PUT /api/v1/registration/user/id updateUserDto
registrationControllerVerifyLogin(verificationDto)
  POST /api/v1/registration/verify verificationDto public no-accept
accountHandlerControllerCreateAccountForUser(uid createAccountDto)
  POST /api/v1/accounts/user/uid/account createAccountDto
accountHandlerControllerCreateAccount(manageAccountDto)
  POST /api/v1/accounts manageAccountDto
accountHandlerControllerUpdateAccount(id manageAccountDto)
  PUT /api/v1/accounts/id manageAccountDto
accountHandlerControllerUpdateAccountName(id name)
  PUT /api/v1/accounts/id/name
accountHandlerControllerGetAccounts(uid)
  GET /api/v1/accounts/user/uid
accountHandlerControllerGetAccountEquipos(uid aid)
  GET /api/v1/accounts/user/uid/account/aid/equipos
accountHandlerControllerGetAccountEquiposByIds(aeIds)
  GET /api/v1/accounts/account-equipos?aeIds=aeIds
accountHandlerControllerPostAccountEquipo(uid aid adminAccountEquipoDto)
  POST /api/v1/accounts/user/uid/account/aid/equipo adminAccountEquipoDto
accountHandlerControllerPutAccountEquipo(uid aid eid adminAccountEquipoDto)
  PUT /api/v1/accounts/user/uid/account/aid/equipo/eid adminAccountEquipoDto
adminControllerFindUsers(skip take filter)
  GET /api/v1/admin/users?skip=skip&take=take&filter=filter
adminControllerFindAccounts(skip take filter)
  GET /api/v1/admin/accounts?skip=skip&take=take&filter=filter
adminControllerFindGames(skip take filter dateFrom dateTo)
  GET /api/v1/admin/games?skip=skip&take=take&filter=filter&dateFrom=dateFrom&dateTo=dateTo
gameHandlerControllerGetGameByHash(id hash)
  GET /api/v1/games/id/token/hash public
gameHandlerControllerGetGameByHashDeprecated(id hash)
  POST /api/v1/games/id/token/hash public
xpsHandlerControllerSendGameDataToXpsWithGetResponse(uid aid gid)
  GET /api/v1/xps/user/uid/account-equipo/aid/game/gid/transferstatus
accountEquipoHandlerControllerGetGame(uid aid gid)
  GET /api/v1/account-equipos/user/uid/account-equipo/aid/game/gid
accountEquipoHandlerControllerReadGames(uid aid sid gameFolderId firstInvolvedTeam secondInvolvedTeam date)
  GET /api/v1/account-equipos/user/uid/account-equipo/aid/season/sid/games?gameFolderId=gameFolderId
    &firstInvolvedTeam=firstInvolvedTeam&secondInvolvedTeam=secondInvolvedTeam&date=date
accountEquipoHandlerControllerReadScheduledGames(uid aid)
  GET /api/v1/account-equipos/user/uid/account-equipo/aid/games/scheduled
accountEquipoHandlerControllerSaveGame(uid aid gameDto)
  POST /api/v1/account-equipos/user/uid/account-equipo/aid/game gameDto
accountEquipoHandlerControllerDeleteGame(uid aid gid)
  DELETE /api/v1/account-equipos/user/uid/account-equipo/aid/game/gid
accountEquipoHandlerControllerPatchGameDate(uid aid gid newDate)
  PATCH /api/v1/account-equipos/user/uid/account-equipo/aid/game/gid/date/newDate
accountEquipoHandlerControllerPatchGameTrackers(uid aid gid gameTrackersDto)
  PATCH /api/v1/account-equipos/user/uid/account-equipo/aid/game/gid/trackers gameTrackersDto
accountEquipoHandlerControllerAddPlayByPlayRecords(uid aid gid playByPlayDto)
  POST /api/v1/account-equipos/user/uid/account-equipo/aid/game/gid/pbp playByPlayDto no-accept
accountEquipoHandlerControllerUpdatePlayByPlayRecords(uid aid gid playByPlayDto)
  PUT /api/v1/account-equipos/user/uid/account-equipo/aid/game/gid/pbp playByPlayDto no-accept
accountEquipoHandlerControllerAddPlayTimeRecords(uid aid gid playTimeDto)
  POST /api/v1/account-equipos/user/uid/account-equipo/aid/game/gid/ptm playTimeDto no-accept
accountEquipoHandlerControllerUpdateGameResult(uid aid gid updateGameResultDto)
  POST /api/v1/account-equipos/user/uid/account-equipo/aid/game/gid/result updateGameResultDto no-accept
accountEquipoHandlerControllerStartUploadGameVideo(uid aid gid filePropsDto)
  POST /api/v1/account-equipos/user/uid/account-equipo/aid/game/gid/video/start-upload filePropsDto
accountEquipoHandlerControllerUploadGameVideo(uid aid gid uploadId partId filePropsDto)
  POST /api/v1/account-equipos/user/uid/account-equipo/aid/game/gid/video/uploadId/partId filePropsDto
accountEquipoHandlerControllerUploadGameVideoConfirm(uid aid gid filePartsConfirmDto)
  POST /api/v1/account-equipos/user/uid/account-equipo/aid/game/gid/video/confirm-upload filePartsConfirmDto
accountEquipoHandlerControllerUploadGameVideoScheduleCut(uid aid gid)
  POST /api/v1/account-equipos/user/uid/account-equipo/aid/game/gid/video/schedule-cut
accountEquipoHandlerControllerRequestGameCsv(uid aid gid)
  POST /api/v1/account-equipos/user/uid/account-equipo/aid/game/gid/request-csv no-accept
accountEquipoHandlerControllerRequestCsvConsume(uid aid gid)
  POST /api/v1/account-equipos/user/uid/account-equipo/aid/game/gid/request-csv-consume no-accept
accountEquipoHandlerControllerRequestCsvReply(gid token confirm)
  GET /api/v1/account-equipos/game/gid/request-csv-reply/token/confirm public no-accept
accountEquipoHandlerControllerGetAccountEquipos(uid)
  GET /api/v1/account-equipos/user/uid
accountEquipoHandlerControllerGetAccountEquipo(uid aid)
  GET /api/v1/account-equipos/user/uid/account-equipo/aid
accountEquipoHandlerControllerGetTeams(uid aid)
  GET /api/v1/account-equipos/user/uid/account-equipo/aid/teams
accountEquipoHandlerControllerCreateTeam(uid aid teamDto)
  POST /api/v1/account-equipos/user/uid/account-equipo/aid/team teamDto
accountEquipoHandlerControllerUpdateTeam(uid aid tid teamDto)
  PUT /api/v1/account-equipos/user/uid/account-equipo/aid/team/tid teamDto
accountEquipoHandlerControllerChangePlayerTeam(uid aid pid tid)
  GET /api/v1/account-equipos/user/uid/account-equipo/aid/player-transfer/pid/tid no-accept
accountEquipoHandlerControllerGetTrackers(uid aid)
  GET /api/v1/account-equipos/user/uid/account-equipo/aid/trackers
accountEquipoHandlerControllerReadSeasons(uid aid)
  GET /api/v1/account-equipos/user/uid/account-equipo/aid/seasons
accountEquipoHandlerControllerSaveSeason(uid aid seasonDto)
  POST /api/v1/account-equipos/user/uid/account-equipo/aid/season seasonDto
accountEquipoHandlerControllerUpdateSeason(uid aid sid seasonDto)
  PUT /api/v1/account-equipos/user/uid/account-equipo/aid/season/sid seasonDto
accountEquipoHandlerControllerReadGameFolders(uid sid aid)
  GET /api/v1/account-equipos/user/uid/account-equipo/aid/season/sid/game-folders
accountEquipoHandlerControllerSaveGameFolder(uid aid sid gameFolderDto)
  POST /api/v1/account-equipos/user/uid/account-equipo/aid/season/sid/game-folder gameFolderDto
accountEquipoHandlerControllerUpdateGameFolder(uid aid sid fid gameFolderDto)
  PUT /api/v1/account-equipos/user/uid/account-equipo/aid/season/sid/game-folder/fid gameFolderDto
accountEquipoHandlerControllerGetGameSystem(uid aid)
  GET /api/v1/account-equipos/user/uid/account-equipo/aid/game-system
accountEquipoHandlerControllerDeleteAllGameSystem(uid aid)
  DELETE /api/v1/account-equipos/user/uid/account-equipo/aid/game-system
accountEquipoHandlerControllerCreateDefaultGameSystem(uid aid)
  GET /api/v1/account-equipos/user/uid/account-equipo/aid/default-game-system
accountEquipoHandlerControllerCreateGameSystemCategory(uid aid gameSystemCategoryDto)
  POST /api/v1/account-equipos/user/uid/account-equipo/aid/game-system-category gameSystemCategoryDto
accountEquipoHandlerControllerUpdateGameSystemCategory(uid aid gscid gameSystemCategoryDto)
  PUT /api/v1/account-equipos/user/uid/account-equipo/aid/game-system-category/gscid gameSystemCategoryDto
accountEquipoHandlerControllerDeleteGameSystemCategory(uid aid gscid)
  DELETE /api/v1/account-equipos/user/uid/account-equipo/aid/game-system-category/gscid
accountEquipoHandlerControllerCreateGameSystem(uid aid gscid gameSystemDto)
  POST /api/v1/account-equipos/user/uid/account-equipo/aid/game-system-category/gscid/game-system gameSystemDto
accountEquipoHandlerControllerUpdateGameSystem(uid aid gid gscid gameSystemDto)
  PUT /api/v1/account-equipos/user/uid/account-equipo/aid/game-system-category/gscid/game-system/gid gameSystemDto
accountEquipoHandlerControllerDeleteGameSystem(uid aid gscid gid)
  DELETE /api/v1/account-equipos/user/uid/account-equipo/aid/game-system-category/gscid/game-system/gid
accountEquipoHandlerControllerGetAccountGameSystemFlag(uid aid)
  GET /api/v1/account-equipos/user/uid/account-equipo/aid/game-system-flag
accountEquipoHandlerControllerUpdateAccountGameSystemFlag(uid aid gameSystemEnabledDto)
  PUT /api/v1/account-equipos/user/uid/account-equipo/aid/game-system-flag gameSystemEnabledDto
statsHandlerControllerGetTeamNames(uid aid gameType iframeToken)
  GET /api/v1/stats/user/uid/account-equipo/aid/teams?gameType=gameType&iframeToken=iframeToken
statsHandlerControllerGetPlayerNames(uid aid tid gameType iframeToken)
  GET /api/v1/stats/user/uid/account-equipo/aid/team/tid/players?gameType=gameType&iframeToken=iframeToken
statsHandlerControllerGetGamesDescByTeam(uid aid teamIds seasonIds gameType isScouting iframeToken)
  GET /api/v1/stats/user/uid/account-equipo/aid/team/games?teamIds=teamIds&seasonIds=seasonIds
    &gameType=gameType&isScouting=isScouting&iframeToken=iframeToken
statsHandlerControllerGetTeamStatisticsByGamesAggregate(uid aid tid gameIds isScouting selectOpponent iframeToken)
  GET /api/v1/stats/user/uid/account-equipo/aid/team/tid/teamstatsaggregate?gameIds=gameIds
    &selectOpponent=selectOpponent&isScouting=isScouting&iframeToken=iframeToken
statsHandlerControllerGetTeamsStatisticsByTeamAndGames(uid aid tid gameIds isScouting iframeToken)
  GET /api/v1/stats/user/uid/account-equipo/aid/team/tid/team?gameIds=gameIds&isScouting=isScouting
    &iframeToken=iframeToken
statsHandlerControllerGetPlayerStatisticsAggregatedByTeamAndGame(uid aid tid gameIds isScouting playerPosition
    minutesPlayed gamesPlayed iframeToken)
  GET /api/v1/stats/user/uid/account-equipo/aid/team/tid/teamsright?playerPosition=playerPosition
    &minutesPlayed=minutesPlayed&gamesPlayed=gamesPlayed&gameIds=gameIds&isScouting=isScouting
    &iframeToken=iframeToken
statsHandlerControllerGetTopTenPlayersByTeamAndGame(uid aid tid gameIds iframeToken)
  GET /api/v1/stats/user/uid/account-equipo/aid/team/tid/top10players?gameIds=gameIds&iframeToken=iframeToken
statsHandlerControllerGetLast6TeamEssentialsForPhaseAndPace(uid aid tid gameType iframeToken)
  GET /api/v1/stats/user/uid/account-equipo/aid/team/tid/essential-games?gameType=gameType&iframeToken=iframeToken
statsHandlerControllerGetPlayerStatsByGames(uid aid gameIds isScouting playerIds playerPosition minutesPlayed
    gamesPlayed iframeToken)
  GET /api/v1/stats/user/uid/account-equipo/aid/playerstats?playerIds=playerIds&gameIds=gameIds
    &playerPosition=playerPosition&minutesPlayed=minutesPlayed&gamesPlayed=gamesPlayed&isScouting=isScouting
    &iframeToken=iframeToken
statsHandlerControllerGetPlayerScoreStatsByGames(uid aid gameIds isScouting playerIds playerPosition minutesPlayed
    gamesPlayed iframeToken)
  GET /api/v1/stats/user/uid/account-equipo/aid/playerscorestats?playerIds=playerIds&gameIds=gameIds
    &playerPosition=playerPosition&minutesPlayed=minutesPlayed&gamesPlayed=gamesPlayed&isScouting=isScouting
    &iframeToken=iframeToken
statsHandlerControllerGetPlayerStatsByGamesAggregate(uid aid pid gameIds isScouting iframeToken)
  GET /api/v1/stats/user/uid/account-equipo/aid/player/pid/playerstatsaggregate?gameIds=gameIds
    &isScouting=isScouting&iframeToken=iframeToken
statsHandlerControllerGetMultipleTeamsAggregateStatsForTotals(uid aid gameIds isScouting teamIds iframeToken)
  GET /api/v1/stats/user/uid/account-equipo/aid/multiteamstotal?gameIds=gameIds&isScouting=isScouting
    &teamIds=teamIds&iframeToken=iframeToken
statsHandlerControllerGetMultiplePlayerAggregateStatsForTotals(uid aid gameIds isScouting teamIds iframeToken)
  GET /api/v1/stats/user/uid/account-equipo/aid/multiplayertotal?gameIds=gameIds&isScouting=isScouting
    &teamIds=teamIds&iframeToken=iframeToken
statsHandlerControllerGetPlayByPlayForGameSystem(uid aid tid gameIds iframeToken)
  GET /api/v1/stats/user/uid/account-equipo/aid/team/tid/pbp-game-system?gameIds=gameIds&iframeToken=iframeToken
statsHandlerControllerGetPlayByPlayForGameSystemByPlayer(uid aid pid gameIds iframeToken)
  GET /api/v1/stats/user/uid/account-equipo/aid/player/pid/pbp-game-system?gameIds=gameIds&iframeToken=iframeToken
statsHandlerControllerGetPlayByPlayForScoutingByTeam(uid aid tid gameIds returnEventsWithoutVideo invertTarget
    disableTeamFilter requireDefensePlayer targetAssist eventNames defenseSystem offenseSystem phase
    executionPosition shotLocation gameSystem minSecondsSinceStartOfGame maxSecondsSinceStartOfGame)
  GET /api/v1/stats/user/uid/account-equipo/aid/team/tid/pbp-scouting?gameIds=gameIds
    &invertTarget=invertTarget&disableTeamFilter=disableTeamFilter&requireDefensePlayer=requireDefensePlayer
    &targetAssist=targetAssist&eventNames=eventNames&defenseSystem=defenseSystem&offenseSystem=offenseSystem
    &phase=phase&executionPosition=executionPosition&shotLocation=shotLocation&gameSystem=gameSystem
    &minSecondsSinceStartOfGame=minSecondsSinceStartOfGame&maxSecondsSinceStartOfGame=maxSecondsSinceStartOfGame
    &returnEventsWithoutVideo=returnEventsWithoutVideo
statsHandlerControllerGetPlayByPlayForScoutingByPlayer(uid aid pid gameIds returnEventsWithoutVideo invertTarget
    disableTeamFilter requireDefensePlayer targetAssist eventNames defenseSystem offenseSystem phase
    executionPosition shotLocation gameSystem minSecondsSinceStartOfGame maxSecondsSinceStartOfGame)
  GET /api/v1/stats/user/uid/account-equipo/aid/player/pid/pbp-scouting?gameIds=gameIds
    &invertTarget=invertTarget&disableTeamFilter=disableTeamFilter&requireDefensePlayer=requireDefensePlayer
    &targetAssist=targetAssist&eventNames=eventNames&defenseSystem=defenseSystem&offenseSystem=offenseSystem
    &phase=phase&executionPosition=executionPosition&shotLocation=shotLocation&gameSystem=gameSystem
    &minSecondsSinceStartOfGame=minSecondsSinceStartOfGame&maxSecondsSinceStartOfGame=maxSecondsSinceStartOfGame
    &returnEventsWithoutVideo=returnEventsWithoutVideo
statsHandlerControllerGetPlayByPlayForScoutingByIds(uid aid gameIds returnEventsWithoutVideo)
  GET /api/v1/stats/user/uid/account-equipo/aid/pbp-scouting?gameIds=gameIds
    &returnEventsWithoutVideo=returnEventsWithoutVideo
scoutingControllerGetWatchlistFolder(uid aid)
  GET /api/v1/scouting/user/uid/account-equipo/aid/watchlist-folder
scoutingControllerPostWatchlistFolder(uid aid watchlistFolderDto)
  POST /api/v1/scouting/user/uid/account-equipo/aid/watchlist-folder watchlistFolderDto
scoutingControllerPutWatchlistFolder(uid aid watchlistFolderId watchlistFolderDto)
  PUT /api/v1/scouting/user/uid/account-equipo/aid/watchlist-folder/watchlistFolderId watchlistFolderDto
scoutingControllerGetScoutingPlaylist(uid aid)
  GET /api/v1/scouting/user/uid/account-equipo/aid/scouting-playlist
scoutingControllerPostScoutingPlaylist(uid aid scoutingPlaylistDto)
  POST /api/v1/scouting/user/uid/account-equipo/aid/scouting-playlist scoutingPlaylistDto
scoutingControllerPutScoutingPlaylist(uid aid scoutingPlaylistId scoutingPlaylistDto)
  PUT /api/v1/scouting/user/uid/account-equipo/aid/scouting-playlist/scoutingPlaylistId scoutingPlaylistDto
myTeamFileControllerAddBulkFiles(uid aid fid share myTeamFilesDto)
  POST /user/uid/account/aid/my-team/files/folder/fid/bulk-save?share=share myTeamFilesDto
myTeamFileControllerAddFile(uid aid fid share myTeamFileDto)
  POST /user/uid/account/aid/my-team/files/folder/fid?share=share myTeamFileDto
myTeamFileControllerDeleteFile(uid aid fid id)
  DELETE /user/uid/account/aid/my-team/files/folder/fid/id no-accept
myTeamFileControllerDeleteFiles(uid aid fid fileIds)
  DELETE /user/uid/account/aid/my-team/files/folder/fid/bulk/delete?fileIds=fileIds no-accept
myTeamFileControllerGetAllFilesForFolder(uid aid fid)
  GET /user/uid/account/aid/my-team/files/folder/fid
myTeamFileControllerGetFilePresignedDownloadUrl(uid aid fid fileIds)
  GET /user/uid/account/aid/my-team/files/folder/fid/presigned-urls?fileIds=fileIds no-accept
myTeamFileControllerUpdateFile(uid aid id fid myTeamFileDto)
  PUT /user/uid/account/aid/my-team/files/folder/fid/id myTeamFileDto
myTeamFolderControllerAddFolder(uid aid myTeamFolderDto)
  POST /user/uid/account/aid/my-team/folders myTeamFolderDto
myTeamFolderControllerAddFolderPermissionToThePlayer(uid aid folderId playerId)
  POST /user/uid/account/aid/my-team/folders/folderId/player/playerId
myTeamFolderControllerDeleteFolder(uid aid id)
  DELETE /user/uid/account/aid/my-team/folders/id no-accept
myTeamFolderControllerGetAllFolders(uid aid)
  GET /user/uid/account/aid/my-team/folders
myTeamFolderControllerGetAllFoldersForPlayer(uid aid playerId)
  GET /user/uid/account/aid/my-team/folders/player/playerId
myTeamFolderControllerRemoveFolderPermissionFromThePlayer(uid aid folderId playerId)
  DELETE /user/uid/account/aid/my-team/folders/folderId/player/playerId
myTeamFolderControllerUpdateFolder(uid aid id myTeamFolderDto)
  PUT /user/uid/account/aid/my-team/folders/id myTeamFolderDto
myTeamPlayersControllerAddPlayer(uid aid myTeamPlayerDto)
  POST /user/uid/account/aid/my-team/players myTeamPlayerDto
myTeamPlayersControllerDeleteAllPlayers(uid aid)
  DELETE /user/uid/account/aid/my-team/players/delete/all no-accept
myTeamPlayersControllerDeletePlayer(uid aid id)
  DELETE /user/uid/account/aid/my-team/players/id no-accept
myTeamPlayersControllerGetAllPlayersForAccount(uid aid)
  GET /user/uid/account/aid/my-team/players
myTeamPlayersControllerGetAllPlayersForFolder(uid aid folderId)
  GET /user/uid/account/aid/my-team/players/folder/folderId
myTeamPlayersControllerResendInvitationLinkToThePlayer(uid aid id)
  GET /user/uid/account/aid/my-team/players/id/resend no-accept
myTeamPlayersControllerSendRequestForMyTeamPermission(uid aid)
  GET /user/uid/account/aid/my-team/players/requestpermission no-accept
myTeamPlayersControllerUpdatePlayer(uid aid id myTeamPlayerDto)
  PUT /user/uid/account/aid/my-team/players/id myTeamPlayerDto
`
  .trim()
  .replace(/\n\s+&/g, '&')
  .split(/\n(?=\w)/)
  .map((text) => text.replace(/\s+/g, ' '));

// The list above relies on its layout. A new entry begins wherever a line starts with a word
// character, so every continuation has to be indented. Lines that start with "&" are first glued
// to the URL before them, since a blank inside the URL would keep the entry from being parsed. All
// other line breaks shrink to one space, which suits long argument lists. The entry for
// `accountEquipoHandlerControllerReadScheduledGames` thus becomes its name with "(uid aid)", then
// GET and the path, all on one line.
describe('operations of the REST client', () => {
  // Every test gets its own injector and with it an empty testing backend. Requests of an earlier
  // test can't be counted in a later one, which matters because each test expects exactly one. The
  // set-up has to be finished before the first `inject`, as TestBed takes no further providers
  // after that.
  beforeEach(() => {
    // Both configurations get the same values, so one expected prefix and one expected credential
    // serve the main services and My Team alike. The base path has no slash at its end because the
    // URLs in the list begin with one. The token is set for the public operations too: only then
    // does a missing credential show that the operation itself held it back.
    const settings = { basePath: 'https://back.end', accessToken: 'token' };
    // The order of the first two providers counts: `provideHttpClientTesting` replaces the backend
    // that `provideHttpClient` brings, so it has to come second. The REST client and the My Team
    // client are configured separately, each through its own function, because the services under
    // test belong to both. Leaving one out would take the address and token away from its
    // services.
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideApi(() => new ApiConfiguration(settings)),
        provideMyTeamApi(() => new MyTeamApiConfiguration(settings)),
      ],
    });
  });

  // The whole entry serves as the title, so a failing test shows the call and the request that was
  // expected of it.
  it.each(requests)('%s', (text) => {
    // Takes the entry apart from left to right. For "registrationControllerLogin(name loginDto)
    // POST /api/v1/registration/login/tenant/name loginDto public" the groups are the method,
    // "name loginDto", POST, the path, `loginDto` and " public", and the last one stays undefined.
    // A body is recognized by its ending "Dto", which keeps the word "public" from being taken for
    // one. The two flags may only come in this order. An entry that doesn't fit gives null; the
    // "!" merely quiets the compiler, so taking the groups out throws and the test fails.
    const [, name, args, verb, url, body, isPublic, noAccept] = text.match(
      /^(\w+)\((.*?)\) (\w+) (\S+)(?: (\w+Dto))?( public)?( no-accept)?$/,
    )!;
    // For `statsHandlerControllerGetTeamNames` the split leaves `statsHandler`, the key of
    // `ExternalStatsService`. The double cast is needed because the classes have no signature in
    // common that would let a method be picked by a name known only at run time.
    const service = TestBed.inject<unknown>(services[name.split('Controller')[0] as keyof typeof services]) as Methods;
    // An empty argument list splits into one empty string, not into nothing. `filter(Boolean)`
    // drops it, so that `registrationControllerGetAccountEquiposByIds()` is really called without
    // arguments. The subscription is what sets the request off, because an Angular HTTP call is
    // cold; without it the next step would find nothing. The reply isn't looked at.
    service[name](...args.split(' ').filter(Boolean)).subscribe();

    // The condition accepts whatever was sent, so this step checks the number alone: no request at
    // all, or a second one, fails here. A wrong address gets through and is reported by the
    // comparison below, which shows both URLs in full.
    const { request } = TestBed.inject(HttpTestingController).expectOne(() => true);
    // Since values equal names, a swapped argument is visible at once.
    // `accountEquipoHandlerControllerReadGameFolders` is called with uid, sid, aid, yet its path
    // has to read "account-equipo/aid/season/sid"; filling the places in calling order would give
    // "account-equipo/sid/season/aid". The query is compared as text, so the order of its keys
    // counts as well: `statsHandlerControllerGetTeamStatisticsByGamesAggregate` takes `isScouting`
    // before `selectOpponent` but sends them the other way round.
    expect(`${request.method} ${request.urlWithParams}`).toBe(`${verb} https://back.end${url}`);
    // Without a body the group is undefined, whereas Angular's request holds null, hence the `??`.
    // This also covers a POST that sends nothing, such as `registrationControllerImpersonate`, and
    // an argument that belongs in the path but ends up in the body, as could happen to the `name`
    // of `accountHandlerControllerUpdateAccountName`.
    expect(request.body).toBe(body ?? null);
    // The type is tied to the body and not to the verb: a PATCH of the game date carries its value
    // in the path and so must not name a type. What is read here are the headers set on the
    // request itself. Angular adds a type of its own only when its real backend sends the request,
    // so null means that the client named none.
    expect(request.headers.get('Content-Type')).toBe(body ? 'application/json' : null);
    // The flag is the matched text " public" or undefined, and only its truth is used. Operations
    // that run before sign-in, such as login or registration, need no token, and this line makes
    // sure that they don't send one even if the app holds it. For all others the scheme "Bearer"
    // and the token have to arrive unchanged, in both clients.
    expect(request.headers.get('Authorization')).toBe(isPublic ? null : 'Bearer token');
    // An operation whose list of media types is empty sets no "Accept", the others ask for JSON by
    // default. The flag doesn't follow from the verb: deleting a library folder has it, deleting a
    // game doesn't. As with the content type, a header that Angular's real backend would add isn't
    // seen here.
    expect(request.headers.get('Accept')).toBe(noAccept ? null : 'application/json');
  });

  // The tests above start from the list, so they can't notice an operation that the list leaves
  // out. This one goes the other way and starts from the tables.
  it('has no other operation', () => {
    // Everything that the two modules export at run time is taken for a table of operations, and
    // its keys for method names. An exported string would add its character positions as names and
    // make the test fail, so helpers such as path prefixes have to stay unexported. The names of
    // the tables must also differ between the modules, because the second spread would replace a
    // table of the same name from the first and its operations would be missing.
    const names = Object.values({ ...operations, ...myTeamOperations }).flatMap((table) => Object.keys(table));
    // Sorting both sides makes the order of tables and list irrelevant. The lengths still count:
    // an operation listed twice fails just like one forgotten or one that no longer exists. When
    // adding an operation, add its entry to the list as well.
    expect(names.sort()).toEqual(requests.map((text) => text.split('(')[0]).sort());
  });
});
