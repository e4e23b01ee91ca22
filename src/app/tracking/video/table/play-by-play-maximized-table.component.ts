/*
 * Shows the events it is given in an editable grid, under a heading with a button that closes the
 * surrounding modal. The list passes straight from the required input to the grid, without being
 * copied or sorted here. Closing goes through the component's own element, so the opener has to
 * place it inside an ion-modal.
 */
import { Component, ElementRef, inject, Input } from '@angular/core';
import { IonIcon } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { closeOutline } from 'ionicons/icons';
import { PlayByPlayGridComponent } from '../../../stats-views/play-by-play/grid/play-by-play-grid.component';
import type { VideoPlayByPlayEvent } from '../video-tracker.model';

// Registers the icon under the name close-outline, by which the template asks for it.
addIcons({ closeOutline });

/** All events of a game tracked from a video, with every field. */
@Component({
  selector: 'app-play-by-play-maximized-table',
  imports: [IonIcon, PlayByPlayGridComponent, TranslatePipe],
  template: `
    <header>
      <h2>{{ 'Play By Play' | translate }}</h2>
      <button type="button" [attr.aria-label]="'Close' | translate" (click)="dismiss()">
        <ion-icon name="close-outline" aria-hidden="true" />
      </button>
    </header>
    <app-play-by-play-grid [editable]="true" [modalTable]="true" [playByPlayRecords]="eventsToShow" />
  `,
  styles: `
    :host {
      justify-content: start;
      padding: var(--vel-space-2);
      overflow: auto;
    }

    header {
      display: flex;
      align-items: center;
      justify-content: space-between;
    }

    h2 {
      margin: 0;
    }

    button {
      width: var(--vel-touch);
      height: var(--vel-touch);
      border: 0;
      background: none;
      color: var(--vel-quiet);
      font-size: 1.75rem;
      cursor: pointer;
    }
  `,
})
export class PlayByPlayMaximizedTableComponent {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  @Input({ required: true }) eventsToShow!: VideoPlayByPlayEvent[];

  async dismiss(): Promise<void> {
    // Looks upwards from the host for the modal around it. Outside a modal there is none, and the
    // call ends without doing anything.
    await this.host.closest('ion-modal')?.dismiss();
  }
}
