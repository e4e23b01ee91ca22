/*
 * Journeys on small or turned screens, where a control can exist and still be out of reach.
 * Playwright scrolls a button into sight before it clicks, which would hide such a fault, so these
 * tests measure positions on the screen instead. The measurements are polled, because the layout
 * needs a moment to settle after each change.
 */
import { expect } from 'vitest';
import { CoachingZonePage } from './pages/coaching-zone-page';
import { test } from './velmora';

test('on a turned phone a coach fills in a whole team and saves it', async ({ user }) => {
  const { page } = user;
  await page.setViewportSize({ width: 844, height: 390 });
  await user.signsInAsCoach();
  const zone = new CoachingZonePage(page);
  await page.getByRole('button', { name: 'Create Team' }).click();
  await zone.choose(zone.teamForm, 'Primary color', 'Red');
  await zone.choose(zone.teamForm, 'Secondary color', 'Blue'); // the first of its list
  await zone.teamForm.getByLabel('Team Name').fill('Puerto Sol');
  await page.getByRole('combobox', { name: 'Country' }).fill('ger');
  // Enter takes the option that the list offers at that moment, so the filtered one has to be
  // there first.
  await page.getByRole('option', { name: 'Germany' }).waitFor();
  await page.keyboard.press('Enter');
  await zone.choose(zone.teamForm, 'Division', 'Division 3');
  await zone.choose(zone.teamForm, 'Gender', 'Male');

  const save = zone.teamForm.getByRole('button', { name: 'Save Team' });
  await zone.teamForm.getByRole('heading').scrollIntoViewIfNeeded();
  // The wheel scrolls whatever lies under the pointer, so the pointer is first placed on the form.
  await zone.teamForm.getByRole('heading').hover();
  // A finger can do that too, unlike a click that brings its button into sight.
  const scroll = async () => {
    await page.mouse.wheel(0, 1_000);
    return (await save.boundingBox())!.y;
  };
  // The screen is 390 high. A button that begins above 330 leaves at least 60 pixels for itself.
  await expect.poll(scroll).toBeLessThan(330);
  await save.click();
  await user.sees('Successfully saved Team: Puerto Sol');

  await zone.openTeam('Puerto Sol');
  await page.getByRole('button', { name: 'Edit Team' }).click();
  // Read from the form that was opened again, so these are the stored choices and not the ones
  // just clicked.
  const chosen = async () => (await zone.teamForm.locator('.ng-value').allInnerTexts()).map((text) => text.trim());
  await expect.poll(chosen).toEqual(['Red', 'Blue', 'Germany', 'Division 3', 'Male']);
});

test('on a turned phone a whole goal is told without scrolling', async ({ user }) => {
  const game = await user.startsGame('Simple');
  await game.closeShareLink();
  await game.startGame('Alba Nord');
  await user.page.setViewportSize({ width: 844, height: 390 });
  await game.record(game.home.player('Irene'), 'Goal');
  const place = async (button: string) =>
    (await game.question.getByRole('button', { name: button, exact: true }).boundingBox())!;
  // One button from each part of the question has to lie wholly above Save, without any scrolling
  // in between.
  for (const button of ['9', 'Opposite Field', '19 Aina Serra']) {
    const distance = async () => {
      const [{ y, height }, save] = await Promise.all([place(button), place('Save')]);
      // The gap between the button's lower edge and Save: a button at 250 with a height of 40 and
      // Save at 300 leaves 10. Zero or less would mean that they touch or overlap.
      return save.y - y - height;
    };
    await expect.poll(distance, { message: button }).toBeGreaterThan(0);
  }
});

test('the open tab is in sight, however a tablet is turned', async ({ user }) => {
  const { page } = user;
  await page.setViewportSize({ width: 820, height: 1180 });
  await user.signsInAsCoach();
  await user.opens('/account/1/scouting?lang=es');
  const tab = page.getByRole('tab', { name: 'Tu búsqueda', selected: true });
  const rightEdge = () => tab.evaluate((caption) => caption.getBoundingClientRect().right);
  await expect.poll(rightEdge).toBeLessThan(820);
  await page.setViewportSize({ width: 1180, height: 820 });
  // On the wide screen the tab ends beyond 820, a place that the narrow screen does not have.
  // After turning back it can be in sight only if the row of tabs has moved.
  await expect.poll(rightEdge).toBeGreaterThan(820);
  await page.setViewportSize({ width: 820, height: 1180 });
  await expect.poll(rightEdge).toBeLessThan(820);
});
