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
  // Both are https, but for the local marketplace.
  if (protocol !== new URL(settings.WEBSITE_BASE_URL).protocol || username || password) return false;
  return isWebsiteHost(url);
}

/**
 * The screen that shows a page of the website, which `link` names by its address or by its path. Null for any other
 * address, and for a page that has no screen.
 */
export function nativeContentTarget(link: string): RouteTarget | null {
  try {
    const url = new URL(link, settings.WEBSITE_BASE_URL);
    if (!isWebsiteUrl(url)) return null;
    const path = url.pathname.replace(/\/$/, '') || '/';
    // A dealer who looks around as a buyer is led as one.
    const role = isDealerWorkspace(useAuthStore.getState()) ? 'dealer' : 'buyer';
    return websiteTarget({ path, query: url.searchParams, role }, 'link');
  } catch {
    // No address at all, or a name that is encoded wrongly.
    return null;
  }
}
