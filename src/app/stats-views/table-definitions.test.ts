/*
 * Pins down the column sets, icon lists and goal-by-goal rows that the game tables share. Column
 * sets are compared as one string of headings, so a changed order or spelling shows as readily as
 * a missing column. The goal-by-goal cases send points through mergeGoalByGoal into
 * goalByGoalRows, as the order of the merged entries decides which cell a goal lands in.
 */
import {
  eventIconLegend,
  goalByGoalColumns,
  goalByGoalRows,
  goalkeeperEventIcons,
  goalkeeperTimelineColumns,
  goalkeeperTimelineColumnsShort,
  mergeGoalByGoal,
  playerEventIcons,
  playerTimelineColumns,
  playerTimelineColumnsShort,
} from './table-definitions';

const names = (columns: readonly { name: string }[]) => columns.map(({ name }) => name).join(' ');

describe('columns and icons of the game tables', () => {
  it.each([
    [
      playerTimelineColumns,
      16,
      'Players 10 min 20 min 25 min 30 min OT 40 min 50 min 55 min 60 min OT LB% EFF% SHOT% 2min A',
    ],
    [playerTimelineColumnsShort, 5, 'Players LB% EFF% SHOT% 2min'],
    [
      goalkeeperTimelineColumns,
      14,
      'Players 10 Min 20 Min 25 Min 30 Min OT 40 Min 50 Min 55 Min 60 Min OT % SAVES % NOGOAL 7M SAVES',
    ],
    [goalkeeperTimelineColumnsShort, 4, 'Players % SAVES % NOGOAL 7M SAVES'],
  ])('of table %#', (columns, count, expected) => {
    expect(columns).toHaveLength(count);
    expect(names(columns)).toBe(expected);
  });

  it('has a legend for every icon that looks different', () => {
    // The legend has one entry fewer because 'save' and 'meters7GkSaves' share a picture; the set
    // of 13 pictures proves that no other pair does.
    expect([playerEventIcons, goalkeeperEventIcons, eventIconLegend].map(({ length }) => length)).toEqual([14, 14, 13]);
    expect(new Set(eventIconLegend.map(({ img }) => img)).size).toBe(13);
    expect(goalkeeperEventIcons.find(({ prop }) => prop === 'goal')?.img).toBe('GoalkeeperGoal.png');
  });
});

describe('goal by goal', () => {
  it('follows the game, the home goal first where both fall in one minute', () => {
    const entries = mergeGoalByGoal(
      [
        { x: 2, y: 1 },
        { x: 9, y: 2 },
      ],
      [
        { x: 1, y: 1 },
        { x: 2, y: 2 },
      ],
    );
    // Merged order is visitor 1, home 1, visitor 2, home 2. The two goals of minute 2 keep the
    // home side first because the sort is stable.
    const [home, visitor] = goalByGoalRows('Alba', 'Costa', entries);
    expect(home.slice(0, 6)).toEqual(['Alba', '', 1, '', 2, '']);
    expect(visitor.slice(0, 6)).toEqual(['Costa', 1, '', 2, '', '']);
  });

  it.each([
    [0, 100],
    [99, 100],
    [120, 121],
  ])('with %i goals has rows of %i cells', (goals, cells) => {
    const points = Array.from({ length: goals }, (_, goal) => ({ x: goal / 2, y: goal + 1 }));
    // The name counts as a cell: no goals give 1 + 99 blanks, 120 goals give 1 + 120 without
    // padding.
    expect(goalByGoalRows('Alba', 'Costa', mergeGoalByGoal(points, [])).map(({ length }) => length)).toEqual([
      cells,
      cells,
    ]);
    expect(goalByGoalColumns()).toHaveLength(101);
  });
});
