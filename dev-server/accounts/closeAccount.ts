/*
 * Closes a user's account and ends what other users would still be waiting for. `closeAccount`
 * first refuses if paid work is unfinished, so a refusal comes before anything has been ended. It
 * then replaces the account record and works through the remaining steps, which change the shared
 * `ServerState` in place and notify the other parties where something ends for them. The record
 * isn't deleted but anonymised under the same id, so references to that id in other users' records
 * still lead to an account. The order of the steps matters, because earlier ones can change a
 * status that later ones look at.
 */
import { removeBid } from '../auctions/bidding';
import { cancelOpenAuction, declineProvisionalOffer, provisionalOffer } from '../auctions/decisions';
import { cancelAuctionSale } from '../auctions/ending';
import { bidderLeftNotifications, sellerOrBuyerLeftNotifications } from '../auctions/notifications';
import {
  type Auction,
  auctionOf,
  auctionsIn,
  clearBuyItNowRequest,
  isScheduledOrActive,
  listingOf,
} from '../auctions/records';
import { kycIn } from '../dealerships/kyc';
import { dealershipsIn } from '../dealerships/records';
import { endMembership } from '../dealerships/staff';
import { deliveryRequestsIn } from '../deliveries/records';
import { notifyDeliverySide } from '../deliveries/statusChanges';
import { throwHttpError } from '../kit/httpError';
import type { ServerState } from '../kit/serverState';
import { now } from '../kit/time';
import { leadsIn } from '../leads/records';
import { findListingOrRemoved, listingsIn } from '../listings/records';
import { notify, notifyAll } from '../notifications/records';
import { getUpToDateOffers, isOfferOpen, updateOffer } from '../offers/records';
import { declineOtherOffers, notifyOfferSide } from '../offers/statusChanges';
import { offeredListing } from '../offers/views';
import { isBeingConfirmed } from '../payments/records';
import { isCancellationOpen, otherSideOf, saleCancellationsIn } from '../sales/cancellations';
import { cancelDeal, dealOf } from '../sales/deals';
import { cancelJob, getUpToDateJobs, jobNotificationTarget, reopenJob } from '../services/jobs';
import { providersIn } from '../services/providers';
import { endSessions, signInRecordsIn } from '../signIn/records';
import { warrantyOrdersIn } from '../warranties/records';
import { unfinishedAuctionSales } from './ongoingDeals';
import { type Account, accountsIn, newAccount } from './records';

const FORMER_MEMBER = 'Former member';
const SELLER_HAS_LEFT = 'was offered by someone who has left Velostra.';

function requireNothingPaid(state: ServerState, id: string): void {
  // A commission that is still being confirmed counts as paid, because the payment may succeed
  // after the account has gone.
  const isSalePaid = unfinishedAuctionSales(state, id).some(
    ({ listingId }) =>
      auctionOf(state, listingId)?.buyerFeePaid || isBeingConfirmed(state, 'COMMISSION', listingId),
  );
  // Compares `accountId`, not `customerId`: a staff member who ordered a job for the dealership
  // isn't held back by it, but the dealership and the provider are.
  const isJobPaid = [...getUpToDateJobs(state).values()].some(
    ({ accountId, providerId, payment }) =>
      [accountId, providerId].includes(id) && payment?.status === 'PAID',
  );
  if (isSalePaid || isJobPaid) {
    throwHttpError(
      409,
      'A sale, purchase or service that’s been paid for isn’t finished yet. Finish or cancel it first, or contact support.',
    );
  }
}

/**
 * An owner who leaves ends every membership of the dealership, a staff member only their own. The
 * loop has to run before the deletion, which would hide the dealership from it. For users without
 * a dealership or KYC record, both deletions do nothing.
 */
function leaveTeams(state: ServerState, id: string): void {
  for (const dealership of dealershipsIn(state).values()) {
    for (const member of dealership.staff) {
      if (dealership.ownerId === id || member.userId === id) endMembership(state, dealership, member);
    }
  }
  dealershipsIn(state).delete(id);
  kycIn(state).delete(id);
}

