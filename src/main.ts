/*
 * Starts the app in the browser. Three preparations run first, so they have been called before
 * Angular creates any component; a failed start is logged to the console.
 */
import { bootstrapApplication } from '@angular/platform-browser';
import { AppComponent } from './app/core/app.component';
import { appConfig } from './app/core/app.config';
import { reviveLostDatabases } from './app/core/lost-databases';
import { dropSecondTaps } from './app/core/second-tap';
import { keepOtherCharactersOut } from './app/core/whole-numbers';

dropSecondTaps();
reviveLostDatabases();
keepOtherCharactersOut();
bootstrapApplication(AppComponent, appConfig).catch((error: unknown) => console.log(error));
