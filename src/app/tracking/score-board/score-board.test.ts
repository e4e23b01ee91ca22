/*
 * Checks the score board and the popover that ends a game, against a test back end and the records
 * on the device. The back end is started once for the file, while the app is started anew for each
 * test. The first group only renders the board with given inputs. The second plays a game into its
 * running second half before each test, so its expected counts build on the records which that
 * preparation leaves behind.
 */
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular';
import type { CoreService } from '../../core/core.service';
import { Logger } from '../../core/logger';
import { advanceTimerModel, startOfHalf } from '../../game-engine/clock/timer.model';
import { PATIENCE, startApp, startBackend } from '../../my-team/my-team.fixture';
import { NetworkErrorPopoverComponent } from '../popovers/end-game/network-error-popover.component';
import { TimerPopoverComponent } from '../popovers/end-game/timer-popover.component';
import { ScoreBoardComponent } from './score-board.component';

type App = Awaited<ReturnType<typeof startApp>>;

let backend: Awaited<ReturnType<typeof startBackend>>;
let app: App;
let core: CoreService;
// PATIENCE is the time limit of the hook. `void` keeps the hook from returning the back end to
// Vitest.
beforeAll(async () => void (backend = await startBackend()), PATIENCE);
afterAll(() => backend.stop());
beforeEach(async () => {
  app = await startApp(backend, 'coach@albanord.example');
  core = app.core;
});

/**
 * Renders a board from defaults that the given inputs override, and returns the instance with a
 * reader for its texts.
 */
function showBoard(inputs: Partial<ScoreBoardComponent> = {}) {
  const fixture = TestBed.createComponent(ScoreBoardComponent);
  const defaults = {
    timerModel: startOfHalf('T1'),
    scoreBoardLocation: 'GAME',
    homeTeamName: 'Alba',
    visitorName: 'Ría',
  };
  // `setInput` rather than plain assignment: it marks the OnPush component for checking, so that
  // the following `detectChanges` renders the values.
  for (const [name, value] of Object.entries({ ...defaults, ...inputs })) fixture.componentRef.setInput(name, value);
  fixture.detectChanges();
  // Gives the trimmed texts in document order, which lets a test check which team stands first.
  const texts = (selector: string) =>
    Array.from<HTMLElement>(fixture.nativeElement.querySelectorAll(selector)).map((it) => it.textContent!.trim());
  return { board: fixture.componentInstance, texts };
}

describe('what the board shows', () => {
  // Takes the start of a half and replaces only the time shown.
  const stopped = (halfTime: 'T1' | 'T2', gameCounter: string) => ({ ...startOfHalf(halfTime), gameCounter });

  // With a stopped clock at 00:00 no end is offered, while a running one offers it in T1. Once
  // time has been played, as at '00:01', a stopped clock offers it too, until the game has ended.
  it.each([
    { timerModel: stopped('T1', '00:00'), end: [] },
    { timerModel: stopped('T1', '00:00'), isRunning: true, end: ['End 1st Half'] },
    { timerModel: stopped('T1', '12:34'), end: ['End 1st Half'] },
    { timerModel: stopped('T2', '00:00'), end: [] },
    { timerModel: stopped('T2', '00:01'), end: ['End game'] },
    { timerModel: stopped('T2', '30:00'), isEnded: true, end: [] },
  ])(
    '$timerModel.halfTime $timerModel.gameCounter: $end',
    ({ timerModel, isRunning = false, isEnded = false, end }) => {
      // Both streams are set before the board is created, so its first rendering already has them.
      core.handballTimerService.gameRunning$.next(isRunning);
      core.handballTimerService.gameEnded$.next(isEnded);
      expect(showBoard({ timerModel }).texts('.end ion-button')).toEqual(end);
    },
  );

  it('has the teams as they stand, and the ways to the other pages', () => {
    // The swap needs both the flag and T2. With them the visitors stand first, so the names read
    // 'Ría', 'Alba' and the scores 12, 14.
    const inputs = { timerModel: startOfHalf('T2'), homeScore: 14, visitorScore: 12 };
    const { texts } = showBoard({ ...inputs, needToSwapFieldHalftime: true, scoreBoardLocation: 'PBP' });
    expect([texts('b'), texts('.score .digits span')]).toEqual([
      ['Ría', 'Alba'],
      ['12', '14'],
    ]);
    expect(texts('nav button')).toEqual(['Stats', 'Game']);
    // The same second half without the flag keeps the home team first.
    expect(showBoard(inputs).texts('b')).toEqual(['Alba', 'Ría']);
  });
});