/**
 * Called for every auction, and changes nothing where the user has no part. The steps go from a
 * concluded sale back to live bids: the unpaid sale, the provisional offer, the seller's own open
 * auction and finally the user's bids.
 */
function leaveAuction(state: ServerState, id: string, auction: Auction): void {
  const lot = { auction, listing: listingOf(state, auction) };
  const isSeller = lot.listing.sellerId === id;
  const { winnerId, buyerFeePaid } = auction;
  if (winnerId && !buyerFeePaid && (isSeller || winnerId === id)) {
    cancelAuctionSale(state, auction);
    notifyAll(state, sellerOrBuyerLeftNotifications(state, lot, winnerId));
  }
  const provisionalBid = provisionalOffer(state, auction);
  if (provisionalBid && (isSeller || provisionalBid.bidderId === id)) {
    declineProvisionalOffer(state, auction);
    if (!isSeller) notifyAll(state, sellerOrBuyerLeftNotifications(state, lot, id));
  }
  if (isSeller && isScheduledOrActive(auction)) cancelOpenAuction(state, auction, SELLER_HAS_LEFT);
  // Looks at the status again, since the cancellation above may just have changed it. Bids in
  // auctions that aren't active stay as they are.
  if (auction.status !== 'ACTIVE') return;
  // `filter` makes a separate array, so the loop below still visits each of the user's bids when
  // `removeBid` takes them out of `auction.bids`. With three bids, it runs three times, and the
  // notifications go out once.
  const bids = auction.bids.filter(({ bidderId }) => bidderId === id);
  const hasRequestedBuyItNow = auction.buyItNowPendingBuyerId === id;
  if (hasRequestedBuyItNow) clearBuyItNowRequest(auction);
  for (const bid of bids) removeBid(state, auction, bid);
  if (hasRequestedBuyItNow || bids.length > 0) notifyAll(state, bidderLeftNotifications(lot));
}

/**
 * Covers both sides of a deal but only the buyer's side of an open offer. Open offers on the
 * departing seller's listings are left to `withdrawListings`, which declines them.
 */
function leaveOffers(state: ServerState, id: string): void {
  for (const offer of getUpToDateOffers(state)) {
    const listing = offeredListing(state, offer);
    if (!listing || (offer.buyerId !== id && listing.sellerId !== id)) continue;
    const deal = offer.status === 'ACCEPTED' && dealOf(state, listing.id);
    // Also true if there is no sale at all. Without a sale the deal is cancelled; with one that
    // isn't collected, money or vehicle may already have changed hands, so the deal stands and
    // both sides are only told.
    if (deal && !deal.sale?.collectedAt) {
      if (!deal.sale) cancelDeal(state, deal);
      const [title, detail] = deal.sale
        ? [
            'The other party in your sale has left Velostra',
            'if you’re still waiting for the vehicle or the money, contact support.',
          ]
        : ['Your sale is cancelled', 'the other party has left Velostra.'];
      const message = `${listing.title}: ${detail}`;
      for (const side of ['BUYER', 'SELLER'] as const) {
        notifyOfferSide(state, offer, side, { type: 'SALE_CANCELLATION', title, message });
      }
    } else if (isOfferOpen(offer) && offer.buyerId === id) {
      updateOffer(offer, { status: 'WITHDRAWN' });
      const message = `For your ${listing.title}. The buyer has left Velostra.`;
      notifyOfferSide(state, offer, 'SELLER', {
        type: 'OFFER_WITHDRAWN',
        title: 'An offer was withdrawn',
        message,
      });
    }
  }
}

