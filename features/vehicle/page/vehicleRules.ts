/*
 * Turns raw codes and counts of a listing into short texts for the vehicle page. Lookup tables
 * hold the known codes, and each lookup has a fallback, so an unknown code still gives a text.
 */
import { joinFacts } from '@/core/formats';
import type { CarListing } from '@/data/listings/carListing';
import type { IconName } from '@/ui/icons';

interface StatusNotice {
  text: string;
  icon: IconName;
  isSold: boolean;
}

const statusTexts: Record<string, string> = {
  OFFER_ACCEPTED: 'Sale pending — the seller has accepted an offer',
  WITHDRAWN: 'Withdrawn — no longer for sale',
  DRAFT: 'Preview only — Draft (not live yet)',
  PENDING_REVIEW: 'Under admin review — not live yet',
  REJECTED: 'Rejected — not listed',
};

/**
 * Null means that there is nothing to tell the user, as for an active listing or a missing status.
 */
export function statusNotice(status: string | undefined): StatusNotice | null {
  if (!status || status === 'ACTIVE') return null;
  if (status === 'SOLD') {
    return { text: 'SOLD — this vehicle is no longer available', icon: 'close-circle', isSold: true };
  }
  // A status without an entry is shown as its code, for example "ARCHIVED".
  return { text: statusTexts[status] ?? status, icon: 'alert-circle-outline', isSold: false };
}

const sources: Record<string, string> = {
  AUTOTRADER: 'AutoTrader',
  CARGURUS: 'CarGurus',
  CARWOW: 'CarWow',
};

/**
 * Null finds no entry, so it gets the same general name as an unknown code.
 */
export const getImportSourceName = (code: string | null): string =>
  sources[code ?? ''] ?? 'Original Platform';

/** The non-breaking space keeps number and unit on the same line. */
const formatWithUnit = (count: number, what: string) => `${count}\u00A0${what}`;

/** Returns, for example, "Leeds · 3 listings · 12 sales". */
export function formatSellerFacts({
  location,
  rating,
  seller,
  totalSales,
}: Pick<CarListing, 'location' | 'seller' | 'totalSales'> & { rating?: number | null }): string {
  // Without a seller or a count, this is null and the fact is left out. A count of 0 still gives
  // "0 listings".
  const active = seller?.activeListings ?? null;
  return joinFacts([
    location,
    rating != null && `${rating} ★`,
    active !== null && formatWithUnit(active, active === 1 ? 'listing' : 'listings'),
    totalSales !== null && formatWithUnit(totalSales, 'sales'),
  ]);
}
