/*
 * Puts a record's picture and a pencil into one button, whose translated label speaks for both, so
 * the image has an empty `alt`. There is no output: the button's native click bubbles up to this
 * element, where the host can listen for it.
 */
import { Component, Input } from '@angular/core';
import { IonIcon } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { pencil } from 'ionicons/icons';
import { PictureDirective } from './picture.directive';

addIcons({ pencil });

/** The round picture of a record, with a pencil: a tap is the host's to answer. */
@Component({
  selector: 'app-picture-button',
  imports: [IonIcon, PictureDirective, TranslatePipe],
  template: `
    <button type="button" [attr.aria-label]="'Change picture' | translate" [disabled]="disabled">
      <img alt="" [appPicture]="picture" [defaultPicture]="defaultPicture" />
      <ion-icon name="pencil" aria-hidden="true" />
    </button>
  `,
  styleUrl: './picture-button.component.scss',
})
export class PictureButtonComponent {
  /**
   * Null, undefined and an empty text all lead to `defaultPicture`, as `PictureDirective` chooses
   * with `||`.
   */
  @Input({ required: true }) picture?: string | null;
  @Input() defaultPicture = '/assets/avatar.svg';
  @Input() disabled = false;
}
