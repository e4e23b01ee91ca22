import 'zone.js';
import '@angular/compiler';
import { ApplicationRef, Component, provideZoneChangeDetection } from '@angular/core';
import { bootstrapApplication } from '@angular/platform-browser';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideTranslateService } from '@ngx-translate/core';
import type { MyTeamFileDto } from '../../src/app/api/model/my-team.model';
import { CoreService } from '../../src/app/core/core.service';
import { FoldersComponent } from '../../src/app/my-team/folders-tab/folders.component';
import { PlayersService } from '../../src/app/my-team/players.service';
import '../../src/styles/main.scss';
import { loadComponentFiles } from './component-files';

const CLIPS = 300;
const WARM_UP = 5;
const ROUNDS = 25;

@Component({
  selector: 'app-bench',
  imports: [FoldersComponent],
  template: `
    <app-folders [files]="files" />
    <div class="bare">
      @for (file of bareFiles; track file.id) {
        <div>{{ file.name }}</div>
      }
    </div>
  `,
  styles: `
    :host {
      display: block;
      width: 1024px;
    }

    app-folders,
    .bare {
      height: 600px;
      overflow: auto;
    }

    .bare {
      width: 420px;
    }
  `,
})
class BenchComponent {
  files: MyTeamFileDto[] = [];
  bareFiles: MyTeamFileDto[] = [];
}

/** Milliseconds of each round. */
export interface FolderTimes {
  folder: number[];
  bare: number[];
}

/** The events of a game, as they are filed. */
function makeClips(): MyTeamFileDto[] {
  return Array.from({ length: CLIPS }, (_, id) => ({
    id,
    folderId: 1,
    type: 'Video',
    s3Url: `/files/${id}`,
    name: `Alba Nord VS Monte Olivo / 2026-12-26 - T1 ${10 + (id % 50)}:12 / GOAL / OFFENSE POSITIONAL`,
  }));
}

export async function measureFolder(): Promise<FolderTimes> {
  await loadComponentFiles();
  document.body.append(document.createElement('app-bench'));
  const app = await bootstrapApplication(BenchComponent, {
    providers: [
      provideZoneChangeDetection(),
      provideIonicAngular(),
      provideTranslateService(),
      { provide: CoreService, useValue: { isMobileDevice: false } },
      { provide: PlayersService, useValue: {} },
    ],
  });
  const appRef = app.injector.get(ApplicationRef);
  const bench = appRef.components[0].instance as BenchComponent;

  /** Until the browser has painted it: the next task comes after the frame. */
  const millisecondsOf = (work: () => void) =>
    new Promise<number>((resolve) => {
      requestAnimationFrame(() => {
        const start = performance.now();
        work();
        appRef.tick();
        setTimeout(() => resolve(performance.now() - start));
      });
    });

  const times: FolderTimes = { folder: [], bare: [] };
  const clips = makeClips();
  // Both take turns, so that a busy machine slows both.
  for (let round = 0; round < WARM_UP + ROUNDS; round++) {
    const folder = await millisecondsOf(() => (bench.files = [...clips]));
    if (document.querySelectorAll('app-file-list li').length !== CLIPS) throw new Error('The clips do not show');
    await millisecondsOf(() => (bench.files = []));
    const bare = await millisecondsOf(() => (bench.bareFiles = clips));
    await millisecondsOf(() => (bench.bareFiles = []));
    if (round < WARM_UP) continue;
    times.folder.push(folder);
    times.bare.push(bare);
  }
  return times;
}
