/*
 * Decides whether a listing has a vehicle history check, sells one if it doesn't, and turns the
 * listing's own data into results. historyCheckOf is the starting point: it finds a check, and its
 * dates then decide whether the results are pending, in the older format or in the current one.
 * Payment adds an entry to paidChecksIn, while a check from a package is worked out on each call
 * and never stored. Findings aren't stored either, so a change to the listing changes its report.
 */
import type { Account } from '../accounts/records';
import { ownedDealership } from '../dealerships/records';
import { throwHttpError } from '../kit/httpError';
import { defineStore, type ServerState } from '../kit/serverState';
import { daysAgo, iso } from '../kit/time';
import { isPublic, type Listing, listingsIn, maySeeListing } from '../listings/records';
import { isBeingConfirmed, type Payment, refund, requestPayment } from '../payments/records';

const PRICE_PENCE = 999;
/**
 * A paid check stays pending for 20 seconds.
 */
const PREPARATION_MS = 20_000;

export type HistoryCheck = { requestedAt: string; readyAt: string };

/** By listing id. */
export const paidChecksIn = defineStore(() => new Map<string, HistoryCheck>());

const includesCheck = (listing: Listing) =>
  (listing.badgeTier === 'STANDARD' || listing.badgeTier === 'PREMIUM') &&
  listing.bodyType !== 'CARAVAN' &&
  isPublic(listing);

/**
 * Returns the check that was paid for, or the one in the listing's package. The linked listing's check counts
 * too.
 */
export function historyCheckOf(state: ServerState, listing: Listing): HistoryCheck | undefined {
  const linkedListing = listingsIn(state).get(listing.linkedListingId ?? '');
  const listings = linkedListing ? [listing, linkedListing] : [listing];
  // The listing's own paid check comes before the linked one's, and a paid check before one from a
  // package.
  const paidCheck = listings.map(({ id }) => paidChecksIn(state).get(id)).find(Boolean);
  // A package's check takes both dates from the listing's creation, so it has no waiting time.
  const publishedAt = listings.find(includesCheck)?.createdAt;
  return paidCheck ?? (publishedAt ? { requestedAt: publishedAt, readyAt: publishedAt } : undefined);
}

export function requestHistoryCheckPayment(state: ServerState, user: Account, listing: Listing): Payment {
  const { id, title, vrm, bodyType } = listing;
  if (bodyType === 'CARAVAN') throwHttpError(409, 'There are no history checks for caravans.');
  if (historyCheckOf(state, listing))
    throwHttpError(409, 'This vehicle already has a history check. Do not pay again.');
  // A function, so that isDue below asks again instead of keeping the answer from when the
  // checkout began.
  const isPaymentPending = () => isBeingConfirmed(state, 'HPI_REPORT', id);
  if (isPaymentPending())
    throwHttpError(409, 'The payment for this check is being confirmed. Do not pay again.');
  // onPaid uses payment, which has no value until requestPayment returns, so requestPayment must
  // not call it straight away. isDue repeats the conditions above because two people can open a
  // checkout for one listing before either pays.
  const payment = requestPayment(state, {
    payerId: user.id,
    type: 'HPI_REPORT',
    amountPence: PRICE_PENCE,
    description: `Vehicle history check: ${vrm || title}`,
    listingId: id,
    isDue: () =>
      maySeeListing(state, user, listing) && !historyCheckOf(state, listing) && !isPaymentPending(),
    onPaid() {
      // The listing can be withdrawn between paying and confirmation. The buyer could then not
      // read the report, so the money goes back and no check is stored.
      if (!maySeeListing(state, user, listing)) {
        refund(state, payment);
        return;
      }
      const now = Date.now();
      paidChecksIn(state).set(id, { requestedAt: iso(now), readyAt: iso(now + PREPARATION_MS) });
    },
  });
  return payment;
}

