import { Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonButton, IonContent, IonIcon } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { addOutline, arrowBackOutline } from 'ionicons/icons';
import type { AccountEquipo } from '../../../api/model/account.model';
import { CoreService } from '../../../core/core.service';
import { HeaderContainerComponent } from '../../../core/header/header-container.component';
import { Logger } from '../../../core/logger';
import { ManageTableComponent } from '../manage-table/manage-table.component';
import { createAccountEquipo } from '../team-accounts';

addIcons({ addOutline, arrowBackOutline });

/** The team accounts of the organization that the address names; "new" stands for one that isn't there yet. */
@Component({
  selector: 'app-account-detail-page',
  imports: [HeaderContainerComponent, IonButton, IonContent, IonIcon, ManageTableComponent, TranslatePipe],
  templateUrl: './account-detail.page.html',
  styleUrl: './account-detail.page.scss',
})
export class AccountDetailPage {
  private readonly core = inject(CoreService);

  protected readonly accountId = inject(ActivatedRoute).snapshot.paramMap.get('id')!;
  /** The team account created last: the table opens it for editing. */
  protected selectedAccountEquipo: AccountEquipo | null = null;

  constructor() {
    inject(Logger).debug('AccountDetailPage.ngOnInit - id: ', this.accountId);
  }

  protected async createAccountEquipo(): Promise<void> {
    await this.core.loadingService.present(); // a double tap must not create two
    const created = await createAccountEquipo(this.core, this.accountId);
    if (created) this.selectedAccountEquipo = created;
    await this.core.loadingService.dismiss();
  }

  protected backToOrganizations(): void {
    void this.core.navCtrl.navigateBack('/organization');
  }
}
