import { Component, Input } from '@angular/core';
import type { StoredGameDto } from '../../../../api/model/game.model';
import type { PlayByPlayRecord, PlayerRef } from '../../../../stats-library';

/** The events of a stored game, to be corrected and saved as a file. */
@Component({ selector: 'app-historic-play-by-play', template: '' })
export class HistoricPlayByPlayComponent {
  @Input() players?: readonly PlayerRef[] | null;
  @Input() game?: StoredGameDto | null;
  @Input() editable = true;
  @Input() playByPlayRecords?: readonly PlayByPlayRecord[] | null;
  @Input() startTimeOfGame?: string;
}
