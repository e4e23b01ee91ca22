/*
 * Begins two choices and then destroys the injector, checking after each step which choice may
 * still go on.
 */
import { TestBed } from '@angular/core/testing';
import { trackChoices } from './newest-choice';

it('only the newest choice goes on, and none once the page is gone', () => {
  const begin = TestBed.runInInjectionContext(trackChoices);
  const first = begin();
  expect(first()).toBe(true);
  const second = begin();
  expect([first(), second()]).toEqual([false, true]);
  // Runs the onDestroy callback: the counter goes from 2 to 3, and the second choice no longer
  // matches it.
  TestBed.resetTestingModule();
  expect(second()).toBe(false);
});
