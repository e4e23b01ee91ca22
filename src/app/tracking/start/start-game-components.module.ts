/*
 * Bundles three standalone components: the module imports them and exports them again, so whoever
 * imports it can use their selectors in templates of its own.
 */
import { NgModule } from '@angular/core';
import { StartGameEditTeamPopoverComponent } from './start-game-edit-team-popover.component';
import { StartGameFormComponent } from './start-game-form.component';
import { StartGameVerificationPopoverComponent } from './start-game-verification-popover.component';

const COMPONENTS = [StartGameEditTeamPopoverComponent, StartGameFormComponent, StartGameVerificationPopoverComponent];

/** The start form and its popovers in one import. */
@NgModule({ imports: COMPONENTS, exports: COMPONENTS })
export class StartGameComponentsModule {}
