/*
 * Opens the edit form on a goal from the demo game and works it through the DOM, as a user would.
 * The core service is a fake that supplies players, game mode and tactical actions, and its
 * dismiss mock catches what the form would return. Each test overrides just the parts of the
 * record it is about.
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
import { PlayByPlayEditComponent } from './play-by-play-edit.component';

const { game, playByPlay } = playDemoGame();
/**
 * The home team's first goal: a shot, so the fields for shots are present unless a test changes
 * the event.
 */
const goal = playByPlay.find(({ event, teamMarker }) => event === 'GOAL' && teamMarker === 'HOME')!;
/**
 * Serves both as the one action on offer and as the expected content of a saved record.
 */
const lob = { categoryName: 'Type of Shot', actionDisplayName: 'Lob', colorCode: 'red', actionName: 'LOB' };

async function open(entry: Partial<PlayByPlayRecord>, gameType = 'COMPLETE_MODE') {
  const dismiss = vi.fn();
  const core = fakeCore({
    gameDataService: {
      readGameSystems: async () => [{ categoryName: 'Type of Shot', colorCode: 'red', gameSystems: [lob] }],
    },
    gameService: {
      gameMode$: new BehaviorSubject(gameType),
      homePlayers$: new BehaviorSubject(game.home.players),
      visitorPlayers$: new BehaviorSubject(game.visitor.players),
    },
    modalCtrl: { dismiss },
  });
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular(),
      provideTranslateService({}),
      { provide: CoreService, useValue: core },
      { provide: Logger, useValue: { debug: () => undefined, error: () => undefined } },
    ],
  });
  const fixture = TestBed.createComponent(PlayByPlayEditComponent);
  // A shallow copy: nested values such as eventTime are still those of the shared demo record.
  const record = { ...goal, ...entry };
  fixture.componentRef.setInput('pbpEntry', record);
  // Locks both line-ups, which is why the test of line-ups finds a disabled select.
  fixture.componentRef.setInput('readonlyFields', ['offense', 'defense']);
  fixture.autoDetectChanges();
  // Waits for the tactical actions, which are read asynchronously, before anything is looked up.
  await fixture.whenStable();

  const page = fixture.nativeElement as HTMLElement;
  // Returns undefined if the form has no such field, which the tests use to check for absence.
  const field = (label: string) =>
    [...page.querySelectorAll<HTMLElement>('.field')].find((row) => row.querySelector('span')!.textContent === label);
  // Opens the dropdown with mousedown, the event ng-select listens to. The panel is searched in
  // the whole document, since it may be attached outside the form, and the last one is taken as
  // the one just opened.
  const optionsOf = async (label: string) => {
    field(label)!
      .querySelector('.ng-select-container')!
      .dispatchEvent(new MouseEvent('mousedown', { bubbles: true }));
    await fixture.whenStable();
    const list = [...document.querySelectorAll('.ng-dropdown-panel')].at(-1)!;
    return [...list.querySelectorAll<HTMLElement>('.ng-option')];
  };
  return {
    page,
    record,
    field,
    optionsOf,
    choose: async (label: string, option: string) =>
      (await optionsOf(label)).find(({ textContent }) => textContent.trim() === option)!.click(),
    // Presses a button and returns what the form passed to dismiss. The last call counts, as one
    // test closes the form twice.
    close: (button: string): PlayByPlayRecord => {
      [...page.querySelectorAll('ion-button')].find(({ textContent }) => textContent.trim() === button)!.click();
      return dismiss.mock.lastCall![0];
    },
  };
}

describe('PlayByPlayEditComponent', () => {
  it.each([
    { event: 'GOAL', cells: '1 2 3 4 5 6 7 8 9' },
    { event: 'POST_OUT', cells: '0 10 11' },
    { event: 'FOUL_RECEIVE', cells: undefined },
  ] as const)('offers the cells $cells for $event', async ({ event, cells }) => {
    const { field, optionsOf } = await open({ event });
    const rows = ['Assistant player', 'Shooter Position', 'Shot location'].map((label) => !!field(label));
    // The three shot fields come and go together: all present if the case has cells, none
    // otherwise.
    expect(rows).toEqual(Array(3).fill(!!cells));
    if (cells) expect((await optionsOf('Shot location')).map((it) => it.textContent.trim()).join(' ')).toBe(cells);
  });

  it.each([
    { teamMarker: 'HOME', offense: game.home, defense: game.visitor },
    { teamMarker: 'VISITOR', offense: game.visitor, defense: game.home },
  ] as const)('takes the players of a $teamMarker event from their teams', async ({ teamMarker, offense, defense }) => {
    const { optionsOf } = await open({ teamMarker });
    // The team marker names the side with the ball, so for a VISITOR event the offense players are
    // the visitors and the defense players the home team.
    for (const [label, team] of [['Offense Player', offense] as const, ['Defense player', defense] as const]) {
      const { backNumber, name, position } = team.players[0];
      expect((await optionsOf(label))[0].textContent.trim()).toBe(`${backNumber}, ${name}, ${position}`);
    }
  });

  it('shows line-ups only in a complete game, to be read there', async () => {
    const { field } = await open({});
    expect(field('Defense')!.querySelector('.ng-select-disabled')!.textContent).toContain('7 selected');
    // The testing module can't be configured again once a component was created, so the second
    // form needs a reset first.
    TestBed.resetTestingModule();
    const lite = await open({}, 'LITE_MODE');
    expect(lite.field('Defense')!.querySelector('ng-select')).toBeNull();
  });

  it('gives back a corrected copy and leaves the record alone', async () => {
    const { choose, close, record, page } = await open({
      eventTime: { ...goal.eventTime, halftime: 'T2', minutesSinceHalftime: 3, secondsSinceHalftime: 7 },
      shotLocation: '1',
      ...{ key: 12 },
    });
    // A deep copy taken before any choice, so that a change to nested values of the record would
    // show up too.
    const before = structuredClone(record);
    // Minutes and seconds are shown without leading zeros.
    expect(page.textContent).toContain('T2 3:7');
    await choose('Shot location', '5');
    await choose('Game System', 'Type of Shot: Lob');
    // The mock doesn't really close the form, so the choices survive "Cancel" and the following
    // "Save" still returns them.
    expect(close('Cancel')).toBeNull();
    // The copy is expected as a JSON round trip leaves it, apart from the two corrected fields.
    expect(close('Save')).toEqual({
      ...JSON.parse(JSON.stringify(before)),
      shotLocation: '5',
      gameSystem: JSON.stringify([lob]),
    });
    expect(record).toEqual(before);
  });

  // A record without actions is saved with null, while an empty list stays a list. An indented
  // list comes back in compact form, and text that can't be parsed is returned unchanged rather
  // than lost.
  it.each([
    { stored: undefined, saved: null },
    { stored: '', saved: null },
    { stored: '[]', saved: '[]' },
    { stored: JSON.stringify([lob], null, 2), saved: JSON.stringify([lob]) },
    { stored: 'no list', saved: 'no list' },
  ])('keeps the tactical actions $stored', async ({ stored, saved }) => {
    expect((await open({ gameSystem: stored })).close('Save').gameSystem).toBe(saved);
  });
});
