/*
 * Connects the buttons for tactical actions to the shared game system service, so that an event's
 * form only has to pass on the video and its position. Categories, mode and the current choice
 * come in from the core's services through async pipes, and a tap goes back through toggle() into
 * the service. Nothing is rendered unless the feature is enabled and there is at least one
 * category.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, Input } from '@angular/core';
import { CoreService } from '../../../core/core.service';
import type { VideoPosition } from '../../../game-engine/ui-event.model';
import { GameSystemComponent, type GameSystemTap } from '../game-system/game-system.component';

/** The tactical actions beside an event's form, for teams that have any. */
@Component({
  selector: 'app-event-game-system',
  imports: [AsyncPipe, GameSystemComponent],
  template: `
    @let categories = categories$ | async;
    @if ((isEnabled$ | async) && categories?.length) {
      <app-game-system
        [gameSystemDtos]="categories"
        [gameMode]="gameMode$ | async"
        [gameActionNameSelected]="gameSystemService.gameActionNameSelected$ | async"
        [gameSystemSelected]="gameSystemService.gameSystemSelected$ | async"
        [videoSrc]="videoSrc"
        [videoCurrentTime]="videoCurrentTime"
        (onGameSystemSelected)="toggle($event)"
      />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
  // Without tactical actions no column is kept for them.
  styles: `
    :host {
      display: contents;
    }

    app-game-system {
      padding: 14px 18px;
      border-left: 1px solid var(--vel-rule);
    }

    @media (height < 480px) {
      app-game-system {
        padding-top: 0;
        border: 0;
      }
    }
  `,
})
export class EventGameSystemComponent implements VideoPosition {
  /**
   * Has to stay above the fields below, as initialisers run from top to bottom and those read it.
   */
  private readonly core = inject(CoreService);
  protected readonly gameSystemService = this.core.gameSystemService;
  protected readonly categories$ = this.core.gameDataService.gameSystems$;
  protected readonly isEnabled$ = this.core.gameDataService.gameSystemEnabled$;
  protected readonly gameMode$ = this.core.gameService.gameMode$;

  @Input() videoSrc?: string | null;
  @Input() videoCurrentTime?: number | null;

  protected toggle({ gameSystemCategory, gameSystem }: GameSystemTap): void {
    // The service gets the categories as they stand at the moment of the tap.
    this.gameSystemService.onGameSystemSelected(gameSystemCategory, gameSystem, this.categories$.value);
  }
}
