/*
 * Drives the popovers of a tracked game through their buttons and checks which events they send,
 * with what payload and in which order relative to closing. The helper open() renders a component
 * inside a stand-alone ion-popover element, over a fake core whose dispatcher and dismiss write
 * into one shared list. Tests tap buttons by their visible names and compare that list. Two pure
 * functions, assistCandidates and liteRoster, are checked directly with teams written as short
 * strings.
 */
import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject, Subject } from 'rxjs';
import type { GameType } from '../../api/model/game.model';
import { fakeCore } from '../../core/core.fixture';
import { CoreService } from '../../core/core.service';
import { Logger } from '../../core/logger';
import { eventTimeOf, startOfHalf } from '../../game-engine/clock/timer.model';
import { createTeam } from '../../game-engine/engines/team.fixture';
import type { UiEvent } from '../../game-engine/ui-event.model';
import type { GamePlayerModel, SuspensionType } from '../../stats-library';
import { GameSystemService } from '../game-system.service';
import { SuspensionToBenchPopupComponent } from './bench-suspension/suspension-to-bench-popup.component';
import { DoubleEventPopoverComponent } from './double-event/double-event-popover.component';
import type { DoubleEventDirective } from './double-event/double-event.directive';
import { LiteDoubleEventPopoverComponent } from './double-event/lite-double-event-popover.component';
import { liteRoster } from './double-event/lite-roster';
import { ExchangePlayerForGoalkeeperPopoverComponent } from './exchange-player/exchange-player-for-goalkeeper-popover.component';
import { ExchangePlayerPopoverComponent } from './exchange-player/exchange-player-popover.component';
import { assistCandidates } from './goal/assist-candidates';
import { GoalPopoverComponent } from './goal/goal-popover.component';
import { LiteConfirmEmptyGoalSwapComponent } from './lite-empty-goal/lite-confirm-empty-goal-swap.component';
import { LiteExchangeConfirmationPopoverComponent } from './lite-suspension-end/lite-exchange-confirmation-popover.component';

/* Players are letters: G, H and K keep goal. A has number 1, B number 2. */

const eventTime = eventTimeOf(startOfHalf('T1', 7));
/**
 * The first string is the court, the second the bench, both in the given order and not by number.
 * Tests rely on this: currentBench[2] is D.
 */
const team = createTeam('G C A B', 'F K D');
/**
 * The gap skips A, so shooter is C (number 3) and left is B (number 2).
 */
const [goalkeeper, shooter, , left] = team.currentField;

/** A lite team: "G1 B3" has B in slot 3. */
const roster = (slots: string): GamePlayerModel[] =>
  slots.split(' ').map((slot) => ({ ...createTeam(slot[0]).currentField[0], slotId: Number(slot.slice(1)) }));

/**
 * The two flags apply to the choice only: the event's JSON carries the names and the category's
 * colour, but not them.
 */
const CROSSING = { actionName: 'CROSS', actionDisplayName: 'Cross', applyToCompleteMode: true, applyToLiteMode: true };
const CATEGORIES = [{ categoryName: 'Attack', colorCode: 'red', gameSystems: [CROSSING] }];

/**
 * Set anew by each open(), and kept out here so that a test can look at the tactical actions left
 * after closing.
 */
let gameSystemService: GameSystemService;

