import { DestroyRef, inject } from '@angular/core';

/**
 * For pages that read step by step what a choice needs: call the answer at the start of each choice, and what that gives
 * after each wait. It is false once a newer choice has begun or the page is gone; then stop, or the slower choice has
 * the last word.
 *
 *     private readonly beginChoice = trackChoices();
 *     async chooseTeam(id: number) {
 *       const isNewest = this.beginChoice();
 *       await this.core.dashboardsService.generateSeason(id);
 *       if (!isNewest()) return;
 */
export function trackChoices(): () => () => boolean {
  let newest = 0;
  inject(DestroyRef).onDestroy(() => newest++);
  return () => {
    const choice = ++newest;
    return () => choice === newest;
  };
}
