/*
 * Runs the detail page with its real form against a faked core whose teams arrive after the page
 * is drawn. `read` plays an arrival: it adds a team to `cached` and announces it on `teams$`,
 * whereupon the page calls `findTeamByTeamId`, which puts a copy on `team$`. The test follows the
 * name field through two arrivals, then examines the change handed over for saving.
 */
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { ActivatedRoute } from '@angular/router';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject } from 'rxjs';
import type { Player, Team } from '../../accounts/team.model';
import { fakeCore } from '../../core/core.fixture';
import { CoreService } from '../../core/core.service';
import { Logger } from '../../core/logger';
import { TeamDetailFormComponent } from './team-detail-form.component';
import { TeamDetailPageComponent } from './team-detail-page.component';

it('waits for a team that is read late, keeps what the coach types, and saves nothing else', async () => {
  const team = (teamname: string) =>
    ({ internalTeamId: 7, accountEquipoId: '5', teamname, players: [] }) as never as Team;
  const cached: Team[] = [];
  const team$ = new BehaviorSubject<Partial<Team> | null>(null);
  const teams$ = new BehaviorSubject(cached);
  // Records its arguments without running the callback; the test calls that itself at the end.
  const changeTeam = vi.fn(async (_id: number, _change: (stored: Team) => Team) => true);
  const core = fakeCore({
    accountEquipoService: { selectedAccountEquipo$: new BehaviorSubject({ id: 5 }) },
    basicDataService: { countries: [], divisions: [], genders: [] },
    teamService: {
      team$,
      teams$,
      changeTeam,
      getTeamByTeamId: () => cached.at(-1),
      findTeamByTeamId: () => team$.next({ ...cached.at(-1) }),
    },
    userService: { checkForGrant: () => true },
  });
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService({}),
      { provide: ActivatedRoute, useValue: {} },
      { provide: CoreService, useValue: core },
      { provide: Logger, useValue: { debug() {} } },
    ],
  });
  const page = TestBed.createComponent(TeamDetailPageComponent);
  // Set before the first detection, because `ngOnInit` reads it there. With an id given, the empty
  // `ActivatedRoute` isn't asked for one.
  page.componentRef.setInput('teamId', 7);
  page.detectChanges();
  const form: TeamDetailFormComponent = page.debugElement.query(
    By.directive(TeamDetailFormComponent),
  ).componentInstance;
  const { nameFc } = form['form'].controls;
  const read = (teamname: string) => {
    cached.push(team(teamname));
    teams$.next(cached);
    page.detectChanges();
  };
  expect(nameFc.value).toBe('');
  read('Alba Nord');
  expect(nameFc.value).toBe('Alba Nord');
  nameFc.setValue('Alba Sud');
  // Both subscriptions of the page ended with the first matching team, so this arrival must not
  // reach the form.
  read('Alba Nord');
  expect(nameFc.value).toBe('Alba Sud');

  form['onCreateOrUpdateTeam']();
  // No waiting is needed: the emitter and the page's handler run synchronously as far as this
  // call.
  const [[id, change]] = changeTeam.mock.calls;
  // Differs from the opened team in name, picture and players. The typed name must win, while
  // picture and players stay as stored.
  const stored = { ...team('Alba Este'), shieldUrl: 'new.png', players: [{ id: 1 }] as Player[] };
  expect([id, change(stored)]).toMatchObject([7, { ...stored, teamname: 'Alba Sud' }]);
});
