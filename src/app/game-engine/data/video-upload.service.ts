import { HttpClient, type HttpErrorResponse, type HttpEvent, HttpEventType, HttpResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, defer, filter, firstValueFrom, type Observable, retry, tap, throwError, timer } from 'rxjs';
import { SessionService } from '../../accounts/session.service';
import { ExternalAccountEquipoService } from '../../api/external-account-equipo.service';
import type { FilePartsConfirmDto, FilePropsDto } from '../../api/model/game.model';
import { Logger } from '../../core/logger';

export interface VideoUploadEntry {
  gameId: number;
  status: 'uploading' | 'persisting' | 'done' | 'error';
  /** From 0 to 1 while uploading, 100 in every other state. */
  progress: number;
  /** -1 while nobody knows. */
  remainingSecsEstimate: number;
}

export interface VideoUploads {
  uploads: ReadonlyMap<number, VideoUploadEntry>;
  /** Mean progress of the running uploads, 100 when there is none. */
  progress: number;
}

export const PART_SIZE = 4_831_838_208;
/** The storage needs a moment before it takes the parts of a new upload. */
const STORAGE_DELAY = 4_000;
const DONE_DURATION = 5_000;
const RETRY_DELAY = 5_000;
const CONFIRM_REPEATS = 10;
/** What comes from the browser, or from a proxy before the back end, when that hasn't answered. */
const NO_ANSWER = [0, 502, 503, 504];

/** Neither a credential nor the cache worker may get between a part and the storage. */
const STORAGE_HEADERS = { 'prevent-auth': 'true', 'ngsw-bypass': 'true' };

/** With the page goes the upload, an hour of it perhaps. Browsers ask in words of their own. */
function askBeforeLeaving(event: BeforeUnloadEvent): void {
  event.preventDefault();
  event.returnValue = true; // Chrome before 119
}

/** The back end may take minutes over a long video. Safari waits for one only, and a network may be gone for a moment. */
function waitForAnswer(error: HttpErrorResponse): Observable<unknown> {
  return NO_ANSWER.includes(error.status) ? timer(RETRY_DELAY) : throwError(() => error);
}

type Part = FilePartsConfirmDto['parts'][number];
type Show = (status: VideoUploadEntry['status'], progress: number) => void;

/** Sends game videos in large parts straight to the object storage. */
@Injectable({ providedIn: 'root' })
export class VideoUpload {
  private readonly api = inject(ExternalAccountEquipoService);
  private readonly http = inject(HttpClient);
  private readonly sessionService = inject(SessionService);
  private readonly logger = inject(Logger);
  /** The latest upload of each game. An earlier one ends: it must not replace its video later. */
  private readonly latest = new Map<number, symbol>();

  readonly videoUpload$ = new BehaviorSubject<VideoUploads>({ uploads: new Map(), progress: 100 });

  /** Ends once the back end has confirmed the whole video. */
  async videoUpload(gameId: number, file: File): Promise<void> {
    const upload = Symbol();
    this.latest.set(gameId, upload);
    const isLatest = () => this.latest.get(gameId) === upload;
    const { session } = this.sessionService;
    const assertWanted = () => {
      // The next user has no right to this upload: a refusal would throw him out of his page.
      this.sessionService.assertSession(session);
      if (!isLatest()) throw new Error('This video is not wanted any more, or another part of it has failed');
    };
    const show: Show = (status, progress) => {
      if (isLatest()) this.showEntry(gameId, status, progress);
    };
    show('uploading', 0);
    try {
      await this.sendVideo(gameId, file, show, assertWanted);
    } catch (error) {
      this.logger.error('GameDataService.videoUpload', error);
      show('error', 100);
      // Ends the other parts, too: the failure must stay in sight.
      if (isLatest()) this.latest.delete(gameId);
      throw error;
    }
    show('done', 100);
    setTimeout(() => {
      if (isLatest()) this.removeEntry(gameId);
    }, DONE_DURATION);
  }

