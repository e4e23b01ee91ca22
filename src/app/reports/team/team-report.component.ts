import { Component, ElementRef, inject, Input } from '@angular/core';
import { ExecutionPositionComponent } from '../../stats-views/shots/execution-position/execution-position.component';
import { courtZones } from '../../stats-views/shots/execution-position/drawing';
import { ShotTransformPipe } from '../../stats-views/shots/shot-transform.pipe';
import type { PdfDocument } from '../pdf-document.model';
import { loadChartFont } from '../paint-chart';
import { svgMarkup } from '../pdf-image-helpers';
import { ReportView } from '../report-view';
import { shareRing } from '../share-ring';
import { createTeamReportDocument, RING_COLORS } from './team-report-document';
import type { TeamReportRequest } from './team-report.model';

/** Draws the shot pictures, which the document copies: one of all shots, or one of each place that had some. */
@Component({
  selector: 'app-team-report',
  imports: [ExecutionPositionComponent, ShotTransformPipe],
  template: `
    @for (position of positions; track position) {
      <app-shooter-position [goalConnectionCounter]="request.options.shots | shotTransform" [position]="position" />
    }
  `,
})
export class TeamReportComponent extends ReportView {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  @Input({ required: true }) request!: TeamReportRequest;

  protected get positions() {
    return this.request.options.goalkeeperReport ? courtZones.map(({ pairKey }) => pairKey) : [null];
  }

  protected async createPDFReport(): Promise<PdfDocument> {
    const { goalkeeperSaves, goalkeeperNoGoals } = this.request.options;
    const shots = [...this.host.querySelectorAll('svg')].map(svgMarkup);
    await loadChartFont();
    return createTeamReportDocument(this.request, {
      shots,
      goalkeeperSaves: shareRing(goalkeeperSaves, RING_COLORS),
      goalkeeperNoGoals: shareRing(goalkeeperNoGoals, RING_COLORS),
    });
  }
}
