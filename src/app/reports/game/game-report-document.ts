/*
 * Puts the game report together as a document of pages for pdfmake. `createGameReportDocument`
 * first loads the images and draws the charts, then gathers them with the report's figures in one
 * shared object. `pagesOf` decides which pages there are and in what order, and each page function
 * fills a fresh `pdf` list that is handed to it with the shared object. The functions return no
 * content; what they push is the page.
 */
import type { Content, StyleDictionary } from 'pdfmake/interfaces';
import type { GameReport, ReportSide } from '../game-data/game-report.model';
import { INK, middle, tableOf } from '../panels';
import { PAGE_WIDTH, type PdfDocument } from '../pdf-document.model';
import { formatShortDate, resolveImageOrPlaceholder } from '../pdf-image-helpers';
import { addBlankLines, addCoverPictures, textStyle } from '../pdf-page';
import { loadEventPictures } from '../pdf-table-definitions';
import { toTitleCase } from '../report-texts';
import { shootingPictures } from '../shooting-pictures';
import { goalkeeperRing, playerBars } from './charts';
import type { GameReportPages } from './game-report-pages.model';
import { addHeaderPage, addHeaderPageIconLegend } from './page-heads';
import { addTeamBanner } from './table-kit';
import { addGameSystemTeamTable } from './tables/game-system-table';
import { addFieldPlayerIconTable, addGoalkeeperIconTable } from './tables/icon-tables';
import { addIndividualCountersTeamTable, addIndividualPerformanceTeamTable } from './tables/individual-tables';
import {
  addOverviewQuickTableAndShooting,
  addOverviewTable,
  addThreeColumnOverviewTable,
} from './tables/overview-tables';
import { addGoalByGoalTable, addTimelineTable } from './tables/timeline-tables';

/**
 * Adds its content to `report.pdf`. A page that has to wait for something returns a promise, which
 * the caller awaits.
 */
type Page = (report: GameReportPages) => void | Promise<void>;
type SidePage = (report: GameReportPages, side: ReportSide) => void | Promise<void>;

/**
 * Home comes first, both in the run of pages and on the timeline page.
 */
const SIDES = ['home', 'visitor'] as const;
/** A longer name of a team would push tables off their pages. */
const LONGEST_NAME = 48;

/** The whole report, ready to be built. `goalkeeperPictures` come from the hidden view. */
export async function createGameReportDocument(
  report: GameReport,
  tg: GameReportPages['tg'],
  goalkeeperPictures: GameReportPages['goalkeeperPictures'],
): Promise<PdfDocument> {
  const { globalData } = report;
  // The three don't depend on each other, so they load side by side. Should one of them reject, no
  // document is made.
  const [homeShield, visitorShield, images] = await Promise.all([
    resolveImageOrPlaceholder(globalData.home.logo, 'right', 100),
    resolveImageOrPlaceholder(globalData.visitor.logo, 'left', 100),
    loadEventPictures(),
  ]);
  const shields = { home: homeShield, visitor: visitorShield };
  // Takes the data of one side and draws both of its charts before any page is built, so the pages
  // only place them.
  const chartsOf = ({ individualPerformanceTable, overview }: GameReport['globalData'][ReportSide]) => ({
    players: playerBars(individualPerformanceTable, (key) => toTitleCase(tg(key))),
    goalkeepers: goalkeeperRing(overview.goalkeeperSummary),
  });
  // The spread of `report` comes first so that the `globalData` with shortened names replaces the
  // original. Pages therefore see short names only.
  const shared = {
    ...report,
    globalData: { ...globalData, home: withShortName(globalData.home), visitor: withShortName(globalData.visitor) },
    tg,
    // Gives a new object on each call, so the same shield can stand in several places at different
    // sizes.
    shieldOf: (side: ReportSide, width: number) => ({ ...shields[side], fit: [width, width] as [number, number] }),
    charts: { home: chartsOf(globalData.home), visitor: chartsOf(globalData.visitor) },
    goalkeeperPictures,
  };
  const pages: Content[][] = [];
  // One page after the other, each with a list of its own. Without the `await`, the document could
  // be returned before the timeline page has all its tables.
  for (const addPage of pagesOf(report)) {
    const pdf: Content[] = [];
    await addPage({ ...shared, pdf });
    pages.push(pdf);
  }
  // `globalData` is still the original here, so the file name has the full team names.
  return {
    fileName: `${globalData.home.name} vs ${globalData.visitor.name}`,
    info: { title: tg('PDF Report'), author: 'Velmora', subject: tg('Game pdf report') },
    styles,
    images,
    pages,
  };
}

