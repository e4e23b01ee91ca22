/*
 * Turns a team's last games into a table that lies on its side: one column a game and one row a
 * figure, with a closing row of links. Columns and cells find each other through the keys game0,
 * game1 and so on, which count the games left after the choice and aren't their ids. Both are
 * therefore built from the same filtered list.
 */
import type { DashboardGameOption, TeamEssentialGame } from '../../api/model/statistics.model';
import type { StatsColumn } from '../../core/widgets/stats-table/stats-column.model';
import type { PaceAndPhaseRow } from '../../reports/team/team-report.model';
import { toOneDecimal, toPercent } from '../../stats-library/figure-text';

/** Its cells are addresses. */
export const LINKS = 'LINK TO THE GAME';

const inPercent = (value: unknown) => toPercent(value, ' ');

/**
 * The order here is the order of the rows. Totals may come as text, and Number makes them sortable
 * as numbers: '30' becomes 30.
 */
const figures: readonly [
  label: string,
  figure: keyof TeamEssentialGame,
  toText: (value: unknown) => string | number,
][] = [
  ['Pace', 'pace', toOneDecimal],
  ['Total Goals', 'totalGoals', Number],
  ['Total Saves', 'totalSaves', Number],
  ['Total Lost Balls', 'totalLostBalls', Number],
  ['% Eff IN OFFENSE POSITIONAL', 'effOffensePositional', inPercent],
  ['% EFF IN FASTBREAK', 'effFastBreak', inPercent],
  ['% EFF IN COUNTERGOAL', 'effCounterGoal', inPercent],
  ['% EFFICIENCY', 'efficiency', inPercent],
  ['% SHOOTING EFFICIENCY', 'shootingEfficiency', inPercent],
  ['% LOST BALLS EFFICIENCY', 'lostBallEfficiency', inPercent],
];

export interface PaceAndPhases {
  /** One a game, after the labels. A phone shows the first two games until all are asked for. */
  columns: StatsColumn<PaceAndPhaseRow>[];
  /** The last one leads to the games. */
  rows: PaceAndPhaseRow[];
}

/** Of the last games only the chosen ones; no choice stands for all. */
export function toPaceAndPhases(
  lastGames: readonly TeamEssentialGame[],
  chosen: readonly DashboardGameOption[],
  teamAccountId: number | undefined,
): PaceAndPhases {
  // Ids are compared as text, because one side may hold 3 and the other '3'. A chosen id that no
  // last game has is ignored.
  const chosenIds = chosen.map(({ gameId }) => String(gameId));
  const games = lastGames.filter(({ gameId }) => !chosen.length || chosenIds.includes(String(gameId)));
  // Makes one row with a cell for each game. For two games the row of 'Total Goals' is { template:
  // 'Total Goals', game0: 30, game1: 28 }.
  const rowOf = (template: string, cellOf: (game: TeamEssentialGame) => string | number): PaceAndPhaseRow => ({
    template,
    ...Object.fromEntries(games.map((game, index) => [`game${index}`, cellOf(game)])),
  });
  return {
    columns: [
      { prop: 'template', width: 124 },
      ...games.map(({ homeTeam, visitorTeam, result }, index) => ({
        prop: `game${index}`,
        code: `${homeTeam} vs ${visitorTeam}- ${result}`,
        width: 91,
        sortable: true,
        isExtra: index > 1,
      })),
    ],
    rows: [
      ...figures.map(([label, figure, toText]) => rowOf(label, (game) => toText(game[figure]))),
      rowOf(LINKS, ({ gameId }) => `/account/${teamAccountId}/game/${gameId}/stats`),
    ],
  };
}
