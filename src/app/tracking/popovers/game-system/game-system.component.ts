/*
 * Renders the categories it is given as sections of buttons and reports a tap by names through an
 * output, without changing any state of its own. Which button looks pressed comes back in as a
 * list of "category:action" keys, so a tap shows only once the host has updated that list. The
 * game mode decides which buttons can be tapped, and a separate button sends the video's source
 * and position to the event dispatcher.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, inject, Input, Output } from '@angular/core';
import { IonButton } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import type { GameSystemAction, GameSystemCategory } from '../../../api/model/game-system.model';
import type { GameType } from '../../../api/model/game.model';
import { CoreService } from '../../../core/core.service';
import type { VideoPosition } from '../../../game-engine/ui-event.model';
import type { GameSystemSelection } from '../../game-system.service';

/** One tapped action, by the names of the category and of itself. */
export interface GameSystemTap {
  gameSystemCategory: string;
  /**
   * Holds `actionName`, not the `actionDisplayName` that is written on the button.
   */
  gameSystem: string;
}

/** The team's tactical actions, to be attached to an event. Its host keeps the choice. */
@Component({
  selector: 'app-game-system',
  imports: [IonButton, TranslatePipe],
  template: `
    <header>
      <h3 class="section-title">{{ 'Game System' | translate }}</h3>
      <ion-button fill="outline" size="small" [class.absent]="!videoSrc" (click)="replay()">
        {{ 'Replay video' | translate }}
      </ion-button>
    </header>
    @for (category of categories; track category.categoryName) {
      <section [style.--category]="'var(--vel-game-system-' + category.colorCode + ')'">
        <h4>{{ category.categoryName }}</h4>
        <div class="actions">
          @for (action of category.gameSystems; track action.actionName) {
            @let isChosen = gameActionNameSelected?.includes(category.categoryName + ':' + action.actionName) ?? false;
            <button
              type="button"
              class="choice"
              [class.-active]="isChosen"
              [attr.aria-pressed]="isChosen"
              [disabled]="!applies(action)"
              (click)="
                onGameSystemSelected.emit({
                  gameSystemCategory: category.categoryName,
                  gameSystem: action.actionName,
                })
              "
            >
              {{ action.actionDisplayName }}
            </button>
          }
        </div>
      </section>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
  styleUrl: './game-system.component.scss',
})
export class GameSystemComponent implements VideoPosition {
  private readonly dispatcher = inject(CoreService).uiEventDispatcherService;

  /** "category:action" of each chosen one. */
  @Input() gameActionNameSelected: readonly string[] | null = [];
  @Input() gameSystemSelected: readonly GameSystemSelection[] | null = [];
  @Input() gameMode?: GameType | null;
  /**
   * Without a source the replay button gets the class `absent` but stays in the template.
   */
  @Input() videoSrc?: string | null;
  @Input() videoCurrentTime?: number | null;
  @Output() readonly onGameSystemSelected = new EventEmitter<GameSystemTap>();

  protected categories: readonly GameSystemCategory[] = [];

  /** Of two categories with one name the first counts: the name is all that a record keeps of it. */
  @Input() set gameSystemDtos(categories: readonly GameSystemCategory[] | null) {
    const names = categories?.map(({ categoryName }) => categoryName) ?? [];
    // `indexOf` finds the first place of a name, so a later twin fails the comparison: for Attack,
    // Attack, Other it gives 0, 0, 2 against the indexes 0, 1, 2, and the second is dropped. The
    // template tracks sections by this name and needs it to be unique.
    this.categories = categories?.filter(({ categoryName }, index) => names.indexOf(categoryName) === index) ?? [];
  }

  /** Without a mode all of them do. */
  protected applies({ applyToLiteMode, applyToCompleteMode }: GameSystemAction): boolean {
    if (!this.gameMode) return true;
    // Any mode other than LITE_MODE is judged by the flag for complete games.
    return this.gameMode === 'LITE_MODE' ? applyToLiteMode : applyToCompleteMode;
  }

  protected replay(): void {
    // Missing values go out as null, while a position of 0 stays 0.
    this.dispatcher.pushEventSlot({
      eventType: 'SHOW_VIDEO_POPUP',
      payload: { src: this.videoSrc ?? null, videoCurrentTime: this.videoCurrentTime ?? null },
    });
  }
}
