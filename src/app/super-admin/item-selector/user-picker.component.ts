/*
 * Shows the picked user in a button which, when tapped, opens a dialog over the list handed in.
 * The parent owns the choice: it passes the users and the selected one in and hears of a new one
 * through the output. Nothing here changes the selection itself, so the button shows another user
 * only after the parent has handed that one back.
 */
import { Component, EventEmitter, inject, Input, Output } from '@angular/core';
import { IonIcon } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { searchOutline } from 'ionicons/icons';
import type { User } from '../../api/model/registration.model';
import { CoreService } from '../../core/core.service';
import { openDialog } from '../../core/openers';

addIcons({ searchOutline });

/** The field "Select a User*", which opens the list of all users. */
@Component({
  selector: 'app-user-picker',
  imports: [IonIcon, TranslatePipe],
  template: `
    <div class="field">
      <span id="user-picker">Select a User*</span>
      <button
        id="picked-user"
        class="field-box"
        type="button"
        aria-haspopup="dialog"
        aria-labelledby="user-picker picked-user"
        [disabled]="!users.length"
        (click)="open()"
      >
        <ion-icon name="search-outline" aria-hidden="true" />
        @if (selectedUser; as user) {
          <span>{{ user.lastName }}, {{ user.firstName }} - {{ user.email }}</span>
        } @else {
          <span class="placeholder">{{ 'Type to select' | translate }}</span>
        }
      </button>
    </div>
  `,
  styles: `
    :host {
      display: block;
    }

    .field > span {
      line-height: normal; // as in the labels beside it
    }

    ion-icon {
      flex: none;
      color: var(--vel-quiet);
    }

    .field-box > span {
      flex: 1;
      overflow-wrap: anywhere;
    }
  `,
})
export class UserPickerComponent {
  private readonly core = inject(CoreService);

  /**
   * While the list is empty the button is disabled, so the dialog isn't opened without items.
   */
  @Input({ required: true }) users: readonly User[] = [];
  @Input() selectedUser?: User | null;
  @Output() readonly picked = new EventEmitter<User>();

  protected async open(): Promise<void> {
    // The dialog's code is loaded when it is first opened, not together with this component.
    const load = async () => (await import('./custom-item-selector.component')).CustomItemSelectorComponent;
    const user = await openDialog<User>(this.core.modalCtrl, load, {
      componentProps: { items: this.users, selectedItem: this.selectedUser },
      cssClass: 'item-selector-modal',
    });
    // Nothing, or a user without an email, isn't passed on, so the parent keeps its former choice.
    if (user?.email) this.picked.emit(user);
  }
}
