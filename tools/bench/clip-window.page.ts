import 'zone.js';
import '@angular/compiler';
import { Component, enableProdMode } from '@angular/core';
import { Router } from '@angular/router';
import type { ScoutingClipDto } from '../../src/app/api/model/scouting.model';
import { CoreService } from '../../src/app/core/core.service';
import { Logger } from '../../src/app/core/logger';
import { PlayersService } from '../../src/app/my-team/players.service';
import { VideoModalComponent } from '../../src/app/scouting/clips/video-modal.component';
import { ScoutingService } from '../../src/app/scouting/collections/scouting.service';
import { type ListBench, type ListTimes, measureList } from './list-times';

/** All events of a team in six games, and those behind a count. */
const [MANY, FEW] = [1764, 20];
/** The rest is drawn once the user scrolls there. */
const DRAWN = 30;

/**
 * Clips differ only in their id and second, so the first 20 are as costly to draw as any others.
 */
const clips = Array.from({ length: MANY }, (_, id) => ({
  id,
  event: 'TECHNICAL_MISTAKE_COMMIT',
  phase: 'OFFENSE_POSITIONAL',
  gameDate: '2026-12-26',
  gameHomeTeam: 'Alba Nord',
  gameVisitorTeam: 'Monte Olivo',
  halftime: 'T1',
  secondsSinceStartOfGame: id,
})) as ScoutingClipDto[];

@Component({
  selector: 'app-bench',
  imports: [VideoModalComponent],
  template: `
    @if (isOpenWithMany) {
      <app-video-modal class="many" [allEvents]="many" />
    }
    @if (bareRows.length) {
      <app-video-modal [allEvents]="few" />
    }
  `,
  styles: `
    app-video-modal {
      width: 1380px;
      height: 840px;
    }
  `,
})
class BenchComponent implements ListBench<number> {
  protected readonly many = clips;
  protected readonly few = clips.slice(0, FEW);
  protected isOpenWithMany = false;
  bareRows: number[] = [];

  showList(rows: number[]): void {
    // An empty list removes the window from the page, so that the next opening builds it anew.
    this.isOpenWithMany = rows.length > 0;
  }
}

/** `bare` is the window with few clips. */
export function measureClipWindow(): Promise<ListTimes> {
  enableProdMode(); // else every row is checked once more
  const providers = [
    { provide: CoreService, useValue: { isMobileDevice: false } },
    ...[Logger, PlayersService, Router, ScoutingService].map((provide) => ({ provide, useValue: {} })),
  ];
  // The list's length is the number of rows drawn at first, not of all clips. The class in the
  // selector leaves out the rows of the small window.
  return measureList(BenchComponent, providers, Array.from({ length: DRAWN }, Number), '.many li');
}
