import { inject, Injectable } from '@angular/core';
import { type CanActivate, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { StorageService } from '../../accounts/storage.service';

/** The match report opens from a page of the app only, not when the app starts at its address. */
@Injectable({ providedIn: 'root' })
export class MatchReportGuard implements CanActivate {
  private readonly router = inject(Router);
  private readonly navCtrl = inject(NavController);
  private readonly storageService = inject(StorageService);

  canActivate(): boolean {
    // The router's own `url` is set before the first page shows.
    const isAppOpen = this.router.routerState.snapshot.url !== '';
    if (!isAppOpen) {
      this.storageService
        .getSelectedAccountEquipoIdAsObservable()
        .subscribe((id) => void this.navCtrl.navigateRoot(id ? `/account/${id}/game/search` : '/'));
    }
    return isAppOpen;
  }
}
