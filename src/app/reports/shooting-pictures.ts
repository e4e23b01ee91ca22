import type { Content, Margins } from 'pdfmake/interfaces';
import { over, panelShape } from './panels';
import { PdfColors } from './pdf-colors';

/** Goal over court as SVG, with round ends. Without them the place stays empty. */
export function shootingPictures(pictures: readonly string[], width: number, margin?: Margins): Content {
  const [goal, court] = pictures;
  if (!goal || !court) return { text: '' };
  const end = 5 + heightOf(goal, width) + heightOf(court, width);
  const shapes = [
    ...panelShape('rect', { width, height: 10, color: PdfColors.bgRectTableDarktBlue }),
    ...panelShape('rect', { width, height: 10, color: '#7EAAD6', y: end - 5 }),
  ];
  const drawings: Content[] = [
    { svg: goal, width, margin: [0, 5, 0, 0] },
    { svg: court, width },
  ];
  return over(width, shapes, drawings, margin);
}

function heightOf(svg: string, width: number): number {
  const [, , w, h] = /viewBox="([^"]+)"/.exec(svg)![1].split(' ').map(Number);
  return (width * h) / w;
}
