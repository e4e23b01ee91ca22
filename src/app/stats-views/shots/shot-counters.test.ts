/*
 * Checks the two ways of adding up marked counters: the summary over all zones and cells, and the
 * breakdown of a single zone. The keys come from the real pipe, except where a test needs one
 * without its mark.
 */
import { CounterModel } from '../../stats-library/counter.model';
import { type ShotSummary, summarizeShotCounters, summarizeZoneShotLocations } from './shot-counters';
import { ShotTransformPipe } from './shot-transform.pipe';

const marked = (counters: Record<string, number>) =>
  new ShotTransformPipe().transform(
    Object.entries(counters).map(([key, value]) => new CounterModel(`CONNECT_${key}`, value)),
  );

/**
 * Puts zones and cells into one object and drops the zeros, so that an expectation lists only what
 * was counted. Their field names don't clash: `goals7Meters` is a zone, `goals7` a cell.
 */
const counted = ({ executionPositions, shotLocations }: ShotSummary) =>
  Object.fromEntries(Object.entries({ ...executionPositions, ...shotLocations }).filter(([, count]) => count));

/**
 * Keys whose digits could be confused: zone `7_METERS` with cell 7, `6M` with cell 6, and cell 11
 * with cell 1.
 */
const shots = marked({
  G_7_METERS_7: 2,
  S_7_METERS_7: 3,
  G_LEFT_6M_1: 1,
  S_LEFT_6M_1: 4,
  S_LEFT_6M_11: 1,
  S_LEFT_6M_6: 1,
  S_RIGHT_9M_10: 2,
});

describe('shot counters', () => {
  it('sums goals and shots of each zone and of each cell', () => {
    // The left 6 m zone has 4 + 1 + 1 = 6 shots, while cell 1 keeps its 4 because the shot to 11
    // isn't added.
    expect(counted(summarizeShotCounters(shots))).toEqual({
      ...{ goalsLeft6m: 1, shootsLeft6m: 6, goals7Meters: 2, shoots7Meters: 3, shootsRight9m: 2 },
      ...{ goals1: 1, shoots1: 4, shoots6: 1, goals7: 2, shoots7: 3, shoots10: 2, shoots11: 1 },
    });
    const { executionPositions, shotLocations } = summarizeShotCounters([]);
    // Ten zones with goals and shots make 20 fields; nine cells for goals and twelve for shots
    // make 21. All are present even for an empty list.
    expect(Object.values(executionPositions)).toEqual(Array(20).fill(0));
    expect(Object.values(shotLocations)).toEqual(Array(21).fill(0));
  });

  it('breaks one zone down into the cells that were counted', () => {
    const cells = (position: string) =>
      summarizeZoneShotLocations(shots, `CONNECT_G_${position}`, `CONNECT_S_${position}`);
    expect(cells('LEFT_6M')).toEqual({ goals1: 1, shoots1: 4, shoots6: 1, shoots11: 1 });
    expect(cells('LEFT_WING')).toEqual({});
  });

  it('counts a goal beside the goal mouth for its zone only', () => {
    // The key ends in `10X`, for which there is no cell field, but the zone's sum only looks for
    // the prefix.
    const odd = marked({ G_LEFT_WING_10: 1 });
    expect(counted(summarizeShotCounters(odd))).toEqual({ goalsLeftWing: 1 });
    expect(summarizeZoneShotLocations(odd, 'CONNECT_G_LEFT_WING', 'CONNECT_S_LEFT_WING')).toEqual({});
  });

  it('reads an unmarked key as goal and shot of its cell, and in no zone', () => {
    // A cell's pattern accepts the end of the key in place of either mark, so both fields match.
    // The breakdown looks up the exact ending with its mark and finds nothing.
    const unmarked = [new CounterModel('CONNECT_G_LEFT_WING_3', 1)];
    expect(counted(summarizeShotCounters(unmarked))).toEqual({ goalsLeftWing: 1, goals3: 1, shoots3: 1 });
    expect(summarizeZoneShotLocations(unmarked, 'CONNECT_G_LEFT_WING', 'CONNECT_S_LEFT_WING')).toEqual({});
  });
});
