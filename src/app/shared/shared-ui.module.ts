import { CommonModule } from '@angular/common';
import { NgModule } from '@angular/core';
import { FormsModule, ReactiveFormsModule } from '@angular/forms';
import { NgSelectModule } from '@ng-select/ng-select';
import { DateFormatPipe } from '../core/pipes/date.pipes';
import { OverviewStatsTransformerPipe } from '../tracking/shared/overview-stats-transformer.pipe';
import { SelectorDirectivesModule } from '../tracking/shared/selector.directives';
import { SharedComponentsModule } from './shared-components.module';

/** Forms, selects and the shared widgets, for a page that uses most of them. */
@NgModule({
  imports: [DateFormatPipe, OverviewStatsTransformerPipe],
  exports: [
    CommonModule,
    DateFormatPipe,
    FormsModule,
    NgSelectModule,
    OverviewStatsTransformerPipe,
    ReactiveFormsModule,
    SelectorDirectivesModule,
    SharedComponentsModule,
  ],
})
export class SharedUiModule {}
