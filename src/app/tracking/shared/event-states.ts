import { concatMap, delay, type Observable, of, startWith } from 'rxjs';
import type { UiEventState } from '../../game-engine/ui-event.model';

/**
 * The states for the inputs of courts and panels. Two events may end one after the other without an opening between them;
 * an input hears only of changes, so another state follows each end, in a turn of its own.
 */
export function eventStates(uiEventState$: Observable<UiEventState>): Observable<UiEventState> {
  return uiEventState$.pipe(
    concatMap((state) =>
      state === 'EVENT_RESET' ? of<UiEventState>('INITIAL').pipe(delay(0), startWith(state)) : of(state),
    ),
  );
}
