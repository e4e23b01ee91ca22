/*
 * Lists the events of either offense or defense, one row each with a translated label and a count.
 * The chosen list of props drives everything: a prop finds its label and clip search in the event
 * map and its number in the counters. Offense and defense share one counters object, so a parent
 * can pass the same data to two of these tables.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import type { TargetSelection } from '../../../core/clip-search.model';
import {
  type ScoutingEventProp,
  scoutingEventDefenseProps,
  scoutingEventOffenseProps,
  scoutingEventPropMap,
} from '../../event-map';
import type { ScoutingEventCounters } from '../../scouting-event-counters';
import { TranslatePipe } from '@ngx-translate/core';
import { CountComponent } from '../count.component';

/** The events of one side of the game, one below the other. */
@Component({
  selector: 'app-team-off-deff-table',
  imports: [CountComponent, TranslatePipe],
  template: `
    <table>
      <thead>
        <tr>
          <th scope="col">{{ (isOffense ? 'All Offense Events' : 'All Defense Events') | translate }}</th>
          <th scope="col">{{ 'Total' | translate }}</th>
        </tr>
      </thead>
      <tbody>
        @for (prop of props; track prop) {
          <tr>
            <th scope="row">{{ eventMap[prop].label | translate }}</th>
            <td>
              <app-count
                [opensNone]="true"
                [search]="eventMap[prop]"
                [targetSelection]="targetSelection"
                [value]="dataToDisplay?.[prop]"
              />
            </td>
          </tr>
        }
      </tbody>
    </table>
  `,
  styleUrl: './figure-table.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TeamOffDeffTableComponent {
  @Input({ required: true }) tableType: 'offense' | 'defense' = 'offense';
  /**
   * While this is missing the rows are still drawn, and the counts receive undefined as their
   * value.
   */
  @Input({ required: true }) dataToDisplay?: ScoutingEventCounters | null;
  @Input({ required: true }) targetSelection?: TargetSelection | null;

  /**
   * An entry serves twice: its label heads the row, and the entry as a whole is the search for the
   * count.
   */
  protected readonly eventMap = scoutingEventPropMap;

  protected get isOffense(): boolean {
    return this.tableType === 'offense';
  }

  /**
   * Returns one of two lists kept by the module, not a new array on each check. The template
   * tracks rows by prop, so a list must not name a prop twice.
   */
  protected get props(): readonly ScoutingEventProp[] {
    return this.isOffense ? scoutingEventOffenseProps : scoutingEventDefenseProps;
  }
}
