/*
 * Renders both court components with players written as letters and compares places, text lines
 * and emitted events with short strings. The show function creates a component, records its
 * outputs and sets the first inputs; set changes inputs later and runs change detection, which is
 * how ngOnChanges gets called. The open selection lives in one dispatcher object shared by the
 * tests, so a test that fills it empties it again. The last cases cover the default colours and
 * the time format.
 */
import { EventEmitter, type Type } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { fakeCore } from '../../core/core.fixture';
import { CoreService } from '../../core/core.service';
import { Logger } from '../../core/logger';
import { createPlayer } from '../../game-engine/engines/team.fixture';
import type { GamePlayerModel } from '../../stats-library';
import { FieldPlayerComponent } from './field-player.component';
import { LiteFieldPlayerComponent } from './lite-field-player.component';
import { PlayInfoComponent } from './play-info.component';

/* Players are letters: G, H and K keep goal. "A5" stands in slot 5. */

const players = (text: string): GamePlayerModel[] =>
  text
    .split(' ')
    .filter(Boolean)
    .map((player) => ({ ...createPlayer(player[0]), slotId: Number(player.slice(1)) || undefined }));

/**
 * The id is the letter's character code and has to equal the id that createPlayer gives, or the
 * figures would find no player. Saves and goals received are fixed, so a goalkeeper shows 5/3
 * whatever the arguments are.
 */
const shotsOf = (letter: string, goals: number, failedShots: number, postOuts: number) => ({
  playerId: letter.charCodeAt(0),
  playerPosition: 'cb' as const,
  ...{ goals, failedShots, postOuts, saves: 5, goalsReceived: 3 },
});

/** The selection that is open. */
const dispatcher: { playerSelectEvent?: { payload: { playerModel: GamePlayerModel } } } = {};

// The same dispatcher object goes in each time, so a test can open or end a selection while a
// component is on screen. The storage finds nothing, which leaves the colours to their defaults.
beforeEach(() => {
  const storage = { get: async () => undefined };
  const core = fakeCore({ storageService: { storage }, uiEventDispatcherService: dispatcher });
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      { provide: CoreService, useValue: core },
      { provide: Logger, useValue: { debug: vi.fn(), error: vi.fn() } },
    ],
  });
});

function show<Court extends object>(type: Type<Court>, inputs: Partial<Court>) {
  const fixture = TestBed.createComponent(type);
  const told: string[] = [];
  // Outputs are own fields of the instance, so walking its entries finds them without a list of
  // names. A record reads like "suspendedPlayerSelected$ C VISITOR 2_MIN"; a free slot has no
  // player and shows its slotId instead.
  for (const [name, output] of Object.entries(fixture.componentInstance)) {
    if (!(output instanceof EventEmitter)) continue;
    output.subscribe(({ player, slotId, teamMarker, suspensionAction = '' }) =>
      told.push(`${name} ${player?.name ?? slotId} ${teamMarker} ${suspensionAction}`.trim()),
    );
  }
  // Comes after the subscriptions, so that an event sent during the first drawing would be
  // recorded too.
  set(fixture, inputs);
  const root: HTMLElement = fixture.nativeElement;
  // Looks for a label that ends in a space and the name. A player who isn't drawn gives null, so
  // tapping one fails the test.
  const button = (name: string) => root.querySelector<HTMLButtonElement>(`[aria-label$=" ${name}"]`)!;
  return { fixture, root, told, button, tap: (name: string) => button(name).click() };
}

/**
 * setInput marks an OnPush component for checking and feeds ngOnChanges; plain assignment to the
 * instance would do neither.
 */
function set<Court>(fixture: ComponentFixture<Court>, inputs: Partial<Court>): void {
  Object.entries(inputs).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
  fixture.detectChanges();
}

/** Row by row: players by name, "_" for a free slot, "x" for one that can't be tapped. */
function draw(places?: Element): string {
  // A missing container gives an empty string. A blank follows each three cells unless nothing
  // comes after them: A, _, B, C, D, E become "A_B CDE".
  const cells = [...(places?.querySelectorAll('button, .free-slot') ?? [])];
  return cells
    .map((cell) => {
      // The name is the second word of the label, so the words before it must not contain a blank.
      if (!cell.classList.contains('free-slot')) return cell.getAttribute('aria-label')!.split(' ')[1];
      return (cell as HTMLButtonElement).disabled ? 'x' : '_';
    })
    .join('')
    .replace(/.{3}(?=.)/g, '$& ');
}

