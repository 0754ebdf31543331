/*
 * Gives admins three read-only views: totals for the whole site, a searchable list of auctions and
 * a filterable list of payments. Each request reads the stores afresh, narrows the result and
 * hands it to the paging helper, except for the totals, which are sent whole. The two lists share
 * one text search, which also recognises registrations.
 */
import { accountsIn } from '../accounts/records';
import { type Auction, auctionsIn, listingOf } from '../auctions/records';
import { get, pagedReply, type Router, requireRole } from '../kit/routes';
import type { ServerState } from '../kit/serverState';
import { optional, pagingFields, text } from '../kit/validation';
import { listingsIn } from '../listings/records';
import { normalizeVrm } from '../vehicleRegister/plates';
import { getTransactions } from './transactions';

/**
 * The fixed width with leading zeros lets days be compared as plain strings.
 */
const day = optional(text({ pattern: /^\d{4}-\d\d-\d\d$/, message: 'Enter dates as YYYY-MM-DD.' }));

/** Finds registrations with or without spaces. */
function matchesSearch(texts: (string | null | undefined)[], vrm: string, search = ''): boolean {
  const query = search.trim().toLowerCase();
  // A blank search matches through the first test, as every text contains the empty one, so
  // callers must pass at least one text that is not null. The registration is compared only for a
  // real query, with both sides normalized to the same form.
  return (
    texts.some((text) => text?.toLowerCase().includes(query)) ||
    (query !== '' && normalizeVrm(vrm).includes(normalizeVrm(query)))
  );
}

function auctionView(state: ServerState, auction: Auction) {
  const { id, status, reservePrice, winnerId, buyerRefusedAt, bids } = auction;
  const { title, vrm, year, make, images, status: listingStatus, sellerId } = listingOf(state, auction);
  // Accepts null, for an auction without a winner, and then returns undefined, which the callers
  // turn into null.
  const userView = (accountId: string | null) => {
    const account = accountsIn(state).get(accountId ?? '');
    return (
      account && {
        id: account.id,
        firstName: account.firstName,
        lastName: account.lastName,
        email: account.email,
      }
    );
  };
  // A winner who has refused the purchase is shown as no winner. Bids are reduced to their
  // amounts, so the reply does not tell who made them.
  return {
    id,
    status,
    reservePrice,
    winner: userView(buyerRefusedAt ? null : winnerId) ?? null,
    listing: {
      title,
      vrm,
      year,
      make,
      images,
      status: listingStatus,
      bids: bids.map(({ amount }) => ({ amount })),
      _count: { bids: bids.length },
      seller: userView(sellerId) ?? null,
    },
  };
}

export const ledgers: Router = {
  routes: [
    get('/admin/stats', requireRole('ADMIN'), {}, ({ state }) => {
      const listings = [...listingsIn(state).values()];
      const auctions = [...auctionsIn(state).values()];
      // Money that has come in: refunds are left out of the sum, not subtracted from it.
      const received = getTransactions(state).filter(
        ({ status, type }) => status === 'COMPLETED' && type !== 'REFUND',
      );
      // Rounding to two decimals removes floating-point residue: 0.1 + 0.2 gives
      // 0.30000000000000004, which becomes 0.3.
      return {
        totalUsers: accountsIn(state).size,
        totalListings: listings.length,
        activeListings: listings.filter(({ status }) => status === 'ACTIVE').length,
        soldListings: listings.filter(({ status }) => status === 'SOLD').length,
        totalAuctions: auctions.length,
        activeAuctions: auctions.filter(({ status }) => status === 'ACTIVE').length,
        endedAuctions: auctions.filter(({ status }) => status === 'ENDED').length,
        totalBids: auctions.reduce((sum, { bids }) => sum + bids.length, 0),
        totalRevenue: Math.round(received.reduce((sum, { amount }) => sum + amount, 0) * 100) / 100,
      };
    }),

    get(
      '/admin/auctions',
      requireRole('ADMIN'),
      { ...pagingFields, search: optional(text({ max: 200 })) },
      ({ state, query: { search, ...page } }) => {
        // Sorting comes before the mapping because the view has no start time, and filtering comes
        // after it because the search needs the seller's name.
        const found = [...auctionsIn(state).values()]
          .sort((a, b) => b.startTime.localeCompare(a.startTime))
          .map((auction) => auctionView(state, auction))
          .filter(({ listing: { seller, vrm } }) => {
            // Without a seller account, a search can still find the auction by registration.
            const name = seller ? `${seller.firstName} ${seller.lastName}` : '';
            return matchesSearch([name], vrm, search);
          });
        return pagedReply(found, page);
      },
    ),

    get(
      '/admin/transactions',
      requireRole('ADMIN'),
      {
        ...pagingFields,
        q: optional(text({ max: 200 })),
        type: optional(text({ max: 40 })),
        status: optional(text({ max: 40 })),
        from: day,
        to: day,
      },
      ({ state, query: { q, type, status, from = '', to = '9999', ...page } }) => {
        // Filters that are not given let everything pass: no day sorts before the empty default of
        // "from", and years that start with 2 sort before "9999".
        const found = getTransactions(state).filter((payment) => {
          const { user, listing, stripePaymentId, createdAt } = payment;
          // Cutting the timestamp to its day makes the "to" day inclusive. The full timestamp is
          // longer than the bare day and would sort after it, which would drop the payments of
          // that last day.
          const paidOn = createdAt.slice(0, 10);
          const customer = user ? `${user.firstName} ${user.lastName} ${user.email}` : '';
          // A payment has to meet all the conditions. The search covers the customer's name and
          // email, the Stripe payment id and the registration, if there is a listing.
          return (
            (!type || payment.type === type) &&
            (!status || payment.status === status) &&
            paidOn >= from &&
            paidOn <= to &&
            matchesSearch([customer, stripePaymentId], listing?.vrm ?? '', q)
          );
        });
        return pagedReply(found, page);
      },
    ),
  ],
};
