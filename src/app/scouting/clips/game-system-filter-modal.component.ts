/*
 * Lets the user tick tactical actions in the embedded component and keeps the choice as a list of
 * text tokens. Each reported tap replaces that list, and the new one flows back down so that the
 * ticks follow. The choice leaves the dialog only through "Save", where an empty list is still an
 * answer, unlike the missing data after "Cancel".
 */
import { Component, inject, Input } from '@angular/core';
import { IonButton } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { CoreService } from '../../core/core.service';
import { ownDialog } from '../../core/openers';
import { AsyncPipe } from '@angular/common';
import { GameSystemComponent, type GameSystemTap } from '../../tracking/popovers/game-system/game-system.component';

/** Asks for the tactical actions whose clips are wanted. Closes with the choice, or with nothing after "Cancel". */
@Component({
  selector: 'app-game-system-filter-modal',
  imports: [AsyncPipe, GameSystemComponent, IonButton, TranslatePipe],
  template: `
    <app-game-system
      [gameActionNameSelected]="gameActionNameSelected"
      [gameSystemDtos]="gameSystems$ | async"
      (onGameSystemSelected)="onGameSystemSelected($event)"
    />
    <footer>
      <ion-button fill="clear" (click)="cancel()">{{ 'Cancel' | translate }}</ion-button>
      <ion-button (click)="save()">{{ 'Save' | translate }}</ion-button>
    </footer>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: var(--vel-space-2);
      max-height: var(--max-height);
      padding: var(--vel-space-3);
      overflow: auto;
    }

    footer {
      display: flex;
      justify-content: flex-end;
      gap: var(--vel-space-1);
    }
  `,
})
export class GameSystemFilterModalComponent {
  private readonly dialog = ownDialog();
  /**
   * The template subscribes with the async pipe, which also ends the subscription when the dialog
   * goes.
   */
  protected readonly gameSystems$ = inject(CoreService).gameDataService.gameSystems$;

  /** "category:action" of each chosen one. */
  @Input() gameActionNameSelected: readonly string[] = [];

  /**
   * Adds or removes one token. With "a:x" chosen, another tap on it leaves `others` shorter than
   * the list, so `others` is the new choice; a tap on "b:y" filters nothing out, so it is
   * appended. New arrays are built so that the opener's own list is not changed by taps that end
   * in "Cancel".
   */
  protected onGameSystemSelected({ gameSystemCategory, gameSystem }: GameSystemTap): void {
    const token = `${gameSystemCategory}:${gameSystem}`;
    const others = this.gameActionNameSelected.filter((one) => one !== token);
    const isChosen = others.length < this.gameActionNameSelected.length;
    this.gameActionNameSelected = isChosen ? others : [...others, token];
  }

  protected save(): void {
    void this.dialog.dismiss(this.gameActionNameSelected);
  }

  protected cancel(): void {
    void this.dialog.dismiss();
  }
}
