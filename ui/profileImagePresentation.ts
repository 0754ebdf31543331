import { type Framing, formatFraming, parseFraming } from './framing';

interface ProfileImagePresentation extends Framing {
  /** The address of the picture itself; empty when there is none. */
  src: string;
}

const MARKER = '#vl-view=';

/** Reads how the owner of a profile photo or logo wants it shown, which the picture's own address says. */
export function parseProfileImagePresentation(
  url: string | null | undefined,
  fallbackFit?: Framing['fit'],
): ProfileImagePresentation {
  const { src, framing } = parseFraming(url, MARKER, fallbackFit);
  return { src, ...framing };
}

/** The address to store for a picture that is to be shown like this. */
export function encodeProfileImagePresentation(url: string | null | undefined, framing: Framing): string {
  const { src } = parseFraming(url, MARKER);
  return src && `${src}${MARKER}${formatFraming(framing)}`;
}
