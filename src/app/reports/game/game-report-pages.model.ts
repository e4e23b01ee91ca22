import type { Content, ContentImage, ContentSvg } from 'pdfmake/interfaces';
import type { GameReport, ReportSide } from '../game-data/game-report.model';

/** The report while its pages are written: everything that a page or table of it needs. */
export interface GameReportPages extends GameReport {
  /** The page in the making. Whatever is named `add…` appends to it. */
  pdf: Content[];
  /** Translates, but leaves French and German pages in English. */
  tg(key: string): string;
  /** A new one each time, since the builder changes what it places. */
  shieldOf(side: ReportSide, width: number): ContentImage | ContentSvg;
  /** The player bar charts and the goalkeeper doughnuts, as SVG. */
  charts: Record<ReportSide, { players: string; goalkeepers: string }>;
  /** Goal and court of each goalkeeper in `goalkeepersShooting`, as SVG. */
  goalkeeperPictures: Record<ReportSide, string[][]>;
}
