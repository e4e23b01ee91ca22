/*
 * Holds the state behind a form for one event. Setting `pbpEntry` takes a deep copy and derives
 * from it the player lists by role, the chosen tactical actions and the fields that fit the
 * event's code. `ngOnInit` loads the tactical actions on offer, independently of the entry.
 * `dismiss` puts the chosen actions back into the copy as text and hands the result to the modal,
 * or null when nothing is to be kept.
 */
import { AsyncPipe } from '@angular/common';
import { Component, inject, Input, type OnInit } from '@angular/core';
import { FormsModule } from '@angular/forms';
import {
  IonButton,
  IonButtons,
  IonCheckbox,
  IonContent,
  IonHeader,
  IonIcon,
  IonTitle,
  IonToolbar,
} from '@ionic/angular';
import {
  NgLabelTemplateDirective,
  NgMultiLabelTemplateDirective,
  NgOptionTemplateDirective,
  NgSelectComponent,
} from '@ng-select/ng-select';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { createOutline } from 'ionicons/icons';
import { CoreService } from '../../../core/core.service';
import { Logger } from '../../../core/logger';
import { TooltipDirective } from '../../../core/widgets/tooltip/tooltip.directive';
import {
  type GameSystemAction,
  parseGameSystemField,
  type PlayByPlayRecord,
  type PlayerRef,
  toPlayerRef,
} from '../../../stats-library';
import { removeUnderscore } from '../event-text';
import { type EditableField, type EditField, editFieldsOf } from './edit-fields';

addIcons({ createOutline });

/** Corrects a copy of one recorded event. Saving it is up to whoever opens the form, by `editPlayByPlay`. */
@Component({
  selector: 'app-play-by-play-edit',
  imports: [
    AsyncPipe,
    FormsModule,
    IonButton,
    IonButtons,
    IonCheckbox,
    IonContent,
    IonHeader,
    IonIcon,
    IonTitle,
    IonToolbar,
    NgLabelTemplateDirective,
    NgMultiLabelTemplateDirective,
    NgOptionTemplateDirective,
    NgSelectComponent,
    TooltipDirective,
    TranslatePipe,
  ],
  templateUrl: './play-by-play-edit.component.html',
  styleUrl: './play-by-play-edit.component.scss',
})
export class PlayByPlayEditComponent implements OnInit {
  private readonly core = inject(CoreService);
  private readonly logger = inject(Logger);

  @Input() readonlyFields: readonly EditableField[] = [];

  protected readonly gameMode$ = this.core.gameService.gameMode$;
  protected readonly optionText = removeUnderscore;
  protected pbpEntryData?: PlayByPlayRecord;
  protected fields: readonly EditField[] = [];
  /**
   * Keyed by the role in this event, not by home and visitor, so the setter below has to assign
   * the two teams anew for an entry.
   */
  protected players: Record<'offense' | 'defense', PlayerRef[]> = { offense: [], defense: [] };
  /** The tactical actions on offer. */
  protected gameSystemDto: GameSystemAction[] = [];
  /** The chosen ones. None when the record has none that can be read. */
  protected gameSystem?: readonly GameSystemAction[];

  @Input({ required: true }) set pbpEntry(entry: PlayByPlayRecord) {
    // The round trip through JSON cuts every link to the caller's record, nested players included.
    // A `Date` in the record comes out as ISO text, although the type does not say so.
    const copy = JSON.parse(JSON.stringify(entry)) as PlayByPlayRecord;
    this.logger.debug('Editing pbpEntry', copy);
    const { homePlayers$, visitorPlayers$ } = this.core.gameService;
    const [offense, defense] = [homePlayers$, visitorPlayers$].map(({ value }) => value.map(toPlayerRef));
    // `offense` holds the home players up to here. An entry marked 'HOME' keeps that order; with
    // any other marker the visitors attack and the two lists change places.
    this.players = copy.teamMarker === 'HOME' ? { offense, defense } : { offense: defense, defense: offense };
    const actions = parseGameSystemField(copy.gameSystem);
    // Undefined, not an empty list, marks a field without readable actions. `dismiss` relies on
    // the difference to keep the original text.
    this.gameSystem = actions.length ? actions : undefined;
    this.fields = editFieldsOf(copy.event);
    this.pbpEntryData = copy;
  }

  async ngOnInit(): Promise<void> {
    const categories = (await this.core.gameDataService.readGameSystems()) ?? [];
    this.gameSystemDto = categories.flatMap(({ categoryName, colorCode, gameSystems }) =>
      gameSystems.map(({ actionDisplayName, actionName }) => ({
        categoryName,
        actionDisplayName,
        colorCode,
        actionName,
      })),
    );
  }

  protected isReadonly(field: EditableField): boolean {
    return this.readonlyFields.includes(field);
  }

  protected playerText({ backNumber, name, position }: PlayerRef): string {
    return [backNumber, name, position].join(', ');
  }

  /**
   * Compares ids because the players in the JSON copy are other objects than those in the lists,
   * so identity would not match them.
   */
  protected isSamePlayer(first: PlayerRef, second: PlayerRef): boolean {
    return first.id === second.id;
  }

  protected isSameAction(first: GameSystemAction, second: GameSystemAction): boolean {
    return first.actionDisplayName === second.actionDisplayName;
  }

  protected dismiss(isSaved = true): void {
    const { pbpEntryData: entry, gameSystem } = this;
    // Chosen actions are written as JSON, and an emptied list is still truthy, so it becomes "[]".
    // Without a list the record's own text goes back unchanged, with null in place of an empty
    // one.
    const text = gameSystem ? JSON.stringify(gameSystem) : entry?.gameSystem || null;
    void this.core.modalCtrl.dismiss(isSaved ? { ...entry, gameSystem: text } : null);
  }
}
