import { NgTemplateOutlet } from '@angular/common';
import { Component, ContentChild, EventEmitter, Input, Output, type TemplateRef } from '@angular/core';
import { IonList, IonPopover } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { chevronDownOutline, chevronForwardOutline, ellipsisHorizontal } from 'ionicons/icons';
import type { MyTeamFolderDto } from '../../../api/model/my-team.model';
import { IconButtonComponent } from '../icon-button/icon-button.component';

addIcons({ chevronDownOutline, chevronForwardOutline, ellipsisHorizontal });

/**
 * The folders of My Team, folded and unfolded level by level: the folders themselves remember it. Templates inside the
 * element (`let-folder`) give each row its buttons (`#actions`) or what opens at its three dots (`#menu`).
 */
@Component({
  selector: 'app-folder-tree',
  imports: [IconButtonComponent, IonList, IonPopover, NgTemplateOutlet, TranslatePipe],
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

  @ContentChild('actions') protected readonly actions?: TemplateRef<{ $implicit: MyTeamFolderDto }>;
  @ContentChild('menu') protected readonly menu?: TemplateRef<{ $implicit: MyTeamFolderDto }>;

  protected menuFolder?: MyTeamFolderDto;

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
