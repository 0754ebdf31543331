/** How a picture lies in its frame: by CSS's rules for `object-fit` and `object-position`, then enlarged. */
export interface Framing {
  fit: 'cover' | 'contain';
  /** The point that stays in view, in percent of the picture's width and height. */
  x: number;
  y: number;
  /** 1 to 2.5 */
  zoom: number;
}

const clamp = (value: number, min: number, max: number, fallback: number): number =>
  Number.isFinite(value) ? Math.min(max, Math.max(min, value)) : fallback;

const clampFraming = ({ fit, x, y, zoom }: Framing): Framing => ({
  fit,
  x: clamp(x, 0, 100, 50),
  y: clamp(y, 0, 100, 50),
  zoom: clamp(zoom, 1, 2.5, 1),
});

const parseNumber = (text: string | undefined): number => (text?.trim() ? Number(text) : Number.NaN);

/**
 * Reads a picture's address that ends in a marker and, divided by commas, how the picture is framed. `extraFields` has what
 * follows the framing.
 */
export function parseFraming(
  url: string | null | undefined,
  marker: string,
  fallbackFit: Framing['fit'] = 'cover',
) {
  // A server may send anything.
  const trimmedUrl = typeof url === 'string' ? url.trim() : '';
  const markerIndex = trimmedUrl.lastIndexOf(marker);
  const [fit, x, y, zoom, ...extraFields] =
    markerIndex < 0 ? [] : trimmedUrl.slice(markerIndex + marker.length).split(',');
  return {
    /** The address of the picture itself; empty when there is none. */
    src: markerIndex < 0 ? trimmedUrl : trimmedUrl.slice(0, markerIndex),
    framing: clampFraming({
      fit: fit === 'contain' || fit === 'cover' ? fit : fallbackFit,
      x: parseNumber(x),
      y: parseNumber(y),
      zoom: parseNumber(zoom),
    }),
    extraFields,
  };
}

/** The framing as it stands behind a marker. */
export function formatFraming(framing: Framing): string {
  const { fit, x, y, zoom } = clampFraming(framing);
  return [fit === 'contain' ? fit : 'cover', Math.round(x), Math.round(y), zoom.toFixed(2)].join(',');
}
