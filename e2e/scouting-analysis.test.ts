/*
 * The analysis tabs for teams, players and comparisons are driven with seeded games, and the
 * numbers they show are checked against the clips that open behind them. Every test enters through
 * the same helper, which signs the coach in and opens a tab by its address. Several tests hold
 * answers back or let them fail, to see that figures stay with the team and the games they were
 * asked for. In those, the hold or the failure must be set up before the choice that sends the
 * request.
 */
import { expect } from 'vitest';
import { ScoutingPage } from './pages/scouting-page';
import type { User } from './user';
import { test } from './velmora';

/**
 * The tab is the last part of the address, for example 'compare_teams'. Nothing is waited for here
 * beyond the opening of the page, so the callers poll for what they need.
 */
async function openTab(user: User, tab: string): Promise<ScoutingPage> {
  await user.signsInAsCoach();
  await user.opens(`/account/1/scouting/${tab}`);
  return new ScoutingPage(user.page);
}

test('behind every number of a team stand its clips, also in Spanish', async ({ user }) => {
  const team = await openTab(user, 'team');
  const { page } = user;
  await team.choose('Select Team', 'Alba Nord');
  await expect.poll(() => page.locator('app-team-card dd').first().innerText()).toBe('6');
  expect(await team.button('2 min suspension').innerText()).toContain('12');
  // The number on the button and the length of the list behind it have to agree: 12 and 12.
  expect(await team.clipsOf(team.button('2 min suspension').locator('button'))).toHaveLength(12);
  const panel = team.panel('Alba Nord (29) - Costa Verde (34)');
  await panel.locator('.title').click();
  // The pattern is tied to the start of the text, so a button that mentions goals only further on
  // is not taken.
  const clips = await team.clipsOf(panel.locator('app-event-play-button', { hasText: /^\s*Goals/ }).locator('button'));
  // The 29 is the home team's score in the title of the panel.
  expect(clips).toHaveLength(29);
  // The set reduces the 29 names to the different ones. A single visitor shows that no clip of the
  // team's other games has slipped in.
  expect(new Set(clips.map(({ gameVisitorTeam }) => gameVisitorTeam))).toEqual(new Set(['Costa Verde']));

  // The language is stored first and takes effect with the reload; from here on the controls are
  // found by their Spanish labels.
  await page.evaluate(() => localStorage.setItem('langCode', 'es'));
  await user.reloads();
  await page.getByRole('combobox', { name: 'Elige un equipo' }).fill('Alba Nord');
  await page.getByRole('option', { name: 'Alba Nord', exact: true }).click();
  await page.getByRole('tab', { name: 'Ataque/Defensa' }).click();
  await page.locator('app-summary-events-buttons').waitFor();
  await page.getByRole('button', { name: 'Lucía Ferrer' }).click();
  // The address ends in the six chosen games, which have to come along from the team to the
  // player. The text polled at the end therefore starts with '6 '.
  await expect.poll(() => page.url()).toMatch(/scouting\/individual\/1\/\d+\/6,5,4,3,2,1$/);
  await expect.poll(() => page.locator('app-player-card').innerText()).toContain('Lucía Ferrer');
  await expect.poll(() => team.chosenGames()).toMatch(/^6 /);
});

test('a player is shown game by game, and his games can be kept', async ({ user, backEnd }) => {
  const player = await openTab(user, 'individual');
  const { page } = user;
  const rows = page.locator('app-game-stats-ip tbody tr');
  await player.choose('Select Team', 'Alba Nord');
  await player.choose('Select Player', 'Marta Soler');
  await player.openTab('Games');
  await expect.poll(() => rows.count()).toBe(6);
  const heading = page.locator('app-game-stats-ip thead');
  // The columns depend on the player: Marta's table has goals received and saves, Sara's has
  // assists. In the pattern, [^]* also runs across line breaks, which a dot would not.
  expect(await heading.innerText()).toMatch(/Goals Received[^]*Saves/);
  await player.choose('Select Player', 'Sara Ibáñez');
  await expect.poll(() => rows.count()).toBe(5);
  expect(await heading.innerText()).toContain('Assists');

  // Sara has rows for five games of her team. With this one chosen she has none, and the table
  // must become empty instead of keeping the earlier rows.
  await player.chooseGames('Monte Olivo vs Alba Nord');
  await expect.poll(() => rows.count()).toBe(0);
  await player.openTab('Game Video');
  expect(await page.locator('app-scouting-accordion').count()).toBe(0);

  await player.chooseGames('Alba Nord vs Costa Verde', 'Costa Verde vs Alba Nord');
  await page.getByRole('button', { name: 'Save in a Watchlist' }).click();
  const popover = page.locator('app-add-to-watchlist-popover');
  await popover.getByRole('textbox', { name: 'Name' }).fill('Saturday');
  await popover.getByRole('button', { name: 'Add new Watchlist' }).click();
  const naming = page.locator('app-scouting-folder-name-popup');
  await naming.getByRole('textbox').fill('Opponents');
  await naming.getByRole('button', { name: 'Confirm' }).click();
  // The popup for the name has to be gone before the select in the popover beneath it can be used.
  await naming.waitFor({ state: 'detached' });
  await popover.locator('ng-select').click();
  await page.getByRole('option', { name: 'Opponents', exact: true }).click();
  await popover.getByRole('button', { name: 'Confirm' }).click();
  await user.sees('Successfully saved on selected Watchlist!');

  // Runs once before and once after the new season starts, with the same expectations, so the
  // saved games must outlast the change of season.
  const openSaved = async () => {
    await user.opens('/account/1/scouting/watchlist');
    await page.getByText('Opponents', { exact: true }).click();
    await page.getByText('Saturday').click();
    await expect.poll(() => player.chosenGames()).toBe('2 games');
    await expect.poll(() => page.locator('app-player-card').innerText()).toContain('Sara Ibáñez');
  };
  await openSaved();

  await backEnd.startSeason('2027/28');
  await openSaved();
  // After the reload exactly the two saved games are looked for by their titles, which shows that
  // the choice is not lost with the page.
  await user.reloads();
  await player.openTab('Games');
  await player.openTab('Game Video');
  await player.panel('Alba Nord (29) - Costa Verde (34)').waitFor();
  await player.panel('Costa Verde (32) - Alba Nord (30)').waitFor();
});

