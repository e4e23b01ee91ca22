/*
 * Renders the player's dashboard with a fake core and reads the result from the page, as a user
 * would see it. The helper `open` creates the component, delivers two games and an aggregate for
 * the given position, and returns ways to press buttons and collect texts. The cases cover the
 * overview, the columns of the last games by position, mode and device, the CSV file and its
 * grants, and the conditions for printing. The shared answers live as long as the suite, so each
 * test fills them again through `open`.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject } from 'rxjs';
import type { GameType, PlayByPlayDto } from '../../api/model/game.model';
import type { PlayerGameStats, PlayerStatsAggregate } from '../../api/model/statistics.model';
import { fakeCore } from '../../core/core.fixture';
import { CoreService } from '../../core/core.service';
import { Logger } from '../../core/logger';
import { createFailingOverlay } from '../../reports/report.fixture';
import { SharedAnswer } from '../../stats-data/shared-answer';
import { gameWith, playerWith } from '../../stats-data/statistics.fixture';
import type { PlayerPrintConf } from '../dashboard-conf.model';
import { DashIndividualStatsComponent } from './dash-individual-stats.component';

const EVERY_GRANT = ['view_game', 'scouting', 'dashboard', 'create_game', 'manage_teams'];
/**
 * The older game stands first, so a table that begins with "A vs D" shows that the component has
 * sorted them. The comma in "A, B vs C" matters for the CSV file, where it would otherwise split
 * the cell.
 */
const games = [
  gameWith({ gameId: 1, gameDate: '2026-01-31T18:00:00.000Z', gameDesc: 'A, B vs C', goals: 2, playerScore: 1.25 }),
  gameWith({ gameId: 2, gameDate: '2026-02-07T18:00:00.000Z', gameDesc: 'A vs D', goals: 3, saves: 4 }),
];

