import { openOrTell } from '@/core/openOrTell';
import { settings } from '@/core/settings';

/** The website has the whole of the administrators' area; the app leads there for what it doesn't do itself. */
const ADMIN_WEB_BASE = settings.WEBSITE_BASE_URL;

export const isPdfUrl = (url: string): boolean => /\.pdf/i.test(url);

/** The web address that somebody has typed, in a form that opens; null for anything else. */
export function normalizeExternalUrl(value: string | null | undefined): string | null {
  const typed = value?.trim();
  if (!typed) return null;
  const address = /^[a-z][a-z\d+.-]*:/i.test(typed) ? typed : `https://${typed}`;
  return /^https?:\/\/[^/?#\s]/i.test(address) ? address : null;
}

/** Opens a stored document or a dealer's website. What follows a "?" may hold a pass, so it isn't shown. */
export const openExternalUrl = (url: string): Promise<void> =>
  openOrTell(url, { title: 'Could not open link', message: url.split('?')[0] as string });

export const openAdminWeb = (path: string): Promise<void> =>
  openOrTell(ADMIN_WEB_BASE + path, {
    title: 'Could not open Velostra',
    message: `Please visit ${ADMIN_WEB_BASE.replace(/^https?:\/\//, '')}${path}.`,
  });
