/*
 * Exercises Game3Page as a class, without its own template, against hand-made services that write
 * what they are asked into one shared list. Stopped clocks, shown popovers, toasts and events all
 * land there, so comparing that list checks the order across services. The page is built by
 * `openPage`, which registers the fakes before anything is injected, and a test then calls the
 * page's handlers or pushes states through the fake dispatcher. One test renders two panels as
 * well, to click on real buttons.
 */
import { ApplicationRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { PopoverController } from '@ionic/angular';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject } from 'rxjs';
import type { GameType } from '../../api/model/game.model';
import { TeamService } from '../../accounts/team.service';
import { fakeCore } from '../../core/core.fixture';
import { CoreService } from '../../core/core.service';
import { Logger } from '../../core/logger';
import { dialogs } from '../../core/openers';
import { startOfHalf } from '../../game-engine/clock/timer.model';
import { createPlayer } from '../../game-engine/engines/team.fixture';
import type { CommandUiEvent, SelectionUiEvent } from '../../game-engine/ui-event.model';
import type { GamePlayerModel } from '../../stats-library';
import { ActionService } from '../action.service';
import { EventButtonsComponent } from './event-buttons.component';
import { Game3Page } from './game3.page';
import { TrackedTeamComponent } from './tracked-team.component';

/** The page without its screen. Notes in `steps` what it asks of the services. */
function openPage(gameType: GameType = 'COMPLETE_MODE', { isBegun = false } = {}) {
  // The fakes hold this very array, so a test that wants to forget earlier steps empties it with
  // `steps.length = 0`; a new array would no longer be written to.
  const steps: string[] = [];
  // Events that follow a selection are kept whole here, for the tests that look at their payload.
  // The selection itself does not come here, so `events[0]` is the first thing done with the
  // selected player.
  const events: CommandUiEvent[] = [];
  // Gives back a function, so the step is written when the service is called and not while the
  // fakes are built. `void` drops the new length that `push` returns.
  const note = (step: string) => () => void steps.push(step);
  const dispatcher = {
    prepareGoalPopover: note('popover built'),
    playerSelectEvent: undefined as SelectionUiEvent | undefined,
    eventSlots: events,
    uiEventState$: new BehaviorSubject('INITIAL'),
    // Keeps the selection as the handlers expect to find it: `PLAYER_DESELECTED_LITE` contains
    // `_DESELECTED` and clears it, `PLAYER_SELECTED` does not and is stored.
    pushEventSlot0: (event: SelectionUiEvent) => {
      steps.push(`first ${event.eventType}`);
      dispatcher.playerSelectEvent = event.eventType.includes('_DESELECTED') ? undefined : event;
    },
    // Leaves `playerSelectEvent` alone, so in these tests a player stays selected after a swap. As
    // `eventSlots` is the same array as `events`, the page sees at once that an event is waiting.
    pushEventSlot: (event: CommandUiEvent) => {
      steps.push(event.eventType);
      events.push(event);
    },
    // Writes no step, so phases never show up in the expected lists.
    pushPhasesSlot: () => undefined,
    pushExtraTimeoutEventSlot: (event: CommandUiEvent) => {
      steps.push(event.eventType);
      events.push(event);
    },
  };
  // Only the home team has a stored colour. The visitors' lookup gives undefined, which is how the
  // first test reaches the fallback `primary`.
  const stored = new Map<string, unknown>([[TeamService.HOME_TEAM_KEY, { primaryColor: 'tertiary' }]]);
  const core = fakeCore({
    gameService: {
      gameMode$: new BehaviorSubject(gameType),
      applyTimeOut: note('box taken'),
      homeTimeOuts$: new BehaviorSubject(['open']),
      // A tap on HOME asks about the visitors' goal, so in lite games each field player of HOME
      // selected here brings up the question about the empty goal.
      visitorEmptyGoal: () => gameType === 'LITE_MODE',
    },
    handballTimerService: {
      gameCounter$: new BehaviorSubject({ ...startOfHalf('T2', 1805), minutes: 0, seconds: 5 }),
      gameEnded$: new BehaviorSubject(false),
      isFirstHalftimeNotStarted: !isBegun,
      interruptGame: note('clock stopped'),
      resetGame: note('clock reset'),
    },
    uiEventDispatcherService: dispatcher,
    actionService: new ActionService(),
    easyStatsService: { homeTeamCounters$: new BehaviorSubject([]), visitorTeamCounters$: new BehaviorSubject([]) },
    goalConsumerService: {},
    possessionsConsumerService: {
      homeTeamPossessionsCounter$: new BehaviorSubject(null),
      visitorTeamPossessionsCounter$: new BehaviorSubject(null),
    },
    teamOverviewSubConsumerService: {},
    eventBufferService: {},
    gameSystemService: { gameSystemSelected: [] as unknown[] },
    gameLoadingService: { dismiss: async () => void steps.push('overlay down') },
    storageService: { storage: { get: async (key: string) => stored.get(key) } },
    userService: { checkSwapFieldHalftime: () => undefined },
    popoverCtrl: {
      dropPrepared: note('popover gone'),
      // The name of the component is noted when the popover is presented, not when it is created.
      // One that is built but never shown leaves no trace in the list.
      create: async ({ component }: { component: { name: string } }) => ({
        // This popover never closes. A handler that waited for the answer instead of the showing
        // would hang, and the test awaiting it would time out.
        onDidDismiss: () => new Promise(() => undefined),
        present: async () => void steps.push(component.name),
      }),
    },
    toastCtrl: { create: async () => ({ present: async () => undefined }) },
    trans: { instant: (text: string) => void steps.push(text) },
  });
  // `dialogs` is one object for the whole module, so the openers are overwritten in place. The
  // classes need their names, since these are what the list of steps shows.
  Object.assign(dialogs, {
    emptyGoal: async () => class EmptyGoal {},
    endOfSuspension: async () => class EndOfSuspension {},
  });
  // Panels that inject PopoverController themselves get the same fake as the page has in its core,
  // so a single spy on `create` covers both.
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      { provide: CoreService, useValue: core },
      { provide: PopoverController, useValue: core.popoverCtrl },
      { provide: Logger, useValue: { debug: () => undefined } },
    ],
  });
  // The page calls `inject` in its field initialisers, which throws outside an injection context.
  const page = TestBed.runInInjectionContext(() => new Game3Page());
  // Builds a tap on a HOME player. What is given in `change` is spread last and wins over the
  // fixture's values.
  const tap = (letter: string, change: Partial<GamePlayerModel> = {}) =>
    ({ player: { ...createPlayer(letter), ...change }, teamMarker: 'HOME' }) as const;
  return { page, core, steps, events, dispatcher, tap };
}

