/*
 * Checks that a page is held back only when its own `canDeactivate` returns false; without that
 * method, or without a page, leaving is allowed.
 */
import { TestBed } from '@angular/core/testing';
import { CanDeactivateGuard, type GuardedPage } from './can-deactivate.guard';

it.each<[string, GuardedPage | null, boolean]>([
  ['a page while a game runs', { canDeactivate: () => false }, false],
  ['a page that may always be left', {}, true],
  ['no page, behind the waiting screen', null, true],
])('asks %s', (_, page, isFree) => {
  expect(TestBed.inject(CanDeactivateGuard).canDeactivate(page)).toBe(isFree);
});
