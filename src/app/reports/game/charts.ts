import {
  ArcElement,
  BarController,
  BarElement,
  CategoryScale,
  Chart,
  DoughnutController,
  Legend,
  LinearScale,
  type Plugin,
} from 'chart.js';
import dataLabels from 'chartjs-plugin-datalabels';
import type { PerformanceRow } from '../game-data/game-report.model';
import { boldChartFont, chartFont, paintChart } from '../paint-chart';
import { INK } from '../panels';
import { PdfColors } from '../pdf-colors';

Chart.register(ArcElement, BarController, BarElement, CategoryScale, DoughnutController, Legend, LinearScale);

const LOST = '#E01E5A';

/** What became of a player's attacks, in the order of a bar. */
const OUTCOMES = [
  ['GOALS', 'goals', '#2EB67D'],
  ['FAILED SHOTS', 'failedShots', '#36C5F0'],
  ['SAVES', 'saves', '#ECB22E'],
  ['OUTS', 'outs', '#A5A5A5'],
  ['LOST BALLS', 'losts', LOST],
] as const;

/** Printed 800 points wide. */
const BARS = { width: 1000, height: 590, pixels: 1.6 };
const RING = { width: 250, height: 250, pixels: 1.2 };

/** One bar a player, cut into its outcomes. */
export function playerBars(players: readonly PerformanceRow[], labelOf: (key: string) => string): string {
  const ticks = (size: number) => ({ ticks: { color: INK, font: boldChartFont(size), autoSkip: false } });
  return paintChart(BARS, PdfColors.bgBaseLightGrey, {
    type: 'bar',
    data: {
      labels: players.map(({ backNumber, name }) => inLines(`${backNumber}-${name}`)),
      datasets: OUTCOMES.map(([label, prop, backgroundColor]) => ({
        label: labelOf(label),
        data: players.map((player) => player[prop]),
        backgroundColor,
        stack: 'a',
      })),
    },
    options: {
      scales: { x: { stacked: true, ...ticks(13) }, y: { stacked: true, ...ticks(17) } },
      plugins: {
        legend: { labels: { boxWidth: 50, padding: 25, color: INK, font: boldChartFont(13) } },
        datalabels: {
          // Dark on red can't be read, least of all on a copy.
          color: ({ dataset }) => (dataset.backgroundColor === LOST ? '#FFFFFF' : INK),
          font: chartFont(12),
          formatter: (value: number, { dataIndex, chart }) => {
            const whole = chart.data.datasets.reduce((sum, { data }) => sum + Number(data[dataIndex]), 0);
            return value ? `${Math.round((value / whole) * 100)}%` : '';
          },
        },
      },
    },
    plugins: [roomUnderLegend, dataLabels as Plugin<'bar'>],
  });
}

/** A long name stands in two lines: in one it would run over the edge. */
function inLines(name: string): string[] {
  if (name.length <= 20) return [name];
  const middle = name.length / 2;
  const blanks = [...name.matchAll(/\s/g)].sort((a, b) => Math.abs(a.index - middle) - Math.abs(b.index - middle));
  const end = blanks[0]?.index ?? name.length;
  return [name.slice(0, end), name.slice(end + 1)];
}

/** Goals received and saves. Their numbers stand beside it. */
export function goalkeeperRing({ goals, saves }: { goals: number; saves: number }): string {
  return paintChart(RING, PdfColors.bgRectTableWhite, {
    type: 'doughnut',
    data: { datasets: [{ data: [goals, saves], backgroundColor: ['#36ABE0', '#0E375F'] }] },
    options: { plugins: { legend: { display: false } } },
  });
}

const roomUnderLegend: Plugin<'bar'> = {
  id: 'increase-legend-spacing',
  beforeInit({ legend }) {
    if (!legend) return;
    const fit = legend.fit;
    legend.fit = function () {
      fit.call(this);
      this.height += 35;
    };
  },
};
