/*
 * Bundles four components so that one import makes them all available.
 */
import { NgModule } from '@angular/core';
import { AddImageComponent } from '../core/image-upload/add-image.component';
import { CreatePlayerPopupComponent } from './create-player/create-player-popup.component';
import { PlayerDetailFormComponent } from './roster/player-detail-form.component';
import { TransferTeamSelectPopupComponent } from './transfer/transfer-team-select-popup.component';

/**
 * Used for imports and exports alike: without the export, templates of whoever imports the module
 * would not know these components.
 */
const COMPONENTS = [
  AddImageComponent,
  CreatePlayerPopupComponent,
  PlayerDetailFormComponent,
  TransferTeamSelectPopupComponent,
];

/** All that edits a team's players in one import. */
@NgModule({ imports: COMPONENTS, exports: COMPONENTS })
export class TeamEditComponentsModule {}
