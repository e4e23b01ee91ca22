import { Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import type { PlayTimeDto } from '../api/model/game.model';
import type { CoreService } from '../core/core.service';
import type { PlayTimeEvent, PlayTimeInfo } from '../stats-library';

/** Who enters and leaves the court when, and how long everybody has played. */
@Injectable({ providedIn: 'root' })
export class PlayTimeService {
  /** Play time of the player selected in the statistics views, else empty. */
  readonly playerPlayTimeInfo$ = new BehaviorSubject<PlayTimeInfo[]>([]);
  /** In the order in which they came in. */
  playtimeEvents: PlayTimeEvent[] = [];

  initCore(_core: CoreService): void {}

  initFromInternalModel(): void {
    throw new Error('not built yet');
  }

  initFromExternalModel(_rows: PlayTimeDto[]): void {
    throw new Error('not built yet');
  }

  initializePlayTimeModelFromGame(): void {
    throw new Error('not built yet');
  }

  convertPtmDtoToPtmModel(_row: PlayTimeDto): PlayTimeEvent {
    throw new Error('not built yet');
  }

  /** Numbers the events and takes them in. Ends once they are stored, when they are to be. */
  async addPlayTimeEvent(_events: Omit<PlayTimeEvent, 'seq'>[], _store = true): Promise<PlayTimeEvent[]> {
    throw new Error('not built yet');
  }

  /** With the running stint of a player on court. */
  getPlayerPlayTimeInfo(_playerId: number): PlayTimeInfo {
    throw new Error('not built yet');
  }

  selectEventsForPlayer(_playerId: number): void {
    throw new Error('not built yet');
  }

  deSelectPlayer(): void {
    throw new Error('not built yet');
  }

  registerForPlayTimeEvents(_listener: () => void): void {
    throw new Error('not built yet');
  }

  firePlaytimeEvent(): void {
    throw new Error('not built yet');
  }
}