describe("a player's dashboard", () => {
  /** Each report begins with an overlay; here that is all. */
  const printed = vi.fn(createFailingOverlay);
  const saved = vi.fn<(rows: object[], name: string) => void>();
  const individualAggregated$ = new SharedAnswer<PlayerStatsAggregate | null>(null);
  const individual$ = new SharedAnswer<PlayerGameStats[]>([]);
  const filteredPlayByPlayByPlayer$ = new SharedAnswer<PlayByPlayDto[]>([]);
  let isMobileDevice: boolean;
  let grants: string[];

  beforeEach(() => {
    [isMobileDevice, grants] = [false, EVERY_GRANT];
    printed.mockClear();
    saved.mockClear();
  });

  function open(position: string, mode: GameType = 'COMPLETE_MODE') {
    const core = fakeCore({
      accountEquipoService: { selectedAccountEquipo$: new BehaviorSubject({ id: 5, grants }) },
      csvDownloadService: { exportArrayOfObjectsToCSV: saved },
      dashboardsService: {
        ...{ individual$, individualAggregated$, filteredPlayByPlayByPlayer$ },
        // Called by the component's constructor, so it also removes what the test before has left
        // in these two answers.
        resetAll: () => [individual$, individualAggregated$].forEach((answer) => answer.clear()),
      },
      gameDataService: { gameSystems$: new BehaviorSubject([]), gameSystemEnabled$: new BehaviorSubject(true) },
      i18nService: { tg: async (text: string) => text },
      loadingCtrl: { create: printed },
      toastCtrl: { create: async () => ({ present: async () => undefined }) },
      trans: { instant: (text: string) => text },
      // Reads the suite's variable. A test has to set it before `open`, because the first columns
      // are chosen while the component is created.
      get isMobileDevice() {
        return isMobileDevice;
      },
    });
    TestBed.configureTestingModule({
      providers: [
        ...[provideIonicAngular(), provideRouter([]), provideTranslateService({})],
        { provide: CoreService, useValue: core },
        { provide: Logger, useValue: { debug: () => undefined } },
      ],
    });
    const fixture = TestBed.createComponent(DashIndividualStatsComponent);
    fixture.componentRef.setInput('conf', { mode, aeOverride: 42 });
    // The figures may only come after `createComponent`: the constructor calls `resetAll`, which
    // would clear them again.
    individual$.show(games);
    individualAggregated$.show(
      playerWith({ playerPosition: position, totalTime: '60', totalPossessions: '9', totalLostBallsFastBreak: '1' }),
    );
    filteredPlayByPlayByPlayer$.show([]);
    fixture.detectChanges();
    const element = fixture.nativeElement as HTMLElement;
    // Presses the first button that contains the text. If there is none, the click on undefined
    // throws, and the CSV test relies on this to show that a button is gone.
    const press = (text: string) => {
      [...element.querySelectorAll<HTMLElement>('button, ion-button')]
        .find((it) => it.textContent.includes(text))!
        .click();
      fixture.detectChanges();
    };
    const texts = (selector: string) => [...element.querySelectorAll(selector)].map((it) => it.textContent.trim());
    return { fixture, element, press, texts };
  }

  it.each<[string, string, GameType, string[], string]>([
    ['a field player', 'lw', 'COMPLETE_MODE', ['Time', 'Possessions'], 'Player Performance'],
    ['a field player in basic games', 'lw', 'LITE_MODE', ['Possession Events', 'Goals'], 'Player Performance'],
    ['somebody without a position', '', 'COMPLETE_MODE', ['Time', 'Possessions'], ''],
    ['a goalkeeper', 'gk', 'COMPLETE_MODE', [], 'Goalkeeper Performance'],
  ])('begins with the overview of %s', (_, position, mode, rows, heading) => {
    const { texts } = open(position, mode);
    // A goalkeeper has no such rows, because the overview leaves out the quick table for "gk".
    expect(texts('tbody th').slice(0, 2)).toEqual(rows);
    // Without a position the overview has no performance heading; `filter(Boolean)` takes the
    // empty one out of the expectation, so only "Player Shooting" remains.
    expect(texts('h2')).toEqual([heading, 'Player Shooting'].filter(Boolean));
  });

  it.each<[string, string, boolean, GameType, number, string]>([
    ['a field player', 'lw', false, 'COMPLETE_MODE', 15, 'Assists'],
    ['a field player in basic games', 'lw', false, 'LITE_MODE', 13, 'Post Outs'],
    ['a field player on a phone', 'lw', true, 'COMPLETE_MODE', 4, ''],
    ['a field player in basic games on a phone', 'lw', true, 'LITE_MODE', 2, ''],
    ['a goalkeeper', 'gk', false, 'COMPLETE_MODE', 12, 'Goals Received'],
  ])('shows the last games of %s', (_, position, isPhone, mode, count, seventh) => {
    isMobileDevice = isPhone;
    const { press, texts, element } = open(position, mode);
    // Closes the overview, which is open at the start, so that the selectors below meet only the
    // table of last games.
    press('OVERVIEW');
    press('LAST GAMES');
    const heads = texts('thead th');
    // The seventh heading shows which columns were removed: "Assists" moves from seventh to fifth
    // place in a basic game, and "Post Outs" takes its place. A phone has 4 columns or 2, hence no
    // seventh.
    expect([heads.length, heads[6] ?? '']).toEqual([count, seventh]);
    expect(texts('tbody td:nth-child(2)')).toEqual(['A vs D', 'A, B vs C']);
    // The link isn't among a phone's first columns. The 42 is the configuration's `aeOverride`,
    // which goes before the selected account 5.
    if (!isPhone) expect(element.querySelector('td a')!.getAttribute('href')).toBe('/account/42/game/2/stats');
  });

  it('saves the chosen columns, for those who may', async () => {
    const { fixture, press } = open('gk');
    press('LAST GAMES');
    press('Download CSV');
    // The click returns before the rows have been read from their stream, so the file has to be
    // waited for.
    await vi.waitFor(() => expect(saved).toHaveBeenCalled());
    const [rows, name] = saved.mock.calls[0];
    expect(name).toBe('Last Games');
    // The file follows the selected columns, not the 12 that a goalkeeper's table shows.
    expect(Object.keys(rows[0])).toHaveLength(15);
    // The second row is the older game, as the file keeps the table's order, newest first.
    expect(rows[1]).toMatchObject({ teamsName: '"A, B vs C"', goals: 2, playerScore: 1.25 });
    // Takes out "scouting". The fake account holds this same array, so the component meets the
    // change without a new emission, once it is marked for a check.
    grants.splice(1, 1);
    fixture.componentRef.changeDetectorRef.markForCheck();
    fixture.detectChanges();
    expect(() => press('Download CSV')).toThrow();
  });

  it('prints nothing that lacks figures', async () => {
    const { fixture, press } = open('lw');
    const print = () => {
      // A new object for each call, since `setInput` with the same reference wouldn't run the
      // setter again.
      const conf = { selectedPlayer: 7, selectedGames: [{}], entityFilterDtoMap: new Map() };
      fixture.componentRef.setInput('printConf', conf as unknown as PlayerPrintConf);
      return fixture.whenStable();
    };
    // With the overview closed, its flag tells whether `print` got past its checks, as it opens
    // the section right after them.
    press('Collapse All');
    // From this claim until `show` the games count as outstanding, and the print in between has to
    // be refused.
    individual$.claim(9);
    await print();
    expect([printed.mock.calls.length, fixture.componentInstance.overviewAccordionOpen]).toEqual([0, false]);
    individual$.show(games);
    await print();
    expect([printed.mock.calls.length, fixture.componentInstance.overviewAccordionOpen]).toEqual([1, true]);
  });
});
