import { firstValueFrom, type BehaviorSubject } from 'rxjs';
import type { SessionService, TeamAccountRequest } from '../../accounts/session.service';
import type { CoreService } from '../../core/core.service';

export interface RequestOptions {
  /** Shows "Please wait..." until the answer is there. */
  showOverlay?: boolean;
  /** Asks for another team account than the selected one. */
  accountEquipoId?: number | null;
}

interface ShowOptions<Shown> extends RequestOptions {
  /** What the stream shows after a failure. Without it, it stays as it is. */
  fallback?: Shown;
  /** What is asked for. Asked for again and again, it shows each answer, unless a later one is there already. */
  subject?: number | symbol;
}

/** Sends requests of the signed-in user for a team account. */
export class TeamAccountRequests {
  /** What each stream was last asked to show, and the number of the request that it shows. */
  private readonly asked = new Map<object, { subject: number | symbol; shown: number }>();
  private lastRequest = 0;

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
    options: ShowOptions<Shown> = {},
  ): Promise<Answer> {
    const number = ++this.lastRequest;
    const { subject = Symbol() } = options;
    const before = this.asked.get(stream$);
    const asked = before?.subject === subject ? before : { subject, shown: 0 };
    this.asked.set(stream$, asked);
    const { session } = this.sessionService;
    const [, selectedId] = await this.sessionService.requestOwner();
    const isWanted = () =>
      this.asked.get(stream$) === asked &&
      number > asked.shown &&
      session === this.sessionService.session &&
      this.sessionService.isSelected(selectedId);
    try {
      const answer = await this.send(request, options);
      if (isWanted()) {
        asked.shown = number;
        stream$.next(toShown(answer));
      }
      return answer;
    } catch (error) {
      if ('fallback' in options && isWanted()) stream$.next(options.fallback as Shown);
      throw error;
    }
  }
}
