/*
 * Turns the account id of the route into the selected team account and holds back the child pages
 * until both agree. The id from the address goes into a subject and to the user service, which is
 * asked to switch. The template compares that subject with the account selected at the moment and
 * renders the outlet only on a match, so child pages are not created for the wrong account. Until
 * then a loading screen stands in their place.
 */
import { AsyncPipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { IonRouterOutlet } from '@ionic/angular';
import { BehaviorSubject, combineLatest, map } from 'rxjs';
import { HeaderContainerComponent } from '../../core/header/header-container.component';
import { AccountEquipoService } from '../account-equipo.service';
import { BrandScreenComponent } from '../auth/layout/brand-screen.component';
import { UserService } from '../user.service';

/** Selects the team account of the address and shows its pages only while it is the selected one. */
@Component({
  selector: 'app-aehandler',
  imports: [AsyncPipe, BrandScreenComponent, HeaderContainerComponent, IonRouterOutlet],
  template: `
    @if (isSelected$ | async) {
      <ion-router-outlet />
    } @else {
      @if (hasTeamAccounts$ | async) {
        <app-header-container headerTitle="" />
      }
      <app-brand-screen>Loading account...</app-brand-screen>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
    }

    app-brand-screen {
      flex: 1;
      min-height: 0;
    }
  `,
})
export class AeHandlerComponent {
  private readonly userService = inject(UserService);
  private readonly accountEquipoService = inject(AccountEquipoService);

  /**
   * The id as the address has it, a string; empty as long as there is none.
   */
  readonly selectedAccountEquipoId$ = new BehaviorSubject('');
  /**
   * The id is compared as a number, so '5' matches account 5. The check for the empty string is
   * needed because Number('') is 0; text that isn't a number gives NaN and matches nothing.
   */
  readonly isSelected$ = combineLatest([
    this.accountEquipoService.selectedAccountEquipo$,
    this.selectedAccountEquipoId$,
  ]).pipe(map(([selected, id]) => id !== '' && selected?.id === Number(id)));

  /** A switch may fail: the header is the way to another one. */
  readonly hasTeamAccounts$ = this.accountEquipoService.accountEquipos$.pipe(
    map((own) => own?.some(({ deleted }) => !deleted) ?? false),
  );

  /**
   * takeUntilDestroyed without an argument needs the injection context, which the constructor has.
   * The parameters are followed, not read once, because the router can keep this component while
   * the id changes.
   */
  constructor() {
    inject(ActivatedRoute)
      .paramMap.pipe(takeUntilDestroyed())
      .subscribe((params) => {
        const id = params.get('aid') ?? '';
        // Comes before the switch: going from 5 to 7, the pages of 5 disappear at once, as the
        // selected 5 no longer equals the id.
        this.selectedAccountEquipoId$.next(id);
        void this.userService.setAccountEquipo(id);
      });
  }
}
