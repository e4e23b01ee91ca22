/*
 * Bundles the score board with three popovers, so that one import brings all four into reach.
 */
import { NgModule } from '@angular/core';
import { NetworkErrorPopoverComponent } from '../popovers/end-game/network-error-popover.component';
import { TimerPopoverComponent } from '../popovers/end-game/timer-popover.component';
import { SharelinkPopoverComponent } from '../popovers/share-link/share-link-popover.component';
import { ScoreBoardComponent } from './score-board.component';

/**
 * One list for both uses, since a module can export standalone components only if it imports them
 * too.
 */
const PIECES = [ScoreBoardComponent, TimerPopoverComponent, NetworkErrorPopoverComponent, SharelinkPopoverComponent];

@NgModule({ imports: PIECES, exports: PIECES })
export class ScoreBoardModule {}
