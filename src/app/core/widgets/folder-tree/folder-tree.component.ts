import { NgTemplateOutlet } from '@angular/common';
import { Component, ContentChild, EventEmitter, Input, Output, TemplateRef } from '@angular/core';
import { IonIcon } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { chevronDownOutline, chevronForwardOutline } from 'ionicons/icons';
import type { MyTeamFolderDto } from '../../../api/model/my-team.model';

addIcons({ chevronDownOutline, chevronForwardOutline });

/**
 * The folders of My Team, folded and unfolded level by level: the folders themselves remember it. A template inside the
 * element gives each row its buttons (`let-folder`).
 */
@Component({
  selector: 'app-folder-tree',
  imports: [IonIcon, NgTemplateOutlet],
  templateUrl: './folder-tree.component.html',
  styleUrl: './folder-tree.component.scss',
})
export class FolderTreeComponent {
  @Input() folders: MyTeamFolderDto[] = [];
  @Input() isSelected: (folder: MyTeamFolderDto) => boolean = () => false;
  /** A folder takes all below it along when it is folded, not only the next level. */
  @Input() foldsAll = false;

  @Output() readonly pick = new EventEmitter<MyTeamFolderDto>();
  /** Comes for each folder that was opened, folded, or folded along with one above it. */
  @Output() readonly expandedChange = new EventEmitter<MyTeamFolderDto>();

  @ContentChild(TemplateRef) protected readonly actions?: TemplateRef<{ $implicit: MyTeamFolderDto }>;

  /** A folder that is folded and opened again shows its children folded. */
  protected onExpandClick(folder: MyTeamFolderDto): void {
    folder.expanded = !folder.expanded;
    this.expandedChange.emit(folder);
    if (!folder.expanded) this.foldChildren(folder);
  }

  private foldChildren({ children = [] }: MyTeamFolderDto): void {
    for (const child of children) {
      child.expanded = false;
      this.expandedChange.emit(child);
      if (this.foldsAll) this.foldChildren(child);
    }
  }
}
