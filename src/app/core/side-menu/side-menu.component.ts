/*
 * Shows the side menu and keeps hardly any state of its own: whether it is open or disabled is
 * read from the root component and the core service. The entries are rebuilt from the selected
 * account and the super-admin flag whenever one of them changes. Profile and sign-out have methods
 * here, and both also tell the root that a route was chosen. The root's class is imported as a
 * type only, so this code doesn't load it at run time.
 */
import { AsyncPipe, NgTemplateOutlet } from '@angular/common';
import { Component, inject, Input, type OnInit, ViewEncapsulation } from '@angular/core';
import { RouterLink, RouterLinkActive } from '@angular/router';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonRouterLinkWithHref } from '@ionic/angular/ion-router-link';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { alertOutline, chevronDownOutline, enterOutline, helpCircleOutline, infiniteOutline } from 'ionicons/icons';
import { combineLatest, map, type Observable } from 'rxjs';
import { environment } from '../../../environments/environment';
import type { AppComponent } from '../app.component';
import { CoreService } from '../core.service';
import { SvgIconComponent } from '../icons/svg-icon.component';
import { VelmoraLogoComponent } from '../logo/velmora-logo.component';
import { type MenuEntry, menuEntries, MY_ORGANIZATIONS, SUPER_ADMIN } from './menu-entries';

// Registers these pictures so that `ion-icon` finds them by name. Those of the entries are
// registered beside the menu's rules.
addIcons({
  alertOutline,
  chevronDownOutline,
  enterOutline,
  helpCircleOutline,
  infiniteOutline,
});

/** The column beside every page: the pages that the selected team account's grants allow, support and sign-out. */
@Component({
  selector: 'app-side-menu',
  imports: [
    AsyncPipe,
    IonIcon,
    IonRouterLinkWithHref,
    NgTemplateOutlet,
    RouterLink,
    RouterLinkActive,
    SvgIconComponent,
    TranslatePipe,
    VelmoraLogoComponent,
  ],
  templateUrl: './side-menu.component.html',
  styleUrl: './side-menu.component.scss',
  encapsulation: ViewEncapsulation.None, // the pictures of the icon registry take the colour of their entry
  host: {
    '[class.is-expanded]': 'isExpanded',
    '[class.is-hidden]': 'isHidden',
    '[class.beside-page]': '!isHidden && !core.isMobileDevice',
    '(keydown.escape)': 'isExpanded && root.toggleMenu()',
  },
})
export class SideMenuComponent implements OnInit {
  protected readonly core = inject(CoreService);
  protected readonly links = environment.links;
  protected readonly myOrganizations = MY_ORGANIZATIONS;
  protected readonly superAdmin = SUPER_ADMIN;

  /** The root component, which holds the state of the menu. */
  @Input({ required: true }) root!: AppComponent;

  /**
   * Set in `ngOnInit` because `root` is an input and has no value yet while the fields are
   * initialised.
   */
  protected entries$!: Observable<MenuEntry[]>;

  ngOnInit(): void {
    // Emits nothing until both sources have given a value. Without a selected account the list is
    // empty, and an account without grants still gets the entries open to everybody.
    this.entries$ = combineLatest([this.root.selectedAccountEquipo$, this.root.isSuperAdmin$]).pipe(
      map(([selected, isSuperAdmin]) =>
        selected ? menuEntries(selected.id, selected.grants ?? [], isSuperAdmin) : [],
      ),
    );
  }

  protected get isExpanded(): boolean {
    return this.root.isOpen || this.core.isMobileMenuOpen;
  }

  /**
   * A disabled menu is hidden even if it is open. Otherwise it hides only on a mobile device,
   * until it is opened there.
   */
  protected get isHidden(): boolean {
    return this.root.disableMenu || (this.core.isMobileDevice && !this.core.isMobileMenuOpen);
  }

  protected openProfile(): void {
    void this.core.navCtrl.navigateRoot('/user/profile');
    this.root.onRouteSelect();
  }

  protected logout(): void {
    // Not awaited: the root learns of the choice at once, while the sign-out may still be running.
    void this.root.logout();
    this.root.onRouteSelect();
  }
}
