import pdfMake from 'pdfmake/build/pdfmake';
import fonts from 'pdfmake/build/vfs_fonts';
import type { Content, DynamicBackground } from 'pdfmake/interfaces';
import { inPoints } from './in-points';
import { PdfColors } from './pdf-colors';
import { PAGE_MARGIN, PAGE_WIDTH, type PdfDocument } from './pdf-document.model';
import { tableOf } from './panels';
import { pdfLayouts } from './pdf-layouts';

const background: DynamicBackground = (page, { width: w, height: h }) => {
  const color = page === 1 ? PdfColors.bgRectTableWhite : PdfColors.bgBaseLightGrey;
  return { canvas: [{ type: 'rect', x: 0, y: 0, w, h, color }] };
};

/** Answers with the finished document in base64. */
async function build({ pages, info, styles, images }: PdfDocument): Promise<string> {
  // Each page begins with its own break: an empty text with one behind it may itself run over onto an empty page.
  const content = pages.map((stack, page): Content => ({ stack, ...(page && { pageBreak: 'before' }) }));
  inPoints(content, PAGE_WIDTH);
  return pdfMake
    .createPdf({
      ...{ info, styles, images, background, content },
      pageSize: 'A4',
      pageOrientation: 'landscape',
      pageMargins: PAGE_MARGIN,
    })
    .getBase64();
}

pdfMake.addVirtualFileSystem(fonts);
pdfMake.setTableLayouts(pdfLayouts);
// A document brings its pictures along.
pdfMake.setUrlAccessPolicy(() => false);

// The first document takes half as long again as the next: fonts are read, code gets warm. So a small one is made while the
// page still gathers the figures of the real one.
const rows = Array.from({ length: 100 }, () => [{ text: 'Goals' }, { text: '31 %', bold: true }]);
void build({ fileName: '', info: {}, styles: {}, pages: [[tableOf('greyGridLayout', ['*', '50%'], rows)]] });

addEventListener('message', async ({ data }: MessageEvent<PdfDocument>) => {
  try {
    postMessage({ data: await build(data) });
  } catch (error) {
    postMessage({ error });
  }
});
