/** How a picture lies in its frame: by CSS's rules for `object-fit` and `object-position`, then enlarged. */
export interface Framing {
  fit: 'cover' | 'contain';
  /** The point that stays in view, in percent of the picture's width and height. */
  x: number;
  y: number;
  /** 1 to 2.5 */
  zoom: number;
}

export interface ProfileImagePresentation extends Framing {
  /** The address of the picture itself; empty when there is none. */
  src: string;
}

const MARKER = '#vl-view=';

const clamp = (low: number, high: number, value: number) => Math.min(high, Math.max(low, value));

function readNumber(text: string | undefined, low: number, high: number, otherwise: number): number {
  const value = text?.trim() ? Number(text) : Number.NaN;
  return Number.isFinite(value) ? clamp(low, high, value) : otherwise;
}

/** Reads how the owner of a profile photo or logo wants it shown, which the picture's own address says. */
export function parseProfileImagePresentation(
  url: string | null | undefined,
  fallbackFit: Framing['fit'] = 'cover',
): ProfileImagePresentation {
  const address = url?.trim() ?? '';
  const end = address.lastIndexOf(MARKER);
  const src = end < 0 ? address : address.slice(0, end);
  const [fit, x, y, zoom] = end < 0 ? [] : address.slice(end + MARKER.length).split(',');
  return {
    src,
    fit: fit === 'contain' || fit === 'cover' ? fit : fallbackFit,
    x: readNumber(x, 0, 100, 50),
    y: readNumber(y, 0, 100, 50),
    zoom: readNumber(zoom, 1, 2.5, 1),
  };
}

/** The address to store for a picture that is to be shown like this. */
export function encodeProfileImagePresentation(url: string | null | undefined, framing: Framing): string {
  const { src } = parseProfileImagePresentation(url);
  if (!src) return '';
  const [x, y] = [framing.x, framing.y].map((percent) => Math.round(clamp(0, 100, percent)));
  const fit = framing.fit === 'contain' ? 'contain' : 'cover';
  return `${src}${MARKER}${fit},${x},${y},${clamp(1, 2.5, framing.zoom).toFixed(2)}`;
}
