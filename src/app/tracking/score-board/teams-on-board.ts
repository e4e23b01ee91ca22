import { Directive, EventEmitter, inject, Input, Output, signal } from '@angular/core';
import { CoreService } from '../../core/core.service';
import { isDialogOpening } from '../../core/openers';
import type { TimerModel } from '../../game-engine/clock/timer.model';
import type { TeamMarker } from '../../stats-library';
import { readTeamColors } from '../shared/team-colors';
import { TapRest } from '../../core/tap-rest';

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

  /** Somebody on this team's bench is punished. */
  @Output() readonly suspensionToBench$ = new EventEmitter<TeamMarker>();

  readonly homeTeamColor = signal('');
  readonly visitorTeamColor = signal('');

  protected abstract timer: Timer;
  private readonly benchRest = new TapRest();
  /** Short, since a whistle may follow the first tap at once. */
  private readonly clockRest = new TapRest(400);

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

  /** Starts the clock, or stops it. */
  abstract onRunningToggle(): void | Promise<void>;

  /** A double tap would stop it and start it again. */
  onClockTap(): Promise<void> {
    return this.clockRest.during(() => this.onRunningToggle());
  }

  /** A double tap would stop the clock and start it again. */
  async onSuspensionToBench(teamMarker: TeamMarker): Promise<void> {
    if (isDialogOpening()) return; // the answer to this question would end the action that the other one asks about
    await this.benchRest.during(async () => {
      await this.onRunningToggle();
      this.suspensionToBench$.emit(teamMarker);
    });
  }

  async loadTeamColors(): Promise<void> {
    const { home, visitor } = await readTeamColors(this.core.storageService);
    this.homeTeamColor.set(home);
    this.visitorTeamColor.set(visitor);
  }
}
