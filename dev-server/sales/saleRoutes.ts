import { accountsIn } from '../accounts/records';
import { takeOffAuction } from '../auctions/decisions';
import { asPounds } from '../auctions/rules';
import { ownDealership } from '../dealerships/records';
import { completeDelivery } from '../deliveries/answers';
import { email, number, optional, text } from '../kit/fields';
import { found, refuse } from '../kit/refusals';
import { type Area, get, patch, post, signedIn } from '../kit/routes';
import { now } from '../kit/time';
import type { World } from '../kit/world';
import { actingId, type Listing, listingsIn, needPermission, ownListing } from '../listings/records';
import { notify } from '../notifications/records';
import { turnOthersAway } from '../offers/agreement';
import type { Side } from '../offers/records';
import { locate } from '../postcodes/records';
import { acceptedOffer, purchasesOf } from './deals';
import { canCollect, mayHandle, stageOf } from './purchases';
import { isRetail, recordSale, type Sale, standingSale } from './records';

const recorded = () => refuse(409, 'This sale is already recorded. Refresh to see how it stands.');

/** The vehicle is gone, however it was offered. */
function sell(world: World, by: Side, listing: Listing, given: Parameters<typeof recordSale>[2]): Sale {
  takeOffAuction(world, listing, by);
  const sale = recordSale(world, listing, given);
  const twin = listingsIn(world).get(listing.linkedListingId ?? '');
  for (const offered of twin ? [listing, twin] : [listing]) {
    offered.status = 'SOLD';
    turnOthersAway(world, offered, sale.buyerId);
  }
  return sale;
}

function tell(world: World, to: string | null, sale: Sale, title: string, message: string, data = {}): void {
  if (!to) return;
  const isSeller = to === sale.sellerId;
  notify(world, to, {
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

function purchaseView(world: World, sale: Sale) {
  const { id, advert, price, agreedAt, collectedAt } = sale;
  return {
    id,
    title: advert.title,
    imageUrl: advert.images[0],
    price,
    purchasedAt: agreedAt,
    purchaseStatus: collectedAt ? stageOf(world, sale) : 'SALE_CONFIRMED',
    ...(collectedAt && { buyerCollectedAt: collectedAt }),
    canConfirmCollection: canCollect(sale),
  };
}

/** How a vehicle on Retail changes hands: whichever side records it, it is recorded once. */
export const sales: Area = {
  routes: [
    patch(
      '/listings/:id/sold',
      signedIn,
      {
        soldPrice: number({ min: 1, max: 100_000_000 }),
        buyerPostcode: optional(text({ max: 12 })),
        // Whom an accepted offer binds is known here; of anybody else the name is kept.
        buyerId: optional(text({ max: 100 })),
        buyerName: optional(text({ max: 200 })),
        buyerEmail: optional(email()),
      },
      ({ world, user, params, body }) => {
        const listing = ownListing(world, user, params.id);
        if (listing.status === 'SOLD' || standingSale(world, listing.id)) recorded();
        if (listing.type === 'AUCTION') {
          refuse(409, 'This vehicle is sold by auction. Its sale is recorded when the hammer falls.');
        }
        if (listing.status !== 'ACTIVE' && listing.status !== 'OFFER_ACCEPTED') {
          refuse(409, 'Only a vehicle that is on offer can be marked as sold.');
        }
        const offer = acceptedOffer(world, listing.id);
        if (offer?.buyerId !== body.buyerId) {
          refuse(
            409,
            'An offer for this vehicle was accepted or called off meanwhile. Look at your offers first.',
          );
        }
        // Dealerships may settle on another price at the handover; private people keep to the one agreed.
        const isAgreed = offer && !ownDealership(world, listing.sellerId);
        const place = body.buyerPostcode?.trim() && locate(body.buyerPostcode);
        if (body.buyerPostcode?.trim() && !place) {
          refuse(400, 'This postcode could not be found. Check it, or leave it out.');
        }
        const sale = sell(world, 'SELLER', listing, {
          channel: offer ? 'RETAIL_OFFER' : 'DIRECT',
          price: isAgreed ? (offer.finalAmount ?? offer.amount) : body.soldPrice,
          buyerId: offer?.buyerId ?? null,
          buyerName: offer ? null : body.buyerName?.trim() || null,
          recordedBy: user.id,
          ...(place && { buyerPostcode: place.postcode }),
        });
        // Both sides read it with their offer, too.
        if (offer) offer.finalAmount = sale.price;
        const message = `The seller has recorded the sale of the ${listing.title} for ${asPounds(sale.price)}.`;
        tell(world, sale.buyerId, sale, 'Your purchase is recorded', message);
        return saleView(sale);
      },
    ),

    post('/listings/:id/complete-purchase', signedIn, {}, ({ world, user, params }) => {
      const listing = found(listingsIn(world).get(params.id), 'This vehicle');
      const me = actingId(world, user);
      const offer = acceptedOffer(world, listing.id);
      if (offer?.buyerId !== me) return refuse(404, 'You have no accepted offer for this vehicle.');
      needPermission(world, user, 'MANAGE_OFFERS');
      const known = standingSale(world, listing.id);
      // The answer to an earlier attempt may have been lost.
      if (known && !known.recordedBy) return saleView(known);
      if (known || listing.status !== 'OFFER_ACCEPTED') recorded();
      const price = offer.finalAmount ?? offer.amount;
      const sale = sell(world, 'BUYER', listing, { channel: 'RETAIL_OFFER', price, buyerId: me });
      const { firstName = 'The buyer' } = accountsIn(world).get(me) ?? {};
      const message = `${firstName} has bought your ${listing.title} for ${asPounds(price)}.`;
      tell(world, listing.sellerId, sale, 'Your sale is complete', message, { isOwnSale: true });
      return saleView(sale);
    }),

    get('/listings/my-purchase-sales', signedIn, {}, ({ world, user }) => {
      needPermission(world, user, 'VIEW_PURCHASES');
      return purchasesOf(world, user)
        .filter(isRetail)
        .map((sale) => purchaseView(world, sale));
    }),

    post('/listings/purchase-sales/:id/confirm-collection', signedIn, {}, ({ world, user, params }) => {
      const sale = found(
        purchasesOf(world, user).find(({ id }) => id === params.id),
        'This purchase',
      );
      needPermission(world, user, 'VIEW_PURCHASES');
      if (!mayHandle(world, user)) refuse(403, 'Your role in this dealership does not include this.');
      if (sale.collectedAt) return purchaseView(world, sale);
      if (!canCollect(sale)) {
        refuse(409, 'Pay the auction buyer fee before you confirm that you have collected the vehicle.');
      }
      sale.collectedAt = now();
      completeDelivery(world, sale);
      const message = `The buyer has collected the ${sale.advert.title} and says that you have been paid.`;
      tell(world, sale.sellerId, sale, 'Your vehicle was collected', message);
      return purchaseView(world, sale);
    }),
  ],
};
