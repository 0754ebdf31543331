import { type Framing, formatFraming, parseFraming } from './framing';

interface ProfileImagePresentation extends Framing {
  /** The URL without the framing. Empty if there is no picture. */
  src: string;
}

const MARKER = '#vl-view=';

/** Parses the URL of a profile photo or logo, which may contain the framing that its owner has chosen. */
export function parseProfileImagePresentation(
  url: string | null | undefined,
  fallbackFit?: Framing['fit'],
): ProfileImagePresentation {
  const { src, framing } = parseFraming(url, MARKER, fallbackFit);
  return { src, ...framing };
}

/** Returns the picture's URL with this framing, to be stored. */
export function encodeProfileImagePresentation(url: string | null | undefined, framing: Framing): string {
  const { src } = parseFraming(url, MARKER);
  return src && `${src}${MARKER}${formatFraming(framing)}`;
}
