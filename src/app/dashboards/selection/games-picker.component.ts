/*
 * Hands games to a list for several choices and passes the confirmed ones on. The owner keeps the
 * choice and gives it back as chosen.
 */
import { DatePipe } from '@angular/common';
import { Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { DashboardGameOption } from '../../api/model/statistics.model';
import { ListPickerComponent } from '../../core/widgets/list-picker/list-picker.component';

/** Picks the games that figures cover. Without games its list stays closed: an open one wouldn't show those that come. */
@Component({
  selector: 'app-games-picker',
  imports: [DatePipe, ListPickerComponent, TranslatePipe],
  template: `
    <app-list-picker
      name="games"
      keyProp="gameId"
      [items]="games ?? []"
      [chosen]="chosen ?? []"
      [disabled]="!games?.length"
      [multiple]="true"
      [hasSearch]="true"
      [hasSelectButtons]="true"
      [textOf]="nameOf"
      [itemTemplate]="item"
      [placeholder]="'Select games' | translate"
      [chosenText]="chosen?.length + ' ' + ('games' | translate)"
      (confirmed)="confirmed.emit($event)"
    />
    <ng-template #item let-game>{{ game.date | date: 'y-M-d' }} - {{ game.name }}</ng-template>
  `,
})
export class GamesPickerComponent {
  /**
   * Null, as while games are being read, disables the list just as an empty array does.
   */
  @Input() games: readonly DashboardGameOption[] | null = [];
  @Input() chosen: readonly DashboardGameOption[] | null = [];
  @Output() readonly confirmed = new EventEmitter<DashboardGameOption[]>();

  /**
   * Stands for a game as plain text, while the rows also show the date. It uses no this, so the
   * list can call it on its own.
   */
  protected readonly nameOf = ({ name }: DashboardGameOption): string => name ?? '';
}
