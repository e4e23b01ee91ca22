/*
 * Draws pictures from small models, parses the markup as XML and compares attributes and texts
 * with values worked out by hand. Parsing also proves that the markup is well-formed, which a
 * comparison of strings would not. Arrows are found by their `marker-mid` attribute, circles by
 * colour or radius.
 */
import { curvedArrowSvg, POSITION_MAP, type ShootingFieldModel, shootingFieldSvg } from './shooting-field';

describe('shooting field', () => {
  // Fills in an empty model and collects the entries reported as unknown, in the order of the
  // reports.
  const draw = (model: Partial<ShootingFieldModel>, markers?: string) => {
    const unknown: unknown[] = [];
    const svg = shootingFieldSvg({ goals: [], connections: [], ...model }, '#0e375f', 'white', markers, (entry) =>
      unknown.push(entry),
    );
    const picture = new DOMParser().parseFromString(svg, 'image/svg+xml');
    expect(picture.querySelector('parsererror')).toBeNull();
    const attributes = (selector: string, name: string) =>
      Array.from(picture.querySelectorAll(selector), (element) => element.getAttribute(name));
    return { unknown, attributes, texts: Array.from(picture.querySelectorAll('text'), (text) => text.textContent) };
  };

  // There and back share their ends, but the middle points lie 30 units apart: 486.975 plus 15 one
  // way, minus 15 the other.
  it.each([
    ['lb', 'cb', 'M116.25,430.35 S116.25,430.35 248,501.975 S379.75,558.6 379.75,543.6'],
    ['cb', 'lb', 'M379.75,543.6 S379.75,543.6 248,471.975 S116.25,415.35 116.25,430.35'],
  ])('bends the arrow from %s to %s', (start, end, path) => {
    expect(curvedArrowSvg(1, POSITION_MAP[start], POSITION_MAP[end], 775, 755)).toContain(`d="${path}"`);
  });

  it('sizes arrows and circles by the heaviest goal', () => {
    const { attributes, texts } = draw({
      goals: [
        { position: 'lb', label: '4', weight: 4 },
        { position: 'cb', label: '2', weight: 2 },
        { position: '7MetersLabel', label: '7 meters', weight: 0 },
      ],
      connections: [
        { startPos: 'lb', endPos: 'cb', weight: 1 },
        { startPos: 'cb', endPos: 'lb', weight: 0 },
      ],
    });
    // The heaviest goal weighs 4, so the arrow of weight 1 gets 1/4 * 20 + 5 = 10. The one of
    // weight 0 isn't drawn.
    expect(attributes('[marker-mid]', 'stroke-width')).toEqual(['10']);
    // 4/4 * 60 + 15 = 75 and 2/4 * 60 + 15 = 45. The third goal has no weight and so no circle,
    // but keeps its label.
    expect(attributes('circle[fill="#0e375f"]', 'r')).toEqual(['75', '45']);
    expect(texts).toEqual(['Velmora', '4', '2', '7 meters']);
  });

  it('draws arrows at their base width when no goal has weight', () => {
    const { attributes } = draw({ connections: [{ startPos: 'lw', endPos: 'lp', weight: 3 }] });
    expect(attributes('[marker-mid]', 'stroke-width')).toEqual(['5']);
  });

  it('leaves out and reports unknown places, and takes labels as text', () => {
    const goal = { position: 'bench', label: '1', weight: 1 };
    const connection = { startPos: 'lb', endPos: 'bench', weight: 1 };
    const { unknown, attributes, texts } = draw({
      goals: [goal, { position: 'gk', label: '<b>"A" & B</b>', weight: 1 }],
      connections: [connection],
    });
    // The connection comes first because arrows are worked out before goals.
    expect(unknown).toEqual([connection, goal]);
    expect(attributes('[marker-mid]', 'd')).toEqual([]);
    expect(texts).toEqual(['Velmora', '<b>"A" & B</b>']);
  });

  it.each([
    [undefined, 0],
    ['a', 7],
    ['b', 12],
  ])('with the markers %s marks %i places', (markers, count) => {
    expect(draw({}, markers).attributes('circle[r="20"]', 'r')).toHaveLength(count);
  });
});
