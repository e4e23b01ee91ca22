/*
 * Keeps SVG markup by name, already wrapped for innerHTML, so that icons can look it up while they
 * are drawn.
 */
import { inject, Injectable } from '@angular/core';
import { DomSanitizer, type SafeHtml } from '@angular/platform-browser';

export interface SvgIcon {
  name: string;
  data: string;
}

/** The app's own pictures by name. The first registration of a name wins. */
@Injectable({ providedIn: 'root' })
export class SvgIconRegistry {
  private readonly sanitizer = inject(DomSanitizer);
  private readonly icons = new Map<string, SafeHtml>();

  register(icons: readonly SvgIcon[]): void {
    for (const { name, data } of icons) {
      // Without the bypass, Angular's sanitizer would strip the svg elements when the markup is
      // bound.
      if (!this.icons.has(name)) this.icons.set(name, this.sanitizer.bypassSecurityTrustHtml(data));
    }
  }

  get(name: string): SafeHtml | undefined {
    return this.icons.get(name);
  }
}
