import { Component } from '@angular/core';
import { ScoutingPlayerComponent } from './scouting-player.component';

/** Three players side by side, or one over different games. */
@Component({
  selector: 'app-compare-players',
  imports: [ScoutingPlayerComponent],
  template: `
    <div>
      <app-player />
      <app-player />
      <app-player />
    </div>
  `,
  styleUrl: '../comparison.scss',
})
export class ComparePlayersComponent {}
