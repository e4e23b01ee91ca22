/*
 * Shows the watchlist folders and the saved selections of the chosen one, which are opened in the
 * analysis or removed. ScoutingService holds the folders and the choice; the page only starts the
 * reading and hands over changes. A removal needs a folder that is still in the list, a
 * confirmation and a fresh read by the service, in this order.
 */
import { AsyncPipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { IonButton, IonContent, IonIcon } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { addOutline, closeOutline } from 'ionicons/icons';
import type { WatchlistDto } from '../../api/model/scouting.model';
import { CoreService } from '../../core/core.service';
import { HeaderContainerComponent } from '../../core/header/header-container.component';
import { closeDialogsOnLeave } from '../../core/openers';
import { IconButtonComponent } from '../../core/widgets/icon-button/icon-button.component';
import { StackedNavigationComponent } from '../../core/widgets/stacked-pages/stacked-navigation.component';
import { StackedPageComponent } from '../../core/widgets/stacked-pages/stacked-page.component';
import { scoutingAddress } from '../area/scouting-address';
import { ScoutingHeaderComponent } from '../area/scouting-header.component';
import { confirmDeletion, createWatchlistFolder } from './collection-dialogs';
import { ScoutingService } from './scouting.service';

addIcons({ addOutline, closeOutline });

/** Saved selections of teams and players, in folders. A tap opens the analysis with the selection. */
@Component({
  selector: 'app-scouting-watch-list',
  imports: [
    AsyncPipe,
    HeaderContainerComponent,
    IconButtonComponent,
    IonButton,
    IonContent,
    IonIcon,
    ScoutingHeaderComponent,
    StackedNavigationComponent,
    StackedPageComponent,
    TranslatePipe,
  ],
  templateUrl: './scouting-watch-list.component.html',
  styleUrl: './collection-page.scss',
})
export class ScoutingWatchListComponent {
  protected readonly core = inject(CoreService);
  protected readonly scoutingService = inject(ScoutingService);

  /**
   * The service outlives the page, so a folder chosen on an earlier visit is cleared first;
   * otherwise it would be published again with the new list.
   */
  constructor() {
    closeDialogsOnLeave(this.core);
    this.scoutingService.selectedFolder$.next(undefined);
    void this.scoutingService.getWatchListData();
  }

  protected addFolder(): void {
    void createWatchlistFolder(this.core, this.scoutingService);
  }

  protected async removeWatchlistfromFolder({ id, name }: WatchlistDto): Promise<void> {
    const chosen = this.scoutingService.selectedFolder$.inList;
    // Without a folder in the current list the user isn't even asked.
    if (!chosen || !(await confirmDeletion(this.core, name, 'watchlist'))) return;
    // The function gets the folder as just read, not the one on the page, so selections added
    // elsewhere in the meantime are kept. The removed one is only marked as deleted, and
    // shownRecords hides it.
    await this.scoutingService.changeWatchlistFolder(chosen.id, (folder) => {
      const watchlists = folder.watchlists.map((one) => (one.id === id ? { ...one, deleted: true } : one));
      return { ...folder, watchlists };
    });
  }

  protected onVideoSelected({ playerId, teamId, gamesIds }: WatchlistDto): void {
    // A selection with a player leads to the individual analysis, one without to that of the team:
    // team 4 with player 9 gives individual, 4, 9 and the games, team 4 alone gives team, 4 and
    // the games.
    const path = playerId ? ['individual', teamId, playerId, gamesIds] : ['team', teamId, gamesIds];
    // navigateRoot makes the analysis the new root of the navigation instead of stacking it on
    // this page.
    void this.core.navCtrl.navigateRoot(scoutingAddress(this.core, ...path));
  }

  protected goToDashboard(): void {
    void this.core.navCtrl.navigateRoot(scoutingAddress(this.core));
  }
}
