import { ArcElement, Chart, DoughnutController, type Plugin } from 'chart.js';
import dataLabels from 'chartjs-plugin-datalabels';
import { sliceText } from '../core/widgets/doughnut/doughnut-slices';
import { sumOf } from '../stats-library/sum-of';
import { boldChartFont, paintChart } from './paint-chart';
import { PdfColors } from './pdf-colors';

Chart.register(ArcElement, DoughnutController);

/** Printed 140 points wide at most. */
const CANVAS = { width: 600, height: 600, pixels: 1 };
/** Below this share, only the value fits on a slice. */
const SMALL = 0.08;

/** A ring of shares. Each slice bears its value, and below it how much of the whole it is. */
export function shareRing(values: readonly number[], colors: readonly string[]): string {
  const whole = sumOf(values, Number);
  const textOf = (index: number) => {
    if (!values[index]) return '';
    return values[index] / whole < SMALL ? String(values[index]) : sliceText(values, index).replace(' ', '\n');
  };
  const isLight = (index: number) => colors[index] === PdfColors.bgRectTableLightBlue;
  return paintChart(CANVAS, PdfColors.bgRectTableWhite, {
    type: 'doughnut',
    data: { datasets: [{ data: [...values], backgroundColor: [...colors] }] },
    options: {
      cutout: '45%',
      plugins: {
        datalabels: {
          color: ({ dataIndex }) => (isLight(dataIndex) ? PdfColors.bgRectTableDarktBlue : '#FFFFFF'),
          font: boldChartFont(42),
          textAlign: 'center',
          formatter: (_value, { dataIndex }) => textOf(dataIndex),
        },
      },
    },
    plugins: [dataLabels as Plugin<'doughnut'>],
  });
}
