import { Subject } from 'rxjs';
import type { CoreService } from '../../core/core.service';
import type { Logger } from '../../core/logger';
import { dialogs, openDialog } from '../../core/openers';
import type { RunningGameDto } from '../../game-engine/data/running-game.service';
import {
  type EventTime,
  type EventType,
  type GameTeamModel,
  getOpponentTeamMarker,
  type HalfTime,
  type PlayByPlayRecord,
  type PlayTimeEvent,
  type PlayTimeEventType,
  type TeamMarker,
  teamMarkers,
} from '../../stats-library';
import { hasBegun, rebuildClock, VideoClock } from './clock/video-clock';
import { countShots } from './minimal-player-stats';
import { findDeletion, findSuspended, isServed, isSuspendedAnyway, servedSuspensions } from './suspensions';
import { VideoPlayTime } from './video-play-time';
import { VideoGameSaver } from './video-game-saver';
import {
  buildTimerModel,
  calculateScoreFromRecords,
  type GameTimePosition,
  numberInVideoOrder,
  retimePlayByPlay,
  retimePlayTime,
  secondsAfter,
  videoSecondOf,
} from './video-records';
import type { ClockMode, VideoPlayByPlayEvent, VideoPlayTimeEvent } from './video-tracker.model';
import type { VideoTrackerStreams } from './video-tracker-streams';

const NOBODY = -1;
const POPOVER = { cssClass: 'global__popover global__popover--doubleEvent', backdropDismiss: false };

export interface VideoGameContext {
  core: CoreService;
  logger: Logger;
  streams: VideoTrackerStreams;
}

/**
 * One game tracked from a video. Its clock follows the video, and its records carry seconds of the video: their game time
 * is known for good only when the game is saved.
 */
export class VideoGame {
  isFirstHalftimeNotStarted = true;
  /** Until the first half ends. */
  isSecondHalfTimeNotStarted = true;
  /** Where tracking went on: video second of the last record of a continued game. */
  videoTimeOnLoad?: number;
  /** The back end has all of it. Never a new game: only a saved one can be continued. */
  isSaved = false;

  private readonly core: CoreService;
  private readonly logger: Logger;
  private readonly streams: VideoTrackerStreams;
  private readonly saver: VideoGameSaver;
  private isEnding = false;
  private clock = new VideoClock();
  private records: readonly VideoPlayByPlayEvent[] = [];
  private lastKey = 0;
  private readonly playTime = new VideoPlayTime();
  /** Where the video last stood behind all events. */
  private watchedUntil = 0;
  /** The video was taken back for a correction, and has not gone on from there. */
  private isLookingBack = false;
  /** Video second of the first throw-off. */
  private gameStartOffset = 0;
  private startingTeam?: TeamMarker;

  constructor(
    context: VideoGameContext,
    /** When tracking began, or went on, on this device. */
    readonly startTime: Date,
    readonly game: RunningGameDto,
    restoring: boolean,
  ) {
    this.core = context.core;
    this.logger = context.logger;
    this.streams = context.streams;
    this.saver = new VideoGameSaver(context, this);
    if (!restoring) this.addPlayerEvents('PLAY_TIME_START', this.stampAt(0));
  }

  /** Where the video is over, a second half that has only begun there lies behind its last picture. */
  onVideoProgress(playerTime: number, isVideoOver = false): void {
    const isSecondHalf = this.streams.gameRunning$.value && !this.isSecondHalfTimeNotStarted;
    const second = isVideoOver && isSecondHalf ? this.clock.secondIn('T2', playerTime) : 0;
    const videoTime = Math.max(playerTime, second);
    this.trackWatched(Math.round(videoTime));
    this.streams.currentVideoTime$.next(videoTime);
    if (!this.isVideoInPlace && Math.round(videoTime) >= (this.videoTimeOnLoad ?? 0)) {
      this.streams.isVideoInPlace$.next(true);
    }
    this.publishClock();
  }

  /** The video goes back to an event, to be looked at or corrected. */
  lookBack(): void {
    this.isLookingBack = true;
  }

  /** Starts or stops the clock at the current moment of the video. The first press of a half always starts it. */
  addClockEvent(mode: ClockMode): void {
    if (!this.isVideoInPlace || this.isEnding) return;
    if (this.streams.gameRunning$.value) this.clock.press(mode, this.videoTime);
    else if (this.isSecondHalfTimeNotStarted) this.startFirstHalf();
    else this.startSecondHalf();
    this.publishClock();
    // Later events of the video have another time now.
    this.publishRecords(this.records);
  }

