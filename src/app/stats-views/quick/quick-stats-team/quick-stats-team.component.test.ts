import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular';
import { provideTranslateService } from '@ngx-translate/core';
import { CoreService } from '../../../core/core.service';
import { Logger } from '../../../core/logger';
import { SimplifiedPlayerEventCounters, type SimplifiedPlayerStatsViewModel } from '../../../stats-library';
import { QuickStatsTeamComponent } from './quick-stats-team.component';

const BUCKETS = ['10', '20', '25', '30', '40', '50', '55', '60'].map((minute) => `minutes${minute}Bucket`);

function player(
  playerPosition: string,
  events: Partial<SimplifiedPlayerEventCounters>,
): SimplifiedPlayerStatsViewModel {
  // Each bucket gets its own counters object, so events given to one part of the game can't show
  // up in another.
  const buckets = [...BUCKETS, 'extra1Bucket', 'extra2Bucket'].map((bucket) => [
    bucket,
    new SimplifiedPlayerEventCounters(),
  ]);
  // The later minutes20Bucket key replaces the empty one from the spread. All events of a test
  // player thus fall in the second part of the game, which is the third column after the name.
  return {
    ...Object.fromEntries(buckets),
    playerName: `7 - Ana - ${playerPosition}`,
    playerPosition,
    minutes20Bucket: Object.assign(new SimplifiedPlayerEventCounters(), events),
    ...{ percentageLostBalls: 0, percentageEfficiency: 0, percentageShotEfficiency: 100 / 3 },
    ...{ percentageSaves: 0, percentageNoGoal: 0, saves7Meter: 0, suspensions2Minutes: 2, assists: 0 },
  };
}

function createView(isMobileDevice = false) {
  // The component receives this very object, so changing its flag later changes what the component
  // sees.
  const core = { isMobileDevice };
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular(),
      provideTranslateService({}),
      { provide: CoreService, useValue: core },
      { provide: Logger, useValue: { debug: () => undefined } },
    ],
  });
  const fixture = TestBed.createComponent(QuickStatsTeamComponent);
  const element = fixture.nativeElement as HTMLElement;
  const set = (values: Partial<QuickStatsTeamComponent>) => {
    for (const [name, value] of Object.entries(values)) fixture.componentRef.setInput(name, value);
    fixture.detectChanges();
  };
  // Reads the first table only, the one for the field players.
  const headings = () =>
    [...element.querySelector('thead')!.querySelectorAll('th')].map((cell) => cell.textContent.trim()).join(' ');
  const goalRows = () =>
    [...element.querySelectorAll('.goals tr')].map((row) => [...row.children].map((cell) => cell.textContent));
  return { view: fixture.componentInstance, core, element, set, headings, goalRows };
}

/**
 * The index gives the running score of one team: goalsAt([2, 3]) is goal 1 in minute 2 and goal 2
 * in minute 3.
 */
const goalsAt = (minutes: number[]) =>
  minutes.map((minuteOfGame, index) => ({ minuteOfGame, accumulatedCounter: index + 1 }));
const teamLabels = [{ teamName: 'Alba Nord' }, { teamName: 'Costa Verde' }];

describe('QuickStatsTeamComponent', () => {
  it("draws an icon for each event, a goalkeeper's goal with its own", () => {
    const { set, element } = createView();
    set({
      screenWidth: 1200,
      simplifiedPlayerModels: [player('gk', { goal: 1 }), player('lw', { goal: 2, assist: 1 })],
    });
    // The goalkeeper comes first in the input but lands in the second table. Inside a cell the
    // icons follow the order of the icon list, so the assist stands before the goals.
    const icons = [...element.querySelectorAll('tbody')].map((table) =>
      [...table.querySelectorAll('tr td:nth-child(3) img')].map((icon) => icon.getAttribute('src')?.split('/').pop()),
    );
    expect(icons).toEqual([['Assist.png', 'Goal.png', 'Goal.png'], ['GoalkeeperGoal.png']]);
    // The row ends with shot efficiency, suspensions and assists; the slice takes the first two of
    // these, and 100 / 3 reads 33.3%.
    const sums = [...element.querySelectorAll('tbody tr')[0].querySelectorAll('td')].slice(-3, -1);
    expect(sums.map((cell) => cell.textContent.trim())).toEqual(['33.3%', '2']);
  });

  it('keeps the sums in sight where the table scrolls', () => {
    const { set, headings } = createView();
    const parts = '10 min 20 min 25 min 30 min OT 40 min 50 min 55 min 60 min OT';
    // 929 is the largest width that still pins the sums beside the players.
    set({ simplifiedPlayerModels: [], screenWidth: 929 });
    expect(headings()).toBe(`Players LB% EFF% SHOT% 2min A ${parts}`);
    // These two widths lie just outside the pinned range of 600 to 929, so the sums move behind
    // the parts of the game.
    for (const screenWidth of [599, 930]) {
      set({ screenWidth });
      expect(headings()).toBe(`Players ${parts} LB% EFF% SHOT% 2min A`);
    }
  });

  it('shows on an upright phone what its switch says, and on a turned one every column', () => {
    const { core, element, set, headings } = createView(true);
    // The flag has to change before the width, because the flag alone rebuilds nothing; the width
    // setter does, and reads the flag then.
    const turn = (isMobileDevice: boolean) => {
      Object.assign(core, { isMobileDevice });
      set({ screenWidth: isMobileDevice ? 390 : 844 });
      const { checked } = element.querySelector('ion-toggle') ?? {};
      // The split leaves "10 min" in one piece. A full table has 1 player column, 10 parts of the
      // game and 5 sums, which makes 16.
      return [headings().split(/ (?!min)/).length, checked];
    };
    expect([turn(true), turn(false), turn(true)]).toEqual([
      [5, false],
      [16, undefined],
      [5, false],
    ]);
    // After this the choice must survive a turn to landscape, where the switch is gone from the
    // page, and back.
    element.querySelector('ion-toggle')!.dispatchEvent(new CustomEvent('ionChange', { detail: { checked: true } }));
    expect([turn(true), turn(false), turn(true)]).toEqual([
      [16, true],
      [16, undefined],
      [16, true],
    ]);
  });

  it('lists the goals of both teams in their order, fifty a table', () => {
    const { set, element, goalRows } = createView();
    set({ teamLabels, accumulatedCounterListWithTiming: [[], []] });
    expect(element.textContent).not.toContain('GOAL BY GOAL');
    set({ accumulatedCounterListWithTiming: [goalsAt([1]), goalsAt([2, 3])] });
    // An empty outer list is ignored, so the goals set just before must still be there.
    set({ accumulatedCounterListWithTiming: [] });
    expect(goalRows().map((row) => row.slice(0, 5))).toEqual([
      ['Alba Nord', '1', '', '', ''],
      ['Costa Verde', '', '1', '2', ''],
    ]);
    // 51 goals fill one table of fifty and start a second. With two rows a table that makes 4
    // rows, and row index 2 is the home team's row in the second table.
    set({ accumulatedCounterListWithTiming: [goalsAt(Array.from({ length: 51 }, (_, minute) => minute)), []] });
    expect(goalRows()).toHaveLength(4);
    expect(goalRows()[2].slice(0, 3)).toEqual(['Alba Nord', '51', '']);
  });
});
