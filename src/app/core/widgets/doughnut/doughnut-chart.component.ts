/*
 * Draws a ring of slices with their texts outside it, and repeats the numbers in a description for
 * screen readers. Each change of an input builds data, options and description from the same
 * values. Without a value other than zero, a grey ring takes the place of the slices, and texts
 * and tooltip are switched off with it.
 */
import { Component, Input, type OnChanges } from '@angular/core';
import {
  ArcElement,
  Chart,
  type ChartData,
  type ChartOptions,
  DoughnutController,
  type Plugin,
  Tooltip,
} from 'chart.js';
import dataLabels from 'chartjs-plugin-datalabels';
import { BaseChartDirective } from 'ng2-charts';
import { ringRotation, sliceText } from './doughnut-slices';

// Tooltip is registered here as well, so that the ring doesn't depend on another chart having been
// loaded before.
Chart.register(ArcElement, DoughnutController, Tooltip);

const INK = '#0e375f';
const EMPTY_RING = '#e3eaf1';
const FONT = "'Inter Variable', 'Inter', sans-serif";

@Component({
  selector: 'app-doughnut-chart',
  imports: [BaseChartDirective],
  template: `
    <canvas
      baseChart
      type="doughnut"
      role="img"
      [attr.aria-label]="description"
      [data]="data"
      [options]="options"
      [plugins]="plugins"
    ></canvas>
  `,
  styles: `
    :host {
      display: block;
      position: relative;
    }
  `,
  host: { '[attr.title]': 'null' },
})
export class DoughnutChartComponent implements OnChanges {
  @Input() title = '';
  /**
   * Null is drawn like an empty list. Values, labels and colours belong together by their
   * position.
   */
  @Input() values: readonly number[] | null = [];
  @Input() labels: readonly string[] = [];
  @Input() colors: readonly string[] = [];
  @Input() areLabelsBeside = false;

  protected readonly plugins = [dataLabels as Plugin<'doughnut'>];
  protected data: ChartData<'doughnut'> = { datasets: [] };
  protected options: ChartOptions<'doughnut'> = {};
  protected description = '';

  ngOnChanges(): void {
    const values = this.values ?? [];
    // True for an empty list too. Slices of zero have no size, so nothing at all would be seen
    // without the grey ring.
    const isEmpty = values.every((value) => !value);
    this.data = {
      labels: [...this.labels],
      datasets: [
        isEmpty
          ? { data: [1], backgroundColor: [EMPTY_RING] }
          : { data: [...values], backgroundColor: [...this.colors] },
      ],
    };
    this.options = this.optionsFor(values, isEmpty);
    // Built from the real values, not from the 1 of the grey ring; a label without a value reads
    // 0.
    this.description = [this.title, ...this.labels.map((label, index) => `${label} ${values[index] ?? 0}`)].join(', ');
  }

  private optionsFor(values: readonly number[], isEmpty: boolean): ChartOptions<'doughnut'> {
    // Room in pixels for the texts, which stand outside the ring and would be cut off at the edge
    // of the canvas.
    const [above, beside] = this.areLabelsBeside ? [40, 38] : [24, 0];
    // One or two slices keep their text even at zero. From three on, empty slices get none, and
    // the first space becomes a line break to make the text narrower.
    const textOf = (index: number) => {
      if (values.length < 3) return sliceText(values, index);
      // Several empty slices would write over one another.
      return values[index] ? sliceText(values, index).replace(' ', '\n') : '';
    };
    return {
      animation: false,
      maintainAspectRatio: false,
      rotation: ringRotation(values),
      layout: { padding: { top: above, bottom: above, left: beside, right: beside } },
      plugins: {
        datalabels: {
          anchor: 'end',
          align: 'end',
          offset: 2,
          color: INK,
          font: { family: FONT, size: 14, weight: 600 },
          textAlign: 'center',
          // Goes by the index, as the value passed in is a mere 1 when the ring is empty.
          formatter: (_value, { dataIndex }) => (isEmpty ? '' : textOf(dataIndex)),
        },
        tooltip: {
          enabled: !isEmpty,
          callbacks: {
            // The label below already names the slice.
            title: () => '',
            label: ({ dataIndex }) => `${this.labels[dataIndex]}: ${sliceText(values, dataIndex)}`,
          },
        },
      },
    };
  }
}
