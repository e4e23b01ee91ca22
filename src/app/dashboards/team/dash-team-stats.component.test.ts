/*
 * Draws the team dashboard with its real template over made-up answers and works it as a user
 * would, by pressing buttons and reading the page. The function createDashboard fills all the
 * answers, builds the component and returns helpers that act and then wait until the page is drawn
 * again. The tests cover the sections that open and close, the switch to the opponents' figures,
 * the columns of the players' table, the CSV export with its permission, and which missing answer
 * holds back which report.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject } from 'rxjs';
import type { AccountEquipo } from '../../api/model/account.model';
import type { PlayByPlayDto } from '../../api/model/game.model';
import type { PlayerStatsAggregate, TeamEssentialGame, TeamStatsAggregate } from '../../api/model/statistics.model';
import { fakeCore } from '../../core/core.fixture';
import { CoreService } from '../../core/core.service';
import { Logger } from '../../core/logger';
import { createFailingOverlay } from '../../reports/report.fixture';
import { SharedAnswer } from '../../stats-data/shared-answer';
import { playerWith, teamWith } from '../../stats-data/statistics.fixture';
import type { TeamPrintConf } from '../dashboard-conf.model';
import { DashTeamStatsComponent } from './dash-team-stats.component';

/**
 * The order matters: one test cuts off the first entry to get a user without view_game.
 */
const GRANTS = ['view_game', 'dashboard', 'create_game', 'manage_teams'];
/**
 * Without goalkeeperReport this asks for the full report.
 */
const request: TeamPrintConf = { teams: [], selectedTeam: 1, selectedGames: [] };

/** A dashboard whose figures are all there. */
function createDashboard({ isMobileDevice = false, grants = GRANTS } = {}) {
  // The same objects go into the core and back to the test, so a test can take an answer away
  // after the page is drawn.
  const answers = {
    teamAggregated$: new SharedAnswer<TeamStatsAggregate | null>(null),
    teamOpponentAggregated$: new SharedAnswer<TeamStatsAggregate | null>(null),
    teamPlayers$: new SharedAnswer<PlayerStatsAggregate[]>([]),
    teamLast6$: new SharedAnswer<TeamEssentialGame[]>([]),
    filteredPlayByPlay$: new SharedAnswer<PlayByPlayDto[]>([]),
  };
  const exportArrayOfObjectsToCSV = vi.fn();
  const core = fakeCore({
    isMobileDevice,
    getShootingFieldImg: () => '<svg></svg>',
    accountEquipoService: {
      selectedAccountEquipo$: new BehaviorSubject<AccountEquipo | null>({ id: 1, grants } as AccountEquipo),
    },
    csvDownloadService: { exportArrayOfObjectsToCSV },
    dashboardsService: { ...answers, resetAll: () => undefined },
    gameDataService: { gameSystems$: new BehaviorSubject([]), gameSystemEnabled$: new BehaviorSubject(false) },
    i18nService: { tg: async (text: string) => text },
    loadingCtrl: { create: createFailingOverlay },
    modalCtrl: {},
    toastCtrl: { create: async () => ({ present: async () => undefined }) },
    trans: { instant: (text: string) => text },
  });
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular(),
      provideRouter([]),
      provideTranslateService({}),
      { provide: CoreService, useValue: core },
      { provide: Logger, useValue: { debug: () => undefined } },
    ],
  });
  const fixture = TestBed.createComponent(DashTeamStatsComponent);
  const element = fixture.nativeElement as HTMLElement;
  // The first pass starts the asynchronous work of the template, and the second draws what that
  // work has brought.
  const settle = async () => {
    fixture.detectChanges();
    await fixture.whenStable();
    fixture.detectChanges();
  };
  // Three goals from four possessions make 75 %, and the opponents' one from four makes 25 %, so
  // the page tells whose figures a table shows.
  answers.teamAggregated$.show(teamWith({ totalGoalsFastBreak: '3', totalPossFastBreak: '4' }));
  answers.teamOpponentAggregated$.show(teamWith({ totalGoalsFastBreak: '1', totalPossFastBreak: '4' }));
  // The one with fewer goals has the time of 60, so an order by time differs from one by goals and
  // from the order given here. The quotes in her name test the escaping.
  answers.teamPlayers$.show([
    playerWith({ playerName: 'Ana', totalGoals: '5' }),
    playerWith({ playerName: 'Eva "Vita"', totalGoals: '2', totalTime: '60' }),
  ]);
  // Empty answers are shown as well. A report is held back by an answer that is still to come, not
  // by one that came without entries.
  answers.teamLast6$.show([]);
  answers.filteredPlayByPlay$.show([]);
  return {
    ...{ answers, exportArrayOfObjectsToCSV, settle },
    // Inputs go through setInput, so Angular notices the change and runs the hooks that belong to
    // it.
    set: async (values: Partial<DashTeamStatsComponent>) => {
      for (const [name, value] of Object.entries(values)) fixture.componentRef.setInput(name, value);
      await settle();
    },
    // Takes the first button in page order whose text contains the words, and throws if there is
    // none. When several buttons share a text, what was pressed before can decide which one is
    // found.
    press: async (text: string) => {
      const buttons = [...element.querySelectorAll<HTMLElement>('button, ion-button')];
      buttons.find((button) => button.textContent.includes(text))!.click();
      await settle();
    },
    // Counts the sections by the attribute that marks them as expanded.
    openSections: () => element.querySelectorAll('[aria-expanded=true]').length,
    heads: () => [...element.querySelectorAll('thead th')].map((head) => head.textContent.trim()),
    text: () => element.textContent,
  };
}

