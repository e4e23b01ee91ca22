import { Component, Input } from '@angular/core';
import type { PlayByPlayRecord } from '../../../../stats-library';

/** The fields that the form can be told to leave alone. */
export type EditableField =
  | 'defensePlayer'
  | 'defense'
  | 'offensePlayer'
  | 'offense'
  | 'assistantPlayer'
  | 'defenseSystem'
  | 'phase'
  | 'executionPosition'
  | 'shotLocation'
  | 'offenseSystem'
  | 'important';

/** Corrects a copy of one recorded event. Saving it is up to whoever opens the form, by `editPlayByPlay`. */
@Component({ selector: 'app-play-by-play-edit', template: '' })
export class PlayByPlayEditComponent {
  @Input({ required: true }) pbpEntry!: PlayByPlayRecord;
  @Input() readonlyFields: readonly EditableField[] = [];
}
