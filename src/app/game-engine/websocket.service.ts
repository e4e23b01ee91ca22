import { inject, Injectable, NgZone } from '@angular/core';
import type { Socket } from 'socket.io-client';
import { environment } from '../../environments/environment';
import type { PlayByPlayDto, PlayTimeDto } from '../api/model/game.model';
import type { CoreService } from '../core/core.service';
import { Logger } from '../core/logger';
import { convertPbpModelToPbpDto, convertPtmModelToPtmDto } from './records/record-dto';

/** Pushes the running game's records to the back end, as far as the network allows. */
@Injectable({ providedIn: 'root' })
export class WebsocketService {
  private readonly logger = inject(Logger);
  private readonly zone = inject(NgZone);
  private core!: CoreService;

  private connection?: Socket;
  /** The latest wish for a connection: an earlier one that is still opening comes to nothing. */
  private wish?: symbol;
  private isReopening = false;
  private gamePushSyncTickWorking = false;

  initCore(core: CoreService): void {
    this.core = core;
  }

  /** Opens the channel of the running game. Its numbers repeat in every game, so the former channel closes first. */
  async connectGamePush(): Promise<void> {
    this.disconnect();
    const gameId = this.core.gameDataService.getGameIdRunning();
    if (gameId === undefined) return;
    const wish = Symbol();
    this.wish = wish;
    const [{ io }, headers] = await Promise.all([import('socket.io-client'), this.readHeaders()]);
    if (this.wish !== wish) return;

    // Its pings must not wake up the app.
    const socket = this.zone.runOutsideAngular(() =>
      io(`${environment.wssPath}/gamepush/${gameId}`, { forceNew: true, extraHeaders: headers }),
    );
    this.connection = socket;
    // The next attempt sends these headers again, and the token may be a new one by then.
    const renewHeaders = () => void this.readHeaders().then((renewed) => Object.assign(headers, renewed));
    socket.on('disconnect', renewHeaders);
    socket.on('connect_error', renewHeaders);

    const { playByPlayUploadQueue, playTimeRecordUploadQueue } = this.core.gameDataService;
    this.onAcknowledged(socket, 'pbp-ack', playByPlayUploadQueue);
    this.onAcknowledged(socket, 'ptm-ack', playTimeRecordUploadQueue);
  }

  disconnect(): void {
    this.wish = undefined;
    this.connection?.disconnect();
    this.connection = undefined;
  }

  sendPbp(records: PlayByPlayDto[]): void {
    this.openChannel().emit('pbp', records);
  }

  sendPtm(records: PlayTimeDto[]): void {
    this.openChannel().emit('ptm', records);
  }

  /** Sends everything that the back end hasn't acknowledged yet. */
  gamePushSyncTick(): void {
    if (this.gamePushSyncTickWorking) return;
    this.gamePushSyncTickWorking = true;
    try {
      const { playByPlayUploadQueue, playTimeRecordUploadQueue } = this.core.gameDataService;
      const [playByPlay, playTime] = [[...playByPlayUploadQueue.values()], [...playTimeRecordUploadQueue.values()]];
      this.logger.debug('WebsocketService.gamePushSyncTick', playByPlay.length, playTime.length, new Date());
      this.reopenAfterRefusal();
      this.attempt('playByPlayRecord', playByPlay, () => this.sendPbp(convertPbpModelToPbpDto(playByPlay)));
      this.attempt('playTimeRecord', playTime, () => this.sendPtm(convertPtmModelToPtmDto(playTime)));
    } catch (error) {
      this.logger.error('WSS Sync error', error);
    } finally {
      this.gamePushSyncTickWorking = false;
    }
  }

  private attempt(name: string, entries: unknown[], send: () => void): void {
    if (!entries.length) return;
    try {
      // Offline, a whole game may wait here: no time is spent on records that can't be sent.
      this.openChannel();
      send();
    } catch (error) {
      this.logger.error(`GameDataService - Error while sending ${name} to wss server`, error);
    }
  }

  /** The client would keep the messages of a lost connection, and then send each tick's whole list. */
  private openChannel(): Socket {
    if (!this.connection?.connected) throw new Error('The game push is not connected');
    return this.connection;
  }

  private onAcknowledged(socket: Socket, event: string, queue: Map<number, unknown>): void {
    socket.on(event, (status: unknown, id: number) => {
      this.logger.debug(`WebsocketService ${event}`, status, id);
      if (status === 'ok') queue.delete(id);
    });
  }

  /**
   * The client tries again after a lost connection, but not after a refusal, which an expired token brings about. Any
   * request to the back end renews that token.
   */
  private reopenAfterRefusal(): void {
    if (!this.connection || this.connection.active || this.isReopening) return;
    this.isReopening = true;
    const { wish } = this;
    void this.core.gameDataService
      .getGameSystemEnabledFlag(false)
      .then(() => (this.wish === wish ? this.connectGamePush() : undefined))
      .catch((error: unknown) => this.logger.error('WebsocketService.reopenAfterRefusal', error))
      .finally(() => (this.isReopening = false));
  }

  private async readHeaders(): Promise<Record<string, string>> {
    return { Authorization: `Bearer ${await this.core.storageService.getAccessTokenAsPromise()}` };
  }
}
