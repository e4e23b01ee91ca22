/*
 * Renders the court and goal pictures with stub services and checks them through the DOM: their
 * texts, their fills and what a tap does. Counter lists go through the real `ShotTransformPipe`
 * first, because the component's sums rely on its key marks. `createPicture` returns small readers
 * that query the page anew on each call, so the same helper can be used before and after a tap or
 * a new input.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import type { ClipModal } from '../../../core/clip-search.model';
import { CoreService } from '../../../core/core.service';
import { Logger } from '../../../core/logger';
import { dialogs } from '../../../core/openers';
import { CounterModel } from '../../../stats-library/counter.model';
import { ShotTransformPipe } from '../shot-transform.pipe';
import { ExecutionPositionComponent, type ShotCounterSelection } from './execution-position.component';

const LEFT_WING = 'CONNECT_G_LEFT_WING:CONNECT_S_LEFT_WING';
const RIGHT_WING = 'CONNECT_G_RIGHT_WING:CONNECT_S_RIGHT_WING';

/**
 * Short keys such as `G_LEFT_WING_3` become `CONNECT_G_LEFT_WING_3X`, and `S_LEFT_WING_3` becomes
 * `CONNECT_S_LEFT_WING_3Y`.
 */
const listOf = (counters: Record<string, number>) =>
  new ShotTransformPipe().transform(
    Object.entries(counters).map(([key, value]) => new CounterModel(`CONNECT_${key}`, value)),
  );
/**
 * Cell 3 gets shots from two zones, so its total of 4 goals in 5 shots differs from the left
 * wing's 1 in 2 and the centre's 3 in 3. Cell 10 has a single shot, from the centre.
 */
const shots = listOf({ G_LEFT_WING_3: 1, S_LEFT_WING_3: 2, G_CENTER_9M_3: 3, S_CENTER_9M_3: 3, S_CENTER_9M_10: 1 });

function createPicture(inputs: Partial<ExecutionPositionComponent>) {
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService({}),
      { provide: CoreService, useValue: {} },
      { provide: Logger, useValue: { debug: () => undefined } },
    ],
  });
  const fixture = TestBed.createComponent(ExecutionPositionComponent);
  const set = (values: Partial<ExecutionPositionComponent>) => {
    // `setInput` makes Angular call `ngOnChanges` and marks the OnPush view for checking. Plain
    // assignment to the instance would do neither, and the fixed position would not be selected.
    for (const [name, value] of Object.entries(values)) fixture.componentRef.setInput(name, value);
    fixture.detectChanges();
  };
  set(inputs);
  const element = fixture.nativeElement as HTMLElement;
  // Matches the start of the label, so a test can leave out whatever follows the name. The first
  // match in document order wins.
  const find = (label: string) => element.querySelector(`[aria-label^="${label}"]`)!;
  return {
    set,
    picture: fixture.componentInstance,
    drawings: () => element.querySelectorAll('svg').length,
    fill: (zone: string) => find(zone).getAttribute('fill'),
    tap: (label: string) => {
      find(label).dispatchEvent(new MouseEvent('click'));
      fixture.detectChanges();
    },
    /** Cells 1 to 9, and the numbers over, left and right of the goal. */
    cells: () => [...element.querySelectorAll('.goal text')].map((text) => text.textContent.trim()),
    zones: () => [...element.querySelectorAll('.court g text:last-child')].map((text) => text.textContent.trim()),
  };
}

