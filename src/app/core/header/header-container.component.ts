/*
 * Stands between a page and the bar: it hands the page's inputs down, passes the choices of
 * account and folder back up, and adds what the page needn't know about. That is the state of
 * pending uploads, read from the core services, and the popover for synchronizing. Both components
 * extend `HeaderInputs`, so a new input there must also be bound in this template to reach the
 * bar.
 */
import { AsyncPipe } from '@angular/common';
import { Component, EventEmitter, inject, Output } from '@angular/core';
import { CoreService } from '../core.service';
import { openDialog } from '../openers';
import { HeaderInputs } from './header-inputs';
import { HeaderComponent } from './header.component';

/** The header that every page puts at its top. What stands inside the element is shown before the title. */
@Component({
  selector: 'app-header-container',
  imports: [AsyncPipe, HeaderComponent],
  template: `
    <app-header
      [headerTitle]="headerTitle"
      [headerTitleTemplate]="headerTitleTemplate"
      [showGoBackButton]="showGoBackButton"
      [showFolderIcon]="showFolderIcon"
      [showOrgIcon]="showOrgIcon"
      [showSync]="showSync"
      [hasUploadPending]="(hasPendingUploads$ | async) ?? false"
      [accounts]="accounts"
      [selectedAccount]="selectedAccount"
      [myTeamFolders]="myTeamFolders"
      [selectedMyTeamFolder]="selectedMyTeamFolder"
      [playListFolders]="playListFolders"
      [watchListFolders]="watchListFolders"
      [selectedPlaylistFolder]="selectedPlaylistFolder"
      [selectedWatchlistFolder]="selectedWatchlistFolder"
      [goBackActionOverride]="goBackActionOverride"
      (onAccountSelected)="onAccountSelected.emit($event)"
      (onSelectFolder)="onSelectFolder.emit($event)"
      (onSynchronize$)="onSynchronize()"
    >
      <ng-content />
    </app-header>
  `,
  styles: `
    :host {
      display: block;
      position: relative;
      z-index: 10; // the list of team accounts opens over the page
      flex: none;
    }
  `,
})
export class HeaderContainerComponent extends HeaderInputs {
  private readonly core = inject(CoreService);

  /**
   * The template's `?? false` covers the time before the first value, when the async pipe yields
   * null.
   */
  protected readonly hasPendingUploads$ = this.core.houseKeepingService.hasPendingUploads$;

  /** Listening to it takes the back button out of the browser's history. */
  @Output() readonly goBackActionOverride = new EventEmitter<void>();

  protected onSynchronize(): void {
    // The popover's code is loaded on the first click. With `backdropDismiss` off, a tap beside
    // the popover doesn't close it.
    void openDialog(
      this.core.popoverCtrl,
      async () => (await import('../sync/sync-popover.component')).SyncPopoverComponent,
      { cssClass: 'global__timer-popover', backdropDismiss: false },
    );
  }
}