  endFirstHalf(): void {
    if (!this.isVideoInPlace || !this.isSecondHalfTimeNotStarted) return;
    const { eventBufferService, gameService } = this.core;
    const second = this.endPlayTime('T1');
    this.streams.gameRunning$.next(false);
    this.isFirstHalftimeNotStarted = false;
    this.isSecondHalfTimeNotStarted = false;
    this.clock.endFirstHalf(second);
    this.publishClock();
    const eventTime = this.stampAt(second);
    this.bufferPeriodEvent('FIRST_HALF_END', this.findLastTeam(), eventTime);
    this.addPlayerEvents('PLAY_TIME_END', eventTime);
    void eventBufferService.closeTransactionNow();
    gameService.enableAllowedTimeOuts();
  }

  /** Ends in the list of past games. */
  async endGame(): Promise<void> {
    if (!this.isVideoInPlace || this.isSecondHalfTimeNotStarted || this.isEnding) return;
    this.isEnding = true;
    this.streams.gameRunning$.next(false);
    this.publishClock();
    const eventTime = this.stampAt(this.endPlayTime('T2'));
    this.bufferPeriodEvent('SECOND_HALF_END', this.findLastTeam(), eventTime);
    this.addPlayerEvents('PLAY_TIME_END', eventTime);
    await this.core.eventBufferService.closeTransactionNow();
    this.streams.gameEnded$.next(true);
    await this.saver.closeGame();
  }

  saveGame(): Promise<void> {
    return this.saver.saveGame();
  }

  addPlayByPlayEvent(record: VideoPlayByPlayEvent): void {
    const eventTime = this.inItsHalf(record.eventTime);
    // It had been missed, and is added now.
    if (eventTime.secondsSinceStartOfGame < this.lastSecond) this.lookBack();
    this.publishRecords([...this.records, this.withKey({ ...record, eventTime })]);
  }

  /** Takes the place of the record that it is a copy of. */
  updatePlayByPlayEvent(record: VideoPlayByPlayEvent): void {
    const former = this.records.find(({ key }) => key === record.key);
    if (former) this.passSuspensionOn(former, record);
    this.publishRecords(this.records.map((held) => (held.key === record.key ? record : held)));
  }

  /** Asks who comes on when the record's player still sits out his suspension. */
  async deletePlayByPlayEvent({ key }: VideoPlayByPlayEvent): Promise<void> {
    const record = this.records.find((held) => held.key === key);
    if (!record) return;
    const { deleted, isSuspension, lifted } = findDeletion(record, this.records);
    const keys = new Set(deleted.map((each) => each.key));
    const findKept = () => this.records.filter((held) => !keys.has(held.key));
    if (lifted && !isSuspendedAnyway(lifted, findKept())) await this.liftSuspension(lifted);
    if (isSuspension) this.clock.removeStop(videoSecondOf(record));
    this.publishRecords(findKept());
    this.publishClock();
    for (const { event, teamMarker } of deleted) if (event === 'TIME_OUT') this.giveTimeOutBack(teamMarker);
  }

  /** Between the halves and after the game nobody is on court, wherever in the video one looks. */
  addPlayTimeEvent(event: VideoPlayTimeEvent): void {
    const isRunning = this.streams.gameRunning$.value;
    if (!isRunning && !this.isSecondHalfTimeNotStarted) return;
    if (isRunning) this.playTime.add({ ...event, eventTime: this.inItsHalf(event.eventTime) }, this.lastSecond);
    // Whoever comes on before the throw-off plays from there on.
    else this.playTime.add({ ...event, eventTime: this.stampAt(0) });
    this.isSaved = false;
  }

  /** For everybody on court. */
  private addPlayerEvents(eventType: PlayTimeEventType, eventTime: EventTime): void {
    const { home, visitor } = this.core.gameService.gameModel;
    const players = [...home.currentField, ...visitor.currentField];
    players.forEach(({ id }) => this.playTime.add({ playerId: id, eventType, eventTime }));
  }

  private trackWatched(second: number): void {
    const isMoved = second !== Math.round(this.videoTime);
    if (!isMoved || second < this.lastSecond) return;
    this.watchedUntil = second;
    this.isLookingBack = false;
  }

