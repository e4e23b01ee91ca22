import { toWholePercent } from '../../stats-library/figure-text';
import { percentage } from '../../stats-library/percentage';
import { sumOf } from '../../stats-library/sum-of';
import type { PerformanceRow } from '../game-data/game-report.model';
import { INK } from '../panels';
import { svg } from '../pdf-icons';

const LOST = '#E01E5A';
const EMPTY_RING = '#E3EAF1';

/** What became of a player's attacks, in the order of a bar. */
const OUTCOMES = [
  ['GOALS', 'goals', '#2EB67D'],
  ['FAILED SHOTS', 'failedShots', '#36C5F0'],
  ['SAVES', 'saves', '#ECB22E'],
  ['OUTS', 'outs', '#A5A5A5'],
  ['LOST BALLS', 'losts', LOST],
] as const;

const [WIDTH, HEIGHT] = [1000, 590];
const [TOP, BOTTOM, RIGHT] = [75, 450, 990];
const STEPS = [1, 2, 5, 10, 20, 50];
/** Of a letter in the names, on an average. */
const LETTER = 7.4;
/** Degrees by which the names rise. */
const SLOPE = 40;

interface TextLook {
  size: number;
  color?: string;
  anchor?: 'start' | 'middle' | 'end';
  isBold?: boolean;
  transform?: string;
}

/**
 * One bar a player, cut into its outcomes, as SVG. A chart on a canvas would print blurred, and cost a tablet more time than
 * all other figures of the report.
 */
export function playerBars(players: readonly PerformanceRow[], labelOf: (key: string) => string): string {
  const names = players.map(({ backNumber, name }) => inLines(`${backNumber}-${name}`));
  const left = leftOf(names);
  const pitch = (RIGHT - left) / Math.max(1, players.length);
  const highest = Math.max(1, ...players.map(wholeOf));
  const step = STEPS.find((size) => highest / size <= 10) ?? 100;
  const steps = Math.ceil(highest / step);
  const unit = (BOTTOM - TOP) / (steps * step);
  const grid = Array.from({ length: steps + 1 }, (_, index) => {
    const y = BOTTOM - index * step * unit;
    return line(left, y, RIGHT, y) + text(left - 8, y + 6, index * step, { size: 17, anchor: 'end', isBold: true });
  });
  const bars = players.map((player, index) => {
    const center = left + (index + 0.5) * pitch;
    return bar(player, center, pitch * 0.72, unit) + nameBelow(names[index], center);
  });
  return svg(WIDTH, HEIGHT, [legend(OUTCOMES.map(([label]) => labelOf(label))), ...grid, ...bars].join(''));
}

/** Goals received and saves. Their numbers stand beside it. */
export function goalkeeperRing({ goals, saves }: { goals: number; saves: number }): string {
  const [radius, circumference] = [75, 150 * Math.PI];
  const ring = (color: string, share: number) =>
    `<circle cx="100" cy="100" r="${radius}" fill="none" stroke="${color}" stroke-width="50"` +
    ` stroke-dasharray="${share * circumference} ${circumference}" transform="rotate(-90 100 100)"/>`;
  const all = goals + saves;
  if (!all) return svg(200, 200, ring(EMPTY_RING, 1));
  return svg(200, 200, ring('#0E375F', 1) + (goals ? ring('#36ABE0', goals / all) : ''));
}

const wholeOf = (player: PerformanceRow) => sumOf(OUTCOMES, ([, prop]) => player[prop]);

function bar(player: PerformanceRow, center: number, width: number, unit: number): string {
  const whole = wholeOf(player);
  let bottom = BOTTOM;
  return OUTCOMES.filter(([, prop]) => player[prop])
    .map(([, prop, color]) => {
      const height = player[prop] * unit;
      bottom -= height;
      // Dark on red can't be read, least of all on a copy.
      const look = { size: 12, color: color === LOST ? '#FFFFFF' : INK };
      const share = toWholePercent(percentage(player[prop], whole));
      return (
        rect(center - width / 2, bottom, width, height, color) + text(center, bottom + height / 2 + 4, share, look)
      );
    })
    .join('');
}

function legend(labels: string[]): string {
  const [box, gap] = [50, 25];
  const widths = labels.map((label) => box + 8 + label.length * LETTER + gap);
  let x = (WIDTH - sumOf(widths, Number) + gap) / 2;
  return labels
    .map((label, index) => {
      const item =
        rect(x, 18, box, 13, OUTCOMES[index][2]) +
        text(x + box + 8, 29, label, { size: 13, anchor: 'start', isBold: true });
      x += widths[index];
      return item;
    })
    .join('');
}

/** A long name stands in two lines: in one it would run over the edge. */
function inLines(name: string): string[] {
  if (name.length <= 20) return [name];
  const middle = name.length / 2;
  const blanks = [...name.matchAll(/\s/g)].sort((a, b) => Math.abs(a.index - middle) - Math.abs(b.index - middle));
  const end = blanks[0]?.index ?? name.length;
  return [name.slice(0, end), name.slice(end + 1)];
}

/** The names rise towards their bars. The bars begin where there is room for the first ones. */
function leftOf(names: string[][]): number {
  const pitch = (RIGHT - 45) / Math.max(1, names.length);
  const reach = Math.cos((SLOPE * Math.PI) / 180) * LETTER;
  const needs = names.map((lines, index) => Math.max(...lines.map(({ length }) => length)) * reach - index * pitch);
  return Math.max(45, ...needs);
}

function nameBelow(lines: string[], center: number): string {
  const transform = `rotate(-${SLOPE} ${center} ${BOTTOM + 16})`;
  const look: TextLook = { size: 13, anchor: 'end', isBold: true, transform };
  return lines.map((part, index) => text(center + 4, BOTTOM + 20 + index * 14, part, look)).join('');
}

const rect = (x: number, y: number, width: number, height: number, color: string) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" fill="${color}"/>`;

const line = (x1: number, y1: number, x2: number, y2: number) =>
  `<path d="M${x1} ${y1}L${x2} ${y2}" stroke="#D5DCE3" stroke-width="1"/>`;

function text(x: number, y: number, content: number | string, { size, color = INK, ...look }: TextLook): string {
  const { anchor = 'middle', isBold, transform } = look;
  const more = (isBold ? ' font-weight="bold"' : '') + (transform ? ` transform="${transform}"` : '');
  const safe = String(content).replace(/[&<]/g, (sign) => (sign === '&' ? '&amp;' : '&lt;'));
  return `<text x="${x}" y="${y}" fill="${color}" font-size="${size}" text-anchor="${anchor}"${more}>${safe}</text>`;
}
