import { Component, Input } from '@angular/core';

/** The heading of a part of a dashboard, over a rule. A button inside the element stands at its right. */
@Component({
  selector: 'app-section-head',
  template: `
    <h2>{{ text }}</h2>
    <ng-content />
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: 1fr auto minmax(max-content, 1fr);
      align-items: center;
      gap: var(--vel-space-1);
      min-height: 52px;
      margin-bottom: 12px;
      border-bottom: 1px solid var(--vel-rule);
    }

    h2 {
      grid-column: 2;
      margin: 0;
      font-size: var(--vel-text-small);
      font-weight: 700;
      text-align: center;
      text-transform: uppercase;
    }

    :host ::ng-deep ion-button {
      justify-self: end;
      white-space: nowrap;
    }

    @media (width < 768px) {
      :host:has(ion-button) {
        grid-template-columns: 1fr max-content;
      }

      :host:has(ion-button) h2 {
        grid-column: 1;
      }
    }
  `,
})
export class SectionHeadComponent {
  @Input({ required: true }) text = '';
}
