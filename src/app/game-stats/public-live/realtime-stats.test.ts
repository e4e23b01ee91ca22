/*
 * Checks when the public page reads its game, with fake timers and a game service that records the
 * calls. No template is rendered: openLink creates only the class and returns handles to change
 * the link, to give an answer and to count reads over a span of time.
 */
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute } from '@angular/router';
import type { ToggleCustomEvent } from '@ionic/angular';
import { BehaviorSubject } from 'rxjs';
import type { GameStatus, StoredGameDto } from '../../api/model/game.model';
import { fakeCore } from '../../core/core.fixture';
import { CoreService } from '../../core/core.service';
import { Logger } from '../../core/logger';
import { RealtimeStatsPage } from './realtime-stats.page';

const linkTo = (gid: string, hash: string) => new Map(Object.entries({ gid, hash }));
const toggle = (checked: boolean) => ({ detail: { checked } }) as ToggleCustomEvent;

function openLink() {
  const params$ = new BehaviorSubject(linkTo('5', 'abc'));
  // A running game with another id, as if left over from an earlier page. Without forgetting it
  // the page would start its timer before any answer.
  const game$ = new BehaviorSubject<StoredGameDto | null>({ id: 4, gameStatus: 'started' } as StoredGameDto);
  const readPublicGame = vi.fn(async () => undefined);
  const gameDataService = { game$, readPublicGame, forgetPublicGame: () => game$.next(null) };
  TestBed.configureTestingModule({
    providers: [
      { provide: ActivatedRoute, useValue: { paramMap: params$ } },
      { provide: CoreService, useValue: fakeCore({ gameDataService }) },
      { provide: Logger, useValue: { debug() {} } },
    ],
  });
  // The fields and the constructor call inject, which works only inside an injection context.
  const page = TestBed.runInInjectionContext(() => new RealtimeStatsPage());
  return {
    page,
    game$,
    readPublicGame,
    open: (gid: string, hash: string) => params$.next(linkTo(gid, hash)),
    answer: (gameStatus: GameStatus) => game$.next({ id: 5, gameStatus } as StoredGameDto),
    // Counts only the reads that fall within the given seconds, since earlier calls are cleared
    // first.
    readsIn(seconds: number): number {
      readPublicGame.mockClear();
      vi.advanceTimersByTime(seconds * 1000);
      return readPublicGame.mock.calls.length;
    },
  };
}

// Must come before the page is created, so that its interval is one that the test can move
// forward.
beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

it('starts without the game that was read before, and so does each new link', () => {
  const { game$, readPublicGame, answer, open, readsIn } = openLink();
  expect([game$.value, readPublicGame.mock.calls]).toEqual([null, [[5, 'abc']]]);
  answer('started');
  open('6', 'def');
  expect(game$.value).toBeNull();
  expect(readPublicGame).toHaveBeenLastCalledWith(6, 'def');
  // The stop on opening a link holds until an answer comes, so the timer of the first link is
  // gone.
  expect(readsIn(300)).toBe(0);
});

it('follows a running game until it ends', () => {
  const { answer, readsIn } = openLink();
  expect(readsIn(300)).toBe(0);
  answer('started');
  // The interval is 60 seconds by default, so 120 seconds bring 2 reads.
  expect(readsIn(120)).toBe(2);
  answer('ended');
  expect(readsIn(300)).toBe(0);
});

it('leaves the refresh as the user wants it, until another link is opened', () => {
  const { page, answer, open, readsIn } = openLink();
  answer('started');
  page.toggleInterval(toggle(false));
  // A second answer for the same link must not undo the user's switching off.
  answer('started');
  expect(readsIn(300)).toBe(0);
  page.refreshIntervalTime = 10;
  page.resetInterval();
  expect(readsIn(60)).toBe(6);
  page.toggleInterval(toggle(false));
  open('6', 'def');
  answer('started');
  // The new link starts the timer again, but the chosen 10 seconds remain: 6 reads in a minute,
  // not 1.
  expect(readsIn(60)).toBe(6);
});

it('reads nothing once it is left', () => {
  const { answer, readsIn } = openLink();
  answer('started');
  // Destroys the injector that the page was created in, which runs its onDestroy callback and
  // clears the timer.
  TestBed.resetTestingModule();
  expect(readsIn(300)).toBe(0);
});
