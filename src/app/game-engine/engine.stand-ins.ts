/*
 * Provides the app-wide services of the running game with methods that do nothing, so they can be
 * injected and called before any game exists. Each `initCore` ignores the core it gets, which
 * makes the order of these calls irrelevant here. State exists only as two `BehaviorSubject`s,
 * which hand their current value to a subscriber at once.
 */
import { Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import type { CoreService } from '../core/core.service';

/*
 * Stand-ins for the services of the running game. They hold what the rest of the app reads before the
 * engine is built: no game runs, nothing waits for upload.
 */

@Injectable({ providedIn: 'root' })
export class CsvDownloadService {
  initCore(_core: CoreService): void {}
}

@Injectable({ providedIn: 'root' })
export class GameHandlerService {
  initCore(_core: CoreService): void {}
}

@Injectable({ providedIn: 'root' })
export class GameStatsHandlerService {
  initCore(_core: CoreService): void {}
}

@Injectable({ providedIn: 'root' })
export class GameService {
  initCore(_core: CoreService): void {}
}

@Injectable({ providedIn: 'root' })
export class WebsocketService {
  initCore(_core: CoreService): void {}
}

@Injectable({ providedIn: 'root' })
export class RealtimeGameDataService {
  initCore(_core: CoreService): void {}
}

@Injectable({ providedIn: 'root' })
export class EventFeedService {
  initCore(_core: CoreService): void {}
}

@Injectable({ providedIn: 'root' })
export class PlayTimeService {
  initCore(_core: CoreService): void {}
}

@Injectable({ providedIn: 'root' })
export class PlayByPlayProducerService {
  initCore(_core: CoreService): void {}
}

@Injectable({ providedIn: 'root' })
export class HandballTimerService {
  /**
   * Starts with true, so a subscriber sees an ended game from the start and doesn't wait for a
   * first value.
   */
  readonly gameEnded$ = new BehaviorSubject(true);

  initCore(_core: CoreService): void {}
}

@Injectable({ providedIn: 'root' })
export class UiEventDispatcherService {
  initCore(_core: CoreService): void {}
}

@Injectable({ providedIn: 'root' })
export class TimerWrapperService {
  initCore(_core: CoreService): void {}
}

@Injectable({ providedIn: 'root' })
export class EventBufferService {
  initCore(_core: CoreService): void {}
}

@Injectable({ providedIn: 'root' })
export class HouseKeepingService {
  /**
   * Nothing in this class emits a further value, whatever is called below.
   */
  readonly hasPendingUploads$ = new BehaviorSubject(false);

  checkForPendingUploads(): void {}

  /**
   * Resolves without any work, so a caller that awaits it simply goes on.
   */
  async processPendingGame(): Promise<void> {}

  initCore(_core: CoreService): void {}
}
