/*
 * Renders the team tab with made-up players and reads the page back as plain text and bar widths.
 * createTab stubs the services, hands two teams to the component as inputs and returns helpers
 * that act on the page or read it. The game mode and the kind of device are fixed when the stubs
 * are built, so each test makes its own tab. A choice of tab has to be awaited before the page is
 * read, because some tables get their rows from promises.
 */
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { BehaviorSubject } from 'rxjs';
import { CoreService } from '../../core/core.service';
import { Logger } from '../../core/logger';
import type { IndividualStatsEventRow, TeamEventCounters, TeamOverviewViewModel } from '../../stats-library';
import { TeamStatsComponent } from './team-stats.component';

const noFigures = {
  ...{ playedPossessions: 0, possessionEvents: 0, totalMinutes: 0, goals: 0, failedShots: 0, goalsReceived: 0 },
  ...{ saves: 0, postOuts: 0, lostBalls: 0, percentageLostBallsPossEvents: 0, percentageEfficiencyPossEvent: 0 },
  ...{ percentageShotEfficiency: 0, playerScore: 0 },
};

/**
 * The given figures are spread last and so win over the zeros. The team name matters too, since
 * the component takes a team's name from its first player.
 */
const player = (playerName: string, figures: Partial<TeamOverviewViewModel> = {}, teamName = 'Alba Nord') =>
  ({ ...noFigures, playerName, teamName, ...figures }) as TeamOverviewViewModel;

/**
 * The 3725 seconds appear as 62:05 and the 37.5 as 38%.
 */
const keeper = player('1 - Eva - gk', {
  ...{ totalMinutes: 3725, goalsReceived: 5, saves: 3, percentageEfficiencyPossEvent: -100 },
  percentageShotEfficiency: 37.5,
});
/**
 * Both have played 65 seconds, so their order in the result shows that a tie keeps the order of
 * the input.
 */
const shooters = [
  player('7 - Ana - lw', { totalMinutes: 65, goals: 4, percentageShotEfficiency: 50, playerScore: 12.34 }),
  player('9 - Ida - rw', { totalMinutes: 65, goals: 1, percentageEfficiencyPossEvent: 42.6, playerScore: 7 }),
];

function createTab({ isMobileDevice = false, gameMode = 'COMPLETE_MODE' } = {}) {
  // Only what the component reads from the core. The added "!" tells texts translated by this
  // service from those of the TranslateService.
  const core = {
    isMobileDevice,
    gameService: { gameMode$: new BehaviorSubject(gameMode) },
    i18nService: { tg: (text: string) => Promise.resolve(`${text}!`) },
  };
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular(),
      provideTranslateService({ lang: 'es' }),
      { provide: CoreService, useValue: core },
      { provide: Logger, useValue: { debug: () => undefined } },
    ],
  });
  // Just one label is translated; the other tabs show their key, which is why tests choose them by
  // the English name.
  TestBed.inject(TranslateService).setTranslation('es', { 'Player Events Table': 'Acciones por jugador' });
  const fixture = TestBed.createComponent(TeamStatsComponent);
  const element = fixture.nativeElement as HTMLElement;
  // Goes through setInput because that makes ngOnChanges run, where players are sorted and maxima
  // found. A plain assignment to the instance would skip both.
  const set = (values: Partial<TeamStatsComponent>) => {
    for (const [name, value] of Object.entries(values)) fixture.componentRef.setInput(name, value);
    fixture.detectChanges();
  };
  set({
    homeTeamOverStats: [...shooters, keeper],
    visitorTeamOverStats: [player('3 - Lea - cb', { goals: 2 }, 'Costa Verde')],
  });
  return {
    element,
    set,
    choose: async (label: string) => {
      const tab = [...element.querySelectorAll<HTMLElement>('[role=tab]')].find(
        (own) => own.textContent.trim() === label,
      );
      tab!.click();
      // The first pass renders the chosen table and lets it subscribe to its rows, whenStable
      // waits for the promises behind them, and the second pass draws what arrived.
      fixture.detectChanges();
      await fixture.whenStable();
      fixture.detectChanges();
    },
    showAllColumns: () => {
      const event = new CustomEvent('ionChange', { detail: { checked: true } });
      element.querySelector('ion-toggle')!.dispatchEvent(event);
      fixture.detectChanges();
    },
    lines: () =>
      [...element.querySelectorAll('tbody tr')].map((row) =>
        [...(row as HTMLTableRowElement).cells].map((cell) => cell.textContent.trim()).join('|'),
      ),
    /** Lengths of a row's bars by column; columns without one are left out. */
    bars: (row: number) =>
      Object.fromEntries(
        [...element.querySelectorAll<HTMLTableRowElement>('tbody tr')[row].cells].flatMap((cell, column) => {
          const bar = cell.querySelector<HTMLElement>('.bar div');
          // A cell without a bar vanishes from the result, while a bar of no length stays as "0%".
          // The tests rely on that difference.
          return bar ? [[column, bar.style.width]] : [];
        }),
      ),
    width: () => element.querySelectorAll('thead th').length,
  };
}

