// Draws the pictures of the event legend, which tables and reports show at 12 to 18 px: node tools/event-icons.mjs
// Each is known by its shape; its colour only repeats what it says. What a goalkeeper does has the goal's frame or a hand.
import { mkdirSync, writeFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { chromium } from 'playwright-core';
import { findBrowser } from './browser.mjs';

/**
 * Twice the 36 units of the viewBox, so one unit of a path becomes two pixels.
 */
const SIZE = 72;
const INK = '#0e375f';
const GOOD = '#12875a';
const BAD = '#d1124f';
const ACTION = '#1579ab';

const line = (path, colour, width = 5) =>
  `<path d="${path}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`;
const dot = (x, y, radius, colour) => `<circle cx="${x}" cy="${y}" r="${radius}" fill="${colour}"/>`;
/**
 * Radius 14 plus half the stroke reaches 16.25 from the centre at 18, so the edge stays inside the
 * picture.
 */
const ring = (colour) => `<circle cx="18" cy="18" r="14" fill="none" stroke="${colour}" stroke-width="4.5"/>`;
/**
 * Runs up from y 32 to `top`, across and down again, open at the bottom. A larger `top` lowers the
 * bar: at 18 its upper edge is at 15.5, clear of a ball that ends at 13.5.
 */
const frame = (colour, top = 6) => line(`M5 32V${top}H31V32`, colour);
const SEVEN = 'M12 11H24L16.5 26';

/**
 * Each key becomes a file name. Later shapes in a picture cover earlier ones, so their order
 * matters.
 */
const PICTURES = {
  '2min': `<rect x="2" y="2" width="32" height="32" rx="6" fill="#ecb22e"/>${line('M12 13a6 5.5 0 0 1 12 0c0 5-9 8-12 14H25', INK, 4.5)}`,
  '7mGoal': `${dot(18, 18, 16.5, GOOD)}${line(SEVEN, 'white', 4.5)}`,
  Assist: line('M4 18H31M20 7 31 18 20 29', ACTION, 6),
  Goal: dot(18, 18, 14, GOOD),
  GoalkeeperGoal: `${frame(INK)}${dot(18, 22, 8, GOOD)}`,
  GoalkeeperGoalReceived: `<path d="M2 34V3H34V34Z" fill="${BAD}"/>${dot(18, 20, 8, 'white')}`,
  GoalkeeperNoGoalReceived: `${frame(INK, 18)}${dot(25, 7, 6.5, ACTION)}`,
  GoalkeeperParade: `${line('M10 20V9M16 18V5M22 18V6M28 20V11', GOOD, 4.6)}<path d="M7.7 18H30.3V24a10 10 0 0 1-10 10H17C12 34 10 31 7.7 27Z" fill="${GOOD}"/>${line('M9 27 4 21', GOOD, 4.6)}`,
  LostBallTechnicalMistake: line('M6 6 30 30M30 6 6 30', BAD, 7),
  NoGoal7mParadeOut: `${ring(BAD)}${line('M13 12.5H23L17 25', BAD, 4)}`,
  NoGoalParadeOut: `${ring(BAD)}${line('M9 27 27 9', BAD, 4.5)}`,
  ShotBlocked: `${dot(9, 18, 7.5, BAD)}${line('M22 4V32M31 4V32', INK, 6)}`,
  StealBall: `${line('M30 29V16a9 9 0 0 0-18 0V26', GOOD, 6)}${line('M4 20 12 29 20 20', GOOD, 6)}`,
  '1x1': '',
};

const folder = fileURLToPath(new URL('../src/assets/playerstatsIcons/', import.meta.url));
mkdirSync(folder, { recursive: true });
const browser = await chromium.launch({ executablePath: findBrowser() });
const page = await browser.newPage();
for (const [name, picture] of Object.entries(PICTURES)) {
  // The empty picture of `1x1` is falsy and gives a single transparent pixel.
  const size = picture ? SIZE : 1;
  await page.setViewportSize({ width: size, height: size });
  // The viewport is just as large as the drawing, so the default margin of the body would push
  // part of it out of view.
  await page.setContent(
    `<style>body{margin:0}svg{display:block}</style><svg width="${size}" height="${size}" viewBox="0 0 36 36">${picture}</svg>`,
  );
  // Without `omitBackground` the screenshot would put white behind the shapes.
  writeFileSync(`${folder}${name}.png`, await page.screenshot({ omitBackground: true }));
}
await browser.close();
