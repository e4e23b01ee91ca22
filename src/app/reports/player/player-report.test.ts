/*
 * Builds whole reports from fixture figures and searches their pages as JSON text, so the tests
 * needn't know how the content is nested. `request` supplies a default for each field and lets a
 * test replace some of them; `printed` passes it to the builder and returns one string per page,
 * the cover first. The second group tests the rows and bars of the quick statistics without a
 * document.
 */
import type { DashboardGameOption, PlayerGameStats } from '../../api/model/statistics.model';
import {
  toAvgQuickStats,
  toGkLastGameRow,
  toLastGameRow,
  toTotalQuickStats,
} from '../../stats-data/dashboard-stats-mapper';
import { gameWith, playerWith } from '../../stats-data/statistics.fixture';
import { quickStatsRows, quickStatsTable } from '../quick-stats-table';
import { createPlayerReportDocument } from './player-report-document';
import type { PlayerReportPictures, PlayerReportPrintOptions, PlayerReportRequest } from './player-report.model';

/**
 * The figures lead to texts expected below: 3725 seconds are 62:05, and 7 goals with 5 lost balls
 * after fast breaks make 7 / 12, or 58 %.
 */
const player = playerWith({
  ...{ totalGoals: '12', avgGoals: '1.5', totalTime: '3725', totalPossessions: '40', totalPostOut: '2' },
  ...{ totalGoalsFastBreak: '7', totalLostBallsFastBreak: '5', avgGoalsFastBreak: '0.7', avgLostBallsFastBreak: '0.5' },
});
const quickStatsOf = (isLite: boolean) => ({
  ...{ totalQuickStats: toTotalQuickStats(player, isLite)!, avgQuickStats: toAvgQuickStats(player, isLite)! },
  ...{ total7MetersGoals: 0, total7MetersFailedShoots: 0, avg7MetersGoals: 1.45, avg7MetersFailedShoots: 0 },
});
const picture = (name: string) => `<svg viewBox="0 0 4 2"><title>${name}</title></svg>`;
const pictures: PlayerReportPictures = {
  shots: [picture('goal'), picture('court')],
  goalsAndFailedShots: 'data:shots',
  goalsPerPhase: 'data:phases',
};

/**
 * One fixture game is made for each of the `selectedGames`, and both lists of last games are
 * filled from them. The given options are spread last and so replace the defaults.
 */
function request(options: Partial<PlayerReportPrintOptions> = {}, whom: Partial<PlayerReportRequest> = {}) {
  const games = (options.selectedGames ?? []).map(() => gameWith());
  const rowsOf = <Row>(toRow: (type: undefined, game: PlayerGameStats, team: number) => Row) =>
    games.map((game) => toRow(undefined, game, 1));
  return {
    ...{ firstName: 'Noa', lastName: 'Rius', position: 'rb' },
    // Returns the key itself, so expected texts don't depend on a language file.
    translate: (key: string) => key,
    formatDate: (date: string) => date,
    extraData: { individualPlayerPdfInfo: {}, pageTitle: 'Overview', playerImageURL: '', teamName: 'Alba Nord' },
    options: {
      ...{ individualAggregatedTbl3: [], individualAggregatedTbl4: [], gameSystemTbl: [], selectedGames: [] },
      ...{ goalsAndFailedShots: [], goalsPerPhase: [], shots: [] },
      ...{ lastGames: rowsOf(toLastGameRow), gkLastGames: rowsOf(toGkLastGameRow), quickStats: quickStatsOf(false) },
      ...options,
    },
    ...whom,
  } satisfies PlayerReportRequest;
}

const printed = async (...about: Parameters<typeof request>) =>
  (await createPlayerReportDocument(request(...about), pictures)).pages.map((page) => JSON.stringify(page));

