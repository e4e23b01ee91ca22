import { inject, Injectable } from '@angular/core';
import type { CoreService } from '../core/core.service';
import { Logger } from '../core/logger';

/** The second of the game in hand: the running clock's, or that of the record replayed last. */
@Injectable({ providedIn: 'root' })
export class TimerWrapperService {
  /** False while stored records are replayed. */
  isRealtime = true;

  private readonly logger = inject(Logger);
  private core!: CoreService;
  private storedSeconds = 0;

  initCore(core: CoreService): void {
    this.core = core;
  }

  initTimeWrapperService(isRealtime: boolean): void {
    this.isRealtime = isRealtime;
    this.storedSeconds = 0;
  }

  setCurrentSeconds(seconds: number): void {
    this.storedSeconds = seconds;
  }

  get currentGameSeconds(): number {
    const { isRealtime, storedSeconds } = this;
    const { counterSecSinceStart } = this.core.handballTimerService.gameCounter$.value;
    this.logger.debug(
      'TimerWrapperService.currentGameSeconds realtime mode',
      isRealtime,
      counterSecSinceStart,
      storedSeconds,
    );
    return isRealtime ? counterSecSinceStart : storedSeconds;
  }
}