/** What an open popover does is told in its order: "close", then the event, or the other way round. */
async function open<Popover>(component: Type<Popover>, inputs: Partial<Popover>, gameType: GameType = 'COMPLETE_MODE') {
  // One flat list for events and closing alike, so a single toEqual proves content, order and that
  // nothing came twice.
  const told: unknown[] = [];
  // Payload and timestamp are added only if present. An event with neither takes one entry, as
  // GOAL_POPUP_CANCELED does, and a full one takes three.
  const tell = ({ eventType, payload, timestamp }: UiEvent) =>
    told.push(eventType, ...(payload ? [payload] : []), ...(timestamp ? [timestamp] : []));
  // A fresh service for each popover, or actions chosen in one test would still be selected in the
  // next.
  gameSystemService = new GameSystemService();
  const core = fakeCore({
    gameSystemService,
    gameDataService: { gameSystems$: new BehaviorSubject(CATEGORIES), gameSystemEnabled$: new BehaviorSubject(true) },
    gameService: {
      gameMode$: new BehaviorSubject(gameType),
      // The two swaps are direct calls and not events, so they leave just a word in the list.
      swapGoalAdditionalPlayerWithGoalkeeperOnBenchHome: () => told.push('home'),
      swapGoalAdditionalPlayerWithGoalkeeperOnBenchVisitor: () => told.push('visitor'),
    },
    handballTimerService: { gameCounter$: new BehaviorSubject(startOfHalf('T1')) },
    storageService: { storage: { get: async () => undefined } },
    uiEventDispatcherService: { pushEventSlot: tell, pushEventSlot0: tell, pushExtraEventSlot: tell },
  });
  TestBed.configureTestingModule({
    providers: [provideTranslateService(), { provide: CoreService, useValue: core }],
  });
  // Keeps debug output out of the test run. The spy needs the injector, so it comes after
  // configureTestingModule.
  vi.spyOn(TestBed.inject(Logger), 'debug').mockReturnValue();
  const fixture = TestBed.createComponent(component);
  // As the overlay does it.
  const overlay = Object.assign(document.createElement('ion-popover'), { dismiss: async () => told.push('close') });
  // The inputs must be set before change detection starts below, since ngOnInit already reads some
  // of them, such as the bench or the players on court.
  Object.assign(fixture.componentInstance!, inputs, { popover: overlay });
  overlay.append(fixture.nativeElement);
  fixture.autoDetectChanges();
  // Waits for pending work of the first rendering, so that the names are read from a settled
  // popover.
  await fixture.whenStable();
  const buttons = () => [...overlay.querySelectorAll<HTMLButtonElement>('button, ion-button')];
  // An aria-label wins over the text.
  const nameOf = (button: HTMLElement) => button.getAttribute('aria-label') ?? button.textContent.trim();
  // Searches disabled buttons too, and a name that isn't there makes the tap throw. As the fake
  // dismiss removes nothing, buttons can still be tapped after closing, which is how tests show
  // that late taps do nothing.
  const find = (name: string) => buttons().find((button) => nameOf(button) === name)!;
  return {
    told,
    // Disabled buttons are left out, so "not in names()" means that a button is either missing or
    // can't be used.
    names: () => buttons().flatMap((button) => (button.disabled ? [] : [nameOf(button)])),
    tap: async (...names: string[]) => {
      for (const name of names) {
        // Settles after each tap, because a tap may enable or change the button that the next one
        // needs.
        find(name).click();
        await fixture.whenStable();
      }
    },
  };
}

describe('shot', () => {
  const shot = { player: shooter, fieldTeam: [goalkeeper, left], team, teamMarker: 'HOME' as const };

  // Zone 5 replaces 1, and B replaces G as the assist. The second tap on "Left 6M" takes the
  // position back, so the payload has none. The second "Save" and the "Cancel" come after the
  // first "Save" and add nothing.
  test('hands over what was chosen last, once', async () => {
    const { told, names, tap } = await open(GoalPopoverComponent, { ...shot, goalActionType: 'GOAL' });
    // A goal offers no cell outside the frame: 10 belongs to those around it.
    expect(names()).not.toContain('10');
    await tap('1', '5', 'Left 6M', 'Left 6M', '7 G', '2 B', 'Cross', 'Save', 'Save', 'Cancel');
    expect(told).toEqual([
      'GOAL_POPUP_SAVED',
      {
        goalActionType: 'GOAL',
        goalZone: '5',
        playerAssist: left,
        playerScored: shooter,
        important: false,
        gameSystem: '[{"categoryName":"Attack","actionDisplayName":"Cross","colorCode":"red","actionName":"CROSS"}]',
      },
      'close',
    ]);
  });

  // The cell is sent as postOutZone and there is no goalZone. told[0] is the event type, so
  // told[1] is the payload.
  test('past the goal has only the cells around it', async () => {
    const { told, names, tap } = await open(GoalPopoverComponent, { ...shot, goalActionType: 'POST_OUT' });
    expect(names()).not.toContain('5');
    await tap('11', 'Save');
    expect(told[1]).toEqual({ goalActionType: 'POST_OUT', postOutZone: '11', playerScored: shooter, important: false });
  });

  // The remaining action names are spread into the same list: a forgotten "CROSS" would show up as
  // a third entry after "close".
  test('"Cancel" also forgets the tactical actions', async () => {
    const { told, tap } = await open(GoalPopoverComponent, { ...shot, goalActionType: 'SAVE' });
    await tap('Cross', 'Cancel');
    expect([...told, ...gameSystemService.gameActionNameSelected]).toEqual(['GOAL_POPUP_CANCELED', 'close']);
  });

  // In complete mode all three are offered, in slot order. In the lite cases H in slot 2 is left
  // out throughout. K in slot 3 counts beside G in slot 1, and also when slot 1 is empty, but with
  // A in slot 1 no goalkeeper is offered at all.
  test.each<[GameType, string, string]>([
    ['COMPLETE_MODE', 'A2 G1 B3', 'G A B'],
    ['LITE_MODE', 'A4 B5 G1 H2 K3', 'G K A B'],
    ['LITE_MODE', 'A1 B5 G4 H2 K3', 'A B'],
    ['LITE_MODE', 'A4 B5 H2 K3', 'K A B'],
  ])('%s: assists to a team with %s come from %s', (gameType, team, candidates) => {
    const names = assistCandidates(roster(team), gameType).map(({ name }) => name);
    expect(names.join(' ')).toBe(candidates);
  });
});

