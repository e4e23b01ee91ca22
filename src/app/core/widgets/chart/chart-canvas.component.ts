/*
 * Draws bars, lines or a radar with Chart.js from plain labels and series. Each change of an input
 * rebuilds three things together: the data with its colours, the options, and a text that tells
 * screen readers the same values. Whether valueText is given decides much of the look: values at
 * the bars, the room above them and the steps of the axis. The width of the canvas is known only
 * while drawing, so what depends on it is worked out in callbacks.
 */
import { Component, Input, type OnChanges } from '@angular/core';
import {
  BarController,
  BarElement,
  CategoryScale,
  Chart,
  type ChartData,
  type ChartOptions,
  Filler,
  Legend,
  LinearScale,
  LineController,
  LineElement,
  type Plugin,
  PointElement,
  RadarController,
  RadialLinearScale,
  Tooltip,
} from 'chart.js';
import dataLabels from 'chartjs-plugin-datalabels';
import { BaseChartDirective } from 'ng2-charts';
import type { ChartKind, ChartLabel, ChartSeries } from './chart.model';

// Chart.js draws only with registered parts: a kind whose controller, element or scale is missing
// here throws when it is created. Filler is what fills the area of a radar.
Chart.register(
  ...[BarController, LineController, RadarController],
  ...[BarElement, LineElement, PointElement],
  ...[CategoryScale, LinearScale, RadialLinearScale],
  ...[Filler, Legend, Tooltip],
);

// It would stand in every other chart too.
Chart.defaults.plugins.legend.display = false;

const [INK, QUIET, RULE] = ['#0e375f', '#5a7088', '#dce6ee'];
const FAMILY = "'Inter Variable', 'Inter', sans-serif";
/** Ticks of ten up to here; above they would stand too close. */
const MOST_IN_TENS = 60;
/** Pixels of a character in a bar's value. */
const CHARACTER = 7.5;

@Component({
  selector: 'app-chart-canvas',
  imports: [BaseChartDirective],
  template: `
    <canvas
      baseChart
      role="img"
      [attr.aria-label]="description"
      [data]="data"
      [options]="options"
      [plugins]="plugins"
      [type]="kind"
    ></canvas>
  `,
  styles: `
    :host {
      display: block;
      position: relative;
      min-width: 0;
      min-height: 0;
    }
  `,
})
export class ChartCanvasComponent implements OnChanges {
  @Input({ required: true }) kind!: ChartKind;
  @Input({ required: true }) labels: readonly ChartLabel[] = [];
  @Input({ required: true }) series: readonly ChartSeries[] = [];
  @Input() name = '';
  @Input() labelSize = 12;
  /**
   * Null hides the legend; with valueText the chart then gets 20 pixels of padding at the top
   * instead.
   */
  @Input() legend: 'top' | 'bottom' | null = 'top';
  @Input() legendSize = 13;
  /**
   * Besides writing the values, it makes room for them above the bars and allows ticks of ten.
   */
  @Input() valueText?: (value: number) => string;

  /**
   * Handed to this chart instead of being registered, as a registered plugin would work in all
   * charts.
   */
  protected readonly plugins = [dataLabels as Plugin<ChartKind>];
  protected data: ChartData<ChartKind> = { datasets: [] };
  protected options: ChartOptions<ChartKind> = {};
  protected description = '';

  /**
   * Angular calls this only when an input gets a new value: a list changed in place is not drawn
   * again.
   */
  ngOnChanges(): void {
    // Chart.js hooks into the arrays it is given, so it gets copies and the lists of the host stay
    // as they are.
    this.data = {
      labels: this.labels.map((label) => (typeof label === 'string' ? label : [...label])),
      datasets: this.series.map(({ label, data, color }) => ({ label, data: [...data], ...this.styleOf(color) })),
    };
    this.options = this.buildOptions();
    this.description = [this.name, ...this.series.map((series) => this.describe(series))].join('. ');
  }

  /**
   * A label in several lines is joined again: with the label ['% EFF', 'WING'] and the value
   * 12.34, a series "Home" reads "Home: % EFF WING 12.3".
   */
  private describe({ label, data }: ChartSeries): string {
    const textOf = this.valueText ?? formatValue;
    const values = data.map((value, index) => `${[this.labels[index]].flat().join(' ')} ${textOf(value)}`);
    return `${label}: ${values.join(', ')}`;
  }

  /**
   * For a radar the colour must have the form #rrggbb, because 26 is added as its alpha: 0x26 of
   * 255, about 15 %. Other notations would give no valid colour.
   */
  private styleOf(color: string) {
    if (this.kind === 'bar') return { backgroundColor: color, borderRadius: 3, maxBarThickness: 72 };
    return {
      backgroundColor: this.kind === 'radar' ? `${color}26` : color,
      fill: this.kind === 'radar',
      borderColor: color,
      borderWidth: 2.5,
      pointRadius: 5,
      pointBackgroundColor: color,
      pointBorderColor: '#fff',
      pointHoverBackgroundColor: '#fff',
      pointHoverBorderColor: color,
    };
  }

