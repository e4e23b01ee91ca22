/*
 * Compares both teams in a small table of counts and two efficiencies derived from them. The
 * inputs arrive separately and write into one record per team, from which the template works out
 * the percentages anew at each drawing. Changing the records in place is enough here, because a
 * changed input already marks this OnPush view for drawing.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { formatFigure } from '../../stats-library/figure-text';

interface TeamFigures {
  name: string;
  /** Goals, saves, lost balls. */
  counts: readonly number[];
  /**
   * The divisor of both efficiencies, so 0 has to be handled wherever it is used.
   */
  possessions: number;
}

/** Both teams at a glance. What arrives empty leaves the figure that stands. */
@Component({
  selector: 'app-easy-stats-table',
  imports: [TranslatePipe],
  template: `
    <table class="dense">
      <thead>
        <tr>
          <td></td>
          <th scope="col">{{ home.name }}</th>
          <th scope="col">{{ visitor.name }}</th>
        </tr>
      </thead>
      <tbody>
        <tr>
          <th scope="row">{{ 'POSSESSIONS' | translate }}</th>
          <td>{{ home.possessions }}</td>
          <td>{{ visitor.possessions }}</td>
        </tr>
        @for (label of ['GOALS', 'SAVE', 'LOST BALL']; track label) {
          <tr>
            <th scope="row">{{ label | translate }}</th>
            <td>{{ home.counts[$index] }}</td>
            <td>{{ visitor.counts[$index] }}</td>
          </tr>
        }
        <tr>
          <th scope="row">Offense Eff %</th>
          <td>{{ percent(offenseEfficiency(home)) }}</td>
          <td>{{ percent(offenseEfficiency(visitor)) }}</td>
        </tr>
        <tr>
          <th scope="row">Defense Eff %</th>
          <td>{{ percent(defenseEfficiency(visitor)) }}</td>
          <td>{{ percent(defenseEfficiency(home)) }}</td>
        </tr>
      </tbody>
    </table>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
  styles: `
    th,
    td {
      padding: var(--cell-space) 6px;
    }

    thead td {
      border: 0;
    }

    tbody th {
      border-top: 1px solid var(--vel-rule);
      color: inherit;
      font-size: inherit;
      font-weight: 500;
    }
  `,
})
export class EasyStatsTableComponent {
  /**
   * Starts with three zeros, so the table has figures to show before the first counts arrive.
   */
  protected readonly home: TeamFigures = { name: '', counts: [0, 0, 0], possessions: 0 };
  protected readonly visitor: TeamFigures = { name: '', counts: [0, 0, 0], possessions: 0 };

  @Input() set homeTeamName(name: string | null) {
    // Null and an empty name both keep the name shown so far.
    this.home.name = name || this.home.name;
  }

  @Input() set visitorTeamName(name: string | null) {
    this.visitor.name = name || this.visitor.name;
  }

  @Input() set homeGoalSaveRedEvents(counts: readonly number[] | null) {
    // Takes over the given array as it is. It is read by position, in the order of the row labels,
    // so a different order would put figures in the wrong rows.
    if (counts?.length) this.home.counts = counts;
  }

  @Input() set visitorGoalSaveRedEvents(counts: readonly number[] | null) {
    if (counts?.length) this.visitor.counts = counts;
  }

  @Input() set homePossessionsCounter(possessions: number | null) {
    this.home.possessions = possessions || this.home.possessions;
  }

  @Input() set visitorPossessionsCounter(possessions: number | null) {
    this.visitor.possessions = possessions || this.visitor.possessions;
  }

  /**
   * Goals per hundred possessions: 12 goals in 40 possessions give 100 * 12 / 40 = 30. Without
   * possessions it is 0, which avoids a division by zero.
   */
  protected offenseEfficiency({ counts: [goals], possessions }: TeamFigures): number {
    return possessions ? (100 * goals) / possessions : 0;
  }

  /**
   * Expects the other team's figures, so the template passes `visitor` for the home column. If the
   * opponent scores in 30 of 100 possessions, this defence stands at 70. The check for possessions
   * is needed here too: otherwise an opponent who has not attacked yet would give 100 - 0 = 100.
   */
  protected defenseEfficiency(opponent: TeamFigures): number {
    return opponent.possessions ? 100 - this.offenseEfficiency(opponent) : 0;
  }

  /** With a point in every language, as the other figures of the tracking screens. */
  protected percent(value: number): string {
    return `${formatFigure(value)}%`;
  }
}