function leaveDeliveries(state: ServerState, id: string): void {
  for (const request of deliveryRequestsIn(state)) {
    if (request.buyerId !== id) continue;
    request.deliveryAddress = { street: '', city: '', postcode: '' };
    request.deliveryNotes = '';
    const listing = findListingOrRemoved(state, request.listingId);
    // Comes after the address is blanked, so personal details also go from requests that are
    // finished or whose listing can't be found.
    if (!listing || !['PENDING', 'ACCEPTED'].includes(request.status)) continue;
    Object.assign(request, { status: 'CANCELLED', updatedAt: now() });
    const title = 'A delivery request was withdrawn';
    notifyDeliverySide(state, 'seller', request, listing, { type: 'DELIVERY_CANCELLED', title });
  }
}

function leaveLeads(state: ServerState, id: string): void {
  for (const lead of leadsIn(state).values()) {
    if (lead.buyerId === id)
      Object.assign(lead, { buyerName: FORMER_MEMBER, buyerEmail: null, buyerPhone: null });
  }
}

function withdrawListings(state: ServerState, id: string): void {
  for (const listing of listingsIn(state).values()) {
    if (listing.sellerId !== id) continue;
    declineOtherOffers(state, listing, id, SELLER_HAS_LEFT);
    if (listing.status !== 'SOLD') listing.status = 'WITHDRAWN';
  }
}

function leaveServices(state: ServerState, id: string): void {
  for (const job of getUpToDateJobs(state).values()) {
    const isCustomer = job.accountId === id;
    if (isCustomer) Object.assign(job, { pickupAddress: null, deliveryAddress: null, serviceAddress: null });
    // Must come before the OPEN check, so that an accepted job goes on to the steps below: the
    // customer's own job is cancelled, while a job that loses its provider stays open for other
    // quotes.
    if (job.status === 'ACCEPTED' && (isCustomer || job.providerId === id)) reopenJob(job);
    if (job.status !== 'OPEN') continue;
    if (isCustomer) cancelJob(state, job);
    const quote = job.quotes.find(({ providerId, status }) => providerId === id && status === 'ACTIVE');
    if (!quote) continue;
    quote.status = 'WITHDRAWN';
    notify(state, job.customerId, {
      type: 'SERVICE_QUOTE_WITHDRAWN',
      title: 'A provider has withdrawn their quote',
      message: job.title,
      ...jobNotificationTarget(job, 'customer'),
    });
  }
  providersIn(state).delete(id);
}

/** Lets an administrator decide on cancellation requests that await the user's response. */
function leaveCancellations(state: ServerState, id: string): void {
  for (const request of saleCancellationsIn(state)) {
    // Requests that the user made themselves keep their status, as the other side can still
    // answer.
    if (isCancellationOpen(request) && otherSideOf(request) === id) request.status = 'PENDING_ADMIN';
  }
}

/** Removes the user's id from their warranty orders. `isOwner` then compares the order's email address. */
function leaveWarranties(state: ServerState, id: string): void {
  for (const order of warrantyOrdersIn(state).values()) if (order.ownerId === id) order.ownerId = null;
}

/**
 * Only `id` and `createdAt` are carried over; `newAccount` fills in the rest, so nothing else of
 * the old profile survives in the account record.
 */
export function closeAccount(state: ServerState, { id, createdAt }: Account): void {
  requireNothingPaid(state, id);
  endSessions(state, id);
  signInRecordsIn(state).logins.delete(id);
  leaveTeams(state, id);
  // Replace the account before the steps below: `notify` sends nothing to closed accounts.
  const closedAccount = { id, createdAt, deletedAt: now(), email: '', firstName: FORMER_MEMBER };
  accountsIn(state).set(id, newAccount({ ...closedAccount, showPublicProfile: false }));
  for (const auction of auctionsIn(state).values()) leaveAuction(state, id, auction);
  leaveOffers(state, id);
  leaveDeliveries(state, id);
  leaveLeads(state, id);
  // Must follow `leaveAuction`, which can turn the user's listings into drafts.
  withdrawListings(state, id);
  leaveServices(state, id);
  leaveCancellations(state, id);
  leaveWarranties(state, id);
}
