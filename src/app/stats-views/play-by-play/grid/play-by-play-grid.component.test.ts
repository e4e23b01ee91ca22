/*
 * Runs the event grid in Angular's test bed against a fake core and reads the result from the
 * rendered page. `show` builds the grid and returns helpers that click, answer the edit form and
 * read the cells. The fakes write their names into `calls` in the order in which they run, so a
 * test can compare the whole course of a save as one string. The video tracker is a small working
 * copy that holds its own list, because the grid reads that list back after a change.
 */
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject } from 'rxjs';
import { fakeCore } from '../../../core/core.fixture';
import { CoreService } from '../../../core/core.service';
import { Logger } from '../../../core/logger';
import type { PlayByPlayRecord } from '../../../stats-library';
import { playDemoGame } from '../../../stats-library/demo-game';
import { PlayByPlayGridComponent } from './play-by-play-grid.component';

const { playByPlay } = playDemoGame();
/**
 * Seventeen records fill two pages of eight and leave one for a third. Ids start at 100 and keys
 * at 0, so mixing up the two would show; an id of 0 would also make the grid skip the save.
 */
const records = playByPlay.slice(0, 17).map((record, index) => ({ ...record, id: index + 100, key: index }));

interface Options {
  inputs?: Partial<PlayByPlayGridComponent>;
  isMobileDevice?: boolean;
  gameStatus?: string;
  /** The step that fails. */
  failing?: string;
}

/** A grid whose edit form answers with what `edit` says. */
async function show({ inputs, isMobileDevice = false, gameStatus = 'ended', failing }: Options = {}) {
  const calls: string[] = [];
  // The name is noted before the step fails, so a failing step still appears in `calls`. The
  // returned object matters for 'read', whose result goes on to the recalculation.
  const step = (name: string) => async () => {
    calls.push(name);
    if (name === failing) throw new Error(name);
    return { gameStatus };
  };
  const tracked$ = new BehaviorSubject([...records]);
  // Null is what the form answers on "Cancel", so a test that sets nothing else gets a cancelled
  // edit.
  let edit: (record: PlayByPlayRecord) => unknown = () => null;
  const core = fakeCore({
    isMobileDevice,
    gameDataService: {
      game$: new BehaviorSubject({ gameStatus }),
      updatePlayPlayByPlayToGame: step('save'),
      readGame: step('read'),
      updateGameStatistics: step('post'),
    },
    houseKeepingService: { recalculateStats: () => void calls.push('replay') },
    loadingService: { present: async () => void calls.push('wait'), dismiss: async () => void calls.push('done') },
    modalCtrl: {
      create: async ({ componentProps }: { componentProps: { pbpEntry: PlayByPlayRecord } }) => ({
        present: async () => undefined,
        // Looks up `edit` when the form closes, not when the fake is built, so the function that a
        // test assigns later is the one that answers.
        onDidDismiss: async () => ({ data: edit(componentProps.pbpEntry) }),
      }),
    },
    toastCtrl: { create: async () => ({ present: async () => void calls.push('toast') }) },
    trans: { instant: (text: string) => text },
    videoTrackerService: {
      videoPlayByPlayEvents$: tracked$,
      // Emits a new list with the edited record in its old position, matched by key as the grid
      // matches it.
      updatePlayByPlayEvent: (edited: (typeof records)[0]) =>
        tracked$.next(tracked$.value.map((record) => (record.key === edited.key ? edited : record))),
      deletePlayByPlayEvent: async ({ key }: (typeof records)[0]) =>
        tracked$.next(tracked$.value.filter((record) => record.key !== key)),
    },
  });
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular(),
      provideTranslateService({}),
      { provide: CoreService, useValue: core },
      { provide: Logger, useValue: { debug: () => undefined, error: () => undefined } },
    ],
  });
  const fixture = TestBed.createComponent(PlayByPlayGridComponent);
  const all = { playByPlayRecords: records, gameId: 1, editable: true, ...inputs };
  // `setInput` goes through the input setters, as a parent's binding would. The caller's inputs
  // come last in `all` and so win over the defaults.
  Object.entries(all).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
  fixture.autoDetectChanges();
  await fixture.whenStable();

  const page = fixture.nativeElement as HTMLElement;
  // `row` counts the elements with this label on the current page, not the records. The pause lets
  // the chain of promises behind a click run on before the fixture is asked whether it is stable.
  const click = async (label: string, row = 0) => {
    page.querySelectorAll<HTMLElement>(`[aria-label="${label}"]`)[row].click();
    await new Promise((resolve) => setTimeout(resolve, 50));
    await fixture.whenStable();
  };
  return {
    calls,
    click,
    fixture,
    // The answer has to be in place before the click, since the click opens the form and the form
    // closes at once.
    edit: (change: Partial<PlayByPlayRecord>, row = 0) => {
      edit = (record) => ({ ...record, ...change });
      return click('Edit', row);
    },
    headings: () => [...page.querySelectorAll('thead th')].map((cell) => cell.textContent.trim()),
    // Strips zero-width spaces, which are invisible but would make a comparison of cell texts
    // fail.
    rows: () =>
      [...page.querySelectorAll('tbody tr')].map((row) =>
        [...row.querySelectorAll('td')].map((cell) => cell.textContent.replaceAll('\u200b', '').trim()),
      ),
  };
}