describe('ExecutionPositionComponent', () => {
  it('draws an empty court and goal before the first shot', () => {
    // Before a list arrives the cell getters answer 0 while the zone totals are undefined, hence
    // "0 / 0" beside a bare "/". An empty list gives real zeros for the zones too, and 0 of 0 is
    // NaN, which takes the cold colour.
    const { set, cells, zones, fill } = createPicture({});
    const noShots = [...Array<string>(9).fill('0 / 0'), '0', '0', '0'];
    expect(cells()).toEqual(noShots);
    expect(zones()).toEqual(Array(10).fill('/'));
    set({ goalConnectionCounter: [] });
    expect(cells()).toEqual(noShots);
    expect(zones()).toEqual(Array(10).fill('0/0'));
    expect(fill('Left Wing')).toBe('#1e78ff');
  });

  // Each threshold belongs to the hotter colour: 40 is already yellow, 39.99 still green. NaN
  // stands for 0 goals in 0 shots, and Infinity for goals without a counted shot, which lands in
  // the hottest step.
  it.each([
    [NaN, '#1e78ff', '#0d385f'],
    [0, '#1e78ff', '#0d385f'],
    [39.99, '#41946e', '#41946e'],
    [40, '#ecb22e', '#ecb22e'],
    [70, '#FF8C00', '#FF8C00'],
    [90, '#e64115', '#e64115'],
    [Infinity, '#e64115', '#e64115'],
  ])('colours %d %% of goals %s, in the goal %s', (percentage, zone, cell) => {
    // No position is set here, as a fixed position would turn the zone colour white whatever the
    // percentage.
    const { picture } = createPicture({});
    expect([picture.calculateHeatMapColor(percentage), picture.calculateHeatMapColor(percentage, true)]).toEqual([
      zone,
      cell,
    ]);
  });

  it('restricts the goal to the tapped zone until it is tapped again', () => {
    const { cells, tap } = createPicture({ goalConnectionCounter: shots });
    // Index 2 is cell 3. Index 10 is the number left of the goal, since the nine cells and the
    // number over the goal come before it.
    const read = () => [cells()[2], cells()[10]];
    expect(read()).toEqual(['4 / 5', '1']);
    // The wing has no counter for cell 10, so its field is absent and the text is empty rather
    // than 0.
    tap('Left Wing');
    expect(read()).toEqual(['1 / 2', '']);
    // Another zone replaces the selection directly; only a tap on the selected zone brings the
    // totals of all zones back.
    tap('Center 9M');
    expect(read()).toEqual(['3 / 3', '1']);
    tap('Center 9M');
    expect(read()).toEqual(['4 / 5', '1']);
  });

  it('shows one zone alone, also after new numbers, and nothing while it has no shots', () => {
    // The right wing has no shots in the list, so neither the court nor the goal is drawn.
    const { set, cells, drawings, fill } = createPicture({ goalConnectionCounter: shots, position: RIGHT_WING });
    expect(drawings()).toBe(0);
    set({ position: LEFT_WING });
    expect(drawings()).toBe(2);
    expect([fill('Left Wing'), fill('Center 9M'), cells()[2]]).toEqual(['#0d385f', '#fff', '1 / 2']);
    // A new list clears the selection, and `ngOnChanges` selects the fixed zone again. The goal
    // shows 4 shots and not 5, which proves that the shot from `LEFT_6M` stays out.
    set({ goalConnectionCounter: listOf({ S_LEFT_WING_3: 4, S_LEFT_6M_3: 1 }) });
    expect(cells()[2]).toBe('/ 4');
    // An unrelated input also runs `ngOnChanges`. Selecting the same zone twice would undo the
    // selection and show all 5 shots.
    set({ displayCounterSelect: true });
    expect(cells()[2]).toBe('/ 4');
  });

  it('tells which number was tapped and opens its clips', async () => {
    const search = vi.fn<ClipModal['OnSearch']>();
    // `openClips` reaches its dialog through this shared registry, so a class with a static
    // `OnSearch` is enough to record the searches. The entry is deleted at the end because other
    // tests would see it as well.
    dialogs.clips = async () => Object.assign(class {}, { OnSearch: search });
    const { picture, set, tap } = createPicture({ goalConnectionCounter: shots, displayCounterSelect: true });
    const selections: ShotCounterSelection[] = [];
    picture.counterSelect.subscribe((selection) => selections.push(selection));
    tap('Shots (10)');
    // Gives pending promise callbacks a turn, so that a search started by mistake would have a
    // chance to show up.
    await Promise.resolve();
    expect(search).not.toHaveBeenCalled();
    set({ targetSelection: { team: 4, playerPosition: 'gk' } });
    tap('Shots (10)');
    tap('Left Wing');
    tap('Goals (3)');
    tap('Goals:');
    // Taps don't wait for the clips to open, so the three calls arrive some time later. The first
    // of the four taps had no target and only emitted its selection.
    await vi.waitFor(() => expect(search).toHaveBeenCalledTimes(3));
    delete dialogs.clips;

    const allShots = { event: ['GOAL', 'SAVE', 'POST_OUT'], shotLocation: '10' };
    expect(selections).toEqual([
      allShots,
      allShots,
      { event: ['GOAL'], executionPosition: 'LEFT_WING', shotLocation: '3' },
      { event: ['GOAL'], executionPosition: 'LEFT_WING' },
    ]);
    // The fourth argument is true because the target plays as "gk". A title for a zone without a
    // cell ends in a space, which the zone's part brings along.
    expect(
      search.mock.calls.map(([, target, , invert, assist, title]) => [target.team, invert, assist, title]),
    ).toEqual(
      ['Goals to 10', 'Goals from left wing to 3', 'Goals from left wing '].map((title) => [4, true, false, title]),
    );
    expect(search.mock.calls[0][6]).toEqual({ executionPosition: [''], shotLocation: ['10'] });
  });
});
