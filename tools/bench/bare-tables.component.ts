import { Component, Input } from '@angular/core';

/** The texts of a table, line by line. */
type Table = string[][];

/** The rows that a page of the app shows in its tables, as nothing but HTML. */
@Component({
  selector: 'app-bare-tables',
  template: `
    @for (table of tables; track $index) {
      <table>
        @for (line of table; track $index) {
          <tr>
            @for (cell of line; track $index) {
              <td>{{ cell }}</td>
            }
          </tr>
        }
      </table>
    }
  `,
})
export class BareTablesComponent {
  @Input({ required: true }) tables: readonly Table[] = [];
}

export function readTables(): Table[] {
  return [...document.querySelectorAll<HTMLTableElement>('app-stats-table table')].map(({ rows }) =>
    [...rows].map(({ cells }) => [...cells].map((cell) => cell.innerText)),
  );
}

export const listOf = <Item>(length: number, make: (index: number) => Item): Item[] =>
  Array.from({ length }, (_, index) => make(index));
