import { Component, EventEmitter, Input, Output } from '@angular/core';

/** A collapsible section. The host opens and closes it. Without what follows the arrow, iPhones draw an emoji. */
@Component({
  selector: 'app-dashboard-accordion',
  template: `
    <button type="button" [attr.aria-expanded]="isOpen" (click)="toggleAccordion()">
      <span class="marker" aria-hidden="true">{{ isOpen ? '▼' : '▶' }}&#xFE0E;</span>
      <span class="title">{{ title }}</span>
      <span class="description">{{ description }}</span>
    </button>
    @if (isOpen) {
      <div class="content">
        <ng-content />
      </div>
    }
  `,
  styleUrl: './dashboard-accordion.component.scss',
  host: { '[attr.title]': 'null' }, // else the browser shows the title as a tooltip over the whole content
})
export class DashboardAccordionComponent {
  @Input() title = '';
  @Input() description = '';
  @Input() isOpen = false;
  // eslint-disable-next-line @angular-eslint/no-output-native
  @Output() readonly toggle = new EventEmitter<boolean>();

  toggleAccordion(): void {
    this.toggle.emit(!this.isOpen);
  }
}
