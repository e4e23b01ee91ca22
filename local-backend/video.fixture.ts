import { BufferTarget, EncodedPacket, EncodedVideoPacketSource, Mp4OutputFormat, Output } from 'mediabunny';

/** A key frame in VP9. */
interface Picture {
  data: Uint8Array;
  width: number;
  height: number;
}

const GREY: Picture = {
  data: Buffer.from('824983425003f002360638241c183a0000204000706255c000', 'hex'),
  width: 64,
  height: 36,
};

/** A video of so many seconds, a picture each, which the browser plays and seeks like any other. */
export async function makeVideo(seconds: number, picture = GREY): Promise<Uint8Array<ArrayBuffer>> {
  const data = Uint8Array.from(picture.data); // to a page in a test a Buffer is another kind of array
  const config = { codec: 'vp09.00.10.08', codedWidth: picture.width, codedHeight: picture.height };
  const target = new BufferTarget();
  const output = new Output({ format: new Mp4OutputFormat(), target });
  const source = new EncodedVideoPacketSource('vp9');
  output.addVideoTrack(source);
  await output.start();
  for (let second = 0; second < seconds; second++) {
    const packet = new EncodedPacket(data, 'key', second, 1);
    await source.add(packet, { decoderConfig: config });
  }
  await output.finalize();
  return new Uint8Array(target.buffer!);
}
