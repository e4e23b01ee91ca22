import { Component, Input } from '@angular/core';
import type { DashboardGameOption } from '../../api/model/statistics.model';
import type { DashboardConf, TeamPrintConf } from '../dashboard-conf.model';

/** A team's figures over the chosen games. */
@Component({
  selector: 'app-dash-team-stats',
  template: '',
  styles: `
    :host {
      display: block;
    }
  `,
})
export class DashTeamStatsComponent {
  @Input() conf?: DashboardConf | null;
  @Input() printConf?: TeamPrintConf | null;
  /** The chosen games; none stands for all. */
  @Input() season: readonly DashboardGameOption[] | null = [];
}
