const twoDigits = (value: number) => String(Math.trunc(value)).padStart(2, '0');

/** 65 seconds are 01:05. Minutes go on above 59. */
export function formatMinutesSeconds(seconds: number): string {
  return `${twoDigits(seconds / 60)}:${twoDigits(seconds % 60)}`;
}

/** From one second of a game to another, as hours, minutes and seconds. */
export function formatClockDuration(startSeconds: number, endSeconds: number): string {
  const duration = Math.max(0, Math.round(endSeconds) - Math.round(startSeconds));
  return `${twoDigits(duration / 3600)}:${formatMinutesSeconds(duration % 3600)}`;
}
