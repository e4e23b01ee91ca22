import { open, rename, rm, stat } from 'node:fs/promises';
import { type ClipInterval, clipInterval, isInVideo, videoSeconds } from '../../src/app/stats-library/clip-interval';
import type { Database } from '../database';
import type { StoredRecord } from '../games/records';
import { type ObjectStorage, randomName } from '../object-storage';
import { CuttingThread } from './cutting-thread';

interface Clip extends ClipInterval {
  fileName: string;
  video: string;
}

/** An hour of video takes half a minute to write anew, and minutes where the machine is busy. */
const WHOLE_LIMIT = 10 * 60_000;

/** Gives the events of a game clips out of its video. Each is cut when somebody first asks for it. */
export class ClipCutter {
  private readonly cuts = new Map<string, Promise<void>>();
  private readonly thread = new CuttingThread();

  constructor(
    private readonly db: Database,
    private readonly storage: ObjectStorage,
  ) {}

  /** A clip whose interval has changed gets a new address. The old one keeps working, since copies may use it. */
  schedule(gameId: number): void {
    const game = this.db.get<{ hostedVideoUrl: string | null; videoSeconds: number | null }>(
      'SELECT hostedVideoUrl, videoSeconds FROM game WHERE id = ?',
      gameId,
    );
    if (!game?.hostedVideoUrl) return;
    const video = nameIn(game.hostedVideoUrl);
    const end = game.videoSeconds ?? Infinity;
    const records = this.db.all<StoredRecord>('SELECT * FROM playByPlay WHERE gameId = ? ORDER BY orderId', gameId);
    const secondOf = videoSeconds(records);
    for (const record of records) {
      const interval = clipInterval(record, secondOf);
      const clip = { video, from: interval.from, to: Math.min(interval.to, end) };
      const videoUrl = isInVideo(interval, end) ? this.addressOf(record, clip) : null;
      if (videoUrl !== record.videoUrl)
        this.db.run('UPDATE playByPlay SET videoUrl = ? WHERE id = ?', videoUrl, record.id);
    }
  }

  /** Resolves once the file is there, if it is a clip; cut once for all who wait. */
  async provide(fileName: string): Promise<void> {
    const clip = this.db.get<Clip>('SELECT * FROM clip WHERE fileName = ?', fileName);
    if (!clip || (await this.isStored(fileName))) return;
    const cut = this.cuts.get(fileName) ?? this.cut(clip);
    this.cuts.set(fileName, cut);
    await cut.finally(() => this.cuts.delete(fileName));
  }

  /**
   * Some programs record in fragments, each with a list of its own pictures. Browsers read all those lists before they show
   * anything, which takes minutes for a game. So the video gets a single one.
   */
  async joinFragments(video: string): Promise<void> {
    if (!(await isFragmented(video))) return;
    const target = `${video}.${randomName()}`;
    const thread = new CuttingThread(WHOLE_LIMIT); // nobody waits for a clip meanwhile
    try {
      await thread.cut({ video, target, from: 0, to: Infinity });
      await rename(target, video);
    } finally {
      await thread.stop();
      await rm(target, { force: true });
    }
  }

  async stop(): Promise<void> {
    await this.thread.stop();
  }

  private addressOf({ videoUrl }: StoredRecord, { video, from, to }: Omit<Clip, 'fileName'>): string {
    const clip = videoUrl && this.db.get<Clip>('SELECT * FROM clip WHERE fileName = ?', nameIn(videoUrl));
    if (clip && clip.video === video && clip.from === from && clip.to === to) return videoUrl;
    const fileName = randomName();
    this.storage.add(fileName, 'video/mp4');
    this.db.insert('clip', { fileName, video, from, to });
    return this.storage.addressOf(fileName);
  }

  private async isStored(fileName: string): Promise<boolean> {
    return stat(this.storage.pathOf(fileName)).then(
      () => true,
      () => false,
    );
  }

  /** Under its name only once it is whole: nobody would cut it again. */
  private async cut({ fileName, video, from, to }: Clip): Promise<void> {
    const path = this.storage.pathOf(fileName);
    const target = `${path}.${randomName()}`;
    try {
      await this.thread.cut({ video: this.storage.pathOf(video), target, from, to });
      await rename(target, path);
    } finally {
      await rm(target, { force: true });
    }
  }
}

/** Such a video announces its fragments before the first. A program that joined them itself has left that among its data. */
async function isFragmented(video: string): Promise<boolean> {
  const file = await open(video);
  const { buffer } = await file.read(Buffer.alloc(64 * 1024)).finally(() => file.close());
  return buffer.subarray(0, buffer.indexOf('mdat')).includes('mvex');
}

const nameIn = (address: string) => address.split('/').at(-1)!;
