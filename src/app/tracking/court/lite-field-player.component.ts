/*
 * Lays out the roster in numbered slots, two or three in the top line and then rows of three, and
 * emits events for taps on players and free slots. A new field is handled in a fixed order: sort
 * the players, count the goalkeepers, work out the rows, build the slot map, then see who is in
 * goal, as the later steps use the earlier results. Colours are read from storage on the side and
 * fill only those the page left empty. Marks and shots come from CourtDirective.
 */
import {
  ChangeDetectionStrategy,
  ChangeDetectorRef,
  Component,
  EventEmitter,
  inject,
  type OnInit,
  Output,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CoreService } from '../../core/core.service';
import type { GamePlayerModel } from '../../stats-library';
import type { CourtPlayerEvent, CourtSlot, FreeSlotEvent } from '../shared/court-slots';
import { PlayerButtonComponent } from '../shared/player-button.component';
import { ButtonSelectorDirective } from '../shared/selector.directives';
import { readTeamColors } from '../shared/team-colors';
import { CourtDirective, isGoalkeeper } from './court.directive';
import { PlayInfoLiteComponent } from './play-info-lite.component';

/** A team in a lite game: the whole roster in numbered slots, goalkeepers first. */
@Component({
  selector: 'app-lite-field-player',
  imports: [ButtonSelectorDirective, PlayerButtonComponent, PlayInfoLiteComponent, TranslatePipe],
  templateUrl: './lite-field-player.component.html',
  styleUrls: ['./court.scss', './lite-field-player.component.scss'],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[class]': 'getTeamClass()' },
})
export class LiteFieldPlayerComponent extends CourtDirective implements OnInit {
  private readonly core = inject(CoreService);
  private readonly changeDetector = inject(ChangeDetectorRef);

  @Output() readonly goalkeeperSelected$ = new EventEmitter<CourtPlayerEvent>();
  @Output() readonly goalkeeperDeSelected$ = new EventEmitter<CourtPlayerEvent>();
  /** The second or third goalkeeper. */
  @Output() readonly goalKeeper2Selected$ = new EventEmitter<CourtPlayerEvent>();
  @Output() readonly freeSlotSelected$ = new EventEmitter<FreeSlotEvent>();

  /** Goalkeepers first. */
  protected players: GamePlayerModel[] = [];
  /**
   * A number rather than a boolean, as it is added to the 2 places of the top line.
   */
  hasThreeGks: 0 | 1 = 0;
  rowNumber = 0;
  emptyGoal = false;
  /** Who left the goal to a court player. */
  goalKeeperOnBench?: GamePlayerModel;

  ngOnInit(): void {
    void this.loadTeamColors();
  }

  /** Until the page has handed over the colours. */
  async loadTeamColors(): Promise<void> {
    const { home, visitor } = await readTeamColors(this.core.storageService);
    // Checked after the await, so a colour that the page set during the read stays.
    this.homeTeamColor ||= home;
    this.visitorTeamColor ||= visitor;
    // With OnPush, fields changed after an await don't cause a redraw by themselves.
    this.changeDetector.markForCheck();
  }

  populateFieldPlayerMap(field: GamePlayerModel[]): void {
    // Within both groups the order of the field stays. The next line depends on the sorting: the
    // third entry is a goalkeeper only if there are at least three.
    this.players = [...field.filter(isGoalkeeper), ...field.filter((player) => !isGoalkeeper(player))];
    this.hasThreeGks = isGoalkeeper(this.players[2]) ? 1 : 0;

    // Players without a slot share the key 0, which no place has, so they aren't drawn but still
    // get their shots written.
    const inSlots = new Map(this.players.map((player) => [player.slotId ?? 0, player]));
    const inTopLine = 2 + this.hasThreeGks;
    // The highest slot decides: 13 with two in the top line gives ceil(11 / 3) = 4 rows. For an
    // empty field the inner maximum is -Infinity, which the outer one turns into 0 rows.
    this.rowNumber = Math.max(0, Math.ceil((Math.max(...inSlots.keys()) - inTopLine) / 3));
    // Each place up to the end of the last row gets an entry, taken or free: 2 + 3 * 4 = 14, so
    // with 13 as the highest slot, 14 is free.
    this.fieldPlayerMap = new Map(
      this.mkArray(inTopLine + 3 * this.rowNumber).map((_, index): [number, CourtSlot] => {
        const slotId = index + 1;
        const player = inSlots.get(slotId);
        return [slotId, player ? { player, isEmpty: false, slotId } : { slotId, isEmpty: true }];
      }),
    );
    this.findEmptyGoal(inTopLine);
  }

  /** To repeat rows and cells. */
  mkArray(length: number): string[] {
    // The fill matters, because map skips the holes of a bare Array(length) and would create no
    // slots.
    return Array<string>(length).fill('');
  }

  protected override resetMarks(): void {
    this.logger.debug('LiteFieldPlayerComponent.uiEventState called...');
    super.resetMarks();
  }

  protected get spareGoalkeeperSlots(): number[] {
    return this.hasThreeGks ? [2, 3] : [2];
  }

  /**
   * Wider than isOut: a GAME_SUSPENSION that isn't confirmed counts here, but doesn't by itself
   * put the player out.
   */
  protected isSentOff({ suspensionType }: GamePlayerModel): boolean {
    return suspensionType === 'GAME_SUSPENSION' || suspensionType === 'GAME_SUSPENSION_CONFIRMED';
  }

  /** The engine may have enabled everybody, also who takes no further part. */
  protected isOut({ disabled, suspensionType }: GamePlayerModel): boolean {
    return disabled || suspensionType === 'GAME_SUSPENSION_CONFIRMED';
  }

  protected onFirstSlotSelected(player: GamePlayerModel): void {
    // Has to precede the emit, which calls listeners at once: they find the spare goalkeepers
    // disabled already. With a goalkeeper in slot 1 the spare ones stay as they are.
    if (!isGoalkeeper(player)) this.disableSpareGoalkeepers();
    this.goalkeeperSelected$.emit(this.eventOf(player));
  }

  private disableSpareGoalkeepers(): void {
    // Sets the flag on the shared player objects, so it lasts beyond this tap; nothing in this
    // class takes it back.
    for (const slotId of this.spareGoalkeeperSlots) {
      const player = this.fieldPlayerMap.get(slotId)?.player;
      if (player) player.disabled = true;
    }
  }

  private findEmptyGoal(inTopLine: number): void {
    const inGoal = this.fieldPlayerMap.get(1)?.player;
    this.logger.debug('LiteFieldPlayerComponent.populateFieldPlayerMap', inGoal);
    // Nobody in slot 1 is logged, not thrown. The slot map is finished by then, so the court is
    // still drawn.
    if (!inGoal) {
      const place = 'FieldPlayerComponent.populateFieldPlayerMap: Known error detail';
      this.logger.error(`${place} fieldPlayer`, this.fieldPlayerMap);
      this.logger.error(`${place} team`, this.teamOverStats);
      return;
    }
    this.emptyGoal = !isGoalkeeper(inGoal);
    // Looks only beyond the top line. For A1 H2 G3 it finds G, since 3 > 2, and passes over H in
    // slot 2; with a goalkeeper in goal it is cleared.
    this.goalKeeperOnBench = this.emptyGoal
      ? this.players.find((player) => isGoalkeeper(player) && (player.slotId ?? 0) > inTopLine)
      : undefined;
  }
}
