import { HttpErrorResponse } from '@angular/common/http';
import type { CoreService } from '../core/core.service';
import { showIconToast } from '../core/feedback/toasts';

/** Counts the answers that are on their way. */
export class Reads {
  private count = 0;

  get areUnderWay(): boolean {
    return this.count > 0;
  }

  /** Whoever doesn't wait for the answer needn't care for a failure. */
  add<Answer>(answer: Promise<Answer>): Promise<Answer> {
    const end = () => void this.count--;
    this.count++;
    answer.then(end, end);
    return answer;
  }
}

/** An error that isn't one of a request tells that the team account has changed meanwhile: nobody waits any more. */
export function tellFailure({ toastCtrl, trans }: CoreService, error?: unknown): void {
  if (error && !(error instanceof HttpErrorResponse)) return;
  void showIconToast(toastCtrl, 'danger', trans.instant('The statistics could not be read'), 5_000);
}
