/*
 * Keeps a chosen player and the folders that he may open. Choosing a player, closing the access
 * dialog and removing a permission all end in the same read of the folders, which replaces the
 * list as a whole. The chosen player also decides whether an answer still counts.
 */
import { Component, inject, Input, type OnChanges } from '@angular/core';
import { IonItem, IonLabel } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import type { MyTeamFolderDto, MyTeamPlayerDto } from '../../api/model/my-team.model';
import { ConfirmPopoverComponent } from '../../core/confirm-popover/confirm-popover.component';
import { CoreService } from '../../core/core.service';
import { FolderTreeComponent } from '../../core/widgets/folder-tree/folder-tree.component';
import { StackedNavigationComponent } from '../../core/widgets/stacked-pages/stacked-navigation.component';
import { StackedPageComponent } from '../../core/widgets/stacked-pages/stacked-page.component';
import { openFolderAccess } from '../my-team-dialogs';
import { PlayersService } from '../players.service';

/** The players of a team account, and the folders that the chosen one may open. */
@Component({
  selector: 'app-shared',
  imports: [FolderTreeComponent, IonItem, IonLabel, StackedNavigationComponent, StackedPageComponent, TranslatePipe],
  templateUrl: './my-team-shared.component.html',
  styleUrl: './my-team-shared.component.scss',
})
export class MyTeamSharedComponent implements OnChanges {
  protected readonly core = inject(CoreService);
  private readonly playersService = inject(PlayersService);

  @Input() players: MyTeamPlayerDto[] = [];

  protected selectedPlayer?: MyTeamPlayerDto;
  protected foldersWherePlayerHasAccess: MyTeamFolderDto[] = [];

  /** A player who was deleted meanwhile takes his folders along. */
  ngOnChanges(): void {
    // Compared by id, because a new list may bring new objects for the same players. With nobody
    // chosen the two lines below change nothing of note.
    if (this.players.some(({ id }) => id === this.selectedPlayer?.id)) return;
    this.selectedPlayer = undefined;
    this.foldersWherePlayerHasAccess = [];
  }

  protected selectPlayer(player: MyTeamPlayerDto): Promise<void> {
    // Set before the read, which drops its answer if this is another player by then.
    this.selectedPlayer = player;
    return this.readFolders(player);
  }

  protected async onFolderDetailsClick(folder: MyTeamFolderDto): Promise<void> {
    await openFolderAccess(this.core, { folder });
    // Read for whoever is chosen after the dialog, who may be nobody.
    if (this.selectedPlayer) await this.readFolders(this.selectedPlayer);
  }

  protected removePlayerFromFolder({ id }: MyTeamFolderDto, player: MyTeamPlayerDto): Promise<void> {
    const title = this.core.trans.instant('Are you sure you want to remove player to this folder ?');
    return ConfirmPopoverComponent.Open(this.core.popoverCtrl, { title }, async ({ data }) => {
      if (!data) return;
      // Awaited first: if the removal fails, the list isn't read again and the folder stays in it.
      await this.playersService.removeFolderPermissionFromThePlayer(player.id, id);
      await this.readFolders(player, id);
    });
  }

  /** The answer may be older than a removal that was just sent: that folder is left out. */
  private async readFolders(player: MyTeamPlayerDto, removedId?: number): Promise<void> {
    // A failed read ends in an empty list, so the folders of the player before don't stay under
    // the new name.
    const folders = await this.playersService.getFoldersForPlayer(player.id).catch(() => []); // logged by the service
    // If A is chosen and then B, a late answer for A ends here and can't overwrite the folders of
    // B.
    if (player !== this.selectedPlayer) return;
    // Without a removedId nothing is left out, as no folder has the id undefined.
    this.foldersWherePlayerHasAccess = folders.filter(({ id }) => id !== removedId);
  }
}
