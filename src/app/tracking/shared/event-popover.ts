import { ElementRef, inject, Injectable } from '@angular/core';

/**
 * How an event popover ends: it hands over one result, later taps do nothing, and it closes itself, whatever has been
 * opened above it by then. Provide it in the component of the popover, and don't call its field "popover": Ionic puts
 * the overlay there.
 */
@Injectable()
export class EventPopover {
  private readonly host: HTMLElement = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private isAnswered = false;

  /** The event first, so that it is recorded before the page can be tapped again. Its command may open another popover. */
  async pushThenClose(push: () => void): Promise<void> {
    if (!this.answer()) return;
    try {
      push();
    } finally {
      await this.dismiss();
    }
  }

  async close(): Promise<void> {
    if (this.answer()) await this.dismiss();
  }

  private answer(): boolean {
    const isFirst = !this.isAnswered;
    this.isAnswered = true;
    return isFirst;
  }

  private async dismiss(): Promise<void> {
    await this.host.closest('ion-popover')?.dismiss();
  }
}
