import { Directive, inject, Input, signal } from '@angular/core';
import { CoreService } from '../../core/core.service';
import type { TimerModel } from '../../game-engine/clock/timer.model';
import { readTeamColors } from '../shared/team-colors';

/** What the score boards of live games and of videos share: clock, and the teams on their sides. */
@Directive()
export abstract class TeamsOnBoard<Timer extends TimerModel> {
  protected readonly core = inject(CoreService);

  @Input({ required: true }) set timerModel(timer: Timer | null | undefined) {
    if (timer) this.timer = timer;
  }
  @Input() needToSwapFieldHalftime = false;
  @Input() homeTeamName?: string | null;
  @Input() visitorName?: string | null;
  @Input() homeScore?: number | null;
  @Input() visitorScore?: number | null;

  readonly homeTeamColor = signal('');
  readonly visitorTeamColor = signal('');

  protected abstract timer: Timer;

  constructor() {
    void this.loadTeamColors();
  }

  /** In the order in which they stand. */
  protected get teams() {
    const home = {
      marker: 'HOME' as const,
      shield: '-team-A',
      name: this.homeTeamName,
      score: this.homeScore,
      color: this.homeTeamColor(),
    };
    const visitor = {
      marker: 'VISITOR' as const,
      shield: '-team-B',
      name: this.visitorName,
      score: this.visitorScore,
      color: this.visitorTeamColor(),
    };
    return this.needToSwapFieldHalftime && this.timer.halfTime === 'T2' ? [visitor, home] : [home, visitor];
  }

  async loadTeamColors(): Promise<void> {
    const { home, visitor } = await readTeamColors(this.core.storageService);
    this.homeTeamColor.set(home);
    this.visitorTeamColor.set(visitor);
  }
}
