/*
 * Shows one row per game of a player by handing column definitions, rows and a narrowing function
 * to the shared count table. The column list is built once for the module, so all instances share
 * it. A count column pairs a figure with the clip search behind it, and inGame cuts the current
 * selection down to the row's own game. Without a selection inGame passes on the null or undefined
 * that it got.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import type { PlayerGameStats } from '../../../api/model/statistics.model';
import type { TargetSelection } from '../../../core/clip-search.model';
import { sumOf } from '../../../stats-library/sum-of';
import { LOST_BALLS } from '../event-groups';
import { PHASES } from '../../scouting-event-counters';
import { type CountColumn, countColumn, CountTableComponent } from './count-table.component';

type Row = PlayerGameStats;

/**
 * Builds the field name from word and phase, so a new entry in PHASES needs a possessions and a
 * failedShots field with exactly that ending.
 */
const inPhases = (word: 'possessions' | 'failedShots') => (game: Row) =>
  sumOf(PHASES, (phase) => game[`${word}${phase}`]);

/**
 * Sets both flags to false outright instead of leaving them undefined. Assists needs targetAssist
 * true and so writes its own pair.
 */
const own = { invert: false, targetAssist: false };
const columns: CountColumn<Row>[] = [
  { prop: 'gameDesc', name: 'Games', width: 90 },
  countColumn('possessionsPlayed', 'PE', { label: 'All played events', ...own }, { text: inPhases('possessions') }),
  countColumn('goals', 'Goals', { label: 'Goals', ev: 'GOAL', ...own }),
  countColumn('assist', 'Ass', { label: 'Assists', ev: 'GOAL', invert: false, targetAssist: true }),
  countColumn(
    'failedShotsFastBreak',
    'FS',
    { label: 'Failed Shots', ev: 'SAVE', ...own },
    { text: inPhases('failedShots') },
  ),
  countColumn('postOut', 'Post Outs', { label: 'Post Outs', ev: 'POST_OUT', ...own }),
  countColumn('lostBalls', 'LB', { label: 'Lost Balls', ev: LOST_BALLS, ...own }),
];

/** A player game by game, in short. */
@Component({
  selector: 'app-last-games-table',
  imports: [CountTableComponent],
  template: `
    <app-count-table
      [columns]="columns"
      [rows]="dataToDisplay"
      [targetOf]="inGame"
      [targetSelection]="targetSelection"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LastGamesTableComponent {
  @Input({ required: true }) targetSelection?: TargetSelection | null;
  @Input({ required: true }) dataToDisplay: readonly Row[] = [];

  protected readonly columns = columns;
  /**
   * The function stands below the class. That works because a field initializer runs when an
   * instance is made, after the whole module has been evaluated.
   */
  protected readonly inGame = inGame;
}

/** Clips of the row's game alone. */
export const inGame = (target: TargetSelection | null | undefined, { gameId }: { gameId: number }) =>
  target && { ...target, games: String(gameId) };
