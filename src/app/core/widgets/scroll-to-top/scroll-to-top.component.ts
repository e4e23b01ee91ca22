import { type AfterViewInit, Component, inject, Input, NgZone, signal } from '@angular/core';
import { type IonContent, IonFab, IonFabButton, IonIcon } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { chevronUpOutline } from 'ionicons/icons';

addIcons({ chevronUpOutline });

/** From this many pixels on, the button leads back to the top. */
const FAR_DOWN = 200;

/**
 * Stands inside the `ion-content` that it scrolls, and stays there without its button: at each element that comes or goes
 * Safari would lay the page out anew, and scroll back to the field in use.
 */
@Component({
  selector: 'app-scroll-to-top',
  imports: [IonFab, IonFabButton, IonIcon, TranslatePipe],
  template: `
    @if (showScrollButton()) {
      <ion-fab vertical="bottom" horizontal="end">
        <ion-fab-button [attr.aria-label]="'Back to top' | translate" (click)="content.scrollToTop(400)">
          <ion-icon name="chevron-up-outline" aria-hidden="true" />
        </ion-fab-button>
      </ion-fab>
    }
  `,
  styles: ':host { display: contents; }',
  host: { slot: 'fixed' },
})
export class ScrollToTopComponent implements AfterViewInit {
  private readonly zone = inject(NgZone);

  @Input({ required: true }) content!: IonContent;
  protected readonly showScrollButton = signal(false);

  /** Outside the zone: else the whole page would be checked at every step of scrolling. */
  ngAfterViewInit(): void {
    void this.zone.runOutsideAngular(async () => {
      const scrolled = await this.content.getScrollElement();
      scrolled.addEventListener('scroll', () => this.showScrollButton.set(scrolled.scrollTop >= FAR_DOWN), {
        passive: true,
      });
    });
  }
}
