/*
 * Shows a searchable folder tree next to the files of the selected folder, and starts the dialogs
 * for both. The parent owns folders, files and selection: some changes go to it as events, others
 * go straight to PlayersService. What the tree draws is shownFolders, which is either the folders
 * input or a filtered copy of it, so folders are compared by id and never by object. Handlers that
 * ask the user something stop without effect when no answer comes back.
 */
import {
  Component,
  EventEmitter,
  inject,
  Input,
  type OnChanges,
  type OnInit,
  Output,
  type SimpleChanges,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonButton, IonIcon, IonItem, IonLabel, IonList, IonPopover, IonSearchbar } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { addOutline, cloudDownloadOutline, playCircleOutline } from 'ionicons/icons';
import { debounceTime, distinctUntilChanged, Subject } from 'rxjs';
import type { AccountEquipo } from '../../api/model/account.model';
import type { Draft } from '../../api/model/draft';
import type { MyTeamFileDto, MyTeamFolderDto } from '../../api/model/my-team.model';
import { ConfirmPopoverComponent } from '../../core/confirm-popover/confirm-popover.component';
import { CoreService } from '../../core/core.service';
import { showIconToast } from '../../core/feedback/toasts';
import { openDialog } from '../../core/openers';
import { FolderTreeComponent } from '../../core/widgets/folder-tree/folder-tree.component';
import { StackedNavigationComponent } from '../../core/widgets/stacked-pages/stacked-navigation.component';
import { StackedPageComponent } from '../../core/widgets/stacked-pages/stacked-page.component';
import { TooltipDirective } from '../../core/widgets/tooltip/tooltip.directive';
import { downloadFiles } from '../download-files';
import {
  askForFileName,
  askForFolder,
  askForFolderName,
  openFolderAccess,
  playVideo,
  playVideos,
} from '../my-team-dialogs';
import { PlayersService } from '../players.service';
import { FileListComponent } from './file-list.component';
import { copyWithout, filterMatchingFolders, findFolderPath } from './folder-trees';

addIcons({ addOutline, cloudDownloadOutline, playCircleOutline });

/** Milliseconds without a keystroke before a search. */
const TYPING_PAUSE = 300;

/** The folders of a team account beside the files of the selected one. */
@Component({
  selector: 'app-folders',
  imports: [
    FileListComponent,
    FolderTreeComponent,
    IonButton,
    IonIcon,
    IonItem,
    IonLabel,
    IonList,
    IonPopover,
    IonSearchbar,
    StackedNavigationComponent,
    StackedPageComponent,
    TooltipDirective,
    TranslatePipe,
  ],
  templateUrl: './folders.component.html',
  styleUrl: './folders.component.scss',
})
export class FoldersComponent implements OnInit, OnChanges {
  protected readonly core = inject(CoreService);
  private readonly playersService = inject(PlayersService);

  @Input() folders: MyTeamFolderDto[] = [];
  /** Those of the selected folder. */
  @Input() files: MyTeamFileDto[] = [];
  @Input() accountsWithMyTeamPermission: AccountEquipo[] = [];
  @Input() selectedFolder?: MyTeamFolderDto;

  @Output() readonly onFolderSelected = new EventEmitter<MyTeamFolderDto>();
  @Output() readonly folderAdded = new EventEmitter<Draft<MyTeamFolderDto>>();
  @Output() readonly onFolderExpanded = new EventEmitter<number>();
  @Output() readonly onFolderCollapsed = new EventEmitter<number>();
  @Output() readonly fileRenamed = new EventEmitter<MyTeamFileDto>();
  @Output() readonly fileDeleted = new EventEmitter<number>();

  /** All folders, or what the search has found. */
  protected shownFolders: MyTeamFolderDto[] = [];
  /**
   * Stays empty until the user picks a folder in the tree; from then on ngOnChanges keeps it up to
   * date.
   */
  protected folderPath = '';
  protected menuFile?: MyTeamFileDto;
  protected readonly searchInput$ = new Subject<string>();

  /**
   * An arrow function keeps its "this" when it is handed on as a value. It compares ids because a
   * search leaves copies in the tree.
   */
  protected readonly isSelected = ({ id }: MyTeamFolderDto): boolean => id === this.selectedFolder?.id;

