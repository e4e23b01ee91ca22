import type { Content, ContentText, Margins } from 'pdfmake/interfaces';
import { environment } from '../../../environments/environment';
import type { ReportSide } from '../game-data/game-report.model';
import { middle, over, panelShape, tableOf } from '../panels';
import { PdfColors } from '../pdf-colors';
import { PAGE_WIDTH } from '../pdf-document.model';
import { PdfIcons } from '../pdf-icons';
import { formatShortDate } from '../pdf-image-helpers';
import { addPdfHeaderLine } from '../pdf-page';
import { eventIconLegendImages, eventIconLegendLabels } from '../pdf-table-definitions';
import type { GameReportPages } from './game-report-pages.model';

const SMALL = ['headerTeamCell', 'headerTeamCellSmall'];
/** A longer name of a team may take two lines in the corner. */
const ONE_LINE = 22;
/** Titles are longer than the column between the names, which have room to spare. */
const TITLE_OVERHANG = 45;

/** Shields, names, title and date, over a rule. */
export function addHeaderPage({ pdf, globalData, shieldOf }: GameReportPages, title: string): void {
  const { home, visitor, date } = globalData;
  const teamOf = (side: ReportSide) =>
    middle({
      text: `Team\n${globalData[side].name}`,
      style: 'headerTeamCell',
      alignment: side === 'home' ? 'left' : 'right',
      margin: side === 'home' ? [10, 0, TITLE_OVERHANG, 0] : [TITLE_OVERHANG, 0, 10, 0],
    });
  // The pages below have no room for a higher head.
  const lineHeight = Math.max(home.name.length, visitor.name.length) > ONE_LINE ? 1 : 1.5;
  const line = (text: string, more: Partial<ContentText>): Content => ({
    text,
    style: SMALL,
    lineHeight,
    ...more,
  });
  const row = [
    middle({ svg: PdfIcons.headerLogo, width: 40 }),
    middle(shieldOf('home', 50)),
    teamOf('home'),
    middle({
      stack: [
        line(title, { alignment: 'center', style: 'headerTeamCell' }),
        line(environment.reportSiteAddress, { alignment: 'center', decoration: 'underline' }),
      ],
      margin: [-TITLE_OVERHANG, 0, -TITLE_OVERHANG, 0],
    }),
    teamOf('visitor'),
    middle(shieldOf('visitor', 50)),
    middle({
      stack: [home.name, visitor.name, formatShortDate(date)].map((text) => line(text, { alignment: 'right' })),
    }),
  ];
  pdf.push(tableOf('bare', ['15%', '10%', '20%', '10%', '20%', '10%', '15%'], [row], { heights: 50 }));
  addPdfHeaderLine(pdf);
}

/** Stands in place of the page header over the tables with event icons. */
export function addHeaderPageIconLegend({ pdf }: GameReportPages): void {
  const white = panelShape('rect', { width: PAGE_WIDTH, height: 60, color: PdfColors.bgRectTableWhite });
  const icons = { ...eventIconLegendImages(), margin: [0, 8, 0, 3] as Margins };
  pdf.push(over(PAGE_WIDTH, white, [icons, eventIconLegendLabels()]));
  addPdfHeaderLine(pdf);
}
