import { Directive, EventEmitter, Input, Output, type TemplateRef } from '@angular/core';
import type { Account } from '../../api/model/account.model';
import type { MyTeamFolderDto } from '../../api/model/my-team.model';
import type { ScoutingPlaylistDto, WatchlistFolderDto } from '../../api/model/scouting.model';

export type HeaderFolder = MyTeamFolderDto | ScoutingPlaylistDto | WatchlistFolderDto;

/** What a page tells its header, and what it hears from it. */
@Directive()
export abstract class HeaderInputs {
  /** Shown as it is: pages translate it themselves. */
  @Input() headerTitle?: string;
  /** Takes the place of the plain title. */
  @Input() headerTitleTemplate?: TemplateRef<{ headerTitle?: string }>;
  @Input() showGoBackButton = false;
  @Input() showFolderIcon = false;
  @Input() showOrgIcon = false;
  @Input() showSync = true;

  @Input() accounts: Account[] | null = [];
  @Input() selectedAccount?: number | null;
  @Input() myTeamFolders: MyTeamFolderDto[] | null = [];
  @Input() selectedMyTeamFolder?: MyTeamFolderDto | null;
  @Input() playListFolders: ScoutingPlaylistDto[] | null = [];
  @Input() watchListFolders: WatchlistFolderDto[] | null = [];
  @Input() selectedPlaylistFolder?: ScoutingPlaylistDto | null;
  @Input() selectedWatchlistFolder?: WatchlistFolderDto | null;

  @Output() readonly onAccountSelected = new EventEmitter<number>();
  @Output() readonly onSelectFolder = new EventEmitter<HeaderFolder>();
}
