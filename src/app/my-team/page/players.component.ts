/*
 * Holds the state of the My Team page: the selected team account, its folders, the selected folder
 * and which folders are unfolded. Account changes arrive from CoreService and start new reads of
 * players and folders; the results come back through the subjects of PlayersService. Events from
 * the tabs are passed on to that service, with the selected folder deciding where file changes
 * apply. Folder objects are replaced on every emission, so selection and unfolding are carried
 * over by id.
 */
import { AsyncPipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonContent, IonSpinner } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { map } from 'rxjs';
import type { AccountEquipo } from '../../api/model/account.model';
import type { Draft } from '../../api/model/draft';
import type { MyTeamFileDto, MyTeamFolderDto } from '../../api/model/my-team.model';
import { CoreService } from '../../core/core.service';
import { HeaderContainerComponent } from '../../core/header/header-container.component';
import { closeDialogsOnLeave } from '../../core/openers';
import { CustomTabComponent } from '../../core/widgets/tabs/custom-tab.component';
import { CustomTabsComponent } from '../../core/widgets/tabs/custom-tabs.component';
import { FoldersComponent } from '../folders-tab/folders.component';
import { PlayersService } from '../players.service';
import { MyTeamSharedComponent } from '../shared-tab/my-team-shared.component';
import { GrantViewComponent } from './grant-view.component';
import { MyTeamHeaderComponent } from './my-team-header.component';
import { PlayersTableComponent } from './players-table.component';
import { sortByMyTeam } from './team-accounts';

/** The library of the selected team account, or the way to the right to manage it. */
@Component({
  selector: 'app-players',
  imports: [
    AsyncPipe,
    CustomTabComponent,
    CustomTabsComponent,
    FoldersComponent,
    GrantViewComponent,
    HeaderContainerComponent,
    IonContent,
    IonSpinner,
    MyTeamHeaderComponent,
    MyTeamSharedComponent,
    PlayersTableComponent,
    TranslatePipe,
  ],
  templateUrl: './players.component.html',
  styleUrl: './players.component.scss',
})
export class PlayersComponent {
  protected readonly core = inject(CoreService);
  private readonly playersService = inject(PlayersService);

  protected readonly players$ = this.playersService.myTeamPlayers$;
  protected readonly files$ = this.playersService.myTeamFilesForFolder$;
  protected readonly accounts$ = this.core.accountEquipoService.accountEquipos$.pipe(
    map((accounts) => accounts && sortByMyTeam(accounts)),
  );
  /** Team accounts for which the user has asked the owner since he came to the page. */
  protected readonly accountAccessRequests = new Set<number>();

  protected selectedTab: unknown = 'Players';
  protected selectedAccount: AccountEquipo | null = null;
  protected folders: MyTeamFolderDto[] = [];
  protected selectedFolder?: MyTeamFolderDto;
  /**
   * Kept apart from the folders, because each emission replaces their objects.
   */
  private readonly expandedFolderIds = new Set<number>();

  constructor() {
    closeDialogsOnLeave(this.core);
    // Subscribed before the account: folders that the service already holds are shown first, and
    // showAccount can then empty them if the grant is missing. The other way round they would
    // reappear.
    this.playersService.myTeamFolders$.pipe(takeUntilDestroyed()).subscribe((folders) => this.showFolders(folders));
    this.core.accountEquipoService.selectedAccountEquipo$
      .pipe(takeUntilDestroyed())
      .subscribe((account) => this.showAccount(account));
  }

  protected get selectedAccountEquipoDoesNotHavePlayersPermission(): boolean {
    // No account, or an account without grants, counts as lacking the permission.
    return !this.selectedAccount?.grants?.includes('manage_my_team');
  }

  protected onFolderSelect(folder: MyTeamFolderDto): void {
    this.selectedFolder = folder;
    void this.playersService.getMyTeamFilesByFolderId(folder.id);
  }

  protected onFolderAdded(folder: Draft<MyTeamFolderDto>): void {
    void this.playersService.addNewFolder(folder);
  }

  protected onFolderExpanded(id: number): void {
    // Only the id is noted; the expanded flag in folders follows with the next emission.
    this.expandedFolderIds.add(id);
  }

  protected onFolderCollapsed(id: number): void {
    this.expandedFolderIds.delete(id);
  }

  protected onFileRenamed(file: MyTeamFileDto): void {
    // Without a selected folder there is no folder id to send, so the event is dropped.
    if (this.selectedFolder) void this.playersService.updateFile(this.selectedFolder.id, file);
  }

  protected onFileDeleted(fileId: number): void {
    if (this.selectedFolder) void this.playersService.deleteFile(this.selectedFolder.id, fileId);
  }

  private showAccount(account: AccountEquipo | null): void {
    // Compared before selectedAccount is overwritten. A new object with the same id, for instance
    // after a change of grants, keeps the selection and the unfolded folders.
    if (account?.id !== this.selectedAccount?.id) {
      this.selectedFolder = undefined;
      this.expandedFolderIds.clear();
    }
    // Has to be set before the check below, whose getter reads it.
    this.selectedAccount = account;
    // The grant can be taken away meanwhile: the header must not offer the folders any longer.
    if (this.selectedAccountEquipoDoesNotHavePlayersPermission) this.folders = [];
    // Read again on every emission, also when the id is the same.
    void this.playersService.getMyTeamPlayersData();
    void this.playersService.getMyTeamFoldersData();
  }

  /** What the user has unfolded stays so, and what has gone takes its files along. */
  private showFolders(folders: MyTeamFolderDto[]): void {
    // Builds copies, so the service's own objects aren't changed, and does the same at every
    // depth. Missing children stay undefined.
    const expand = (folder: MyTeamFolderDto): MyTeamFolderDto => ({
      ...folder,
      expanded: this.expandedFolderIds.has(folder.id),
      children: folder.children?.map(expand),
    });
    this.folders = folders.map(expand);
    // Points the selection at the new copy with the same id, or ends it when the folder is gone:
    // with 2 selected and only folder 3 left, it becomes undefined.
    this.selectedFolder = this.selectedFolder && findFolder(this.folders, this.selectedFolder.id);
  }
}

/**
 * Searches depth first and returns the first match. For id 4 in 1 > 2 > 4 it goes down through 1
 * and 2 before looking at the next folder at the top.
 */
function findFolder(folders: MyTeamFolderDto[], id: number): MyTeamFolderDto | undefined {
  for (const folder of folders) {
    const found = folder.id === id ? folder : findFolder(folder.children ?? [], id);
    if (found) return found;
  }
  return undefined;
}
