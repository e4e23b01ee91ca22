import { Directive, inject, Input } from '@angular/core';
import { PopoverController } from '@ionic/angular/popover-controller';

/** What the popovers that play one video share, with the template and the style beside this file. */
@Directive()
export abstract class VideoPopupDirective {
  private readonly popoverCtrl = inject(PopoverController);

  @Input() src: string | null = null;
  /** Second at which it starts. */
  @Input() videoCurrentTime: number | null = null;

  protected abstract readonly heading: string;

  protected cancel(): void {
    void this.popoverCtrl.dismiss();
  }
}
