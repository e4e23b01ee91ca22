import { Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { IonButton, IonIcon } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { arrowBackOutline, checkmarkCircleOutline, heart } from 'ionicons/icons';
import { CoreService } from '../../../core/core.service';
import { AuthLayoutComponent } from '../layout/auth-layout.component';
import { InfoCardComponent } from '../layout/info-card.component';

addIcons({ arrowBackOutline, checkmarkCircleOutline, heart });

/** Thanks a new user. The link of the confirmation mail leads here too: its code validates the account. */
@Component({
  selector: 'app-register-success',
  imports: [AuthLayoutComponent, InfoCardComponent, IonButton, IonIcon, TranslatePipe],
  templateUrl: './register-success.page.html',
  styleUrl: './register-success.page.scss',
})
export class RegisterSuccessPage {
  private readonly core = inject(CoreService);

  validateFlow = false;

  constructor() {
    const { queryParamMap } = inject(ActivatedRoute);
    queryParamMap.pipe(takeUntilDestroyed()).subscribe((params) => void this.validate(params.get('code')));
  }

  onButtonClicked(): void {
    void this.core.navCtrl.navigateRoot('/');
  }

  private async validate(code: string | null): Promise<void> {
    if (!code) return;
    this.validateFlow = true;
    try {
      await this.core.userService.validateAccount(code);
    } catch {
      return; // the user has been told, and may try the link again
    }
    // A used code has no place in the browser's history.
    await this.core.navCtrl.navigateRoot('/', { replaceUrl: true });
  }
}
