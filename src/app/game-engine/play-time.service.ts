import { inject, Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import type { PlayTimeDto } from '../api/model/game.model';
import type { CoreService } from '../core/core.service';
import { Logger } from '../core/logger';
import { type EventTime, PlayTimeAggregationModel, type PlayTimeEvent, type PlayTimeInfo } from '../stats-library';

/** Who enters and leaves the court when, and how long everybody has played. */
@Injectable({ providedIn: 'root' })
export class PlayTimeService {
  /** Play time of the player selected in the statistics views, else empty. */
  readonly playerPlayTimeInfo$ = new BehaviorSubject<PlayTimeInfo[]>([]);
  /** In the order in which they came in. */
  playtimeEvents: PlayTimeEvent[] = [];

  private readonly logger = inject(Logger);
  private core!: CoreService;
  private nextSeq = 0;
  private players = new Map<number, PlayTimeAggregationModel>();
  private readonly listeners: (() => void)[] = [];

  initCore(core: CoreService): void {
    this.core = core;
  }

  /** A game begins: everybody on court starts to play. The game start stores these events. */
  initFromInternalModel(): void {
    this.initializePlayTimeModelFromGame();
    this.nextSeq = 1;
    const { home, visitor } = this.core.gameService.gameModel;
    const eventTime: EventTime = {
      halftime: 'T1',
      minutesSinceHalftime: 0,
      secondsSinceHalftime: 0,
      secondsSinceStartOfGame: 0,
      timestamp: new Date(),
    };
    this.playtimeEvents = [...home.currentField, ...visitor.currentField].map(({ id }) => ({
      playerId: id,
      eventType: 'PLAY_TIME_START',
      eventTime,
      seq: this.nextSeq++,
    }));
    this.playtimeEvents.forEach((event) => this.addToPlayer(event));
  }

  /** Loads the events of a stored game, which keep their numbers. */
  initFromExternalModel(rows: PlayTimeDto[]): void {
    this.initializePlayTimeModelFromGame();
    rows.sort((a, b) => a.orderId - b.orderId);
    this.playtimeEvents = rows.map((row) => this.convertPtmDtoToPtmModel(row));
    const last = this.playtimeEvents.at(-1);
    if (last) this.core.timerWrapperService.setCurrentSeconds(last.eventTime.secondsSinceStartOfGame);
    this.playtimeEvents.forEach((event) => this.addToPlayer(event));
  }

  initializePlayTimeModelFromGame(): void {
    const { home, visitor } = this.core.gameService.gameModel;
    this.players = new Map(
      [...home.players, ...visitor.players].map(({ id, name, backNumber, position }) => [
        id,
        new PlayTimeAggregationModel(id, name, backNumber, position),
      ]),
    );
  }

  convertPtmDtoToPtmModel({ playerId, orderId, event, timestamp, ...time }: PlayTimeDto): PlayTimeEvent {
    return {
      playerId,
      seq: orderId,
      eventType: event,
      eventTime: {
        halftime: time.halftime,
        secondsSinceStartOfGame: time.secondsSinceStartOfGame,
        minutesSinceHalftime: time.minutesSinceHalftime,
        secondsSinceHalftime: time.secondsSinceHalftime,
        timestamp: new Date(timestamp),
      },
    };
  }

  /** Numbers the events and takes them in. Ends once they are stored, when they are to be. */
  async addPlayTimeEvent(events: readonly Omit<PlayTimeEvent, 'seq'>[], store = true): Promise<PlayTimeEvent[]> {
    const numbered = events.map((event) => ({ ...event, seq: this.nextSeq++ }));
    for (const event of numbered) {
      this.playtimeEvents.push(event);
      this.addToPlayer(event);
      this.firePlaytimeEvent();
    }
    const { gameDataService, gameService } = this.core;
    if (store) await gameDataService.addPlayTimeRecord(gameService.gameId!, numbered);
    return numbered;
  }

  /** With the running stint of a player on court. */
  getPlayerPlayTimeInfo(playerId: number): PlayTimeInfo {
    const info = this.players.get(playerId)!.playTimeInfo;
    if (!info.isInGame) return info;
    const stint = this.core.timerWrapperService.currentGameSeconds - info.lastTimeSecondsSinceStart;
    return { ...info, playTimeSec: info.playTimeSec + Math.max(0, stint) };
  }

  selectEventsForPlayer(playerId: number): void {
    this.playerPlayTimeInfo$.next([this.getPlayerPlayTimeInfo(playerId)]);
  }

  deSelectPlayer(): void {
    this.playerPlayTimeInfo$.next([]);
  }

  registerForPlayTimeEvents(listener: () => void): void {
    this.listeners.push(listener);
  }

  firePlaytimeEvent(): void {
    for (const listener of this.listeners) {
      // One listener's fault must not keep the event from being stored.
      try {
        listener();
      } catch (error) {
        this.logger.error('PlayTimeService.firePlaytimeEvent: a listener failed', error);
      }
    }
  }

  private addToPlayer(event: PlayTimeEvent): void {
    const player = this.players.get(event.playerId);
    if (player) this.players.set(event.playerId, player.addPlayTimeEvent(event));
    else {
      this.logger.error(`PlayTimeService.initFromExternalModel, cannot found player with id ${event.playerId}`);
    }
  }
}
