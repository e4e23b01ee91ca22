/*
 * Pins down three rules of the game system: how a display name becomes a constant, which colour a
 * new category gets, and how received categories are sorted. `category` builds the smallest record
 * these rules need.
 */
import type { GameSystemCategory } from '../../api/model/game-system.model';
import { actionConstant, freeColor, inOrder } from './game-system-rules';

const category = (id: number, colorCode: GameSystemCategory['colorCode']): GameSystemCategory => ({
  id,
  categoryName: `Category ${id}`,
  colorCode,
  gameSystems: [],
});

describe('the game system', () => {
  // Outer blanks go and each inner space becomes an underscore, so two give "__". Upper case comes
  // before the removal of other signs: "Größe" turns into "GRÖSSE" and then loses its "Ö". A tab
  // is removed, not replaced, and a name may end up empty.
  it.each([
    ['Cruce 5-1', 'CRUCE_51'],
    [' cruce  largo ', 'CRUCE__LARGO'],
    ['Größe', 'GRSSE'],
    ['Extensión\t1', 'EXTENSIN1'],
    ['¡¿ñ?!', ''],
  ])('names the action "%s" %s', (displayName, constant) => {
    expect(actionConstant(displayName)).toBe(constant);
  });

  // The rows fix the order of preference as red, yellow, green, blue, whatever the order of the
  // taken ones.
  it.each([
    { taken: [], free: 'red' },
    { taken: ['red', 'yellow', 'green'], free: 'blue' },
    { taken: ['green', 'blue', 'red'], free: 'yellow' },
  ] as const)('gives a new category $free beside $taken', ({ taken, free }) => {
    expect(freeColor(taken.map((color, id) => category(id, color)))).toBe(free);
  });

  it('lists categories and actions by age, without gaps', () => {
    const action = (id: number) => ({
      id,
      actionName: 'A',
      actionDisplayName: 'a',
      applyToCompleteMode: true,
      applyToLiteMode: true,
    });
    // The cast lets a null into the list, which `inOrder` has to leave out.
    const gap = null as unknown as GameSystemCategory;
    const received = [{ ...category(2, 'red'), gameSystems: [action(12), action(9)] }, gap, category(1, 'blue')];
    // A lower id counts as older, for categories and for the actions inside them.
    expect(inOrder(received).map(({ id, gameSystems }) => [id, ...gameSystems.map((entry) => entry.id)])).toEqual([
      [1],
      [2, 9, 12],
    ]);
    // The received list must keep its own order, so sorting has to happen on copies, inner lists
    // included.
    expect(received[0].gameSystems[0].id).toBe(12);
  });
});
