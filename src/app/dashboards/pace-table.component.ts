/*
 * Draws the figures of several games in one stats table, one column a game, with cell templates of
 * its own in place of plain text. Cells of the "template" column show the translated label of
 * their row. The other cells look up the row's value by the prop of their column, and in the row
 * marked LINKS that value becomes a router link instead of text. The component keeps no state:
 * rows, columns and link target come from the parent.
 */
import { Component, Input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { IonRouterLinkWithHref } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { StatsCellDirective } from '../core/widgets/stats-table/stats-cell.directive';
import { StatsTableComponent } from '../core/widgets/stats-table/stats-table.component';
import { LINKS, type PaceAndPhases } from './team/last-games-table';

/** A team's last games side by side. The last row leads to them. */
@Component({
  selector: 'app-pace-table',
  imports: [IonRouterLinkWithHref, RouterLink, StatsCellDirective, StatsTableComponent, TranslatePipe],
  template: `
    <app-stats-table
      label="PACE & PHASES DEVELOPMENT"
      [areAllColumnsShown]="areAllColumnsShown"
      [columns]="games.columns"
      [rows]="games.rows"
    >
      <ng-template appStatsCell="template" [appStatsCellOf]="games.rows" let-row>
        <span class="label">{{ row.template | translate }}</span>
      </ng-template>
      <ng-template appStatsCell [appStatsCellOf]="games.rows" let-row let-column="column">
        @let cell = row[$any(column.prop)];
        @if (row.template === LINKS) {
          <a [routerLink]="[cell]" [target]="linkTarget">Go to game</a>
        } @else {
          {{ cell }}
        }
      </ng-template>
    </app-stats-table>
  `,
  styles: `
    // On an upright tablet the longest word stands whole beside six games.
    .label {
      font-size: var(--vel-text-small);
    }
  `,
})
export class PaceTableComponent {
  /**
   * A template reaches only members of its class, so the imported constant is repeated here.
   */
  protected readonly LINKS = LINKS;

  /**
   * Columns and rows must belong together, since a cell is found by the prop of its column.
   */
  @Input({ required: true }) games!: PaceAndPhases;
  /** On a phone, where the first two games are enough at first. */
  @Input() areAllColumnsShown = false;
  /**
   * Passed on to each link of the last row.
   */
  @Input() linkTarget?: string;
}
