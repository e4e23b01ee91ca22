import { Component, EventEmitter, Input, Output } from '@angular/core';
import type { AccountEquipo } from '../../api/model/account.model';
import type { Draft } from '../../api/model/draft';
import type { MyTeamFileDto, MyTeamFolderDto } from '../../api/model/my-team.model';

@Component({ selector: 'app-folders', template: '' })
export class FoldersComponent {
  @Input() folders: MyTeamFolderDto[] = [];
  @Input() files: MyTeamFileDto[] = [];
  @Input() accountsWithMyTeamPermission: AccountEquipo[] = [];
  @Input() selectedFolder?: MyTeamFolderDto;

  @Output() readonly onFolderSelected = new EventEmitter<MyTeamFolderDto>();
  @Output() readonly folderAdded = new EventEmitter<Draft<MyTeamFolderDto>>();
  @Output() readonly onFolderExpanded = new EventEmitter<number>();
  @Output() readonly onFolderCollapsed = new EventEmitter<number>();
  @Output() readonly fileRenamed = new EventEmitter<MyTeamFileDto>();
  @Output() readonly fileDeleted = new EventEmitter<number>();
}
