/*
 * Turns the online counts and problem reports of insightsApi into short texts and one sum. The
 * functions keep no state and request nothing, so the same input gives the same text. The two
 * device functions also accept undefined, which covers the time before the counts have loaded.
 */
import { joinFacts } from '@/core/formats';
import { getFullName } from '@/core/session/accountMapping';
import type { OnlineNow, ReceivedProblemReport } from './insightsApi';

/**
 * Without counts the whole text is one dash. A single missing count gets its own dash, while `??`
 * keeps a count of 0 as "0".
 */
export const formatWebsiteDevices = (online: OnlineNow | undefined): string =>
  online
    ? `${online.web.desktop ?? '—'} desktop · ${online.web.mobile ?? '—'} mobile · ${online.web.installed ?? '—'} installed`
    : '—';

export const formatAppDevices = (online: OnlineNow | undefined): string =>
  online ? `${online.app.android ?? '—'} Android · ${online.app.ios ?? '—'} iPhone` : '—';

/** A user who is both on the website and in the app counts twice. */
export const countOnlineAccounts = ({ web, app }: OnlineNow): number => web.signedIn + app.signedIn;

const categories: Record<string, string> = {
  not_working: 'Something isn’t working',
  sign_in: 'Signing in / account',
  payments: 'Payments',
  listings: 'Listings / selling',
  auctions: 'Auctions / bids',
  messages: 'Messages / notifications',
  other: 'Other',
};

/**
 * A key that isn't in the table is shown as it is.
 */
export const categoryLabel = (category: string): string => categories[category] ?? category;

export function formatReporter({ user, payload }: ReceivedProblemReport): string {
  // `||` rather than `??`, so that an empty name also falls back to the email.
  const name = getFullName(user) || user?.email;
  const reporter = user ? `${name} (${user.role || 'user'})` : 'Guest';
  return joinFacts([reporter, payload.contactEmail]);
}

export const formatDevice = ({ payload }: ReceivedProblemReport): string => {
  const { platform, appVersion, device, screen } = payload;
  // An empty version stays empty instead of turning into a lone "v".
  return joinFacts([platform, appVersion && `v${appVersion}`, device, screen]);
};
