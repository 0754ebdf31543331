/*
 * Records retail sales from the seller's or the buyer's side, lists a buyer's retail purchases and
 * lets a buyer confirm collection. Both ways of recording end in `sell`, which withdraws the car
 * from auction, stores the sale and marks the listings as sold. An accepted offer connects the two
 * sides, because it sets the buyer and normally the price. Each route finishes its checks on the
 * request before it changes anything, and notifies the other party last. Repeated requests from a
 * buyer get the existing result instead of a second sale or collection.
 */
import { accountsIn } from '../accounts/records';
import { withdrawFromAuction } from '../auctions/decisions';
import { ownedDealership } from '../dealerships/records';
import { closeDeliveryRequests } from '../deliveries/statusChanges';
import { formatPounds } from '../kit/formatPounds';
import { requireFound, throwHttpError } from '../kit/httpError';
import { get, patch, post, type Router, requireUser } from '../kit/routes';
import type { ServerState } from '../kit/serverState';
import { now } from '../kit/time';
import { email, number, optional, text } from '../kit/validation';
import {
  actingUserId,
  type Listing,
  listingsIn,
  requireOwnListing,
  requirePermission,
} from '../listings/records';
import { notify } from '../notifications/records';
import type { Side } from '../offers/records';
import { declineOtherOffers } from '../offers/statusChanges';
import { locatePostcode } from '../postcodes/records';
import { findAcceptedOffer, purchasesOf } from './deals';
import { canCollect, mayManagePurchases, stageOf } from './purchases';
import { findCurrentSale, isRetail, recordSale, type Sale } from './records';

const throwAlreadyRecorded = () =>
  throwHttpError(409, 'This sale is already recorded. Refresh to see the latest status.');

/** Also marks the linked listing as sold. */
function sell(
  state: ServerState,
  side: Side,
  listing: Listing,
  values: Parameters<typeof recordSale>[2],
): Sale {
  // Comes before anything is stored, so if the withdrawal is refused, no sale is left behind.
  withdrawFromAuction(state, listing, side);
  // Must run before the loop below: `recordSale` copies the listing into the sale, and the copy
  // should show its status before it became `SOLD`.
  const sale = recordSale(state, listing, values);
  const linkedListing = listingsIn(state).get(listing.linkedListingId ?? '');
  for (const soldListing of linkedListing ? [listing, linkedListing] : [listing]) {
    soldListing.status = 'SOLD';
    // Passing the buyer spares their offer. It runs for the linked listing too, since offers
    // belong to one listing each.
    declineOtherOffers(state, soldListing, sale.buyerId);
  }
  return sale;
}

function notifyParty(
  state: ServerState,
  accountId: string | null,
  sale: Sale,
  title: string,
  message: string,
  data = {},
): void {
  // A sale to someone without an account has nobody to notify.
  if (!accountId) return;
  // The seller of an auction sale gets a screen name, and everyone else gets a link to their
  // offers page.
  const isSeller = accountId === sale.sellerId;
  notify(state, accountId, {
    type: 'DEAL_CLOSED',
    title,
    message,
    data,
    ...(isSeller && !isRetail(sale)
      ? { screen: 'SellerAuctions' }
      : { link: isSeller ? '/dashboard/seller/offers' : '/dashboard/buyer/offers' }),
    entityType: 'LISTING',
    entityId: sale.listingId,
  });
}

const saleView = ({ id, listingId, price, soldAt }: Sale) => ({ id, listingId, soldPrice: price, soldAt });

/**
 * Until collection, the status is `SALE_CONFIRMED` whatever `stageOf` would say, and
 * `buyerCollectedAt` is left out. After collection, `stageOf` returns `CHECKS_COMPLETE`.
 */
function purchaseView(state: ServerState, sale: Sale) {
  const { id, listingSnapshot, price, agreedAt, collectedAt } = sale;
  return {
    id,
    title: listingSnapshot.title,
    imageUrl: listingSnapshot.images[0],
    price,
    purchasedAt: agreedAt,
    purchaseStatus: collectedAt ? stageOf(state, sale) : 'SALE_CONFIRMED',
    ...(collectedAt && { buyerCollectedAt: collectedAt }),
    canConfirmCollection: canCollect(sale),
  };
}

