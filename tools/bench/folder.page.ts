/*
 * Measures the list of a folder against plain rows with the same file names. Both sit in boxes of
 * the same height that scroll on their own, and each has its own field: showList fills the real
 * list, bareRows the plain one. The files are made here, and the services hold next to nothing.
 */
import 'zone.js';
import '@angular/compiler';
import { Component } from '@angular/core';
import type { MyTeamFileDto } from '../../src/app/api/model/my-team.model';
import { CoreService } from '../../src/app/core/core.service';
import { FoldersComponent } from '../../src/app/my-team/folders-tab/folders.component';
import { PlayersService } from '../../src/app/my-team/players.service';
import { type ListBench, type ListTimes, measureList } from './list-times';

const CLIPS = 300;

@Component({
  selector: 'app-bench',
  imports: [FoldersComponent],
  template: `
    <app-folders [files]="files" />
    <div class="bare">
      @for (file of bareRows; track file.id) {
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
class BenchComponent implements ListBench<MyTeamFileDto> {
  files: MyTeamFileDto[] = [];
  bareRows: MyTeamFileDto[] = [];

  showList(files: MyTeamFileDto[]): void {
    // The copy is a new array each time, so Angular passes it on as a changed input even when the
    // same files come again.
    this.files = [...files];
  }
}

/** The events of a game, as they are filed. */
function makeClips(): MyTeamFileDto[] {
  // The minutes run from 10 to 59 and start over: clip 49 has 59:12 and clip 50 has 10:12. All
  // clips share folder 1.
  return Array.from({ length: CLIPS }, (_, id) => ({
    id,
    folderId: 1,
    type: 'Video',
    s3Url: `/files/${id}`,
    name: `Alba Nord VS Monte Olivo / 2026-12-26 - T1 ${10 + (id % 50)}:12 / GOAL / OFFENSE POSITIONAL`,
  }));
}

export function measureFolder(): Promise<ListTimes> {
  const providers = [
    { provide: CoreService, useValue: { isMobileDevice: false } },
    { provide: PlayersService, useValue: {} },
  ];
  return measureList(BenchComponent, providers, makeClips(), 'app-file-list li');
}
