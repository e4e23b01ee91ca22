/**
 * Lists four categories of game systems, each with a name, a colour and the names of four actions.
 * It is plain data without any logic.
 */
interface DefaultCategory {
  categoryName: string;
  /**
   * A colour word such as 'red', not a hex value.
   */
  colorCode: string;
  actions: string[];
}

/** What most teams play, by the phase it starts from. */
export const defaultGameSystems: DefaultCategory[] = [
  {
    categoryName: 'Crossings',
    colorCode: 'red',
    actions: ['Back Crossing', 'Wing Crossing', 'Double Crossing', 'Crossing With Line'],
  },
  {
    categoryName: 'Transitions',
    colorCode: 'blue',
    actions: ['Left Wing Transition', 'Right Wing Transition', 'Back Transition', 'Second Line Player'],
  },
  {
    categoryName: 'Blocks',
    colorCode: 'yellow',
    actions: ['Inside Block', 'Outside Block', 'Pick And Roll', 'Screen For Shot'],
  },
  {
    categoryName: 'Special',
    colorCode: 'green',
    actions: ['Seven Against Six', 'Free Throw Play', 'Kempa', 'Last Attack'],
  },
];
