import { Directive, ElementRef, inject } from '@angular/core';
import { isDialogOpening } from '../../core/openers';

/**
 * For what a popover is about to cover. A tap that comes before it is in sight would end the action that it asks about, and
 * its answer would be lost.
 */
@Directive()
export class CoveredTapsDirective {
  constructor() {
    const dropTap = (tap: MouseEvent) => {
      if (!isDialogOpening()) return;
      tap.stopPropagation();
      tap.preventDefault();
    };
    inject<ElementRef<HTMLElement>>(ElementRef).nativeElement.addEventListener('click', dropTap, { capture: true });
  }
}
