import { BufferTarget, EncodedPacket, EncodedVideoPacketSource, Mp4OutputFormat, Output } from 'mediabunny';

/** One grey picture. No Buffer: to a page in a test that is another kind of array. */
const KEY_FRAME = Uint8Array.from(Buffer.from('824983425003f002360638241c183a0000204000706255c000', 'hex'));

/** A video of so many seconds, a picture each, which the browser plays and seeks like any other. */
export async function makeVideo(seconds: number): Promise<Uint8Array<ArrayBuffer>> {
  const target = new BufferTarget();
  const output = new Output({ format: new Mp4OutputFormat(), target });
  const source = new EncodedVideoPacketSource('vp9');
  output.addVideoTrack(source);
  await output.start();
  for (let second = 0; second < seconds; second++) {
    const packet = new EncodedPacket(KEY_FRAME, 'key', second, 1);
    await source.add(packet, { decoderConfig: { codec: 'vp09.00.10.08', codedWidth: 64, codedHeight: 36 } });
  }
  await output.finalize();
  return new Uint8Array(target.buffer!);
}