/** The keys are the names of the failed checks. */
export function getFindings({ motHistory, ...vehicle }: Listing): Record<string, string> {
  const readings = motHistory.map(({ odometerValue }) => odometerValue);
  // Expects the newest test first: 41,000 followed by 52,000 means that the reading fell. The last
  // entry is compared with 0 and so never counts as a drop.
  const hasMileageDrop = readings.some((reading, index) => reading < (readings[index + 1] ?? 0));
  return {
    ...(vehicle.writeOffCategory !== 'NONE' && {
      writeOff: `Recorded as ${vehicle.writeOffCategory.replace('CAT_', 'Cat ')} by an insurer.`,
    }),
    ...(vehicle.hasOutstandingFinance && {
      outstandingFinance: 'A finance agreement is open. Ask the seller for a settlement letter.',
    }),
    ...(vehicle.stolenRecovered && { stolen: 'Reported stolen, and recovered later.' }),
    ...(vehicle.isImported && { imported: 'First registered outside the United Kingdom.' }),
    ...(vehicle.markedForExport && { exported: 'Marked for export.' }),
    ...(hasMileageDrop && {
      mileageDiscrepancy: 'A later MOT test shows a lower reading than an earlier one.',
    }),
  };
}

const checks = [
  ...['stolen', 'scrapped', 'writeOff', 'imported', 'exported', 'thirdPartyInterest', 'outstandingFinance'],
  ...['mileageDiscrepancy', 'colourChange', 'plateChange'],
];

/** The names of the checks in older reports, and their current names. */
const olderChecks: Record<string, string> = {
  stolen: 'stolen',
  writeOff: 'writeOff',
  scrapped: 'scrapped',
  financeOutstanding: 'outstandingFinance',
  plateChange: 'plateChange',
  mileageAnomaly: 'mileageDiscrepancy',
};

const resultsFor = <T>(names: string[], result: (name: string) => T) =>
  Object.fromEntries(names.map((name) => [name, result(name)]));

/**
 * The order of the cases matters. A pending check reveals no findings, and a check older than 30
 * days gets the older format before the vehicle type is looked at. hasPdf is left out of both, and
 * the PDF route relies on that.
 */
export function historySummary(state: ServerState, listing: Listing, { requestedAt, readyAt }: HistoryCheck) {
  const { vrm, make, model, vehicleType, sellerId } = listing;
  const isReady = Date.parse(readyAt) <= Date.now();
  if (!isReady) return { status: 'PENDING', format: 'ADMIN', vrm };

  const findings = getFindings(listing);
  const summary = { status: 'COMPLETED', isClear: Object.keys(findings).length === 0, vrm };
  // Comparing as text works only while both dates use the same ISO format.
  if (requestedAt < daysAgo(30)) {
    const results = resultsFor(Object.keys(olderChecks), (name) => {
      const finding = findings[olderChecks[name] ?? name];
      return { passed: !finding, detail: finding ?? 'No record found.' };
    });
    return { ...summary, format: 'LEGACY', make, model, checks: results };
  }
  // Newer reports on vehicles other than cars are only available as a PDF.
  if (vehicleType !== 'CAR') return { ...summary, format: 'ADMIN', hasPdf: true };
  // Only dealerships borrow money against their stock.
  const checkNames = ownedDealership(state, sellerId) ? [...checks, 'stockingFinance'] : checks;
  // Names that getFindings doesn't return, such as colourChange, come out as passed.
  const results = resultsFor(checkNames, (name) => ({ passed: !findings[name], note: findings[name] ?? '' }));
  return { ...summary, format: 'ADMIN', hasPdf: true, report: { vehicle: { make, model }, checks: results } };
}

export function historyReportStatus(state: ServerState, listing: Listing) {
  const check = historyCheckOf(state, listing);
  // If the listing isn't public, `historyCheckOf` ignores the check in its package.
  const isIncluded = listing.badgeTier === 'STANDARD' || listing.badgeTier === 'PREMIUM';
  if (!check && !isIncluded) return null;
  // Without a check, a package on a listing that isn't public stays pending and gives null for the
  // other two values.
  const isReady = check !== undefined && Date.parse(check.readyAt) <= Date.now();
  return {
    status: isReady ? 'COMPLETED' : 'PENDING',
    pdfUploadedAt: isReady ? check.readyAt : null,
    isClear: isReady ? Object.keys(getFindings(listing)).length === 0 : null,
  };
}
