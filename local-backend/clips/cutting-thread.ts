import { once } from 'node:events';
import { Worker } from 'node:worker_threads';
import type { ClipInterval } from '../../src/app/stats-library/clip-interval';
import { Refusal } from '../refusal';

/** Paths of the video and of the new file, which is on the disk in the end, and the seconds that it shows. */
interface Piece extends ClipInterval {
  video: string;
  target: string;
}

/** A cut takes a fraction of a second. */
const LIMIT = 30_000;

/**
 * Cuts videos one after the other, while everybody else gets answers. A damaged or hostile file may list millions of
 * pictures: it costs the thread, and isn't touched again.
 */
export class CuttingThread {
  private worker?: Worker;
  private last: Promise<unknown> = Promise.resolve();
  private readonly hopeless = new Set<string>();

  constructor(private readonly limit = LIMIT) {}

  cut(piece: Piece): Promise<void> {
    const done = this.last.then(() => this.run(piece));
    this.last = done.catch(() => undefined);
    return done;
  }

  async stop(): Promise<void> {
    await this.worker?.terminate();
  }

  private async run(piece: Piece): Promise<void> {
    if (this.hopeless.has(piece.video)) throw new Refusal(409, "This video can't be cut.");
    const worker = (this.worker ??= this.start());
    worker.postMessage(piece);
    const signal = AbortSignal.timeout(this.limit);
    const [failure] = await once(worker, 'message', { signal }).catch(async (cause) => {
      this.hopeless.add(piece.video);
      this.worker = undefined;
      await worker.terminate();
      throw new Error(`${piece.video} keeps the thread that cuts it busy`, { cause });
    });
    if (failure) throw new Error(`${piece.video}: ${failure}`);
  }

  private start(): Worker {
    const worker = new Worker(new URL('cut.mjs', import.meta.url), {
      execArgv: [],
      resourceLimits: { maxOldGenerationSizeMb: 512 },
    });
    // Also when nobody waits for it: else it would end the back end.
    worker.on('error', () => (this.worker = undefined));
    worker.unref();
    return worker;
  }
}
