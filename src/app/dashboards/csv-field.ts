/** A value for a file of comma-separated values. The export itself quotes nothing. */
export function csvField<Value>(value: Value): Value | string {
  return typeof value === 'string' && /[",\r\n]/.test(value) ? `"${value.replaceAll('"', '""')}"` : value;
}
