/*
 * Draws the given datasets as lines on a scatter chart and keeps track of which of them the user
 * has hidden. New datasets and each toggle take the same path through ngOnChanges, which derives
 * the list for the chart and a short text with the latest values.
 */
import { Component, inject, Input, type OnChanges } from '@angular/core';
import {
  Chart,
  type ChartDataset,
  type ChartOptions,
  LinearScale,
  LineElement,
  type Point,
  PointElement,
  ScatterController,
  Title,
} from 'chart.js';
import { BaseChartDirective } from 'ng2-charts';
import { CoreService } from '../../core/core.service';

// Chart.js draws only with parts that were registered, and this has to happen before the first
// chart is created. Another chart type or scale needs its own entry here.
Chart.register(LinearScale, LineElement, PointElement, ScatterController, Title);

const INK = '#0e375f';
const QUIET = '#5a7088';
const RULE = '#e3eaf1';
const font = { family: "'Inter Variable', 'Inter', sans-serif" };

const axis = (text: string) => ({
  min: 0,
  title: { display: true, text, color: QUIET, font },
  ticks: { color: QUIET, font },
  grid: { color: RULE },
});

const chartOptions: ChartOptions<'scatter'> = {
  animation: false,
  maintainAspectRatio: false,
  hover: { mode: null as never }, // nothing happens under the pointer
  elements: { line: { tension: 0, borderWidth: 2 }, point: { radius: 5 } },
  scales: { x: axis('Minutes'), y: { ...axis('Goals'), suggestedMax: 25 } },
  plugins: {
    title: { display: true, text: 'Goals', color: INK, font: { ...font, size: 14 } },
    tooltip: { enabled: false },
  },
};

/** The lines, and a legend that hides and shows each of them. */
@Component({
  selector: 'app-timeline-chart',
  imports: [BaseChartDirective],
  templateUrl: './timeline-chart.component.html',
  styleUrl: './timeline-chart.component.scss',
})
export class TimelineChartComponent implements OnChanges {
  protected readonly core = inject(CoreService);

  @Input({ required: true }) datasets: readonly ChartDataset<'scatter', Point[]>[] = [];

  protected readonly chartOptions = chartOptions;
  protected shown: ChartDataset<'scatter', Point[]>[] = [];
  protected description = '';
  /**
   * Holds positions in the list, not labels, so a line stays hidden when new datasets arrive in
   * the same order.
   */
  protected readonly hidden = new Set<number>();

  ngOnChanges(): void {
    // Copies each dataset, so the parent's objects stay unchanged and the chart receives a new
    // list.
    this.shown = this.datasets.map((dataset, index) => ({ ...dataset, hidden: this.hidden.has(index) }));
    // Names the last value of each line, or 0 for one without points, as in "Alba G 2, Costa G 0".
    this.description = this.datasets.map(({ label, data }) => `${label} ${data.at(-1)?.y ?? 0}`).join(', ');
  }

  protected toggle(index: number): void {
    // delete returns false if the index wasn't in the set; only then was the line visible and has
    // to be hidden.
    if (!this.hidden.delete(index)) this.hidden.add(index);
    this.ngOnChanges();
  }
}
