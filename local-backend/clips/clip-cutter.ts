import { rename, rm, stat } from 'node:fs/promises';
import { type ClipInterval, clipInterval, videoSeconds } from '../../src/app/stats-library/clip-interval';
import type { Database } from '../database';
import type { StoredRecord } from '../games/records';
import { type ObjectStorage, randomName } from '../object-storage';

interface Clip extends ClipInterval {
  fileName: string;
  video: string;
}

/** Gives the events of a game clips out of its video. Each is cut when somebody first asks for it. */
export class ClipCutter {
  private readonly cuts = new Map<string, Promise<void>>();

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
      const { from, to } = clipInterval(record, secondOf);
      const videoUrl = from < end && to > from ? this.addressOf(record, { video, from, to: Math.min(to, end) }) : null;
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

  /** Copies the pictures as they are, so it takes no longer than reading them. */
  private async cut({ fileName, video, from, to }: Clip): Promise<void> {
    const { ALL_FORMATS, Conversion, FilePathSource, FilePathTarget, Input, Mp4OutputFormat, Output } =
      await import('mediabunny');
    const path = this.storage.pathOf(fileName);
    const arriving = `${path}.${randomName()}`;
    const input = new Input({ formats: ALL_FORMATS, source: new FilePathSource(this.storage.pathOf(video)) });
    try {
      const output = new Output({ format: new Mp4OutputFormat(), target: new FilePathTarget(arriving) });
      const conversion = await Conversion.init({
        input,
        output,
        trim: { start: from, end: to },
        copy: { mode: 'forced' },
        showWarnings: false,
      });
      await conversion.execute();
      await rename(arriving, path);
    } finally {
      input.dispose();
      await rm(arriving, { force: true });
    }
  }
}

const nameIn = (address: string) => address.split('/').at(-1)!;
