/*
 * Renders tracking panels one at a time and checks what they emit, push or show when their
 * controls are tapped and their inputs change. The tests go through show, which creates a panel,
 * records one of its outputs and returns helpers for tapping and for setting inputs. The
 * dispatcher and the popover controller are mocks shared by all tests and cleared before each of
 * them.
 */
import type { EventEmitter, Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { PopoverController } from '@ionic/angular';
import { provideTranslateService } from '@ngx-translate/core';
import { fakeCore } from '../../core/core.fixture';
import { CoreService } from '../../core/core.service';
import { createTeam } from '../../game-engine/engines/team.fixture';
import { ActionService } from '../action.service';
import { ActionsComponent } from './actions.component';
import { DefenseSystemComponent } from './defense-system.component';
import { EasyStatsTableComponent } from './easy-stats-table.component';
import { GoalActionsComponent } from './goal-actions.component';
import { LostBallPopoverComponent } from './lost-ball-popover.component';
import { OffenseSystemInfoComponent } from './offense-system-info.component';
import { PhasesComponent } from './phases.component';
import { SuspensionsComponent } from './suspensions.component';
import { TimeoutsComponent } from './timeouts.component';

const pushEventSlot = vi.fn();
/** Never gets into sight. */
const createPopover = vi.fn(() => new Promise(() => undefined));

beforeEach(() => {
  // Forgets the calls but keeps the implementations, so createPopover still returns its pending
  // promise.
  vi.clearAllMocks();
  const core = fakeCore({ uiEventDispatcherService: { pushEventSlot } });
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      { provide: CoreService, useValue: core },
      { provide: PopoverController, useValue: { create: createPopover } },
    ],
  });
});

/** A panel as its page has it, with all that it tells. */
function show<Panel>(panel: Type<Panel>, output: keyof Panel | undefined, inputs: Record<string, unknown>) {
  const fixture = TestBed.createComponent(panel);
  const told: unknown[] = [];
  // Subscribed before any input is set; otherwise what a panel emits during its first change
  // detection, such as the starting phase, would be lost.
  if (output) (fixture.componentInstance[output] as EventEmitter<unknown>).subscribe((value) => told.push(value));
  const set = (changes: Record<string, unknown>) => {
    // All changes are set before one detectChanges, so ngOnChanges runs once for the whole set.
    // Going through setInput also marks OnPush panels for checking.
    for (const [name, value] of Object.entries(changes)) fixture.componentRef.setInput(name, value);
    fixture.detectChanges();
  };
  set(inputs);
  const view: HTMLElement = fixture.nativeElement;
  // Looked up once, after the first rendering. The indexes used by tap and marked follow the
  // document order of that moment.
  const controls = [...view.querySelectorAll<HTMLElement>('button, input')];
  const tap = (index: number) => {
    // A disabled button ignores click(), so tapping one shows that it tells nothing.
    controls[index].click();
    fixture.detectChanges();
    // Empties told while returning it. Whatever is found there later was emitted after this tap.
    return told.splice(0);
  };
  // The indexes of the controls that carry the -active class.
  const marked = () => controls.flatMap(({ classList }, index) => (classList.contains('-active') ? [index] : []));
  return { view, told, set, tap, marked };
}

test('time-outs are taken in the order of their boxes', () => {
  const panel = show(TimeoutsComponent, 'timeoutEvent$', {
    teamMarker: 'VISITOR',
    timeouts: ['open', 'open', 'disabled'],
    homeTeamColor: 'primary',
    visitorTeamColor: 'tertiary',
  });
  expect(panel.view.className).toBe('tertiary');
  // Box 1 is open, but box 0 before it is not taken yet; box 2 is 'disabled'.
  expect([panel.tap(1), panel.tap(2)]).toEqual([[], []]);
  expect(panel.tap(0)).toEqual([{ index: 0, teamMarker: 'VISITOR' }]);
  panel.set({ timeouts: ['taken', 'open', 'open'] });
  expect(panel.marked()).toEqual([0]);
  // Box 0 is already taken, and box 2 has to wait for box 1.
  expect([panel.tap(0), panel.tap(2)]).toEqual([[], []]);
  panel.set({ timeouts: ['taken', 'taken', 'open'] });
  expect(panel.tap(2)).toEqual([{ index: 2, teamMarker: 'VISITOR' }]);
});

