/*
 * Shows a player's games, one per row, with columns for a field player or for a goalkeeper. The
 * first row of dataToDisplay decides the role, and both the rows and the columns follow from it,
 * so the two can't disagree. The columns for each role and game type are built once in tables and
 * merely picked by the getter. The switch changes tableAllColsShown and leaves the column list
 * alone.
 */
import { Component, Input } from '@angular/core';
import { formatDate } from '@angular/common';
import type { GameType } from '../../../api/model/game.model';
import type { TargetSelection } from '../../../core/clip-search.model';
import { ColumnsSwitchComponent } from '../../../core/widgets/stats-table/columns-switch.component';
import type { GoalkeeperGameRow, PlayerGameRow } from '../../../stats-data/dashboard-stats-mapper';
import { formatFigure } from '../../../stats-library/figure-text';
import { LOST_BALLS } from '../event-groups';
import { type CountColumn, countColumn, CountTableComponent } from './count-table.component';
import { inGame } from './last-games-table.component';

/**
 * At run time a row is one of the two kinds; the intersection just lets one column type serve
 * both. The compiler therefore won't notice a goalkeeper's field in the list for field players.
 */
type Row = PlayerGameRow & GoalkeeperGameRow;

/**
 * countColumn spreads this last, so the flag is added and the width of 50 stays.
 */
const extra = { isExtra: true };
const ownCounts: CountColumn<Row>[] = [
  countColumn('possessionEvents', 'Possession Events', { label: 'Possessions' }, extra),
  countColumn('goals', 'Goals', { label: 'Goals', ev: 'GOAL', invert: false }, extra),
];
const lostBalls = countColumn<Row>('lostBalls', 'Lost Balls', { label: 'Lost Balls', ev: LOST_BALLS }, extra);
/**
 * Has no search, so the score opens no clips and is shown through its text function.
 */
const playerScore = countColumn<Row>('playerScore', 'Player Score', undefined, {
  ...extra,
  text: ({ playerScore }) => formatFigure(playerScore),
});

const gameColumns = (isComplete: boolean): CountColumn<Row>[] => [
  {
    prop: 'gameDate',
    name: 'Game Date',
    width: 102,
    // The locale is fixed, so the date doesn't follow the user's language: '2024-03-05' shows as
    // "Mar 5, 2024".
    text: ({ gameDate }) => formatDate(gameDate, 'mediumDate', 'en-US'),
  },
  { prop: 'teamsName', name: 'Team Name', width: 130, isText: true },
  ...(isComplete
    ? [countColumn<Row>('timePlayed', 'Time Played'), countColumn<Row>('playedPoses', 'Played Poses', undefined, extra)]
    : []),
];

const fieldPlayerColumns: CountColumn<Row>[] = [
  ...ownCounts,
  countColumn('assists', 'Assists', { label: 'Assists', ev: 'GOAL', targetAssist: true }, extra),
  countColumn('failedShots', 'Failed Shots', { label: 'Failed Shots', ev: 'SAVE', invert: false }, extra),
  countColumn('postOuts', 'Post Out', { label: 'Post/Out Commited', ev: 'POST_OUT', invert: false }, extra),
  lostBalls,
  countColumn('lostBallsPerc', 'Lost Balls Perc', undefined, extra),
  countColumn('eff', 'Efficiency', undefined, extra),
  countColumn('shootEff', 'Shot Efficiency', undefined, extra),
  playerScore,
];

/**
 * invert tells the two sides of an event apart: GOAL stands for Goals with false and for Goals
 * Received with true, SAVE for Failed Shots with false and for Saves with true.
 */
const goalkeeperColumns: CountColumn<Row>[] = [
  ...ownCounts,
  countColumn('goalsReceived', 'Goals Received', { label: 'Goals Received', ev: 'GOAL', invert: true }, extra),
  countColumn('saves', 'Saves', { label: 'Saves', ev: 'SAVE', invert: true }, extra),
  lostBalls,
  countColumn('saveEff', 'Save Eff', undefined, extra),
  playerScore,
];

/** A player game by game. Whoever kept the goal in the newest one is shown as a goalkeeper. */
@Component({
  selector: 'app-game-stats-ip',
  imports: [ColumnsSwitchComponent, CountTableComponent],
  template: `
    <app-columns-switch [isOn]="tableAllColsShown" (toggled)="tableAllColsShown = $event" />
    <app-count-table
      [areAllColumnsShown]="tableAllColsShown"
      [columns]="columns"
      [opensNone]="true"
      [rows]="$any(rows)"
      [targetOf]="inGame"
      [targetSelection]="targetSelection"
    />
  `,
  styles: `
    app-columns-switch {
      padding-inline: 12px;
    }
  `,
})
export class GameStatsIpComponent {
  @Input({ required: true }) targetSelection?: TargetSelection | null;
  @Input() selectedType: GameType = 'COMPLETE_MODE';
  /**
   * Needed for goalkeepers too, since the role is read from its first row. The newest game must
   * come first. Without rows the player counts as a field player.
   */
  @Input() dataToDisplay: readonly PlayerGameRow[] = [];
  @Input() gkDataToDisplay: readonly GoalkeeperGameRow[] = [];

  protected tableAllColsShown = false;

  protected get rows(): readonly (PlayerGameRow | GoalkeeperGameRow)[] {
    return this.isGoalkeeper ? this.gkDataToDisplay : this.dataToDisplay;
  }

  protected get columns(): CountColumn<Row>[] {
    const { isGoalkeeper, selectedType } = this;
    // The getter runs again at every check of the view, so it has to return the same array for the
    // same role and type.
    return tables[isGoalkeeper ? 'goalkeeper' : 'fieldPlayer'][selectedType];
  }

  protected readonly inGame = inGame;

  private get isGoalkeeper(): boolean {
    return this.dataToDisplay[0]?.playerPosition === 'gk';
  }
}

/** Made once: the table draws itself anew for other columns. */
const layoutsOf = (columns: CountColumn<Row>[]): Record<GameType, CountColumn<Row>[]> => ({
  COMPLETE_MODE: [...gameColumns(true), ...columns],
  LITE_MODE: [...gameColumns(false), ...columns],
});
/**
 * Evaluated when the module loads, so the column lists must stand above it. The getter that reads
 * it runs later, on an instance.
 */
const tables = { fieldPlayer: layoutsOf(fieldPlayerColumns), goalkeeper: layoutsOf(goalkeeperColumns) };
