import { AsyncPipe } from '@angular/common';
import { Component, DestroyRef, inject, NgZone } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormsModule } from '@angular/forms';
import { ActivatedRoute } from '@angular/router';
import { IonButton, IonToggle, type ToggleCustomEvent } from '@ionic/angular';
import { NgSelectModule } from '@ng-select/ng-select';
import { TranslatePipe } from '@ngx-translate/core';
import type { StoredGameDto } from '../../api/model/game.model';
import { CoreService } from '../../core/core.service';
import { Logger } from '../../core/logger';
import { HistoricStatsContainerComponent } from '../historic/historic-stats-container.component';

/** A game for everybody who has its link. While it runs, it is read again and again. */
@Component({
  selector: 'app-realtime-stats',
  imports: [
    AsyncPipe,
    FormsModule,
    HistoricStatsContainerComponent,
    IonButton,
    IonToggle,
    NgSelectModule,
    TranslatePipe,
  ],
  templateUrl: './realtime-stats.page.html',
  styleUrl: './realtime-stats.page.scss',
})
export class RealtimeStatsPage {
  private readonly core = inject(CoreService);
  private readonly logger = inject(Logger);
  private readonly zone = inject(NgZone);

  readonly game$ = this.core.gameDataService.game$;
  /** Seconds. */
  refreshIntervalTime = 60;
  refreshInterval?: ReturnType<typeof setInterval>;

  protected readonly intervals = [10, 30, 60, 120];
  private gameId = 0;
  private accessHash = '';
  /** No answer yet since the link was opened. */
  private isNewLink = true;

  constructor() {
    this.logger.debug('RealtimeStatsPage');
    inject(ActivatedRoute)
      .paramMap.pipe(takeUntilDestroyed())
      .subscribe((params) => this.openLink(Number(params.get('gid')), params.get('hash') ?? ''));
    this.game$.pipe(takeUntilDestroyed()).subscribe((game) => this.follow(game));
    inject(DestroyRef).onDestroy(() => this.stopInterval());
  }

  refresh(): void {
    void this.core.gameDataService.readPublicGame(this.gameId, this.accessHash);
  }

  startInterval(): void {
    // Out of the zone, or the app would never come to rest.
    this.refreshInterval ??= this.zone.runOutsideAngular(() =>
      setInterval(() => this.zone.run(() => this.refresh()), this.refreshIntervalTime * 1000),
    );
  }

  stopInterval(): void {
    clearInterval(this.refreshInterval);
    this.refreshInterval = undefined;
  }

  resetInterval(): void {
    this.stopInterval();
    this.startInterval();
  }

  toggleInterval({ detail }: ToggleCustomEvent): void {
    if (detail.checked) this.startInterval();
    else this.stopInterval();
  }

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
    if (!game) return;
    if (game.gameStatus === 'ended') this.stopInterval();
    else if (this.isNewLink) this.startInterval();
    this.isNewLink = false;
  }
}
