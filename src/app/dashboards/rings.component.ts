import { Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DoughnutComponent } from '../core/widgets/doughnut/doughnut.component';
import type { GoalkeeperRing } from '../stats-views/goalkeeper-rings';

/** Shares as rings side by side, each with what it compares below. */
@Component({
  selector: 'app-rings',
  imports: [DoughnutComponent, TranslatePipe],
  template: `
    @for (ring of rings; track ring.title) {
      <figure>
        <app-doughnut
          [colors]="colors"
          [labels]="[ring.labels[0] | translate, ring.labels[1] | translate]"
          [title]="ring.title | translate"
          [values]="ring.values"
        />
        <figcaption>{{ ring.caption | translate }}</figcaption>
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

    figcaption {
      margin-top: var(--vel-space-1);
      color: var(--vel-quiet);
      font-size: var(--vel-text-small);
      font-weight: 500;
      text-align: center;
      text-wrap: balance;
    }
  `,
})
export class RingsComponent {
  @Input({ required: true }) rings: readonly GoalkeeperRing[] = [];
  @Input({ required: true }) colors: readonly string[] = [];
}
