/*
 * Gives the administrators' figures something to show at the start: installations, online visitors
 * and problem reports. It reads accounts to attach users to visitors and reports, so they have to
 * be in the state before it runs.
 */
import { randomUUID } from 'node:crypto';
import { accountByEmail, accountsIn } from '../accounts/records';
import type { SampleEmail } from '../accounts/sample';
import type { ServerState } from '../kit/serverState';
import { daysAgo } from '../kit/time';
import { problemReportsIn, usageIn } from './records';

/**
 * The keys have to match those in `usageIn`, whose zeros they replace.
 */
const installs = {
  androidApp: 1846,
  iosApp: 0,
  androidWebApp: 312,
  iosWebApp: 655,
  windows: 148,
  apkDownloads: 2290,
};

const phone = { platform: 'android', appVersion: '1.0.0', device: 'Google · Pixel 8 · android 16' };

/**
 * The values stand by position, so a row that sets `isResolved` without a reporter or a screen
 * needs `undefined` in their places.
 */
type ReportRow = [
  category: string,
  days: number,
  message: string,
  reporterEmail?: SampleEmail,
  screen?: string,
  isResolved?: true,
];

/**
 * Keep the days rising, because the rows are stored in this order and the latest report has to
 * come first.
 */
const reportRows: ReportRow[] = [
  [
    'listings',
    1,
    'My third photo stays on "Uploading" when I switch from Wi-Fi to mobile data.',
    'seller@velostra.test',
    'SellCarFlow',
  ],
  [
    'payments',
    2,
    'I was asked for my card twice for one history check, but only charged once.',
    'buyer@velostra.test',
  ],
  ['not_working', 4, 'The distance on the search results is missing for vehicles in Northern Ireland.'],
  [
    'auctions',
    6,
    'The countdown jumped back to three minutes when somebody else bid.',
    'dealer@velostra.test',
    'Live',
  ],
  ['sign_in', 8, 'The link in the email opened in my browser instead of the app.'],
  ['other', 11, 'Could the pages for sellers show the price without pence, please?', 'rival@velostra.test'],
  ['messages', 19, 'I got the same notification twice for one offer.', undefined, undefined, true],
];

/** The number of sample visitors on each platform. They never go offline. */
const onlineVisitors = { web: { desktop: 14, mobile: 23, installed: 4 }, app: { android: 17, ios: 0 } };

export function seedAnalytics(state: ServerState): void {
  const { installs: installCounts, visitors } = usageIn(state);
  Object.assign(installCounts, installs);
  // Begin with the accounts that were created last. They aren't in `sampleAccounts`, so a developer who signs in
  // is counted as another user.
  const people = [...accountsIn(state).keys()].reverse();
  for (const [surface, platforms] of Object.entries(onlineVisitors)) {
    for (const [platform, count] of Object.entries(platforms)) {
      for (let index = 0; index < count; index += 1) {
        // Every third visitor is signed in: of 14 on a desktop, those at 0, 3, 6, 9 and 12. The
        // index starts again on each platform, so the same people appear on several and count once
        // for each surface. Past the last account, the visitor is a guest.
        const userId = index % 3 === 0 ? people[index] : undefined;
        // Infinity is later than any cutoff, which keeps these visitors online however long the
        // server runs.
        const visitor = { surface, platform, userId, seenAt: Number.POSITIVE_INFINITY };
        visitors.set(`${surface} ${platform} ${index}`, visitor);
      }
    }
  }
  for (const [category, days, message, reporterEmail, screen, isResolved] of reportRows) {
    const account = reporterEmail && accountByEmail(state, reporterEmail);
    // The defaults only let the destructuring work without an account. They never reach a report,
    // whose `user` is null then.
    const { firstName = '', lastName = '', email = '', role = 'BUYER' as const } = account ?? {};
    // Appended, unlike in the route that receives reports, because the rows already run from the
    // latest to the oldest.
    problemReportsIn(state).push({
      id: randomUUID(),
      createdAt: daysAgo(days),
      payload: {
        ...phone,
        category,
        message,
        screen,
        contactEmail: reporterEmail,
        status: isResolved ? 'resolved' : 'new',
      },
      user: account ? { firstName, lastName, email, role } : null,
    });
  }
}
