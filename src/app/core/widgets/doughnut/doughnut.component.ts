import { Component, Input } from '@angular/core';
import { DoughnutChartComponent } from './doughnut-chart.component';

/** A ring of shares under its title. The chart itself is loaded when the first ring is shown. */
@Component({
  selector: 'app-doughnut',
  imports: [DoughnutChartComponent],
  template: `
    @if (title) {
      <h3 [style.font-size.px]="titleSize">{{ title }}</h3>
    }
    @defer (on immediate) {
      <app-doughnut-chart
        [title]="title"
        [values]="values"
        [labels]="labels"
        [colors]="colors"
        [areLabelsBeside]="areLabelsBeside"
      />
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      height: 300px;
    }

    h3 {
      margin: 0 0 var(--vel-space-half);
      font-weight: 600;
      line-height: 1.2;
      text-align: center;
    }

    app-doughnut-chart {
      flex: 1;
      min-height: 0;
    }
  `,
  host: { '[attr.title]': 'null' }, // else the browser shows the title as a tooltip over the chart
})
export class DoughnutComponent {
  @Input({ required: true }) values: readonly number[] | null = [];
  /** What each slice counts, translated. */
  @Input({ required: true }) labels: readonly string[] = [];
  @Input({ required: true }) colors: readonly string[] = [];
  @Input() title = '';
  @Input() titleSize = 20;
  /** Leaves room for labels at the sides too: with more than two slices some may stand there. */
  @Input() areLabelsBeside = false;
}
