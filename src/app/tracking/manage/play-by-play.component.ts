/*
 * Shows the records of the running game in a grid below the score board, with buttons for a share
 * link and a PDF. The records pass from the input to the grid untouched, while both buttons work
 * from the core service.
 */
import { Component, inject, Input } from '@angular/core';
import { IonButton, IonContent } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { CoreService } from '../../core/core.service';
import { PlayByPlayGridComponent } from '../../stats-views/play-by-play/grid/play-by-play-grid.component';
import { generateRunningGamePdf } from '../../reports/running-game-pdf';
import type { PlayByPlayRecord } from '../../stats-library';
import { SharelinkPopoverComponent } from '../popovers/share-link/share-link-popover.component';
import { RunningScoreBoardComponent } from './running-score-board.component';

/** The events of the running game, the first one first. */
@Component({
  selector: 'app-play-by-play',
  imports: [IonButton, IonContent, PlayByPlayGridComponent, RunningScoreBoardComponent, TranslatePipe],
  template: `
    <app-running-score-board location="PBP" />
    <ion-content>
      <div class="buttons">
        <ion-button fill="outline" (click)="openShareLink()">{{ 'Share Link' | translate }}</ion-button>
        <ion-button fill="outline" (click)="openPdf()">{{ 'Download PDF' | translate }}</ion-button>
      </div>
      <app-play-by-play-grid [playByPlayRecords]="playByPlayRecords" />
    </ion-content>
  `,
  styles: `
    :host {
      display: contents;
    }

    ion-content {
      --padding-top: var(--vel-space-2);
      --padding-start: var(--vel-space-2);
      --padding-end: var(--vel-space-2);
      --padding-bottom: var(--vel-space-4);
    }

    .buttons {
      display: flex;
      justify-content: flex-end;
      gap: var(--vel-space-1);
      margin-bottom: var(--vel-space-2);
    }

    ion-button {
      text-transform: uppercase;
    }
  `,
})
export class PlayByPlayComponent {
  private readonly core = inject(CoreService);

  /**
   * Null is part of the type because the container's async pipe yields it before the first value.
   */
  @Input() playByPlayRecords: readonly PlayByPlayRecord[] | null = [];

  /**
   * The live mode is read at the tap, so the popover gets the mode of that moment.
   */
  protected openShareLink(): Promise<void> {
    return SharelinkPopoverComponent.Open(this.core.popoverCtrl, this.core.gameService.liveMode);
  }

  /**
   * Takes the core service and not the records shown above, so the input has no influence on what
   * is passed to the report.
   */
  protected openPdf(): Promise<void> {
    return generateRunningGamePdf(this.core);
  }
}
