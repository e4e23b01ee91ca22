import { ApplicationRef, type ApplicationConfig, provideZoneChangeDetection, type Type } from '@angular/core';
import { bootstrapApplication } from '@angular/platform-browser';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideTranslateService } from '@ngx-translate/core';
import '../../src/styles/main.scss';
import { loadComponentFiles } from './component-files';
import { millisecondsOf } from './times';

const WARM_UP = 5;
const ROUNDS = 25;

/** Shows a list of the app, and for comparison as many bare rows of text. */
export interface ListBench<Row> {
  bareRows: Row[];
  showList(rows: Row[]): void;
}

/** Milliseconds of each round. */
export interface ListTimes {
  list: number[];
  bare: number[];
}

/** `selector` finds the rows of the list. */
export async function measureList<Row>(
  component: Type<ListBench<Row>>,
  providers: ApplicationConfig['providers'],
  rows: Row[],
  selector: string,
): Promise<ListTimes> {
  await loadComponentFiles();
  document.body.append(document.createElement('app-bench'));
  const app = await bootstrapApplication(component, {
    providers: [provideZoneChangeDetection(), provideIonicAngular(), provideTranslateService(), ...providers],
  });
  const appRef = app.injector.get(ApplicationRef);
  const bench = appRef.components[0].instance as ListBench<Row>;

  /** Until the browser has painted it: the next task comes after the frame. */
  const paint = async (work: () => void) => {
    await new Promise(requestAnimationFrame);
    return millisecondsOf(() => {
      work();
      appRef.tick();
      return new Promise((resolve) => setTimeout(resolve));
    });
  };

  const times: ListTimes = { list: [], bare: [] };
  // Both take turns, so that a busy machine slows both.
  for (let round = 0; round < WARM_UP + ROUNDS; round++) {
    const list = await paint(() => bench.showList(rows));
    if (document.querySelectorAll(selector).length !== rows.length) throw new Error('The list does not show');
    await paint(() => bench.showList([]));
    const bare = await paint(() => (bench.bareRows = rows));
    await paint(() => (bench.bareRows = []));
    if (round < WARM_UP) continue;
    times.list.push(list);
    times.bare.push(bare);
  }
  return times;
}
