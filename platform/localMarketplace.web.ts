/*
 * Returns null in a release build; otherwise an entry in `localStorage` takes precedence over the
 * page's own host.
 */
import { isRelease, marketplacePort } from './build';
import type * as phone from './localMarketplace';

export const localMarketplace: typeof phone.localMarketplace = () =>
  isRelease
    ? null
    : (localStorage.getItem('velostra.marketplace') ?? `http://${location.hostname}:${marketplacePort}`);
