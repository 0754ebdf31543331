import type { RouteTarget } from '@/core/navigationRef';
import { useAuthStore } from '@/core/session/authStore';
import { settings } from '@/core/settings';
import { isDealerWorkspace } from '@/navigation/tabs/useIsDealerWorkspace';
import { websiteTarget } from './websitePages';

export function isWebsiteHost({ hostname }: URL): boolean {
  const website = new URL(settings.WEBSITE_BASE_URL);
  return hostname === website.hostname || hostname === website.hostname.replace(/^www\./, '');
}

export function isWebsiteUrl(url: URL): boolean {
  const { protocol, username, password } = url;
  // The website uses https, except on the dev server.
  if (protocol !== new URL(settings.WEBSITE_BASE_URL).protocol || username || password) return false;
  return isWebsiteHost(url);
}

/**
 * Returns the `linkTarget` for a page of the website. `link` is a URL or a path. Returns `null` for other websites, and
 * for pages without a `linkTarget`.
 */
export function nativeContentTarget(link: string): RouteTarget | null {
  try {
    const url = new URL(link, settings.WEBSITE_BASE_URL);
    if (!isWebsiteUrl(url)) return null;
    const path = url.pathname.replace(/\/$/, '') || '/';
    // Dealers who have switched to the personal view get the buyers' screens.
    const role = isDealerWorkspace(useAuthStore.getState()) ? 'dealer' : 'buyer';
    return websiteTarget({ path, query: url.searchParams, role }, 'link');
  } catch {
    // The URL or its percent-encoding is invalid.
    return null;
  }
}
