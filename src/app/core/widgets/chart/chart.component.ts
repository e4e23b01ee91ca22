import { Component, Input } from '@angular/core';
import type { ChartKind, ChartLabel, ChartSeries } from './chart.model';
import { ChartCanvasComponent } from './chart-canvas.component';

/**
 * Bars, lines or a radar, as high as its box. It is drawn when it comes in sight, and loaded with the first one: tables
 * around it needn't wait.
 */
@Component({
  selector: 'app-chart',
  imports: [ChartCanvasComponent],
  template: `
    @defer (on viewport) {
      <app-chart-canvas
        [kind]="kind"
        [labels]="labels"
        [series]="series"
        [labelSize]="labelSize"
        [legend]="legend"
        [legendSize]="legendSize"
        [name]="name"
        [valueText]="valueText"
      />
    } @placeholder {
      <div></div>
    }
  `,
  styles: `
    :host {
      display: grid;
    }
  `,
})
export class ChartComponent {
  @Input({ required: true }) kind!: ChartKind;
  @Input({ required: true }) labels: readonly ChartLabel[] = [];
  @Input({ required: true }) series: readonly ChartSeries[] = [];
  /** Names the chart for screen readers. */
  @Input({ required: true }) name = '';
  @Input() labelSize = 12;
  @Input() legend: 'top' | 'bottom' | null = 'top';
  @Input() legendSize = 13;
  /** With it every bar carries its value. */
  @Input() valueText?: (value: number) => string;
}
