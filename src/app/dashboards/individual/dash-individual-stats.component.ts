import { Component, Input } from '@angular/core';
import type { DashboardConf, PlayerPrintConf } from '../dashboard-conf.model';

/** A player's figures over the chosen games. */
@Component({
  selector: 'app-dash-individual-stats',
  template: '',
  styles: `
    :host {
      display: block;
    }
  `,
})
export class DashIndividualStatsComponent {
  @Input() conf?: DashboardConf | null;
  @Input() printConf?: PlayerPrintConf | null;
}