describe('a game in its second half', () => {
  let gameId: number;
  // Takes the place of the real navigation and is shared by the tests of this group, so those that
  // count its calls clear it first.
  const navigateRoot = vi.fn(async (_address: string) => undefined);

  // Reduces this game's pending rows to status and home goals: [['ended', 1]] means that it waits
  // for its upload, [] that nothing is pending.
  const pendingGame = async () => {
    const rows = await core.gameDataService.localGames.findPendingGames();
    return rows.filter(({ srvId }) => srvId === gameId).map(({ gameStatus, goalsHome }) => [gameStatus, goalsHome]);
  };
  const records = () => core.gameDataService.localGames.readRecords(gameId);
  // `dispatchEvent` returns false when a listener has called `preventDefault` on a cancelable
  // event. That is how a page asks the browser to confirm closing, so false is turned into true
  // here.
  const isClosingGuarded = () => !window.dispatchEvent(new Event('beforeunload', { cancelable: true }));
  // Gives the instance alone, for tests that do not look at the buttons.
  const open = (component: typeof TimerPopoverComponent) => TestBed.createComponent(component).componentInstance;
  /** The buttons that have just come up under the finger of a double tap. */
  const areAllResting = ({ nativeElement }: ComponentFixture<TimerPopoverComponent>) =>
    Array.from<HTMLIonButtonElement>(nativeElement.querySelectorAll('ion-button')).every(({ disabled }) => disabled);

  beforeEach(async () => {
    Object.assign(TestBed.inject(NavController), { navigateRoot });
    const { gameHandlerService, gameService, handballTimerService } = core;
    // The first two team ids in the insertion order of the map.
    const [home, visitor] = core.teamService.teamsMap.keys();
    await gameHandlerService.startGame(home, visitor, 'COMPLETE_MODE', 'LIVE_MODE');
    gameId = gameService.gameId!;
    await handballTimerService.resumeGame();
    // Moves the clock on by hand, so that the test need not wait for real time to pass.
    handballTimerService.gameCounter$.next(advanceTimerModel(handballTimerService.gameCounter$.value, true));
    // The only goal of the game, which is why the results below expect 1 for the home team.
    gameService.incrementHomeScore();
    const { board } = showBoard();
    // Imitates a double tap: both calls share one run, so the half is closed once.
    await Promise.all([board.onEndFirstHalf(), board.onEndFirstHalf()]);
    // Leaves each test with the clock running in the second half.
    await handballTimerService.resumeGame();
  }, PATIENCE);

  it('has told the back end the first one, once', async () => {
    const { playByPlay, playTime } = await records();
    expect(playByPlay.map(({ event }) => event)).toEqual(['FIRST_HALF_START', 'FIRST_HALF_END']);
    // The first 14 entries are left out: seven players on each side who came on at the start. What
    // remains is from half time.
    const atHalfTime = playTime.slice(14).map(({ event, halftime }) => `${event} ${halftime}`);
    // First all 14 ends, then all 14 starts. The ends are expected with T2 as well, although they
    // close the first half.
    expect(atHalfTime).toEqual([...Array(14).fill('PLAY_TIME_END T2'), ...Array(14).fill('PLAY_TIME_START T2')]);
    const game = await core.gameDataService.readGame(gameId, null, false);
    expect([game.firstHalfEnded, game.gameEnded, game.goalsHome]).toEqual([true, false, 1]);
    // One toast for two calls shows that the second tap did not save again.
    expect(app.screen.toasts.filter((toast) => toast.includes('First Half'))).toHaveLength(1);
  });

  it('takes a double tap on the clock for one, but not the whistle that follows at once', async () => {
    const { board } = showBoard();
    // The clock was running, so one toggle stops it. If the second tap counted too, it would be
    // running again.
    await Promise.all([board.onClockTap(), board.onClockTap()]);
    expect(core.handballTimerService.isGameRunning).toBe(false);
    // Outlasts the 400 ms for which the board rests after a tap on the clock.
    await new Promise((resolve) => setTimeout(resolve, 500));
    await board.onClockTap();
    expect(core.handballTimerService.isGameRunning).toBe(true);
  });

  it('ends once, with its result at the back end', async () => {
    const fixture = TestBed.createComponent(TimerPopoverComponent);
    const popover = fixture.componentInstance;
    // Paired with the last check of this test: closing the window is guarded while the game runs,
    // and no longer once its result has arrived.
    expect(isClosingGuarded()).toBe(true);
    await Promise.all([popover.onEndGameConfirm(), popover.onEndGameConfirm()]);
    // Renders the state after the confirmation; without it the check would see the buttons as they
    // were before.
    fixture.detectChanges();
    expect(areAllResting(fixture)).toBe(true);
    const { playByPlay, playTime } = await records();
    // The first two events belong to the first half.
    expect(playByPlay.slice(2).map(({ event }) => event)).toEqual(['SECOND_HALF_START', 'SECOND_HALF_END']);
    // Skips 14 starts of the game, then 14 ends and 14 starts of half time, 42 in all. A second
    // run would leave 28 ends here instead of 14.
    expect(playTime.slice(42).map(({ event }) => event)).toEqual(Array(14).fill('PLAY_TIME_END'));
    const game = await core.gameDataService.readGame(gameId, null, false);
    // The four events are start and end of each half.
    expect([game.gameStatus, game.goalsHome, game.playByPlayDto.length]).toEqual(['ended', 1, 4]);
    expect(await pendingGame()).toEqual([]);
    expect(isClosingGuarded()).toBe(false);
  });

  it('is offered for upload again when somebody has corrected an event on another device', async () => {
    const { gameDataService, houseKeepingService } = core;
    const [event] = (await gameDataService.readGame(gameId, null, false)).playByPlayDto;
    // Stands for the correction made on another device, before this one sends its result.
    await gameDataService.updatePlayByPlayToGame(gameId, [{ ...event, defenseSystem: '5:1' }]);
    // Kept to compare by identity afterwards: `toBe` fails even for an equal copy.
    const shown = gameDataService.game$.value;
    await open(TimerPopoverComponent).onEndGameConfirm();
    // Polls, because the row may turn up only after the confirmation has resolved.
    await vi.waitFor(async () => expect(await pendingGame()).toEqual([['ended', 1]]));
    expect(gameDataService.game$.value).toBe(shown); // another game's page may be open by now
    // Runs the upload of what is pending, after which no row of this game may be left.
    await houseKeepingService.processPendingGame();
    expect(await pendingGame()).toEqual([]);
  });

  it('reaches the back end whole from a device without space', async () => {
    const refuse = () => {
      throw new Error('no space');
    };
    // Makes both ways of writing to IndexedDB throw, for every object store, while reading still
    // works.
    const full = (['add', 'put'] as const).map((way) =>
      vi.spyOn(IDBObjectStore.prototype, way).mockImplementation(refuse),
    );
    // The refused writes are expected here, so their log entries are kept quiet.
    vi.spyOn(Logger.prototype, 'error').mockReturnValue();
    await open(TimerPopoverComponent).onEndGameConfirm();
    // Gives the device its space back, since the prototype is shared with whatever runs next.
    full.forEach((way) => way.mockRestore());
    const game = await core.gameDataService.readGame(gameId, null, false);
    // Nothing may be missing although the device stored none of the last records: 4 events, and 14
    // + 28 + 14 = 56 entries of play time.
    expect([game.gameStatus, game.playByPlayDto.length, game.playTimeDto.length]).toEqual(['ended', 4, 56]);
  });

  it('waits on the device when its result does not arrive', async () => {
    // A spy without an implementation of its own: popovers are still created, and the calls can be
    // read afterwards.
    const create = vi.spyOn(core.popoverCtrl, 'create');
    // Another window took the game for one that was cut off.
    await core.gameDataService.localGames.updateGame(core.gameService.gameId!, { isUploadPending: 0 });
    // Has the test back end answer the next request for '/result' with status 500.
    await backend.call('POST', '/test/next', { path: '/result', status: 500 });
    await open(TimerPopoverComponent).onEndGameConfirm();
    expect(create.mock.lastCall![0].component).toBe(NetworkErrorPopoverComponent);
    // The pattern ends right after '/game', so an address of one of the pages below it would not
    // match.
    expect(navigateRoot.mock.lastCall![0]).toMatch(/^\/account\/\d+\/game$/);
    // The update above had cleared the pending mark, so this also shows that the failed upload
    // sets it again.
    expect(await pendingGame()).toEqual([['ended', 1]]);
    await vi.waitFor(() => expect(core.houseKeepingService.hasPendingUploads$.value).toBe(true));
  });

  it('leaves the next game alone when its upload fails late', async () => {
    const create = vi.spyOn(core.popoverCtrl, 'create');
    vi.spyOn(Logger.prototype, 'error').mockReturnValue();
    navigateRoot.mockClear();
    // Resets the game before the upload fails, as if the user had moved on while the request was
    // still under way.
    vi.spyOn(core.gameDataService, 'updateGame').mockImplementation(async () => {
      core.handballTimerService.resetGame();
      throw new Error('timeout');
    });
    await open(TimerPopoverComponent).onEndGameConfirm();
    // Neither an error popover nor a navigation may disturb what is open by then.
    expect([create, navigateRoot].map(({ mock }) => mock.calls.length)).toEqual([0, 0]);
    // The late failure must not lift the guard either.
    expect(isClosingGuarded()).toBe(true);
  });

  it('leads who only tracks to his own page at once: one that sends him away would close the report', async () => {
    // Leaves tracking as the only grant of the user.
    core.accountEquipoService.selectedAccountEquipo$.value!.grants = ['track_game'];
    navigateRoot.mockClear();
    await open(TimerPopoverComponent).endDismiss();
    // Compares the whole list of calls, so a second navigation would fail the test too.
    expect(navigateRoot.mock.calls).toEqual([[expect.stringMatching(/\/game\/track$/)]]);
  });

  // True and false are opposites throughout: with the reminder the buttons rest, its text appears
  // and nobody is led away; without it the text is empty and one navigation follows.
  it.each([true, false])('asks for the report of the league where it wants one: %s', async (asobalRemainder) => {
    core.accountEquipoService.selectedAccountEquipo$.value!.account!.asobalRemainder = asobalRemainder;
    core.handballTimerService.leaveGame();
    const fixture = TestBed.createComponent(TimerPopoverComponent);
    const popover = fixture.componentInstance;
    navigateRoot.mockClear();
    await popover.noticeOrDismiss();
    fixture.detectChanges();
    expect(areAllResting(fixture)).toBe(asobalRemainder);
    expect(popover.asobalActaRemainder$.value).toBe(asobalRemainder ? 'Finalizar Acta' : '');
    expect(navigateRoot).toHaveBeenCalledTimes(asobalRemainder ? 0 : 1);
  });
});
