import { Chart, type ChartConfiguration, type ChartType, type Plugin } from 'chart.js';

const FAMILY = "'Montserrat Variable', 'Montserrat', sans-serif";

export interface CanvasSize {
  width: number;
  height: number;
  /** Of the picture, for one of the canvas. */
  pixels: number;
}

export const chartFont = (size: number) => ({ family: FAMILY, size });
export const boldChartFont = (size: number) => ({ ...chartFont(size), weight: 'bold' as const });

/** The charts' own font, also where no text on the page has needed it yet. */
export const loadChartFont = (): Promise<unknown> => document.fonts.load(`bold 13px ${FAMILY}`);

/**
 * Without animation a chart is painted as soon as it is made. As JPEG it goes into the document as it is; the points of a
 * PNG would all be packed anew, which takes the builder longer than the rest of a report.
 */
export function paintChart<Type extends ChartType>(
  { width, height, pixels }: CanvasSize,
  ground: string,
  { options, plugins = [], ...config }: ChartConfiguration<Type>,
): string {
  const canvas = Object.assign(document.createElement('canvas'), { width, height });
  const context = canvas.getContext('2d')!;
  const onGround: Plugin = {
    id: 'ground',
    beforeDraw() {
      context.fillStyle = ground;
      context.fillRect(0, 0, width, height);
    },
  };
  const fixed = { responsive: false, animation: false, devicePixelRatio: pixels };
  const chart = new Chart(canvas, {
    ...config,
    options: { ...options, ...fixed },
    plugins: [onGround, ...plugins],
  } as ChartConfiguration);
  const picture = canvas.toDataURL('image/jpeg', 0.95);
  chart.destroy();
  return picture;
}
