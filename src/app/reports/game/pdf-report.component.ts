/*
 * Turns the request for one game into a PDF document, with its own template as the drawing board
 * for the goalkeepers' pictures. The request is read into `report`, which the template loops over
 * by side and goalkeeper. The drawn SVGs are then collected from the DOM and passed on with the
 * report and the translator, so reading, drawing and collecting have to stay in this order.
 */
import { ChangeDetectorRef, Component, ElementRef, inject, Input } from '@angular/core';
import { CoreService } from '../../core/core.service';
import { ExecutionPositionComponent } from '../../stats-views/shots/execution-position/execution-position.component';
import { ShotTransformPipe } from '../../stats-views/shots/shot-transform.pipe';
import { readGameReport } from '../game-data/game-report-data';
import type { GameReport, GameReportRequest } from '../game-data/game-report.model';
import type { PdfDocument } from '../pdf-document.model';
import { svgMarkup } from '../pdf-image-helpers';
import { ReportView } from '../report-view';
import { createGameReportDocument } from './game-report-document';
import { reportTranslation } from './report-translation';

/** Both teams of one game on paper. Draws the goalkeepers' shot pictures, which the document copies. */
@Component({
  selector: 'app-pdf-report',
  imports: [ExecutionPositionComponent, ShotTransformPipe],
  template: `
    @for (side of sides; track side) {
      @for (goalkeeper of report?.globalData?.[side]?.goalkeepersShooting; track $index) {
        <app-shooter-position [class]="side" [goalConnectionCounter]="goalkeeper.counters | shotTransform" />
      }
    }
  `,
})
export class PdfReportComponent extends ReportView {
  private readonly core = inject(CoreService);
  private readonly changes = inject(ChangeDetectorRef);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  @Input({ required: true }) request!: GameReportRequest;

  protected readonly sides = ['home', 'visitor'] as const;
  /**
   * Undefined until the request is read, so the template draws nothing before that.
   */
  protected report?: GameReport;

  protected async createPDFReport(): Promise<PdfDocument> {
    const tg = await reportTranslation(this.core);
    this.report = await readGameReport(this.core, this.request, tg);
    this.changes.detectChanges(); // draws the pictures at once
    // Reads the live DOM, so it has to follow the change detection.
    const pictures = { home: this.picturesOf('home'), visitor: this.picturesOf('visitor') };
    return createGameReportDocument(this.report, tg, pictures);
  }

  /**
   * The outer list follows `goalkeepersShooting`, the inner one holds the SVGs of one view in
   * document order. The side is found by the class that the template binds.
   */
  private picturesOf(side: 'home' | 'visitor'): string[][] {
    const views = [...this.host.querySelectorAll(`app-shooter-position.${side}`)];
    return views.map((view) => [...view.querySelectorAll('svg')].map(svgMarkup));
  }
}
