import { Component } from '@angular/core';
import { ScoutingTeamComponent } from './scouting-team.component';

/** Three teams side by side, or one over different games. */
@Component({
  selector: 'app-compare-teams',
  imports: [ScoutingTeamComponent],
  template: `
    <div>
      <app-team />
      <app-team />
      <app-team />
    </div>
  `,
  styleUrl: '../comparison.scss',
})
export class CompareTeamsComponent {}
