/*
 * Tests two tracking services without fakes: one publishes which action buttons are disabled, the
 * other collects the tactical actions chosen for an event. Each case takes its service from
 * TestBed and counts on beginning with nothing selected.
 */
import { TestBed } from '@angular/core/testing';
import type { GameSystemCategory } from '../api/model/game-system.model';
import { ActionService } from './action.service';
import { GameSystemService } from './game-system.service';

test('action buttons change by groups, each time with a new map', () => {
  const service = TestBed.inject(ActionService);
  const published: string[] = [];
  // Each published map is flattened to text at once, so later changes can't alter what was
  // recorded.
  service._defensePlayerActionButtons$.subscribe((buttons) =>
    published.push([...buttons.values()].map(({ actionType, disabled }) => `${actionType} ${disabled}`).join()),
  );
  service.enableAllButtons();
  service.enableAllButtons();
  service.changeGoalActionButtons(true);
  const group = '1-1_WON,FOUL_RECEIVE,SHOT_BLOCKED,2MIN_PROVOKE,7M_PROVOKE,7M_PROVOKE_SUSPENSION'.split(',');
  const drawn = (disabled: boolean) => group.map((actionType) => `${actionType} ${disabled}`).join();
  // The first entry is the state received on subscribing, the next two come from the two enabling
  // calls, even though the second changes nothing. The goal buttons change without an entry here.
  expect(published).toEqual([drawn(true), drawn(false), drawn(false)]);
  expect(service.goalActionButtons.get('LOST_BALL_POPUP')?.disabled).toBe(true);
  expect(service.offensePlayerActionButtons.get('PASSIVE')?.disabled).toBe(false);
});

describe('tactical actions of an event', () => {
  // All ids are 1, so the results rest on the names alone.
  const category = (categoryName: string, ...actionNames: string[]): GameSystemCategory => ({
    id: 1,
    categoryName,
    colorCode: 'red',
    gameSystems: actionNames.map((actionName) => ({
      id: 1,
      actionName,
      actionDisplayName: actionName.toLowerCase(),
      applyToCompleteMode: true,
      applyToLiteMode: true,
    })),
  });
  const categories = [category('Type of Shot', 'LOB', 'HIP'), category('Attack: left', 'CROSS', 'SCREEN')];

  // A second tap on CROSS removes it, whereas a shot type replaces the earlier one and moves to
  // the end, even if it is the same. An unknown action is ignored.
  test.each([
    ['Attack: left:CROSS Attack: left:SCREEN', 'Attack: left:CROSS Attack: left:SCREEN'],
    ['Attack: left:CROSS Attack: left:SCREEN Attack: left:CROSS', 'Attack: left:SCREEN'],
    ['Type of Shot:LOB Attack: left:CROSS Type of Shot:HIP', 'Attack: left:CROSS Type of Shot:HIP'],
    ['Type of Shot:LOB Attack: left:CROSS Type of Shot:LOB', 'Attack: left:CROSS Type of Shot:LOB'],
    ['Attack: left:DELETED Attack: left:CROSS', 'Attack: left:CROSS'],
  ])('%s', (taps, chosen) => {
    // Splits only at a blank before "Attack" or "Type", as the category names contain blanks
    // themselves.
    const keys = (text: string) => text.split(/ (?=Attack|Type)/);
    const service = TestBed.inject(GameSystemService);
    for (const key of keys(taps)) {
      // The last colon counts: "Attack: left:CROSS" becomes "Attack: left" and "CROSS".
      const colon = key.lastIndexOf(':');
      service.onGameSystemSelected(key.slice(0, colon), key.slice(colon + 1), categories);
    }
    // Both lists have to agree in content and order.
    expect(service.gameActionNameSelected).toEqual(keys(chosen));
    expect(service.gameSystemSelected.map((entry) => `${entry.categoryName}:${entry.actionName}`)).toEqual(
      keys(chosen),
    );
  });

  test('are stored with their members in a fixed order', () => {
    const service = TestBed.inject(GameSystemService);
    service.onGameSystemSelected('Type of Shot', 'LOB', categories);
    // Compared as text, because toEqual would overlook a changed order of the members.
    expect(JSON.stringify(service.gameSystemSelected)).toBe(
      '[{"categoryName":"Type of Shot","actionDisplayName":"lob","colorCode":"red","actionName":"LOB"}]',
    );
  });
});
