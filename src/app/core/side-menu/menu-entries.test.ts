/*
 * Checks which entries a set of grants leaves in the menu, in which order, and that paths carry
 * the account's id. The nested result is flattened into short texts so that a whole menu fits on
 * one line.
 */
import { type MenuEntry, menuEntries } from './menu-entries';

const outline = (entries: MenuEntry[]): string[] =>
  entries.map(({ text, entries }) => (entries ? `${text}: ${outline(entries).join(', ')}` : text));

const GENERAL = 'General: My Organizations, Profile';

describe('menuEntries', () => {
  // An empty text splits into one empty grant, which matches no rule. "New Game" stands alone
  // without `track_game` and moves into the group with it.
  it.each([
    ['', ['My Team', GENERAL]],
    ['create_game', ['New Game', 'My Team', GENERAL]],
    ['track_game', ['Create Game: Track Games', 'My Team', GENERAL]],
    ['create_game track_game', ['Create Game: Track Games, Schedule Game, New Game', 'My Team', GENERAL]],
    ['scouting', ['Scouting & Analysis: Scouting', 'My Team', GENERAL]],
    ['view_game dashboard', ['Scouting & Analysis: Past Games, My Dashboards', 'My Team', GENERAL]],
    ['manage_teams', ['Coaching Zone: Game System, Manage Teams', 'My Team', GENERAL]],
  ])('shows what the grants "%s" allow', (grants, expected) => {
    expect(outline(menuEntries(7, grants.split(' '), false))).toEqual(expected);
  });

  it('leads to the pages of the selected team account and opens the super-admin area to super-admins only', () => {
    // Four groups remain here, the third being "My Team".
    const [tracking, , , general] = menuEntries(7, ['track_game', 'manage_teams'], true);
    expect(tracking.entries?.[0].path).toBe('/account/7/game/track');
    expect(general.entries?.at(-1)).toMatchObject({ text: 'Super Admin Menu', path: '/super-admin' });
  });
});
