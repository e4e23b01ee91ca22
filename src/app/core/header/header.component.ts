/*
 * Draws the header bar from what a page passes in, and reports the chosen organization or folder
 * back to it. A chosen team account goes to the user service instead. `showSelected` keeps the
 * select in line with the account in use: it runs when that account changes, after each navigation
 * and right after a choice. The folder and organization dialogs share `openFullScreen`, and their
 * result is emitted only if there is one.
 */
import { AsyncPipe, NgTemplateOutlet } from '@angular/common';
import {
  Component,
  EventEmitter,
  inject,
  Input,
  type OnChanges,
  Output,
  type SimpleChanges,
  ViewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { NavigationEnd, Router } from '@angular/router';
import { IonButton, IonIcon } from '@ionic/angular';
import { NgSelectComponent } from '@ng-select/ng-select';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import {
  albumsOutline,
  arrowBackCircleOutline,
  briefcaseOutline,
  cloudUploadOutline,
  folderOpenOutline,
  menuOutline,
} from 'ionicons/icons';
import { filter, map, merge } from 'rxjs';
import type { Account, AccountEquipo } from '../../api/model/account.model';
import { CoreService } from '../core.service';
import { type DialogLoader, dialogs, openDialog } from '../openers';
import { type HeaderFolder, HeaderInputs } from './header-inputs';

addIcons({
  albumsOutline,
  arrowBackCircleOutline,
  briefcaseOutline,
  cloudUploadOutline,
  folderOpenOutline,
  menuOutline,
});

/** The bar itself. Pages use `app-header-container`. */
@Component({
  selector: 'app-header',
  imports: [AsyncPipe, IonButton, IonIcon, NgSelectComponent, NgTemplateOutlet, ReactiveFormsModule, TranslatePipe],
  templateUrl: './header.component.html',
  styleUrl: './header.component.scss',
})
export class HeaderComponent extends HeaderInputs implements OnChanges {
  protected readonly core = inject(CoreService);
  private readonly router = inject(Router);

  @Input() hasUploadPending = false;
  /**
   * The emitter itself is handed in, not its events, so that `goBack` can ask whether anybody
   * listens.
   */
  @Input() goBackActionOverride?: EventEmitter<void>;

  @ViewChild(NgSelectComponent) private readonly accountSelect?: NgSelectComponent;

  @Output() readonly onSynchronize$ = new EventEmitter<void>();

  /**
   * A list that is null or undefined passes through as it is.
   */
  protected readonly accountEquipos$ = this.core.accountEquipoService.accountEquipos$.pipe(
    map((accountEquipos) => accountEquipos && accountEquipoOptions(accountEquipos)),
  );
  /**
   * Holds the id of a team account, or null for an empty select.
   */
  protected readonly accountEquipoFc = new FormControl<number | null>(null);
  /** Only the icon of a phone asks for it. */
  protected isOpenSelector = false;

  constructor() {
    super();
    const { accountEquipoService, handballTimerService } = this.core;
    const arrivals$ = this.router.events.pipe(filter((event) => event instanceof NavigationEnd));
    // `showSelected` depends on both the account and the address, and either can change without
    // the other. `takeUntilDestroyed` without an argument needs the injection context, which the
    // constructor provides.
    merge(accountEquipoService.selectedAccountEquipo$, arrivals$)
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.showSelected());
    handballTimerService.gameEnded$.pipe(takeUntilDestroyed()).subscribe((isEnded) => {
      if (isEnded) this.accountEquipoFc.enable();
      else this.accountEquipoFc.disable();
    });
  }

  ngOnChanges({ accounts }: SimpleChanges): void {
    const organizations: Account[] | null | undefined = accounts?.currentValue;
    // A new list makes its first organization the chosen one after a second. A missing list is
    // skipped here, an empty one in `selectFirst`.
    if (organizations) setTimeout(() => this.selectFirst(organizations), 1_000);
  }

  protected goBack(): void {
    // With a listener the page decides what going back means; otherwise the navigation controller
    // goes back.
    if (this.goBackActionOverride?.observed) this.goBackActionOverride.emit();
    else this.core.navCtrl.back();
  }

  protected onAccountEquipoSelectChange({ id }: { id: number }): void {
    void this.core.userService.setAccountEquipo(id);
    // Takes the select back to the account in use at once. The chosen one appears when
    // `selectedAccountEquipo$` emits it.
    this.showSelected();
  }

  protected onSelectAccountClick(): void {
    if (this.isOpenSelector) this.accountSelect?.close();
    else this.accountSelect?.open();
    this.isOpenSelector = !this.isOpenSelector;
  }

  /** Delayed, because a tap on the icon closes the list before the icon hears of it. */
  protected onMenuClose(): void {
    setTimeout(() => (this.isOpenSelector = false), 100);
  }

  protected async onSelectFolderClick(): Promise<void> {
    // Team folders take precedence: the scouting dialog opens only when `myTeamFolders` is empty
    // or missing.
    const folder = await (this.myTeamFolders?.length ? this.askForMyTeamFolder() : this.askForScoutingFolder());
    if (folder) this.onSelectFolder.emit(folder);
  }

  protected async onSelectOrganizationClick(): Promise<void> {
    const id = await this.openFullScreen<number>(
      async () =>
        (await import('../organization-select/organization-select-popover.component'))
          .OrganizationSelectPopoverComponent,
      { accounts: this.accounts, selectedAccount: this.selectedAccount },
    );
    // Compared with undefined, so that an id of 0 would still count as a choice.
    if (id !== undefined) this.onAccountSelected.emit(id);
  }

  /**
   * The select names the team account that is in use: a switch may be refused, or fail without a network. While the
   * address names another one it stays empty, so that the way back is a choice too.
   */
  private showSelected(): void {
    const id = this.core.accountEquipoService.selectedAccountEquipo$.value?.id ?? null;
    // With account 5 in use, "/account/5/team" yields "5" and the select shows 5, while
    // "/account/3/team" yields "3" and empties it. An address such as "/user" names no account, so
    // the one in use is shown.
    const addressed = /^\/account\/(\d+)/.exec(this.router.url)?.[1];
    this.accountEquipoFc.setValue(addressed === undefined || Number(addressed) === id ? id : null);
  }

  private selectFirst(organizations: Account[]): void {
    if (organizations.length) this.onAccountSelected.emit(organizations[0].id);
  }

  private askForMyTeamFolder(): Promise<HeaderFolder | undefined> {
    // Without a selected folder, the dialog starts with the first one.
    return this.openFullScreen(
      async () => (await import('../my-team-folders/my-team-folders-modal.component')).MyTeamFoldersModalComponent,
      { folders: this.myTeamFolders, selectedFolder: this.selectedMyTeamFolder ?? this.myTeamFolders?.[0] },
    );
  }

  private askForScoutingFolder(): Promise<HeaderFolder | undefined> {
    const { playListFolders, watchListFolders, selectedPlaylistFolder, selectedWatchlistFolder } = this;
    // The address decides which of the two kinds of folder the dialog is told to show.
    const isWatchList = this.router.url.includes('watchlist');
    return this.openFullScreen(dialogs.scoutingFolders, {
      playListFolders,
      watchListFolders,
      selectedPlaylistFolder,
      selectedWatchlistFolder,
      isWatchList,
    });
  }

  /**
   * The type argument isn't checked against what the dialog returns, so each caller must name the
   * type that its dialog delivers.
   */
  private openFullScreen<Result>(load: DialogLoader | undefined, componentProps: object): Promise<Result | undefined> {
    return openDialog(this.core.popoverCtrl, load, { cssClass: 'header-full-pagescreen', componentProps });
  }
}

/**
 * `filter` makes a new array, so sorting doesn't reorder the list that the service holds. The dash
 * stays even without an account: "cadets" becomes "cadets - ".
 */
function accountEquipoOptions(accountEquipos: AccountEquipo[]): { id: number; text: string }[] {
  return accountEquipos
    .filter(({ deleted }) => !deleted)
    .sort((a, b) => a.name.toLowerCase().localeCompare(b.name.toLowerCase()))
    .map(({ id, name, account }) => ({ id, text: `${name} - ${account?.name ?? ''}` }));
}
