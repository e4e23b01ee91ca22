import { Injectable } from '@angular/core';
import log from 'loglevel';
import { environment } from '../../environments/environment';

/** The app's log. Messages begin with the class and method name; tokens and passwords never go in. */
@Injectable({ providedIn: 'root' })
export class Logger {
  constructor() {
    log.setLevel(environment.production ? 'warn' : 'debug', false);
  }

  /** Ask before preparing a costly debug entry. */
  get isDebugOn(): boolean {
    return log.getLevel() <= log.levels.DEBUG;
  }

  debug(message: string, ...details: unknown[]): void {
    log.debug(message, ...details);
  }

  info(message: string, ...details: unknown[]): void {
    log.info(message, ...details);
  }

  warn(message: string, ...details: unknown[]): void {
    log.warn(message, ...details);
  }

  error(message: string, ...details: unknown[]): void {
    log.error(message, ...details);
  }
}
