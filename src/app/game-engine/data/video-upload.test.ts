/*
 * Takes a game's video through its upload against mocked back end and storage, under a fake clock.
 * `start` builds the service with stubs, and the tests then answer its requests step by step: the
 * start of the upload, an address for each part, the PUTs of the parts, and the confirmation with
 * their tags. After an answer the pending promises must run, which `settle` or a timer step does,
 * before the next request can be expected.
 */
import { HttpEventType, HttpHeaders, provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { SessionService } from '../../accounts/session.service';
import { Logger } from '../../core/logger';
import { PART_SIZE, VideoUpload } from './video-upload.service';

/**
 * The service waits this long after the answer to start-upload before it asks for the first
 * address. The first test checks this to the millisecond, so both values have to change together.
 */
const START_DELAY = 4_000;

describe('VideoUpload', () => {
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  let isSignedOut: boolean;
  // Reads the variable when it is called, so a sign-out in the middle of an upload is seen at the
  // service's next check.
  const assertSession = () => {
    if (isSignedOut) throw new Error('signed out');
  };

  /** Starts the upload of a file of this size. */
  async function start(size: number) {
    isSignedOut = false;
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        { provide: SessionService, useValue: { assertSession, requestOwner: async () => [7, 5] } },
        { provide: Logger, useValue: { error() {} } },
      ],
    });
    const http = TestBed.inject(HttpTestingController);
    const service = TestBed.inject(VideoUpload);
    // The tests look only at the size of a slice, so no bytes are allocated. With 2 * PART_SIZE +
    // 5 bytes the third slice starts at 2 * PART_SIZE and has the size 5.
    const slice = (from: number, to: number) => ({ size: Math.min(to, size) - from });
    const file = { name: 'final.mp4', type: 'video/mp4', size, slice } as unknown as File;
    const settle = () => vi.advanceTimersByTimeAsync(0);
    const answer = async (path: string, body: object | null) => {
      // `expectOne` throws unless exactly one open request matches, so a request sent twice fails
      // the test too.
      const request = http.expectOne(({ url }) => url.endsWith(path));
      request.flush(body);
      await settle();
      return request.request.body as unknown;
    };
    const entry = () => service.videoUpload$.value.uploads.get(3);
    /** Whether the browser asks before it closes the page. */
    const isKept = () => !window.dispatchEvent(new Event('beforeunload', { cancelable: true }));
    return { http, service, file, answer, settle, entry, isKept };
  }

  it.each([
    [0, [0]],
    [1_000, [1_000]],
    [PART_SIZE, [PART_SIZE]],
    [2 * PART_SIZE + 5, [PART_SIZE, PART_SIZE, 5]],
  ])('sends %d bytes in parts of %j', async (size, sizes) => {
    const { http, answer, entry, isKept, settle, service, file } = await start(size);
    const upload = service.videoUpload(3, file);
    await settle();
    await answer('/game/3/video/start-upload', { videoUploadId: 'u1' });
    await vi.advanceTimersByTimeAsync(START_DELAY - 1);
    http.expectNone(({ url }) => url.includes('/video/u1/'));
    await vi.advanceTimersByTimeAsync(1);
    for (const [index] of sizes.entries()) {
      await answer(`/game/3/video/u1/${index + 1}`, { videoUploadUrl: `/files/part${index + 1}` });
    }
    // The PUTs are open at the same time and can be answered in any order. An empty file still has
    // one part, of size 0.
    const parts = http.match(({ method }) => method === 'PUT');
    expect(parts.map(({ request }) => request.body.size)).toEqual(sizes);
    expect(parts[0].request.headers.get('prevent-auth')).toBe('true');
    // The last part arrives first.
    for (const [index, part] of [...parts.entries()].reverse()) {
      part.event({ type: HttpEventType.UploadProgress, loaded: 1, total: 2 });
      expect(entry()!.status).toBe('uploading');
      // The tag arrives in quotes, and the confirmation below lists it without them.
      part.flush('', { headers: new HttpHeaders({ ETag: `"tag${index + 1}"` }) });
    }
    await settle();
    expect([entry()!.status, isKept()]).toEqual(['persisting', true]);
    const confirmed = await answer('/game/3/video/confirm-upload', null);
    // The parts are listed in the order of their arrival: three of them come as 3, 2, 1.
    expect(confirmed).toEqual({
      uploadId: 'u1',
      parts: sizes.map((_, index) => ({ ETag: `tag${index + 1}`, PartNumber: index + 1 })).reverse(),
    });
    await upload;
    expect(entry()).toEqual({ gameId: 3, status: 'done', progress: 100, remainingSecsEstimate: 0 });
    expect(isKept()).toBe(false);
    // A finished upload has left the map after 5 seconds, while the overall progress stays at 100.
    await vi.advanceTimersByTimeAsync(5_000);
    expect(service.videoUpload$.value).toEqual({ uploads: new Map(), progress: 100 });
  });

  it('confirms again when no answer comes, but not after a refusal', async () => {
    const { http, answer, settle, service, file } = await start(9);
    const upload = service.videoUpload(3, file);
    // The expectation is attached before the failure happens, since a rejection that nobody
    // handles would be reported as an error of its own.
    const failure = expect(upload).rejects.toMatchObject({ status: 400 });
    await settle();
    await answer('/game/3/video/start-upload', { videoUploadId: 'u1' });
    await vi.advanceTimersByTimeAsync(START_DELAY);
    await answer('/game/3/video/u1/1', { videoUploadUrl: '/files/part1' });
    http.expectOne(({ method }) => method === 'PUT').flush('', { headers: new HttpHeaders({ ETag: 'tag' }) });
    await settle();
    const confirmation = () => http.expectOne(({ url }) => url.endsWith('/confirm-upload'));
    // A broken connection and a 504 both leave open whether the confirmation has arrived, so it is
    // sent again after 5 seconds. The 400 is a clear answer and ends the upload.
    confirmation().error(new ProgressEvent('error'));
    await vi.advanceTimersByTimeAsync(5_000);
    confirmation().flush(null, { status: 504, statusText: 'Gateway Timeout' });
    await vi.advanceTimersByTimeAsync(5_000);
    confirmation().flush(null, { status: 400, statusText: 'Bad Request' });
    await failure;
    http.verify();
  });

  it.each(['addresses', 'confirmation'])('asks for no %s once the user has signed out', async (rest) => {
    const { http, answer, settle, service, file } = await start(9);
    const upload = service.videoUpload(3, file);
    const failure = expect(upload).rejects.toThrow('signed out');
    await settle();
    await answer('/game/3/video/start-upload', { videoUploadId: 'u1' });
    // For 'addresses' the session ends during the wait after the start. For 'confirmation' it ends
    // while the PUT is open, which still gets its answer; `verify` then shows that no further
    // request followed.
    isSignedOut = rest === 'addresses';
    await vi.advanceTimersByTimeAsync(START_DELAY);
    if (rest === 'confirmation') {
      await answer('/game/3/video/u1/1', { videoUploadUrl: '/files/part1' });
      isSignedOut = true;
      http.expectOne(({ method }) => method === 'PUT').flush('', { headers: new HttpHeaders({ ETag: 'tag' }) });
    }
    await failure;
    http.verify();
  });

  it.each([
    ['another one is chosen', 'uploading', (service: VideoUpload, file: File) => void service.videoUpload(3, file)],
    ['it is not wanted any more', undefined, (service: VideoUpload) => service.endVideoUpload(3)],
    ['its user has signed out', 'error', () => void (isSignedOut = true)],
  ])('ends the upload of a video once %s', async (_reason, status, change) => {
    const { http, answer, entry, isKept, settle, service, file } = await start(9);
    const wrong = expect(service.videoUpload(3, file)).rejects.toThrow(/not wanted any more|signed out/);
    await settle();
    await answer('/game/3/video/start-upload', { videoUploadId: 'u1' });
    await vi.advanceTimersByTimeAsync(START_DELAY);
    await answer('/game/3/video/u1/1', { videoUploadUrl: '/files/part1' });
    change(service, file);
    const part = http.expectOne(({ method }) => method === 'PUT');
    // The change alone leaves the running PUT open. The service cancels it at the next progress
    // event, and a request cancelled earlier would refuse that event with an exception.
    part.event({ type: HttpEventType.UploadProgress, loaded: 1, total: 2 });
    expect(part.cancelled).toBe(true);
    await wrong;
    // In the first case the entry belongs to the newer upload of the same game, which also still
    // keeps the page open.
    expect([entry()?.status, isKept()]).toEqual([status, status === 'uploading']);
  });

  it('keeps a failure in sight until the next upload', async () => {
    const { http, answer, entry, settle, service, file } = await start(2 * PART_SIZE);
    const upload = service.videoUpload(3, file);
    const failure = expect(upload).rejects.toThrow('The storage has not confirmed');
    await settle();
    await answer('/game/3/video/start-upload', { videoUploadId: 'u1' });
    await vi.advanceTimersByTimeAsync(START_DELAY);
    await answer('/game/3/video/u1/1', { videoUploadUrl: '/files/part1' });
    await answer('/game/3/video/u1/2', { videoUploadUrl: '/files/part2' });
    const [first, second] = http.match(({ method }) => method === 'PUT');
    // An answer without an ETag doesn't count as stored, and one such part fails the whole upload.
    first.flush('');
    await failure;
    // Late progress of the other part must not turn the error back into 'uploading'.
    second.event({ type: HttpEventType.UploadProgress, loaded: 1, total: 2 });
    expect(entry()).toMatchObject({ status: 'error', progress: 100 });
    // The new entry is there as soon as the call returns, before anything is awaited.
    void service.videoUpload(3, file);
    expect(entry()).toMatchObject({ status: 'uploading', progress: 0 });
  });
});
