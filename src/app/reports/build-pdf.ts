import type { PdfDocument } from './pdf-document.model';

type Answer = { data: string; error?: undefined } | { data?: undefined; error: unknown };

/**
 * Makes one document. It takes seconds on a tablet, so a worker does it: game clock and taps go on. The worker gets ready
 * while the document's figures are still being read.
 */
export class PdfBuilder {
  private readonly worker = new Worker(new URL('./pdf.worker', import.meta.url), { type: 'module' });
  private readonly answer = new Promise<string>((resolve, reject) => {
    this.worker.onmessage = ({ data: { data, error } }: MessageEvent<Answer>) =>
      data === undefined ? reject(error) : resolve(data);
    this.worker.onerror = ({ message }) => reject(new Error(`The builder of the reports fails: ${message}`));
  });

  constructor() {
    this.answer.catch(() => undefined); // told to whoever builds
  }

  /** The document in base64. */
  build(document: PdfDocument): Promise<string> {
    this.worker.postMessage(document);
    return this.answer;
  }

  stop(): void {
    this.worker.terminate();
  }
}
