// Runs in a thread of its own, which `cutting-thread.ts` starts.
import { open } from 'node:fs/promises';
import { parentPort } from 'node:worker_threads';
import { ALL_FORMATS, Conversion, FilePathSource, Input, Mp4OutputFormat, Output, StreamTarget } from 'mediabunny';

/** Seconds of a clip that may have passed before Firefox has decoded what comes before it. */
const LATE = 2;

/**
 * Copied pictures begin with a key frame, often seconds before the clip, and the file tells from where to play. Firefox plays
 * them all, and ends before the event. So those before the clip take next to no time. That makes Firefox late: at the next key
 * frame it would give up and wait for the one after, which may lie past the end. So near the start no other one is marked.
 */
class ClipOutput extends Output {
  addVideoTrack(source, metadata) {
    const add = source.add.bind(source);
    let isFirst = true;
    source.add = (picture, meta) => {
      const timestamp = picture.timestamp < 0 ? picture.timestamp / 500 : picture.timestamp;
      const type = isFirst || timestamp > LATE ? picture.type : 'delta';
      isFirst = false;
      return add(picture.clone({ timestamp, type }), meta);
    };
    return super.addVideoTrack(source, metadata);
  }
}

/** A disk that is nearly full takes a part of a piece without complaint, and refuses only the rest. */
async function writeWhole(file, { data, position }) {
  for (let done = 0; done < data.length;) {
    const { bytesWritten } = await file.write(data, done, data.length - done, position + done);
    done += bytesWritten;
  }
}

/** Copies the pictures as they are, so it takes no longer than reading them. */
async function cut({ video, target, from, to }) {
  const file = await open(target, 'w');
  const pieces = new WritableStream({ write: (piece) => writeWhole(file, piece) });
  const input = new Input({ formats: ALL_FORMATS, source: new FilePathSource(video) });
  const output = new ClipOutput({ format: new Mp4OutputFormat(), target: new StreamTarget(pieces, { chunked: true }) });
  try {
    const conversion = await Conversion.init({
      input,
      output,
      trim: { start: from, end: to },
      copy: { mode: 'forced' },
      showWarnings: false,
    });
    if (to === Infinity) {
      // A clip may do without its sound.
      if (conversion.discardedTracks.length) throw new Error('A part of it would be lost.');
      // A piece of a live stream may begin at an hour. Chrome takes the length of its copy for its end, and seeks no further.
      if ((await input.getFirstTimestamp()) > 1) throw new Error('Its end would be out of reach.');
    }
    await conversion.execute();
    await file.sync();
  } catch (failure) {
    await output.cancel(); // nothing writes any more
    throw failure;
  } finally {
    input.dispose();
    await file.close(); // left open, it would end the thread later
  }
}

/** Answers with nothing, or with what went wrong. */
parentPort.on('message', async (piece) => parentPort.postMessage(await cut(piece).catch(String)));
