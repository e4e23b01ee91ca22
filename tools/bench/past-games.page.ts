import 'zone.js';
import '@angular/compiler';
import { ApplicationRef, Component, enableProdMode, provideZoneChangeDetection } from '@angular/core';
import { bootstrapApplication } from '@angular/platform-browser';
import { provideRouter } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject, of } from 'rxjs';
import { CoreService } from '../../src/app/core/core.service';
import type { GameListItem } from '../../src/app/game-engine/data/game-list';
import { PlayersService } from '../../src/app/my-team/players.service';
import { SearchGameTableComponent } from '../../src/app/past-games/search/search-game-table.component';
import '../../src/styles/main.scss';
import { loadComponentFiles } from './component-files';

const GAMES = 300;
const WARM_UP = 5;
const ROUNDS = 25;

@Component({
  selector: 'app-bench',
  imports: [SearchGameTableComponent],
  template: `
    <app-search-games />
    <div class="bare">
      @for (game of bareGames; track game.id) {
        <div>{{ game.home }} vs {{ game.visitor }} {{ game.date }}</div>
      }
    </div>
  `,
  styles: `
    :host {
      display: block;
      width: 1024px;
    }

    app-search-games,
    .bare {
      display: block;
      position: relative;
      height: 600px;
      overflow: auto;
    }

    .bare {
      width: 560px;
    }
  `,
})
class BenchComponent {
  bareGames: GameListItem[] = [];
}

/** Milliseconds of each round. */
export interface ListTimes {
  games: number[];
  bare: number[];
}

function makeGames(): GameListItem[] {
  const states = ['ended', 'ended', 'ended', 'saved', 'scheduled'] as const;
  return Array.from({ length: GAMES }, (_, id) => ({
    id,
    accessHash: '',
    home: 'Alba Nord',
    visitor: `Monte Olivo ${id}`,
    homeId: 1,
    visitorId: 2,
    date: 'Dec 26, 2026',
    result: `${20 + (id % 15)} : 28`,
    gameType: 'COMPLETE_MODE',
    gameMode: 'LIVE_MODE',
    gameStatus: states[id % states.length],
    videoStatus: id % 2 ? 'ready' : 'absent',
  }));
}

/** Only what the page and its header read. */
function makeCore(gameFilter$: BehaviorSubject<GameListItem[] | null>) {
  const none$ = new BehaviorSubject(null);
  const nothing$ = new BehaviorSubject([]);
  return {
    isMobileDevice: false,
    accountEquipoService: { accountEquipos$: nothing$, selectedAccountEquipo$: none$ },
    gameDataService: {
      gameFilter$,
      gameFolders$: nothing$,
      videoUpload$: new BehaviorSubject({ uploads: new Map() }),
    },
    handballTimerService: { gameEnded$: new BehaviorSubject(true) },
    houseKeepingService: { hasPendingUploads$: new BehaviorSubject(false) },
    seasonService: { seasons$: nothing$, selectedSeason$: none$ },
    teamService: { teams$: nothing$ },
    trans: { stream: (texts: string[]) => of(Object.fromEntries(texts.map((text) => [text, text]))) },
    userService: { checkForGrant: () => true },
  };
}

export async function measurePastGames(): Promise<ListTimes> {
  enableProdMode(); // else every list is drawn and checked once more
  await loadComponentFiles();
  document.body.append(document.createElement('app-bench'));
  const gameFilter$ = new BehaviorSubject<GameListItem[] | null>([]);
  const app = await bootstrapApplication(BenchComponent, {
    providers: [
      provideZoneChangeDetection(),
      provideIonicAngular(),
      provideRouter([]),
      provideTranslateService(),
      { provide: CoreService, useValue: makeCore(gameFilter$) },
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

  const times: ListTimes = { games: [], bare: [] };
  const list = makeGames();
  // Both take turns, so that a busy machine slows both.
  for (let round = 0; round < WARM_UP + ROUNDS; round++) {
    const games = await millisecondsOf(() => gameFilter$.next(list.map((game) => ({ ...game }))));
    if (document.querySelectorAll('app-search-games .status').length !== GAMES) throw new Error('No games show');
    await millisecondsOf(() => gameFilter$.next([]));
    const bare = await millisecondsOf(() => (bench.bareGames = list));
    await millisecondsOf(() => (bench.bareGames = []));
    if (round < WARM_UP) continue;
    times.games.push(games);
    times.bare.push(bare);
  }
  return times;
}