describe('report of a player', () => {
  it('has the games, sixteen on a page, and no empty pages', async () => {
    const selectedGames = Array.from({ length: 17 }, () => ({}) as DashboardGameOption);
    const pages = await printed({ selectedGames });
    // Splitting at the teams' names and taking one off counts the rows on a page: none on cover
    // and overview, then 16 and 1.
    expect(pages.map((page) => page.split('A vs B').length - 1)).toEqual([0, 0, 16, 1]);
    expect(pages[0]).toContain('Consolidated report of: 17 Games');
    expect(pages[0]).toContain('Noa Rius, RB');
    // Without games, cover and overview are left.
    expect(await printed()).toHaveLength(2);
  });

  it('shows a goalkeeper his shots and events only', async () => {
    const [, overview] = await printed({}, { position: 'gk' });
    expect(overview).toContain('All Events');
    expect(overview).not.toContain('Goals Per Phase');
  });

  it('takes the day on which it is made', async () => {
    // A time without a zone is read as local, so the day is the same wherever the test runs.
    vi.useFakeTimers({ now: new Date('2027-05-04T12:00') });
    // Real time comes back even if the building fails; otherwise the tests after this one would
    // keep the false date.
    const [cover] = await printed().finally(() => vi.useRealTimers());
    // Worked out rather than written down, because the words depend on the locale of the machine.
    expect(cover).toContain(new Date('2027-05-04T12:00').toLocaleDateString(undefined, { dateStyle: 'medium' }));
  });

  // The second value lists the columns on each page after the cover. Twenty pictures make ten
  // columns, spread as 4, 4 and 2; nine make five, the last with a single picture. Thirty stop at
  // three pages of four columns.
  it.each([
    [20, [4, 4, 2]],
    [9, [4, 1]],
    [0, []],
    [30, [4, 4, 4]],
  ])('prints %s pictures of the shots at a goalkeeper in columns of two', async (count, columns) => {
    const shots = Array.from({ length: count }, (_, index) => picture(`shot ${index}`));
    const { pages } = await createPlayerReportDocument(request({ goalkeeperReport: true }), {
      ...pictures,
      shots,
    });
    // Drops the cover, then relies on the row of pictures being the last element of its page.
    expect(pages.slice(1).map((page) => (page.at(-1) as { columns: unknown[] }).columns.length)).toEqual(columns);
  });
});

describe('quick statistics of a player', () => {
  // Basic games start with the third row of complete ones, since time and possessions are the two
  // they lack.
  it.each([
    ['complete', false, ['TIME', 'POSESSIONS', 'POSESSION EVENTS']],
    ['basic', true, ['POSESSION EVENTS', 'GOALS', 'FAILED SHOTS + POSTS/OUT']],
  ])('of %s games', (_, isLite, labels) => {
    const rows = quickStatsRows(quickStatsOf(isLite));
    expect(rows.slice(0, 3).map(([label]) => label)).toEqual(labels);
  });

  it('writes shares with their parts, and draws no bar of nothing', () => {
    const text = JSON.stringify(quickStatsTable(quickStatsRows(quickStatsOf(false)), 11, (key) => key));
    for (const label of ['Failed Shots  Posts / Out', '62:05', '7 / 12 (58 %)', '0 / 0 (0 %)', '1.5 / 1.5 (100 %)'])
      expect(text).toContain(label);
    // JSON writes NaN and Infinity as null, so this finds a bar whose length came from a division
    // by zero.
    expect(text).not.toContain('null');
  });

  it('keeps the bar of a goal without a possession of its own in the card', () => {
    // Three goals from two possessions make 150 %. The text may say so, but the bar has to end at
    // the full width.
    const text = JSON.stringify(quickStatsTable([['SUPERIORITY %', [3, 2]]], 11, (key) => key));
    expect(text).toContain('3 / 2 (150 %)');
    // Takes the furthest end of all lines in the table. With 50 as the full width, an unlimited
    // bar would reach 75.
    expect(Math.max(...Array.from(text.matchAll(/"x2":(\d+)/g), ([, end]) => Number(end)))).toBe(50);
  });
});
