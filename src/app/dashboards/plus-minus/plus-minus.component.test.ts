/*
 * Drives the plus-minus page through its public methods, with the real dashboards service over
 * HTTP answers made up here. An interceptor picks an answer by the last part of the address and
 * notes the games asked for. Both tests build a page, choose a team and then line-ups, and compare
 * figures that can be worked out from the players below.
 */
import { HttpResponse, provideHttpClient, withInterceptors } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject, of, throwError } from 'rxjs';
import type { AccountEquipo } from '../../api/model/account.model';
import { fakeCore } from '../../core/core.fixture';
import { CoreService } from '../../core/core.service';
import { Logger } from '../../core/logger';
import { DashboardsService } from '../../stats-data/dashboards.service';
import { playerWith, teamWith } from '../../stats-data/statistics.fixture';
import { PlusMinusComponent } from './plus-minus.component';

const inDefense = (received: string, possessions: string) => ({
  totalDefenseReceivedGoalsFastBreak: received,
  totalDefensePossCounterGoal: possessions,
});
const ana = playerWith({
  ...{ playerId: 1, playerName: 'Ana', playerBackNumber: '07', totalPossessions: '40', totalGoals: '20' },
  ...{ ...inDefense('19', '38'), totalLostBalls: '6', totalFailedShotsFastBreak: '10' },
});
const eva = playerWith({
  ...{ playerId: 2, playerName: 'Eva', totalPossessions: '30', totalGoals: '12' },
  ...{ ...inDefense('14', '31'), totalLostBalls: '4', totalFailedShotsOffensePositional: '9' },
});
const ida = playerWith({ playerId: 3, playerName: 'Ida', totalPossessions: '630', totalGoals: '9' });
/**
 * The offset of 10 keeps the day at two digits: game 1 is from the 11th, game 8 from the 18th, so
 * a higher id means a newer game.
 */
const game = (gameId: number) => ({ gameId, homeTeam: 'A', visitorTeam: 'B', date: `2026-01-${10 + gameId}` });

async function createPage() {
  // Looked up when a request comes in, so a test that deletes an entry makes the next such request
  // fail.
  const answers: Record<string, unknown> = {
    teams: [{ id: 1, name: 'Alba Nord' }],
    games: [1, 2, 3, 4, 5, 6, 7, 8].map(game),
    multiteamstotal: [teamWith({ totalGoals: '41', totalPossessions: '120' })],
    multiplayertotal: [ana, eva, ida],
  };
  const asked: string[] = [];
  const selectedAccountEquipo$ = new BehaviorSubject<AccountEquipo | null>({ id: 5 } as AccountEquipo);
  // The dismissal stays pending, so nothing that waits for a toast to close goes on during a test.
  const toast = { present: async () => undefined, onDidDismiss: () => new Promise<void>(() => undefined) };
  const core = fakeCore({
    accountEquipoService: { selectedAccountEquipo$ },
    storageService: { getAccessTokenAsObject: async () => ({ sub: 7 }) },
    sessionService: { session: 1 },
    loadingService: {},
    toastCtrl: { create: async () => toast },
    trans: { instant: (text: string) => text },
  });
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular(),
      provideTranslateService({}),
      provideHttpClient(
        withInterceptors([
          ({ url, params }) => {
            const body = answers[url.split('/').at(-1)!];
            asked.push(params.get('gameIds') ?? '');
            return body ? of(new HttpResponse({ body })) : throwError(() => new Error('No answer'));
          },
        ]),
      ),
      { provide: CoreService, useValue: core },
      { provide: Logger, useValue: { debug() {}, error() {} } },
    ],
  });
  const service = TestBed.inject(DashboardsService);
  // Service and core refer to one another, so the circle is closed by hand before the page is
  // created.
  service.initCore(core);
  Object.assign(core, { dashboardsService: service });
  const fixture = TestBed.createComponent(PlusMinusComponent);
  const page = fixture.componentInstance;
  fixture.detectChanges();
  await fixture.whenStable();
  return { answers, asked, fixture, page, element: fixture.nativeElement as HTMLElement };
}

it('compares two line-ups over the six newest games', async () => {
  const { asked, fixture, page, element } = await createPage();
  expect([page.teamOptions.length, element.querySelector('.body')]).toEqual([1, null]);
  await page.teamChange(1);
  // The answer lists the games oldest first, so this also proves that they are turned round before
  // six are taken.
  expect(asked.at(-1)).toBe('8,7,6,5,4,3');
  expect(page.playerPlusMinusViewModel[0].map(({ jerseyNumber }) => jerseyNumber)[0]).toBe(7);
  // Ida's 9 goals are weighed with the team's 120 possessions and the players' 700, which are 40 +
  // 30 + 630.
  expect(page.playerPlusMinusViewModel[0][2].eff).toBeCloseTo(7.5);

  const [first, second] = page.combinations;
  page.onSelectPlayer(first, 0, 1);
  // Place 3 leaves a gap after place 0, and gaps must not count.
  page.onSelectPlayer(first, 3, 2);
  // Ana and Eva together: 40 + 30 possessions, 32 goals of 70, 33 received of 69, 32 goals of 51
  // shots, 10 lost balls of 70.
  expect(first.figures).toEqual(['70', '45.7%', '47.8%', '62.7%', '14.3%']);
  page.onSelectPlayer(second, 0, 1);
  page.onSelectPlayer(second, 1, 1);
  expect(second.figures.slice(0, 2)).toEqual(['80', '50.0%']);
  fixture.changeDetectorRef.markForCheck();
  fixture.detectChanges();
  expect(element.textContent).toContain('45.7%');

  // A line-up that was emptied again shows zeros, unlike a fresh one, which has no figures at all.
  page.onSelectPlayer(second, 0, null);
  page.onSelectPlayer(second, 1, null);
  expect(second.figures).toEqual(['0', '0.0%', '0.0%', '0.0%', '0.0%']);
});

it('keeps nobody of the former team when its own figures fail', async () => {
  const { answers, page } = await createPage();
  await page.teamChange(1);
  page.onSelectPlayer(page.combinations[0], 0, 1);
  // Team 2 gets its games but no players, so whatever remained would be from team 1.
  delete answers['multiplayertotal'];
  await page.teamChange(2);
  expect([page.players, page.combinations[0].figures]).toEqual([[], []]);
  delete answers['games'];
  await page.teamChange(1);
  expect([page.players, page.seasons, page.teamEfficiencyModel.eff]).toEqual([[], [], 0]);
});
