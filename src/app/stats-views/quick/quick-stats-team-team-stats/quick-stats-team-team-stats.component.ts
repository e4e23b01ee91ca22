/*
 * Turns the models of two teams and a list of goal counters into labelled rows for one of the
 * teams. The setters only store what arrives, and the rows getter computes everything from the
 * stored values at each read. Inputs may therefore come in any order, and flipping isHomeTeam
 * swaps the teams without further work. The opponent's model serves only the defensive efficiency.
 */
import { Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { QuickStatsViewModel } from '../../../stats-library';
import type { CounterModel } from '../../../stats-library/counter.model';
import { formatFigure } from '../../../stats-library/figure-text';
import { calculatePercentageItem } from '../../../stats-library/percentage';
import { countOf } from '../../goalkeeper-rings';

interface TeamStatsRow {
  label: string;
  value: string;
  isPercentage: boolean;
}

/** One team's rates, possessions and efficiency in one game. */
@Component({
  selector: 'app-quick-stats-team-team-stats',
  imports: [TranslatePipe],
  templateUrl: './quick-stats-team-team-stats.component.html',
  styleUrl: './quick-stats-team-team-stats.component.scss',
})
export class QuickStatsTeamTeamStatsComponent {
  /** Home first. */
  @Input() set quickStatsColumnModelList(models: readonly QuickStatsViewModel[] | null) {
    // A missing list or one with a single model leaves the former pair in place, because the rows
    // compare two teams.
    if (models && models.length > 1) [this.homeModel, this.visitorModel] = models;
  }
  @Input() isHomeTeam = true;
  /** The shown team's own. */
  @Input() set quickGoalCounters(counters: readonly CounterModel[] | null) {
    // A list with fewer than two counters is ignored too, and the former count stands.
    if (counters && counters.length > 1) this.quick7MetersGoals = countOf(counters, 'GOAL-7_METERS');
  }

  quick7MetersGoals = 0;
  private homeModel?: QuickStatsViewModel;
  private visitorModel?: QuickStatsViewModel;

  get quickOverviewModel(): QuickStatsViewModel | undefined {
    return this.isHomeTeam ? this.homeModel : this.visitorModel;
  }

  /**
   * Mirrors quickOverviewModel, so the two getters must change together. Both give undefined until
   * a pair of models has arrived.
   */
  get quickOverviewModelOpponent(): QuickStatsViewModel | undefined {
    return this.isHomeTeam ? this.visitorModel : this.homeModel;
  }

  /**
   * Each read builds a new array. Before the models arrive the rates come out as 0 and the plain
   * counts as blanks, except the seven-metre count, which starts at 0.
   */
  protected get rows(): TeamStatsRow[] {
    const own = this.quickOverviewModel;
    const opponent = this.quickOverviewModelOpponent;
    const percent = (label: string, value: number) => ({ label, value: formatFigure(value), isPercentage: true });
    // Rates aren't capped at 100: 3 goals from 2 possessions give 150.
    const rate = (label: string, part?: number, whole?: number) => percent(label, calculatePercentageItem(part, whole));
    const count = (label: string, value?: number) => ({ label, value: formatFigure(value), isPercentage: false });
    const possessions = calculateTotalPossesions(
      own?.totalPossessions,
      own?.offensePositionalPossession,
      own?.fastBreakPossession,
      own?.counterGoalPossession,
    );
    // The array order is the row order. Defensive efficiency is the share of the opponent's
    // possessions that ended without a goal: 20 goals in 60 possessions give 100 - 33.3 = 66.7.
    return [
      rate('OFFENSE POSITIONAL %', own?.offensePositionalGoals, own?.offensePositionalPossession),
      rate('COUNTER GOAL %', own?.counterGoalGoals, own?.counterGoalPossession),
      rate('FASTBREAK %', own?.fastBreakGoals, own?.fastBreakPossession),
      count('LOST BALLS', own?.totalLostBalls),
      rate('LOST BALLS %', own?.totalLostBalls, own?.totalPossessions),
      count('7M GOAL', this.quick7MetersGoals),
      count('GOALS', own?.totalGoals),
      count('SAVES', own?.totalSaves),
      { label: 'TEAM POSESSIONS', value: possessions, isPercentage: false },
      rate('SUPERIORITY %', own?.superiorityGoals, own?.superiorityPossessions),
      rate('EQUALITY', own?.equalityGoals, own?.equalityPossessions),
      percent('EFF. DEFFENSE %', 100 - calculatePercentageItem(opponent?.totalGoals, opponent?.totalPossessions)),
      rate('EFF. OFFENSE %', own?.totalGoals, own?.totalPossessions),
    ];
  }
}

/** "52 + 3" when the phases hold more possessions than were counted: one may go through several phases. */
export function calculateTotalPossesions(total = 0, positional = 0, fastBreak = 0, counterGoal = 0): string {
  // For 52 possessions and phases of 40, 10 and 5 the surplus is 55 - 52 = 3. Undefined arguments
  // count as 0 through the parameter defaults.
  const surplus = positional + fastBreak + counterGoal - total;
  // A sum equal to or below the total gives the plain total, so no negative surplus is ever
  // printed.
  return surplus > 0 ? `${total} + ${surplus}` : String(total);
}
