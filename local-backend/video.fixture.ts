import { brotliDecompressSync } from 'node:zlib';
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
export async function makeVideo(
  seconds: number,
  picture = GREY,
  fastStart?: 'fragmented',
  start = 0,
): Promise<Uint8Array<ArrayBuffer>> {
  const data = Uint8Array.from(picture.data); // to a page in a test a Buffer is another kind of array
  const config = { codec: 'vp09.00.10.08', codedWidth: picture.width, codedHeight: picture.height };
  const target = new BufferTarget();
  const output = new Output({ format: new Mp4OutputFormat({ fastStart }), target });
  const source = new EncodedVideoPacketSource('vp9');
  output.addVideoTrack(source);
  await output.start();
  for (let second = 0; second < seconds; second++) {
    const packet = new EncodedPacket(data, 'key', start + second, 1);
    await source.add(packet, { decoderConfig: config });
  }
  await output.finalize();
  return new Uint8Array(target.buffer!);
}

/** 826 kB that list 200 million pictures in a minute, most of them again and again. */
export function makeHostileVideo(): Uint8Array {
  const packed = [
    'XyyZDOAobFs7hzma+VJGmlLx8DDX3t/OBLdMO01LAdEmXrVDDZcolWRi1Zw7U2UiVAkcsOPxIXhKLihbaSocC1tX4ys7dZP/v7YltpAj+Xvqsr',
    'F8W1sDm4CdpwF2USlGGgAEiOk2QTsSQjBcoR79UhFTDpXvNWOQ0H+SsgCY7LZg98osnc6by3Rb+0vahe7a3FQflsY4M0534G3UOodMiAwcscyz',
    'gNfN24/k8AIxwIO1NuBbnmGdJWrtf4r1EGxQGJdNKxCIrSuA7Lk1QK39yCxfB0vMqk1qfz+d0xvQOdGJYuDY229kvmUD44Y3ciPlvOx7g3QjG0',
    'Gt/SsawAnHMhail5C1ZuHvOWfFtgMgULuOIw0Qaq2fhIwIPCWUWAACN5lsjookkq9hDRYYxEiW+1rWqrfb6x0aTv3/mYbSnE2v8hAEacYMignm',
    's1yfSogSAFH9HACBOWbNI4L0DQTGcLoypu95tdaQXzTF15aFIa1nYMkC',
  ];
  return brotliDecompressSync(Buffer.from(packed.join(''), 'base64'));
}
