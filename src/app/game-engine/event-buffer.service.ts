import { Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import type { GameMode } from '../api/model/game.model';
import type { CoreService } from '../core/core.service';
import type { EventTime, PlayTimeEventType } from '../stats-library';
import type { PlayByPlayEventArguments } from './buffer/buffered-event.model';
import type { UndoEvent } from './buffer/undo-event.model';

/** Holds what a tap recorded until it can no longer be undone. */
@Injectable({ providedIn: 'root' })
export class EventBufferService {
  readonly isUndoEnabled$ = new BehaviorSubject(false);

  initCore(_core: CoreService): void {}

  init(_mode: GameMode): void {
    throw new Error('not built yet');
  }

  /** Commits what waits. Ends after the commit. */
  async openTransaction(): Promise<void> {
    throw new Error('not built yet');
  }

  addPlayByPlayEvent(..._event: PlayByPlayEventArguments): void {
    throw new Error('not built yet');
  }

  addPlayTimeEvent(_playerId: number, _event: PlayTimeEventType, _eventTime: EventTime): void {
    throw new Error('not built yet');
  }

  addUndoEvent(_undoEvent: UndoEvent): void {
    throw new Error('not built yet');
  }

  closeTransaction(): void {
    throw new Error('not built yet');
  }

  /** Ends after the commit. */
  async closeTransactionNow(): Promise<void> {
    throw new Error('not built yet');
  }

  undoPendingChanges(): void {
    throw new Error('not built yet');
  }

  async processPendingItems(): Promise<void> {
    throw new Error('not built yet');
  }

  stopGame(): void {
    throw new Error('not built yet');
  }
}