describe('TeamStatsComponent', () => {
  it('shows who played most first, with goalkeepers judged by their saves', () => {
    // Eva is handed over last but has played longest, so she comes first.
    expect(createTab().lines()).toEqual([
      '1 - Eva - gk|0|0|62:05|0|0|5|3|0|0|0%|n/a|38% [Gk Saving]|0',
      '7 - Ana - lw|0|0|01:05|4|0|n/a|n/a|0|0|0%|0%|50%|12.3',
      '9 - Ida - rw|0|0|01:05|1|0|n/a|n/a|0|0|0%|43%|0%|7',
    ]);
  });

  it("compares each figure with the team's best, and shows no bar where the figure doesn't count", async () => {
    const { bars, choose } = createTab();
    // Columns in which the whole team has 0. Dividing by that maximum gives NaN, which has to end
    // as an empty bar.
    const none = { 1: '0%', 2: '0%', 5: '0%', 8: '0%', 9: '0%', 10: '0%' };
    expect(bars(0)).toEqual({ ...none, 4: '0%', 6: '100%', 7: '100%' });
    expect(bars(1)).toEqual({ ...none, 4: '100%', 11: '0%', 12: '100%' });
    // Ida's 1 goal against Ana's 4 gives 25%, and her 42.6 is the team's best efficiency, hence
    // 100%.
    expect(bars(2)).toEqual({ ...none, 4: '25%', 11: '100%', 12: '0%' });
    await choose('Costa Verde');
    expect(bars(0)).toMatchObject({ 4: '100%' });
  });

  it('knows neither time played nor possessions of a lite game', async () => {
    const { width, choose } = createTab({ gameMode: 'LITE_MODE' });
    // Two columns fewer than the 14 of a complete game.
    expect(width()).toBe(12);
    await choose('Acciones por jugador');
    expect(width()).toBe(19);
  });

  it('begins with few columns on a phone, and again with each other table', async () => {
    const { width, choose, showAllColumns, element } = createTab({ isMobileDevice: true });
    expect(width()).toBe(4);
    showAllColumns();
    expect(width()).toBe(14);
    await choose('Costa Verde');
    // Another team keeps the columns that were opened; only another table closes them again.
    expect(width()).toBe(14);
    await choose('Acciones por jugador');
    expect(width()).toBe(3);
    await choose('Team Events Table');
    expect(element.querySelector('ion-toggle')).toBeNull();
  });

  it('leaves events that never happened to a player empty, and shows a total of 0', async () => {
    const { set, lines, choose } = createTab();
    const events = { playerName: 'Ana', totalMinutes: 65, attackFaultProvoke: 2, attackFaultCommit: 0, shotBlocked: 1 };
    const totals = { totalAttackFaultProvoke: 0, totalAttackFaultCommit: 3 } as TeamEventCounters;
    set({
      homePlayerEventsTbl$: new BehaviorSubject([events as IndividualStatsEventRow]),
      homeTeamEventCounters: totals,
    });
    await choose('Acciones por jugador');
    // Sixteen empty cells lie between the 2 and the 1. The fault count of 0 is among them, just
    // like events that the row doesn't mention at all.
    expect(lines()).toEqual([`Ana|01:05|2|${'|'.repeat(16)}1`]);
    await choose('Team Events Table');
    expect([lines()[0], lines()[9]]).toEqual(['Attack Fault Provoke!|0', 'Attack Fault Commit!|3']);
  });
});
