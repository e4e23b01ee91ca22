/*
 * Renders an icon beside a heading and, below them, whatever the parent places inside the element.
 */
import { Component, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';

/** Tells a visitor what a page is about. The page registers the icon. */
@Component({
  selector: 'app-info-card',
  imports: [IonIcon],
  template: `
    <h1>
      <ion-icon aria-hidden="true" [name]="icon()" />
      {{ heading() }}
    </h1>
    <ng-content />
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: var(--vel-space-1);
      padding: var(--vel-space-3);
      border-radius: var(--vel-radius);
      background: var(--vel-page);
    }

    h1 {
      display: flex;
      align-items: center;
      gap: var(--vel-space-1);
      font-size: var(--vel-text-large);
      text-transform: var(--heading-case);
    }

    ion-icon {
      flex: none;
      color: var(--vel-action);
      font-size: 1.5rem;
    }
  `,
})
export class InfoCardComponent {
  /**
   * An icon name in kebab case: a page that registers informationCircleOutline passes
   * 'information-circle-outline'. The icon is hidden from screen readers, so the heading has to
   * carry the meaning.
   */
  readonly icon = input.required<string>();
  /**
   * Shown as it comes, so the caller translates it first.
   */
  readonly heading = input.required<string>();
}
