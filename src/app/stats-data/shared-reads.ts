import type { ToastOptions } from '@ionic/angular';
import { firstValueFrom, type Observable } from 'rxjs';
import type { CoreService } from '../core/core.service';
import { handleHttpError } from '../core/feedback/request-steps';
import type { Logger } from '../core/logger';
import type { SharedAnswer } from './shared-answer';

export type Id = number | string;
type Whom = [uid: string, aid: number];
type Answers = readonly Pick<SharedAnswer<unknown>, 'claim' | 'clear' | 'isEmbedded'>[];

/** The user id when nobody is signed in. */
export const STRANGER = '-1';

/** What a call is about. */
interface Subject {
  operation: string;
  /** Whose figures are asked for, and over which games: see `ownerOf`. */
  owner?: string;
  /** A team account in place of the selected one. */
  aeOverride?: Id | null;
  /** Opens an embedded dashboard to everybody. */
  iframeToken?: string | null;
}

/** Keeps apart the calls of pages that read the same answers. */
export class SharedReads {
  private calls = 0;
  /** The last call for another user or team account than the present one. */
  private lastFormerCall = 0;
  private isFailureShown = false;

  constructor(
    readonly core: CoreService,
    readonly logger: Logger,
  ) {}

  begin(subject: Subject): SharedRead {
    return new SharedRead(this, ++this.calls, subject);
  }

  /** What earlier calls bring isn't shown any more. */
  reset(...answers: Answers): void {
    const call = ++this.calls;
    for (const answer$ of answers) {
      answer$.claim(call);
      answer$.clear();
    }
  }

  /** Nothing of one user or team account may stay for the next. */
  startAnew(answers: Answers): void {
    this.lastFormerCall = this.calls;
    this.reset(...answers.filter(({ isEmbedded }) => !isEmbedded));
  }

  isFormerCall(call: number): boolean {
    return call <= this.lastFormerCall;
  }

  tellFailure(error: unknown): void {
    if (this.isFailureShown) return;
    this.isFailureShown = true;
    const forget = () => void (this.isFailureShown = false);
    const { toastCtrl, loadingService, trans } = this.core;
    const create = async (options?: ToastOptions) => {
      const toast = await toastCtrl.create(options);
      void toast.onDidDismiss().then(forget);
      return toast;
    };
    const text = trans.instant('The statistics could not be read');
    firstValueFrom(handleHttpError({ create }, loadingService, text, false)(error)).catch(forget);
  }
}

/** One call: for whom it asks the back end, and what becomes of the answers. */
export class SharedRead {
  private readonly session: number;
  private readonly isForOtherTeamAccount: boolean;
  private readonly whom: Promise<Whom>;

  constructor(
    private readonly reads: SharedReads,
    private readonly call: number,
    private readonly subject: Subject,
  ) {
    this.session = reads.core.sessionService.session;
    this.isForOtherTeamAccount = subject.aeOverride != null;
    this.whom = this.findOutForWhom();
  }

  /** Works once it is known for whom. Many callers read only the streams: a failure they don't wait for is no error. */
  run<Result>(work: (...whom: Whom) => Promise<Result> | Result): Promise<Result> {
    const result = this.whom.then((whom) => work(...whom));
    result.catch(() => undefined);
    return result;
  }

  /** From now on, answers to earlier calls aren't shown there. */
  claim(answer$: Pick<SharedAnswer<unknown>, 'claim'>): void {
    answer$.claim(this.call, this.isForOtherTeamAccount);
  }

  /** Whoever asks gets his answer, unless the user or the team account has changed: then it is for somebody else. */
  async answerTo<Answer>(request: Observable<Answer>, logText?: string, isLoggedWhole = false): Promise<Answer> {
    const answer = await firstValueFrom(request);
    this.assertPresent();
    if (logText) this.reads.logger.debug(this.logEntry(logText), ...(isLoggedWhole ? [answer] : []));
    return answer;
  }

  /** False once a later call has asked for the same. */
  isLatest(answer$: Pick<SharedAnswer<unknown>, 'isWantedBy'>): boolean {
    return answer$.isWantedBy(this.call);
  }

  show<Answer>(answer$: SharedAnswer<Answer>, answer: Answer): void {
    if (this.isLatest(answer$)) answer$.show(answer, this.subject.owner);
  }

  /**
   * Reads figures and shows them. Until then, and after a failure, those of others or over other games aren't shown
   * either. A failure is told to the user, and to whoever waits for them.
   */
  figures<Shown, Answer extends Shown>(
    answer$: SharedAnswer<Shown>,
    request: (...whom: Whom) => Observable<Answer>,
    logText?: string,
    isLoggedWhole = false,
  ): Promise<Answer> {
    this.claim(answer$);
    if (this.isLatest(answer$)) answer$.clearUnlessOwnedBy(this.subject.owner);
    const figures = this.run(async (...whom) => {
      const answer = await this.answerTo(request(...whom), logText, isLoggedWhole);
      this.show(answer$, answer);
      return answer;
    });
    figures.catch((error: unknown) => {
      if (!this.isPresent) return;
      this.reads.logger.error(this.logEntry('error reading statistics!'), error);
      if (!this.subject.iframeToken) this.reads.tellFailure(error);
    });
    return figures;
  }

  private async findOutForWhom(): Promise<Whom> {
    const { storageService, accountEquipoService } = this.reads.core;
    const claims = await storageService.getAccessTokenAsObject();
    this.assertPresent();
    // The client refuses a request without a team account.
    const aid = this.subject.aeOverride ?? accountEquipoService.selectedAccountEquipo$.value?.id;
    return [String(claims?.sub ?? STRANGER), aid as number];
  }

  private get isPresent(): boolean {
    if (this.isForOtherTeamAccount) return true;
    return this.session === this.reads.core.sessionService.session && !this.reads.isFormerCall(this.call);
  }

  private assertPresent(): void {
    if (!this.isPresent) throw new Error('The user or the team account has changed meanwhile');
  }

  private logEntry(text: string): string {
    return `DashboardsService.${this.subject.operation}() - ${text}`;
  }
}
