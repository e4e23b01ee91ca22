/*
 * Turns the play-by-play records of a team or player into rows of a table of tactical actions, and
 * supplies the columns to show them. Each record's text is parsed and added to a model, which then
 * does the counting; the sorted view of that model is the result. Rows and columns meet in the
 * field names, which the compiler checks.
 */
import type { PlayByPlayDto } from '../api/model/game.model';
import type { StatsColumn } from '../core/widgets/stats-table/stats-column.model';
import {
  GameSystemStatsModel,
  type GameSystemStatsViewRow,
  parseGameSystemField,
  type PlayByPlayRecord,
  sortGameSystemStatsView,
} from '../stats-library';
import { translatedColumns, type Translate } from './translated-columns';

/** How often each tactical action was played, and how it ended, from the records of one team or player. */
export function buildGameSystemStatsFromPlayByPlay(
  records: readonly Pick<PlayByPlayDto | PlayByPlayRecord, 'event' | 'gameSystem' | 'executionPosition'>[],
): GameSystemStatsViewRow[] {
  // A model for each call: it gathers counts, so a shared one would mix teams or players.
  const model = new GameSystemStatsModel('EMPTY');
  for (const { event, gameSystem, executionPosition } of records) {
    // Unreadable text must not end the loop, or one bad record would cost the whole table.
    model.addEvent(event, parseGameSystemField(gameSystem), executionPosition);
  }
  return sortGameSystemStatsView(model.generateGameSystemStats().gameSystemStatsView);
}

/**
 * Field and untranslated heading, in the order of the columns. A field that the row type lacks
 * doesn't compile.
 */
const gameSystemColumns = [
  ['actionDisplayName', 'Action Name'],
  ['categoryName', 'Category'],
  ['colorCode', 'Saves'],
  ['numberOfActionsPlayed', 'TIMES PLAYED'],
  ['numberOfGoals', 'N° GOALS'],
  ['numberOfSaves', 'N° SAVES'],
  ['numberOfPostOuts', 'N° POST / OUT'],
  ['numberOfActionsPlayedWith7Meters', 'N° 7 METERS'],
  ['numberOfFault', 'N° FAULT'],
  ['numberOfSuspension', 'N° SUSPENSION'],
  ['numberOfLostBall', 'N° LOST BALL'],
  ['percentageGoals', '% GOALS'],
  ['percentageNoGoals', '% NO GOALS'],
] as const satisfies readonly [keyof GameSystemStatsViewRow, string][];

export function gameSystemTableColumns(translate: Translate): Promise<StatsColumn[]> {
  return translatedColumns(gameSystemColumns, translate);
}
