/*
 * Collects the pictures for a team's report and passes them on with the request. The template
 * renders the shots, and ReportView starts createPDFReport after the view is initialised, when the
 * child component can be reached and copied.
 */
import { Component, Input, ViewChild } from '@angular/core';
import { loadChartFont } from '../paint-chart';
import type { PdfDocument } from '../pdf-document.model';
import { ReportView } from '../report-view';
import { shareRing } from '../share-ring';
import { ShotDrawingsComponent } from '../shot-drawings.component';
import { createTeamReportDocument, RING_COLORS } from './team-report-document';
import type { TeamReportRequest } from './team-report.model';

/** Draws the shots, which the document copies. */
@Component({
  selector: 'app-team-report',
  imports: [ShotDrawingsComponent],
  template: `<app-shot-drawings [isByPlace]="!!request.options.goalkeeperReport" [shots]="request.options.shots" />`,
})
export class TeamReportComponent extends ReportView {
  @Input({ required: true }) request!: TeamReportRequest;
  @ViewChild(ShotDrawingsComponent) private drawings!: ShotDrawingsComponent;

  protected async createPDFReport(): Promise<PdfDocument> {
    const { goalkeeperSaves, goalkeeperNoGoals } = this.request.options;
    // The child is set by the time ngAfterViewInit runs; an earlier call would find it undefined.
    const shots = this.drawings.copy();
    // Has to finish before the rings are painted: a canvas doesn't wait for a font and would draw
    // the text in a fallback.
    await loadChartFont();
    return createTeamReportDocument(this.request, {
      shots,
      goalkeeperSaves: shareRing(goalkeeperSaves, RING_COLORS),
      goalkeeperNoGoals: shareRing(goalkeeperNoGoals, RING_COLORS),
    });
  }
}