// The clock is reset only for a first half that has not started, and after the overlay is gone.
// With `isBegun` the same opening must leave the time alone.
test.each([
  ['a game that has just been started', {}, 'overlay down, clock reset'],
  ['a game in hand', { isBegun: true }, 'overlay down'],
])('opens for %s', async (_, state, expected) => {
  const { page, steps } = openPage('COMPLETE_MODE', state);
  await page.ngOnInit();
  expect(steps.join(', ')).toBe(expected);
  expect([page.homeColor.value, page.visitorColor.value]).toEqual(['tertiary', 'primary']);
});

// The fake timers have to be in place before the page is built, or a timer started by its
// constructor would be a real one.
test('the popover of a shot is built once the selection shows, and goes with the page', () => {
  vi.useFakeTimers();
  const { steps, dispatcher } = openPage();
  vi.advanceTimersByTime(50);
  dispatcher.uiEventState$.next('EVENT_OPEN');
  // The wait counts from the event: 50 + 99 = 149 ms after opening there is still nothing, and the
  // next millisecond completes the 100 since `EVENT_OPEN`.
  vi.advanceTimersByTime(99);
  expect(steps).toEqual([]);
  vi.advanceTimersByTime(1);
  // Resetting the module destroys its injector, which stands in for leaving the page.
  TestBed.resetTestingModule();
  expect(steps).toEqual(['popover built', 'popover gone']);
  vi.useRealTimers();
});

// Three states lead to four drawings: `EVENT_OPEN` draws nothing, while each `EVENT_RESET` draws
// twice, the second time with `INITIAL`. That step back matters because Angular sets an input only
// when its value changes, so a second reset in a row would otherwise not reach the panels.
test('courts and panels hear of each end at once', () => {
  const { page, dispatcher } = openPage();
  const drawn: string[] = [];
  vi.spyOn(TestBed.inject(ApplicationRef), 'tick').mockImplementation(() => void drawn.push(page.uiEventState$.value));
  for (const state of ['EVENT_RESET', 'EVENT_OPEN', 'EVENT_RESET']) dispatcher.uiEventState$.next(state);
  expect(drawn).toEqual(['EVENT_RESET', 'INITIAL', 'EVENT_RESET', 'INITIAL']);
});

