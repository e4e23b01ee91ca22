import { inject, Injectable } from '@angular/core';
import type { CoreService } from '../core/core.service';
import { Logger } from '../core/logger';
import { StatsStream } from '../stats-consumers/stats-stream';
import {
  type EventType,
  type PlayByPlayHandler,
  PlayByPlayProducerCore,
  type PlayByPlayRecord,
} from '../stats-library';

/** Hands every record of the game in hand to whoever counts its event. */
@Injectable({ providedIn: 'root' })
export class PlayByPlayProducerService {
  readonly pBpRecords$ = new StatsStream<readonly PlayByPlayRecord[]>(
    [],
    () => !this.core.timerWrapperService.isRealtime,
  );

  private core!: CoreService;
  private readonly producer = new PlayByPlayProducerCore();
  private readonly logger = inject(Logger);

  get pbpRecords(): readonly PlayByPlayRecord[] {
    return this.producer.pbpRecords;
  }

  initCore(core: CoreService): void {
    this.core = core;
  }

  on(eventTypes: readonly EventType[], handler: PlayByPlayHandler): void {
    this.logger.debug('PlayByPlayProducerService - on registered for event: ', eventTypes);
    this.producer.on(eventTypes, (record) => {
      // One consumer's fault must not keep the record from the others.
      try {
        handler(record);
      } catch (error) {
        this.logger.error('PlayByPlayProducerService - a handler failed for event: ', record.event, error);
      }
    });
  }

  addPbpRecord(record: PlayByPlayRecord): void {
    this.logger.debug('PlayByPlayProducerService - fire event: ', record.event);
    this.producer.addPbpRecord(record);
    this.pBpRecords$.publish(() => this.pbpRecords);
  }

  /** Starts the list of a new game; registrations stay. */
  init(): void {
    this.producer.init();
    this.pBpRecords$.publish(() => this.pbpRecords);
  }
}
