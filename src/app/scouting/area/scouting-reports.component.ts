/*
 * Lays out two stacked lists, folders and reports, from fixed arrays held in the component. Each
 * list gets its items and a row template, and its heading with an add button is passed in as
 * content. The options buttons of the report rows share a single popover, whose entries come from
 * `menu`. The button for a new folder is the one that calls into the class, where it opens a
 * dialog for a name.
 */
import { Component, inject } from '@angular/core';
import { IonButton, IonContent, IonIcon, IonItem, IonLabel, IonList, IonPopover } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import {
  addOutline,
  downloadOutline,
  ellipsisVertical,
  folderOutline,
  pencilOutline,
  swapHorizontalOutline,
  trashOutline,
} from 'ionicons/icons';
import { CoreService } from '../../core/core.service';
import { HeaderContainerComponent } from '../../core/header/header-container.component';
import { IconButtonComponent } from '../../core/widgets/icon-button/icon-button.component';
import { StackedNavigationComponent } from '../../core/widgets/stacked-pages/stacked-navigation.component';
import { StackedPageComponent } from '../../core/widgets/stacked-pages/stacked-page.component';
import { askForName } from '../collections/collection-dialogs';
import { ScoutingHeaderComponent } from './scouting-header.component';

// The icons are imported under camel case names, but the template and `menu` refer to them in
// kebab case: `addOutline` becomes 'add-outline'. An icon newly used in either place needs an
// entry here too.
addIcons({
  addOutline,
  downloadOutline,
  ellipsisVertical,
  folderOutline,
  pencilOutline,
  swapHorizontalOutline,
  trashOutline,
});

/** A first look at a page for reports: nothing leads here, its lists are fixed and nothing is stored. */
@Component({
  selector: 'app-scouting-reports',
  imports: [
    HeaderContainerComponent,
    IconButtonComponent,
    IonButton,
    IonContent,
    IonIcon,
    IonItem,
    IonLabel,
    IonList,
    IonPopover,
    ScoutingHeaderComponent,
    StackedNavigationComponent,
    StackedPageComponent,
    TranslatePipe,
  ],
  template: `
    <app-header-container [headerTitleTemplate]="title" />
    <ng-template #title><app-scouting-header /></ng-template>

    <ion-content [scrollY]="false">
      <app-stacked-navigation class="two-pages-min-width">
        <app-stacked-page keyProp="id" [itemTemplate]="folderRow" [items]="folders">
          <div class="header">
            <h2>{{ 'Folders' | translate }}</h2>
            <ion-button [attr.aria-label]="'Create Folder' | translate" (click)="addFolder()">
              <ion-icon slot="icon-only" name="add-outline" aria-hidden="true" />
            </ion-button>
          </div>
        </app-stacked-page>
        <app-stacked-page keyProp="id" [itemTemplate]="reportRow" [items]="reports">
          <div class="header">
            <h2>{{ 'My Reports' | translate }}</h2>
            <ion-button [attr.aria-label]="'Create' | translate">
              <ion-icon slot="icon-only" name="add-outline" aria-hidden="true" />
            </ion-button>
          </div>
        </app-stacked-page>
      </app-stacked-navigation>
    </ion-content>

    <ng-template #folderRow>
      <ion-icon class="clickAllowedSource" name="folder-outline" aria-hidden="true" />
      <span class="clickAllowedSource name">CHANGE: Folder Name</span>
    </ng-template>
    <ng-template #reportRow let-report="item">
      <ion-icon class="clickAllowedSource" name="download-outline" aria-hidden="true" />
      <span class="clickAllowedSource name">CHANGE: {{ report.name }}</span>
      <button
        appIcon="ellipsis-vertical"
        [attr.aria-label]="('Options' | translate) + ' ' + report.name"
        (click)="options.present($any($event))"
      ></button>
    </ng-template>

    <ion-popover #options>
      <ng-template>
        <ion-list lines="none">
          @for (option of menu; track option.text) {
            <ion-item button [detail]="false">
              <ion-icon slot="start" aria-hidden="true" [name]="option.icon" />
              <ion-label>{{ option.text | translate }}</ion-label>
            </ion-item>
          }
        </ion-list>
      </ng-template>
    </ion-popover>
  `,
})
export class ScoutingReportsComponent {
  /**
   * Needed by `addFolder`, which hands it on to the dialog.
   */
  private readonly core = inject(CoreService);

  /**
   * One empty object is enough for one row, as the template of the folder row reads nothing from
   * its item.
   */
  protected readonly folders = [{}];
  /**
   * Gives the ids 1 to 3 with the names 'report 1' to 'report 3'. The list takes `id` as its key
   * property, so ids must differ. The name appears in the row and also completes the label of its
   * options button, which tells screen readers which report the button belongs to.
   */
  protected readonly reports = [1, 2, 3].map((id) => ({ id, name: `report ${id}` }));
  /**
   * Each text is both the translation key and the key by which the loop tracks its entry, so no
   * two entries may share one.
   */
  protected readonly menu = [
    { icon: 'pencil-outline', text: 'Edit' },
    { icon: 'trash-outline', text: 'Delete' },
    { icon: 'swap-horizontal-outline', text: 'Move to Folder' },
  ];

  /**
   * Nobody waits for the dialog, and the name entered there isn't used: `folders` stays as it is.
   */
  protected addFolder(): void {
    void askForName(this.core, '');
  }
}