  /** A half ends where the video stands. A look back changes nothing about that, be it for a correction or at the other half. */
  private endPlayTime(halfTime: HalfTime): number {
    const isInPlace = !this.isLookingBack && this.clock.at(this.videoTime).halfTime === halfTime;
    const second = isInPlace ? Math.round(this.videoTime) : this.watchedUntil;
    return this.playTime.endHalf(this.clock.secondIn(halfTime, Math.max(second, this.lastSecond)));
  }

  /** Puts a saved game back as it was at its last record. The records come in game time, as they were stored. */
  restoreGameTrackState(
    stored: readonly VideoPlayByPlayEvent[],
    playTime: readonly VideoPlayTimeEvent[],
    isSaved: boolean,
  ): void {
    const points = stored.map((record) => ({ event: record.event, ...toClockPoint(record) }));
    const records = stored.map((record) => {
      const secondsSinceStartOfGame = toClockPoint(record).videoSecond;
      return this.withKey({ ...record, eventTime: { ...record.eventTime, secondsSinceStartOfGame } });
    });
    this.playTime.restore(playTime);
    this.clock = rebuildClock(points);
    this.publishRecords(records);
    this.isSaved = isSaved;
    const last = points.at(-1);
    if (!last) return;

    const [firstHalf, secondHalf] = (['T1', 'T2'] as const).map((half) => points.filter((it) => it.halfTime === half));
    const isFirstHalfOver = secondHalf.length > 0 || firstHalf.some(({ event }) => event === 'FIRST_HALF_END');
    const [first = last] = firstHalf;
    this.isFirstHalftimeNotStarted = !hasBegun(firstHalf);
    this.isSecondHalfTimeNotStarted = !isFirstHalfOver;
    this.gameStartOffset = first.videoSecond - first.gameSecond;
    const start = records.find(({ event }) => event === 'FIRST_HALF_START') ?? records[0];
    this.startingTeam = start.teamMarker;
    this.videoTimeOnLoad = last.videoSecond;
    // Somebody may have come on after the last record.
    const playedUntil = Math.max(last.gameSecondOfBoth, ...playTime.map((it) => it.eventTime.secondsSinceStartOfGame));
    this.playTime.goOnFrom(last.videoSecond + playedUntil - last.gameSecondOfBoth);
    this.streams.currentVideoTime$.next(last.videoSecond);
    this.streams.gameRunning$.next(isFirstHalfOver ? hasBegun(secondHalf) : hasBegun(firstHalf));
    this.restoreTeams(records);
    this.publishClock();
  }

  /** A second of the video on the game clock. */
  calculateClockContainerFromVideoSignal(videoSecond: number): GameTimePosition {
    const { halfTime, gameSeconds } = this.clock.at(videoSecond);
    return {
      halftime: halfTime,
      secondsSinceStartOfGame: gameSeconds,
      minutesSinceHalftime: Math.floor(gameSeconds / 60),
      secondsSinceHalftime: gameSeconds % 60,
      timestamp: secondsAfter(this.startTime, videoSecond + this.gameStartOffset),
      videoSeconds: videoSecond,
    };
  }

  /** All records as the clock tells their time now. */
  retime(): { playTime: PlayTimeEvent[]; playByPlay: PlayByPlayRecord[] } {
    const time = {
      positionOf: (videoSecond: number) => this.calculateClockContainerFromVideoSignal(videoSecond),
      firstHalfLength: this.clock.firstHalfLength,
    };
    return { playTime: retimePlayTime(this.playTime.events, time), playByPlay: retimePlayByPlay(this.records, time) };
  }

  private get videoTime(): number {
    return this.streams.currentVideoTime$.value;
  }

  private get isVideoInPlace(): boolean {
    return this.streams.isVideoInPlace$.value;
  }

  /** Where the latest event of the video is. */
  private get lastSecond(): number {
    return Math.max(0, ...this.records.map(videoSecondOf));
  }

  private startFirstHalf(): void {
    const second = Math.round(this.videoTime);
    this.isFirstHalftimeNotStarted = false;
    this.gameStartOffset = second;
    this.streams.gameRunning$.next(true);
    this.clock.press('START', second);
    void this.recordStartOfGame(this.stampAt(second));
  }

  private startSecondHalf(): void {
    const second = this.clock.secondIn('T2', this.videoTime);
    const team = this.startingTeam ? getOpponentTeamMarker(this.startingTeam) : 'HOME';
    this.streams.gameRunning$.next(true);
    this.clock.press('START', second);
    const eventTime = this.stampAt(second);
    this.bufferPeriodEvent('SECOND_HALF_START', team, eventTime);
    void this.core.eventBufferService.closeTransactionNow();
    this.addPlayerEvents('PLAY_TIME_START', eventTime);
  }

