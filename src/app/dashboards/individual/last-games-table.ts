/*
 * Describes the columns for the table of a player's last games, one list for field players and one
 * for goalkeepers. Both are built by `columnsOf` from field names, which adds heading, width and
 * format, so a new column needs only its name unless the defaults don't suit it.
 */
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

/**
 * Exceptions to `headingOf`, which would make "Player Id" of `playerId`, for example.
 */
const names: Partial<Record<Field, string>> = {
  link: 'Link to the Game',
  playerId: 'PlayerId',
  gkReceivedGoals7Meters: 'gkReceivedGoals7Meters',
};

/** Each as narrow as its longest word allows in any language. */
const widths: Partial<Record<Field, number>> = {
  ...{ gameDate: 80, teamsName: 140, timePlayed: 64, playedPoses: 64, possessionEvents: 84, goals: 60, assists: 84 },
  ...{ failedShots: 98, postOuts: 64, lostBalls: 68, lostBallsPerc: 74, eff: 74, shootEff: 74, playerScore: 82 },
  ...{ link: 84, goalsReceived: 76, saves: 66, saveEff: 74, gkReceivedGoals7Meters: 172 },
};

/** Shown with one decimal at most. */
const rounded: readonly Field[] = ['playerScore', 'efficiency', 'shotEfficiency', 'lostBallPerc'];

/**
 * Both lists begin with these. The first four are what a phone shows of a field player, so their
 * order matters.
 */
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

/**
 * The dashboard doesn't cut this list to a first few, not even on a phone.
 */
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
  // Only the rounded fields get a `text` function. The cast is needed because `keyof` a union
  // knows just the fields that both kinds of row share.
  return fields.map((prop) => ({
    prop,
    name: names[prop] ?? headingOf(prop),
    width: widths[prop] ?? 104,
    sortable: true,
    isText: prop === 'teamsName' || prop === 'link',
    ...(rounded.includes(prop) && { text: (row: LastGameRow) => formatFigure(Number(row[prop as keyof LastGameRow])) }),
  }));
}

/** "Shots 7 Meters" for `shots7Meters`. */
function headingOf(field: string): string {
  // Puts a space before a capital or digit that follows a small letter, before a capital after a
  // digit, and before the last capital of a run: "GKSaves" becomes "GK Saves". The lookarounds
  // consume nothing, so no letter is lost.
  const words = field.replace(/(?<=[a-z])(?=[A-Z\d])|(?<=\d)(?=[A-Z])|(?<=[A-Z])(?=[A-Z][a-z])/g, ' ');
  return words[0].toUpperCase() + words.slice(1);
}
