/*
 * Tests the dialog that starts a scheduled game, the page that lists such games and the table
 * inside it. setUp provides a fake core in which a start succeeds, and each failure case then
 * changes one part of it before the dialog runs. It has to be called before a component is
 * created, as that is when the providers are used. Toasts and mock calls show which way the code
 * went.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute } from '@angular/router';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject, of } from 'rxjs';
import type { GameMode, GameStatus, GameType } from '../../api/model/game.model';
import { fakeCore } from '../../core/core.fixture';
import { CoreService } from '../../core/core.service';
import { Logger } from '../../core/logger';
import type { GameListItem } from '../../game-engine/data/game-list';
import { TeamsConfirmComponent } from './teams-confirm.component';
import { TrackGameTableComponent } from './track-game-table.component';
import { TrackGamePage } from './track-game.page';

function setUp() {
  const toasts: string[] = [];
  // readGame hands out this very object, so a case can change its status after setUp. The casts
  // keep the status open for other values than the first.
  const game = {
    id: 5,
    homeId: 1,
    visitorId: 2,
    gameStatus: 'scheduled' as GameStatus,
    gameType: 'COMPLETE_MODE' as GameType,
    gameMode: 'LIVE_MODE' as GameMode,
  };
  // Carries the flag that locks out a second tap: true from present until dismiss.
  const overlay = { isShown: false };
  const core = fakeCore({
    accountEquipoService: { selectedAccountEquipo$: new BehaviorSubject({ id: 7 }) },
    gameDataService: {
      gameFilter$: new BehaviorSubject<GameListItem[]>([{ id: 9 } as GameListItem]),
      readGame: vi.fn(async () => game),
      readScheduledGamesForFilter: vi.fn(async () => undefined),
    },
    gameHandlerService: { startGame: vi.fn(async (..._game: unknown[]) => undefined) },
    gameLoadingService: Object.assign(overlay, {
      present: async () => void (overlay.isShown = true),
      dismiss: vi.fn(async () => void (overlay.isShown = false)),
    }),
    navCtrl: { navigateRoot: vi.fn(async () => true) },
    teamService: {
      getTeamByExternalId: vi.fn((id: number): { internalTeamId: number } | undefined => ({ internalTeamId: id * 10 })),
      refresh: vi.fn(async () => undefined),
      // No messages means that both line-ups are in order.
      validateTeams: () => [],
    },
    toastCtrl: {
      create: async ({ message }: { message: string }) => {
        toasts.push(message);
        return { present: async () => undefined };
      },
    },
    trans: { instant: (text: string) => text },
    userService: { checkForGrant: () => true },
    version: { isMandatoryUpgrade: false },
  });
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService({}),
      { provide: ActivatedRoute, useValue: { paramMap: of(null) } },
      { provide: CoreService, useValue: core },
      { provide: Logger, useValue: { error() {} } },
    ],
  });
  return { core, game, toasts };
}

function openRefereeCheck() {
  // The gameId stays 0 here, which doesn't matter, as the fake readGame returns the same game for
  // any id.
  const { nativeElement, componentInstance } = TestBed.createComponent(TeamsConfirmComponent);
  const dismiss = vi.fn(async () => true);
  // A bare element with the right tag name is enough, because the dialog finds its popover through
  // closest and calls nothing but dismiss on it. The component has to be appended to it for that
  // search to succeed.
  const popover = Object.assign(document.createElement('ion-popover'), { dismiss });
  popover.append(nativeElement);
  return { check: componentInstance, dismiss };
}

describe('TeamsConfirmComponent', () => {
  it('starts the scheduled game once and opens it', async () => {
    const { core, game } = setUp();
    const { check, dismiss } = openRefereeCheck();
    // The first call runs as far as its first await, by which time the fake has raised the flag.
    // The second call sees it and returns, although neither has finished.
    await Promise.all([check.startGame(), check.startGame()]);
    // One call only, with the external ids 1 and 2 turned into the internal 10 and 20, and the
    // game itself as the last argument.
    expect(core.gameHandlerService.startGame.mock.calls).toEqual([[10, 20, 'COMPLETE_MODE', 'LIVE_MODE', game]]);
    expect(core.navCtrl.navigateRoot).toHaveBeenCalledWith('/account/7/game/manage');
    expect(dismiss).toHaveBeenCalledOnce();
    // Vitest numbers the calls of all mocks in one sequence, so the first calls of two different
    // mocks can be compared.
    const [[read], [used]] = [core.teamService.refresh, core.teamService.getTeamByExternalId].map(
      ({ mock }) => mock.invocationCallOrder,
    );
    expect(read).toBeLessThan(used); // the line-ups as they are now
    // On success the overlay is still standing when the dialog's work is done.
    expect(core.gameLoadingService.dismiss).not.toHaveBeenCalled();
  });

  type Setting = ReturnType<typeof setUp>;
  // The dialog asks for this class and its status, so a plain Error would not reach the 409
  // branch.
  const refusal = (status: number) => new HttpErrorResponse({ status });

  // isDropped marks the cases in which the game can't be started any more, so that the list has to
  // be read again. The others leave the list alone.
  it.each<{ when: string; arrange: (setting: Setting) => void; message: string; isDropped?: boolean }>([
    {
      when: 'somebody else has started it',
      // Takes effect although the fakes are already built, since they share this object.
      arrange: ({ game }) => (game.gameStatus = 'started'),
      message: 'This game can no longer be started: somebody else has started or ended it.',
      isDropped: true,
    },
    {
      when: 'somebody else was faster',
      arrange: ({ core }) => core.gameHandlerService.startGame.mockRejectedValue(refusal(409)),
      message: 'This game can no longer be started: somebody else has started or ended it.',
      isDropped: true,
    },
    {
      when: 'the back end fails',
      arrange: ({ core }) => core.gameHandlerService.startGame.mockRejectedValue(refusal(500)),
      message: 'The game could not be started, please try it later!',
    },
    {
      when: 'it cannot be read',
      // The dialog discards the reason for a failed read, so undefined serves as well as an error.
      arrange: ({ core }) => core.gameDataService.readGame.mockRejectedValue(undefined),
      message: 'The game could not be read, please try it later!',
    },
    {
      when: 'a team is gone',
      // Only the first lookup, that of the home team, finds nothing. The visitors are found, so
      // one missing team is enough to stop.
      arrange: ({ core }) => core.teamService.getTeamByExternalId.mockReturnValueOnce(undefined),
      message: 'A team of this game is no longer there!',
    },
  ])('says so when $when', async ({ arrange, message, isDropped = false }) => {
    const setting = setUp();
    arrange(setting);
    await openRefereeCheck().check.startGame();
    // Compares the whole list, so a second message would fail the test as well.
    expect(setting.toasts).toEqual([message]);
    expect(setting.core.gameLoadingService.dismiss).toHaveBeenCalled();
    expect(setting.core.navCtrl.navigateRoot).not.toHaveBeenCalled();
    expect(setting.core.gameDataService.readScheduledGamesForFilter).toHaveBeenCalledTimes(isDropped ? 1 : 0);
  });
});

test('only scheduled games that have just been read can be tracked', () => {
  const { core } = setUp();
  const rows = [{ id: 1 }, { id: 2, gameStatus: 'ended' }] as GameListItem[];
  // The constructor calls inject and takeUntilDestroyed, which need this context. It also asks for
  // the games of account 7 at once, which is the one read counted below.
  const page = TestBed.runInInjectionContext(() => new TrackGamePage());
  // The fake stream already holds a game with id 9, which must not appear. Bracket access gets
  // past protected.
  expect(page['games']).toBeUndefined();
  core.gameDataService.gameFilter$.next(rows);
  expect(page['games']).toEqual([{ id: 1 }]);
  // Another object with the same id: the count stays at one, and only id 8 raises it to two.
  core.accountEquipoService.selectedAccountEquipo$.next({ id: 7 });
  expect(core.gameDataService.readScheduledGamesForFilter).toHaveBeenCalledOnce();
  core.accountEquipoService.selectedAccountEquipo$.next({ id: 8 });
  expect(core.gameDataService.readScheduledGamesForFilter).toHaveBeenCalledTimes(2);
});

test('the list shows 25 games, sorted by team on demand, and none to start with an old version', () => {
  const { core } = setUp();
  // The names run backwards, from "Team 30" in the first row to "Team 1" in the last.
  const rows = Array.from({ length: 30 }, (_, index) => ({ id: index, home: `Team ${30 - index}` }) as GameListItem);
  const fixture = TestBed.createComponent(TrackGameTableComponent);
  fixture.componentRef.setInput('rows', rows);
  fixture.detectChanges();
  const list: HTMLElement = fixture.nativeElement;
  const homes = () => [...list.querySelectorAll('.home')].map((cell) => cell.textContent);
  // Of the 30 rows 25 are shown, each with one button.
  expect([homes().length, homes()[0], list.querySelectorAll('ion-button').length]).toEqual([25, 'Team 30', 25]);
  // The first tap brings up "Team 1", which was the last of 30 and thus cut off before: sorting
  // comes before cutting. The second tap puts "Team 30" first, which needs numbers compared as
  // numbers, since in plain text "Team 9" would lead.
  for (const first of ['Team 1', 'Team 30']) {
    list.querySelector('button')!.click();
    fixture.detectChanges();
    expect(homes()[0]).toBe(first);
  }
  core.version.isMandatoryUpgrade = true;
  // A changed property of a plain object tells Angular nothing, so the view is marked by hand. The
  // rows stay, while the start buttons go.
  fixture.changeDetectorRef.markForCheck();
  fixture.detectChanges();
  expect([homes().length, list.querySelectorAll('ion-button').length]).toEqual([25, 0]);
});
