/** A point of a picture: plain numbers, or percentages of its width and height. */
export interface PicturePoint {
  /**
   * Each coordinate is read by itself: "15%" of a width of 775 gives 116.25, while "15" stays 15.
   */
  x: string;
  y: string;
}

/**
 * `position` has to be a key of `POSITION_MAP`, otherwise the goal is reported and left out.
 * Weights count only in relation to the heaviest goal; with a weight of 0 the label stands without
 * a circle.
 */
export interface ShootingFieldGoal {
  position: string;
  label: string;
  weight: number;
}

/**
 * The weight is measured against the heaviest goal, not the heaviest connection, so a stroke can
 * become wider than 25.
 */
export interface ShootingFieldConnection {
  startPos: string;
  endPos: string;
  weight: number;
}

export interface ShootingFieldModel {
  goals: ShootingFieldGoal[];
  connections: ShootingFieldConnection[];
}

/**
 * Size of the view box. Positions in percent follow a change of these numbers, but the curves of
 * the court are written in fixed units and would have to be redrawn.
 */
const WIDTH = 775;
const HEIGHT = 755;
const LABEL_FONT = `font-family="'Open Sans', sans-serif" font-size="32"`;

const ROLES: Readonly<Record<string, PicturePoint>> = {
  gk: { x: '51%', y: '92%' },
  lw: { x: '8%', y: '11%' },
  rw: { x: '93%', y: '11%' },
  lb: { x: '15%', y: '57%' },
  rb: { x: '85%', y: '57%' },
  cb: { x: '49%', y: '72%' },
  lp: { x: '50%', y: '35%' },
};

/**
 * The two label places lie 5% of the height below their namesakes, 656.85 instead of 619.1, which
 * leaves room for a caption under the circle. No key may repeat one of the roles, as it would
 * replace that one in `POSITION_MAP`.
 */
const SHOOTING_POSITIONS: Readonly<Record<string, PicturePoint>> = {
  LeftWing: { x: '8%', y: '11%' },
  RightWing: { x: '93%', y: '11%' },
  Center6m: { x: '50%', y: '35%' },
  Left6m: { x: '20%', y: '27%' },
  Right6m: { x: '80%', y: '27%' },
  Center9m: { x: '50%', y: '60%' },
  Left9m: { x: '15%', y: '57%' },
  Right9m: { x: '85%', y: '57%' },
  '7Meters': { x: '25%', y: '82%' },
  OppositeField: { x: '75%', y: '82%' },
  '7MetersLabel': { x: '25%', y: '87%' },
  OppositeFieldLabel: { x: '75%', y: '87%' },
};

/** Where a player role or a shooting position stands on the court, whose goal is at the top. */
export const POSITION_MAP: Readonly<Record<string, PicturePoint>> = { ...ROLES, ...SHOOTING_POSITIONS };

// The half court at 38.75 units a metre: field, goal area, free-throw line, the goalkeeper's mark, goal line.
const COURT = `
<defs>
  <marker id="markerArrow" markerWidth="13" markerHeight="13" refX="2" refY="6" orient="auto">
    <path d="M2,4 L2,8 L8,6 Z" fill="#666666"/>
  </marker>
  <clipPath id="pictureClip"><rect width="${WIDTH}" height="${HEIGHT}"/></clipPath>
</defs>
<rect width="${WIDTH}" height="${HEIGHT}" fill="white"/>
<g clip-path="url(#pictureClip)" fill="none" stroke="white" stroke-width="4">
  <rect width="${WIDTH}" height="${HEIGHT}" fill="#2aacd3" stroke="none"/>
  <path d="M97,0 A233,223 0 0 0 330,223 H450 A233,223 0 0 0 683,0 Z" fill="#427dc1"/>
  <path d="M-19,0 A349,332 0 0 0 330,332 H450 A349,332 0 0 0 799,0" stroke-dasharray="11.95"/>
  <path d="M364,166.6 H403"/>
  <path d="M0,2 H${WIDTH}"/>
</g>
<g fill="red">
  <circle cx="0" cy="0" r="2"/><circle cx="0" cy="${HEIGHT}" r="2"/>
  <circle cx="${WIDTH}" cy="0" r="2"/><circle cx="${WIDTH}" cy="${HEIGHT}" r="2"/>
</g>
<text x="${WIDTH * 0.88}" y="${HEIGHT * 0.98}" text-anchor="end" ${LABEL_FONT}>Velmora</text>`;

/**
 * The court with arrows between positions and a circle with a label at each shooting place. `markers` also marks
 * the places themselves: "a" the seven roles, any other value the shooting positions.
 */
