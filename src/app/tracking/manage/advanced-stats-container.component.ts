/*
 * Gives the router a component without inputs that only renders the advanced statistics.
 */
import { Component } from '@angular/core';
import { GameAdvancedStatsComponent } from './game-advanced-stats.component';

@Component({
  selector: 'app-advanced-stats-container',
  imports: [GameAdvancedStatsComponent],
  template: '<app-game-advanced-stats />',
})
export class AdvancedStatsContainerComponent {}
