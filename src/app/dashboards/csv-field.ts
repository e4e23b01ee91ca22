/** A value for a file of comma-separated values. The export itself quotes nothing. */
export function csvField<Value>(value: Value): Value | string {
  return typeof value === 'string' && /[",\r\n]/.test(value) ? quotedCsvField(value) : value;
}

/** For a column whose values are quoted throughout. */
export const quotedCsvField = (text: string): string => `"${text.replaceAll('"', '""')}"`;
