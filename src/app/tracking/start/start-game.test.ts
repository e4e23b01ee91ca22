/*
 * Tests the form that chooses a game, the list of teams it offers and the page that starts the
 * chosen game, all against a fake core. setUp builds that core and registers it with TestBed, so
 * it has to run before createForm or before a page is made. The popovers, toasts and overlay it
 * returns are written to by the fakes while the code runs, and the tests read them afterwards. The
 * form tests run on a fake clock, because the selection is handed over only after a wait.
 */
import { TestBed } from '@angular/core/testing';
import { ModalController } from '@ionic/angular/modal-controller';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject } from 'rxjs';
import type { TeamSearchEntry } from '../../accounts/team.model';
import { fakeCore } from '../../core/core.fixture';
import { CoreService } from '../../core/core.service';
import { Logger } from '../../core/logger';
import { GameChoicesComponent } from './game-choices.component';
import { StartGameEditTeamPopoverComponent } from './start-game-edit-team-popover.component';
import { type GameSelection, StartGameFormComponent } from './start-game-form.component';
import { StartGameVerificationPopoverComponent } from './start-game-verification-popover.component';
import { StartGamePage } from './start-game.page';

/**
 * Holds the same values that createForm puts into the form, so an emitted selection can be
 * compared with it. The page tests pass it in directly.
 */
const selection: GameSelection = { homeId: 1, visitorId: 2, gameType: 'LITE_MODE', gameMode: 'LIVE_MODE' };
const season = { id: 1, seasonName: '2026/27', isCurrent: true };

/**
 * The ids in teams are those the fake can find, and those in unready have a line-up problem. The
 * fakes look into the arrays at each call, so a test can still change teams after setUp.
 */
function setUp({ teams = [1, 2], unready = [] as number[] } = {}) {
  const popovers: object[] = [];
  const toasts: string[] = [];
  // Object.assign below returns this same object, so present and dismiss change the very flag that
  // the tests read and set.
  const overlay = { isShown: false };
  const core = fakeCore({
    accountEquipoService: { selectedAccountEquipo$: new BehaviorSubject({ id: 7, grants: [] }) },
    gameHandlerService: { startGame: vi.fn(async (..._selection: unknown[]) => undefined) },
    gameLoadingService: Object.assign(overlay, {
      present: async () => void (overlay.isShown = true),
      dismiss: async () => void (overlay.isShown = false),
    }),
    navCtrl: { navigateRoot: vi.fn(async () => true) },
    popoverCtrl: {
      create: async ({ component, componentProps }: Record<'component' | 'componentProps', object>) => {
        popovers.push([component, componentProps]);
        // The promise for the dismissal never settles, as if the user left the popover open.
        return { present: async () => undefined, onDidDismiss: () => new Promise(() => undefined) };
      },
    },
    seasonService: { currentSeason$: new BehaviorSubject(season), seasons$: new BehaviorSubject([season]) },
    teamService: {
      lastRead: Promise.resolve(),
      refresh: async () => undefined,
      hasTeams: () => teams.length > 0,
      getTeamByTeamId: (id: number) => (teams.includes(id) ? {} : undefined),
      // Looks at the first id of the list only. Its message names the id and the game type, so a
      // test sees what was asked: with 2 unready, [2] and LITE_MODE give "2 LITE_MODE".
      validateTeams: ([id]: number[], gameType: string) => (unready.includes(id) ? [`${id} ${gameType}`] : []),
      teamSearchModel$: new BehaviorSubject([]),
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
      { provide: CoreService, useValue: core },
      { provide: ModalController, useValue: {} },
      { provide: Logger, useValue: { error() {} } },
    ],
  });
  return { core, popovers, toasts, overlay };
}

function createForm() {
  const fixture = TestBed.createComponent(StartGameFormComponent);
  const form = fixture.componentInstance;
  const selections: GameSelection[] = [];
  // Subscribed before any tap, since an output doesn't repeat what it emitted earlier.
  form.gameSelected$.subscribe((chosen) => selections.push(chosen));
  // setValue throws unless it gets a value for each control of the form, so a control added there
  // has to be added here too.
  form.form.setValue({ homeTeamFc: 1, visitorTeamFc: 2, gameModeFc: 'LITE_MODE', gameLiveModeFc: 'LIVE_MODE' });
  return { fixture, form, selections };
}

