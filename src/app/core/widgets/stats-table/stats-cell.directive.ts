import { Directive, inject, Input, TemplateRef } from '@angular/core';
import type { StatsColumn } from './stats-column.model';

export interface StatsCellContext<Row> {
  $implicit: Row;
  column: StatsColumn<Row>;
  /** The row's place in the whole list as it is sorted now, from 0. */
  index: number;
}

/** What a cell shows where text isn't enough. Without a field it serves every column that has no template of its own. */
@Directive({ selector: 'ng-template[appStatsCell]' })
export class StatsCellDirective<Row> {
  readonly template = inject<TemplateRef<StatsCellContext<Row>>>(TemplateRef);

  @Input() appStatsCell = '';
  /** The table's rows, so that the template knows their type. */
  @Input() appStatsCellOf?: readonly Row[] | null;

  static ngTemplateContextGuard<Row>(
    _directive: StatsCellDirective<Row>,
    _context: unknown,
  ): _context is StatsCellContext<Row> {
    return true;
  }
}

/** What stands over a column in place of its heading, such as a button for all rows. */
@Directive({ selector: 'ng-template[appStatsHead]' })
export class StatsHeadDirective {
  readonly template = inject<TemplateRef<void>>(TemplateRef);

  @Input({ required: true }) appStatsHead = '';
}
