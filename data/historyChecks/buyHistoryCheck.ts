import { getErrorMessage } from '@/core/requests/errorMessages';
import type { CarListing } from '@/data/listings/carListing';
import { createHistoryCheckout, getHpiSummary, type HpiSummary } from './historyApi';
import { historyCheckPayments } from './historyCheckPayments';
import { isReportForVrm } from './historyRules';

/** Within this time, a pending payment's checkout page is opened again instead of creating another. */
const CHECKOUT_LIFETIME_MS = 30 * 60_000;

export type ListingToCheck = Pick<CarListing, 'id' | 'vrm'>;

/**
 * Returns the report on the listing's current registration, or `null`. Deletes the stored payment once its
 * report exists: `startHistoryCheckPayment` relies on that.
 */
export async function getHistoryCheck({ id, vrm }: ListingToCheck): Promise<HpiSummary | null> {
  const summary = await getHpiSummary(id);
  const payment = await historyCheckPayments.load(id);
  if (summary && isReportForVrm(summary, payment?.vrm)) await historyCheckPayments.save(id, null);
  return summary && isReportForVrm(summary, vrm) ? summary : null;
}

/** `isPaid` means that the user has paid, but the server has no report yet. */
type NextStep = { summary: HpiSummary } | { checkoutUrl: string } | { isPaid: true };

/**
 * Throws if the server can't say whether there already is a report, so that the user can't pay twice. For
 * `CHECKOUT_LIFETIME_MS`, returns the URL of the earlier checkout page, which can only be paid once, unless the
 * registration has changed.
 */
export async function startHistoryCheckPayment(listing: ListingToCheck): Promise<NextStep> {
  const summary = await getHistoryCheck(listing).catch((error) => {
    throw new Error(`${getErrorMessage(error)} No payment was started.`);
  });
  if (summary) return { summary };

  const pendingPayment = await historyCheckPayments.load(listing.id);
  if (pendingPayment?.isPaid) return { isPaid: true };
  const { id, vrm } = listing;
  const isReusable =
    pendingPayment?.vrm === vrm && Date.now() - pendingPayment.openedAt < CHECKOUT_LIFETIME_MS;
  if (isReusable) return { checkoutUrl: pendingPayment.checkoutUrl };

  const checkoutUrl = await createHistoryCheckout(id, vrm);
  await historyCheckPayments.save(id, { checkoutUrl, openedAt: Date.now(), isPaid: false, vrm });
  return { checkoutUrl };
}

/** Call this when the checkout page reports success, so that the user isn't asked to pay again. */
export async function markHistoryCheckPaid(listingId: string): Promise<void> {
  const pendingPayment = await historyCheckPayments.load(listingId);
  if (pendingPayment) await historyCheckPayments.save(listingId, { ...pendingPayment, isPaid: true });
}

/** Returns `null` if no try has returned a report. */
export async function waitForHistoryCheck(
  listing: ListingToCheck,
  { tries = 5, pauseMs = 1500 } = {},
): Promise<HpiSummary | null> {
  for (let triesLeft = tries; triesLeft > 0; triesLeft -= 1) {
    const summary = await getHistoryCheck(listing).catch(() => null);
    if (summary) return summary;
    await new Promise((resolve) => setTimeout(resolve, pauseMs));
  }
  return null;
}
