import { openUrlOrAlert } from '@/core/openUrlOrAlert';
import { settings } from '@/core/settings';

/** The website has the whole of the administrators' area; the app leads there for what it doesn't do itself. */
const ADMIN_WEB_BASE = settings.WEBSITE_BASE_URL;

export const isPdfUrl = (url: string): boolean => /\.pdf/i.test(url);

/** The web address that somebody has typed, in a form that opens; null for anything else. */
export function normalizeExternalUrl(value: string | null | undefined): string | null {
  const input = value?.trim();
  if (!input) return null;
  const url = /^[a-z][a-z\d+.-]*:/i.test(input) ? input : `https://${input}`;
  return /^https?:\/\/[^/?#\s]/i.test(url) ? url : null;
}

/** Opens a stored document or a dealer's website. What follows a "?" may hold a pass, so it isn't shown. */
export const openExternalUrl = (url: string): Promise<void> =>
  openUrlOrAlert(url, { title: 'Could not open link', message: url.split('?')[0] as string });

export const openAdminWeb = (path: string): Promise<void> =>
  openUrlOrAlert(ADMIN_WEB_BASE + path, {
    title: 'Could not open Velostra',
    message: `Please visit ${ADMIN_WEB_BASE.replace(/^https?:\/\//, '')}${path}.`,
  });
