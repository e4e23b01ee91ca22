/*
 * Wraps the event grid for a stored game and adds a button that downloads the events. Records and
 * players come in through setters that hold on to the last real value, and the template passes
 * both on to the grid. The grid does the correcting and saving itself, for which it needs the id
 * of `game`. The button is absent on a phone and disabled while there are no records.
 */
import { Component, inject, Input } from '@angular/core';
import { IonButton } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import type { StoredGameDto } from '../../../api/model/game.model';
import { CoreService } from '../../../core/core.service';
import type { PlayByPlayRecord, PlayerRef } from '../../../stats-library';
import { PlayByPlayGridComponent } from '../grid/play-by-play-grid.component';

/** The events of a stored game, to be corrected and saved as a file. */
@Component({
  selector: 'app-historic-play-by-play',
  imports: [IonButton, PlayByPlayGridComponent, TranslatePipe],
  template: `
    @if (!core.isMobileDevice) {
      <div class="bar">
        <ion-button fill="outline" [disabled]="!records.length" (click)="onSaveCsvClicked()">
          {{ 'Download CSV' | translate }}
        </ion-button>
      </div>
    }
    <app-play-by-play-grid
      [editable]="editable"
      [gameId]="game?.id"
      [playByPlayRecords]="records"
      [players]="gamePlayers"
    />
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--vel-space-2);
    }

    .bar {
      text-align: end;
    }

    ion-button {
      text-transform: uppercase;
    }
  `,
})
export class HistoricPlayByPlayComponent {
  protected readonly core = inject(CoreService);

  @Input() game?: StoredGameDto | null;
  @Input() editable = true;
  /** ISO text. */
  @Input() startTimeOfGame?: string;

  protected gamePlayers: readonly PlayerRef[] = [];
  protected records: readonly PlayByPlayRecord[] = [];

  /**
   * Null and undefined, as a parent may pass while data is loading, leave the former players in
   * place.
   */
  @Input() set players(players: readonly PlayerRef[] | null | undefined) {
    if (players) this.gamePlayers = players;
  }

  /**
   * Ignores null and undefined in the same way, so the table does not go blank in between. An
   * empty array does replace the records and disables the button.
   */
  @Input() set playByPlayRecords(records: readonly PlayByPlayRecord[] | null | undefined) {
    if (records) this.records = records;
  }

  protected onSaveCsvClicked(): void {
    const { csvDownloadService, gameService } = this.core;
    // The team names come from the game service and not from the `game` input, so the service has
    // to hold the same game for the title to fit the records.
    const { home, visitor } = gameService.gameModel;
    const start = new Date(this.startTimeOfGame ?? '');
    csvDownloadService.downloadFileAsCsv(start, this.records, `${home.name} vs ${visitor.name}`);
  }
}