// The clock of the fixture stands 5 seconds into `T2`, at second 1805 of the game, and both
// figures must arrive in the event.
test('a tap on a player opens an action with its time, the next one swaps the two', () => {
  const { page, steps, dispatcher, events, tap } = openPage();
  page.onFieldPlayerSelected(tap('A'));
  expect(dispatcher.playerSelectEvent?.timestamp).toMatchObject({
    halftime: 'T2',
    secondsSinceHalftime: 5,
    minutesSinceHalftime: 0,
    secondsSinceStartOfGame: 1805,
  });
  // Since a selection exists now, this tap goes to `pushEventSlot`, and its payload carries the
  // second player, not the first.
  page.onFieldPlayerSelected(tap('B'));
  expect(steps).toEqual(['first PLAYER_SELECTED', 'PLAYER_SWAPPED']);
  expect(events[0].payload).toMatchObject({ playerModel: { name: 'B' }, teamMarker: 'HOME' });
});

// `new Date(0)` turns into the number 0, so a result above 0 can only be the time of the tap
// itself.
test('a tap before the clock is started has its own time of day, from which clips are reckoned', () => {
  const { page, core, dispatcher, tap } = openPage();
  core.handballTimerService.gameCounter$.next({ ...startOfHalf('T1'), wallClock: new Date(0) });
  page.onFieldPlayerSelected(tap('A'));
  expect(Number(dispatcher.playerSelectEvent?.timestamp.timestamp)).toBeGreaterThan(0);
});

// Each row gives the mode, the tap, the steps in order and a part of the payload. The order
// differs on purpose: provoked suspensions stop the clock before their popover is asked for, while
// a lite suspension is recorded first and stops it afterwards.
test.each<[GameType, (page: Game3Page) => void, string, object]>([
  [
    'COMPLETE_MODE',
    (page) => page.onActionButtonSelected('7M_PROVOKE'),
    'SHOW_DOUBLE_EVENT_POPUP',
    { requirePlayerSelect: false },
  ],
  [
    'COMPLETE_MODE',
    (page) => page.onActionButtonSelected('7M_PROVOKE_SUSPENSION'),
    'clock stopped, SHOW_DOUBLE_EVENT_POPUP',
    { requirePlayerSelect: true },
  ],
  [
    'LITE_MODE',
    (page) => page.onActionButtonSelected('2MIN_PROVOKE'),
    'clock stopped, SHOW_DOUBLE_EVENT_POPUP_LITE',
    { requirePlayerSelect: true },
  ],
  [
    'COMPLETE_MODE',
    (page) => page.onSuspensionSelected('YELLOW_CARD'),
    'SUSPENSION_EVENT_SELECTED',
    { suspensionSelected: 'YELLOW_CARD' },
  ],
  [
    'LITE_MODE',
    (page) => page.onSuspensionSelected('BLUE_CARD'),
    'SUSPENSION_EVENT_SELECTED_LITE, clock stopped',
    { suspensionSelected: 'BLUE_CARD' },
  ],
  ['LITE_MODE', (page) => page.onGoalPopupSelected('SAVE'), 'SHOW_GOAL_POPUP', { goalActionType: 'SAVE' }],
])('%s: what happened to the selected player (%#)', (gameType, act, expected, payload) => {
  const { page, steps, events, tap } = openPage(gameType);
  // Done once without a selection, where it must have no effect, and again below with one.
  act(page);
  expect(steps).toEqual([]);
  page.onFieldPlayerSelected(tap('A'));
  // Selecting the player has written a step of its own, which would spoil the comparison.
  steps.length = 0;
  act(page);
  expect(steps.join(', ')).toBe(expected);
  expect(events[0].payload).toMatchObject(payload);
  expect(events[0].payload).not.toHaveProperty('gameSystem');
});

// `GOAL` fills the event slot, and the two taps after it find it taken, so one event remains.
test('the second tap of a double tap asks for no second popover', () => {
  const { page, events, tap } = openPage();
  page.onFieldPlayerSelected(tap('A'));
  page.onGoalPopupSelected('GOAL');
  page.onGoalPopupSelected('SAVE');
  page.onActionButtonSelected('FOUL_RECEIVE');
  expect(events).toHaveLength(1);
});

