/*
 * Drives the individual tab by its inputs and its player choice, and reads the outcome from the
 * rendered tables and from the ids it announces. The core service is reduced to the game mode and
 * the device flag, since the mode decides which figures appear. Announcements arrive in a
 * microtask, so the tests await each change of inputs before they look.
 */
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject } from 'rxjs';
import { CoreService } from '../../core/core.service';
import { Logger } from '../../core/logger';
import type { PlayerEventEntry } from '../../stats-consumers/player-event-entry.model';
import { eventTimeText } from './individual-columns';
import { IndividualStatsComponent } from './individual-stats.component';

/**
 * Eva has no back number, so her label goes without one.
 */
const players = [
  { id: 7, name: 'Ana', backNumber: 4, position: 'lw' as const, teamName: 'Alba Nord' },
  { id: 8, name: 'Eva', backNumber: null, position: 'gk' as const, teamName: 'Costa Verde' },
];
/**
 * The first two are left out of a lite game. The time is printed as minutes and seconds, the score
 * with one decimal.
 */
const kpiModel = [
  { kpiName: 'Time Played', kpi: 3725 },
  { kpiName: 'Possessions', kpi: 40 },
  { kpiName: 'Possession Events', kpi: 7 },
  { kpiName: 'Player Score', kpi: -3.25 },
];
const everybody = {
  players,
  individualStatsGoalsModelList: [
    { playerId: 7, goalModel: [{ phase: 'Total', goal: 3, failedShots: 2, saves: 0 }] },
    { playerId: 8, goalModel: [{ phase: 'Total', goal: 0, failedShots: 0, saves: 9 }] },
  ],
  individualStatsKpiModeList: [{ playerId: 7, kpiModel }],
  individualStatsModel1: [{ playerId: 7, min2: 1, yellowCard: 0, redCard: 0, blueCard: 0 }],
};

/**
 * The mode sits in a BehaviorSubject because the component reads its current value without
 * subscribing.
 */
function createTab(gameMode = 'COMPLETE_MODE') {
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular(),
      provideTranslateService({}),
      {
        provide: CoreService,
        useValue: { isMobileDevice: false, gameService: { gameMode$: new BehaviorSubject(gameMode) } },
      },
      { provide: Logger, useValue: { debug: () => undefined } },
    ],
  });
  const fixture = TestBed.createComponent(IndividualStatsComponent);
  const announced: (number | null)[] = [];
  // Subscribed before any input is set, so the null announced by ngOnInit is caught as well.
  fixture.componentInstance.playerSelected$.subscribe((id) => announced.push(id));
  const set = async (values: Record<string, unknown>) => {
    for (const [name, value] of Object.entries(values)) fixture.componentRef.setInput(name, value);
    await fixture.whenStable();
    fixture.detectChanges();
  };
  // The player is assigned before the change is reported, since the handler emits whoever is
  // selected at that moment. The component is OnPush, so a change made from outside must be marked
  // for check.
  const choose = (id: number | null) => {
    fixture.componentInstance.selectedPlayer = id;
    fixture.componentInstance.onPlayerSelectChange();
    fixture.changeDetectorRef.markForCheck();
    fixture.detectChanges();
  };
  // One array for each table and one string for each body row, its cells joined by a bar; a table
  // without rows gives an empty array.
  const tables = () =>
    [...(fixture.nativeElement as HTMLElement).querySelectorAll('app-stats-table')].map((table) =>
      [...table.querySelectorAll('tbody tr')].map((row) =>
        [...row.children].map((cell) => cell.textContent.trim()).join('|'),
      ),
    );
  return { tab: fixture.componentInstance, set, choose, tables, announced };
}

describe('IndividualStatsComponent', () => {
  it('shows the chosen player, and keeps him while the game is counted anew', async () => {
    const { tab, set, choose, tables, announced } = createTab();
    await set(everybody);
    expect(tab['options'].map(({ label }) => label)).toEqual(['Alba Nord - 4: Ana - lw', 'Costa Verde - Eva - gk']);
    // All five tables are there from the start, empty until somebody is chosen.
    expect(tables()).toEqual([[], [], [], [], []]);
    expect(announced).toEqual([null]);

    choose(7);
    const figures = [
      ['Total|3|2|0'],
      ['Time Played|62:05', 'Possessions|40', 'Possession Events|7', 'Player Score|-3.3'],
      ['1|0|0|0'],
      [],
      [],
    ];
    expect(tables()).toEqual(figures);
    // The setters ignore empty lists and null, so the figures stay.
    await set({ individualStatsGoalsModelList: [], individualStatsKpiModeList: [], individualStatsModel1: null });
    expect(tables()).toEqual(figures);

    // A new array with the same players makes the tab announce the chosen one again, hence the
    // second 7.
    await set({ players: [...players] });
    expect(announced).toEqual([null, 7, 7]);
    // Player 7 is gone from the list, so the choice falls back to null, which is announced and
    // empties the tables.
    await set({ players: players.slice(1) });
    expect(announced).toEqual([null, 7, 7, null]);
    expect(tables()).toEqual([[], [], [], [], []]);
  });

  it('knows neither time nor possessions of a lite game', async () => {
    const { set, choose, tables } = createTab('LITE_MODE');
    await set(everybody);
    choose(7);
    // Index 1 is the table of general figures.
    expect(tables()[1]).toEqual(['Possession Events|7', 'Player Score|-3.3']);
  });

  it('tells when an event happened', () => {
    // The date is built from local parts, month 2 being March, so the wall clock reads 18:42:10
    // whatever the zone of the machine.
    const eventTime: PlayerEventEntry['eventTime'] = {
      ...{ halftime: 'T1', secondsSinceStartOfGame: 307, minutesSinceHalftime: 5, secondsSinceHalftime: 7 },
      timestamp: new Date(2025, 2, 8, 18, 42, 10).toISOString(),
    };
    expect(eventTimeText(eventTime)).toBe('T1-05 :07 -18:42:10');
  });
});
