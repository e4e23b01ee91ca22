/*
 * Turns a list of marked counters into a court with totals per zone and a goal with totals per
 * cell. Setting the list computes both sums at once; selecting a zone, by tap or through
 * `position`, swaps the goal's numbers for that zone's own, and selecting it again swaps them
 * back. The colours follow from the share of goals in those numbers. A tapped number is emitted as
 * a selection of events, zone and cell, and also opens clips if a target is given.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, EventEmitter, inject, Input, type OnChanges, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { TargetSelection } from '../../../core/clip-search.model';
import { CoreService } from '../../../core/core.service';
import { Logger } from '../../../core/logger';
import { openClips } from '../../../core/openers';
import type { CounterModel } from '../../../stats-library/counter.model';
import type { EventType, GoalCell, NetCell, ShootingPosition } from '../../../stats-library/vocabulary';
import {
  type CellTotals,
  type ShotSummary,
  summarizeShotCounters,
  summarizeZoneShotLocations,
  type ZonePairKey,
  type ZoneTotals,
} from '../shot-counters';
import { CELL_HEIGHT, CELL_WIDTH, type CourtZone, courtZones, goalCells, missedCells } from './drawing';

/** The shots behind a tapped number. */
export interface ShotCounterSelection {
  event: EventType[];
  /**
   * Absent when no zone is selected, so the shots of the whole court are meant.
   */
  executionPosition?: ShootingPosition;
  shotLocation?: GoalCell;
}

/**
 * What the kind "SHOT" stands for: a goal counts as a shot too. Selections get a copy, so a
 * listener that changes its array can't alter this list.
 */
const ALL_SHOTS: readonly EventType[] = ['GOAL', 'SAVE', 'POST_OUT'];

/**
 * Must stay sorted from high to low, as the first entry reached wins: 75 fails 90 and stops at 70.
 * With 40 in front, 95 would come out yellow.
 */
const HEAT_COLORS = [
  { from: 90, color: '#e64115' },
  { from: 70, color: '#FF8C00' },
  { from: 40, color: '#ecb22e' },
];

/**
 * Where shots were taken from and where they went. Reports copy the two drawings, the goal first: colours and texts are
 * attributes therefore, and the style sheet only adds what the screen needs.
 */
@Component({
  selector: 'app-shooter-position',
  imports: [NgTemplateOutlet, TranslatePipe],
  templateUrl: './execution-position.component.html',
  styleUrl: './execution-position.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '(keydown.enter)': 'tapByKey($event)', '(keydown.space)': 'tapByKey($event)' },
})
export class ExecutionPositionComponent implements OnChanges {
  private readonly core = inject(CoreService);
  private readonly logger = inject(Logger);

  /** With keys marked by `shotTransform`. */
  @Input() set goalConnectionCounter(counters: readonly CounterModel[]) {
    // The raw list is kept because the summary has sums per zone and per cell, but none per cell
    // of one zone. Clearing the selection matters for a fixed `position`: Angular sets the inputs
    // before it calls `ngOnChanges`, which then finds the zone unselected and breaks down the new
    // list.
    this.counters = counters;
    this.shotLocationSelected = undefined;
    this.summary = summarizeShotCounters(counters);
    this.cellTotals = this.summary.shotLocations;
  }
  @Input() goalCounters: readonly CounterModel[] = [];
  /** Makes a picture of this zone alone, or none while it has no shots. */
  @Input() position?: ZonePairKey | '' | null;
  /** Numbers can be tapped. */
  @Input() displayCounterSelect = false;
  /** Whose clips a tapped number opens. */
  @Input() targetSelection?: TargetSelection | null;
  @Output() readonly counterSelect = new EventEmitter<ShotCounterSelection>();

  /**
   * Holds the selected zone of the court, not a cell of the goal; undefined while the goal shows
   * all zones.
   */
  shotLocationSelected?: ZonePairKey;
  /**
   * Field names of the zone selected last. They stay when the selection is taken back, so only
   * `shotLocationSelected` tells whether one is active.
   */
  selectedLocation: Pick<CourtZone, 'goalsProp' | 'shotsProp'> | { goalsProp: ''; shotsProp: '' } = {
    goalsProp: '',
    shotsProp: '',
  };

  protected readonly zones = courtZones;
  protected readonly goalCells = goalCells;
  protected readonly missedCells = missedCells;
  protected readonly cellWidth = CELL_WIDTH;
  protected readonly cellHeight = CELL_HEIGHT;
  /**
   * "SHOT" is no event of its own here; `counterSelectClick` turns it into the three events of
   * `ALL_SHOTS`.
   */
  protected readonly numberKinds = [
    { event: 'GOAL', name: 'goals', label: 'Goals' },
    { event: 'SHOT', name: 'shots', label: 'Shots' },
  ] as const;
  private counters: readonly CounterModel[] = [];
  private summary?: ShotSummary;
  /**
   * Either the totals of all zones, with every field, or those of one zone, with just the fields
   * that were counted. Undefined until a list arrives.
   */
  private cellTotals?: Partial<CellTotals>;

  ngOnChanges(): void {
    // A second tap would take the selection back.
    if (this.position && this.position !== this.shotLocationSelected) this.onExecutionPositionSelect(this.position);
  }

  /**
   * Without a fixed zone the drawings are shown even if empty. With one, its shots decide: an
   * unknown key, a missing list or a total of 0 hides them.
   */
  get showShooterPosition(): boolean {
    if (!this.position) return true;
    const zone = zoneOf(this.position);
    return !!zone && !!this.zoneTotals && this.zoneTotals[zone.shotsProp] > 0;
  }