test('what is tapped while the question about a lost ball is on its way does not end the action', () => {
  const { page, core, steps, tap } = openPage();
  page.onFieldPlayerSelected(tap('A'));
  // A click on a disabled button does nothing, so without this the list would stay empty for the
  // wrong reason.
  core.actionService.enableAllButtons();
  // A promise that never settles keeps the popover on its way for the rest of the test.
  vi.spyOn(core.popoverCtrl, 'create').mockReturnValue(new Promise(() => undefined));
  const [buttons, team] = [EventButtonsComponent, TrackedTeamComponent].map((component) => {
    const view = TestBed.createComponent<unknown>(component);
    view.componentRef.setInput('page', page);
    if (component === TrackedTeamComponent) view.componentRef.setInput('teamMarker', 'HOME');
    view.detectChanges();
    return view.nativeElement as HTMLElement;
  });
  const tapOn = (view: HTMLElement, button: string) => view.querySelector<HTMLElement>(button)!.click();
  steps.length = 0;
  tapOn(buttons, '.LOST_BALL_POPUP');
  tapOn(buttons, '.RED_CARD');
  tapOn(buttons, '.GOAL');
  tapOn(team, 'app-timeouts button');
  expect(steps).toEqual([]);
});

// Recording first would let the clock run on past the time-out, so the order of all three steps is
// fixed here.
test('a time-out stops the clock before it is recorded', () => {
  const { page, steps } = openPage();
  page.onTimeOutSelected({ index: 1, teamMarker: 'VISITOR' });
  expect(steps).toEqual(['clock stopped', 'box taken', 'TIMEOUT_EVENT']);
});

describe('lite courts', () => {
  test('an empty goal is asked about first, the end of a suspension last', async () => {
    const { page, steps, tap } = openPage('LITE_MODE');
    await page.onLiteFieldPlayerSelected(tap('A', { suspensionType: 'GAME_SUSPENSION' }));
    expect(steps).toEqual(['EmptyGoal', 'first PLAYER_SELECTED_LITE', 'EndOfSuspension']);
  });

  // A refusal shows its reason first and then drops the selection, except in the first row, where
  // there is none to drop. The last row is the one case that swaps. Slot 1 and the goalkeeper's
  // position are each enough to refuse, as the third and fourth rows show.
  test.each<[string | undefined, Partial<GamePlayerModel>, 'HOME' | 'VISITOR', string[]]>([
    [undefined, {}, 'HOME', ['First Select player to swap with free Slot!']],
    [
      'A',
      { slotId: 5 },
      'VISITOR',
      ['You have selected a player from the opponent team, swapping is not possible!', 'first PLAYER_DESELECTED_LITE'],
    ],
    ['A', { slotId: 1 }, 'HOME', ['A Goalkeeper cant be swapped for a free slot!', 'first GOALKEEPER_DESELECTED_LITE']],
    ['K', { slotId: 2 }, 'HOME', ['A Goalkeeper cant be swapped for a free slot!', 'first GOALKEEPER_DESELECTED_LITE']],
    ['A', { slotId: 5 }, 'HOME', ['SWAP_PLAYER_FOR_FREE_SLOT_EVENT_LITE']],
  ])('a free slot with %s selected, %o, %s', async (letter, change, teamMarker, expected) => {
    const { page, steps, tap } = openPage('LITE_MODE');
    // Selecting through the goalkeeper's handler works for these players too, and it opens no
    // popover that would get in the way.
    if (letter) await page.onLiteGoalkeeperSelected(tap(letter, change));
    steps.length = 0;
    await page.onLiteFreeSlotSelected({ slotId: 17, teamMarker });
    expect(steps).toEqual(expected);
  });

  // Four taps, three outcomes: the first `K` finds no selection and does nothing, `G` is selected,
  // the next `K` swaps. The suspended `K` is selected although a selection stands, and the
  // question about the suspension follows.
  test('a spare goalkeeper changes places with the selected one', async () => {
    const { page, steps, tap } = openPage('LITE_MODE');
    await page.onLiteGoalkeeper2Selected(tap('K'));
    await page.onLiteGoalkeeperSelected(tap('G'));
    await page.onLiteGoalkeeper2Selected(tap('K'));
    await page.onLiteGoalkeeper2Selected(tap('K', { suspensionType: 'REGULAR_SUSPENSION' }));
    expect(steps).toEqual([
      'first GOALKEEPER_SELECTED_LITE',
      'GOALKEEPER_SWAPPED_LITE',
      'first GOALKEEPER_SELECTED_LITE',
      'EndOfSuspension',
    ]);
  });
});
