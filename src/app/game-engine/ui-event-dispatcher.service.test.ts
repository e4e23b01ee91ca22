/*
 * Plays a complete game through the dispatcher, the way taps on the screen would, and checks what
 * can be tapped, who stands where, what undo restores and which entries are committed. Most tests
 * select a player, push the event that follows and then read the places and the commit. Every test
 * gets a game of its own. The number in a committed entry is the second of the game, and the
 * expected entries show it moving on by one with a further selection or tap.
 */
import { settle, TrackedGame } from './commands/tracked-game.fixture';
import type { UiEventState } from './ui-event.model';

/**
 * Letter and slot number of those on court. The places add the bench, those suspended for a time
 * and those sent off, parted by bars.
 */
const COURT = 'G1 A2 B3 C4 D5 E6 F7';

describe('a complete game', () => {
  // Replaced before each test, so the helpers below look it up when called rather than bind its
  // methods once.
  let tracked: TrackedGame;

  const select: TrackedGame['select'] = (...args) => tracked.select(...args);
  const push: TrackedGame['push'] = (event) => tracked.push(event);
  const canTapButtons = () => !tracked.actions.goalActionButtons.get('GOAL')?.disabled;
  /** Whose court, bench and suspension lists can be tapped. */
  const tappable = () => {
    // The first player stands for her whole list. Home comes before visitor, and court before
    // bench.
    const { home, visitor } = tracked.game.gameModel;
    return [home, visitor].map((team) => [team.currentField, team.currentBench].map(([player]) => !player.disabled));
  };

  beforeEach(() => (tracked = new TrackedGame('COMPLETE_MODE')));

  test('a selection opens an action, a deselection ends it', async () => {
    // Subscribing delivers the current state at once, which is why INITIAL heads the expected
    // list.
    const states: UiEventState[] = [];
    tracked.dispatcher.uiEventState$.subscribe((state) => states.push(state));
    // Left over from an earlier action: opening a new one must clear it.
    tracked.gameSystemService.setGameActionNameSelected(['Attack:CROSS']);
    await select('A');
    expect([tracked.gameSystemService.gameActionNameSelected, canTapButtons()]).toEqual([[], true]);
    // With a home player selected, her own court and bench can be tapped and the visitors are
    // locked.
    expect(tappable()).toEqual([
      [true, true],
      [false, false],
    ]);
    await select('A', 'HOME', 'PLAYER_DESELECTED');
    expect(states).toEqual(['INITIAL', 'EVENT_OPEN', 'EVENT_OPEN', 'EVENT_RESET']);
    expect([tracked.dispatcher.playerSelectEvent, canTapButtons()]).toEqual([undefined, false]);
    // With nothing selected, both courts are open for a first tap and both benches are locked.
    expect(tappable()).toEqual([
      [true, false],
      [true, false],
    ]);
  });

  test('the panels are ready for the next action before the next tap', async () => {
    await select('A');
    tracked.dispatcher.clearAllSlots();
    await Promise.resolve(); // a tap may overtake a timer, but not this
    // A single promise turn has passed. A reset put off with a timer would still show the old
    // state here.
    expect(tracked.dispatcher.uiEventState$.value).toBe('EVENT_RESET');
  });

  test('nobody waits until the action before is stored', async () => {
    // This promise never settles, so a dispatcher that waited for it would leave the buttons
    // locked for good.
    vi.spyOn(tracked.buffer, 'openTransaction').mockReturnValue(new Promise(() => undefined));
    await select('A');
    expect(canTapButtons()).toBe(true);
    await select('A', 'HOME', 'PLAYER_DESELECTED');
    expect(canTapButtons()).toBe(false);
  });

  test('a goal carries the time of the first tap, and can be undone', async () => {
    // Run twice: the first goal is undone, the second is committed.
    const goal = async () => {
      await select('A');
      tracked.dispatcher.pushPhasesSlot({
        eventType: 'PHASE_EVENT_SELECTED',
        payload: { phaseSelected: 'FAST_BREAK' },
      });
      tracked.gameSystemEnabled$.next(true);
      await push({ eventType: 'SHOW_GOAL_POPUP', payload: { goalActionType: 'GOAL' } });
      await push({
        eventType: 'GOAL_POPUP_SAVED',
        payload: {
          goalActionType: 'GOAL',
          goalZone: '5',
          playerAssist: tracked.player('B'),
          executionPosition: 'LEFT_9M',
          playerScored: tracked.player('A'),
          important: true,
          gameSystem: '[]',
        },
      });
    };
    await goal();
    expect(tracked.popover.cssClass).toBe('global__popover global__popover--goal game-system');
    expect(tracked.popover.componentProps).toMatchObject({ player: { name: 'A' }, goalActionType: 'GOAL' });
    expect(tracked.popover.componentProps?.['fieldTeam']).toHaveLength(6);
    expect([tracked.game.gameModel.scoreHome, tracked.canUndo]).toEqual([1, true]);
    tracked.buffer.undoPendingChanges();
    // Undo takes back the score and also leaves nothing to store.
    expect([tracked.game.gameModel.scoreHome, await tracked.commit()]).toEqual([0, []]);
    await goal();
    // The second goal's tap came at second 2. The events pushed after it do not move that time.
    expect(await tracked.commit()).toEqual(['GOAL HOME 2 FAST_BREAK EQUALITY A vs G from B LEFT_9M 5 important []']);
  });

  test('a shot beside an empty goal has no goalkeeper against it', async () => {
    await select('A', 'VISITOR');
    // Home takes its goalkeeper off for a field player, so the entry below names no opponent.
    tracked.game.exchangePlayerHome(tracked.player('X'), tracked.player('G'));
    const payload = { goalActionType: 'POST_OUT', playerScored: tracked.player('A'), important: false } as const;
    // Both zones are given, and for this action the entry shows the post-out zone, 11.
    await push({ eventType: 'GOAL_POPUP_SAVED', payload: { ...payload, goalZone: '5', postOutZone: '11' } });
    expect(tracked.game.gameModel.scoreVisitor).toBe(0);
    expect(await tracked.commit()).toEqual(['POST_OUT VISITOR 1 OFFENSE_POSITIONAL SUPERIORITY-6vs5 A 11']);
  });

  test('passive play and a time-out need no further player', async () => {
    await select('A');
    await push({ eventType: 'PASSIVE_BUTTON_SELECTED' });
    const timeOutEvent = { teamMarker: 'VISITOR', index: 0 } as const;
    tracked.game.applyTimeOut(timeOutEvent);
    // Opens another action, which the time-out must close without leaving an entry for B.
    await select('B');
    tracked.dispatcher.pushExtraTimeoutEventSlot({
      eventType: 'TIMEOUT_EVENT',
      payload: { timeOutEvent, teamMarker: 'VISITOR' },
      timestamp: tracked.now(),
    });
    // This event went straight to the dispatcher, so the test has to wait for its handling itself.
    await settle();
    expect([tracked.dispatcher.playerSelectEvent, tracked.canUndo]).toEqual([undefined, true]);
    expect(await tracked.commit()).toEqual([
      'PASSIVE HOME 1 OFFENSE_POSITIONAL EQUALITY',
      'TIME_OUT VISITOR 3 OFFENSE_POSITIONAL SUPERIORITY-6vs5',
    ]);
  });

  // X takes over slot 2 from A, who goes to the end of the bench. The goalkeeper K may replace G
  // but not the field player A: then nobody moves and a toast is shown.
  test.each([
    ['A', 'X', 'G1 B3 C4 D5 E6 F7 X2 | K A', ['PLAY_TIME_END A 1', 'PLAY_TIME_START X 2']],
    ['G', 'K', 'A2 B3 C4 D5 E6 F7 K1 | X G', ['PLAY_TIME_END G 1', 'PLAY_TIME_START K 2']],
    ['A', 'K', `${COURT} | K X`, []],
  ])('%s goes off for %s', async (goesOff, comesOn, places, playTime) => {
    await select(goesOff);
    await push({ eventType: 'PLAYER_EXCHANGED', ...tracked.tap(comesOn) });
    expect(tracked.places()).toBe(`${places} |  | `);
    expect(tracked.toasts).toHaveLength(playTime.length ? 0 : 1);
    // Both at the time of the exchange.
    expect(await tracked.commit()).toEqual(playTime.map((entry) => entry.replace('1', '2')));
  });

  const exchange = async (goesOff: string, comesOn: string) => {
    await select(goesOff);
    await push({ eventType: 'PLAYER_EXCHANGED', ...tracked.tap(comesOn) });
  };
  const suspend = async (player: string) => {
    await select(player);
    await tracked.suspend('2_MIN');
  };

  test.each([
    ['the goalkeeper is back in an empty goal', () => exchange('G', 'X'), () => exchange('A', 'G')],
    ['a second player is suspended', () => suspend('A'), () => suspend('B')],
  ])('%s: undo leaves everybody where she stood', async (_, before, action) => {
    await before();
    // Undo may put players back in another order within a list. Sorting ignores that, but the slot
    // number stays part of the name and must be right.
    const standing = tracked.places().split(' ').sort();
    await action();
    // Takes back only the second change, since the places were noted after the first.
    tracked.buffer.undoPendingChanges();
    expect(tracked.places().split(' ').sort()).toEqual(standing);
  });

  // Two field players trade slots 2 and 4. The goalkeeper cannot trade with a field player, which
  // brings a toast instead.
  test.each([
    ['A', 'C', 'G1 C2 B3 A4 D5 E6 F7', 0],
    ['G', 'C', COURT, 1],
  ])('%s and %s change places on court', async (selected, tapped, court, toasts) => {
    await select(selected);
    await push({ eventType: 'PLAYER_SWAPPED', ...tracked.tap(tapped) });
    expect([tracked.places(), tracked.toasts.length]).toEqual([`${court} | K X |  | `, toasts]);
    // Nobody enters or leaves the court, so a swap has nothing to store or undo.
    expect([tracked.canUndo, await tracked.commit()]).toEqual([false, []]);
  });

  // Two minutes put B in the third group and a red card in the fourth, with slot 3 left free. A
  // yellow card moves nobody and ends no playing time.
  test.each([
    ['2_MIN', 'G1 A2 C4 D5 E6 F7 | K X | B | ', ['PLAY_TIME_END B 1']],
    ['RED_CARD', 'G1 A2 C4 D5 E6 F7 | K X |  | B', ['PLAY_TIME_END B 1']],
    ['YELLOW_CARD', `${COURT} | K X |  | `, []],
  ] as const)('%s for a field player', async (suspension, places, playTime) => {
    await select('B');
    await tracked.suspend(suspension);
    expect([tracked.places(), tracked.canUndo]).toEqual([places, true]);
    tracked.buffer.undoPendingChanges();
    expect(tracked.places().split(' ').sort()).toEqual(`${COURT} | K X |  | `.split(' ').sort());
    // The same card again after the undo, now with a tap at second 2, hence the replaced number in
    // the entries.
    await select('B');
    await tracked.suspend(suspension);
    expect(await tracked.commit()).toEqual([
      ...playTime.map((entry) => entry.replace('1', '2')),
      `${suspension} HOME 2 OFFENSE_POSITIONAL EQUALITY B`,
    ]);
  });

  test('for a suspended goalkeeper another one comes on, and a field player leaves', async () => {
    const suspend = async () => {
      await select('G');
      await tracked.suspend('2_MIN');
      // The action is still unfinished, because the field player who has to leave is not chosen
      // yet.
      expect(tracked.canUndo).toBe(false);
      expect(tracked.popover.componentProps).toMatchObject({ selectedPlayer: { name: 'G' }, teamMarker: 'HOME' });
      expect(tracked.popover.componentProps?.['fieldPlayers']).toHaveLength(7);
      // The answer hands back the time the popover was given, so all entries keep the second of
      // the card.
      await push({
        eventType: 'POS_1_SUSPENSION_POPUP_SAVED',
        payload: { suspendedPlayer: tracked.player('C'), teamMarker: 'HOME' },
        timestamp: tracked.popover.componentProps?.['eventTime'] as never,
      });
      expect(tracked.places()).toBe('A2 B3 D5 E6 F7 K1 | X C | G | ');
    };
    await suspend();
    tracked.buffer.undoPendingChanges();
    // C and G return to slots 4 and 1 but at the end of the list, and K at the end of the bench.
    expect(tracked.places()).toBe('A2 B3 D5 E6 F7 C4 G1 | X K |  | ');
    await suspend();
    expect(await tracked.commit()).toEqual([
      'PLAY_TIME_END G 2',
      'PLAY_TIME_START K 2',
      'PLAY_TIME_END C 2',
      '2_MIN HOME 2 OFFENSE_POSITIONAL EQUALITY G',
    ]);
  });

  test('without a goalkeeper on the bench slot 1 stays free', async () => {
    const { home } = tracked.game.gameModel;
    // Without K nobody can take slot 1, so no field player has to leave: no popover opens and undo
    // is there at once.
    home.currentBench = home.currentBench.filter(({ name }) => name !== 'K');
    await select('G');
    await tracked.suspend('BLUE_CARD');
    expect([tracked.places(), tracked.canUndo]).toEqual(['A2 B3 C4 D5 E6 F7 | X |  | G', true]);
    expect(tracked.popover).toEqual({});
    tracked.buffer.undoPendingChanges();
    expect(tracked.places()).toBe('A2 B3 C4 D5 E6 F7 G1 | X |  | ');
  });

  test('a yellow card for the goalkeeper is recorded at once', async () => {
    await select('G');
    await tracked.suspend('YELLOW_CARD');
    // Unlike the field player's yellow card, this one is not open to undo.
    expect(tracked.canUndo).toBe(false);
    expect(await tracked.commit()).toEqual(['YELLOW_CARD HOME 1 OFFENSE_POSITIONAL EQUALITY G']);
  });

  // The last column is the end of the defender's own entry. K comes on for G without a field
  // player leaving. With no defender chosen, only the attacker's entry remains.
  test.each([
    ['B', 'G1 A2 C4 D5 E6 F7 | K X | B | ', ['PLAY_TIME_END B 1'], 'EQUALITY B LEFT_6M'],
    ['G', 'A2 B3 C4 D5 E6 F7 K1 | X | G | ', ['PLAY_TIME_END G 1', 'PLAY_TIME_START K 1'], 'SUPERIORITY-6vs5 G'],
    [undefined, `${COURT} | K X |  | `, [], undefined],
  ])('an attacker provokes two minutes for %s', async (defender, places, playTime, suspension) => {
    await select('A');
    await push({ eventType: 'SHOW_DOUBLE_EVENT_POPUP', payload: { actionType: '7M_PROVOKE_SUSPENSION' } });
    // A home player was tapped, but the popover has to offer the visitors.
    expect(tracked.popover.componentProps).toMatchObject({
      teamMarker: 'VISITOR',
      opponentTeam: { id: 2 },
      sourceEvent: '7M_PROVOKE_SUSPENSION',
    });
    await push({
      eventType: 'DOUBLE_EVENT_POPUP_SAVED',
      payload: {
        sourceAction: '7M_PROVOKE_SUSPENSION',
        opponentPlayerSelected: defender ? tracked.player(defender, 'VISITOR') : undefined,
        executionPosition: 'LEFT_6M',
      },
    });
    expect([tracked.places('VISITOR'), tracked.canUndo]).toEqual([places, true]);
    // Playing time comes first, then the attacker's entry, then the suspension, which counts for
    // the other team.
    expect(await tracked.commit()).toEqual([
      ...playTime,
      `7M_PROVOKE_SUSPENSION HOME 1 OFFENSE_POSITIONAL EQUALITY A ${defender ? `vs ${defender} ` : ''}LEFT_6M`,
      ...(suspension ? [`2_MIN VISITOR 1 OFFENSE_POSITIONAL ${suspension}`] : []),
    ]);
  });

  // After two minutes B may return herself or X may take her slot, with B on the bench. After a
  // red card B is in none of the lists.
  test.each([
    ['2_MIN', 'B', 'G1 A2 C4 D5 E6 F7 B3 | K X |  | '],
    ['2_MIN', 'X', 'G1 A2 C4 D5 E6 F7 X3 | K B |  | '],
    ['RED_CARD', 'X', 'G1 A2 C4 D5 E6 F7 X3 | K |  | '],
  ] as const)('after %s for B, %s comes on', async (suspensionAction, comesOn, places) => {
    await select('B');
    await tracked.suspend(suspensionAction);
    const suspended = tracked.places();
    const { payload, timestamp } = tracked.tap('B');
    const request = { payload: { ...payload, suspensionAction }, timestamp };
    // The first request is not awaited, so the second arrives while the first is still being
    // handled.
    const doubleTap = () => {
      tracked.dispatcher.pushEventSlot({ eventType: 'SHOW_SUBSTITUTE_POPUP', ...request });
      return push({ eventType: 'SHOW_SUBSTITUTE_POPUP', ...request });
    };
    await doubleTap();
    await push({ eventType: 'CANCEL_SUBSTITUTE_POPUP', ...request });
    expect(tracked.places()).toBe(suspended);
    await doubleTap();
    // Stores the suspension now, so that the last commit holds only the return.
    await tracked.commit();
    const answer = { ...request.payload, playerModel: tracked.player(comesOn), suspendedPlayer: tracked.player('B') };
    await push({ eventType: 'SUBSTITUTE_POPUP_SAVED', payload: answer, timestamp });
    expect(tracked.places()).toBe(places);
    expect(await tracked.commit()).toEqual([`PLAY_TIME_START ${comesOn} 2`]);
  });

  test.each([
    ['SUSPENSION_TO_BENCH_YELLOW_CARD', `${COURT} | K X |  | `, ['SUSPENSION_TO_BENCH_YELLOW_CARD HOME 1']],
    [
      'SUSPENSION_TO_BENCH_RED_CARD',
      'A2 B3 C4 D5 E6 F7 | K X | G | ',
      ['PLAY_TIME_END G 1', 'SUSPENSION_TO_BENCH_RED_CARD HOME 1'],
    ],
  ] as const)('%s', async (suspensionSelected, places, committed) => {
    tracked.dispatcher.pushExtraEventSlot({
      eventType: 'SUSPENSION_TO_BENCH_EVENT_SELECTED',
      payload: { suspensionSelected, teamMarker: 'HOME', gameType: 'COMPLETE_MODE' },
      timestamp: tracked.now(),
    });
    await settle();
    // A yellow card for the bench needs no player and opens no popover. The red card asks who has
    // to leave.
    if (tracked.popover.componentProps) {
      expect(canTapButtons()).toBe(true);
      expect(tracked.popover.componentProps).toMatchObject({ requirePlayerSelect: true, teamMarker: 'HOME' });
      await push({
        eventType: 'DOUBLE_EVENT_POPUP_SUSPENSION_TO_BENCH_SAVED',
        payload: { suspensionSelected, suspendedPlayer: tracked.player('G'), teamMarker: 'HOME' },
      });
    }
    expect([tracked.places(), canTapButtons(), tracked.canUndo]).toEqual([places, false, true]);
    // Cuts off the phase and what follows. Entries for playing time have no such part and stay
    // whole.
    const entries = (await tracked.commit()).map((entry) => entry.split(' OFFENSE_POSITIONAL')[0]);
    expect(entries).toEqual(committed);
  });

  test('a paused video moves the open action to its second', async () => {
    // No action is open yet, so this call must not affect the one opened next.
    tracked.dispatcher.updatePlayerEventWithVideoTime(tracked.now());
    await select('A');
    // Replaces the second of the tap: the entry below says 300.
    tracked.dispatcher.updatePlayerEventWithVideoTime({ ...tracked.now(), secondsSinceStartOfGame: 300 });
    await push({ eventType: 'PASSIVE_BUTTON_SELECTED' });
    expect(await tracked.commit()).toEqual(['PASSIVE HOME 300 OFFENSE_POSITIONAL EQUALITY']);
  });
});
