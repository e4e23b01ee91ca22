/*
 * Stacks a goal and a court drawing at a given width and lays coloured bars over the outer edges.
 * The place of the lower bar depends on the printed height, which is worked out from the drawings'
 * own proportions.
 */
import type { Content, Margins } from 'pdfmake/interfaces';
import { panelShape } from './panels';
import { PdfColors } from './pdf-colors';

/** Goal over court as SVG, with round ends over their edges. Without them the place stays empty. */
export function shootingPictures(pictures: readonly string[], width: number, margin?: Margins): Content {
  const [goal, court] = pictures;
  if (!goal || !court) return { text: '' };
  const end = heightOf(goal, width) + heightOf(court, width);
  const bar = { width, height: 10, lineColor: null };
  const ends = [
    ...panelShape('rect', { ...bar, color: PdfColors.bgRectTableDarktBlue }),
    ...panelShape('rect', { ...bar, color: '#7EAAD6', y: end }),
  ];
  // The margins make the stack end + 10 high, which leaves room for the lower bar of 10 that
  // starts at end.
  const drawings: Content[] = [
    { svg: goal, width, margin: [0, 5, 0, 0] },
    { svg: court, width, margin: [0, 0, 0, 5] },
  ];
  return {
    columnGap: 0,
    columns: [
      { width, stack: drawings },
      { width: 0, stack: [{ canvas: ends, relativePosition: { x: -width, y: 0 } }] },
    ],
    ...(margin && { margin }),
  };
}

/**
 * Needs a viewBox whose four numbers are separated by single spaces; without one this throws. A
 * viewBox of "0 0 400 200" at width 100 is 50 high.
 */
function heightOf(svg: string, width: number): number {
  const [, , w, h] = /viewBox="([^"]+)"/.exec(svg)![1].split(' ').map(Number);
  return (width * h) / w;
}
