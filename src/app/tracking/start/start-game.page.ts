/*
 * Takes the checked selection from the start form and turns it into a running game. The code of
 * the tracking page is loaded first, then the game is started, then its page is opened; a failure
 * on the way leads to a log entry and a message.
 */
import { AsyncPipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { CoreService } from '../../core/core.service';
import { HeaderContainerComponent } from '../../core/header/header-container.component';
import { Logger } from '../../core/logger';
import { closeDialogsOnLeave } from '../../core/openers';
import { giveUpCreating, loadTrackingPage, openTrackingPage } from './creating-game';
import { type GameSelection, StartGameFormComponent } from './start-game-form.component';

/** Starts a game at once. */
@Component({
  selector: 'app-start-game',
  imports: [AsyncPipe, HeaderContainerComponent, IonContent, StartGameFormComponent, TranslatePipe],
  template: `
    <app-header-container [headerTitle]="'Create game' | translate" [showSync]="true" />
    <ion-content>
      <app-start-game-form
        class="card"
        [teamsModel]="(teams$ | async) ?? []"
        [updateRequired]="core.version.isMandatoryUpgrade"
        (gameSelected$)="onGameReady($event)"
      />
    </ion-content>
  `,
})
export class StartGamePage {
  protected readonly core = inject(CoreService);
  private readonly logger = inject(Logger);

  protected readonly teams$ = this.core.teamService.teamSearchModel$;

  constructor() {
    this.core.userService.checkForGrant('create_game');
    closeDialogsOnLeave(this.core);
  }

  async onGameReady({ homeId, visitorId, gameType, gameMode }: GameSelection): Promise<void> {
    try {
      // Has to come before the start: if loading fails, it throws and no game has been started.
      await loadTrackingPage(this.core, gameMode);
      await this.core.gameHandlerService.startGame(homeId, visitorId, gameType, gameMode);
      await openTrackingPage(this.core, gameMode);
    } catch (error) {
      this.logger.error('StartGamePage.onGameReady', error);
      // Also takes down the overlay that the form put up. While that stands, the form ignores taps
      // on its button, so the user couldn't try again.
      await giveUpCreating(this.core, 'The game could not be started, please try it later!');
    }
  }
}
