/*
 * Draws the shots in its template and builds the document from copies of them, together with two
 * rings made from the figures. Both rings share the colours of the document's legends.
 */
import { Component, Input, ViewChild } from '@angular/core';
import { loadChartFont } from '../paint-chart';
import type { PdfDocument } from '../pdf-document.model';
import { ReportView } from '../report-view';
import { shareRing } from '../share-ring';
import { ShotDrawingsComponent } from '../shot-drawings.component';
import { createPlayerReportDocument, RING_COLORS } from './player-report-document';
import type { PlayerReportRequest } from './player-report.model';

/** Draws the shots, which the document copies. */
@Component({
  selector: 'app-player-report',
  imports: [ShotDrawingsComponent],
  template: `<app-shot-drawings [isByPlace]="!!request.options.goalkeeperReport" [shots]="request.options.shots" />`,
})
export class PlayerReportComponent extends ReportView {
  @Input({ required: true }) request!: PlayerReportRequest;
  /**
   * Undefined until Angular has rendered the view, so `createPDFReport` can't run earlier.
   */
  @ViewChild(ShotDrawingsComponent) private drawings!: ShotDrawingsComponent;

  protected async createPDFReport(): Promise<PdfDocument> {
    const { goalsAndFailedShots, goalsPerPhase } = this.request.options;
    const shots = this.drawings.copy();
    // Has to be finished before the rings are made: a canvas draws text in whatever font is ready,
    // and doesn't change it afterwards.
    await loadChartFont();
    return createPlayerReportDocument(this.request, {
      shots,
      goalsAndFailedShots: shareRing(goalsAndFailedShots, RING_COLORS),
      goalsPerPhase: shareRing(goalsPerPhase, RING_COLORS),
    });
  }
}
