/*
 * Shows the scouting counters as two lists, offense and defense, and turns each count into a
 * button that opens the matching clips. The rows come from the event map, so labels, order and
 * clip search share one definition. Counts are text: '0' is truthy and still gives a button,
 * marked `is-none`, while a counter that isn't there shows a dash. A click passes the event's
 * search settings and the chosen target to `openClips`.
 */
import { ChangeDetectionStrategy, Component, inject, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { TargetSelection } from '../core/clip-search.model';
import { CoreService } from '../core/core.service';
import { openClips } from '../core/openers';
import { generateScoutingFilters } from './clip-filter';
import {
  type ScoutingEventProp,
  scoutingEventDefenseProps,
  scoutingEventOffenseProps,
  scoutingEventPropMap,
} from './event-map';
import type { ScoutingEventCounters } from './scouting-event-counters';

/** What was done in offense and in defense, in a card each. A count opens its clips. */
@Component({
  selector: 'app-event-counters',
  imports: [TranslatePipe],
  template: `
    @for (list of lists; track list.title) {
      <section class="card">
        <h2>{{ list.title | translate }}</h2>
        <dl>
          @for (prop of list.props; track prop) {
            @let count = counters?.[prop];
            <div>
              <dt>{{ eventMap[prop].label | translate }}</dt>
              <dd>
                @if (count) {
                  <button type="button" [class.is-none]="count === '0'" (click)="open(prop)">{{ count }}</button>
                } @else {
                  -
                }
              </dd>
            </div>
          }
        </dl>
      </section>
    }
  `,
  styleUrl: './event-counters.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EventCountersComponent {
  private readonly core = inject(CoreService);

  /**
   * Null or undefined while there is nothing to show; each row then falls back to the dash instead
   * of a button.
   */
  @Input({ required: true }) counters?: ScoutingEventCounters | null;
  /** Whose counters they are. */
  @Input({ required: true }) targetSelection?: TargetSelection | null;

  protected readonly lists = [
    { title: 'Offense Events', props: scoutingEventOffenseProps },
    { title: 'Defense Events', props: scoutingEventDefenseProps },
  ];
  protected readonly eventMap = scoutingEventPropMap;

  protected open(prop: ScoutingEventProp): void {
    // Counters can be on screen without a target, and then a click does nothing.
    if (!this.targetSelection) return;
    const { ev, invert, targetAssist, label, scoutingFilters } = this.eventMap[prop];
    // The event's own filters are spread last, so they win over the general ones:
    // `requireDefensePlayer` of a provoked event has to survive the merge.
    const filters = { ...generateScoutingFilters(), ...scoutingFilters };
    void openClips(this.core, this.targetSelection, ev, invert, targetAssist, label, filters);
  }
}
