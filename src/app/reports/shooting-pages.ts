import type { Content } from 'pdfmake/interfaces';
import { inParts } from '../stats-library/in-parts';

const PICTURES_ON_PAGE = 8;
const PRINTED_PICTURES = 3 * PICTURES_ON_PAGE;

/** Goal and court from each place that had shots, up to four on a page. */
export function shootingPages(drawings: readonly string[]): Content[][] {
  return inParts(drawings.slice(0, PRINTED_PICTURES), PICTURES_ON_PAGE).map((pictures) => {
    const pairs = inParts(pictures, 2);
    const columns = pairs.map((pair) => ({ width: '*', stack: pair.map((svg): Content => ({ svg, width: 200 })) }));
    return [{ columns, columnGap: 0, margin: [pairs.length < 3 ? 140 : 0, 80, 0, 0] }];
  });
}
