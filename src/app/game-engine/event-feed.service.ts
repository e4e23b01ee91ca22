import { Injectable } from '@angular/core';
import type { CoreService } from '../core/core.service';
import type { EventTime, EventType, PlayByPlayRecord, PlayTimeEventType, TeamMarker } from '../stats-library';
import type { PlayByPlayEventArguments } from './buffer/buffered-event.model';

/** Makes the records of a live game. */
@Injectable({ providedIn: 'root' })
export class EventFeedService {
  initCore(_core: CoreService): void {}

  init(): void {
    throw new Error('not built yet');
  }

  /** Ends once the record is stored and queued. */
  async addPlayByPlayEvent(..._event: PlayByPlayEventArguments): Promise<void> {
    throw new Error('not built yet');
  }

  async addPlayTimeEvent(_playerId: number, _eventType: PlayTimeEventType, _eventTime: EventTime): Promise<void> {
    throw new Error('not built yet');
  }

  /** Takes in a record that exists already. */
  addExternalPlayByPlayPEvent(_record: PlayByPlayRecord): void {
    throw new Error('not built yet');
  }

  calculatePossession(_teamMarker: TeamMarker, _eventType: EventType): void {
    throw new Error('not built yet');
  }

  isRelevantEvent(_eventType: EventType): boolean {
    throw new Error('not built yet');
  }
}