  /** The video is none for this game after all. */
  endVideoUpload(gameId: number): void {
    this.latest.delete(gameId);
    this.removeEntry(gameId);
  }

  private async sendVideo(gameId: number, file: File, show: Show, assertWanted: () => void): Promise<void> {
    const ask = <Answer>(request: Observable<Answer>, repeats = 0): Promise<Answer> => {
      const question = defer(() => {
        assertWanted();
        return request;
      });
      return firstValueFrom(question.pipe(retry({ count: repeats, delay: waitForAnswer })));
    };
    const [uid, aid] = await this.sessionService.requestOwner();
    const fileProps: FilePropsDto = { fileName: file.name, mimetype: file.type, size: file.size };
    const { videoUploadId: uploadId } = await ask(
      this.api.accountEquipoHandlerControllerStartUploadGameVideo(uid, aid, gameId, fileProps),
    );
    await new Promise((resolve) => setTimeout(resolve, STORAGE_DELAY));

    const parts: Part[] = [];
    const sendings: Promise<unknown>[] = [];
    const partCount = Math.max(1, Math.ceil(file.size / PART_SIZE));
    for (let PartNumber = 1; PartNumber <= partCount; PartNumber++) {
      const { videoUploadUrl } = await ask(
        this.api.accountEquipoHandlerControllerUploadGameVideo(uid, aid, gameId, uploadId, PartNumber, fileProps),
      );
      const content = file.slice((PartNumber - 1) * PART_SIZE, PartNumber * PART_SIZE);
      const sending = this.sendPart(videoUploadUrl, content, show, assertWanted).then((ETag) =>
        parts.push({ ETag, PartNumber }),
      );
      // Its failure is met below, when the other addresses are there.
      sending.catch(() => undefined);
      sendings.push(sending);
    }
    await Promise.all(sendings);
    await ask(
      this.api.accountEquipoHandlerControllerUploadGameVideoConfirm(uid, aid, gameId, { uploadId, parts }),
      CONFIRM_REPEATS,
    );
  }

  /** Resolves with the storage's tag of the part. */
  private async sendPart(address: string, content: Blob, show: Show, assertWanted: () => void): Promise<string> {
    const events = this.http.put(address, content, {
      headers: STORAGE_HEADERS,
      observe: 'events',
      reportProgress: true,
      responseType: 'text',
    });
    const isAnswer = (event: HttpEvent<string>) => event instanceof HttpResponse;
    const { headers } = await firstValueFrom(
      events.pipe(
        tap((event) => {
          assertWanted();
          if (event.type === HttpEventType.UploadProgress) show('uploading', event.loaded / (content.size || 1));
        }),
        filter(isAnswer as (event: HttpEvent<string>) => event is HttpResponse<string>),
      ),
    );
    show('persisting', 100);
    const tag = headers.get('ETag')?.replace(/[|&;$%@"<>()+,]/g, '');
    if (!tag) throw new Error('The storage has not confirmed a part of the video');
    return tag;
  }

  private showEntry(gameId: number, status: VideoUploadEntry['status'], progress: number): void {
    const remainingSecsEstimate = status === 'done' || status === 'error' ? 0 : -1;
    const { uploads } = this.videoUpload$.value;
    this.publish(new Map(uploads).set(gameId, { gameId, status, progress, remainingSecsEstimate }));
  }

  private removeEntry(gameId: number): void {
    const uploads = new Map(this.videoUpload$.value.uploads);
    uploads.delete(gameId);
    this.publish(uploads);
  }

  private publish(uploads: ReadonlyMap<number, VideoUploadEntry>): void {
    const running = [...uploads.values()].filter(({ status }) => status === 'uploading');
    const isBusy = [...uploads.values()].some(({ status }) => status === 'uploading' || status === 'persisting');
    if (isBusy) window.addEventListener('beforeunload', askBeforeLeaving);
    else window.removeEventListener('beforeunload', askBeforeLeaving);
    const total = running.reduce((sum, { progress }) => sum + progress, 0);
    this.videoUpload$.next({ uploads, progress: running.length ? total / running.length : 100 });
  }
}
