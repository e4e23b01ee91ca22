import { Component, Input } from '@angular/core';
import { VelmoraLogoComponent } from '../../../core/logo/velmora-logo.component';

/** The goal area under floodlight, with logo and tagline; what stands inside appears below them, a button last. */
@Component({
  selector: 'app-brand-screen',
  imports: [VelmoraLogoComponent],
  template: `
    <h1>{{ headline }}</h1>
    <app-velmora-logo [width]="80" [height]="65" />
    <p role="status"><ng-content /></p>
    <ng-content select="ion-button" />
  `,
  styleUrl: './brand-screen.component.scss',
})
export class BrandScreenComponent {
  @Input() headline = 'Every play counts.';
}