  /** The clock runs while the user is asked. */
  private async recordStartOfGame(eventTime: EventTime): Promise<void> {
    const team = await openDialog<TeamMarker>(this.core.popoverCtrl, dialogs.startingTeam, POPOVER).catch((error) =>
      this.logger.error('VideoTrackerService.addClockEvent: no starting team', error),
    );
    this.startingTeam = team ?? 'HOME';
    this.bufferPeriodEvent('FIRST_HALF_START', this.startingTeam, eventTime);
    await this.core.eventBufferService.closeTransactionNow();
  }

  private bufferPeriodEvent(eventType: EventType, team: TeamMarker, eventTime: EventTime): void {
    const event = { eventType, eventTime, phase: 'OFFENSE_POSITIONAL' } as const;
    this.core.eventBufferService.addPlayByPlayEvent(team, event, this.teamOf(team).offenseSystem);
  }

  /** A half ends for the team of its last event. */
  private findLastTeam(): TeamMarker {
    const last = this.lastSecond;
    return this.records.find((record) => videoSecondOf(record) === last)?.teamMarker ?? this.startingTeam ?? 'HOME';
  }

  /** A team takes them in order: the last one is free again. */
  private giveTimeOutBack(teamMarker: TeamMarker): void {
    const taken = this.records.filter((record) => record.event === 'TIME_OUT' && record.teamMarker === teamMarker);
    this.core.gameService.undoTimeOut({ teamMarker, index: taken.length });
  }

  private async liftSuspension(lifted: VideoPlayByPlayEvent): Promise<void> {
    const { teamMarker, event, eventTime, offensePlayer } = lifted;
    if (!offensePlayer || !isServed(event)) return;
    const isServing = servedSuspensions(this.teamOf(teamMarker), event).some(({ id }) => id === offensePlayer.id);
    const playerId = (isServing && (await this.askWhoComesOn(lifted))) || offensePlayer.id;
    const comesOn = this.core.gameService
      .team(teamMarker)
      .deleteVideoSuspensionEvent(playerId, event, offensePlayer.id);
    if (comesOn) this.addPlayTimeEvent({ playerId, eventType: 'PLAY_TIME_START', eventTime });
  }

  /** Whoever gets a suspension that another one still sits out changes places with him. */
  private passSuspensionOn(former: VideoPlayByPlayEvent, { offensePlayer }: VideoPlayByPlayEvent): void {
    const { teamMarker, event, eventTime, offensePlayer: served } = former;
    if (!served || served.id === offensePlayer?.id || !isServed(event)) return;
    const team = this.teamOf(teamMarker);
    const others = this.records.filter(({ key }) => key !== former.key);
    const isServing =
      servedSuspensions(team, event).some(({ id }) => id === served.id) ||
      team.currentField.some(({ id, suspensionType }) => id === served.id && suspensionType);
    const player = [...team.currentField, ...team.currentBench].find(({ id }) => id === offensePlayer?.id);
    if (!player || !isServing || isSuspendedAnyway(former, others)) return;

    const court = this.core.gameService.team(teamMarker);
    const comesOn = team.currentField.includes(player) ? served.id : NOBODY;
    const hasComeOn = court.deleteVideoSuspensionEvent(comesOn, event, served.id);
    court.undoPlayerInGameAfterPenalty(player, player, event);
    if (!hasComeOn) return;
    this.addPlayTimeEvent({ playerId: player.id, eventType: 'PLAY_TIME_END', eventTime });
    this.addPlayTimeEvent({ playerId: served.id, eventType: 'PLAY_TIME_START', eventTime });
  }

  /** Nobody when the bench has no one to offer. */
  private async askWhoComesOn(lifted: VideoPlayByPlayEvent): Promise<number | undefined> {
    const { teamMarker, event, eventTime, offensePlayer } = lifted;
    const returnSubject = new Subject<number>();
    let answer: number | undefined;
    returnSubject.subscribe((playerId) => (answer = playerId));
    const componentProps = {
      team: this.teamOf(teamMarker),
      eventTime,
      teamMarker,
      suspensionAction: event,
      selectedSuspendedPlayer: offensePlayer,
      isRegularMode: false,
      returnSubject,
    };
    await openDialog(this.core.popoverCtrl, dialogs.substitute, { ...POPOVER, componentProps });
    return answer;
  }

