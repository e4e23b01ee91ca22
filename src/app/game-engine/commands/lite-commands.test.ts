/*
 * Plays through selections, swaps, suspensions and provoked fouls in a lite game with the real
 * commands. Each test taps players by their letter and pushes further events, then compares the
 * court as one line of text and, where something is recorded, the committed events. Undo is tested
 * on the same path, after an action but before its commit.
 */
import type { SelectionEventType } from '../ui-event.model';
import { settle, TrackedGame } from './tracked-game.fixture';

/**
 * The line-up at the start, each player's letter followed by his slot. G keeps goal in slot 1, and
 * K in slot 2 is the spare goalkeeper.
 */
const COURT = 'G1 K2 A3 B4 C5 D6 E7 F8';

describe('a lite game', () => {
  let tracked: TrackedGame;

  const select = (letter: string, eventType: SelectionEventType = 'PLAYER_SELECTED_LITE') =>
    tracked.select(letter, 'HOME', eventType);
  // Wrapped in a function because `tracked` is only set before each test and is still undefined
  // when this line runs.
  const push: TrackedGame['push'] = (event) => tracked.push(event);
  /** "A3 B4!": in the order of their slots, the suspended ones marked. */
  const court = (team: 'home' | 'visitor' = 'home') =>
    [...tracked.game.gameModel[team].currentField]
      .sort((one, other) => one.slotId! - other.slotId!)
      .map(({ name, slotId, suspensionType }) => `${name}${slotId}${suspensionType ? '!' : ''}`)
      .join(' ');

  beforeEach(() => (tracked = new TrackedGame('LITE_MODE')));

  test('only the goalkeeper in goal lets his substitute be tapped', async () => {
    // Read anew on each call, as the flag changes with each selection.
    const canChangeGoalkeeper = () => !tracked.player('K').disabled;
    await select('G', 'GOALKEEPER_SELECTED_LITE');
    // Selecting a player of the home team also locks the visitors' field.
    expect([canChangeGoalkeeper(), tracked.player('A', 'VISITOR').disabled]).toEqual([true, true]);
    await select('G', 'GOALKEEPER_DESELECTED_LITE');
    expect(canChangeGoalkeeper()).toBe(false);
    await select('A');
    expect([canChangeGoalkeeper(), tracked.player('A', 'VISITOR').disabled]).toEqual([false, true]);
  });

  // In the last case the goalkeeper is tapped while A is selected: G moves to slot 3 and A into
  // the goal.
  test.each([
    ['two field players', 'A', 'PLAYER_SWAPPED_LITE', 'C', 'G1 K2 C3 B4 A5 D6 E7 F8'],
    ['the goalkeepers', 'G', 'GOALKEEPER_SWAPPED_LITE', 'K', 'K1 G2 A3 B4 C5 D6 E7 F8'],
    ['a field player and the goalkeeper', 'A', 'GOALKEEPER_SWAPPED_LITE', 'G', 'A1 K2 G3 B4 C5 D6 E7 F8'],
  ] as const)('%s change places', async (_, selected, eventType, tapped, places) => {
    await select(selected);
    await push({ eventType, ...tracked.tap(tapped) });
    // A swap alters places only and leaves nothing to undo.
    expect([court(), tracked.canUndo]).toEqual([places, false]);
  });

  test('a player moves to a free slot', async () => {
    await select('A');
    // Slots 1 to 8 are taken, so 9 is free. A leaves slot 3 empty and comes last, since the line
    // is sorted by slot.
    await push({ eventType: 'SWAP_PLAYER_FOR_FREE_SLOT_EVENT_LITE', payload: { slotId: 9, teamMarker: 'HOME' } });
    expect(court()).toBe('G1 K2 B4 C5 D6 E7 F8 A9');
  });

  test('a goalkeeper swap without a selected player changes nothing', async () => {
    await push({ eventType: 'GOALKEEPER_SWAPPED_LITE', ...tracked.tap('K') });
    expect(court()).toBe(COURT);
  });

  // A suspended field player keeps his slot and is only marked. A suspended goalkeeper changes
  // places with the spare one, so that K stands in slot 1. A yellow card moves nobody but can
  // still be undone.
  test.each([
    ['A', '2_MIN', 'G1 K2 A3! B4 C5 D6 E7 F8'],
    ['G', 'RED_CARD', 'K1 G2! A3 B4 C5 D6 E7 F8'],
    ['A', 'YELLOW_CARD', COURT],
  ] as const)('%s gets %s', async (player, suspensionSelected, places) => {
    // Runs twice: the first time to be undone, the second to be committed. This shows that undo
    // leaves the player fit for the same action again.
    const suspend = async () => {
      await select(player);
      await push({ eventType: 'SUSPENSION_EVENT_SELECTED_LITE', payload: { suspensionSelected, gameSystem: '[]' } });
      expect([court(), tracked.canUndo]).toEqual([places, true]);
    };
    await suspend();
    tracked.buffer.undoPendingChanges();
    expect(court()).toBe(COURT);
    await suspend();
    // Only the second suspension is recorded, as the undone one has left the buffer.
    expect(await tracked.commit()).toEqual([`${suspensionSelected} HOME 2 OFFENSE_POSITIONAL EQUALITY ${player}`]);
  });

  test('the end of a suspension can be undone', async () => {
    await select('A');
    await push({ eventType: 'SUSPENSION_EVENT_SELECTED_LITE', payload: { suspensionSelected: 'RED_CARD' } });
    // This second selection commits the red card. The undo below therefore takes back only the
    // return, and the player is suspended as before instead of free.
    await select('A');
    await push({ eventType: 'BRING_BACK_SUSPENSION_EVENT_LITE', payload: { suspensionSelected: 'RED_CARD' } });
    expect(tracked.player('A').suspensionType).toBe('GAME_SUSPENSION_CONFIRMED');
    tracked.buffer.undoPendingChanges();
    expect(tracked.player('A').suspensionType).toBe('GAME_SUSPENSION');
  });

  // The defender is a field player, the goalkeeper or nobody. For the goalkeeper the spare one
  // takes over the goal, and without a defender the court stays as it was.
  test.each([
    ['B', 'G1 K2 A3 B4! C5 D6 E7 F8'],
    ['G', 'K1 G2! A3 B4 C5 D6 E7 F8'],
    [undefined, COURT],
  ])('an attacker provokes two minutes for %s', async (defender, places) => {
    await select('A');
    await push({ eventType: 'SHOW_DOUBLE_EVENT_POPUP_LITE', payload: { actionType: '7M_PROVOKE_SUSPENSION' } });
    // The whole opposing line-up is offered, both goalkeepers included.
    expect(tracked.popover.componentProps?.['fieldPlayers']).toHaveLength(8);
    const opponentPlayerSelected = defender ? tracked.player(defender, 'VISITOR') : undefined;
    await push({
      eventType: 'DOUBLE_EVENT_POPUP_SAVED_LITE',
      payload: { sourceAction: '7M_PROVOKE_SUSPENSION', opponentPlayerSelected, executionPosition: 'LEFT_6M' },
    });
    expect(court('visitor')).toBe(places);
    // The provoking event is recorded at equal strength, before the suspension counts, and the
    // `2_MIN` record after it. Without a defender the second record is missing, and so is the "vs"
    // part of the first.
    expect(await tracked.commit()).toEqual([
      `7M_PROVOKE_SUSPENSION HOME 1 OFFENSE_POSITIONAL EQUALITY A ${defender ? `vs ${defender} ` : ''}LEFT_6M`,
      ...(defender ? [`2_MIN VISITOR 1 OFFENSE_POSITIONAL SUPERIORITY-6vs5 ${defender} LEFT_6M`] : []),
    ]);
  });

  test("a court player sits out a bench member's card", async () => {
    const suspensionSelected = 'SUSPENSION_TO_BENCH_BLUE_CARD';
    // No player is selected beforehand: the event takes the extra slot and brings its own team
    // along.
    tracked.dispatcher.pushExtraEventSlot({
      eventType: 'SUSPENSION_TO_BENCH_EVENT_SELECTED',
      payload: { suspensionSelected, teamMarker: 'HOME', gameType: 'LITE_MODE' },
      timestamp: tracked.now(),
    });
    await settle();
    await push({
      eventType: 'DOUBLE_EVENT_POPUP_SUSPENSION_TO_BENCH_SAVED_LITE',
      payload: { suspensionSelected, suspendedPlayer: tracked.player('A'), teamMarker: 'HOME' },
    });
    // A serves an ordinary suspension, although the card was blue. The record below still names
    // the card, with A as its player.
    expect(tracked.player('A').suspensionType).toBe('REGULAR_SUSPENSION');
    expect(await tracked.commit()).toEqual([`${suspensionSelected} HOME 1 OFFENSE_POSITIONAL EQUALITY A`]);
  });
});
