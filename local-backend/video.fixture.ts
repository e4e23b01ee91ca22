import { BufferTarget, EncodedPacket, EncodedVideoPacketSource, Mp4OutputFormat, Output } from 'mediabunny';

/** A file that opens as an MP4 video of so many seconds, one key frame each. There is nothing to see in it. */
export async function makeVideo(seconds: number): Promise<Uint8Array<ArrayBuffer>> {
  const target = new BufferTarget();
  const output = new Output({ format: new Mp4OutputFormat(), target });
  const source = new EncodedVideoPacketSource('vp8');
  output.addVideoTrack(source);
  await output.start();
  for (let second = 0; second < seconds; second++) {
    const packet = new EncodedPacket(new Uint8Array(100).fill(second), 'key', second, 1);
    await source.add(packet, { decoderConfig: { codec: 'vp8', codedWidth: 320, codedHeight: 180 } });
  }
  await output.finalize();
  return new Uint8Array(target.buffer!);
}
