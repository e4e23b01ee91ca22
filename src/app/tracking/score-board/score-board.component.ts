import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import type { TimerModel } from '../../game-engine/clock/timer.model';
import type { TeamMarker } from '../../stats-library';

/** The pages that show the board. */
export type ScoreBoardLocation = 'GAME' | 'PBP' | 'AD_STATS';

/** Score, clock and ends of the halves, at the top of every page of the running game. */
@Component({
  selector: 'app-score-board',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ScoreBoardComponent {
  @Input({ required: true }) timerModel?: TimerModel | null;
  @Input() needToSwapFieldHalftime = false;
  @Input() homeTeamName?: string | null;
  @Input() visitorName?: string | null;
  @Input() homeScore?: number | null;
  @Input() visitorScore?: number | null;
  @Input({ required: true }) scoreBoardLocation!: ScoreBoardLocation;
  @Input() isUndoEnabled: boolean | null = false;

  @Output() readonly undoClicked$ = new EventEmitter<void>();
  @Output() readonly suspensionToBench$ = new EventEmitter<TeamMarker>();
}
