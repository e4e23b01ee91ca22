/*
 * Drives the coaching zone in a browser: setting up a team and its members, importing a league
 * file, transferring a player and renaming one. A test begins with enter, which signs the coach in
 * and wraps the same browser page in a CoachingZonePage. From then on the test acts through that
 * object and reads messages through user. Saves and imports take time, so results are mostly
 * polled. Where a value is read just once, an earlier wait has settled the page.
 */
import { expect } from 'vitest';
import { CoachingZonePage } from './pages/coaching-zone-page';
import type { User } from './user';
import { test } from './velmora';

async function enter(user: User): Promise<CoachingZonePage> {
  await user.signsInAsCoach();
  return new CoachingZonePage(user.page);
}

/** A league of teams with seven players each. */
function league(teams: string[], ...more: string[]) {
  // One goalkeeper and six others, which just meets the minimum of 6 non goalkeeper players that
  // the import asks for.
  const players = ['gk', 'lw', 'lb', 'cb', 'rb', 'rw', 'lp'];
  const lines = [
    '#! TEAMS !#',
    ...teams.map((team) => `,${team},ES,Division 1,Female`),
    '#! PLAYERS !#',
    ...teams.flatMap((team) => players.map((position, index) => `,${team},Player ${index},${position},${index + 1}`)),
    ...more,
  ];
  return { name: 'league.csv', mimeType: 'text/csv', buffer: Buffer.from(lines.join('\r\n')) };
}

test('a coach sets up a new team', async ({ user }) => {
  const zone = await enter(user);
  await user.page.getByRole('button', { name: 'Create Team' }).click();
  // Both buttons are read as a pair. Without a gender they are [false, false]; once it is chosen
  // they become [true, true].
  const isReady = async () => [
    await zone.teamForm.getByRole('button', { name: 'Delete Team' }).isEnabled(),
    await zone.teamForm.getByRole('button', { name: 'Save Team' }).isEnabled(),
  ];
  await zone.teamForm.getByRole('combobox', { name: 'Gender' }).press('ArrowDown');
  await user.sees('Male');
  await user.page.keyboard.press('Escape'); // closes the list and leaves the form
  await zone.teamForm.getByLabel('Team Name').fill('Puerto Sol');
  await zone.choose(zone.teamForm, 'Country', 'Spain');
  await zone.choose(zone.teamForm, 'Division', 'Division 2');
  expect(await isReady()).toEqual([false, false]);
  await zone.choose(zone.teamForm, 'Gender', 'Female');
  await expect.poll(isReady).toEqual([true, true]);
  await zone.teamForm.getByRole('button', { name: 'Save Team' }).click();
  await user.sees('Successfully saved Team: Puerto Sol');

  await user.page.getByRole('button', { name: 'Create Player' }).click();
  await zone.createMember(
    { number: 7, name: 'Lucía Gil', position: 'LW (leftwing)', status: 'Playing' },
    'Save And Create Another Player',
  );
  await zone.createMember({ name: 'Eva Ros', position: 'Head Coach', status: 'Active' }, 'Save');
  await expect.poll(() => zone.playerTexts()).toEqual(['head_coach Eva Ros - active', '# 7 - Lucía Gil - playing']);
  const counters = async () => (await zone.counters.innerText()).replace(/\s+/g, ' ');
  await expect.poll(counters).toBe('Players: 1/2 | Goalkeepers: 0/0 | Bench: 0 | Out: 0');
});

test('a league comes from a file, as a whole or not at all', async ({ user }) => {
  const zone = await enter(user);
  await zone.importFile('src/assets/other/Teams_CSV_Template.csv');
  await expect
    .poll(() => zone.importMessages.allInnerTexts())
    .toEqual([
      'Line -1: Team Example 1, at least 6 non goalkeeper players are required',
      'Line -1: Team Example 2, at least 6 non goalkeeper players are required',
    ]);
  await zone.closeImport();

  const twenty = Array.from({ length: 20 }, (_, index) => `Team ${index}`);
  await zone.importFile(league(twenty, ',Team 21,Eva,lw,9'));
  await expect
    .poll(() => zone.importMessages.allInnerTexts())
    .toEqual(['Line 162: Player team Team 21 should be defined']);
  await zone.closeImport();
  // Still five teams: one bad line has kept the twenty good teams out as well.
  expect(await zone.teams.count()).toBe(5);

  await zone.importFile(league(twenty));
  // Index 19 is the twentieth message. Without this wait the texts could be read while teams are
  // still being created.
  await zone.importMessages.nth(19).waitFor();
  const results = await zone.importMessages.allInnerTexts();
  expect(results.sort()).toEqual(twenty.map((team) => `${team} was created successfully`).sort());
  await zone.closeImport();

  for (const [team, encoding] of [
    ['Zarza Ñ', 'utf8'],
    ['Álamo', 'latin1'],
  ] as const) {
    const { buffer, ...file } = league([team]);
    // league encodes as UTF-8, so its text is decoded first and then written again in the encoding
    // under test.
    await zone.importFile({ ...file, buffer: Buffer.from(buffer.toString(), encoding) });
    await user.sees(`${team} was created successfully`);
    await zone.closeImport();
  }
  // Five teams from the start, twenty from the league and two with accents make 27. The plain sort
  // puts Team 10 before Team 2, as the page does.
  await expect
    .poll(() => zone.teams.allInnerTexts())
    .toEqual([
      ...['Álamo', 'Alba Nord', 'Costa Verde', 'Monte Olivo', 'Ría Alta', 'San Adrián', ...twenty.sort(), 'Zarza Ñ'],
    ]);
});

test('a player moves to another team', async ({ user }) => {
  const zone = await enter(user);
  // A locator is looked up anew at each use, so this one serves for the lists of both teams.
  const player = zone.players.filter({ hasText: 'Lucía Ferrer' });
  await zone.openTeam('Alba Nord');
  await zone.transfer('Lucía Ferrer', 'San Adrián');
  await user.sees('Successfully transfered player!');
  await player.waitFor({ state: 'detached' });
  await expect.poll(() => zone.playerTexts()).toContain('# 1 - Marta Soler - playing');
  await zone.openTeam('San Adrián');
  await player.waitFor();
  expect(await zone.players.count()).toBe(1);
});

test('a player whose change could not be saved stays as he was', async ({ user }) => {
  const zone = await enter(user);
  await zone.openTeam('Alba Nord');
  // Fails one save, so the second rename below gets through. It has to be in place before the
  // first rename.
  await user.page.route('**/team/1', (route) => route.fulfill({ status: 500 }), { times: 1 });
  await zone.renamePlayer('Lucía Ferrer', 'Nobody');
  await user.sees('A technical problem occurred while saving team, please try it later!');
  expect(await zone.playerTexts()).toContain('# 7 - Lucía Ferrer - playing');

  await zone.renamePlayer('Marta Soler', 'Marta Sol');
  await expect.poll(() => zone.playerTexts()).toContain('# 1 - Marta Sol - playing');
  // The later save must not bring back the name that was refused.
  expect(await zone.playerTexts()).toContain('# 7 - Lucía Ferrer - playing');
});
