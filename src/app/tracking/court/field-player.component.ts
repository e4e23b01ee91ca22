/*
 * Draws a team's places, bench and suspended players and turns taps into events, with separate
 * outputs for court, bench, two-minute suspensions and players sent off. Slots, marks and shots
 * are driven by ngOnChanges of CourtDirective, which calls back populateFieldPlayerMap here; the
 * bench rows are made after that. Players on court report selection and deselection, the others
 * selection only.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output, type SimpleChanges } from '@angular/core';
import { IonIcon } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { alertCircle } from 'ionicons/icons';
import type { GamePlayerModel } from '../../stats-library';
import { type CourtPlayerEvent, emptyCourtSlots, type SuspendedPlayerEvent } from '../shared/court-slots';
import { PlayerButtonComponent } from '../shared/player-button.component';
import { ButtonSelectorDirective } from '../shared/selector.directives';
import { CourtDirective, isGoalkeeper } from './court.directive';
import { PlayInfoComponent } from './play-info.component';

// Runs once when the module loads and makes the icon known by name to ion-icon.
addIcons({ alertCircle });

/** A team in a complete game: seven on court, the bench, and who is suspended or sent off. */
@Component({
  selector: 'app-field-player',
  imports: [IonIcon, ButtonSelectorDirective, PlayerButtonComponent, PlayInfoComponent, TranslatePipe],
  templateUrl: './field-player.component.html',
  styleUrls: ['./court.scss', './field-player.component.scss'],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[class]': 'getTeamClass()' },
})
export class FieldPlayerComponent extends CourtDirective {
  @Input() bench: GamePlayerModel[] | null = [];
  /** Two minutes. */
  @Input() suspensions: GamePlayerModel[] | null = [];
  /** Red or blue card. */
  @Input() gameSuspensions: GamePlayerModel[] | null = [];
  @Input() showPlayTime = true;

  @Output() readonly benchPlayerSelected$ = new EventEmitter<CourtPlayerEvent>();
  @Output() readonly suspendedPlayerSelected$ = new EventEmitter<SuspendedPlayerEvent>();
  @Output() readonly gameSuspendedPlayerSelected$ = new EventEmitter<SuspendedPlayerEvent>();

  /**
   * Has its empty slots from the start, so there is a court to draw while field is still null.
   */
  override fieldPlayerMap = emptyCourtSlots();
  emptyGoal = true;
  benchRows: GamePlayerModel[][] = [];

  /**
   * Angular calls only this override, so without the super call slots, marks and shots would no
   * longer follow the inputs.
   */
  override ngOnChanges(changes: SimpleChanges): void {
    super.ngOnChanges(changes);
    if (changes['bench']) this.makeBenchRows();
  }

  populateFieldPlayerMap(field: GamePlayerModel[]): void {
    // Starts from empty slots each time, or a player who has left the court would stay in the old
    // place.
    this.fieldPlayerMap = emptyCourtSlots();
    for (const player of field) {
      const { slotId } = player;
      // A player without a slot is left out. If two have the same slot, the later one in the list
      // takes it.
      if (slotId) this.fieldPlayerMap.set(slotId, { player, isEmpty: false, slotId });
    }
    // Slot 1 is the goal. It counts as empty both when nobody is there and when a court player is.
    this.emptyGoal = !isGoalkeeper(this.fieldPlayerMap.get(1)?.player);
  }

  makeBenchRows(): void {
    // Works on a copy, because sort and splice would otherwise reorder and empty the input array,
    // which players reads as well. Without a back number a player counts as 0 and comes before
    // those with a positive one.
    const bench = [...(this.bench ?? [])].sort((a, b) => (a.backNumber ?? 0) - (b.backNumber ?? 0));
    this.benchRows = [];
    // Takes up to three from the front until the copy is empty: five players make rows of 3 and 2,
    // an empty bench makes none.
    while (bench.length) this.benchRows.push(bench.splice(0, 3));
  }

  /**
   * Put together at each read, so shots are written for the bench and the suspended too. A list
   * that is null counts as empty.
   */
  protected get players(): GamePlayerModel[] {
    return [this.field, this.bench, this.suspensions, this.gameSuspensions].flatMap((players) => players ?? []);
  }

  /**
   * Uses the same output as the court players, so a listener recognises a goalkeeper by the
   * player, not by the event.
   */
  protected onGoalKeeperSelected(player: GamePlayerModel): void {
    this.logger.debug('FieldPlayerComponent.onGoalKeeperSelected');
    this.fieldPlayerSelected$.emit(this.eventOf(player));
  }

  protected onGoalKeeperDeSelected(player: GamePlayerModel): void {
    this.logger.debug('FieldPlayerComponent.onGoalKeeperDeSelected');
    this.fieldPlayerDeSelected$.emit(this.eventOf(player));
  }

  protected onBenchPlayerSelected(player: GamePlayerModel): void {
    this.logger.debug('FieldPlayerComponent.onBenchPlayerSelected');
    this.benchPlayerSelected$.emit(this.eventOf(player));
  }

  /**
   * Emits nothing, so listeners don't learn that a tap on the bench was taken back.
   */
  protected onBenchPlayerDeSelected(): void {
    this.logger.debug('FieldPlayerComponent.onBenchPlayerDeSelected');
  }

  /**
   * The flag alone decides on output and action; the player's own record isn't looked at.
   */
  protected onSuspendedPlayerSelected(player: GamePlayerModel, isSentOff: boolean): void {
    if (isSentOff) this.gameSuspendedPlayerSelected$.emit({ ...this.eventOf(player), suspensionAction: 'RED_CARD' });
    else this.suspendedPlayerSelected$.emit({ ...this.eventOf(player), suspensionAction: '2_MIN' });
  }
}
