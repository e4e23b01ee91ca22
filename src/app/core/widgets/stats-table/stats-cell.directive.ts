import { Directive, inject, Input, TemplateRef } from '@angular/core';
import type { StatsColumn } from './stats-column.model';

export interface StatsCellContext<Row> {
  $implicit: Row;
  column: StatsColumn<Row>;
}

/** What a cell shows where text isn't enough. Without a field it serves every column that has no template of its own. */
@Directive({ selector: 'ng-template[appStatsCell]' })
export class StatsCellDirective<Row> {
  readonly template = inject<TemplateRef<StatsCellContext<Row>>>(TemplateRef);

  @Input() appStatsCell = '';
  /** The table's rows, so that the template knows their type. */
  @Input() appStatsCellOf?: readonly Row[];

  static ngTemplateContextGuard<Row>(
    _directive: StatsCellDirective<Row>,
    _context: unknown,
  ): _context is StatsCellContext<Row> {
    return true;
  }
}