test('each event starts in the usual phase', () => {
  const panel = show(PhasesComponent, 'phaseActionSelected$', { uiEventState: 'INITIAL' });
  // Emitted by ngOnInit without a tap, and removed here so that it does not mix with the taps
  // below.
  expect(panel.told.splice(0)).toEqual(['OFFENSE_POSITIONAL']);
  // Tapping the selected phase again does not deselect it; it is told once more.
  expect([...panel.tap(2), ...panel.tap(2)]).toEqual(['FAST_BREAK', 'FAST_BREAK']);
  expect(panel.marked()).toEqual([2]);
  panel.set({ uiEventState: 'EVENT_RESET' });
  expect(panel.told).toEqual(['OFFENSE_POSITIONAL']);
  expect(panel.marked()).toEqual([0]);
});

// The last two columns are what the first and the second tap on the same button tell. The actions
// panel repeats its event, while the suspensions panel is silent when a choice is taken back.
test.each([
  [ActionsComponent, 'actionButtonSelected$', 'defensePlayerActionButtons', ['2MIN_PROVOKE'], ['2MIN_PROVOKE']],
  [SuspensionsComponent, 'suspensionSelected$', 'suspensionActionButtons', ['RED_CARD'], []],
] as const)('%o: taps while a player is selected', (component, output, group, first, second) => {
  const actions = TestBed.inject(ActionService);
  const panel = show<object>(component, output as never, { [group]: actions[group] });
  // Before enableAllButtons the buttons are disabled, so nothing is told.
  expect(panel.tap(2)).toEqual([]);
  actions.enableAllButtons();
  panel.set({ [group]: actions[group] });
  expect(panel.tap(2)).toEqual(first);
  expect(panel.marked()).toEqual([2]);
  expect(panel.tap(2)).toEqual(second);
  // One more tap before the reset. Its own emission is drained by tap, so told can only hold what
  // the reset itself would emit, which has to be nothing.
  panel.tap(2);
  panel.set({ uiEventState: 'EVENT_RESET' });
  expect([panel.marked(), panel.told]).toEqual([[], []]);
});

test('a defence system is shown as it is and told when the user changes it', () => {
  const panel = show(DefenseSystemComponent, 'defenseSystem$', { teamMarker: 'HOME', defenseSystem: '5:1' });
  // The ids join the team marker and the system, with 'to' in place of the colons: '3:2:1' becomes
  // 'HOME-3to2to1'.
  const checked = () => panel.view.querySelector<HTMLInputElement>(':checked')?.id;
  expect(checked()).toBe('HOME-5to1');
  expect(panel.tap(4)).toEqual([{ teamMarker: 'HOME', defenseSystem: 'OTHER' }]);
  // The option is already chosen, so there is no change to tell.
  expect(panel.tap(4)).toEqual([]);
  // A system set from outside moves the mark but is not told back.
  panel.set({ defenseSystem: '3:2:1' });
  expect([checked(), panel.told]).toEqual(['HOME-3to2to1', []]);
});

test('how one team defends says nothing about the other', () => {
  // Both panels are rendered before either is tapped, so a tap that reached across to the other
  // team would show up.
  const [home, visitor] = (['HOME', 'VISITOR'] as const).map((teamMarker) =>
    show(DefenseSystemComponent, 'defenseSystem$', { teamMarker, defenseSystem: '6:0' }),
  );
  visitor.tap(2);
  expect([home, visitor].map(({ view }) => view.querySelector(':checked')?.id)).toEqual(['HOME-6to0', 'VISITOR-5to1']);
});

