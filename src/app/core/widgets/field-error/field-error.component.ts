/*
 * Shows the text that the host page puts inside it, after a warning icon. The element has the role
 * `alert`, so that a screen reader reads out words that come into it; the class itself holds no
 * state.
 */
import { Component } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { warningOutline } from 'ionicons/icons';

// Runs once, when the module is loaded, and makes the icon known under the name that the template
// uses, `warning-outline`.
addIcons({ warningOutline });

/** What is wrong with a field, right under it. */
@Component({
  selector: 'app-field-error',
  imports: [IonIcon],
  template: `<ion-icon name="warning-outline" aria-hidden="true" /><span><ng-content /></span>`,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: var(--vel-space-1);
      margin-top: var(--vel-space-half);
      color: var(--vel-danger-text);
      font-size: var(--vel-text-small);
    }

    /* Keeps its room, so that nothing moves when it appears. */
    :host(.hidden) {
      visibility: hidden;
    }

    ion-icon {
      flex: none;
    }
  `,
  host: { role: 'alert' },
})
export class FieldErrorComponent {}
