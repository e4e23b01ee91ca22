/** What the tracking page doesn't need to open, but loads soon after: a game goes on without a network. */
export { AdvancedStatsContainerComponent } from './advanced-stats-container.component';
export { PlayByPlayContainerComponent } from './play-by-play-container.component';