describe('DashTeamStatsComponent', () => {
  // One section is open at the start and six after expanding all; pressing the title of an open
  // one closes it, which leaves five.
  it('opens with the overview, and all sections at once', async () => {
    const { settle, press, openSections } = createDashboard();
    await settle();
    expect(openSections()).toBe(1);
    await press('Expand All');
    expect(openSections()).toBe(6);
    await press('TEAM EVENTS');
    expect(openSections()).toBe(5);
    await press('Collapse All');
    expect(openSections()).toBe(0);
  });

  it("turns each table to the opponents' figures by itself", async () => {
    const { settle, press, text } = createDashboard();
    await settle();
    // The overview is open from the start, so this press closes it and its figures can't be
    // mistaken for those of the next section.
    await press('OVERVIEW');
    await press('OFFENSE/DEFENSE');
    expect(text()).toContain('75 %');
    // This turns one table only, so the 75 % of the team is still on the page in another. The
    // second press finds the next button that still has this text and brings the opponents' 25 %.
    await press('Show Defense');
    expect(text()).toContain('Defense Superiority / Equality events');
    expect(text()).toContain('75 %');
    await press('Show Defense');
    expect(text()).toContain('25 %');
  });

  // Each row gives the device, the mode, the number of columns and the first heads. The phone has
  // three columns in all, so its list of heads is one shorter than the others.
  it.each([
    ['a tablet', false, 'COMPLETE_MODE', 35, ['Player Name', 'Played Possess', 'Possession Events', 'Time Played']],
    ['a tablet', false, 'LITE_MODE', 35, ['Player Name', 'Possession Events', 'Goals', 'Assists']],
    ['a phone', true, 'COMPLETE_MODE', 3, ['Player Name', 'Played Possess', 'Possession Events']],
  ] as const)('shows the columns of players that fit on %s', async (_, isMobileDevice, mode, count, first) => {
    const { set, press, heads } = createDashboard({ isMobileDevice });
    await set({ conf: { mode } });
    // Closes the overview, because heads counts the columns of every table on the page.
    await press('OVERVIEW');
    await press('PLAYERS');
    expect([heads().length, heads().slice(0, 4)]).toEqual([count, first]);
  });

  // Eva comes first through her time although Ana has more goals. Name, number and position share
  // one quoted field, since they contain commas, and a quote inside it is doubled, as CSV wants
  // it.
  it('saves the players, most time first, with quoted names; only for who may', async () => {
    const { press, set, exportArrayOfObjectsToCSV } = createDashboard();
    await set({ conf: { mode: 'COMPLETE_MODE' } });
    await press('PLAYERS');
    await press('Download CSV');
    const [rows, name] = exportArrayOfObjectsToCSV.mock.lastCall!;
    expect([name, rows.map(({ playerName, goals }: Record<string, unknown>) => [playerName, goals])]).toEqual([
      'Players',
      [
        ['"Eva ""Vita"", 7, lw"', '2'],
        ['"Ana, 7, lw"', '5'],
      ],
    ]);
    // The testing module can't be configured again once it has created something, so it must be
    // reset before the second dashboard.
    TestBed.resetTestingModule();
    // Without the first grant the section still opens and its columns can be arranged, but the
    // button for the download is gone.
    const other = createDashboard({ grants: GRANTS.slice(1) });
    await other.settle();
    await other.press('PLAYERS');
    expect(other.text()).toContain('Personalize Columns');
    expect(other.text()).not.toContain('Download CSV');
  });

  type Answer = keyof ReturnType<typeof createDashboard>['answers'];
  // Each row names the late answer, then whether the full report and the goalkeeper report are
  // made. Both need the team's own figures. The last games and the play-by-play hold back only the
  // full one, and the opponents' figures hold back neither.
  it.each<[Answer, boolean, boolean]>([
    ['teamAggregated$', false, false],
    ['teamLast6$', false, true],
    ['filteredPlayByPlay$', false, true],
    ['teamOpponentAggregated$', true, true],
  ])('prints nothing that %s is missing from', async (late, isFullReportMade, isGoalkeeperReportMade) => {
    const { answers, set, press, settle, openSections } = createDashboard();
    await settle();
    /** It begins by opening the overview. */
    const isMade = async (printConf: TeamPrintConf) => {
      await press('Collapse All');
      await set({ printConf });
      return openSections() === 1;
    };
    // Claims the answer without showing a value, which makes it count as still on its way.
    answers[late].claim(1);
    expect(await isMade(request)).toBe(isFullReportMade);
    expect(await isMade({ ...request, goalkeeperReport: true })).toBe(isGoalkeeperReportMade);
  });
});
