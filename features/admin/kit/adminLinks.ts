/*
 * Recognises, normalizes and opens URLs for the admin screens. The two opening functions differ
 * only in their address and alert texts. Neither normalizes its input, so typed text has to go
 * through normalizeExternalUrl first.
 */
import { openUrlOrAlert } from '@/core/openUrlOrAlert';
import { settings } from '@/core/settings';

const ADMIN_WEB_BASE = settings.WEBSITE_BASE_URL;

export const isPdfUrl = (url: string): boolean => /\.pdf/i.test(url);

export function normalizeExternalUrl(value: string | null | undefined): string | null {
  const input = value?.trim();
  if (!input) return null;
  const url = /^[a-z][a-z\d+.-]*:/i.test(input) ? input : `https://${input}`;
  return /^https?:\/\/[^/?#\s]/i.test(url) ? url : null;
}

/** The error message leaves out the URL's query, which may contain a token. */
export const openExternalUrl = (url: string): Promise<void> =>
  openUrlOrAlert(url, { title: 'Could not open link', message: url.split('?')[0] as string });

/**
 * `path` must begin with a slash, because it is appended directly to the base.
 */
export const openAdminWeb = (path: string): Promise<void> =>
  openUrlOrAlert(ADMIN_WEB_BASE + path, {
    title: 'Could not open Velostra',
    message: `Please visit ${ADMIN_WEB_BASE.replace(/^https?:\/\//, '')}${path}.`,
  });
