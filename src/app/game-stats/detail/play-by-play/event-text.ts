/** A code such as "7M_PROVOKE_SUSPENSION" in words. */
export function eventText(code: string): string {
  return code.replaceAll('_', ' ');
}