const areas = (root: HTMLElement) => [...root.querySelectorAll('.players')].map((area) => draw(area));
/**
 * The trim removes the blank that an empty time leaves behind, so a line without play time reads
 * "0/0".
 */
const lines = (root: HTMLElement) =>
  [...root.querySelectorAll('p')].map((line) =>
    [...line.children]
      .map((text) => text.textContent?.replace('\u200b', '')) // where the time may break
      .join(' ')
      .trim(),
  );

test('a complete court: places, bench by number, who is off, and everybody’s shots', () => {
  const field = players('G1 A2 B4 C5 D6 E7 F');
  field[1].playTime = 75;
  const { fixture, root } = show(FieldPlayerComponent, {
    field,
    bench: players('N L H J M'),
    suspensions: players('P'),
    gameSuspensions: players('Q'),
    teamOverStats: [shotsOf('G', 0, 0, 0), shotsOf('A', 2, 1, 1)],
  });
  // Nobody has slot 3, so it is drawn as free, and F has no slot and isn't drawn. The bench goes
  // in unsorted and comes out in rows of three.
  expect(areas(root)).toEqual(['G', 'A_B CDE', 'HJL MN', 'PQ']);
  // G keeps goal and shows 5 saves and 3 goals received; A shows 2 goals out of 2 + 1 + 1 shots; B
  // has no statistics.
  expect(lines(root).slice(0, 3)).toEqual(['00:00 5/3', '01:15 2/4', '00:00 0/0']);
  expect(root.querySelector('ion-icon')).toBeNull();

  // A court player now stands in slot 1, which brings up the icon. The empty statistics leave A's
  // earlier 2/4 in place.
  set(fixture, { field: players('A1 B2'), teamOverStats: [], showPlayTime: false });
  expect(areas(root).slice(0, 2)).toEqual(['A', 'B__ ___']);
  expect(lines(root).slice(0, 2)).toEqual(['2/4', '0/0']);
  expect(root.querySelector('ion-icon')).not.toBeNull();
});

test('taps on a complete court, and the end of an event', () => {
  const { fixture, root, told, tap, button } = show(FieldPlayerComponent, {
    teamMarker: 'VISITOR',
    field: players('G1 A2'),
    bench: players('B'),
    suspensions: players('C'),
    gameSuspensions: players('D'),
  });
  // The second tap takes the selection back. Only the players on court report that; for B, C and D
  // it leaves no record.
  for (const name of 'GABCD') {
    tap(name);
    tap(name);
  }
  // splice also empties the record, so the count at the end of the test starts from zero.
  expect(told.splice(0)).toEqual([
    'fieldPlayerSelected$ G VISITOR',
    'fieldPlayerDeSelected$ G VISITOR',
    'fieldPlayerSelected$ A VISITOR',
    'fieldPlayerDeSelected$ A VISITOR',
    'benchPlayerSelected$ B VISITOR',
    'suspendedPlayerSelected$ C VISITOR 2_MIN',
    'gameSuspendedPlayerSelected$ D VISITOR RED_CARD',
  ]);
  tap('A');
  tap('C');
  set(fixture, { uiEventState: 'EVENT_OPEN' });
  tap('G'); // before the end of the event with A is through
  // A new object with G's id: marks are matched by id, not by reference.
  dispatcher.playerSelectEvent = { payload: { playerModel: players('G1')[0] } };
  set(fixture, { uiEventState: 'EVENT_RESET' });
  expect([...root.querySelectorAll('.-active')]).toEqual([button('G')]);
  dispatcher.playerSelectEvent = undefined;
  // The state has to change in between, since setting the same value again wouldn't reach
  // ngOnChanges.
  set(fixture, { uiEventState: 'INITIAL' });
  set(fixture, { uiEventState: 'EVENT_RESET' });
  expect(root.querySelector('.-active')).toBeNull();
  // Three taps, three selections: marks that are reset send no deselection.
  expect(told).toHaveLength(3);
});

