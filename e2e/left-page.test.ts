/*
 * Leaves the page directly after a goal and checks that the goal still reaches the back end. This
 * needs a browser that may keep a left page instead of unloading it, so the usual browser fixture
 * is replaced by one for this file.
 */
import { chromium } from 'playwright-core';
import { expect } from 'vitest';
import { resultOf } from './stored-game';
import { test as base } from './velmora';

/** A browser that keeps pages for "Back", as users have it. */
const test = base.extend({
  browser: [
    async ({}, use) => {
      const executablePath = process.env['VELMORA_BROWSER'];
      // Playwright switches the back-forward cache off by default; dropping that argument leaves
      // it on.
      const browser = await chromium.launch({ executablePath, ignoreDefaultArgs: ['--disable-back-forward-cache'] });
      await use(browser);
      await browser.close();
    },
    { scope: 'file' },
  ],
});

test('a goal counts although another site takes the place of the page at once', async ({ user, backEnd }) => {
  const game = await user.startsGame('Simple');
  const shareLink = await game.closeShareLink();
  await game.startGame('Alba Nord');
  await game.scoreGoal(game.home.player('Irene'));
  await game.scoreGoal(game.visitor.player('Dana'));
  // Nothing is awaited between goal and departure, for a wait would give the page time to save in
  // the ordinary way.
  await user.page.goto('about:blank');
  await user.page.goto('/');
  await user.header.syncData();
  await expect.poll(async () => resultOf(await backEnd.followGame(shareLink))).toBe('ended 1:1');
});