describe('StartGameFormComponent', () => {
  // The fake clock has to stand before a form is created, or its waits would run on the real one.
  beforeEach(() => void vi.useFakeTimers());
  afterEach(() => void vi.useRealTimers());

  it('hands over one game, however often the button is tapped until the game is there', async () => {
    const { core, overlay } = setUp();
    const { form, selections } = createForm();
    const tap = () => form.onStartGameButtonClicked();
    // Not awaited, since the fake clock moves only when the test advances it.
    void tap();
    void tap();
    // One millisecond short of three seconds: the overlay is up, but nothing has been handed over.
    // The async variant also lets pending promises go on between timers.
    await vi.advanceTimersByTimeAsync(2_999);
    expect([overlay.isShown, selections]).toEqual([true, []]);
    await vi.advanceTimersByTimeAsync(1);
    // This tap comes when the first wait is over but the overlay still stands. The three seconds
    // after it would bring a second selection to light, had the tap been accepted.
    void tap();
    await vi.advanceTimersByTimeAsync(3_000);
    expect(selections).toEqual([selection]);

    // Taking the overlay down is what allows the next game, so the count goes from one to two.
    await core.gameLoadingService.dismiss();
    void tap();
    await vi.advanceTimersByTimeAsync(3_000);
    expect(selections).toHaveLength(2);
  });

  it('starts nothing for a user who has gone back', async () => {
    const { overlay } = setUp();
    const { fixture, form, selections } = createForm();
    void form.onStartGameButtonClicked();
    // Leaves in the middle of the wait. The clock then runs through all of it, so a late selection
    // would show up, and the overlay has to be gone as well.
    fixture.destroy();
    await vi.advanceTimersByTimeAsync(3_000);
    expect([overlay.isShown, selections]).toEqual([false, []]);
  });

  it.each([
    { what: 'the home team first', unready: [1, 2], teamId: 1 },
    { what: 'the visitor too', unready: [2], teamId: 2 },
  ])('shows what is wrong with a team, $what', async ({ unready, teamId }) => {
    const { popovers, overlay } = setUp({ unready });
    // Resolves without the clock being moved and with the popover still open, so this path waits
    // for neither.
    await createForm().form.onStartGameButtonClicked();
    // With both teams unready, only team 1 is reported, in a single popover. The visitor's turn
    // comes when the home team is in order.
    const problems = { teamId, validationMessages: [`${teamId} LITE_MODE`] };
    expect(popovers).toEqual([[StartGameEditTeamPopoverComponent, problems]]);
    expect(overlay.isShown).toBe(false);
  });

  it('asks again for a team that was deleted meanwhile', async () => {
    const teams = [1, 2];
    const { core, toasts, overlay } = setUp({ teams });
    const { form } = createForm();
    // Team 1 disappears only during the refresh: shift takes it out of the array that the fake
    // searches. Before the tap, the choice was still valid.
    Object.assign(core.teamService, { refresh: async () => void teams.shift() });
    await form.onStartGameButtonClicked();
    // Only the control of the missing team is emptied; the visitor stays chosen.
    expect([form.form.value.homeTeamFc, form.form.value.visitorTeamFc]).toEqual([null, 2]);
    expect([overlay.isShown, toasts]).toEqual([false, ['The chosen team is no longer there!']]);
  });

  it('leads a team account without teams to where they are created', async () => {
    const { popovers } = setUp({ teams: [] });
    createForm();
    // Advancing by zero lets what is already due run, without a tap: the popover opens by itself.
    await vi.advanceTimersByTimeAsync(0);
    expect(popovers).toEqual([[StartGameVerificationPopoverComponent, expect.anything()]]);
  });

  it('lists the teams by name, whatever their case and blanks', () => {
    // A plain new works only as long as this component injects nothing.
    const choices = new GameChoicesComponent();
    choices.teams = ['Costa', ' alba', 'ría', 'Monte '].map((name): TeamSearchEntry => ({ name }));
    // The names come back with their case and blanks untouched; only their order changes.
    expect(choices['sortedTeams'].map(({ name }) => name)).toEqual([' alba', 'Costa', 'Monte ', 'ría']);
  });
});

describe('StartGamePage', () => {
  // The injection context lets the page call inject without being rendered.
  const start = () => TestBed.runInInjectionContext(() => new StartGamePage()).onGameReady(selection);

  it('opens the tracking page, which takes the overlay down', async () => {
    const { core, overlay } = setUp();
    // The page takes over with the overlay up, as the form leaves it after a selection.
    overlay.isShown = true;
    await start();
    expect(core.gameHandlerService.startGame).toHaveBeenCalledWith(1, 2, 'LITE_MODE', 'LIVE_MODE');
    // The 7 is the id of the account selected in setUp.
    expect(core.navCtrl.navigateRoot).toHaveBeenCalledWith('/account/7/game/manage');
    expect(overlay.isShown).toBe(true);
  });

  it('stays where it is when the game could not be started', async () => {
    const { core, overlay, toasts } = setUp();
    overlay.isShown = true;
    // Fails only after the overlay is up, so the page itself has to take it down before it shows
    // the message.
    core.gameHandlerService.startGame.mockRejectedValue(new Error('no network'));
    await start();
    expect(core.navCtrl.navigateRoot).not.toHaveBeenCalled();
    expect([overlay.isShown, toasts]).toEqual([false, ['The game could not be started, please try it later!']]);
  });
});