describe('the other player of an event', () => {
  const inputs = { fieldPlayers: team.currentField, opponentTeam: team, teamMarker: 'HOME' } as const;

  // No player is required here. Tapping A twice takes the choice back, so the payload names
  // nobody, while the later position replaces the earlier one. The first four names are sorted by
  // number, although the court is G C A B.
  test('may stay open, and can be taken back', async () => {
    const { told, names, tap } = await open(DoubleEventPopoverComponent, { ...inputs, sourceEvent: 'FOUL_RECEIVE' });
    expect(names().slice(0, 4)).toEqual(['1 A', '2 B', '3 C', '7 G']);
    await tap('1 A', '1 A', 'Left Wing', 'Right 9M', 'Save', 'Save');
    const payload = { sourceAction: 'FOUL_RECEIVE', executionPosition: 'RIGHT_9M' };
    expect(told).toEqual(['DOUBLE_EVENT_POPUP_SAVED', payload, 'close']);
  });

  // "Save" is held back until a player is chosen, in the second case even with requirePlayerSelect
  // false. What differs is the second tap on A: with the flag set A stays chosen, without it the
  // choice is undone and "Save" goes again.
  test.each([
    ['2MIN_PROVOKE', true, true],
    ['7M_PROVOKE_SUSPENSION', false, false],
  ] as const)('must be known for %s', async (sourceEvent, requirePlayerSelect, staysChosen) => {
    const options = { ...inputs, sourceEvent, requirePlayerSelect };
    const { names, tap } = await open(LiteDoubleEventPopoverComponent, {
      ...options,
      fieldPlayers: roster('G1 H2 A3'),
    });
    expect(names()).not.toContain('Save');
    await tap('1 A');
    expect(names()).toContain('Save');
    await tap('1 A');
    expect(names().includes('Save')).toBe(staysChosen);
  });

  // Both variants send the same payload, and only the suffix of the event type differs. The names
  // show that no positions are offered for a bench suspension, and that "Save" is missing until
  // somebody is chosen.
  test.each<[Type<DoubleEventDirective>, string]>([
    [DoubleEventPopoverComponent, ''],
    [LiteDoubleEventPopoverComponent, '_LITE'],
  ])('sits out what the bench got: %o', async (component, suffix) => {
    const suspension = { sourceSuspensionEvent: 'SUSPENSION_TO_BENCH_RED_CARD', isSuspensionToTheBench: true } as const;
    // Only A in slot 3 is passed on. For the lite layout that is one column, ceil((3 + 1 - 3) / 3)
    // = 1, with an empty goal.
    const [, player] = roster('G1 A3');
    const options = { ...inputs, ...suspension, fieldPlayers: [player], requirePlayerSelect: true };
    const { told, names, tap } = await open(component, options);
    expect(names()).toEqual(['1 A', 'Cancel']);
    await tap('1 A', 'Save');
    const payload = { suspensionSelected: 'SUSPENSION_TO_BENCH_RED_CARD', suspendedPlayer: player, teamMarker: 'HOME' };
    expect(told).toEqual([`DOUBLE_EVENT_POPUP_SUSPENSION_TO_BENCH_SAVED${suffix}`, payload, 'close']);
  });

  // Two goalkeepers: the court starts at slot 3, and slots 3 to 7 need ceil(5 / 3) = 2 columns, so
  // A (3) stands beside D (6) and slot 8 stays empty. Three goalkeepers: it starts at slot 4, and
  // A (4) stands beside D (7). In the last case G in slot 3 is blanked but keeps its place, and A
  // is shown in goal.
  test.each([
    ['G1 H2 A3 B4 C5 D6 E7', 'G / A D / B E / C -'],
    ['G1 H2 K3 A4 B5 C6 D7', 'G / A D / B - / C -'],
    ['A1 H2 G3 C5', 'A / - / - / C'],
  ])('%s: a lite team stands as %s', (slots, rows) => {
    const drawn = liteRoster(roster(slots)).map((row) => row.map((player) => player?.name ?? '-').join(' '));
    expect(drawn.join(' / ')).toBe(rows);
  });

  // A in slot 3 and B in slot 4 are suspended, each in another way, and neither is offered. H is
  // missing as well, being a spare goalkeeper in slot 2.
  test('is nobody who is suspended', async () => {
    const suspended = (['REGULAR_SUSPENSION', 'GAME_SUSPENSION_CONFIRMED'] as SuspensionType[]).map(
      (suspensionType, index) => ({ ...roster(`${'AB'[index]}${index + 3}`)[0], suspensionType }),
    );
    const fieldPlayers = [...roster('G1 H2 C5'), ...suspended];
    const { names } = await open(LiteDoubleEventPopoverComponent, { ...inputs, fieldPlayers });
    expect(names().slice(0, 2)).toEqual(['7 G', '3 C']);
    // A player's name ends in the letter, so in the joined list "1 A," would match, while names of
    // other buttons don't.
    expect(names().join()).not.toMatch(/[AB],/);
  });
});

