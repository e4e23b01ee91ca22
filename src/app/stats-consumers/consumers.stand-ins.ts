/*
 * Injectable services whose `initCore` takes the core and does nothing, so code that hands a
 * `CoreService` to them runs while no statistics are counted. They hold no state and don't know
 * each other, so no order of calls matters. `CoreService` is imported as a type, which is erased
 * on compilation, so these classes add no runtime dependency on the core module.
 */
import { Injectable } from '@angular/core';
import type { CoreService } from '../core/core.service';

/* Stand-ins for the statistics consumers of the running game, until it can be tracked. */

@Injectable({ providedIn: 'root' })
export class EasyStatsService {
  /**
   * The underscore marks the argument as unused on purpose. Nothing is kept of it, so a second
   * call changes nothing.
   */
  initCore(_core: CoreService): void {}
}

@Injectable({ providedIn: 'root' })
export class GameSeedService {
  initCore(_core: CoreService): void {}
}

@Injectable({ providedIn: 'root' })
export class GoalConsumerService {
  initCore(_core: CoreService): void {}
}

@Injectable({ providedIn: 'root' })
export class GoalkeeperEfficiencyConsumerService {
  initCore(_core: CoreService): void {}
}

@Injectable({ providedIn: 'root' })
export class LostBallConsumerService {
  initCore(_core: CoreService): void {}
}

@Injectable({ providedIn: 'root' })
export class MiscEventConsumerService {
  initCore(_core: CoreService): void {}
}

@Injectable({ providedIn: 'root' })
export class OverviewConsumerService {
  initCore(_core: CoreService): void {}
}

@Injectable({ providedIn: 'root' })
export class PlayerEventListConsumerService {
  initCore(_core: CoreService): void {}
}

@Injectable({ providedIn: 'root' })
export class PossessionsConsumerService {
  initCore(_core: CoreService): void {}
}

@Injectable({ providedIn: 'root' })
export class SuspensionConsumerService {
  initCore(_core: CoreService): void {}
}

@Injectable({ providedIn: 'root' })
export class TimelineConsumerService {
  initCore(_core: CoreService): void {}
}

@Injectable({ providedIn: 'root' })
export class TeamOverviewSubConsumerService {
  initCore(_core: CoreService): void {}
}

@Injectable({ providedIn: 'root' })
export class GameSystemConsumerService {
  initCore(_core: CoreService): void {}
}
