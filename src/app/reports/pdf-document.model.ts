import type { Content, StyleDictionary, TDocumentInformation } from 'pdfmake/interfaces';

/** A4, landscape. */
export const PAGE_SIZE = { width: 841.89, height: 595.28 };
export const PAGE_MARGIN = 10;
/** What is left between the margins. */
export const PAGE_WIDTH = PAGE_SIZE.width - 2 * PAGE_MARGIN;

/**
 * A report before it is built. It goes to a worker, so it holds no functions: table layouts are named (`pdfLayouts`),
 * and the background is made there.
 */
export interface PdfDocument {
  /** Under this name the viewer files a copy. */
  fileName: string;
  info: TDocumentInformation;
  styles: StyleDictionary;
  /** Each begins on a new page. */
  pages: Content[][];
  /** Pictures that occur often, by the name under which the pages refer to them: PNG data. */
  images?: Record<string, string>;
}
