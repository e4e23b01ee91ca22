import { Component, Input } from '@angular/core';
import type { PlayByPlayRecord, PlayerRef } from '../../../../stats-library';

/** The recorded events of a game, eight a page. */
@Component({ selector: 'app-play-by-play-grid', template: '' })
export class PlayByPlayGridComponent {
  @Input() playByPlayRecords: readonly PlayByPlayRecord[] | null = [];
  /** Every row can be corrected. */
  @Input() editable = false;
  /** The stored game whose records these are. */
  @Input() gameId?: number;
  /** The records belong to the video tracker, and can be deleted too. */
  @Input() modalTable = false;
  @Input() players?: readonly PlayerRef[] | null;
}
