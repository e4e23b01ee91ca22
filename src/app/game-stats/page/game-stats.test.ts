import { CUSTOM_ELEMENTS_SCHEMA } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject } from 'rxjs';
import { CoreService } from '../../core/core.service';
import { PlayersService } from '../../my-team/players.service';
import { Consumers } from '../../stats-consumers/consumers.fixture';
import { playDemoGame } from '../../stats-library/demo-game';
import { AdvancedStatsComponent } from '../advanced/advanced-stats.component';
import { QuickStatsTeamTeamStatsComponent } from '../../stats-views/quick/quick-stats-team-team-stats/quick-stats-team-team-stats.component';
import { QuickStatsTeamComponent } from '../../stats-views/quick/quick-stats-team/quick-stats-team.component';
import { QuickStatsComponent } from '../../stats-views/quick/quick-stats/quick-stats.component';
import { GameStatsComponent } from './game-stats.component';

/**
 * Played once for all tests here, so none of them may change the game.
 */
const { game, playTime } = playDemoGame();
/**
 * The order counts: slice(0, 4) below drops 'scouting', the last one.
 */
const ALL = ['view_game', 'create_game', 'dashboard', 'manage_teams', 'scouting'];

/**
 * No id means the running game. With null for the grants nobody is signed in: the selected account
 * is null and each check of a grant fails.
 */
function openPage(id: string | null, grants: string[] | null) {
  // The started consumers become the core themselves, with the few services added that the page
  // needs besides them.
  const core = Object.assign(new Consumers().start(game, playTime, false), {
    accountEquipoService: { selectedAccountEquipo$: new BehaviorSubject(grants && { id: 7, grants }) },
    isMobileDevice: false,
    userService: { checkForGrant: (grant: string) => grants?.includes(grant) ?? false },
  });
  // A Map is enough for the route, since the page only calls get on it. The children's imports are
  // removed and the schema lets their unknown tags pass, so that none of them has to be set up.
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular(),
      provideTranslateService({}),
      { provide: ActivatedRoute, useValue: { snapshot: { paramMap: new Map(id ? [['id', id]] : []) } } },
      { provide: CoreService, useValue: core },
      { provide: PlayersService, useValue: { getMyTeamFoldersData: async () => undefined } },
    ],
  }).overrideComponent(GameStatsComponent, {
    remove: {
      imports: [AdvancedStatsComponent, QuickStatsComponent, QuickStatsTeamComponent, QuickStatsTeamTeamStatsComponent],
    },
    add: { schemas: [CUSTOM_ELEMENTS_SCHEMA] },
  });
  const fixture = TestBed.createComponent(GameStatsComponent);
  fixture.autoDetectChanges();
  return { fixture, element: fixture.nativeElement as HTMLElement };
}

// MATCH REPORT goes with 'scouting' and an id in the route. The download of scores needs neither
// of them, but is gone when the grants for the teams are. The PDF is there for everybody, hence
// the fixed first entry.
it.each([
  ['a stored game', '1', ALL, ['MATCH REPORT', 'Download Player Score']],
  ['the running game', null, ALL, ['Download Player Score']],
  ['without scouting', '1', ALL.slice(0, 4), ['Download Player Score']],
  ['without the teams', '1', ['view_game', 'scouting'], ['MATCH REPORT']],
  ['a guest', null, null, []],
])('%s: what may be done', (_, id, grants, expected) => {
  const { element } = openPage(id, grants);
  const buttons = [...element.querySelectorAll('.controls ion-button')].map(({ textContent }) => textContent.trim());
  expect(buttons).toEqual(['DOWNLOAD PDF', ...expected]);
});

it('comes back from the advanced statistics to the overview', async () => {
  const { element, fixture } = openPage('1', ALL);
  const press = async (label: string) => {
    // Looked up on each press, because the inner strip is created anew with its tab.
    const tabs = [...element.querySelectorAll<HTMLElement>('[role=tab]')];
    tabs.find(({ textContent }) => textContent.trim() === label)!.click();
    await fixture.whenStable();
  };
  // Names the views that are in the page now, so a view that failed to close would show up as a
  // second entry.
  const views = () =>
    ['app-quick-stats', 'app-quick-stats-team', 'app-advanced-stats'].filter((view) => element.querySelector(view));
  expect(views()).toEqual(['app-quick-stats']);
  await press(game.visitor.name);
  expect(views()).toEqual(['app-quick-stats-team']);
  await press('ADVANCED STATS');
  expect(views()).toEqual(['app-advanced-stats']);
  await press('QUICK STATS');
  expect(views()).toEqual(['app-quick-stats']);
  // Two tabs are selected at a time, the main one and then the inner one. Index 1 is the inner
  // one, which must have gone back from the visitor's tab to its first.
  expect(element.querySelectorAll('[role=tab][aria-selected=true]')[1].textContent.trim()).toBe('OVERVIEW');
});