test('the numerical situation is told once for all that changed', () => {
  const panel = show(OffenseSystemInfoComponent, 'offenseSystemChaneEvent$', {
    teamMarker: 'VISITOR',
    homeField: createTeam('G A B C D E F').currentField,
    visitorField: createTeam('G A B C D E').currentField,
    gameMode: 'COMPLETE_MODE',
  });
  // A single entry although four inputs were set: the courts are compared after all of them have
  // arrived.
  expect(panel.told).toEqual([{ homeOffenseSystem: 'SUPERIORITY-6vs5', visitorOffenseSystem: 'INFERIORITY-5vs6' }]);
  expect(panel.view.textContent).toBe('INFERIORITY-5vs6');
});

test('the quick table', () => {
  const panel = show(EasyStatsTableComponent, undefined, { homePossessionsCounter: 0, homeGoalSaveRedEvents: [] });
  const rows = () =>
    [...panel.view.querySelectorAll('tbody tr')].map((row) =>
      [...row.querySelectorAll('td')].map(({ textContent }) => textContent).join(' '),
    );
  // No possessions yet: the percentages read 0% rather than the result of a division by zero.
  expect(rows()).toEqual(['0 0', '0 0', '0 0', '0 0', '0% 0%', '0% 0%']);
  panel.set({ homePossessionsCounter: 16, visitorPossessionsCounter: 3, visitorGoalSaveRedEvents: [2, 5, 1] });
  // The visitors have 2 in 3 possessions, 66.7%, which leaves 33.3% for the home side in the last
  // row. Home has 0 in 16, which leaves the visitors 100%.
  expect(rows()).toEqual(['16 3', '0 2', '0 5', '0 1', '0% 66.7%', '33.3% 100%']);
  panel.set({ homeGoalSaveRedEvents: [1, 0, 0], visitorGoalSaveRedEvents: [] });
  // Home now has 1 in 16, 6.25% shown as 6.3%, and the visitors get the remaining 93.75% as 93.8%.
  // The empty array leaves the earlier 66.7% of the visitors standing.
  expect(rows().slice(4)).toEqual(['6.3% 66.7%', '33.3% 93.8%']);
});

test('results are told; a lost ball asks for its kind first', () => {
  const actions = TestBed.inject(ActionService);
  actions.enableAllButtons();
  const panel = show(GoalActionsComponent, 'goalActionSelected$', {
    goalActionButtons: actions.goalActionButtons,
    gameMode: 'LITE_MODE',
    videoSrc: 'game.mp4',
    gamePv: { generateVideoPopupStartTime: () => 12 },
  });
  expect([0, 1, 2].flatMap((index) => panel.tap(index))).toEqual(['GOAL', 'SAVE', 'POST_OUT']);
  // The fourth button emits nothing itself. Its first request for a popover is still pending at
  // the second tap, as the mocked promise never settles, and no second popover may be asked for.
  expect([3, 3].flatMap((index) => panel.tap(index))).toEqual([]);
  expect(createPopover).toHaveBeenCalledTimes(1);
  // The time 12 is what the mocked generateVideoPopupStartTime returns.
  const componentProps = { gameMode: 'LITE_MODE', videoSrc: 'game.mp4', videoCurrentTime: 12 };
  expect(createPopover).toHaveBeenCalledWith(expect.objectContaining({ componentProps, backdropDismiss: false }));
});

test.each([
  ['COMPLETE_MODE', 0, { eventType: 'PASSIVE_BUTTON_SELECTED' }],
  ['COMPLETE_MODE', 1, { eventType: 'SHOW_DOUBLE_EVENT_POPUP', payload: { actionType: 'ATTACK_FAULT_COMMIT' } }],
  ['LITE_MODE', 3, { eventType: 'SHOW_DOUBLE_EVENT_POPUP_LITE', payload: { actionType: 'LOST_BALL' } }],
])('%s: kind %i of a lost ball', async (gameMode, index, event) => {
  const panel = show(LostBallPopoverComponent, undefined, { gameMode });
  panel.tap(index);
  // A second choice right after the first must not lead to another push.
  panel.tap(2);
  // The push need not have happened by the time the click returns, so it is waited for.
  await vi.waitFor(() => expect(pushEventSlot).toHaveBeenCalled());
  // Exactly one call with one argument. The undefined video fields of the payload do not matter,
  // because toEqual ignores undefined properties.
  expect(pushEventSlot.mock.calls).toEqual([[event]]);
});
