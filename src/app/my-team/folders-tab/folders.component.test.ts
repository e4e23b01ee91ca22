/*
 * Tests the pure tree functions first, then FoldersComponent through its drawn page. One small
 * tree of five folders, built afresh by makeFolders for each use, serves both parts. The component
 * tests go through open(), which creates the component, sets its inputs and hands back helpers for
 * reading names and pressing buttons.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import type { MyTeamFileDto, MyTeamFolderDto } from '../../api/model/my-team.model';
import { fakeCore } from '../../core/core.fixture';
import { CoreService } from '../../core/core.service';
import { PlayersService } from '../players.service';
import { copyWithout, filterMatchingFolders, findFolderPath } from './folder-trees';
import { FoldersComponent } from './folders.component';

/**
 * Folders start expanded, so all five names are visible until a test folds one.
 */
const folder = (id: number, name: string, ...children: MyTeamFolderDto[]): MyTeamFolderDto => ({
  id,
  name,
  expanded: true,
  children,
});
const makeFolders = () => [
  folder(1, 'Attack', folder(2, 'Wings', folder(3, 'Left corner')), folder(4, 'Pivot')),
  folder(5, 'Defence'),
];
/**
 * Writes a tree as one line, with children in braces: Attack with Wings and Pivot below it becomes
 * "Attack{Wings, Pivot}".
 */
const outline = (folders: MyTeamFolderDto[]): string =>
  folders.map(({ name, children = [] }) => (children.length ? `${name}{${outline(children)}}` : name)).join(', ');

describe('folder trees', () => {
  // A hit deep down keeps its parents but not its siblings: "CORNER" drops Pivot. A hit on a
  // parent doesn't bring its children along: "attack" leaves Attack alone. The empty text matches
  // every folder.
  it.each([
    ['CORNER', 'Attack{Wings{Left corner}}'],
    ['attack', 'Attack'],
    ['', 'Attack{Wings{Left corner}, Pivot}, Defence'],
    ['goal', ''],
  ])('a search for "%s" finds "%s"', (text, found) => {
    expect(outline(filterMatchingFolders(makeFolders(), text))).toBe(found);
  });

  it('leave a folder out with all below it, and lead down to one', () => {
    expect(outline(copyWithout(makeFolders(), 2))).toBe('Attack{Pivot}, Defence');
    expect(findFolderPath(makeFolders(), 3).map(({ id }) => id)).toEqual([1, 2, 3]);
  });
});

describe('FoldersComponent', () => {
  // PlayersService is an empty object, so these tests can only take paths that call none of its
  // methods.
  function open() {
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService({}),
        { provide: CoreService, useValue: fakeCore({ isMobileDevice: false }) },
        { provide: PlayersService, useValue: {} },
      ],
    });
    const fixture = TestBed.createComponent(FoldersComponent);
    const element: HTMLElement = fixture.nativeElement;
    // setInput makes Angular run ngOnChanges at the next detection; assigning the properties
    // directly would skip it.
    const change = (inputs: Partial<FoldersComponent>) => {
      for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
      fixture.detectChanges();
    };
    change({ folders: makeFolders() });
    const names = () => [...element.querySelectorAll('.pick')].map(({ textContent }) => textContent!.trim());
    const press = (name: string) => element.querySelector<HTMLElement>(`[aria-label="${name}"]`)!.click();
    return { fixture, element, change, names, press };
  }

  it('searches once the user stops typing, and keeps the rest of the tree for later', () => {
    vi.useFakeTimers();
    const { fixture, element, change, names } = open();
    // Waits 299 ms after each text, one short of the typing pause, so the caller decides with one
    // more millisecond whether the search runs. Called without texts it only draws the page again.
    const search = (...texts: string[]) => {
      for (const value of texts) {
        element.querySelector('ion-searchbar')!.dispatchEvent(new CustomEvent('ionInput', { detail: { value } }));
        vi.advanceTimersByTime(299);
      }
      fixture.changeDetectorRef.markForCheck();
      fixture.detectChanges();
    };
    // The second text restarts the pause at 299 ms, so neither has been searched for yet and all
    // five folders remain.
    search('c', 'corner');
    expect(names()).toHaveLength(5);
    vi.advanceTimersByTime(1);
    search();
    expect(names()).toEqual(['Attack', 'Wings', 'Left corner']);
    // New files alone must not reset the tree, so the three found folders stay.
    change({ files: [] });
    expect(names()).toHaveLength(3);
    search('');
    vi.advanceTimersByTime(1);
    search();
    expect(names()).toHaveLength(5);
    vi.useRealTimers();
  });

  it('starts with the first folder, folds all below one with it and reports each', async () => {
    const { fixture, names, press } = open();
    const events: string[] = [];
    fixture.componentInstance.onFolderSelected.subscribe(({ id }) => events.push(`selected ${id}`));
    fixture.componentInstance.onFolderCollapsed.subscribe((id) => events.push(`closed ${id}`));
    fixture.componentInstance.onFolderExpanded.subscribe((id) => events.push(`opened ${id}`));
    // The first selection is emitted in a microtask. Subscribing right after open() is early
    // enough, and this await lets it run.
    await Promise.resolve();
    press('Attack');
    press('Attack');
    fixture.detectChanges();
    // Folding reports the folder and then everything below it; unfolding reports only the folder
    // itself. Wings thus stays folded, and "Left corner" is missing from the names below.
    expect(events).toEqual(['selected 1', 'closed 1', 'closed 2', 'closed 3', 'closed 4', 'opened 1']);
    expect(names()).toEqual(['Attack', 'Wings', 'Pivot', 'Defence']);
  });

  it('names the way to the open folder, also once another one was chosen in the header', () => {
    const { element, change } = open();
    const path = () => element.querySelector('h2 span')!.textContent;
    // These are other objects than those open() passed in, which works because folders are looked
    // up by id.
    const [attack, defence] = makeFolders();
    change({ selectedFolder: attack });
    // An input alone shows no path; the click below is what starts it.
    expect(path()).toBe('');
    element.querySelectorAll<HTMLElement>('.pick')[1].click();
    change({ selectedFolder: attack.children![0] });
    expect(path()).toBe(' > Attack > Wings');
    change({ folders: [{ ...attack, name: 'Offence' }, defence] });
    expect(path()).toBe(' > Offence > Wings');
    change({ selectedFolder: defence });
    expect(path()).toBe(' > Defence');
  });

  it('offers to play a clip only once it has a video', () => {
    const { element, change } = open();
    const clip = { type: 'Video', name: 'Alba VS Costa', videoDateTime: '2026-12-13 - T1 12:40' };
    const files = [
      { ...clip, id: 1, s3Url: '/files/1' },
      { ...clip, id: 2 },
    ] as MyTeamFileDto[];
    change({ files });
    const rows = [...element.querySelectorAll('app-file-list li')];
    // The playable clip has three buttons: play, name and options. The other one has only its
    // options.
    expect(rows.map((row) => row.querySelectorAll('button').length)).toEqual([3, 1]);
    expect(rows.map(({ textContent }) => textContent!.replace(/\s+/g, ' ').trim())).toEqual([
      'Alba VS Costa ( 2026-12-13 - T1 12:40 )',
      'Alba VS Costa ( 2026-12-13 - T1 12:40 )There is no video yet',
    ]);
  });
});
