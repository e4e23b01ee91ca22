import { Injectable } from '@angular/core';
import type { CoreService } from '../core/core.service';
import type { EventTime, EventType, PlayByPlayRecord, PlayTimeEventType, TeamMarker } from '../stats-library';
import type { PlayByPlayEventArguments } from './buffer/buffered-event.model';
import { buildRecord } from './records/build-record';
import { DeviceStorage } from './records/device-storage';
import { isPossessionRelevantEvent, nextPossession, noPossession } from './records/possessions';

/** Makes the records of a live game: numbers and completes them, lets them be counted, and stores them. */
@Injectable({ providedIn: 'root' })
export class EventFeedService {
  private core!: CoreService;
  private possession = noPossession;
  private lastOrderId = 0;
  private readonly storage = new DeviceStorage<PlayByPlayRecord>((records) =>
    this.core.gameDataService.addPlayPlayByPlayToGame(this.core.gameService.gameId!, records),
  );

  initCore(core: CoreService): void {
    this.core = core;
  }

  init(): void {
    this.possession = noPossession;
    this.lastOrderId = 0;
    this.storage.reset();
  }

  /** Ends once the record is stored and queued. */
  async addPlayByPlayEvent(...event: PlayByPlayEventArguments): Promise<void> {
    const [teamMarker, { eventType }] = event;
    this.calculatePossession(teamMarker, eventType);
    const { possessionId, counts } = this.possession;
    const record = buildRecord(event, this.core.gameService.gameModel, {
      orderId: ++this.lastOrderId,
      possessions: counts[teamMarker],
      possessionId,
    });
    this.core.playByPlayProducerService.addPbpRecord(record);
    await this.storage.add([record]);
  }

  async addPlayTimeEvent(playerId: number, eventType: PlayTimeEventType, eventTime: EventTime): Promise<void> {
    await this.core.playTimeService.addPlayTimeEvent([{ eventTime, eventType, playerId }]);
  }

  /** Takes in a record that exists already, with the numbers it carries. */
  addExternalPlayByPlayPEvent(record: PlayByPlayRecord): void {
    this.core.timerWrapperService.setCurrentSeconds(record.eventTime.secondsSinceStartOfGame);
    this.core.playByPlayProducerService.addPbpRecord(record);
  }

  calculatePossession(teamMarker: TeamMarker, eventType: EventType): void {
    this.possession = nextPossession(this.possession, teamMarker, eventType);
  }

  isRelevantEvent(eventType: EventType): boolean {
    return isPossessionRelevantEvent(eventType);
  }
}
