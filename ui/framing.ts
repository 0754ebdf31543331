/**
 * How a picture is placed in its frame. `fit`, `x` and `y` work like CSS's `object-fit` and `object-position`, and
 * `zoom` then enlarges the picture.
 */
export interface Framing {
  fit: 'cover' | 'contain';
  /** `x` and `y` are in percent, as in `object-position`. */
  x: number;
  y: number;
  /** From 1 to 2.5. */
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
 * Parses a picture's URL, which may end with `marker` and a framing, such as "cover,50,50,1.00". `extraFields` are
 * further values after the framing.
 */
export function parseFraming(
  url: string | null | undefined,
  marker: string,
  fallbackFit: Framing['fit'] = 'cover',
) {
  // The server may send a value of another type.
  const trimmedUrl = typeof url === 'string' ? url.trim() : '';
  const markerIndex = trimmedUrl.lastIndexOf(marker);
  const [fit, x, y, zoom, ...extraFields] =
    markerIndex < 0 ? [] : trimmedUrl.slice(markerIndex + marker.length).split(',');
  return {
    /** The URL without the framing. Empty if there is no picture. */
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

/** Returns the framing as it is stored after the marker in a URL. */
export function formatFraming(framing: Framing): string {
  const { fit, x, y, zoom } = clampFraming(framing);
  return [fit === 'contain' ? fit : 'cover', Math.round(x), Math.round(y), zoom.toFixed(2)].join(',');
}
