import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';

/** A button that is only an icon; `aria-label` names it. */
@Component({
  selector: 'button[appIcon]',
  imports: [IonIcon],
  template: `<ion-icon aria-hidden="true" [name]="appIcon" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'icon-button', type: 'button' },
})
export class IconButtonComponent {
  @Input({ required: true }) appIcon = '';
}