// In the first case slot 13 is the highest and two stand in the top line, so 11 places need four
// rows, and the twelfth place is free. When a court player has slot 1, a goalkeeper from a later
// slot moves up to the top line and leaves an x there: A1 and G3 give "AG" and "xBC".
test.each([
  ['one free slot is added', 'G1 H2 A3 B4 C5 D6 E7 F8 I9 J10 L11 M12 N13', 'GH', 'ABC DEF IJL MN_'],
  ['three goalkeepers', 'A4 G1 B5 H2 C6 K3 D7', 'GHK', 'ABC D__'],
  ['a player has moved on', 'G1 H2 B4 C5 A6', 'GH', '_BC A__'],
  ['a court player in goal', 'A1 H2 G3 B4 C5', 'AG', 'xBC'],
  ['the same with three goalkeepers', 'A1 H2 K3 G5 B4 C6', 'AG', 'BxC'],
  ['nobody in goal', 'G2 A3 B4 C5', 'G', 'ABC'],
])('a lite court: %s', (_, roster, topLine, grid) => {
  const { root } = show(LiteFieldPlayerComponent, { field: players(roster) });
  expect(areas(root)).toEqual([topLine, grid]);
});

test('taps on a lite court', () => {
  const field = players('G1 H2 A3 B4');
  // Puts B out for good, so neither tap on B may appear among the events below.
  field[3].suspensionType = 'GAME_SUSPENSION_CONFIRMED';
  const { fixture, root, told, tap, button } = show(LiteFieldPlayerComponent, { field });
  for (const name of 'GHAB') {
    tap(name);
    tap(name);
  }
  expect(button('B').className).toContain('-suspended-red');
  const freeSlot = root.querySelector<HTMLButtonElement>('.free-slot')!;
  freeSlot.click();
  expect(freeSlot.className).not.toContain('-active');
  // H's second tap leaves no record, as spare goalkeepers have no output for it. The free slot is
  // 5: two places in the top line, then A in 3 and B in 4.
  expect(told.splice(0)).toEqual([
    'goalkeeperSelected$ G HOME',
    'goalkeeperDeSelected$ G HOME',
    'goalKeeper2Selected$ H HOME',
    'fieldPlayerSelected$ A HOME',
    'fieldPlayerDeSelected$ A HOME',
    'freeSlotSelected$ 5 HOME',
  ]);

  const emptyGoal = players('A1 H2 K3 G4');
  set(fixture, { field: emptyGoal });
  // Notes who is disabled at the moment of the event, in roster order. "0110" means that H and K
  // are already disabled when the listener runs, so disabling has to come before emitting.
  fixture.componentInstance.goalkeeperSelected$.subscribe(() => told.push(emptyGoal.map((p) => +p.disabled).join('')));
  tap('A');
  tap('G');
  expect(told).toEqual(['goalkeeperSelected$ A HOME', '0110', 'goalkeeperSelected$ G HOME', '0110']);
});

test('a selection that had to wait shows although the event before it ended meanwhile', () => {
  const { fixture, tap, button } = show(LiteFieldPlayerComponent, { field: players('G1 H2 A3 B4') });
  tap('A');
  // No selection is open at this point, so A loses its mark; EVENT_OPEN has to bring it back, and
  // for A alone.
  set(fixture, { uiEventState: 'EVENT_RESET' });
  dispatcher.playerSelectEvent = { payload: { playerModel: players('A3')[0] } };
  set(fixture, { uiEventState: 'EVENT_OPEN' });
  expect(['A', 'B'].map((name) => button(name).ariaPressed)).toEqual(['true', 'false']);
  dispatcher.playerSelectEvent = undefined;
});

test('a lite court reads the colours itself until the page hands them over', async () => {
  const { fixture } = show(LiteFieldPlayerComponent, { field: players('G1 H2 A3'), visitorTeamColor: 'quinary' });
  // Waits for the read that ngOnInit starts without awaiting it.
  await fixture.whenStable();
  const { homeTeamColor, visitorTeamColor } = fixture.componentInstance;
  expect([homeTeamColor, visitorTeamColor]).toEqual(['primary', 'quinary']);
});

// Minutes aren't turned into hours, so 6000 seconds read 100:00.
test.each([
  [0, '00:00'],
  [59, '00:59'],
  [60, '01:00'],
  [6000, '100:00'],
])('%i seconds on court', (playTimeSec, text) => {
  expect(Object.assign(new PlayInfoComponent(), { playTimeSec }).playTimeAsString).toBe(text);
});
