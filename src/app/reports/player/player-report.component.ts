import { Component, Input } from '@angular/core';
import type { PdfDocument } from '../pdf-document.model';
import { ReportView } from '../report-view';
import { copyDashboardPictures } from './dashboard-pictures';
import { createPlayerReportDocument } from './player-report-document';
import type { PlayerReportRequest } from './player-report.model';

/** Draws nothing itself: the dashboard under it has all the pictures. */
@Component({ selector: 'app-player-report', template: '' })
export class PlayerReportComponent extends ReportView {
  @Input({ required: true }) request!: PlayerReportRequest;

  protected createPDFReport(): Promise<PdfDocument> {
    return createPlayerReportDocument(this.request, copyDashboardPictures(document));
  }
}