  constructor() {
    // distinctUntilChanged comes after the pause, so typing a letter and deleting it again within
    // 300 ms starts no second search. takeUntilDestroyed without an argument needs an injection
    // context, which the constructor provides.
    this.searchInput$
      .pipe(debounceTime(TYPING_PAUSE), distinctUntilChanged(), takeUntilDestroyed())
      .subscribe((text) => (this.shownFolders = filterMatchingFolders(this.folders, text)));
  }

  ngOnInit(): void {
    // Only folders that are there at creation count. With an empty list nothing is selected, and
    // folders that arrive later select nothing here.
    const [first] = this.folders;
    // The page hears of it once it has drawn itself.
    if (first) queueMicrotask(() => this.onFolderSelected.emit(first));
  }

  ngOnChanges({ folders }: SimpleChanges): void {
    if (folders) this.shownFolders = this.folders;
    // It may have got another name or place, or another one was chosen in the header.
    if (this.folderPath && this.selectedFolder) this.folderPath = this.pathOf(this.selectedFolder);
  }

  protected onFolderSelect(folder: MyTeamFolderDto): void {
    this.onFolderSelected.emit(folder);
    this.folderPath = this.pathOf(folder);
  }

  /**
   * The flag is read as the state after the click: true reports an opened folder, anything else a
   * closed one.
   */
  protected onExpandClick({ id, expanded }: MyTeamFolderDto): void {
    (expanded ? this.onFolderExpanded : this.onFolderCollapsed).emit(id);
  }

  /**
   * A folder added without a parent carries no parentId.
   */
  protected async addFolder(parent?: MyTeamFolderDto): Promise<void> {
    const folder = await askForFolderName(this.core);
    if (folder) this.folderAdded.emit(parent ? { ...folder, parentId: parent.id } : folder);
  }

  protected onFolderDetailsClick(folder: MyTeamFolderDto): void {
    void openFolderAccess(this.core, { folder });
  }

  protected async onRenameFolderClick(folder: MyTeamFolderDto): Promise<void> {
    const renamed = await askForFolderName(this.core, folder);
    // The answer is spread last so that its name replaces the old one while all other fields stay.
    if (renamed) await this.playersService.updateFolder({ ...folder, ...renamed });
  }

  protected async onMoveFolderClick(folder: MyTeamFolderDto): Promise<void> {
    // A folder must not end up inside itself, so it and everything below it are left out. Moving
    // Wings out of "Attack{Wings{Left corner}, Pivot}" offers Attack and Pivot.
    const folders = copyWithout(this.shownFolders, folder.id);
    const choice = await askForFolder(this.core, { folders, folderToBeMovedId: folder.id });
    if (choice) await this.playersService.updateFolder({ ...folder, parentId: choice.folder.id });
  }

  protected onDeleteFolderClick({ id, name }: MyTeamFolderDto): Promise<void> {
    // The files are emptied only after the service has deleted the folder, and only if it is the
    // selected one at that moment. If the deletion fails, they stay.
    return this.confirm('Are you sure you want to delete folder', name, async () => {
      await this.playersService.deleteFolder(id);
      if (id === this.selectedFolder?.id) this.files = [];
    });
  }

  protected playSelectedVideo({ s3Url }: MyTeamFileDto): void {
    void playVideo(this.core, s3Url);
  }

  protected onPlayAllVideosClick(): void {
    // The player needs an address for each video, so clips without one and other documents are
    // left out.
    const selectedVideos = this.files.filter(({ type, s3Url }) => type === 'Video' && s3Url);
    void playVideos(this.core, { selectedVideos, selectedFolderId: this.selectedFolder?.id });
  }

  protected downloadSelectedFile(file: MyTeamFileDto): void {
    void downloadFiles(this.core, file.name, [file]);
  }

  protected onDownloadAllFilesClick(): void {
    // Files without stored content are skipped, as there would be nothing to fetch.
    const files = this.files.filter(({ s3Url }) => s3Url);
    void downloadFiles(this.core, 'Download all files', files);
  }

