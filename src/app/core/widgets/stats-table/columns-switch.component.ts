import { Component, EventEmitter, inject, Input, Output } from '@angular/core';
import { IonToggle } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { CoreService } from '../../core.service';

/** Stands above a wide table on a phone and brings the columns that it leaves out there. */
@Component({
  selector: 'app-columns-switch',
  imports: [IonToggle, TranslatePipe],
  template: `
    @if (core.isMobileDevice) {
      <ion-toggle
        [checked]="isOn"
        [attr.aria-label]="'Show all columns' | translate"
        (ionChange)="toggled.emit($event.detail.checked)"
      />
    }
  `,
  styles: `
    :host {
      display: block;
      text-align: end;
    }
  `,
})
export class ColumnsSwitchComponent {
  protected readonly core = inject(CoreService);

  @Input() isOn = false;
  @Output() readonly toggled = new EventEmitter<boolean>();
}
