/*
 * Measures three steps of the play-by-play grid with 12 and with 1200 events: opening it, turning
 * a page and taking in a new list. One app runs throughout, and the bench changes its component's
 * field or clicks a button, then has Angular draw at once. Each round opens, turns, renews and
 * removes the grid for both lists in turn, with a check after a step that the page really changed.
 * The times come back as pairs, few before many.
 */
import 'zone.js';
import '@angular/compiler';
import { ApplicationRef, Component, provideZoneChangeDetection } from '@angular/core';
import { bootstrapApplication } from '@angular/platform-browser';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideTranslateService } from '@ngx-translate/core';
import { CoreService } from '../../src/app/core/core.service';
import { Logger } from '../../src/app/core/logger';
import { PlayByPlayGridComponent } from '../../src/app/stats-views/play-by-play/grid/play-by-play-grid.component';
import type { PlayByPlayRecord } from '../../src/app/stats-library';
import { playDemoGame } from '../../src/app/stats-library/demo-game';
import { loadComponentFiles } from './component-files';

/**
 * These rounds run in full but are not kept, so that the browser has compiled the code by the time
 * it counts.
 */
const WARM_UP = 5;
const ROUNDS = 25;

@Component({
  selector: 'app-bench',
  imports: [PlayByPlayGridComponent],
  template: `
    @if (records) {
      <app-play-by-play-grid [editable]="true" [playByPlayRecords]="records" />
    }
  `,
})
class BenchComponent {
  records?: readonly PlayByPlayRecord[];
}

export type GridStep = 'opening' | 'a page turn' | 'a new list';
/** Milliseconds of each step, for a few events and for many. */
export type GridTimes = Record<GridStep, [few: number[], many: number[]]>;

export async function measureGrid(): Promise<GridTimes> {
  // Templates and styles must be there before the app starts, as Angular can't create a component
  // whose files are still to be loaded.
  await loadComponentFiles();
  // Angular starts the component in an element that matches its selector, and the page is empty.
  document.body.append(document.createElement('app-bench'));
  const app = await bootstrapApplication(BenchComponent, {
    providers: [
      provideZoneChangeDetection(),
      provideIonicAngular(),
      provideTranslateService(),
      { provide: CoreService, useValue: { isMobileDevice: false } },
      { provide: Logger, useValue: { debug() {} } },
    ],
  });
  const appRef = app.injector.get(ApplicationRef);
  const bench = appRef.components[0].instance as BenchComponent;

  /** With the layout, which a browser does before it paints. */
  const millisecondsOf = (work: () => void) => {
    const start = performance.now();
    work();
    // Draws within the measured time; a field set from outside would otherwise show only at some
    // later point.
    appRef.tick();
    // Asking for a position makes the browser lay out the page right away.
    document.body.getBoundingClientRect();
    return performance.now() - start;
  };
  // The text of the first row serves as the mark by which a changed page is told from an unchanged
  // one.
  const shown = () => document.querySelector('tbody tr')!.textContent;

  const turnTo = (label: string) => document.querySelector<HTMLElement>(`[aria-label="${label}"]`)!.click();

  const times: GridTimes = { opening: [[], []], 'a page turn': [[], []], 'a new list': [[], []] };
  const lists = [12, 1200].map((records) => playDemoGame({ records }).playByPlay);
  // Few and many take turns, so that a busy machine slows both.
  for (let round = 0; round < WARM_UP + ROUNDS; round++) {
    for (const [index, records] of lists.entries()) {
      const opening = millisecondsOf(() => (bench.records = records));
      const firstPage = shown();
      // This turn is not kept, it only leads to the second page. With 12 events that page has
      // fewer rows.
      millisecondsOf(() => turnTo('Next page'));
      if (shown() === firstPage) throw new Error('The page did not turn');
      // Back to a page that is as full with few events as with many.
      const turning = millisecondsOf(() => turnTo('Previous page'));
      // New objects with other figures, 12 possessions become 112, so the first row must read
      // differently once the list is drawn.
      const corrected = records.map((record) => ({ ...record, possessions: record.possessions + 100 }));
      const renewing = millisecondsOf(() => (bench.records = corrected));
      if (shown() === firstPage) throw new Error('The new list does not show');
      // Takes the grid off the page, so that the next opening starts from nothing.
      bench.records = undefined;
      appRef.tick();
      // Lets work that the grid left behind run out before the next clock starts.
      await new Promise((resolve) => setTimeout(resolve, 20));
      // Comes after the clean-up, so a warm-up round leaves the page as empty as any other. Rounds
      // 5 to 29 are kept, 25 in all.
      if (round < WARM_UP) continue;
      times.opening[index].push(opening);
      times['a page turn'][index].push(turning);
      times['a new list'][index].push(renewing);
    }
  }
  return times;
}
