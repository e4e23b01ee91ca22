/*
 * Shows the game of a public link and reads it again at intervals while it runs. The route's
 * parameters open a link, which forgets the old game and asks for the new one. The answers arrive
 * through game$ and decide whether the timer of the base class starts or stops.
 */
import { AsyncPipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import type { StoredGameDto } from '../../api/model/game.model';
import { CoreService } from '../../core/core.service';
import { Logger } from '../../core/logger';
import { HistoricStatsContainerComponent } from '../historic/historic-stats-container.component';
import { RefreshBarComponent } from '../refresh/refresh-bar.component';
import { RefreshedPage } from '../refresh/refreshed-page';

/** A game for everybody who has its link. While it runs, it is read again and again. */
@Component({
  selector: 'app-realtime-stats',
  imports: [AsyncPipe, HistoricStatsContainerComponent, RefreshBarComponent],
  templateUrl: './realtime-stats.page.html',
})
export class RealtimeStatsPage extends RefreshedPage {
  private readonly core = inject(CoreService);
  private readonly logger = inject(Logger);

  readonly game$ = this.core.gameDataService.game$;
  private gameId = 0;
  private accessHash = '';
  /** No answer yet since the link was opened. */
  private isNewLink = true;

  constructor() {
    super();
    this.logger.debug('RealtimeStatsPage');
    // Subscribed before game$: the route gives its parameters at once, so the game of an earlier
    // link is forgotten before this page begins to follow.
    inject(ActivatedRoute)
      .paramMap.pipe(takeUntilDestroyed())
      .subscribe((params) => this.openLink(Number(params.get('gid')), params.get('hash') ?? ''));
    this.game$.pipe(takeUntilDestroyed()).subscribe((game) => this.follow(game));
  }

  refresh(): void {
    void this.core.gameDataService.readPublicGame(this.gameId, this.accessHash);
  }

  /**
   * The timer is stopped before the first read, so that it starts again only with an answer for
   * this link.
   */
  private openLink(gameId: number, accessHash: string): void {
    this.gameId = gameId;
    this.accessHash = accessHash;
    this.isNewLink = true;
    this.stopInterval();
    this.core.gameDataService.forgetPublicGame();
    this.refresh();
  }

  /** Later answers leave the user's own choice alone. */
  private follow(game: StoredGameDto | null): void {
    // Returns before isNewLink is cleared, so a forgotten game does not count as an answer.
    if (!game) return;
    if (game.gameStatus === 'ended') this.stopInterval();
    else if (this.isNewLink) this.startInterval();
    this.isNewLink = false;
  }
}
