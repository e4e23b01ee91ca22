/*
 * Checks what is read from the team accounts listed in a token: the grants in each, which one to
 * open, and whether a newer list of team accounts calls for a new token.
 */
import type { AccountEquipo } from '../api/model/account.model';
import { claimsOf } from './accounts.fixture';
import { chooseAccountEquipoId, grantsByAccountEquipo, hasNewRights } from './team-account-claims';

// Team account 12 is deleted, so it is passed over even where it is wanted and listed first. 8
// isn't listed, so the first open one, 5, is chosen.
it.each([
  { wanted: 9, listed: ['5:view_game', '9:scouting'], chosen: 9 },
  { wanted: 8, listed: ['5:view_game', '9:scouting'], chosen: 5 },
  { wanted: null, listed: ['5:view_game', '9:scouting'], chosen: 5 },
  { wanted: 9, listed: [], chosen: null },
  { wanted: 12, listed: ['12:view_game', '5:view_game'], chosen: 5 },
])('chooses $chosen when $wanted is wanted of $listed', ({ wanted, listed, chosen }) => {
  const accountEquipos = [{ id: 5 }, { id: 9 }, { id: 12, deleted: true }] as AccountEquipo[];
  expect(chooseAccountEquipoId(claimsOf({ accountEquipos: listed }), wanted, accountEquipos)).toBe(chosen);
});

it('reads the grants of each team account', () => {
  const claims = claimsOf({ accountEquipos: ['5:create_game,view_game', '7:', '9:scouting:dashboard'] });
  // Splitting an empty text at commas gives one empty string, hence `['']` for 7. What follows a
  // second colon is ignored.
  expect([...grantsByAccountEquipo(claims)]).toEqual([
    ['5', ['create_game', 'view_game']],
    ['7', ['']],
    ['9', ['scouting']],
  ]);
});

it.each([
  { name: 'a new team account', id: 9, grants: ['scouting'], isNew: true },
  { name: 'a new right', grants: ['view_game', 'scouting'], isNew: true },
  { name: 'the known rights', grants: ['view_game'] },
  { name: 'fewer rights', grants: [] },
  // No token will ever list these: asking for a new one at every start would be in vain.
  { name: 'a deleted team account', id: 9, grants: ['scouting'], deleted: true },
  { name: "somebody else's team account", id: 9, grants: ['scouting'], userEmail: 'ana@club.example' },
])(
  '$name: asks for a new token or not',
  ({ id = 5, grants, deleted = false, userEmail = 'Jose@club.example', isNew = false }) => {
    // By default the member's email differs from the one asked about in its capital J, and the two
    // rows that expect true need it to match all the same.
    const accountEquipo = { id, deleted, users: [{ userEmail, grants }] } as AccountEquipo;
    const claims = claimsOf({ accountEquipos: ['5:view_game'] });
    expect(hasNewRights(claims, 'jose@club.example', [accountEquipo])).toBe(isNew);
  },
);
