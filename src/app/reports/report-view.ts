import { type AfterViewInit, Directive, inject, Injector, Input } from '@angular/core';
import type { PdfDocument } from './pdf-document.model';

/**
 * A report's view, which nobody sees: `openReport` keeps it open while the document is being made. What it draws has its
 * full size there, and can be copied.
 */
@Directive()
export abstract class ReportView implements AfterViewInit {
  /** Comes from `openReport`. */
  @Input() made!: (document: Promise<PdfDocument>, injector: Injector) => void;
  private readonly injector = inject(Injector);

  /** Called once, when the view stands. */
  protected abstract createPDFReport(): Promise<PdfDocument>;

  ngAfterViewInit(): void {
    this.made(this.createPDFReport(), this.injector);
  }
}

/** A failure of which the user has been told: the launcher stays silent. */
export class ToldFailure extends Error {}
