/** "GK SHOOTING" is Gk Shooting, "7M GOAL" 7m Goal, "PÉRDIDAS DE BALÓN" Pérdidas De Balón. */
export function toTitleCase(text: string): string {
  return text.toLowerCase().replace(/(?<![\p{L}\p{N}_])\p{L}/gu, (letter) => letter.toUpperCase());
}

/** "% EFFICIENCY" is EFFICIENCY. */
export function stripPercentSigns(text: string): string {
  return text.replaceAll('%', '').trimStart();
}
