/*
 * Lays out players as a grid of buttons and emits the one tapped. It keeps no choice itself: the
 * host passes the chosen player back in. A place without a player becomes a disabled button that
 * is hidden from screen readers and holds its cell, so the players after it don't move up.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import type { GamePlayerModel } from '../../../stats-library';
import { PlayerButtonComponent } from '../../shared/player-button.component';

/** Players to choose from. Every tap is told, also on who is chosen. */
@Component({
  selector: 'app-player-choice',
  imports: [PlayerButtonComponent],
  template: `
    @for (player of players; track $index) {
      @if (player) {
        <button
          appPlayerButton
          [player]="player"
          [chosen]="player === selected"
          [disabled]="marksSuspended && !!player.suspensionType"
          [class.-goalkeeper]="player.position === 'gk'"
          [class.-suspended]="marksSuspended && player.suspensionType === 'REGULAR_SUSPENSION'"
          [class.-suspended-red]="marksSuspended && player.suspensionType?.startsWith('GAME_SUSPENSION')"
          (click)="playerSelected.emit(player)"
        ></button>
      } @else {
        <button type="button" class="choice" disabled aria-hidden="true"></button>
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[style.--columns]': 'columns', '[class.-long]': 'players.length > 6' },
  styles: `
    :host {
      --usual-columns: 6;
      display: grid;
      grid-template-columns: repeat(var(--columns, var(--usual-columns)), minmax(0, 1fr));
      grid-auto-rows: minmax(50px, auto);
      gap: 6px;
    }

    @media (height < 480px) {
      :host {
        grid-auto-rows: minmax(var(--vel-touch), auto);
      }
    }

    // Too many for a phone.
    @media (width >= 600px) {
      :host(.-long) {
        --usual-columns: 7;
      }
    }

    // Number and sign beside each other, also with seven a row.
    .-goalkeeper {
      --sign-left: 4px;
      --sign-top: 4px;
      --sign-width: 11px;
      --number-size: 1.25rem;
    }
  `,
})
export class PlayerChoiceComponent {
  /** An empty place stays free. */
  @Input({ required: true }) players!: readonly (GamePlayerModel | undefined)[];
  /**
   * Compared by reference with the entries of `players`, so a copy of a player isn't shown as
   * chosen.
   */
  @Input() selected?: GamePlayerModel;
  /**
   * Becomes the CSS variable `--columns`, which wins over the usual number. When it is left out
   * the fallback counts: eight players stand as 7 and 1 on screens from 600px of width, and as 6
   * and 2 on narrower ones.
   */
  @Input() columns?: number;
  /** Suspended players show it and can't be chosen. */
  @Input() marksSuspended = false;
  /**
   * What a second tap means is up to the host. With `toggled` it takes the choice back.
   */
  @Output() readonly playerSelected = new EventEmitter<GamePlayerModel>();
}
