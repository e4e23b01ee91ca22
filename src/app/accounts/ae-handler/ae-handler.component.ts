import { AsyncPipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { IonRouterOutlet } from '@ionic/angular';
import { BehaviorSubject, combineLatest, map } from 'rxjs';
import { AccountEquipoService } from '../account-equipo.service';
import { BrandScreenComponent } from '../auth/layout/brand-screen.component';
import { UserService } from '../user.service';

/** Selects the team account of the address and shows its pages only while it is the selected one. */
@Component({
  selector: 'app-aehandler',
  imports: [AsyncPipe, BrandScreenComponent, IonRouterOutlet],
  template: `
    @if (isSelected$ | async) {
      <ion-router-outlet />
    } @else {
      <app-brand-screen>Loading account...</app-brand-screen>
    }
  `,
})
export class AeHandlerComponent {
  private readonly userService = inject(UserService);

  readonly selectedAccountEquipoId$ = new BehaviorSubject('');
  readonly isSelected$ = combineLatest([
    inject(AccountEquipoService).selectedAccountEquipo$,
    this.selectedAccountEquipoId$,
  ]).pipe(map(([selected, id]) => id !== '' && selected?.id === Number(id)));

  constructor() {
    inject(ActivatedRoute)
      .paramMap.pipe(takeUntilDestroyed())
      .subscribe((params) => {
        const id = params.get('aid') ?? '';
        this.selectedAccountEquipoId$.next(id);
        void this.userService.setAccountEquipo(id);
      });
  }
}
