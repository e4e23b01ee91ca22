/*
 * Checks the charts through the SVG text they return, without rendering.
 */
import type { PerformanceRow } from '../game-data/game-report.model';
import { goalkeeperRing, playerBars } from './charts';

const player = (name: string, figures: Partial<PerformanceRow>) =>
  ({ backNumber: '7', name, goals: 0, failedShots: 0, saves: 0, outs: 0, losts: 0, ...figures }) as PerformanceRow;
const textsOf = (svg: string) =>
  [...new DOMParser().parseFromString(svg, 'image/svg+xml').querySelectorAll('text')].map((it) => it.textContent);

it('shares a bar among what became of the attacks', () => {
  const players = [player('Ana <b> & Co', { goals: 2, losts: 1 }), player('Bea', {})];
  const texts = textsOf(playerBars(players, (key) => key));
  // The five legend labels are skipped. Three attacks give an axis from 0 to 3, and shares of 2/3
  // and 1/3; Bea, without any, gets just her name.
  expect(texts.slice(5)).toEqual(['0', '1', '2', '3', '67%', '33%', '7-Ana <b> & Co', '7-Bea']);
  // Five labels, and an axis from 0 to 1.
  expect(textsOf(playerBars([], (key) => key))).toHaveLength(7);
});

it('draws a ring before the first shot, too', () => {
  // Zero goals would otherwise mean 0 / 0.
  for (const goals of [0, 3]) expect(goalkeeperRing({ goals, saves: 0 })).not.toContain('NaN');
});
