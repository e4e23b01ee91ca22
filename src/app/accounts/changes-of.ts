import { distinctUntilChanged, filter, map, type Observable } from 'rxjs';

/** Another user or team account, not the same one with news. */
export function changesOf(record$: Observable<{ id: number } | null>): Observable<number> {
  return record$.pipe(
    filter((record) => record !== null),
    map(({ id }) => id),
    distinctUntilChanged(),
  );
}
