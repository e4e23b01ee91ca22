/*
 * Shows the tactical actions in a popover of their own and changes the choice held by the shared
 * gameSystemService. Each tap takes effect there at once, so saving merely closes, while
 * cancelling has to put back what was noted when the popover was created.
 */
import { AsyncPipe } from '@angular/common';
import { Component, inject, Input } from '@angular/core';
import { CoreService } from '../../../core/core.service';
import type { VideoPosition } from '../../../game-engine/ui-event.model';
import { EventPopover } from '../../shared/event-popover';
import { EventPopoverFrameComponent } from '../../shared/event-popover-frame.component';
import { GameSystemComponent, type GameSystemTap } from './game-system.component';

/** The tactical actions on their own. "Cancel" brings back the choice that stood before. */
@Component({
  selector: 'app-game-system-popup',
  imports: [AsyncPipe, EventPopoverFrameComponent, GameSystemComponent],
  template: `
    <app-event-popover-frame (saved)="close()" (canceled)="cancel()">
      <app-game-system
        [gameSystemDtos]="gameSystems$ | async"
        [gameMode]="gameMode$ | async"
        [gameActionNameSelected]="gameSystemService.gameActionNameSelected$ | async"
        [gameSystemSelected]="gameSystemService.gameSystemSelected$ | async"
        [videoSrc]="videoSrc"
        [videoCurrentTime]="videoCurrentTime"
        (onGameSystemSelected)="toggle($event)"
      />
    </app-event-popover-frame>
  `,
  providers: [EventPopover],
})
export class GameSystemPopupComponent implements VideoPosition {
  private readonly core = inject(CoreService);
  private readonly eventPopover = inject(EventPopover);
  /**
   * Field initializers run from top to bottom: core has to stand above this, and this above the
   * two lists noted below.
   */
  protected readonly gameSystemService = this.core.gameSystemService;
  protected readonly gameSystems$ = this.core.gameDataService.gameSystems$;
  protected readonly gameMode$ = this.core.gameService.gameMode$;

  // Each change of the choice makes new lists, so these two stay as they are.
  private readonly keysBefore = this.gameSystemService.gameActionNameSelected;
  private readonly selectionsBefore = this.gameSystemService.gameSystemSelected;

  @Input() videoSrc?: string | null;
  @Input() videoCurrentTime?: number | null;

  /**
   * Reads the categories at the time of the tap, so it works with the latest loaded ones.
   */
  protected toggle({ gameSystemCategory, gameSystem }: GameSystemTap): void {
    this.gameSystemService.onGameSystemSelected(gameSystemCategory, gameSystem, this.gameSystems$.value);
  }

  /**
   * The noted lists are put back before the popover closes.
   */
  protected cancel(): void {
    const { gameSystemService, keysBefore, selectionsBefore } = this;
    void this.eventPopover.pushThenClose(() => {
      // Compared by content, as the lists are new objects after each change: if an action was
      // chosen and taken back, the content is equal again and nothing is set.
      if (JSON.stringify(selectionsBefore) !== JSON.stringify(gameSystemService.gameSystemSelected)) {
        gameSystemService.setGameSystemSelected(selectionsBefore);
      }
      // Checked apart from the selections, so each list is set only if it differs itself.
      if (JSON.stringify(keysBefore) !== JSON.stringify(gameSystemService.gameActionNameSelected)) {
        gameSystemService.setGameActionNameSelected(keysBefore);
      }
    });
  }

  /**
   * Nothing to store: the service already holds the choice.
   */
  protected close(): void {
    void this.eventPopover.close();
  }
}
