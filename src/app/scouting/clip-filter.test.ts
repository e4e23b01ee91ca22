/*
 * Checks the check boxes that filter clips: how a tap spreads to the boxes above and below, which
 * clips the ticked boxes let through, and what is asked of the back end. Most cases start from a
 * fresh record with every box ticked, apply taps in order and then look at the result.
 */
import {
  everyOffenseEvent,
  everySystemAndPhase,
  generateScoutingFilters,
  isClipChosen,
  noTimeEvent,
  type SystemPhaseFlag,
  toggleEvent,
  toggleSystemOrPhase,
  wholeGame,
} from './clip-filter';

/**
 * Lists the unticked flags in the order in which the record was built.
 */
const off = (selection: Record<string, boolean>) => Object.keys(selection).filter((flag) => !selection[flag]);

describe('check boxes of clips', () => {
  // Taps apply in order. In the third case 'supOther' goes off and takes 'superiority' and
  // 'allSystem' with it; the two taps on 'equality' cancel out. In the fifth, 'allPhases' clears
  // all three phases and 'fastBreak' brings back only itself.
  it.each<[taps: SystemPhaseFlag[], off: SystemPhaseFlag[]]>([
    [['sup7vs6'], ['superiority', 'sup7vs6', 'allSystem']],
    [['sup7vs6', 'sup7vs6'], []],
    [
      ['supOther', 'equality', 'equality'],
      ['superiority', 'supOther', 'allSystem'],
    ],
    [['against42'], ['against42', 'allDeffenseSystems']],
    [
      ['allPhases', 'fastBreak'],
      ['positionalOffense', 'counterGoal', 'allPhases'],
    ],
    [['allSystem', 'allSystem'], []],
  ])('after taps on %j these are off: %j', (taps, expected) => {
    const selection = everySystemAndPhase();
    for (const flag of taps) toggleSystemOrPhase(selection, flag);
    expect(off(selection).sort()).toEqual([...expected].sort());
  });

  it('empties all systems and leaves the phases', () => {
    const selection = everySystemAndPhase();
    toggleSystemOrPhase(selection, 'allSystem');
    // One box for all systems, three groups and nine single boxes make 13.
    expect(off(selection)).toHaveLength(13);
    expect(selection.allPhases && selection.allDeffenseSystems).toBe(true);
  });

  it('ticks the box for all events with the last of them', () => {
    const selection = everyOffenseEvent();
    toggleEvent(selection, 'allOffenseEvents', 'totalGoals');
    expect(off(selection)).toEqual(['allOffenseEvents', 'totalGoals']);
    toggleEvent(selection, 'allOffenseEvents', 'totalGoals');
    expect(off(selection)).toEqual([]);
    toggleEvent(selection, 'allOffenseEvents', 'allOffenseEvents');
    // The box for all is among the 14, so 13 are events.
    expect(off(selection)).toHaveLength(14);
    expect(off(noTimeEvent())).toHaveLength(11);
  });
});

describe('isClipChosen', () => {
  // Its codes belong to the boxes 'eqef', 'fastBreak' and 'against60'.
  const clip = { offenseSystem: 'EQUALITY', phase: 'FAST_BREAK', defenseSystem: '6:0' } as const;
  const isChosen = (secondsSinceStartOfGame: number, taps: SystemPhaseFlag[] = [], from = 0, to = 3600) => {
    const selection = everySystemAndPhase();
    for (const flag of taps) toggleSystemOrPhase(selection, flag);
    const time = { minSecondsSinceStartOfGame: from, maxSecondsSinceStartOfGame: to };
    return isClipChosen({ ...clip, secondsSinceStartOfGame }, selection, time);
  };

  // Both bounds are inclusive, but an end of 3600 means no upper limit: second 3700 passes there,
  // while 3541 fails against 3540. With 3600 as the start too, only what comes from that second on
  // is left.
  it.each([
    [3700, 0, 3600, true],
    [3540, 0, 3540, true],
    [3541, 0, 3540, false],
    [599, 600, 3600, false],
    [600, 600, 3600, true],
    [3599, 3600, 3600, false],
    [3900, 3600, 3600, true],
  ])('second %i between %i and %i: %s', (second, from, to, expected) => {
    expect(isChosen(second, [], from, to)).toBe(expected);
  });

  it('looks at each kind of box by itself', () => {
    // These taps clear all three boxes for all, so each kind is decided by its single boxes, and
    // those of the clip are still ticked.
    expect(isChosen(0, ['superiority', 'counterGoal', 'against42'])).toBe(true);
    expect(isChosen(0, ['eqef'])).toBe(false);
    expect(isChosen(0, ['fastBreak'])).toBe(false);
    expect(isChosen(0, ['allDeffenseSystems'])).toBe(false);
  });
});

describe('generateScoutingFilters', () => {
  it('asks for nothing special when every box is ticked or none is known', () => {
    expect(generateScoutingFilters()).toEqual({ offenseSystem: [], phase: [] });
    expect(generateScoutingFilters(everySystemAndPhase(), wholeGame())).toEqual({
      offenseSystem: [],
      phase: [],
      minSecondsSinceStartOfGame: 0,
      maxSecondsSinceStartOfGame: 3600,
    });
  });

  it('names the variants of each group', () => {
    // The inferiority variants come first although superiority is named first here, since the
    // groups are gone through in a fixed order.
    const filters = generateScoutingFilters({ superiority: true, inferiority: true, fastBreak: true });
    expect(filters.offenseSystem?.map((system) => system.split('-')[0])).toEqual([
      ...Array(3).fill('INFERIORITY'),
      ...Array(3).fill('SUPERIORITY'),
    ]);
    expect(filters.phase).toEqual(['FAST_BREAK']);
  });
});
