import type { PdfDocument } from './pdf-document.model';

type Answer = { data: string; error?: undefined } | { data?: undefined; error: unknown };

/** Makes the document in base64. It takes seconds on a tablet, so a worker does it: game clock and taps go on. */
export async function buildPdf(document: PdfDocument): Promise<string> {
  const worker = new Worker(new URL('./pdf.worker', import.meta.url), { type: 'module' });
  try {
    return await new Promise((resolve, reject) => {
      worker.onmessage = ({ data: { data, error } }: MessageEvent<Answer>) =>
        data === undefined ? reject(error) : resolve(data);
      worker.onerror = ({ message }) => reject(new Error(`The builder of the reports fails: ${message}`));
      worker.postMessage(document);
    });
  } finally {
    worker.terminate();
  }
}
