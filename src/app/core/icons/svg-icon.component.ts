/*
 * Looks its key up in the registry and binds the markup as its own content, scaled by font size.
 */
import { Component, computed, inject, input, ViewEncapsulation } from '@angular/core';
import { SvgIconRegistry } from './svg-icon-registry';

/**
 * The box is 1em wide and high, so the font size sets it: 'lg' gives 24px at a root size of 16px.
 */
const SIZES = { xs: '0.5rem', sm: '0.75rem', md: '1rem', lg: '1.5rem', xl: '2rem', xxl: '2.5rem' };

/** A registered picture, drawn inline. It takes the text colour where its markup names none. */
@Component({
  selector: 'app-svg-icon',
  template: '',
  styles: `
    app-svg-icon {
      display: inline-block;
      flex: none;
      width: 1em;
      height: 1em;
      fill: currentColor;
    }

    app-svg-icon svg {
      display: block;
      width: 100%;
      height: 100%;
    }
  `,
  encapsulation: ViewEncapsulation.None,
  host: { 'aria-hidden': 'true', '[innerHTML]': 'markup()', '[style.font-size]': 'fontSize()' },
})
export class SvgIconComponent {
  private readonly registry = inject(SvgIconRegistry);

  readonly key = input.required<string>();
  readonly size = input<keyof typeof SIZES>('md');

  /**
   * The registry is no signal, so this is computed again only when the key changes; an unknown
   * name leaves the box empty.
   */
  protected readonly markup = computed(() => this.registry.get(this.key()) ?? '');
  protected readonly fontSize = computed(() => SIZES[this.size()]);
}
