/*
 * Tests the small helpers of the tracking pages. The marking buttons run in a panel that records
 * what they emit, and the end of a popover runs inside a plain `ion-popover` element whose
 * `dismiss` writes into a list, so order can be compared as well as content.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Logger } from '../../core/logger';
import { ActionService } from '../action.service';
import { ActionButtonsStateHelper } from './action-buttons-state-helper';
import { emptyCourtSlots } from './court-slots';
import { EventPopover } from './event-popover';
import { AnyButtonSelectorDirective } from './selector.directives';
import { shortPlayerName } from './short-player-name';

@Component({
  imports: [AnyButtonSelectorDirective],
  template: `
    @for (action of ['FOUL_RECEIVE', 'SHOT_BLOCKED']; track action) {
      <button
        appAnyButtonSelector
        [identifier]="action"
        (selected$)="told.push('+' + $event)"
        (deselect$)="told.push('-' + $event)"
      >
        {{ action }}
      </button>
    }
  `,
})
class PanelComponent {
  /**
   * One list for both outputs, with "+" for a selection and "-" for its end, so that their order
   * shows.
   */
  readonly told: string[] = [];
}

test('a tap marks a button, the next one unmarks it, and each button is on its own', () => {
  const fixture = TestBed.createComponent(PanelComponent);
  fixture.detectChanges();
  const [foul, blocked]: HTMLButtonElement[] = [...fixture.nativeElement.querySelectorAll('button')];
  const marks = () => [foul, blocked].map((button) => button.classList.contains('-active'));
  foul.click();
  blocked.click();
  expect(marks()).toEqual([true, true]);
  foul.click();
  expect(marks()).toEqual([false, true]);
  const directives = fixture.debugElement.queryAll((node) => node.name === 'button');
  directives.forEach((node) => node.injector.get(AnyButtonSelectorDirective).resetState());
  expect(marks()).toEqual([false, false]);
  // `resetState` took the mark away without emitting. This tap therefore selects again, and
  // "+SHOT_BLOCKED" stands twice in the list with no "-SHOT_BLOCKED" between.
  blocked.click();
  expect(fixture.componentInstance.told).toEqual(['+FOUL_RECEIVE', '+SHOT_BLOCKED', '-FOUL_RECEIVE', '+SHOT_BLOCKED']);
});

@Component({ template: '', providers: [EventPopover] })
class PopoverComponent {}

test('an event popover hands over one result and closes itself', async () => {
  const steps: string[] = [];
  const open = () => {
    const fixture = TestBed.createComponent(PopoverComponent);
    const overlay = document.createElement('ion-popover');
    Object.assign(overlay, { dismiss: async () => steps.push('close') });
    // The popover looks for its overlay with `closest`, so its element has to lie inside this one.
    overlay.append(fixture.nativeElement);
    return fixture.debugElement.injector.get(EventPopover);
  };
  const first = open();
  // The first call sets its flag before it awaits anything, so the second already finds it set and
  // never runs "again".
  await Promise.all([first.pushThenClose(() => steps.push('push')), first.pushThenClose(() => steps.push('again'))]);
  await first.close();
  // `splice(0)` also empties the list, so the last expectation sees only the steps of the failing
  // popover.
  expect(steps.splice(0)).toEqual(['push', 'close']);
  const failing = open().pushThenClose(() => {
    throw new Error('command');
  });
  await expect(failing).rejects.toThrow('command');
  expect(steps).toEqual(['close']);
});

test('groups of action buttons by name, and courts that share nothing', () => {
  const helper = new ActionButtonsStateHelper(TestBed.inject(ActionService), TestBed.inject(Logger));
  expect(helper.getObservableByName('_goalActionButtons$')).toBe(TestBed.inject(ActionService)._goalActionButtons$);
  expect(helper.getObservableByName('goalActionButtons$')).toBeUndefined();
  // Slot 1 is deleted from one result, and the next call still has all seven: each call has to
  // build its own.
  emptyCourtSlots().delete(1);
  expect([...emptyCourtSlots().keys()]).toEqual([1, 2, 3, 4, 5, 6, 7]);
});

// The leading space checks that trimming comes before the split, which would otherwise yield an
// empty first part.
test.each([
  [' Francisco José', 'Franc'],
  ['Bo Li', 'Bo'],
])('"%s" on a button', (name, short) => expect(shortPlayerName(name)).toBe(short));
