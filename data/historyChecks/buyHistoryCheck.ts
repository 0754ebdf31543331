import { getErrorMessage } from '@/core/requests/errorMessages';
import type { CarListing } from '@/data/listings/carListing';
import { createHistoryCheckout, getHpiSummary, type HpiSummary } from './historyApi';
import { historyPayments } from './historyPayments';
import { isReportForVrm } from './historyRules';

/** For so long at least a checkout page can be paid. Later the marketplace has heard of whoever did. */
const CHECKOUT_LIFETIME_MS = 30 * 60_000;

export type ListingToCheck = Pick<CarListing, 'id' | 'vrm'>;

/**
 * Reads the check of a listing, as it is registered now: a report on its former registration counts for nothing. Once the
 * report that was paid for is there, the note of its payment is deleted. `startHistoryCheckPayment` counts on that.
 */
export async function getHistoryCheck({ id, vrm }: ListingToCheck): Promise<HpiSummary | null> {
  const summary = await getHpiSummary(id);
  const payment = await historyPayments.load(id);
  if (summary && isReportForVrm(summary, payment?.vrm)) await historyPayments.save(id, null);
  return summary && isReportForVrm(summary, vrm) ? summary : null;
}

/** Where somebody is led who wants the check: to the report, to its payment, or nowhere while that is confirmed. */
type NextStep = { summary: HpiSummary } | { checkoutUrl: string } | { isPaid: true };

/**
 * Nothing is sold before it's certain that there is no check yet. A payment that was begun goes on on its own page,
 * which takes the money only once, even if the news of it was lost on the way.
 */
export async function startHistoryCheckPayment(listing: ListingToCheck): Promise<NextStep> {
  const summary = await getHistoryCheck(listing).catch((error) => {
    throw new Error(`${getErrorMessage(error)} No payment was started.`);
  });
  if (summary) return { summary };

  const pendingPayment = await historyPayments.load(listing.id);
  if (pendingPayment?.isPaid) return { isPaid: true };
  if (pendingPayment && Date.now() - pendingPayment.openedAt < CHECKOUT_LIFETIME_MS)
    return { checkoutUrl: pendingPayment.checkoutUrl };

  const { id, vrm } = listing;
  const checkoutUrl = await createHistoryCheckout(id, vrm);
  await historyPayments.save(id, { checkoutUrl, openedAt: Date.now(), isPaid: false, vrm });
  return { checkoutUrl };
}

/** The card provider has reported the payment: from now on the check is only waited for. */
export async function markHistoryCheckPaid(listingId: string): Promise<void> {
  const pendingPayment = await historyPayments.load(listingId);
  if (pendingPayment) await historyPayments.save(listingId, { ...pendingPayment, isPaid: true });
}

/** Waits for the marketplace to hear of a payment. Null when it takes longer than people like to wait. */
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
