/*
 * Opens the statistics of a played demo game and checks which tabs appear, and that a chosen
 * player outlasts a recount. `openStats` feeds the game into real consumers, provides them as the
 * core service and returns the handles for the tests, among them `replay`, which counts the same
 * game again. Most tab contents are taken out of the component's imports; the tab strip, the
 * drop-down and the individual tab stay real.
 */
import { CUSTOM_ELEMENTS_SCHEMA } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { provideIonicAngular } from '@ionic/angular';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject } from 'rxjs';
import { CoreService } from '../../core/core.service';
import { Logger } from '../../core/logger';
import { Consumers } from '../../stats-consumers/consumers.fixture';
import { GameSeedService } from '../../stats-consumers/game-seed.service';
import { playDemoGame } from '../../stats-library/demo-game';
import { ShotsStatsComponent } from '../../stats-views/shots/shots-stats/shots-stats.component';
import { GameSystemStatsContainerComponent } from '../../stats-views/game-systems/game-system-stats-container.component';
import { HistoricPlayByPlayComponent } from '../../stats-views/play-by-play/historic/historic-play-by-play.component';
import { IndividualStatsComponent } from '../individual-tab/individual-stats.component';
import { OverviewStatsComponent } from '../overview-tab/overview-stats.component';
import { TeamStatsComponent } from '../team-tab/team-stats.component';
import { TimelineStatsComponent } from '../timeline-tab/timeline-stats.component';
import { AdvancedStatsComponent } from './advanced-stats.component';

// Never reports a size. It has just these two methods, so a component that calls `unobserve` would
// fail here.
vi.stubGlobal(
  'ResizeObserver',
  class {
    observe() {}
    disconnect() {}
  },
);

/**
 * Played once for the whole file; each `openStats` counts these records with consumers of its own.
 */
const { game, playByPlay, playTime } = playDemoGame();

function openStats(inputs: Record<string, unknown> = {}, grants: string[] = []) {
  const consumers = new Consumers();
  const gameSeedService = new GameSeedService();
  // The players are seeded before the records are fed, at the start and at each recount alike.
  const replay = () => {
    gameSeedService.init(game.home.name, game.visitor.name, game.home.players, game.visitor.players);
    consumers.start(game, playTime, false).feed(playByPlay);
  };
  replay();
  // `Object.assign` extends `consumers` itself, so `core` is the same object and a later `replay`
  // reaches what the component shows.
  const core = Object.assign(consumers, {
    gameSeedService,
    isMobileDevice: false,
    userService: { checkForGrant: (grant: string) => grants.includes(grant) },
  });
  Object.assign(core.gameService, { gameMode$: new BehaviorSubject('COMPLETE_MODE') });
  // Choosing a player also reaches the play time service through the individual helper; here those
  // calls do nothing.
  Object.assign(core.playTimeService, { selectEventsForPlayer() {}, deSelectPlayer() {} });
  // The tags of the removed components remain in the template. The schema lets Angular accept them
  // as custom elements.
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular(),
      provideTranslateService({}),
      { provide: CoreService, useValue: core },
      { provide: Logger, useValue: { debug() {} } },
    ],
  }).overrideComponent(AdvancedStatsComponent, {
    remove: {
      imports: [
        GameSystemStatsContainerComponent,
        HistoricPlayByPlayComponent,
        OverviewStatsComponent,
        ShotsStatsComponent,
        TeamStatsComponent,
        TimelineStatsComponent,
      ],
    },
    add: { schemas: [CUSTOM_ELEMENTS_SCHEMA] },
  });
  const fixture = TestBed.createComponent(AdvancedStatsComponent);
  // Set before the first change detection, so that the first list of tabs already reflects them.
  // With no inputs `ngOnChanges` doesn't run, which puts `ngOnInit` to the test.
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  fixture.autoDetectChanges();
  return { core, fixture, stats: fixture.componentInstance, element: fixture.nativeElement as HTMLElement, replay };
}

/**
 * An id is enough, since the component's class only asks whether there is a game.
 */
const stored = { game: { id: 1 } };

// Each row gives a name, the inputs, the grants and the expected tabs. The tabs are split at
// spaces, so a space inside a name is written as a hyphen: 'Game System' becomes 'Game-System'.
it.each([
  ['a stored game', stored, ['manage_teams'], 'OVERVIEW TEAM TIMELINE SHOTS INDIVIDUAL Game-System Play-By-Play'],
  ['a stored game, without the grant', stored, [], 'OVERVIEW TEAM TIMELINE SHOTS INDIVIDUAL Game-System'],
  ['the running game', {}, ['manage_teams'], 'SHOTS INDIVIDUAL Game-System'],
  ['a share link', { ...stored, isPublic: true }, ['manage_teams'], 'SHOTS INDIVIDUAL'],
])('%s: the tabs that are there, the first one open', async (_, inputs, grants, expected) => {
  const { core, element, fixture, stats } = openStats(inputs, grants);
  await fixture.whenStable();
  const texts = (selector: string) =>
    [...element.querySelectorAll(selector)].map(({ textContent }) => textContent.trim().replaceAll(' ', '-'));
  const tabs = expected.split(' ');
  expect(texts('[role=tab]')).toEqual(tabs);
  expect(texts('[role=tab][aria-selected=true]')).toEqual([tabs[0]]);
  expect(texts('ng-select .ng-value')).toEqual([tabs[0]]);
  // The active tab has to hold its content and nothing else.
  expect(element.querySelector('app-custom-tab.is-active')!.children).toHaveLength(1);

  // Changed after rendering: `choices` asks for the device on each read and needs no new
  // detection. The brackets reach the protected getter.
  core.isMobileDevice = true;
  expect(stats['choices'].map((tab) => tab.replaceAll(' ', '-'))).toEqual(tabs.filter((tab) => tab !== 'TIMELINE'));
});

it('a player stays chosen with all his lists when the game is counted anew', async () => {
  const { fixture, replay, stats } = openStats({ ...stored, isPublic: true });
  stats.selectedTab = 'INDIVIDUAL';
  // `selectedTab` was set from outside, so Angular has to be told to look at the component again.
  fixture.changeDetectorRef.markForCheck();
  await fixture.whenStable();
  const tab: IndividualStatsComponent = fixture.debugElement.query(
    By.directive(IndividualStatsComponent),
  ).componentInstance;
  // The scorer of a goal is sure to have an entry in his lists.
  const scorer = playByPlay.find(({ event }) => event === 'GOAL')!.offensePlayer!;
  const lists = () => [tab.selectedPlayerEventList, tab.selectedPlayerGoalCounters];
  // Inside Angular's zone, so that change detection follows the work before the test goes on.
  const inApp = async (work: () => void) => {
    fixture.ngZone!.run(work);
    await fixture.whenStable();
  };
  // The model is set first because the handler takes no argument.
  await inApp(() => {
    tab.selectedPlayer = scorer.id;
    tab.onPlayerSelectChange();
  });
  // A copy, because a recount may change the same lists in place, and they would then be compared
  // with themselves.
  const before = structuredClone(lists());
  // Otherwise two empty lists would pass as a kept choice.
  expect(before[0]).not.toEqual([]);

  await inApp(replay);
  expect(tab.selectedPlayer).toBe(scorer.id);
  expect(structuredClone(lists())).toEqual(before);
});