describe('PlayByPlayGridComponent', () => {
  it('tells an event in short', async () => {
    const [keeper, wing, back] = records[0].offense;
    const action = { categoryName: 'Attack', actionDisplayName: 'Crossing', colorCode: 'red', actionName: 'CROSS' };
    const { rows } = await show({
      inputs: {
        playByPlayRecords: [
          {
            ...records[0],
            event: '7M_PROVOKE_SUSPENSION',
            eventTime: {
              halftime: 'T2',
              minutesSinceHalftime: 5,
              secondsSinceHalftime: 7,
              secondsSinceStartOfGame: 2107,
              timestamp: new Date(2026, 0, 31, 18, 32, 10),
            },
            offensePlayer: wing,
            offense: [keeper, wing, back],
            gameSystem: JSON.stringify(action),
            important: true,
          },
        ],
      },
    });
    // Picks cells by position, so a column added or moved in `gridColumns` shifts what these names
    // stand for.
    const [, , event, time, phase, , , shooter, assistant, , , , offense, , gameSystem, important] = rows()[0];
    expect([event, time, phase]).toEqual(['7M PROVOKE SUSPENSION', 'T2-05:07-18:32:10', 'OFFENSE_POSITIONAL']);
    expect([shooter, assistant, offense]).toEqual(['2', '', '1, 2, 3']);
    expect([gameSystem, important]).toEqual(['Attack:Crossing', 'yes']);
  });

  // Sixteen columns without editing and seventeen with it. On a phone the extra ones, the actions
  // among them, are hidden at first and four remain.
  it.each([
    { inputs: { editable: true }, isMobileDevice: false, columns: 17 },
    { inputs: { editable: false }, isMobileDevice: false, columns: 16 },
    { inputs: { editable: true }, isMobileDevice: true, columns: 4 },
  ])('has $columns columns (phone: $isMobileDevice)', async ({ columns, ...options }) => {
    expect((await show(options)).headings()).toHaveLength(columns);
  });

  it('stays on its page when a corrected list arrives', async () => {
    const { click, fixture, rows } = await show();
    expect(rows()).toHaveLength(8);
    await click('Page 3');
    expect(rows()).toHaveLength(1);
    // A new array with the seventeenth record changed, as a parent would pass it after a
    // correction. The third page must survive it and show 99.
    fixture.componentRef.setInput('playByPlayRecords', [...records.slice(0, 16), { ...records[16], possessions: 99 }]);
    await fixture.whenStable();
    expect(rows().map(([, possessions]) => possessions)).toEqual(['99']);
  });

  // The order in `calls` is part of what is tested. 'done' comes before 'toast' although the toast
  // is started first: it is not awaited, and its controller has to create it before it can be
  // presented. Statistics are posted for 'ended' alone, and a failed step cuts off those after it.
  it.each([
    { name: 'an ended game', gameStatus: 'ended', calls: 'wait save read replay post done' },
    { name: 'a game still tracked live', gameStatus: 'started', calls: 'wait save read replay done' },
    { name: 'a video game to be continued', gameStatus: 'saved', calls: 'wait save read replay done' },
    { name: 'a failed save', failing: 'save', calls: 'wait save done toast' },
    { name: 'a failed read-back', failing: 'read', calls: 'wait save read done toast' },
    { name: 'a failed post', failing: 'post', calls: 'wait save read replay post done toast' },
  ])('saves a correction: $name', async ({ calls: expected, ...options }) => {
    const { calls, edit, rows } = await show(options);
    await edit({ shotLocation: '5' });
    // Polls because the toast may still be on its way when the click helper returns.
    await expect.poll(() => calls.join(' ')).toBe(expected);
    // Whoever is asked to save again must not find the old event there.
    const isSaved = options.failing !== 'save';
    await expect.poll(() => rows()[0].includes('5')).toBe(isSaved);
  });

  // A cancelled form must not even bring up the loading indicator, so `calls` stays empty.
  it('sends nothing after "Cancel"', async () => {
    const { calls, click } = await show();
    await click('Edit');
    expect(calls).toEqual([]);
  });

  it("changes the video tracker's events and leaves each in its place", async () => {
    // The tracker keeps its events oldest first while the grid gets them reversed, so a grid that
    // simply took over the tracker's order would fail here.
    const newestFirst = [...records].reverse();
    const { calls, click, edit, rows } = await show({ inputs: { modalTable: true, playByPlayRecords: newestFirst } });
    await edit({ possessions: 99 }, 1);
    await click('Delete', 0);
    // Row 0 is deleted and row 1 now reads 99, so the page goes on with rows 2 to 8 of the
    // reversed list: one corrected row and seven others make eight.
    const possessions = newestFirst.slice(2, 9).map((record) => String(record.possessions));
    expect(rows().map((row) => row[1])).toEqual(['99', ...possessions]);
    // The tracker's events are changed without any saving, reading or posting.
    expect(calls).toEqual([]);
  });
});
