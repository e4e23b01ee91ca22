import { claimsOf } from './accounts.fixture';
import { chooseAccountEquipoId, grantsByAccountEquipo } from './team-account-claims';

it.each([
  { wanted: 9, listed: ['5:view_game', '9:scouting'], chosen: 9 },
  { wanted: 8, listed: ['5:view_game', '9:scouting'], chosen: 5 },
  { wanted: null, listed: ['5:view_game', '9:scouting'], chosen: 5 },
  { wanted: 9, listed: [], chosen: null },
])('chooses $chosen when $wanted is wanted of $listed', ({ wanted, listed, chosen }) => {
  expect(chooseAccountEquipoId(claimsOf({ accountEquipos: listed }), wanted)).toBe(chosen);
});

it('reads the grants of each team account', () => {
  const claims = claimsOf({ accountEquipos: ['5:create_game,view_game', '7:', '9:scouting:dashboard'] });
  expect([...grantsByAccountEquipo(claims)]).toEqual([
    ['5', ['create_game', 'view_game']],
    ['7', ['']],
    ['9', ['scouting']],
  ]);
});