  private restoreTeams(records: readonly VideoPlayByPlayEvent[]): void {
    const { gameService } = this.core;
    const timeOuts = { HOME: 0, VISITOR: 0 };
    for (const { event, teamMarker, defenseSystem } of records) {
      if (event === 'FIRST_HALF_END') gameService.enableAllowedTimeOuts();
      if (event === 'TIME_OUT') gameService.applyTimeOut({ teamMarker, index: timeOuts[teamMarker]++ });
      gameService.changeDefenseSystem({ teamMarker: getOpponentTeamMarker(teamMarker), defenseSystem });
    }
    // Between the halves nobody plays: then the last record tells who is on court.
    const playing = this.streams.gameRunning$.value ? this.playTime.playersAfter('PLAY_TIME_START') : [];
    const { offense, defense } = records.at(-1)!;
    const court = playing.length ? playing : [...offense, ...defense].map(({ id }) => id);
    gameService.replaceFieldPlayers(court, court);
    if (gameService.gameMode$.value === 'COMPLETE_MODE')
      teamMarkers.forEach((team) => this.restoreSuspended(team, records));
  }

  private restoreSuspended(teamMarker: TeamMarker, records: readonly VideoPlayByPlayEvent[]): void {
    const team = this.teamOf(teamMarker);
    const lastToLeave = this.playTime.playersAfter('PLAY_TIME_END');
    for (const { playerId, suspension } of findSuspended(team, teamMarker, records, lastToLeave)) {
      const player = team.currentBench.find(({ id }) => id === playerId)!;
      // As if his return had been undone.
      this.core.gameService.team(teamMarker).undoPlayerInGameAfterPenalty(player, player, suspension);
    }
  }

  private withKey(record: VideoPlayByPlayEvent): VideoPlayByPlayEvent {
    const key = ++this.lastKey;
    return { ...record, key, orderId: key };
  }

  /** As the clock tells it now. */
  private withGameTime(record: VideoPlayByPlayEvent): VideoPlayByPlayEvent {
    const { halfTime: halftime, gameSeconds } = this.clock.at(videoSecondOf(record));
    const time = { minutesSinceHalftime: Math.floor(gameSeconds / 60), secondsSinceHalftime: gameSeconds % 60 };
    return { ...record, eventTime: { ...record.eventTime, halftime, ...time } };
  }

  /** The video may stand just behind the first half while the second begins. */
  private inItsHalf(eventTime: EventTime): EventTime {
    const secondsSinceStartOfGame = this.clock.secondIn(eventTime.halftime, eventTime.secondsSinceStartOfGame);
    return { ...eventTime, secondsSinceStartOfGame };
  }

  private stampAt(videoSecond: number): EventTime {
    const { videoSeconds, ...time } = this.calculateClockContainerFromVideoSignal(videoSecond);
    return { ...time, secondsSinceStartOfGame: videoSeconds };
  }

  private publishClock(): void {
    const { halfTime, gameSeconds, clockMode } = this.clock.at(this.videoTime);
    // Between the halves the clock stands, wherever in the video one looks.
    const mode = this.streams.gameRunning$.value ? clockMode : 'STOP';
    this.streams.gameCounter$.next(buildTimerModel(this.startTime, gameSeconds, mode, halfTime, this.videoTime));
  }

  private publishRecords(records: readonly VideoPlayByPlayEvent[]): void {
    this.isSaved = false;
    this.records = records.map((record) => this.withGameTime(record));
    numberInVideoOrder(this.records);
    const { homeScore, visitorScore } = calculateScoreFromRecords(records);
    const shots = countShots(this.core.gameService.gameModel, records);
    this.streams.videoPlayByPlayEvents$.next([...this.records]);
    this.streams.homeScore$.next(homeScore);
    this.streams.visitorScore$.next(visitorScore);
    this.streams.homeOverviewStatsModel$.next(shots.HOME);
    this.streams.visitorOverviewStatsModel$.next(shots.VISITOR);
  }

  private teamOf(marker: TeamMarker): GameTeamModel {
    const { home, visitor } = this.core.gameService.gameModel;
    return marker === 'HOME' ? home : visitor;
  }
}

function toClockPoint({ eventTime, videoTimestamp }: VideoPlayByPlayEvent) {
  return {
    halfTime: eventTime.halftime,
    videoSecond: videoTimestamp ?? eventTime.secondsSinceStartOfGame,
    gameSecond: 60 * eventTime.minutesSinceHalftime + eventTime.secondsSinceHalftime,
    gameSecondOfBoth: eventTime.secondsSinceStartOfGame,
  };
}
