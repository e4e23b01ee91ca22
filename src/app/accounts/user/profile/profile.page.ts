import { AsyncPipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { AlertController, IonButton, IonContent, IonIcon, type ViewWillLeave } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { checkmarkOutline, closeOutline, pencilOutline, trashOutline } from 'ionicons/icons';
import { map, takeWhile } from 'rxjs';
import type { User } from '../../../api/model/registration.model';
import { CoreService } from '../../../core/core.service';
import { HeaderContainerComponent } from '../../../core/header/header-container.component';
import { closeDialogs } from '../../../core/openers';
import { TapRest } from '../../../core/tap-rest';
import { ProfileFormComponent } from './profile-form.component';

addIcons({ checkmarkOutline, closeOutline, pencilOutline, trashOutline });

/** The signed-in user's own record. Changes live in a copy until they are saved. */
@Component({
  selector: 'app-profile',
  imports: [AsyncPipe, HeaderContainerComponent, IonButton, IonContent, IonIcon, ProfileFormComponent, TranslatePipe],
  templateUrl: './profile.page.html',
  styleUrl: './profile.page.scss',
})
export class ProfilePage implements ViewWillLeave {
  private readonly core = inject(CoreService);
  private readonly userService = this.core.userService;
  private readonly alertCtrl = inject(AlertController);

  editMode = false;
  /** "Save" comes up under the finger that taps "Edit". */
  protected readonly saveRest = new TapRest();
  private editedUser: User | null = null;

  /** Without a network at the start the app opens here, and the user comes later. Signing out must not look like that. */
  protected readonly lacksUser$ = this.userService.user$.pipe(
    takeWhile((user) => !user, true),
    map((user) => !user),
  );
  readonly user$ = this.userService.user$.pipe(map((user) => (this.editMode ? this.editedUser : user)));

  constructor() {
    const { queryParamMap } = inject(ActivatedRoute);
    queryParamMap.pipe(takeUntilDestroyed()).subscribe((params) => {
      if (params.get('edit')) this.edit();
    });
  }

  ionViewWillLeave(): void {
    this.cancel();
    void closeDialogs(this.alertCtrl);
    void closeDialogs(this.core.modalCtrl);
  }

  edit(): void {
    this.editedUser = structuredClone(this.userService.user$.value);
    this.editMode = true;
    void this.saveRest.during(() => undefined);
    this.publishAgain();
  }

  cancel(): void {
    this.editedUser = null;
    this.editMode = false;
    this.publishAgain();
  }

  /** Nothing looks stored before it is: after a failure the user can try again. */
  async save(): Promise<void> {
    const { editedUser } = this;
    const isSaved = !editedUser?.id || (await this.userService.updateUser(editedUser));
    if (isSaved && editedUser === this.editedUser) this.cancel();
  }

  async deleteUser(): Promise<void> {
    const alert = await this.alertCtrl.create({
      header: 'Confirm action',
      message: 'You are going to delete your user, please note that you cannot undo this action',
      buttons: [
        { text: 'Cancel', role: 'cancel' },
        { text: 'Continue', handler: () => this.deleteConfirmed() },
      ],
    });
    await alert.present();
  }

  private deleteConfirmed(): void {
    this.cancel();
    const user = this.userService.user$.value;
    if (user) void this.userService.deleteUser(String(user.id));
  }

  /** Makes `user$` choose again between the copy and the stored record. */
  private publishAgain(): void {
    const { user$ } = this.userService;
    user$.next(user$.value);
  }
}
