import { withoutFormula } from '../core/without-formula';
import { saveFile } from '../game-engine/csv-download.service';

/** One line with the names of the first record's members, then one for each record, its values written as JSON. */
export function adminCsvBlock(records: readonly object[]): string {
  const names = Object.keys(records[0]);
  const lines = records.map((record) =>
    names.map((name) => field((record as Record<string, unknown>)[name])).join(','),
  );
  return [names.join(','), ...lines].join('\r\n');
}

export function saveAdminCsv(name: string, ...blocks: (readonly object[])[]): void {
  saveFile(blocks.map(adminCsvBlock).join('\r\n'), 'text/csv', name);
}

/** Nothing for a member that the record lacks. */
function field(value: unknown): string {
  const text = JSON.stringify(value, (_name, own: unknown) => withoutFormula(own === null ? '' : own)) as
    string | undefined;
  return text ?? '';
}
