import { Component, EventEmitter, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/**
 * The line above the sections of a dashboard. On narrower screens the buttons of the page's reports float at its right,
 * so the dashboard around it must be a plain block, no flex or grid.
 */
@Component({
  selector: 'app-expand-all',
  imports: [TranslatePipe],
  template: `
    <button type="button" (click)="toggled.emit(true)">{{ 'Expand All' | translate }}</button>
    <span aria-hidden="true">|</span>
    <button type="button" (click)="toggled.emit(false)">{{ 'Collapse All' | translate }}</button>
  `,
  styles: `
    // Stands under those buttons where both don't fit.
    :host {
      display: flow-root;
      width: max-content;
      padding-left: var(--vel-space-1);
    }

    span {
      color: var(--vel-muted);
    }

    button {
      min-height: var(--vel-touch);
      padding: 0 var(--vel-space-1);
      border: 0;
      background: none;
      color: var(--vel-action);
      font-weight: 600;
      cursor: pointer;

      &:hover {
        text-decoration: underline;
      }

      // Beside the buttons of the reports there is little room on a phone.
      @media (width < 768px) {
        padding: 0 4px;
        font-size: 0.875rem;
      }
    }
  `,
})
export class ExpandAllComponent {
  /** True opens all sections, false closes them. */
  @Output() readonly toggled = new EventEmitter<boolean>();
}
