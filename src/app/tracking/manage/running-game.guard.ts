import { inject } from '@angular/core';
import type { CanActivateFn } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { CoreService } from '../../core/core.service';

/** A reload ends the game, and nothing is left to be shown of it. */
export const runningGameGuard: CanActivateFn = () => {
  const hasGame = Boolean(inject(CoreService).gameService.gameModel);
  if (!hasGame) void inject(NavController).navigateRoot('/user');
  return hasGame;
};
