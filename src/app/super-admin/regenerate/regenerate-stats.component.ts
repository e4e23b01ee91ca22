import { AsyncPipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, NavigationStart, Router } from '@angular/router';
import { IonButton, IonContent } from '@ionic/angular';
import { BehaviorSubject, filter } from 'rxjs';
import type { PlayByPlayDto, StoredGameDto } from '../../api/model/game.model';
import { CoreService } from '../../core/core.service';
import { Logger } from '../../core/logger';
import type { GameStatistics } from '../../game-engine/data/game-requests.service';
import { findDifferences, GamesKeepConflictingProperties, KeptStatisticProperties } from './compare-statistics';

type Stage = 'fetching' | 'regenerating' | 'comparing' | 'pushing' | 'done';

/** Whoever uses the page knows the ids; none are built in. */
const GAME_IDS: readonly number[] = [];

/**
 * Counts stored games anew from their records, one after the other, and uploads the statistics of those where they fit
 * the stored ones. The log tells why a game failed.
 */
@Component({
  selector: 'app-regenerate-stats',
  imports: [AsyncPipe, IonButton, IonContent],
  templateUrl: './regenerate-stats.component.html',
  styleUrl: './regenerate-stats.component.scss',
})
export class RegenerateStatsComponent {
  private readonly core = inject(CoreService);
  private readonly logger = inject(Logger);

  readonly gameIdList = new BehaviorSubject<readonly number[]>(GAME_IDS);
  /** The game in hand, or the one that comes next. */
  readonly currentIndex = new BehaviorSubject(0);
  readonly currentGameStatus = new BehaviorSubject<Stage>('fetching');
  pausePending = false;
  readonly erroredGames: { gameId: number; error: unknown }[] = [];

  private isRunning = false;
  private isLeft = false;

  constructor() {
    const { queryParamMap } = inject(ActivatedRoute).snapshot;
    const ids = queryParamMap.get('gids');
    if (ids) this.gameIdList.next(ids.split(',').map(Number));
    // The next page may load a game into the engine before this one is gone.
    inject(Router)
      .events.pipe(
        filter((event) => event instanceof NavigationStart),
        takeUntilDestroyed(),
      )
      .subscribe(() => (this.isLeft = true));
    if (queryParamMap.get('autostart')) void this.regenerateGame();
  }

  /** Goes on with the next game of the list, up to its end or a pause. */
  async regenerateGame(): Promise<void> {
    if (this.isRunning) return;
    this.isRunning = true;
    while (this.goesOn()) {
      const gameId = this.gameIdList.value[this.currentIndex.value];
      try {
        await this.regenerate(gameId);
      } catch (error) {
        this.logger.error(`[${gameId}] Error ${this.currentGameStatus.value} game`, error);
        this.erroredGames.push({ gameId, error });
      }
      this.currentIndex.next(this.currentIndex.value + 1);
    }
    this.isRunning = false;
  }

  private goesOn(): boolean {
    if (this.pausePending) {
      this.pausePending = false;
      return false;
    }
    return !this.isLeft && this.currentIndex.value < this.gameIdList.value.length;
  }

  private async regenerate(gameId: number): Promise<void> {
    const { gameDataService } = this.core;
    this.currentGameStatus.next('fetching');
    const game = await gameDataService.readGame(gameId, 0, false);
    if (this.isLeft) return;
    if (game.gameStatus !== 'ended') throw new Error(`The game is ${game.gameStatus}, not ended`);
    // The upload goes to the game that was read last, which a switch of the team account keeps from being this one.
    if (gameDataService.game$.value !== game) throw new Error('Another game was read meanwhile');

    this.currentGameStatus.next('regenerating');
    const gaps = this.replay(game);
    this.currentGameStatus.next('comparing');
    const warnings = [...gaps, ...findWarnings(game, await gameDataService.updateGameStatistics(true))];
    if (warnings.length) {
      this.logger.warn('GAME', gameId, warnings.map((line) => `${line}\n`).join(''));
      throw new Error('There are counter warnings to resolve');
    }
    this.currentGameStatus.next('pushing');
    await gameDataService.updateGameStatistics();
    this.currentGameStatus.next('done');
  }

  /** Lets the consumers count the game, and tells where records are missing. */
  private replay(game: StoredGameDto): string[] {
    const { gameStatsHandlerService } = this.core;
    gameStatsHandlerService.init(game);
    const gaps: string[] = [];
    let previous: number | undefined;
    for (const record of inOrder(game.playByPlayDto)) {
      const { orderId } = record;
      if (previous !== undefined && previous + 1 !== orderId && !GamesKeepConflictingProperties.includes(game.id)) {
        const gap = `GC OrderID[${previous} - ${orderId}] Game should be added to GamesKeepConflictingProperties`;
        this.logger.error('AGAME', game.id, gap);
        gaps.push(gap);
      }
      gameStatsHandlerService.addPlayByPlayEvent(record);
      previous = orderId;
    }
    return gaps;
  }
}

/** Of several records with one number the first counts. */
function inOrder(records: readonly PlayByPlayDto[]): PlayByPlayDto[] {
  const byOrderId = new Map<number, PlayByPlayDto>();
  for (const record of records) if (!byOrderId.has(record.orderId)) byOrderId.set(record.orderId, record);
  return [...byOrderId.values()].sort((a, b) => a.orderId - b.orderId);
}

function findWarnings({ id, teamStatsDto, playerStatsDto }: StoredGameDto, counted: GameStatistics): string[] {
  if (GamesKeepConflictingProperties.includes(id)) return [];
  const compare = <Entry extends object>(
    entries: readonly Entry[],
    stored: readonly Entry[],
    key: keyof Entry,
    nameOf: (entry: Entry) => string,
  ) =>
    entries.flatMap((entry) => {
      const storedEntry = stored.find((other) => Number(other[key]) === Number(entry[key]));
      if (!storedEntry) return [];
      return findDifferences(entry, storedEntry)
        .filter(({ property }) => !KeptStatisticProperties.includes(property))
        .map((found) => {
          const values = `old(${found.stored}) different than new(${found.counted})`;
          return `CC[${id}] ${nameOf(entry)}[${entry[key]}]: ${found.property} ${values}`;
        });
    });
  return [
    ...compare(counted.teamsStats, teamStatsDto, 'teamId', ({ teamName }) => `team ${teamName}`),
    ...compare(counted.playerStats, playerStatsDto, 'playerId', ({ playerName }) => `player ${playerName}`),
  ];
}
