/*
 * Collects the streams of an action service by property name, so that a template can look one up
 * with a string. The map is built once in the constructor and only read afterwards.
 */
import type { Observable } from 'rxjs';
import type { Logger } from '../../core/logger';
import type { ActionButtons, ActionService } from '../action.service';

/**
 * Keys that begin with '_' and end with '$'.
 */
type StreamName = Extract<keyof ActionService, `_${string}$`>;

/** Which action buttons can be tapped, by the name of their group, for templates. */
export class ActionButtonsStateHelper {
  private readonly streams: Partial<Record<string, Observable<ActionButtons>>>;

  constructor(actionService: ActionService, logger: Logger) {
    // `Object.entries` sees own enumerable properties only, so a getter on the class would not be
    // found, nor a stream assigned later.
    this.streams = Object.fromEntries(Object.entries(actionService).filter(([name]) => name.includes('$')));
    logger.debug('ActionButtonsStateHelper: ', Object.keys(this.streams));
  }

  /**
   * A known stream name gives a type without undefined; for any other string the caller has to
   * expect undefined.
   */
  getObservableByName(name: StreamName): Observable<ActionButtons>;
  getObservableByName(name: string): Observable<ActionButtons> | undefined;
  getObservableByName(name: string): Observable<ActionButtons> | undefined {
    return this.streams[name];
  }
}
