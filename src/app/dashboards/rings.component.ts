/*
 * Draws a doughnut for each ring, with translated labels and a caption below. The colours go by
 * position, so all rings share one palette, and a ring with more than two labels repeats them as a
 * coloured legend. Labels move beside the slices once the first two rings have more than four
 * slices together: 2 + 2 stays as it is, 3 + 2 moves them.
 */
import { Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DoughnutComponent } from '../core/widgets/doughnut/doughnut.component';

/**
 * Values and labels belong together by index. Two or three labels are expected: the doughnut gets
 * no fourth one.
 */
export interface Ring {
  /**
   * A translation key that also identifies the ring in the loop, so it has to differ from ring to
   * ring.
   */
  title: string;
  values: readonly number[];
  /** What each slice counts. */
  labels: readonly string[];
  caption: string;
}

/** Shares as rings side by side, each with what it compares below. */
@Component({
  selector: 'app-rings',
  imports: [DoughnutComponent, TranslatePipe],
  template: `
    @for (ring of rings; track ring.title) {
      <figure>
        <app-doughnut
          [areLabelsBeside]="rings[0].values.length + rings[1].values.length > 4"
          [style.height.px]="height"
          [colors]="colors"
          [labels]="
            ring.labels.length > 2
              ? [ring.labels[0] | translate, ring.labels[1] | translate, ring.labels[2] | translate]
              : [ring.labels[0] | translate, ring.labels[1] | translate]
          "
          [title]="ring.title | translate"
          [values]="ring.values"
        />
        <figcaption>
          {{ ring.caption | translate }}
          @if (ring.labels.length > 2) {
            <ul>
              @for (label of ring.labels; track label) {
                <li [style.--color]="colors[$index]">{{ label | translate }}</li>
              }
            </ul>
          }
        </figcaption>
      </figure>
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(140px, 1fr));
      gap: var(--vel-space-2);
    }

    figure {
      min-width: 0;
      margin: 0;
    }

    // Where one title needs two lines the other gets them too, and the rings stay level.
    @media (width < 1200px) {
      :host ::ng-deep h3 {
        align-content: end;
        min-height: 2.4em;
        text-wrap: balance;
      }
    }

    figcaption {
      margin-top: var(--vel-space-1);
      color: var(--vel-quiet);
      font-size: var(--vel-text-small);
      font-weight: 500;
      text-align: center;
      text-wrap: balance;
    }

    ul {
      display: flex;
      flex-wrap: wrap;
      justify-content: center;
      gap: 4px 12px;
      margin: var(--vel-space-half) 0 0;
      padding: 0;
      color: var(--vel-ink);
      font-size: 0.8125rem;
      list-style: none;
    }

    li::before {
      display: inline-block;
      width: 10px;
      height: 10px;
      margin-inline-end: 5px;
      border-radius: 3px;
      background: var(--color);
      content: '';
    }
  `,
})
export class RingsComponent {
  /**
   * Either empty or at least two, as the template reads the values of the first and the second for
   * every ring it draws.
   */
  @Input({ required: true }) rings: readonly Ring[] = [];
  /**
   * One for each slice of the longest ring, since the legend takes them by the label's index.
   */
  @Input({ required: true }) colors: readonly string[] = [];
  /**
   * In pixels, for the doughnut alone: title key, caption and legend aside, the caption area adds
   * to it.
   */
  @Input() height = 300;
}
