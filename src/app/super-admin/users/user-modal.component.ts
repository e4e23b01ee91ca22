/*
 * Asks for the data of a new user or changes those of an existing one in the same dialog. Open
 * copies the record and derives the mode from it, the form edits the copy, and close hands it back
 * or returns nothing. One list of fields drives the form, the check for completeness and the blank
 * record.
 */
import { Component, inject, Input } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonButton, IonInput } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import type { CreateUserDto, User } from '../../api/model/registration.model';
import { CoreService } from '../../core/core.service';
import { openDialog } from '../../core/openers';

/** A user who isn't registered yet has a password in place of an id. */
export type EditedUser = Omit<CreateUserDto, 'password'> & { id?: number; password?: string };

/**
 * Counts for new users only: "handball" with 8 characters passes, "handbal" with 7 doesn't.
 */
const MINIMUM_PASSWORD = 8;

type TextField = 'firstName' | 'lastName' | 'email' | 'street' | 'city' | 'postalCode' | 'country' | 'lang';

/**
 * A field added here becomes required as well, since isComplete goes through the whole list.
 */
const FIELDS: readonly { name: TextField; label: string; type?: string; inputMode?: string }[] = [
  { name: 'firstName', label: 'Firstname*' },
  { name: 'lastName', label: 'Lastname*' },
  { name: 'email', label: 'E-Mail*', type: 'email' },
  { name: 'street', label: 'Street*' },
  { name: 'city', label: 'City*' },
  { name: 'postalCode', label: 'Postalcode*', inputMode: 'numeric' }, // a number would lose its leading zeros
  { name: 'country', label: 'Country*' },
  { name: 'lang', label: 'Language Code*' },
];

/** Edits the given record and returns it. The caller sends it. */
@Component({
  selector: 'app-user-modal',
  imports: [FormsModule, IonButton, IonInput, TranslatePipe],
  templateUrl: './user-modal.component.html',
  styleUrl: './user-modal.component.scss',
})
export class UserModalComponent {
  private readonly core = inject(CoreService);

  @Input({ required: true }) user!: EditedUser;
  @Input() editMode = false;

  protected readonly fields = FIELDS;

  /**
   * The overloads tie the result to the input: a stored user comes back with his id, a draft as
   * data for a registration.
   */
  static Open(core: CoreService, user: User): Promise<User | undefined>;
  static Open(core: CoreService, draft?: CreateUserDto): Promise<CreateUserDto | undefined>;
  /**
   * The presence of an id decides on the edit mode, so a refused draft is still treated as new.
   * The copy keeps unsaved changes away from the caller's object.
   */
  static Open(core: CoreService, user: EditedUser = newUser()): Promise<EditedUser | undefined> {
    return openDialog<EditedUser>(core.modalCtrl, async () => UserModalComponent, {
      backdropDismiss: false,
      componentProps: { user: { ...user }, editMode: 'id' in user },
      cssClass: 'confirm-popover',
    });
  }

  /**
   * When editing, the length of the password isn't checked, as a registered user comes without
   * one.
   */
  protected get isComplete(): boolean {
    const isLongEnough = this.editMode || (this.user.password ?? '').length >= MINIMUM_PASSWORD;
    return isLongEnough && FIELDS.every(({ name }) => this.user[name]);
  }

  /**
   * Callers take undefined as a cancelled dialog and stop there.
   */
  protected close(isSaved: boolean): void {
    void this.core.modalCtrl.dismiss(isSaved ? this.user : undefined);
  }
}

function newUser(): EditedUser {
  const texts = Object.fromEntries(FIELDS.map(({ name }) => [name, ''])) as Record<TextField, string>;
  return { ...texts, password: '', receiveNewsletter: false };
}
