/*
 * Builds whole report documents from invented requests and checks their pages as JSON text,
 * without rendering a PDF. request makes a small team with a given number of games, and printed
 * turns the document into one string a page.
 */
import type { DashboardGameOption } from '../../api/model/statistics.model';
import { toIndividualTableRows } from '../../stats-data/player-stats-table-mapper';
import { playerWith } from '../../stats-data/statistics.fixture';
import { createTeamReportDocument } from './team-report-document';
import type { TeamReportPictures, TeamReportPrintOptions, TeamReportRequest } from './team-report.model';

const pictures: TeamReportPictures = { shots: [], goalkeeperSaves: 'data:saves', goalkeeperNoGoals: 'data:no-goals' };

/**
 * The overrides are spread last and replace whole entries; nothing is merged within them.
 */
function request(gameCount: number, options: Partial<TeamReportPrintOptions> = {}): TeamReportRequest {
  const games = Array.from({ length: gameCount }, (_, index) => index);
  return {
    name: 'Alba Nord',
    team: { country: 'es', division: 'DIV1', gender: 'FEMALE' },
    // Returning the key makes the printed labels predictable: a test can look for them in title
    // case.
    translate: (key) => key,
    options: {
      quickStats: {
        ...{ totalQuickStats: null, avgQuickStats: null, total7MetersGoals: 0, total7MetersFailedShoots: 0 },
        ...{ avg7MetersGoals: 0, avg7MetersFailedShoots: 0 },
      },
      ...{ goalkeeperSaves: [], goalkeeperNoGoals: [], shots: [], connections: '<svg viewBox="0 0 1 1"/>' },
      ...{ teamEventsTbl3: [{ template: 'Block', total: '3' }], teamEventsTbl4: [], teams: [], gameSystemTbl: [] },
      paceAndPhaseColumns: [
        { prop: 'template' },
        ...games.map((game) => ({ prop: `game${game}`, code: `A vs B ${game}` })),
      ],
      paceAndPhase: [
        { template: 'Pace', ...Object.fromEntries(games.map((game) => [`game${game}`, `pace ${game}.`])) },
        { template: 'LINK TO THE GAME', game0: '/account/1' },
      ],
      playersTbl: toIndividualTableRows([playerWith()], true),
      selectedGames: games.map((gameId) => ({ gameId }) as DashboardGameOption),
      ...options,
    },
  };
}

const printed = async (...about: Parameters<typeof request>) =>
  (await createTeamReportDocument(request(...about), pictures)).pages.map((page) => JSON.stringify(page));

describe('report of a team', () => {
  it('has a cover, and no empty texts where basic games have no figures', async () => {
    const pages = await printed(6);
    // Cover, overview, events, one page of pace and one of players; the empty gameSystemTbl adds
    // none.
    expect(pages).toHaveLength(5);
    for (const text of ['Consolidated report of: 6 Games', 'Alba Nord', 'ES, Div1, Female'])
      expect(pages[0]).toContain(text);
    expect(pages[1]).toContain('data:saves');
    // The account path stands in the last pace row, which must not reach the paper.
    expect(pages.join()).not.toMatch(/undefined|\/account/);
  });

  // Each expected string is a page and lists the widths of its panels. Ten games make a wide panel
  // of nine and a narrow one with the tenth; 19 fill a page with two wide panels and leave one
  // game for the next.
  it.each([
    [0, []],
    [1, ['418']],
    [9, ['821.89']],
    [10, ['821.89 418']],
    [19, ['821.89 821.89', '418']],
  ])('puts %s games into panels of nine, two on a page', async (count, expected) => {
    const pages = (await printed(count)).filter((page) => page.includes('Pace & Phases Development'));
    // The text required around the number ties it to a panel with a head, so that other columns of
    // that width don't count.
    const widths = pages.map((page) =>
      page.match(/(?<="width":)(418|821.89)(?=,"stack":\[{"layout":"head")/g)?.join(' '),
    );
    expect(widths).toEqual(expected);
    // Splitting gives two pieces when the text occurs exactly once, so no game is lost or
    // repeated. The full stop keeps "pace 1." from matching "pace 10."
    for (let game = 0; game < count; game++) expect(pages.join().split(`pace ${game}.`)).toHaveLength(2);
  });

  it('puts a large squad on two pages, each with its heads', async () => {
    // 30 players are more than one page holds, and fewer than would need a third.
    const squad = Array.from({ length: 30 }, (_, index) => playerWith({ playerId: String(index) }));
    const pages = await printed(1, { playersTbl: toIndividualTableRows(squad, true) });
    expect(pages.filter((page) => page.includes('Player Name'))).toHaveLength(2);
  });
});
