/*
 * Builds the administrators' list of payments by joining each one with its payer and its listing
 * at the time of the call. The stored payments stay as they are, since sorting works on a new
 * array.
 */
import { accountsIn } from '../accounts/records';
import { historyReportStatus } from '../historyChecks/records';
import type { ServerState } from '../kit/serverState';
import { findListingOrRemoved } from '../listings/records';
import { paymentsIn } from '../payments/records';

/** Returns all payments, the newest first. A payment with the status "OPENED" counts as pending. */
export const getTransactions = (state: ServerState) =>
  [...paymentsIn(state).values()]
    .sort((a, b) => b.createdAt.localeCompare(a.createdAt))
    .map(({ id, type, status, amountPence, createdAt, description, stripePaymentId, payerId, listingId }) => {
      // `user` is undefined if the payer has no account. Only four fields are copied, so nothing
      // else from the account gets into the response.
      const payer = accountsIn(state).get(payerId);
      const listing = listingId ? findListingOrRemoved(state, listingId) : undefined;
      // Amounts are stored in pence but returned in pounds, so 1999 becomes 19.99.
      return {
        id,
        type,
        status: status === 'OPENED' ? 'PENDING' : status,
        amount: amountPence / 100,
        createdAt,
        description,
        stripePaymentId,
        user: payer && {
          id: payer.id,
          firstName: payer.firstName,
          lastName: payer.lastName,
          email: payer.email,
        },
        listing: listing && {
          id: listing.id,
          title: listing.title,
          vrm: listing.vrm,
          hpiReport: historyReportStatus(state, listing),
        },
      };
    });
