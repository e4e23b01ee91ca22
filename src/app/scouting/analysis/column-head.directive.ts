import { DestroyRef, Directive, ElementRef, inject } from '@angular/core';

/**
 * The form of a comparison's column. It spans the column, so that it stays in sight while the figures scroll; its height
 * is kept free above them.
 */
@Directive({ selector: '[appColumnHead]' })
export class ColumnHeadDirective {
  constructor() {
    const head = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const observer = new ResizeObserver(() =>
      head.parentElement?.style.setProperty('--head-height', `${head.offsetHeight}px`),
    );
    observer.observe(head);
    inject(DestroyRef).onDestroy(() => observer.disconnect());
  }
}
