/*
 * Shows 300 made-up games in the app's search table and as bare rows of text, for `measureList` to
 * time in turn. The table is filled through the `gameFilter$` subject of a plain object that takes
 * the place of `CoreService`, the bare rows by setting `bareRows`.
 */
import 'zone.js';
import '@angular/compiler';
import { Component, enableProdMode, inject } from '@angular/core';
import { provideRouter } from '@angular/router';
import { BehaviorSubject, of } from 'rxjs';
import { CoreService } from '../../src/app/core/core.service';
import type { GameListItem } from '../../src/app/game-engine/data/game-list';
import { PlayersService } from '../../src/app/my-team/players.service';
import { SearchGameTableComponent } from '../../src/app/past-games/search/search-game-table.component';
import { type ListBench, type ListTimes, measureList } from './list-times';

const GAMES = 300;

/**
 * The selector has to be `app-bench`, the element that `measureList` puts into the body before it
 * starts the app. Each list scrolls in a box of fixed height, so filling one does not move the
 * other.
 */
@Component({
  selector: 'app-bench',
  imports: [SearchGameTableComponent],
  template: `
    <app-search-games />
    <div class="bare">
      @for (game of bareRows; track game.id) {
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
class BenchComponent implements ListBench<GameListItem> {
  private readonly games$ = inject(CoreService).gameDataService.gameFilter$;
  bareRows: GameListItem[] = [];

  showList(games: GameListItem[]): void {
    // Each round gets new objects with the same ids, so nothing kept for the objects of an earlier
    // round can shorten this one.
    this.games$.next(games.map((game) => ({ ...game })));
  }
}

/**
 * The values follow from the id, so each run shows the same list. Game 18, for example, is 'saved'
 * (18 % 5 = 3), has the result 23 : 28 (18 % 15 = 3) and no video.
 */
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
function makeCore() {
  // Several fields share these two subjects, so a value sent into one would reach them all.
  const none$ = new BehaviorSubject(null);
  const nothing$ = new BehaviorSubject([]);
  return {
    isMobileDevice: false,
    accountEquipoService: { accountEquipos$: nothing$, selectedAccountEquipo$: none$ },
    gameDataService: {
      gameFilter$: new BehaviorSubject<GameListItem[] | null>([]),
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

export function measurePastGames(): Promise<ListTimes> {
  enableProdMode(); // else every list is drawn and checked once more
  const providers = [
    provideRouter([]),
    { provide: CoreService, useValue: makeCore() },
    { provide: PlayersService, useValue: {} },
  ];
  // `measureList` throws unless the selector matches exactly as many elements as there are games,
  // so it must hit one element in each row and none elsewhere.
  return measureList(BenchComponent, providers, makeGames(), 'app-search-games .status');
}
