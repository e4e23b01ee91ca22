/** A code such as "7M_PROVOKE_SUSPENSION" in words. */
export function removeUnderscore(code: string): string {
  return code.replaceAll('_', ' ');
}
