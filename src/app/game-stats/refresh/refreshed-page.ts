import { DestroyRef, Directive, inject, NgZone } from '@angular/core';
import type { ToggleCustomEvent } from '@ionic/angular';

/** A page that reads its game again and again while the user wants it. */
@Directive()
export abstract class RefreshedPage {
  private readonly zone = inject(NgZone);

  /** Seconds. */
  refreshIntervalTime = 60;
  refreshInterval?: ReturnType<typeof setInterval>;

  constructor() {
    inject(DestroyRef).onDestroy(() => this.stopInterval());
  }

  abstract refresh(): void;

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
}
