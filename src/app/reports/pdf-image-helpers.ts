import type { Alignment, ContentImage, ContentSvg } from 'pdfmake/interfaces';
import { PdfIcons } from './pdf-icons';

const GAME_SYSTEM_COLOURS: Readonly<Record<string, string>> = { red: '#eb445a', blue: '#2aacd3', yellow: '#ECB22E' };

/** A player's picture or a team's shield. One that can't be loaded rejects: the report decides what stands there. */
export async function resolveImageOrPlaceholder(
  address: string | null | undefined,
  alignment: Alignment,
  width: number,
): Promise<ContentImage | ContentSvg> {
  if (!address) return { svg: PdfIcons.imagePlaceholder, alignment, width };
  return { image: await loadPicture(address), alignment, width };
}

/** A picture as PNG data, since a document can't refer to an outside address. Its server must allow foreign reads. */
export async function loadPicture(address: string): Promise<string> {
  const picture = new Image();
  picture.crossOrigin = 'anonymous';
  await new Promise<void>((resolve, reject) => {
    picture.onload = () => resolve();
    picture.onerror = () => reject(new Error(`The picture ${address} can't be loaded`));
    picture.src = address;
  });
  const canvas = document.createElement('canvas');
  canvas.width = picture.naturalWidth;
  canvas.height = picture.naturalHeight;
  canvas.getContext('2d')!.drawImage(picture, 0, 0);
  return canvas.toDataURL('image/png');
}

/** Dec 19, 2026, in the words of the device. */
export function formatShortDate(value: string | number): string {
  return new Date(value).toLocaleDateString(undefined, { year: 'numeric', month: 'short', day: 'numeric' });
}

export function gameSystemColorCode(colour?: string | null): string {
  return GAME_SYSTEM_COLOURS[colour ?? ''] ?? '#2EB67D';
}

/** As a number, so that no zero trails. What isn't a number comes back as it is. */
export function roundToDecimals<Value>(value: Value, decimals = 1): Value | number {
  return typeof value === 'number' ? Number(value.toFixed(decimals)) : value;
}
