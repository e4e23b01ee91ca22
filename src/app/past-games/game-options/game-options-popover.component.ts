/*
 * Offers what can be done with a game and closes with a result that names the choice; carrying it
 * out is left to the opener. An option with a result closes the menu at once. The one without
 * leads to the folders first, and the folder picked there closes it. Both ways end in the same
 * private method, which tells `duringTap` before it dismisses the popover.
 */
import { Component, inject, Input } from '@angular/core';
import { IonIcon } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import {
  arrowRedoOutline,
  cloudUploadOutline,
  documentOutline,
  enterOutline,
  folder,
  pencil,
  shareSocialOutline,
  swapHorizontalOutline,
  trashOutline,
} from 'ionicons/icons';
import type { GameFolderDto, GameStatus } from '../../api/model/game.model';
import { CoreService } from '../../core/core.service';
import type { GameOptionsInputs, GameOptionsResult } from './game-options.model';

// The options below use these icons by their names in kebab case, swapHorizontalOutline as
// 'swap-horizontal-outline'. An icon for a new option has to be registered too.
addIcons({
  arrowRedoOutline,
  cloudUploadOutline,
  documentOutline,
  enterOutline,
  folder,
  pencil,
  shareSocialOutline,
  swapHorizontalOutline,
  trashOutline,
});

interface GameOption {
  label: string;
  icon: string;
  /** Absent for what opens the folders. */
  result?: GameOptionsResult;
  /**
   * Absent means shown.
   */
  isHidden?: boolean;
}

/** The menu of one game. It only tells what was chosen. */
@Component({
  selector: 'app-game-options-popover',
  imports: [IonIcon, TranslatePipe],
  templateUrl: './game-options-popover.component.html',
  styleUrl: './game-options-popover.component.scss',
})
export class GameOptionsPopoverComponent implements GameOptionsInputs {
  private readonly core = inject(CoreService);

  @Input() gameIdInput = 0;
  @Input() currentGameFolderIdInput?: number | null;
  @Input() gameFoldersInput?: readonly GameFolderDto[] | null;
  @Input() gameStatus?: GameStatus;
  @Input() isXpsEnabled = false;
  @Input() duringTap?: (result: GameOptionsResult) => void;

  /**
   * Turned on by the option without a result, when the menu stays open to ask for the folder.
   */
  protected gameMoveToFolder = false;

  /**
   * Built anew at each read, so the list follows the inputs and the chosen account. The order here
   * is the order in the menu.
   */
  protected get options(): GameOption[] {
    const { gameIdInput: gameId, gameStatus, isXpsEnabled } = this;
    // Without a chosen account there are no grants, which hides 'Edit Trackers'.
    const grants = this.core.accountEquipoService.selectedAccountEquipo$.value?.grants ?? [];
    const canEditTrackers = gameStatus === 'scheduled' && grants.includes('create_game');
    const options: GameOption[] = [
      { label: 'Move to Folder', icon: 'swap-horizontal-outline' },
      { label: 'Edit Date', icon: 'pencil', result: { editDateTo: gameId } },
      { label: 'Edit Trackers', icon: 'pencil', result: { editTrackers: gameId }, isHidden: !canEditTrackers },
      { label: 'Open PDF', icon: 'document-outline', result: { openPdf: true } },
      {
        label: 'Share all events',
        icon: 'arrow-redo-outline',
        result: { shareEvents: true },
        isHidden: gameStatus !== 'ended',
      },
      { label: 'Share Link', icon: 'share-social-outline', result: { copyShareLink: true } },
      { label: 'Upload video', icon: 'cloud-upload-outline', result: { uploadVideo: true } },
      { label: 'Send to XPS', icon: 'enter-outline', result: { transferToXpsGameId: gameId }, isHidden: !isXpsEnabled },
      { label: 'Delete', icon: 'trash-outline', result: { deleteGameId: gameId } },
    ];
    return options.filter(({ isHidden }) => !isHidden);
  }

  /** The game is there already. Ids may come as texts. */
  protected get otherFolders(): GameFolderDto[] {
    // Number makes '1' and 1 equal. An absent id becomes NaN, which equals nothing, and null
    // becomes 0, so a game outside the folders is offered all those with other ids.
    return (this.gameFoldersInput ?? []).filter(({ id }) => Number(id) !== Number(this.currentGameFolderIdInput));
  }

  protected choose({ result }: GameOption): void {
    if (result) this.close(result);
    else this.gameMoveToFolder = true;
  }

  /**
   * Null takes the game out of its folder.
   */
  protected confirmGameMoveFolder(folderId: number | null): void {
    this.close({ moveGameIdToFolderId: { gameId: this.gameIdInput, folderId } });
  }

  private close(result: GameOptionsResult): void {
    // Called synchronously, so the listener still runs inside the tap. Nothing may be awaited
    // before this line.
    this.duringTap?.(result);
    this.duringTap = undefined; // a second tap is still in time
    void this.core.popoverCtrl.dismiss(result);
  }
}