  protected get zoneTotals(): ZoneTotals | undefined {
    return this.summary?.executionPositions;
  }

  /**
   * Works as a toggle and ignores keys that belong to no zone. Code that wants a zone selected
   * must compare with `shotLocationSelected` first, as `ngOnChanges` does.
   */
  onExecutionPositionSelect(pairKey: ZonePairKey): void {
    this.logger.debug('ExecutionPositionComponent.onExecutionPositionSelect', pairKey, this.shotLocationSelected);
    const zone = zoneOf(pairKey);
    if (!zone) return;
    if (pairKey === this.shotLocationSelected) {
      this.cellTotals = this.summary?.shotLocations;
      this.shotLocationSelected = undefined;
      return;
    }
    this.selectedLocation = { goalsProp: zone.goalsProp, shotsProp: zone.shotsProp };
    this.shotLocationSelected = pairKey;
    this.cellTotals = summarizeZoneShotLocations(this.counters, zone.goalPrefix, zone.shotPrefix);
  }

  /**
   * Gives 0 before the first list, but undefined for a cell that the selected zone has no counter
   * for. The two look different on the drawing: a 0 against a blank.
   */
  getShotLocationForGoalsBySegment(cell: NetCell): number | undefined {
    return this.cellTotals ? this.cellTotals[`goals${cell}`] : 0;
  }

  getShotLocationForShotsBySegment(cell: GoalCell): number | undefined {
    return this.cellTotals ? this.cellTotals[`shoots${cell}`] : 0;
  }

  /** Hot where most shots go in. Without shots there is no percentage, and no heat. */
  calculateHeatMapColor(percentage: number, isGoalCell = false): string {
    // With a fixed zone the court is only a map: the others turn white, while `zoneColor` has
    // already dealt with the fixed one before calling this.
    if (this.position && !isGoalCell) return '#fff';
    // Comparisons with NaN are false, so a missing percentage passes every step and the check for
    // more than 0, and ends at the cold colour.
    const heat = HEAT_COLORS.find(({ from }) => percentage >= from);
    if (heat) return heat.color;
    if (percentage > 0) return '#41946e';
    return isGoalCell ? '#0d385f' : '#1e78ff';
  }

  /**
   * A zone with 3 goals in 4 shots has 75 percent and gets the colour from 70 on.
   */
  protected zoneColor({ pairKey, goalsProp, shotsProp }: CourtZone): string {
    if (pairKey === this.position) return '#0d385f';
    return this.calculateHeatMapColor(share(this.zoneTotals?.[goalsProp], this.zoneTotals?.[shotsProp]));
  }

  protected cellColor(cell: NetCell): string {
    const goals = this.getShotLocationForGoalsBySegment(cell);
    return this.calculateHeatMapColor(share(goals, this.getShotLocationForShotsBySegment(cell)), true);
  }

  /** Without a cell it asks for all shots of the selected zone. */
  counterSelectClick(kind: 'GOAL' | 'SHOT' = 'GOAL', shotLocation?: GoalCell): void {
    if (!this.displayCounterSelect) return;
    const executionPosition = zoneOf(this.shotLocationSelected)?.position;
    // Zone and cell are left out, not set to undefined, when there is none. Cells are strings, so
    // "0", over the goal, is truthy and stays in; a numeric 0 would be dropped.
    const selection: ShotCounterSelection = {
      event: kind === 'GOAL' ? ['GOAL'] : [...ALL_SHOTS],
      ...(executionPosition && { executionPosition }),
      ...(shotLocation && { shotLocation }),
    };
    this.counterSelect.emit(selection);
    // Not awaited: listeners have the selection already, and opening the clips goes on by itself.
    if (this.targetSelection) void this.playVideo(selection);
  }

  /**
   * Lets the keyboard tap a number. Preventing the default stops the space key from scrolling the
   * page. SVG elements have no `click()` method, so an event is dispatched; it doesn't bubble and
   * only reaches handlers on the focused element itself.
   */
  protected tapByKey(event: Event): void {
    event.preventDefault();
    event.target?.dispatchEvent(new MouseEvent('click'));
  }

  /**
   * Builds the title from the selection: `LEFT_WING` and cell 3 give "Goals from left wing to 3".
   * `replace` with a string changes the first underscore only, which suffices as each zone's name
   * has just one.
   */
  async playVideo({ event, executionPosition, shotLocation }: ShotCounterSelection): Promise<void> {
    const target = this.targetSelection;
    if (!target) return;
    const from = executionPosition ? `from ${executionPosition.toLowerCase().replace('_', ' ')} ` : '';
    const to = shotLocation ? `to ${shotLocation}` : '';
    await openClips(this.core, target, event, target.playerPosition === 'gk', false, `Goals ${from}${to}`, {
      executionPosition: [executionPosition ?? ''],
      shotLocation: [shotLocation ?? ''],
    });
  }
}

function zoneOf(pairKey?: string): CourtZone | undefined {
  return courtZones.find((zone) => zone.pairKey === pairKey);
}

/**
 * The defaults turn a missing number into NaN, so no colour is derived from half a pair. 1 of 2
 * gives 50, 0 of 0 gives NaN, and 2 of 0 gives Infinity.
 */
function share(goals = NaN, shots = NaN): number {
  return (goals / shots) * 100;
}