export const sales: Router = {
  routes: [
    patch(
      '/listings/:id/sold',
      requireUser,
      {
        soldPrice: number({ min: 1, max: 100_000_000 }),
        buyerPostcode: optional(text({ max: 12 })),
        // `buyerId` is the buyer of an accepted offer. For other buyers, only the name and postcode are stored.
        buyerId: optional(text({ max: 100 })),
        buyerName: optional(text({ max: 200 })),
        buyerEmail: optional(email()),
      },
      ({ state, user, params, body }) => {
        const listing = requireOwnListing(state, user, params.id);
        // Checks the sales as well as the status, because `findCurrentSale` also finds a sale that
        // was recorded through the linked listing.
        if (listing.status === 'SOLD' || findCurrentSale(state, listing.id)) throwAlreadyRecorded();
        if (listing.type === 'AUCTION') {
          throwHttpError(409, 'This vehicle is sold by auction. Its sale is recorded when the auction ends.');
        }
        if (listing.status !== 'ACTIVE' && listing.status !== 'OFFER_ACCEPTED') {
          throwHttpError(409, 'Only a vehicle that’s for sale can be marked as sold.');
        }
        const offer = findAcceptedOffer(state, listing.id);
        // Also passes when both are undefined, which is a sale without an offer. It fails if the
        // seller names a buyer whose offer is gone, or leaves out the buyer of an offer that was
        // accepted in the meantime.
        if (offer?.buyerId !== body.buyerId) {
          throwHttpError(
            409,
            'An offer for this vehicle was accepted or cancelled. Check your offers first.',
          );
        }
        // Only dealerships can record a price that differs from the accepted offer.
        const isAgreed = offer && !ownedDealership(state, listing.sellerId);
        // A blank postcode skips the lookup and counts as not given. Only one that has text but
        // can't be found is rejected.
        const buyerLocation = body.buyerPostcode?.trim() && locatePostcode(body.buyerPostcode);
        if (body.buyerPostcode?.trim() && !buyerLocation) {
          throwHttpError(400, 'This postcode could not be found. Check it, or leave it out.');
        }
        // With an accepted offer of 8800 and a `soldPrice` of 8650, a private seller's sale is
        // stored at 8800 and a dealership's at 8650. `buyerPostcode` is added only when it was
        // found: an undefined value would overwrite the postcode that `recordSale` takes from the
        // buyer's account.
        const sale = sell(state, 'SELLER', listing, {
          channel: offer ? 'RETAIL_OFFER' : 'DIRECT',
          price: isAgreed ? (offer.finalAmount ?? offer.amount) : body.soldPrice,
          buyerId: offer?.buyerId ?? null,
          buyerName: offer ? null : body.buyerName?.trim() || null,
          recordedBy: user.id,
          ...(buyerLocation && { buyerPostcode: buyerLocation.postcode }),
        });
        // Both sides see this price with their offer.
        if (offer) offer.finalAmount = sale.price;
        const message = `The seller has recorded the sale of the ${listing.title} for ${formatPounds(sale.price)}.`;
        notifyParty(state, sale.buyerId, sale, 'Your purchase is recorded', message);
        return saleView(sale);
      },
    ),

    post('/listings/:id/complete-purchase', requireUser, {}, ({ state, user, params }) => {
      const listing = requireFound(listingsIn(state).get(params.id), 'This vehicle');
      const me = actingUserId(state, user);
      const offer = findAcceptedOffer(state, listing.id);
      // Covers both a missing offer and one from another buyer. The `return` also tells TypeScript
      // that `offer` exists in the lines below.
      if (offer?.buyerId !== me) return throwHttpError(404, 'You have no accepted offer for this vehicle.');
      requirePermission(state, user, 'MANAGE_OFFERS');
      // `recordedBy` tells the two cases apart. It's null for a sale that the buyer completed,
      // which is returned again, and set for one that the seller recorded, which is rejected
      // below.
      const existing = findCurrentSale(state, listing.id);
      // A retry after a lost response must not fail.
      if (existing && !existing.recordedBy) return saleView(existing);
      if (existing || listing.status !== 'OFFER_ACCEPTED') throwAlreadyRecorded();
      const price = offer.finalAmount ?? offer.amount;
      const sale = sell(state, 'BUYER', listing, { channel: 'RETAIL_OFFER', price, buyerId: me });
      // The default is used when the account isn't found, so the message still has a subject.
      const { firstName = 'The buyer' } = accountsIn(state).get(me) ?? {};
      const message = `${firstName} has bought your ${listing.title} for ${formatPounds(price)}.`;
      notifyParty(state, listing.sellerId, sale, 'Your sale is complete', message, { isOwnSale: true });
      return saleView(sale);
    }),

    get('/listings/my-purchase-sales', requireUser, {}, ({ state, user }) => {
      requirePermission(state, user, 'VIEW_PURCHASES');
      // Leaves out auction purchases.
      return purchasesOf(state, user)
        .filter(isRetail)
        .map((sale) => purchaseView(state, sale));
    }),

    post('/listings/purchase-sales/:id/confirm-collection', requireUser, {}, ({ state, user, params }) => {
      // Searches only the user's own purchases, so anyone else gets a not-found answer.
      const sale = requireFound(
        purchasesOf(state, user).find(({ id }) => id === params.id),
        'This purchase',
      );
      requirePermission(state, user, 'VIEW_PURCHASES');
      if (!mayManagePurchases(state, user)) throwHttpError(403, 'Your dealership role does not allow this.');
      // A repeat returns here, which keeps the first collection time and avoids a second
      // notification.
      if (sale.collectedAt) return purchaseView(state, sale);
      // Collected sales have already returned, so the only reason left is an unpaid auction fee,
      // as the message says.
      if (!canCollect(sale)) {
        throwHttpError(
          409,
          'Pay the auction buyer fee before you confirm that you have collected the vehicle.',
        );
      }
      // From here on, `canCollect` is false and the stage is `CHECKS_COMPLETE`, so the view
      // returned below already shows the collection.
      sale.collectedAt = now();
      closeDeliveryRequests(state, sale);
      const message = `The buyer has collected the ${sale.listingSnapshot.title} and says that you have been paid.`;
      notifyParty(state, sale.sellerId, sale, 'Your vehicle was collected', message);
      return purchaseView(state, sale);
    }),
  ],
};
