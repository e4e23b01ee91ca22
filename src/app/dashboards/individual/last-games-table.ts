import type { StatsColumn } from '../../core/widgets/stats-table/stats-column.model';
import { copiedFigures, type GoalkeeperGameRow, type PlayerGameRow } from '../../stats-data/dashboard-stats-mapper';
import { formatFigure } from '../../stats-library/figure-text';

type Field = keyof PlayerGameRow | keyof GoalkeeperGameRow;
export type LastGameRow = PlayerGameRow | GoalkeeperGameRow;
export interface LastGamesColumn extends StatsColumn<LastGameRow> {
  prop: Field;
  name: string;
}

/** How many columns are on show before the user chooses. */
export const LAST_GAMES_COLUMNS = { wide: 15, phone: 4 };

const game = ['gameDate', 'teamsName', 'timePlayed', 'playedPoses', 'possessionEvents', 'goals'] as const;

/** Of a field player. */
export const lastGamesColumns = columnsOf(
  ...game,
  'assists',
  'failedShots',
  'postOuts',
  'lostBalls',
  'lostBallsPerc',
  'eff',
  'shootEff',
  'playerScore',
  'link',
  ...copiedFigures,
);

export const gkLastGamesColumns = columnsOf(
  ...game,
  'goalsReceived',
  'saves',
  'lostBalls',
  'saveEff',
  'playerScore',
  'link',
);

/** Nobody measures time and possessions in a basic game. */
export const withoutTime = (columns: readonly LastGamesColumn[]): LastGamesColumn[] =>
  columns.filter(({ prop }) => prop !== 'timePlayed' && prop !== 'playedPoses');

function columnsOf(...fields: Field[]): readonly LastGamesColumn[] {
  const special: Partial<Record<Field, Partial<LastGamesColumn>>> = {
    gameDate: { width: 90 },
    teamsName: { width: 160, isText: true },
    playerScore: { text: ({ playerScore }) => formatFigure(Number(playerScore)) },
    link: { name: 'Link to the Game', width: 90 },
    playerId: { name: 'PlayerId' },
    gkReceivedGoals7Meters: { name: 'gkReceivedGoals7Meters' },
  };
  return fields.map((prop) => ({ prop, name: headingOf(prop), width: 70, sortable: true, ...special[prop] }));
}

/** "Shots 7 Meters" for `shots7Meters`. */
function headingOf(field: string): string {
  const words = field.replace(/(?<=[a-z])(?=[A-Z\d])|(?<=\d)(?=[A-Z])|(?<=[A-Z])(?=[A-Z][a-z])/g, ' ');
  return words[0].toUpperCase() + words.slice(1);
}
