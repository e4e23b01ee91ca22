/*
 * Runs `openReport` against a fake page whose overlay, view, viewer and notices write their coming
 * and going into one list, which the tests then compare. A test opens a report, waits until the
 * view is there, and then hands it a document or closes it. `openReport` keeps its "is opening"
 * flag for the whole module, so an opening has to end before the next test starts, or that test's
 * call would do nothing.
 */
import type { Injector } from '@angular/core';
import log from 'loglevel';
import { fakeCore } from '../core/core.fixture';
import { openReport } from './open-report';
import type { PdfDocument } from './pdf-document.model';
import { ReportView, ToldFailure } from './report-view';

class View extends ReportView {
  createPDFReport = (): Promise<PdfDocument> => Promise.reject();
}

const injector = { get: () => ({ ensurePdfJsHasBeenLoaded: async () => true }) } as unknown as Injector;

/** Overlay, hidden view, viewer and notices, in the order in which they come and go. */
function startPage() {
  const log: string[] = [];
  const closers: (() => void)[] = [];
  const overlayOf = (name: string) => {
    // The promise runs its callback at once, so `close` is set before anybody can call it.
    let close!: () => void;
    const closed = new Promise<object>((resolve) => (close = () => resolve({})));
    const leave = () => void (log.push(`${name} closed`), close());
    closers.push(leave);
    return {
      present: async () => void log.push(name),
      // `openReport` dismisses the view even if the user has closed it already; the check keeps
      // that from being logged twice.
      dismiss: async () => !log.includes(`${name} closed`) && leave(),
      onDidDismiss: () => closed,
    };
  };
  let made!: ReportView['made'];
  const core = fakeCore({
    trans: { instant: (key: string) => key },
    loadingCtrl: { create: async () => overlayOf('overlay') },
    modalCtrl: {
      create: async ({ componentProps }: { componentProps: { made?: ReportView['made']; fileName?: string } }) => {
        // Only the hidden view is given `made`; the viewer comes without it, and that tells the
        // two apart.
        if (componentProps.made) made = componentProps.made;
        return overlayOf(componentProps.made ? 'view' : `viewer of ${componentProps.fileName}`);
      },
    },
    toastCtrl: {
      create: async ({ message }: { message: string }) => ({ present: () => log.push(message), remove() {} }),
    },
  });
  const open = (prepare = async () => ({ component: View, inputs: () => ({}) })) => openReport(core, prepare);
  // The overlay is created first and the view second, so index 1 is the view. Both functions look
  // up their target when called, as neither exists yet.
  return { log, open, leave: () => closers[1](), make: (document: Promise<PdfDocument>) => made(document, injector) };
}

const document = Promise.resolve({ fileName: 'Alba vs Costa' } as PdfDocument);

describe('openReport', () => {
  beforeEach(() => {
    vi.spyOn(log, 'error').mockReturnValue();
    vi.stubGlobal(
      'Worker',
      class {
        onmessage?: (event: object) => void;
        /**
         * Answers during the call itself, so a build ends without a real worker.
         */
        postMessage = () => this.onmessage?.({ data: { data: 'JVBERi0=' } });
        terminate = () => undefined;
      },
    );
  });
  afterEach(() => vi.unstubAllGlobals());

  const failure = 'The report could not be made, please try it later!';
  // Functions, so that a rejected promise only comes into being when `make` takes it over, and
  // never counts as unhandled.
  it.each([
    ['is made', () => document, ['view closed', 'viewer of Alba vs Costa', 'overlay closed']],
    ['fails', () => Promise.reject(new Error('No figures')), ['view closed', failure, 'overlay closed']],
    ['fails, as the user knows', () => Promise.reject(new ToldFailure()), ['view closed', 'overlay closed']],
  ])('closes what it opened when a report %s', async (_, createPDFReport, then) => {
    const { log, open, make } = startPage();
    const opening = open();
    void open(); // a double tap
    await vi.waitFor(() => expect(log).toEqual(['overlay', 'view']));
    make(createPDFReport());
    await opening;
    // Sorted, because the notice isn't awaited and may come after the overlay has gone. Only the
    // closing of the view has a fixed place, checked below.
    expect(log.slice(2).sort()).toEqual([...then].sort());
    expect(log.at(2)).toBe('view closed');
  });

  it('gives up a report whose code gets no answer', async () => {
    vi.useFakeTimers();
    const { log, open } = startPage();
    const inputs = vi.fn(() => ({}));
    // The code comes after 40 seconds, 10 more than `openReport` waits.
    void open(() => new Promise((resolve) => setTimeout(() => resolve({ component: View, inputs }), 40_000)));
    await vi.advanceTimersByTimeAsync(30_000);
    const givenUp = ['overlay', 'overlay closed', failure];
    expect(log).toEqual(givenUp);
    await vi.advanceTimersByTimeAsync(10_000);
    vi.useRealTimers();
    expect(log).toEqual(givenUp);
    expect(inputs).not.toHaveBeenCalled(); // a game would be counted anew, in the place of the one that is open by now
  });

  it('shows no report to somebody who has left the page', async () => {
    const { log, open, make, leave } = startPage();
    const opening = open();
    await vi.waitFor(() => expect(log).toEqual(['overlay', 'view']));
    leave();
    await opening;
    // The document comes too late: the closed view has already decided the race, so no viewer may
    // follow.
    make(document);
    await document;
    expect(log.slice(2)).toEqual(['view closed', 'overlay closed']);
  });
});