/**
 * The ellipsis counts towards the limit: of a name with 60 letters, 47 are kept and "…" makes 48.
 * Trimming avoids a blank before it. A name that fits returns the same object.
 */
const withShortName = <Team extends { name: string }>(team: Team): Team =>
  team.name.length > LONGEST_NAME ? { ...team, name: `${team.name.slice(0, LONGEST_NAME - 1).trimEnd()}…` } : team;

function pagesOf({ globalData: { home, visitor } }: GameReport): Page[] {
  // Keeps the pages of a side together: all given pages for home, then all for the visitor. Two
  // calls, as below, start again with home.
  const forBoth = (...pages: SidePage[]) =>
    SIDES.flatMap((side) =>
      pages.map(
        (page): Page =>
          (report) =>
            page(report, side),
      ),
    );
  // Both sides need rows. If only one has them, neither gets a game system page and the empty page
  // takes their place.
  const hasGameSystems = home.gameSystemTable.length > 0 && visitor.gameSystemTable.length > 0;
  return [
    addCover,
    ...forBoth(addOverview, addGoalkeeperShooting),
    ...forBoth(addPerformance, addPlayerChart, addCounters, addEventIcons),
    addTimeline,
    ...(hasGameSystems ? forBoth(addGameSystems) : [addEmptyPage]),
  ];
}

/**
 * The names here are already shortened, and the date is formatted only at this point.
 */
const addCover: Page = ({ pdf, globalData: { home, visitor, date }, shieldOf }) => {
  addCoverPictures(pdf);
  addBlankLines(pdf, 5);
  const name = { style: 'firstPageTeamCell' };
  const teams = [
    middle(shieldOf('home', 100)),
    middle({ text: `Team\n${home.name}`, ...name, margin: [20, 0, 0, 0] }),
    middle({ text: 'VS', ...name, alignment: 'center' }),
    middle({ text: `Team\n${visitor.name}`, ...name, alignment: 'right', margin: [0, 0, 20, 0] }),
    middle(shieldOf('visitor', 100)),
  ];
  // The five widths add up to 100%, with the shields at the outer edges and "VS" in the middle.
  pdf.push(tableOf('bare', ['15%', '30%', '10%', '30%', '15%'], [teams], { heights: 100 }));
  addBlankLines(pdf, 3);
  pdf.push({ text: formatShortDate(date), style: 'firstPageGlobalDate' });
};

/**
 * The team's name is part of the title, as this page has no team banner, unlike the performance
 * pages.
 */
const addOverview: SidePage = (report, side) => {
  addHeaderPage(report, titleOf(report, 'OVERVIEW', side));
  addOverviewTable(report, side);
  addThreeColumnOverviewTable(report, side);
  addOverviewQuickTableAndShooting(report, side);
};

/** The two goalkeepers who played longest, side by side: goal over court, with round ends. */
const addGoalkeeperShooting: SidePage = (report, side) => {
  const { pdf, globalData, goalkeeperPictures } = report;
  addHeaderPage(report, titleOf(report, 'GK SHOOTING', side));
  const width = 300;
  // Centers the picture in its half of the page: if a half were 420 wide, 60 would remain on
  // either side.
  const left = (PAGE_WIDTH / 2 - width) / 2;
  // Always two columns, whatever the number of goalkeepers. The index picks both the goalkeeper
  // and the picture, so the two lists must have the same order.
  const columns = [0, 1].map((index) => {
    const goalkeeper = globalData[side].goalkeepersShooting[index];
    // An empty column keeps its share of the width, so a single goalkeeper stays in the left half.
    if (!goalkeeper) return { width: '*', text: '' };
    const label = `${goalkeeper.name} - ${goalkeeper.backNumber}`;
    return {
      width: '*',
      stack: [
        {
          text: label,
          fontSize: 15,
          color: INK,
          alignment: 'center' as const,
          margin: [0, 7, 0, 7] as [number, number, number, number],
        },
        shootingPictures(goalkeeperPictures[side][index], width, [left, 0, 0, 0]),
      ],
    };
  });
  pdf.push({ columns, columnGap: 0 });
};

