import { firstValueFrom, type BehaviorSubject } from 'rxjs';
import type { SessionService, TeamAccountRequest } from '../../accounts/session.service';
import type { CoreService } from '../../core/core.service';

export interface RequestOptions {
  /** Shows "Please wait..." until the answer is there. */
  showOverlay?: boolean;
  /** Asks for another team account than the selected one. */
  accountEquipoId?: number | null;
}

/** Sends requests of the signed-in user for a team account. */
export class TeamAccountRequests {
  /** What each stream was last asked to show. */
  private readonly questions = new Map<object, symbol>();

  constructor(
    private readonly core: CoreService,
    private readonly sessionService: SessionService,
  ) {}

  async send<Answer>(
    request: TeamAccountRequest<Answer>,
    { showOverlay = false, accountEquipoId }: RequestOptions = {},
  ): Promise<Answer> {
    const { loadingService } = this.core;
    if (showOverlay) await loadingService.present();
    try {
      const [uid, aid] = await this.sessionService.requestOwner(accountEquipoId ?? undefined);
      return await firstValueFrom(request(uid, aid));
    } finally {
      if (showOverlay) await loadingService.dismiss();
    }
  }

  /**
   * Shows what the answer brings, or `fallback` after a failure, if one is given. A late answer shows nothing: neither
   * under another user or team account, nor once the stream was asked for something else.
   */
  async show<Answer, Shown>(
    stream$: BehaviorSubject<Shown>,
    request: TeamAccountRequest<Answer>,
    toShown: (answer: Answer) => Shown,
    options: RequestOptions & { fallback?: Shown } = {},
  ): Promise<Answer> {
    const question = Symbol();
    this.questions.set(stream$, question);
    const { session } = this.sessionService;
    const [, selectedId] = await this.sessionService.requestOwner();
    const isWanted = () =>
      this.questions.get(stream$) === question &&
      session === this.sessionService.session &&
      this.sessionService.isSelected(selectedId);
    try {
      const answer = await this.send(request, options);
      if (isWanted()) stream$.next(toShown(answer));
      return answer;
    } catch (error) {
      if ('fallback' in options && isWanted()) stream$.next(options.fallback as Shown);
      throw error;
    }
  }
}