describe('exchange', () => {
  const inputs = { team, teamMarker: 'HOME', eventTime } as const;
  const options = { ...inputs, suspensionAction: '2_MIN', selectedSuspendedPlayer: shooter } as const;
  // The part that the payloads of saving and cancelling have in common.
  const told = { teamMarker: 'HOME', suspensionAction: '2_MIN' };

  // The bench is F K D: K is dropped as a goalkeeper and D (4) comes before F (6). Only the first
  // tap counts.
  test('offers the bench by numbers, without goalkeepers', async () => {
    const popover = await open(ExchangePlayerPopoverComponent, options);
    expect(popover.names()).toEqual(['4 D', '6 F', 'Cancel']);
    await popover.tap('4 D', '6 F', 'Cancel');
    const payload = { ...told, playerModel: team.currentBench[2], suspendedPlayer: shooter };
    expect(popover.told).toEqual(['SUBSTITUTE_POPUP_SAVED', payload, eventTime, 'close']);
  });

  // The suspended player goes out as playerModel here, the field that holds the substitute when
  // one is chosen.
  test('"Cancel" names who stays suspended', async () => {
    const popover = await open(ExchangePlayerPopoverComponent, options);
    await popover.tap('Cancel');
    const payload = { ...told, playerModel: shooter };
    expect(popover.told).toEqual(['CANCEL_SUBSTITUTE_POPUP', payload, eventTime, 'close']);
  });

  // Outside regular mode nothing reaches the dispatcher, only the subject. D is answered by id, 4
  // + 64 = 68, and the subject isn't completed after it. A bench with just a goalkeeper leaves
  // nobody to choose, so "Cancel" appears and completes the subject without a value.
  test.each([
    ['F K D', ['4 D', '6 F'], '4 D', [4 + 64]],
    ['K', ['Cancel'], 'Cancel', []],
  ])('answers only its caller: bench %s', async (bench, offered, tapped, answers) => {
    const returnSubject = new Subject<number>();
    const answered: (number | string)[] = [];
    returnSubject.subscribe({ next: (id) => answered.push(id), complete: () => answered.push('nobody') });
    const popover = await open(ExchangePlayerPopoverComponent, {
      ...options,
      team: createTeam('G', bench),
      isRegularMode: false,
      returnSubject,
    });
    expect(popover.names()).toEqual(offered);
    await popover.tap(tapped);
    expect(popover.told).toEqual(['close']);
    expect(answered).toEqual(answers.length ? answers : ['nobody']);
  });

  // The names keep the order of the court, unsorted, and there is no "Cancel". The payload calls
  // the player who leaves, C, suspendedPlayer; the goalkeeper given as selectedPlayer isn't in it.
  test('somebody leaves for the new goalkeeper', async () => {
    const popover = await open(ExchangePlayerForGoalkeeperPopoverComponent, {
      ...inputs,
      fieldPlayers: team.currentField,
      selectedPlayer: goalkeeper,
    });
    expect(popover.names()).toEqual(['3 C', '1 A', '2 B']);
    await popover.tap('3 C', '1 A');
    const payload = { suspendedPlayer: shooter, teamMarker: 'HOME' };
    expect(popover.told).toEqual(['POS_1_SUSPENSION_POPUP_SAVED', payload, eventTime, 'close']);
  });
});

