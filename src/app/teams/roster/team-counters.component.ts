/*
 * Prints counts that it is given and works out none itself, so the user of the component has to
 * pass a fresh result of generateTeamCounters after a change. With the class two-lines on the
 * host, each span gets a line of its own.
 */
import { Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { TeamCounters } from './team-counters';

/** "Players: 6/13 | Goalkeepers: 1/2 | Bench: 7 | Out: 1" */
@Component({
  selector: 'app-team-counters',
  imports: [TranslatePipe],
  template: `
    <span>
      {{ 'Players' | translate }}:&nbsp;<b>{{ counters.activePlayers }}/{{ counters.totalPlayers }}</b> |
      {{ 'Goalkeepers' | translate }}:&nbsp;<b>{{ counters.activeGkPlayers }}/{{ counters.totalGkPlayers }}</b>
    </span>
    <span>
      | {{ 'Bench' | translate }}:&nbsp;<b>{{ counters.benchPlayers }}</b> | {{ 'Out' | translate }}:&nbsp;<b>{{
        counters.outPlayers
      }}</b>
    </span>
  `,
  styles: `
    :host {
      color: var(--vel-quiet);
      font-size: var(--vel-text-small);
    }

    :host(.two-lines) span {
      display: block;
    }

    b {
      color: var(--vel-ink);
    }
  `,
  host: { class: 'tabular' },
})
export class TeamCountersComponent {
  /**
   * Required, because the template reads its fields without a check for undefined.
   */
  @Input({ required: true }) counters!: TeamCounters;
}
