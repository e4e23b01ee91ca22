/*
 * Checks that two lines for the same member are saved as one, with the grants of both and without
 * those the user took away.
 */
import type { AccountEquipo } from '../../api/model/account.model';
import { fakeCore } from '../../core/core.fixture';
import { saveAccountEquipo } from './team-accounts';

it('gives a member who was typed on a second line what both lines say', async () => {
  const opened: AccountEquipo = {
    id: 5,
    name: 'Juniors',
    deleted: false,
    gameSystemEnabled: false,
    account: { id: 1, name: 'Alba Nord' },
    users: [{ userEmail: 'coach@club.example', grants: ['view_game', 'scouting'] }],
  };
  // Takes the record as a parameter so that the type of the recorded call includes it.
  const save = vi.fn(async (_record: AccountEquipo) => opened);
  const core = fakeCore({
    accountService: { getAccountEquipos: async () => [opened], saveAccountEquipo: save },
  });
  // Trimmed and in lower case both addresses are the same, so they count as one member.
  const users: AccountEquipo['users'] = [
    { userEmail: 'coach@club.example', grants: ['view_game'] },
    { userEmail: 'Coach@club.example ', grants: ['track_game'] },
  ];
  await saveAccountEquipo(core, 1, { ...opened, users }, false, opened);
  const [[{ users: saved }]] = save.mock.calls;
  // The two lines give view_game and track_game. Scouting was there at opening but is on neither
  // line, so it counts as removed. The address is written as in the current record.
  expect(saved).toEqual([{ userEmail: 'coach@club.example', grants: ['view_game', 'track_game'] }]);
});
