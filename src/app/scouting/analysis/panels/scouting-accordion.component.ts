/*
 * Holds the state of one game's panel: whether it is open now and whether it ever was. It picks
 * the wording of the buttons for a player or a team and starts clip searches for the target that
 * the panel carries.
 */
import { Component, inject, Input } from '@angular/core';
import { IonIcon } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { caretForward } from 'ionicons/icons';
import type { EventPropMapEntry } from '../../../core/clip-search.model';
import { CoreService } from '../../../core/core.service';
import { ShortDatePipe } from '../../../core/pipes/date.pipes';
import { ExecutionPositionComponent } from '../../../stats-views/shots/execution-position/execution-position.component';
import { ShotTransformPipe } from '../../../stats-views/shots/shot-transform.pipe';
import { searchClips } from '../search-clips';
import { TeamScoreTableComponent } from '../tables/team-score-table.component';
import { EventButtonsComponent } from './event-buttons.component';
import { EventPlayButtonComponent } from './event-play-button.component';
import type { GamePanel } from './game-panel';
import { bodyButtons, headingButtons, teamButtons } from './panel-events';

addIcons({ caretForward });

/**
 * Built once, when the module loads. Rewording in the getter instead would create new arrays at
 * each check and make the button components, which are OnPush, update each time.
 */
const buttons = {
  player: { heading: headingButtons, body: bodyButtons },
  team: { heading: teamButtons(headingButtons), body: teamButtons(bodyButtons) },
};

/** One game of a scouted player or team: its clips by kind, and its figures once somebody wants to see them. */
@Component({
  selector: 'app-scouting-accordion',
  imports: [
    EventButtonsComponent,
    EventPlayButtonComponent,
    ExecutionPositionComponent,
    IonIcon,
    ShortDatePipe,
    ShotTransformPipe,
    TeamScoreTableComponent,
  ],
  templateUrl: './scouting-accordion.component.html',
  styleUrls: ['./figure-columns.scss', './scouting-accordion.component.scss'],
})
export class ScoutingAccordionComponent {
  protected readonly core = inject(CoreService);

  @Input({ required: true }) panel!: GamePanel;
  @Input() isTeam = false;

  protected isOpen = false;
  /** A body takes long to draw: with thirty games hardly any is ever opened. */
  protected wasOpened = false;

  /**
   * An empty name falls back to the translated word too, since || is used and not ??.
   */
  protected get competition(): string {
    return this.core.accountEquipoService.selectedAccountEquipo$.value?.name || this.core.trans.instant('Competition');
  }

  /**
   * Inside the getter, buttons means the constant of the module, not this property.
   */
  protected get buttons(): typeof buttons.player {
    return buttons[this.isTeam ? 'team' : 'player'];
  }

  /**
   * wasOpened is set at the first opening and never taken back, so closing the panel does not undo
   * it.
   */
  protected toggle(): void {
    this.isOpen = !this.isOpen;
    this.wasOpened = true;
  }

  /**
   * The target is already narrowed to this one game: gamePanels put its id in place of the chosen
   * games.
   */
  protected open(search: EventPropMapEntry): void {
    searchClips(this.core, this.panel.target, search);
  }
}
