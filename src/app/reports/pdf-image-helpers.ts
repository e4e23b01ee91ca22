import type { Alignment, ContentImage, ContentSvg } from 'pdfmake/interfaces';
import { PdfIcons } from './pdf-icons';

const GAME_SYSTEM_COLOURS: Readonly<Record<string, string>> = { red: '#eb445a', blue: '#2aacd3', yellow: '#ECB22E' };

/** Twice what a screen shows: with fewer it would blur on paper. */
const PIXELS_PER_POINT = 3;

/** Milliseconds. A report goes on without a picture that takes longer. */
const PICTURE_PATIENCE = 5_000;

/** A player's picture or a team's shield. The placeholder stands for one that is missing, or can't be loaded now. */
export async function resolveImageOrPlaceholder(
  address: string | null | undefined,
  alignment: Alignment,
  width: number,
): Promise<ContentImage | ContentSvg> {
  const size = { alignment, fit: [width, width] as [number, number] };
  try {
    if (address) return { image: await inTime(loadPicture(address, PIXELS_PER_POINT * width)), ...size };
  } catch {
    // A hall with a weak network or none, a foreign server that refuses: no reason to print nothing.
  }
  return { svg: PdfIcons.imagePlaceholder, ...size };
}

const inTime = <Picture>(picture: Promise<Picture>): Promise<Picture> =>
  Promise.race([picture, new Promise<never>((_, reject) => setTimeout(reject, PICTURE_PATIENCE))]);

/**
 * A picture as PNG data, since a document can't refer to an outside address. Its server must allow foreign reads. Without a
 * `width` in pixels it keeps its own.
 */
export async function loadPicture(address: string, width?: number): Promise<string> {
  const picture = new Image();
  picture.crossOrigin = 'anonymous';
  await new Promise<void>((resolve, reject) => {
    picture.onload = () => resolve();
    picture.onerror = () => reject(new Error(`The picture ${address} can't be loaded`));
    picture.src = address;
  });
  const { naturalWidth, naturalHeight } = picture;
  // So some browsers take an SVG that tells only its proportions. What they drew of it would break the whole document.
  if (!naturalWidth) throw new Error(`The picture ${address} has no size`);
  const scale = width ? width / naturalWidth : 1;
  const canvas = document.createElement('canvas');
  canvas.width = naturalWidth * scale;
  canvas.height = naturalHeight * scale;
  canvas.getContext('2d')!.drawImage(picture, 0, 0, canvas.width, canvas.height);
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

/** A drawing of the page for a document, which prints it as sharp as its texts. Its colours must be attributes. */
export function svgMarkup(drawing: SVGSVGElement): string {
  const copy = drawing.cloneNode(true) as SVGSVGElement;
  const { width, height } = drawing.viewBox.baseVal;
  copy.setAttribute('width', String(width));
  copy.setAttribute('height', String(height));
  return new XMLSerializer().serializeToString(copy).replace(/<!--.*?-->/gs, '');
}
