/** Composing a key costs more than counting it, so each is composed once and kept. */
function keyJoiner<Separator extends string>(separator: Separator) {
  const joined = new Map<string, Map<string, string>>();
  return <First extends string, Second extends string>(first: First, second: Second) => {
    let keys = joined.get(first);
    if (!keys) joined.set(first, (keys = new Map()));
    let key = keys.get(second);
    if (!key) keys.set(second, (key = first + separator + second));
    return key as `${First}${Separator}${Second}`;
  };
}

/** "GOAL-FAST_BREAK" */
export const joinKey = keyJoiner('-');
/** "AGAINST_5:1" */
export const joinName = keyJoiner('_');

/** For a word inside a figure's name. */
export function capitalized<Text extends string>(text: Text): Capitalize<Text> {
  return (text.charAt(0).toUpperCase() + text.slice(1)) as Capitalize<Text>;
}
