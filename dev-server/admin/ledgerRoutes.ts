import { accountsIn } from '../accounts/records';
import { type Auction, auctionsIn, listingOf } from '../auctions/records';
import { optional, paging, text } from '../kit/fields';
import { type Area, get, only, paged } from '../kit/routes';
import type { World } from '../kit/world';
import { listingsIn } from '../listings/records';
import { plainPlate } from '../vehicleRegister/plates';
import { ledgerOf } from './ledger';

const day = optional(text({ matches: /^\d{4}-\d\d-\d\d$/, says: 'Enter dates as YYYY-MM-DD.' }));

/** Whether one of the texts holds what was looked for; plates are found however they are spaced. */
function holds(texts: (string | null | undefined)[], vrm: string, search = ''): boolean {
  const wanted = search.trim().toLowerCase();
  return (
    texts.some((text) => text?.toLowerCase().includes(wanted)) ||
    (wanted !== '' && plainPlate(vrm).includes(plainPlate(wanted)))
  );
}

function auctionView(world: World, auction: Auction) {
  const { id, status, reservePrice, winnerId, buyerRefusedAt, bids } = auction;
  const { title, vrm, year, make, images, status: listingStatus, sellerId } = listingOf(world, auction);
  const personOf = (accountId: string | null) => {
    const account = accountsIn(world).get(accountId ?? '');
    return (
      account && {
        id: account.id,
        firstName: account.firstName,
        lastName: account.lastName,
        email: account.email,
      }
    );
  };
  return {
    id,
    status,
    reservePrice,
    winner: personOf(buyerRefusedAt ? null : winnerId) ?? null,
    listing: {
      title,
      vrm,
      year,
      make,
      images,
      status: listingStatus,
      bids: bids.map(({ amount }) => ({ amount })),
      _count: { bids: bids.length },
      seller: personOf(sellerId) ?? null,
    },
  };
}

/** What happens on the whole platform, to be read only. */
export const ledgers: Area = {
  routes: [
    get('/admin/stats', only('ADMIN'), {}, ({ world }) => {
      const listings = [...listingsIn(world).values()];
      const auctions = [...auctionsIn(world).values()];
      const received = ledgerOf(world).filter(
        ({ status, type }) => status === 'COMPLETED' && type !== 'REFUND',
      );
      return {
        totalUsers: accountsIn(world).size,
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
      only('ADMIN'),
      { ...paging, search: optional(text({ max: 200 })) },
      ({ world, query: { search, ...page } }) => {
        const found = [...auctionsIn(world).values()]
          .sort((a, b) => b.startTime.localeCompare(a.startTime))
          .map((auction) => auctionView(world, auction))
          .filter(({ listing: { seller, vrm } }) => {
            const name = seller ? `${seller.firstName} ${seller.lastName}` : '';
            return holds([name], vrm, search);
          });
        return paged(found, page);
      },
    ),

    get(
      '/admin/transactions',
      only('ADMIN'),
      {
        ...paging,
        q: optional(text({ max: 200 })),
        type: optional(text({ max: 40 })),
        status: optional(text({ max: 40 })),
        from: day,
        to: day,
      },
      ({ world, query: { q, type, status, from = '', to = '9999', ...page } }) => {
        const found = ledgerOf(world).filter((payment) => {
          const { user, listing, stripePaymentId, createdAt } = payment;
          const made = createdAt.slice(0, 10);
          const customer = user ? `${user.firstName} ${user.lastName} ${user.email}` : '';
          return (
            (!type || payment.type === type) &&
            (!status || payment.status === status) &&
            made >= from &&
            made <= to &&
            holds([customer, stripePaymentId], listing?.vrm ?? '', q)
          );
        });
        return paged(found, page);
      },
    ),
  ],
};
