/** How a picture lies in its frame: by CSS's rules for `object-fit` and `object-position`, then enlarged. */
export interface Framing {
  fit: 'cover' | 'contain';
  /** The point that stays in view, in percent of the picture's width and height. */
  x: number;
  y: number;
  /** 1 to 2.5 */
  zoom: number;
}

const bound = (value: number, low: number, high: number, otherwise: number): number =>
  Number.isFinite(value) ? Math.min(high, Math.max(low, value)) : otherwise;

const within = ({ fit, x, y, zoom }: Framing): Framing => ({
  fit,
  x: bound(x, 0, 100, 50),
  y: bound(y, 0, 100, 50),
  zoom: bound(zoom, 1, 2.5, 1),
});

const readNumber = (text: string | undefined): number => (text?.trim() ? Number(text) : Number.NaN);

/**
 * Reads a picture's address that ends in a marker and, divided by commas, how the picture is framed. `more` has what
 * follows the framing.
 */
export function parseFraming(
  url: string | null | undefined,
  marker: string,
  fallbackFit: Framing['fit'] = 'cover',
) {
  // A server may send anything.
  const address = typeof url === 'string' ? url.trim() : '';
  const end = address.lastIndexOf(marker);
  const [fit, x, y, zoom, ...more] = end < 0 ? [] : address.slice(end + marker.length).split(',');
  return {
    /** The address of the picture itself; empty when there is none. */
    src: end < 0 ? address : address.slice(0, end),
    framing: within({
      fit: fit === 'contain' || fit === 'cover' ? fit : fallbackFit,
      x: readNumber(x),
      y: readNumber(y),
      zoom: readNumber(zoom),
    }),
    more,
  };
}

/** The framing as it stands behind a marker. */
export function formatFraming(framing: Framing): string {
  const { fit, x, y, zoom } = within(framing);
  return [fit === 'contain' ? fit : 'cover', Math.round(x), Math.round(y), zoom.toFixed(2)].join(',');
}