  protected async viewSelectedFile({ name, s3Url }: MyTeamFileDto): Promise<void> {
    const { loadingService } = this.core;
    await loadingService.present(); // else the report opens wherever the user is by then
    // A failed download becomes undefined, so the loading overlay is dismissed in both cases
    // before the outcome is looked at.
    const data = await this.playersService.downloadFileFromS3(s3Url).catch(() => undefined);
    await loadingService.dismiss();
    if (data === undefined) {
      const message = this.core.trans.instant('A technical problem occurred, please try it later!');
      void showIconToast(this.core.toastCtrl, 'danger', message, 5_000);
      return;
    }
    // The viewer is imported only when a report is opened, which keeps it out of the code loaded
    // with this page.
    const load = async () => (await import('../../core/pdf-viewer/pdf-viewer.page')).PdfViewerPage;
    const look = { cssClass: 'modal-pagescreen', showBackdrop: false };
    // "Game-statistics.pdf" and "Game.pdf" both become "Game"; a name without the ending stays as
    // it is.
    const fileName = name.replace(/(-statistics)?\.pdf$/, ''); // the viewer adds it to the copies again
    await openDialog(this.core.modalCtrl, load, { ...look, componentProps: { data, fileName } });
    // The user may have filed a copy from there.
    if (this.selectedFolder) this.onFolderSelected.emit(this.selectedFolder);
  }

  protected deleteSelectedFile({ id, name }: MyTeamFileDto): Promise<void> {
    // Deleting is left to the parent: this only emits the id, and the row stays until new files
    // come in.
    return this.confirm('Are you sure you want to delete file', name, () => this.fileDeleted.emit(id));
  }

  protected async renameSelectedFile(file: MyTeamFileDto): Promise<void> {
    const answer = await askForFileName(this.core, file.name);
    if (!answer) return;
    const renamed = { ...file, name: answer.name };
    // Builds a new array with a new record instead of changing the file in place, because the file
    // list uses OnPush and redraws for a new array. The parent hears of it afterwards.
    this.files = this.files.map((other) => (other.id === file.id ? renamed : other));
    this.fileRenamed.emit(renamed);
  }

  protected shareSelectedFile(file: MyTeamFileDto): Promise<void> {
    // Without an id copyWithout leaves no folder out. It serves to make copies here, so whatever
    // the dialog sets on the folders doesn't reach the tree.
    return this.copyFile(file, { folders: copyWithout(this.shownFolders) });
  }

  protected shareSelectedFileToAnotherAccount(file: MyTeamFileDto): Promise<void> {
    const selected = this.core.accountEquipoService.selectedAccountEquipo$.value;
    // The account in use is no other account and is taken out. If none is selected, all of them
    // are offered.
    return this.copyFile(file, { accounts: this.accountsWithMyTeamPermission.filter(({ id }) => id !== selected?.id) });
  }

  /**
   * Searches all folders and not just the shown ones, so the path is complete during a search too.
   * Left corner gives " > Attack > Wings > Left corner"; an unknown id gives an empty string.
   */
  private pathOf({ id }: MyTeamFolderDto): string {
    return findFolderPath(this.folders, id)
      .map(({ name }) => ` > ${name}`)
      .join('');
  }

  /** The copy shows the same stored content. */
  private async copyFile(file: MyTeamFileDto, places: Parameters<typeof askForFolder>[1]): Promise<void> {
    const choice = await askForFolder(this.core, { ...places, selectedFolderId: this.selectedFolder?.id });
    if (!choice) return;
    const { folder, accountEquipoId } = choice;
    // The id is cleared so that the copy doesn't pass for the original; the spread keeps the
    // s3Url, and with it the content.
    const copy = { ...file, id: undefined, folderId: folder.id };
    await this.playersService.addNewFile(folder.id, copy, undefined, true, accountEquipoId);
  }

  /**
   * Only the question is translated; the name is appended as it is. The action runs when the
   * popover closes with a truthy answer, and its result is not awaited.
   */
  private confirm(question: string, name: string, action: () => void): Promise<void> {
    const title = `${this.core.trans.instant(question)} ${name}?`;
    return ConfirmPopoverComponent.Open(this.core.popoverCtrl, { title }, ({ data }) => {
      if (data) action();
    });
  }
}
