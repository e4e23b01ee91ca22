import { Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import type { CoreService } from '../core/core.service';
import { startOfHalf, type TimerModel } from './clock/timer.model';

/** The clock of a game tracked live. */
@Injectable({ providedIn: 'root' })
export class HandballTimerService {
  readonly gameCounter$ = new BehaviorSubject<TimerModel>(startOfHalf('T1'));
  readonly gameRunning$ = new BehaviorSubject(false);
  /** False while a game is in hand. */
  readonly gameEnded$ = new BehaviorSubject(true);
  readonly startTimeOfGame = new Date();

  isFirstHalftimeNotStarted = true;
  isSecondHalfTimeNotStarted = true;

  get isGameRunning(): boolean {
    return this.gameRunning$.value;
  }

  initCore(_core: CoreService): void {}

  resetGame(): void {
    throw new Error('not built yet');
  }

  /** Starts the clock or lets it go on. */
  async resumeGame(): Promise<void> {
    throw new Error('not built yet');
  }

  interruptGame(): void {
    throw new Error('not built yet');
  }

  async endFirstHalf(): Promise<void> {
    throw new Error('not built yet');
  }

  async endGame(): Promise<void> {
    throw new Error('not built yet');
  }

  /** Lets go of a game that this clock doesn't end: one tracked from a video, or one that could not be started. */
  leaveGame(): void {
    throw new Error('not built yet');
  }

  async startGameTimer(): Promise<void> {
    throw new Error('not built yet');
  }

  stopGameTimer(): void {
    throw new Error('not built yet');
  }
}
