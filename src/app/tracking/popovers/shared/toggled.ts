/** The choice after a tap: what is tapped, or nothing when it was chosen already. */
export function toggled<Value>(chosen: Value | undefined, tapped: Value): Value | undefined {
  return tapped === chosen ? undefined : tapped;
}
