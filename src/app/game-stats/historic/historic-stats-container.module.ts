/*
 * Passes the standalone container component on to code that imports an NgModule.
 */
import { NgModule } from '@angular/core';
import { HistoricStatsContainerComponent } from './historic-stats-container.component';

@NgModule({ imports: [HistoricStatsContainerComponent], exports: [HistoricStatsContainerComponent] })
export class HistoricStatsContainerModule {}
