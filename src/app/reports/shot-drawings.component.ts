/*
 * Renders shots as goal and court drawings and hands them out as SVG markup. The markup is read
 * from the component's own DOM, so the view has to be rendered before copy is called.
 */
import { Component, ElementRef, inject, Input } from '@angular/core';
import type { CounterModel } from '../stats-library';
import { courtZones } from '../stats-views/shots/execution-position/drawing';
import { ExecutionPositionComponent } from '../stats-views/shots/execution-position/execution-position.component';
import { ShotTransformPipe } from '../stats-views/shots/shot-transform.pipe';
import { svgMarkup } from './pdf-image-helpers';

/** Draws shots for a document: a goal and a court of all of them, or of each place that had some. */
@Component({
  selector: 'app-shot-drawings',
  imports: [ExecutionPositionComponent, ShotTransformPipe],
  template: `
    @for (position of positions; track position) {
      <app-shooter-position [goalConnectionCounter]="shots | shotTransform" [position]="position" />
    }
  `,
})
export class ShotDrawingsComponent {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  @Input({ required: true }) shots: readonly CounterModel[] = [];
  @Input() isByPlace = false;

  /**
   * A single null asks for one drawing of everything; by place, there is one entry for each court
   * zone.
   */
  protected get positions() {
    return this.isByPlace ? courtZones.map(({ pairKey }) => pairKey) : [null];
  }

  /**
   * The strings come in document order, which matters to those who use them: shootingPictures
   * takes the first two as goal and court, and shootingPages takes them in pairs.
   */
  copy(): string[] {
    return [...this.host.querySelectorAll('svg')].map(svgMarkup);
  }
}