test('each column of a comparison keeps to the team in its form', async ({ user }) => {
  const comparison = await openTab(user, 'compare_teams');
  const [first, second] = [comparison.column(0), comparison.column(1)];
  // The answers for team 1, Alba Nord, are held back, so the second column gets its figures first
  // although it was asked later. A column that took any answer that came in would show the wrong
  // number: 66 belongs to the second, and 188 to the first once it is released.
  const release = await user.holds('**/team/1/**statsaggregate*');
  await first.choose('Select Team', 'Alba Nord');
  await second.choose('Select Team', 'Costa Verde');
  await expect.poll(() => second.count('Goals').innerText()).toBe('66');
  release();
  await expect.poll(() => first.count('Goals').innerText()).toBe('188');
  const clips = await comparison.clipsOf(second.count('Goals'));
  expect(clips).toHaveLength(66);
  expect(new Set(clips.map(({ teamName }) => teamName))).toEqual(new Set(['Costa Verde']));

  const action = user.page
    .locator('app-team')
    .first()
    .locator('app-game-system-table tr', { hasText: 'Special - Kempa' });
  // The name is matched exactly, so a button with 13 or 30 is not taken for the 3.
  expect(await comparison.clipsOf(action.getByRole('button', { name: '3', exact: true }).first())).toHaveLength(3);
  await user.page.locator('app-team').first().getByText('Basic').click();
  // Folding the tables away in the first column must not touch the figures of the second.
  await expect.poll(() => user.page.locator('app-team').first().locator('app-team-score-table').count()).toBe(0);
  expect(await second.count('Goals').innerText()).toBe('66');
});

test('late figures keep the games that they were read for, and failed ones leave none', async ({ user, backEnd }) => {
  const player = await openTab(user, 'individual');
  const { page } = user;
  const release = await user.holds('**/playerstatsaggregate*');
  // The wait is set up before the choice that sends the request; started afterwards, it could miss
  // it. The team is changed only when the request is known to be out, so the answer is sure to be
  // a late one.
  const areAsked = page.waitForRequest('**/playerstatsaggregate*');
  await player.choose('Select Team', 'Alba Nord');
  await player.choose('Select Player', 'Lucía Ferrer');
  await areAsked;
  await player.choose('Select Team', 'Costa Verde');
  release();
  await player.openTab('Games');
  await player.openTab('Game Video');
  await player.panel('Alba Nord (29) - Costa Verde (34)').waitFor();
  // Six games of Alba Nord are shown, although Costa Verde was chosen before their figures
  // arrived.
  expect(await page.locator('app-scouting-accordion').count()).toBe(6);

  await user.opens('/account/1/scouting/team');
  const team = new ScoutingPage(page);
  await backEnd.failNext('teamstatsaggregate');
  await team.choose('Select Team', 'Alba Nord');
  const failure = page.getByText('The statistics could not be read');
  await failure.first().waitFor();
  // The failure is told in one place only, and no section with figures is left standing. Choosing
  // another team afterwards must work again.
  expect(await failure.count()).toBe(1);
  expect(await page.locator('app-advance-ta').count()).toBe(0);
  await team.choose('Select Team', 'Monte Olivo');
  await page.locator('app-advance-ta').waitFor();
});

test('on a phone comparisons scroll sideways, and long tables show more on demand', async ({ user }) => {
  await user.page.setViewportSize({ width: 390, height: 844 });
  const comparison = await openTab(user, 'compare_players');
  await comparison.column(2).choose('Select Team', 'Alba Nord');
  const row = user.page.locator('app-compare-players > div');
  // Content wider than the visible box means that the row can be scrolled sideways.
  expect(await row.evaluate((it) => it.scrollWidth > it.clientWidth)).toBe(true);
  await comparison.column(2).open('Select Player');
  // The difference is the number of pixels by which the open list reaches beyond the row; 0 means
  // that it can be seen in full.
  expect(await row.evaluate((it) => it.scrollHeight - it.clientHeight), 'what is cut off the list').toBe(0);

  await user.opens('/account/1/scouting/individual');
  const player = new ScoutingPage(user.page);
  await player.choose('Select Team', 'Alba Nord');
  await player.choose('Select Player', 'Lucía Ferrer');
  await player.openTab('Games');
  const columns = user.page.locator('app-game-stats-ip thead th');
  // Three columns are shown at first, and the toggle brings the others.
  await expect.poll(() => columns.count()).toBe(3);
  await user.page.locator('app-game-stats-ip ion-toggle').click();
  await expect.poll(() => columns.count()).toBeGreaterThan(10);
});
