/*
 * Turns general stats into the lines of the score table, as totals and as averages. A row from
 * scoreRows goes through totalOf or averageOf into shareOf, which reads its numbers with figure
 * and formats them. The two differ only in the prefix of the field that is read.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { TargetSelection } from '../../../core/clip-search.model';
import { formatFigure } from '../../../stats-library/figure-text';
import { calculatePercentageItem } from '../../../stats-library/percentage';
import { CountComponent } from '../count.component';
import type { GeneralStatsView } from '../mappers/general-stats';
import { type ScoreRow, scoreRows, scoreSearches } from './score-rows';

/**
 * The figures are ready to show. A plain count has neither whole nor percent.
 */
interface Share {
  part: string;
  whole?: string;
  percent?: number;
}

/** Counts and shares of a team or a player: all together, and by game. */
@Component({
  selector: 'app-team-score-table',
  imports: [CountComponent, TranslatePipe],
  templateUrl: './team-score-table.component.html',
  styleUrls: ['./figure-table.scss', './team-score-table.component.scss'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TeamScoreTableComponent {
  @Input() pageType: 'Team' | 'Player' = 'Player';
  @Input({ required: true }) targetSelection?: TargetSelection | null;
  @Input() displayOnlyTotal = false;
  /** Nothing leaves the table as it was. */
  @Input({ required: true }) set dataToDisplay(stats: GeneralStatsView | null | undefined) {
    if (stats) this.stats = stats;
  }

  /**
   * Undefined until the first stats arrive; until then each figure reads as 0.
   */
  protected stats?: GeneralStatsView;
  protected readonly rows = scoreRows;
  protected readonly searches = scoreSearches;

  protected totalOf(row: ScoreRow): Share {
    return this.shareOf(row, 'total');
  }

  protected averageOf(row: ScoreRow): Share {
    return this.shareOf(row, 'avg');
  }

  /**
   * For a team, totalPossessionsEventsFastBreak is read as totalPossessionsFastBreak, while a
   * whole such as totalShots passes unchanged. The percentage is taken from the raw numbers and
   * rounded last, so formatting can't distort it.
   */
  private shareOf({ field, whole }: ScoreRow, prefix: 'total' | 'avg'): Share {
    const part = this.figure(field, prefix);
    if (!whole) return { part: formatFigure(part) };
    // A player's possessions are the events that he played.
    const all = this.figure(
      this.pageType === 'Team' ? whole.replace('PossessionsEvents', 'Possessions') : whole,
      prefix,
    );
    return {
      part: formatFigure(part),
      whole: formatFigure(all),
      percent: Math.round(calculatePercentageItem(part, all)),
    };
  }

  /**
   * With "avg", totalGoals is read as avgGoals; with "total" the name stays as it is. Number() is
   * needed because the view can hold its figures as text.
   */
  private figure(field: string, prefix: 'total' | 'avg'): number {
    return Number(this.stats?.[field.replace('total', prefix) as keyof GeneralStatsView] ?? 0);
  }
}
