/*
 * A coach creates a category with his own actions and switches a flag. The test covers what must
 * be refused or taken back: a name used twice, and a change that the server rejects.
 */
import { expect } from 'vitest';
import { GameSystemPage } from './pages/game-system-page';
import { test } from './velmora';

test('a coach names his own tactical actions, each once', async ({ user }) => {
  await user.signsInAsCoach();
  await user.opens('/account/2/game-system');
  const gameSystem = new GameSystemPage(user.page);
  await gameSystem.createOwn('Cruces');
  await gameSystem.categories.filter({ hasText: 'Cruces' }).click();
  await gameSystem.addAction('Cruce 5-1');
  // The code in the middle comes from the name: capitals, an underscore for the space, and no
  // hyphen.
  const action = /^Cruce 5-1\s+CRUCE_51\s+lite\/complete$/;
  await expect.poll(() => gameSystem.actions.allInnerTexts()).toEqual([expect.stringMatching(action)]);

  // Differs from the first name in its capital only, and still counts as the same.
  await gameSystem.addAction('cruce 5-1');
  await user.sees('An action with this name already exists!');
  await gameSystem.confirmName('Cruce largo');
  await expect.poll(() => gameSystem.actions.count()).toBe(2);

  await expect.poll(() => gameSystem.flag.isChecked()).toBe(true);
  await user.page.route('**/game-system-flag', (route) => route.fulfill({ status: 500 }), { times: 1 });
  await gameSystem.flag.click();
  // Without this wait the next check could pass before the click has had any effect, as the flag
  // was on already.
  await expect.poll(() => user.answers).toContainEqual(expect.stringMatching(/^500 .*game-system-flag$/));
  await expect.poll(() => gameSystem.flag.isChecked()).toBe(true);
});
