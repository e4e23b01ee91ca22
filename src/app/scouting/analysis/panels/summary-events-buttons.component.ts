/*
 * Shows event buttons in two groups, offense and defense, for one player or team. Each event prop
 * is looked up in scoutingEventPropMap and becomes a button that carries the prop, the shown name
 * and the clip search. The groups depend on no input: when other events or another target arrive,
 * only the counts and the selection handed to the buttons change.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { TargetSelection } from '../../../core/clip-search.model';
import {
  type ScoutingEventProp,
  scoutingEventDefenseProps,
  scoutingEventOffenseProps,
  scoutingEventPropMap,
} from '../../event-map';
import type { ScoutingEventCounters } from '../../scouting-event-counters';
import { EventButtonsComponent } from './event-buttons.component';
import type { EventButton } from './panel-events';

/** A button writes "provoke" small; the title of its clips doesn't. */
const buttonsOf = (props: readonly ScoutingEventProp[]): EventButton[] =>
  props.map((prop) => {
    const search = scoutingEventPropMap[prop];
    // A string pattern is case-sensitive and replaces the first match only: "7m Provoke" would
    // become "7m provoke". The map entry is handed on as it is and must not be changed here, since
    // others read the same object.
    return { prop, name: search.label.replace('Provoke', 'provoke'), search };
  });

/** Everything that a player or a team did and suffered, each with its clips. */
@Component({
  selector: 'app-summary-events-buttons',
  imports: [EventButtonsComponent, TranslatePipe],
  template: `
    @for (group of groups; track group.title) {
      <section>
        <h3>{{ group.title | translate }}</h3>
        <app-event-buttons [buttons]="group.buttons" [counts]="events" [targetSelection]="targetSelection" />
      </section>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--vel-space-1) var(--vel-space-2);
      grid-template-columns: repeat(auto-fit, minmax(min(300px, 100%), 1fr));
    }

    h3 {
      margin-bottom: var(--vel-space-half);
      font-size: var(--vel-text);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SummaryEventsButtonsComponent {
  @Input({ required: true }) targetSelection?: TargetSelection | null;
  @Input({ required: true }) events?: ScoutingEventCounters | null;

  protected readonly groups = [
    { title: 'All Offense Events', buttons: buttonsOf(scoutingEventOffenseProps) },
    { title: 'All Defense Events', buttons: buttonsOf(scoutingEventDefenseProps) },
  ];
}
