/*
 * Keeps the order number and the possession of a live game and turns its events into records. An
 * event first moves the possession on, then becomes a record that goes to the producer and after
 * that to storage. Play time events pass straight through to their own service. The core has to be
 * set before any of this works, and init puts both counters back for the next game.
 */
import { Injectable } from '@angular/core';
import type { CoreService } from '../core/core.service';
import type { EventTime, EventType, PlayByPlayRecord, PlayTimeEventType, TeamMarker } from '../stats-library';
import type { PlayByPlayEventArguments } from './buffer/buffered-event.model';
import { buildRecord } from './records/build-record';
import { isPossessionRelevantEvent, nextPossession, noPossession } from './records/possessions';

/** Makes the records of a live game: numbers and completes them, lets them be counted, and stores them. */
@Injectable({ providedIn: 'root' })
export class EventFeedService {
  private core!: CoreService;
  private possession = noPossession;
  private lastOrderId = 0;

  initCore(core: CoreService): void {
    this.core = core;
  }

  init(): void {
    this.possession = noPossession;
    this.lastOrderId = 0;
  }

  /** Ends once the record is stored and queued. */
  async addPlayByPlayEvent(...event: PlayByPlayEventArguments): Promise<void> {
    const [teamMarker, { eventType }] = event;
    // Has to come before the possession is read, so that the record carries the state its own
    // event leads to.
    this.calculatePossession(teamMarker, eventType);
    const { possessionId, counts } = this.possession;
    const { gameDataService, gameService, playByPlayProducerService } = this.core;
    // No await comes before this, so events handed over in one go are numbered in that order: 1,
    // 2, 3 after init.
    const record = buildRecord(event, gameService.gameModel, {
      orderId: ++this.lastOrderId,
      possessions: counts[teamMarker],
      possessionId,
    });
    // Handed on before storing: if storing fails, the promise rejects, but the number stays used.
    playByPlayProducerService.addPbpRecord(record);
    await gameDataService.addPlayPlayByPlayToGame(gameService.gameId!, [record]);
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