const addPerformance: SidePage = (report, side) => {
  addHeaderPage(report, titleOf(report, 'INDIVIDUAL PERFORMANCE'));
  addTeamBanner(report, side);
  addIndividualPerformanceTeamTable(report, side);
};

const addPlayerChart: SidePage = (report, side) => {
  addHeaderPage(report, titleOf(report, 'INDIVIDUAL PERFORMANCE'));
  addBlankLines(report.pdf, 1);
  // Placed as SVG, so the chart is scaled to this width without losing sharpness.
  report.pdf.push({ svg: report.charts[side].players, width: 800, alignment: 'center' });
};

const addCounters: SidePage = (report, side) => {
  addHeaderPage(report, titleOf(report, 'INDIVIDUAL PERFORMANCE'));
  addTeamBanner(report, side);
  addIndividualCountersTeamTable(report, side);
};

/**
 * The head with the legend of the icons takes the place of the usual title. Field players and
 * goalkeepers have separate tables.
 */
const addEventIcons: SidePage = (report, side) => {
  addHeaderPageIconLegend(report);
  addTeamBanner(report, side);
  addFieldPlayerIconTable(report, side);
  addGoalkeeperIconTable(report, side);
};

/**
 * The only page with both teams on it, and the only one that has to wait.
 */
const addTimeline: Page = async (report) => {
  addHeaderPage(report, titleOf(report, 'TIMELINE'));
  for (const side of SIDES) addTimelineTable(report, side);
  // Awaited in turn because both tables go into the same list; started together, they could end up
  // in the wrong order.
  await addGoalByGoalTable(report, [0, 31]);
  await addGoalByGoalTable(report, [30, 61]);
};

/**
 * Runs only if both sides have rows, so the table is not asked to print an empty list.
 */
const addGameSystems: SidePage = (report, side) => {
  addHeaderPage(report, titleOf(report, 'GAME SYSTEM'));
  addTeamBanner(report, side);
  addGameSystemTeamTable(report, side);
};

/** Room for notes where no game systems were recorded. */
const addEmptyPage: Page = ({ pdf }) => void pdf.push({ text: ' ' });

/**
 * The key is translated before the title case is applied. Without a side the title has no team
 * name, which is for pages that show a banner or both teams.
 */
function titleOf({ tg, globalData }: GameReportPages, key: string, side?: ReportSide): string {
  const title = toTitleCase(tg(key));
  return side ? `${title} ${globalData[side].name}` : title;
}

/**
 * Content refers to these by name, as the cover does with `firstPageTeamCell`. pdfmake passes over
 * a name it doesn't know without an error, so a style must be renamed in both places.
 */
const styles: StyleDictionary = {
  firstPageTeamCell: textStyle(20, { alignment: 'left', bold: true }),
  firstPageGlobalDate: textStyle(17, { bold: true }),
  headerTeamCell: textStyle(10, { alignment: 'left', bold: true }),
  headerTeamCellSmall: { fontSize: 8 },
  table__body__cell: textStyle(8, { lineHeight: 0.85 }),
  header__cell_a: textStyle(7),
  header__cell_b1: textStyle(7),
  header__cell_b2: textStyle(8),
  header__cell_b3: textStyle(8),
  header__cell_b4: textStyle(7),
  body__cell_b4_total: textStyle(7),
  header__cell_b5: textStyle(7),
  body__cell_b5: textStyle(7),
  header__cell_b6: textStyle(6),
  player_cell_b6: textStyle(7),
  header__cell_b7: textStyle(6),
  header__cell_b8: textStyle(7),
  header__cell_b9: textStyle(7),
  body__cell_b9: textStyle(8),
  header__cell_b10: textStyle(7),
  body__cell_b10: textStyle(8),
  goalkeepers_labels_save_goal_chart: textStyle(11, { bold: true }),
};
