import { inject, Injectable, NgZone } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import type { CoreService } from '../core/core.service';
import { Logger } from '../core/logger';
import { dialogs, openDialog } from '../core/openers';
import type { EventTime, EventType, TeamMarker } from '../stats-library';
import { getOtherTeamMarker } from '../stats-library/team-marker';
import { advanceTimerModel, eventTimeOf, startOfHalf, type TimerModel } from './clock/timer.model';

const SECOND = 1000;
/** No device sleeps so long while the clock runs. */
const HALF = 1800 * SECOND;
/** By how much a timer may come too soon for the device's clock. */
const EARLY = 100;

/** The clock of a game tracked live. It also writes when the halves begin and end. */
@Injectable({ providedIn: 'root' })
export class HandballTimerService {
  readonly gameCounter$ = new BehaviorSubject<TimerModel>(startOfHalf('T1'));
  readonly gameRunning$ = new BehaviorSubject(false);
  /** False while a game is in hand. */
  readonly gameEnded$ = new BehaviorSubject(true);
  readonly startTimeOfGame = new Date();

  private readonly zone = inject(NgZone);
  private readonly logger = inject(Logger);
  private core!: CoreService;
  private isFirstHalfBegun = false;
  private isSecondHalfBegun = false;
  private _startingTeam?: TeamMarker;
  private ticks?: ReturnType<typeof setInterval>;
  /** The moment up to which seconds are counted. */
  private countedUntil = 0;

  get isGameRunning(): boolean {
    return this.gameRunning$.value;
  }

  get isFirstHalftimeNotStarted(): boolean {
    return !this.isFirstHalfBegun;
  }

  get isSecondHalfTimeNotStarted(): boolean {
    return !this.isSecondHalfBegun;
  }

  initCore(core: CoreService): void {
    this.core = core;
  }

  resetGame(): void {
    this.gameRunning$.next(false);
    this.isFirstHalfBegun = false;
    this.isSecondHalfBegun = false;
    this.gameEnded$.next(false);
    this.stopGameTimer();
    this.gameCounter$.next(startOfHalf('T1'));
    this.core.gameService.resetTimeOut();
  }

  /** Starts the clock or lets it go on. */
  async resumeGame(): Promise<void> {
    // What a device slept through while the clock stood isn't play.
    if (this.ticks && !this.isGameRunning) this.tick();
    this.gameRunning$.next(true);
    await this.startGameTimer();
  }

  interruptGame(): void {
    // But what it slept through while the clock ran is, also when it is stopped right after waking.
    if (this.ticks && this.isGameRunning) this.tick();
    this.gameRunning$.next(false);
  }

  async endFirstHalf(): Promise<void> {
    this.isFirstHalfBegun = true;
    await this.recordEndOfHalf('FIRST_HALF_END');
    this.gameCounter$.next(startOfHalf('T2', this.gameCounter$.value.counterSecSinceStart));
    this.core.gameService.enableAllowedTimeOuts();
  }

  async endGame(): Promise<void> {
    await this.recordEndOfHalf('SECOND_HALF_END');
    this.isFirstHalfBegun = true;
    this.isSecondHalfBegun = true;
    this.gameEnded$.next(true);
  }

  /** Lets go of a game that this clock doesn't end: one tracked from a video, or one that could not be started. */
  leaveGame(): void {
    this.gameRunning$.next(false);
    this.stopGameTimer();
    this.gameEnded$.next(true);
  }

  /** The clock ticks at once, also while the user is asked who starts the game. */
  async startGameTimer(): Promise<void> {
    // Until now it stood, with the time of day when the game was opened or the first half ended.
    if (!this.ticks) this.gameCounter$.next(advanceTimerModel(this.gameCounter$.value, false));
    if (!this.isFirstHalfBegun) {
      this.isFirstHalfBegun = true;
      this.core.gameService.gameModel.startDate = new Date();
      void this.recordStartOfGame(eventTimeOf(this.gameCounter$.value));
    }
    if (this.gameCounter$.value.halfTime === 'T2' && !this.isSecondHalfBegun) {
      this.isSecondHalfBegun = true;
      this.recordPeriod('SECOND_HALF_START', getOtherTeamMarker(this._startingTeam ?? 'VISITOR'));
    }
    if (this.ticks) return;
    this.countedUntil = Date.now();
    this.ticks = this.zone.runOutsideAngular(() => setInterval(() => this.zone.run(() => this.tick()), SECOND));
  }

  stopGameTimer(): void {
    clearInterval(this.ticks);
    this.ticks = undefined;
  }

  /** A device that slept or hid the app skips ticks. The game went on, so each missed second is counted singly. */
  private tick(): void {
    const now = Date.now();
    // The device's clock can be set right, for instance once there is a network.
    if (now < this.countedUntil - EARLY || now > this.countedUntil + HALF) this.countedUntil = now - SECOND;
    const passed = Math.floor((now - this.countedUntil + EARLY) / SECOND);
    this.countedUntil += passed * SECOND;
    const ticks = this.isGameRunning ? passed : 1;
    for (let tick = 0; tick < ticks; tick++) {
      this.gameCounter$.next(advanceTimerModel(this.gameCounter$.value, this.isGameRunning));
    }
  }

  private async recordStartOfGame(eventTime: EventTime): Promise<void> {
    const { popoverCtrl } = this.core;
    const team = await openDialog<TeamMarker>(popoverCtrl, dialogs.startingTeam, {
      cssClass: 'global__popover global__popover--doubleEvent',
      backdropDismiss: false,
    }).catch((error) => this.logger.error('HandballTimerService.startGameTimer: no starting team', error));
    // Another game has been set up meanwhile.
    if (!this.isFirstHalfBegun) return;
    this._startingTeam = team ?? 'HOME';
    this.recordPeriod('FIRST_HALF_START', this._startingTeam, eventTime);
  }

  /** It belongs to the team of the last record, which is known once all of them are written. */
  private async recordEndOfHalf(eventType: EventType): Promise<void> {
    this.haltClock();
    await this.core.eventBufferService.closeTransactionNow();
    // "Play" may have been tapped meanwhile: the clock would run on into the break.
    this.haltClock();
    this.recordPeriod(eventType, this.core.playByPlayProducerService.pbpRecords.at(-1)?.teamMarker ?? 'HOME');
  }

  private haltClock(): void {
    this.interruptGame();
    this.stopGameTimer();
  }

  private recordPeriod(
    eventType: EventType,
    teamMarker: TeamMarker,
    eventTime = eventTimeOf(this.gameCounter$.value),
  ): void {
    const { eventBufferService, gameService } = this.core;
    const { offenseSystem } = gameService.gameModel[teamMarker === 'HOME' ? 'home' : 'visitor'];
    eventBufferService.addPlayByPlayEvent(
      teamMarker,
      { eventType, eventTime, phase: 'OFFENSE_POSITIONAL' },
      offenseSystem,
    );
  }
}
