import { Component } from '@angular/core';
import { VelmoraLogoComponent } from '../../../core/logo/velmora-logo.component';

/** The goal area under floodlight, with logo and tagline; what stands inside appears below them. */
@Component({
  selector: 'app-brand-screen',
  imports: [VelmoraLogoComponent],
  template: `
    <h1>Every play counts.</h1>
    <app-velmora-logo [width]="80" [height]="65" />
    <p role="status"><ng-content /></p>
  `,
  styleUrl: './brand-screen.component.scss',
})
export class BrandScreenComponent {}
