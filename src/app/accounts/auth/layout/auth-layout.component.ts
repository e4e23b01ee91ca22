import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { BrandScreenComponent } from './brand-screen.component';

/** The frame of the pages for visitors who aren't signed in; their form goes inside. */
@Component({
  selector: 'app-auth-layout',
  imports: [BrandScreenComponent, IonContent],
  template: `
    <ion-content>
      <div class="layout">
        <app-brand-screen />
        <div class="form">
          <img src="/assets/login-logo.svg" alt="Velmora" />
          <ng-content />
        </div>
      </div>
    </ion-content>
  `,
  styleUrl: './auth-layout.component.scss',
})
export class AuthLayoutComponent {}
