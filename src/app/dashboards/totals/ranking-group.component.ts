/*
 * Draws the heading of a group and one dense table for each of its rankings, with columns, rows
 * and limit taken as they come. Two cells are drawn by its own templates: the place is the index
 * of the row plus 1, and an `eff` column shows the row's `value`, so the reader sees "22/50
 * (44.0%)" and not the bare number.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { StatsCellDirective } from '../../core/widgets/stats-table/stats-cell.directive';
import { StatsTableComponent } from '../../core/widgets/stats-table/stats-table.component';
import type { RankingGroup } from './rankings';

/** Rankings side by side under their heading. The places follow the order that the user sees. */
@Component({
  selector: 'app-ranking-group',
  imports: [StatsCellDirective, StatsTableComponent, TranslatePipe],
  template: `
    <h3>{{ group.heading | translate }}</h3>
    <div class="tables">
      @for (table of group.tables; track $index) {
        <app-stats-table
          [columns]="table.columns"
          [isDense]="true"
          [label]="group.heading | translate"
          [limit]="table.limit"
          [rows]="table.rows"
        >
          <ng-template appStatsCell="sequenceNumber" [appStatsCellOf]="table.rows" let-index="index">{{
            index + 1
          }}</ng-template>
          <ng-template appStatsCell="eff" [appStatsCellOf]="table.rows" let-row>{{ row.value }}</ng-template>
        </app-stats-table>
      }
    </div>
  `,
  styleUrl: './ranking-group.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RankingGroupComponent {
  /**
   * With `OnPush`, a new ranking has to arrive as a new object; changing the tables inside this
   * one wouldn't redraw them.
   */
  @Input({ required: true }) group!: RankingGroup;
}
