/*
 * Keeps two lists for one folder: the players who may open it, and a select of those who could
 * still be added. Both are derived in one subscription to two streams of PlayersService, so adding
 * and removing only call the service and the lists change when a stream emits. The folder's
 * players are requested once on init, after the subscription stands.
 */
import { Component, DestroyRef, inject, Input, type OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormsModule } from '@angular/forms';
import { ModalController } from '@ionic/angular';
import { NgSelectComponent } from '@ng-select/ng-select';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { closeOutline, trashOutline } from 'ionicons/icons';
import { combineLatest, skip, startWith } from 'rxjs';
import type { MyTeamFolderDto, MyTeamPlayerDto } from '../../api/model/my-team.model';
import { IconButtonComponent } from '../../core/widgets/icon-button/icon-button.component';
import { PlayersService } from '../players.service';

addIcons({ closeOutline, trashOutline });

/** Shows who may open a folder, gives access and takes it away. Each change counts at once. */
@Component({
  selector: 'app-manage-folder-access-modal',
  imports: [FormsModule, IconButtonComponent, NgSelectComponent, TranslatePipe],
  templateUrl: './manage-folder-access-modal.component.html',
  styleUrl: './manage-folder-access-modal.component.scss',
})
export class ManageFolderAccessModalComponent implements OnInit {
  private readonly modalCtrl = inject(ModalController);
  private readonly playersService = inject(PlayersService);
  private readonly destroyRef = inject(DestroyRef);

  @Input() folder?: MyTeamFolderDto;
  /** Who can be added. Without them the players of the selected team account. */
  @Input() players: MyTeamPlayerDto[] = [];
  /** The folder's team account, where it isn't the selected one. */
  @Input() accountEquipoId?: number;

  protected playersForFolder: MyTeamPlayerDto[] = [];
  protected options: (MyTeamPlayerDto & { text: string })[] = [];
  protected chosenPlayer: MyTeamPlayerDto | null = null;

  ngOnInit(): void {
    // The order matters: subscribe first, then ask for the folder's players. An answer that came
    // before the subscription would be the value that skip(1) drops.
    const { myTeamPlayers$, myTeamPlayersForSpecificFolder$ } = this.playersService;
    // The list still holds the players of the folder asked for before.
    const playersForFolder$ = myTeamPlayersForSpecificFolder$.pipe(skip(1), startWith([]));
    // combineLatest waits for a value from both streams. The empty start value lets the select
    // fill before the folder's players are known; until then nobody is filtered out.
    combineLatest([playersForFolder$, myTeamPlayers$])
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(([playersForFolder, myTeamPlayers]) => {
        this.playersForFolder = playersForFolder;
        const playersForFolderIds = playersForFolder.map(({ id }) => id);
        const availablePlayers = this.players.length ? this.players : myTeamPlayers;
        // With players 1, 2 and 3 and access for 2, the select offers 1 and 3. The added text
        // joins both names into one field.
        this.options = availablePlayers
          .filter(({ id }) => !playersForFolderIds.includes(id))
          .map((player) => ({ ...player, text: `${player.firstName} ${player.lastName}` }));
      });
    if (this.folder) void this.playersService.getMyTeamPlayersByFolderId(this.folder.id, this.accountEquipoId);
  }

  protected async onPlayerAdd(player?: MyTeamPlayerDto): Promise<void> {
    if (!player || !this.folder) return;
    await this.playersService.addFolderPermissionToThePlayer(player.id, this.folder.id, this.accountEquipoId);
    // Reached only once the service call has resolved; if it rejects, the choice stays in the
    // select.
    this.chosenPlayer = null;
  }

  protected onRemovePlayerClick({ id }: MyTeamPlayerDto): void {
    if (this.folder) {
      void this.playersService.removeFolderPermissionFromThePlayer(id, this.folder.id, this.accountEquipoId);
    }
  }

  protected onCancel(): void {
    void this.modalCtrl.dismiss();
  }
}
