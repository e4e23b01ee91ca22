/** What fits on a player's button: "Francisco José" is "Franc". */
export function shortPlayerName(name: string): string {
  return name.trim().split(' ')[0].slice(0, 5);
}