  /**
   * Several callbacks keep the legend and valueText of this call, so the options must be built
   * anew when these change.
   */
  private buildOptions(): ChartOptions<ChartKind> {
    const { legend, valueText } = this;
    return {
      animation: false,
      maintainAspectRatio: false,
      layout: { padding: { top: valueText && !legend ? 20 : 0 } },
      scales: this.kind === 'radar' ? this.radarScales() : this.scales(),
      plugins: {
        legend: {
          display: !!legend,
          position: legend ?? 'top',
          labels: {
            ...{ color: INK, font: this.font(this.legendSize, 600), boxWidth: 24, boxHeight: 12, padding: 16 },
            // The areas of a radar are too pale for it.
            generateLabels: (chart) =>
              Chart.defaults.plugins.legend.labels
                .generateLabels(chart)
                .map((label) => ({ ...label, ...(this.kind === 'radar' && { fillStyle: label.strokeStyle }) })),
          },
        },
        datalabels: valueText
          ? {
              anchor: 'end',
              align: 'end',
              offset: 1,
              color: INK,
              font: this.font(12, 600),
              // Asked at drawing time, so the values turn when the canvas gets narrower or wider.
              rotation: ({ chart }) => (this.areValuesUpright(chart) ? -90 : 0),
              formatter: (value: number) => valueText(value),
            }
          : { display: false },
        tooltip: {
          callbacks: {
            title: ([item]) => item.label.replaceAll(',', ' '),
            label: ({ dataset, raw }) =>
              `${dataset.label ? `${dataset.label}: ` : ''}${(valueText ?? formatValue)(Number(raw))}`,
          },
        },
      },
    };
  }

  /** Where bars are narrower than their values. */
  private areValuesUpright({ width }: { width: number }): boolean {
    // Needs valueText; both callers get here only when it is set.
    const texts = this.series.flatMap(({ data }) => data.map((value) => this.valueText!(value)));
    const longest = Math.max(...texts.map(({ length }) => length));
    // Shares 85 % of the width among the values of all series. At 400 pixels and 10 values each
    // has 34, too little for 5 characters at 37.5, so they stand upright; 8 values have 42.5 each
    // and lie flat. Without values the comparison is false.
    return (width * 0.85) / texts.length < longest * CHARACTER;
  }

  /** From 0 on, else small differences look large. */
  private radarScales(): ChartOptions<ChartKind>['scales'] {
    return {
      r: {
        beginAtZero: true,
        grid: { color: RULE },
        angleLines: { color: RULE },
        ticks: { color: QUIET, font: this.font(11), maxTicksLimit: 6 },
        pointLabels: { color: INK, font: this.font(this.labelSize, 600) },
      },
    };
  }

  private scales(): ChartOptions<ChartKind>['scales'] {
    // The 0 at the end gives an empty chart a usable maximum; Math.max of nothing is -Infinity.
    const highest = Math.max(...this.series.flatMap(({ data }) => data), 0);
    // Judged by the highest value, before the axis is stretched: 60 still gets ticks of ten, at 61
    // Chart.js chooses the steps.
    const isInTens = this.valueText && highest <= MOST_IN_TENS;
    return {
      x: {
        offset: true,
        grid: { display: false },
        // Every bar keeps its name; of many games on a line some names are enough.
        ticks: {
          ...{ color: INK, font: this.font(this.labelSize, 500), maxRotation: this.kind === 'bar' ? 90 : 0 },
          autoSkip: this.kind !== 'bar',
        },
      },
      y: {
        beginAtZero: true,
        // Room for the values over the highest bars.
        afterDataLimits: (axis) => {
          // Happens before the ticks are built, so they cover the added room. A maximum of 50
          // becomes 57.5 with flat values and 70 with upright ones, which need more height.
          if (this.valueText) axis.max *= this.areValuesUpright(axis.chart) ? 1.4 : 1.15;
        },
        border: { display: false },
        grid: { color: ({ tick }) => (tick?.value === 0 ? QUIET : RULE) },
        ticks: { color: QUIET, font: this.font(11), ...(isInTens && { stepSize: 10 }) },
      },
    };
  }

  private font(size: number, weight = 400) {
    return { family: FAMILY, size, weight };
  }
}

/**
 * At most one decimal, and none for whole numbers: 12.34 gives "12.3", 13.04 gives "13".
 */
const formatValue = (value: number): string => String(Math.round(value * 10) / 10);