// The order in the list is the point: the event and its time stand before "close". The second tap,
// on "2 MIN", is ignored.
test('what the bench got is told before the popover closes: the next one may open at once', async () => {
  const options = { gameType: 'LITE_MODE', teamMarker: 'VISITOR', eventTime } as const;
  const { told, tap } = await open(SuspensionToBenchPopupComponent, options);
  await tap('Yellow Card', '2 MIN');
  const payload = {
    suspensionSelected: 'SUSPENSION_TO_BENCH_YELLOW_CARD',
    gameType: 'LITE_MODE',
    teamMarker: 'VISITOR',
  };
  expect(told).toEqual(['SUSPENSION_TO_BENCH_EVENT_SELECTED', payload, eventTime, 'close']);
});

// The type of suspension decides what is reported: 2_MIN for a regular one, RED_CARD for a game
// suspension. Only the listed payload fields are compared, and "close" must be the last entry, so
// the final "Save" may not send anything after it.
test.each<[SuspensionType, string, string, unknown]>([
  ['REGULAR_SUSPENSION', 'Save', 'BRING_BACK_SUSPENSION_EVENT_LITE', { suspensionSelected: '2_MIN' }],
  ['GAME_SUSPENSION', 'Save', 'BRING_BACK_SUSPENSION_EVENT_LITE', { suspensionSelected: 'RED_CARD' }],
  ['GAME_SUSPENSION', 'Cancel', 'PLAYER_DESELECTED_LITE', { teamMarker: 'HOME' }],
])('end of a %s: "%s"', async (suspensionType, answer, eventType, payload) => {
  const gamePlayer = { ...left, suspensionType };
  const { told, tap } = await open(LiteExchangeConfirmationPopoverComponent, { gamePlayer, teamMarker: 'HOME' });
  await tap('2 B', answer, 'Save');
  expect(told.slice(0, 2)).toEqual([eventType, expect.objectContaining(payload)]);
  expect(told.at(-1)).toBe('close');
});

// The marker names the attacking team, so the goalkeeper comes back on the other side: HOME leads
// to the visitor's swap. After "Keep as is" a late "Goalkeeper back" changes nothing.
test.each([
  ['HOME', 'Goalkeeper back', ['visitor', 'close']],
  ['VISITOR', 'Goalkeeper back', ['home', 'close']],
  ['HOME', 'Keep as is', ['close']],
] as const)('%s attacks an empty goal: "%s"', async (teamMarker, answer, steps) => {
  const { told, tap } = await open(LiteConfirmEmptyGoalSwapComponent, { teamMarker });
  await tap(answer, 'Goalkeeper back');
  expect(told).toEqual(steps);
});
