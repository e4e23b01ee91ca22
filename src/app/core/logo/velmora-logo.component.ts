/*
 * Draws the logo as inline SVG that fills a host box, whose size in pixels comes from two inputs.
 * The CSS variables `--logo-ground` and `--logo-mark` can replace the colours; the shapes take the
 * mark's through `currentColor`.
 */
import { Component, input, numberAttribute } from '@angular/core';

/** The mark of the app: a player with raised arms and the ball, which read as a V. */
@Component({
  selector: 'app-velmora-logo',
  template: `
    <svg viewBox="0 0 80 62" role="img" aria-label="Velmora">
      <path d="M23 19 40 47 57 19" fill="none" stroke="currentColor" stroke-width="10" />
      <circle cx="40" cy="18" r="6.5" fill="currentColor" />
    </svg>
  `,
  styles: `
    :host {
      display: inline-block;
      flex: none;
      border-radius: 22% / 28%;
      background: var(--logo-ground, linear-gradient(135deg, var(--vel-primary), var(--vel-action)));
      color: var(--logo-mark, #fff);
    }

    svg {
      display: block;
      width: 100%;
      height: 100%;
      stroke-linecap: round;
      stroke-linejoin: round;
    }
  `,
  host: { '[style.width.px]': 'width()', '[style.height.px]': 'height()' },
})
export class VelmoraLogoComponent {
  /**
   * `numberAttribute` lets a template pass the size as plain text: "60" becomes 60, and text that
   * is no number becomes NaN.
   */
  readonly width = input(39, { transform: numberAttribute });
  readonly height = input(30, { transform: numberAttribute });
}