export function shootingFieldSvg(
  { goals, connections }: ShootingFieldModel,
  fillColor: string,
  labelColor: string,
  markers: string | undefined,
  reportUnknown: (entry: ShootingFieldGoal | ShootingFieldConnection) => void,
): string {
  // The colours are escaped once, here: the helpers for circles and labels write them into
  // attributes as they get them.
  const fill = escapeMarkup(fillColor);
  const labelFill = escapeMarkup(labelColor);
  // The 0 covers an empty list, for which `Math.max` would give minus infinity.
  const heaviest = Math.max(0, ...goals.map((goal) => goal.weight));
  // Without weights every share is 0 instead of a division by zero, and arrows keep their base
  // width of 5.
  const share = (weight: number): number => (heaviest > 0 ? weight / heaviest : 0);
  const isKnown = (entry: ShootingFieldGoal | ShootingFieldConnection, ...positions: string[]): boolean => {
    // Looks at own keys only, so that a name such as "constructor", which every object inherits,
    // isn't taken for a place.
    const known = positions.every((position) => Object.hasOwn(POSITION_MAP, position));
    if (!known) reportUnknown(entry);
    return known;
  };

  // The place is checked before the weight, so an unknown one is reported even if the connection
  // weighs nothing.
  const arrows = connections
    .filter((connection) => isKnown(connection, connection.startPos, connection.endPos) && connection.weight)
    .map(({ startPos, endPos, weight }) =>
      curvedArrowSvg(share(weight) * 20 + 5, POSITION_MAP[startPos], POSITION_MAP[endPos], WIDTH, HEIGHT),
    );
  // Filtered once for circles and labels together, otherwise an unknown goal would be reported
  // twice.
  const knownGoals = goals.filter((goal) => isKnown(goal, goal.position));
  const circles = knownGoals
    .filter((goal) => goal.weight)
    .map(
      ({ position, label, weight }) =>
        `<!-- ${escapeMarkup(label)} ${weight} ${heaviest} -->` +
        circleSvg(POSITION_MAP[position], share(weight) * 60 + 15, fill),
    );
  const labels = knownGoals.map(({ position, label }) => labelSvg(POSITION_MAP[position], label, labelFill));

  // Later elements are painted over earlier ones: labels have to come last to stay readable on
  // their circles.
  return [
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${WIDTH} ${HEIGHT}">`,
    COURT,
    ...markerLayer(markers, fill, labelFill),
    ...arrows,
    ...circles,
    ...labels,
    '</svg>',
  ].join('\n');
}

/** An arrow from start to end that bends a little to one side, so that there and back lie apart. */
export function curvedArrowSvg(
  strokeWidth: number,
  startPoint: PicturePoint,
  endPoint: PicturePoint,
  width: number,
  height: number,
): string {
  const start = toUnits(startPoint, width, height);
  const end = toUnits(endPoint, width, height);
  // Compares y minus x at both ends, so swapping the ends flips the sign unless the two are equal.
  // From "lb" to "cb" it is 163.85 against 314.1, which bends by 15; the way back bends by -15.
  const bend = end.y - end.x > start.y - start.x ? -15 : 15;
  const middle = { x: round((start.x + end.x) / 2), y: round((start.y + end.y) / 2 + bend) };
  // Two curves rather than one, because `marker-mid` draws only at inner points of a path: the
  // arrowhead sits where they meet. The first half is straight, having its control points at the
  // start.
  const path =
    `M${start.x},${start.y} S${start.x},${start.y} ${middle.x},${middle.y}` +
    ` S${end.x},${round(end.y + bend)} ${end.x},${end.y}`;
  // The arrowhead is defined in the court's markup, so an arrow used elsewhere needs a marker with
  // the same id in its document.
  return (
    `<!-- D: ${round(Math.hypot(end.x - start.x, end.y - start.y))} -->` +
    `<g xmlns="http://www.w3.org/2000/svg"><path d="${path}" fill="none" stroke="#666666"` +
    ` marker-mid="url(#markerArrow)" stroke-width="${round(strokeWidth)}" stroke-miterlimit="10"/></g>`
  );
}

function markerLayer(markers: string | undefined, fill: string, labelFill: string): string[] {
  if (!markers) return [];
  return Object.entries(markers === 'a' ? ROLES : SHOOTING_POSITIONS).map(
    ([name, point]) => circleSvg(point, 20, fill) + labelSvg(point, name, labelFill),
  );
}

function circleSvg(point: PicturePoint, radius: number, fill: string): string {
  const { x, y } = toUnits(point, WIDTH, HEIGHT);
  return `<circle cx="${x}" cy="${y}" r="${round(radius)}" fill="${fill}"/>`;
}

function labelSvg(point: PicturePoint, label: string, fill: string): string {
  const { x, y } = toUnits(point, WIDTH, HEIGHT);
  const text = escapeMarkup(label);
  // The y of a text is its baseline: 12 units lower, letters of size 32 stand about level with the
  // point.
  return `<text x="${x}" y="${round(y + 12)}" text-anchor="middle" ${LABEL_FONT} fill="${fill}">${text}</text>`;
}

function toUnits({ x, y }: PicturePoint, width: number, height: number): { x: number; y: number } {
  const toUnit = (value: string, size: number): number =>
    round(value.includes('%') ? (parseFloat(value) / 100) * size : parseFloat(value));
  return { x: toUnit(x, width), y: toUnit(y, height) };
}

/**
 * Three decimals are enough for drawing and cut off the long tails of binary fractions.
 */
function round(value: number): number {
  return Math.round(value * 1000) / 1000;
}

// Pages insert the picture as trusted markup, and colours and labels come from the teams' own data.
function escapeMarkup(text: string): string {
  // One pass over the text, so the ampersands it writes aren't escaped again: "<" becomes "&#60;".
  // Single quotes stay as they are, so attributes that take the result need double quotes.
  return String(text).replace(/[&<>"]/g, (sign) => `&#${sign.charCodeAt(0)};`);
}
