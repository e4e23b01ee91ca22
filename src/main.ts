import { bootstrapApplication } from '@angular/platform-browser';
import { AppComponent } from './app/core/app.component';
import { appConfig } from './app/core/app.config';
import { dropSecondTaps } from './app/core/second-tap';

dropSecondTaps();
bootstrapApplication(AppComponent, appConfig).catch((error: unknown) => console.log(error));
