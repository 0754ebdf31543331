/*
 * Ends an account together with the sales, bids, offers and services that involve it, and strips
 * the personal details from records that others keep. Everything hangs on `closeAccount`, the only
 * export: it checks for unfinished paid work, shuts off sign-in, ends team memberships, swaps the
 * account for an anonymous one and then goes through each kind of record in the shared `World`.
 * The helpers return nothing and pass results on only through the records they change. That is why
 * their order counts: `withdrawListings`, for one, has to see the listings after sales have been
 * undone.
 */
import { removeBid } from '../auctions/bidding';
import { callOffAuction, declineOffer, provisionalOffer } from '../auctions/decisions';
import { undoSale } from '../auctions/ending';
import { noticesOfLostBidder, noticesOfLostSale } from '../auctions/notices';
import {
  type Auction,
  auctionOf,
  auctionsIn,
  clearBuyItNow,
  isRunning,
  listingOf,
} from '../auctions/records';
import { kycIn } from '../dealerships/kyc';
import { dealershipsIn } from '../dealerships/records';
import { endMembership } from '../dealerships/staff';
import { tell as tellOfDelivery } from '../deliveries/answers';
import { deliveriesIn } from '../deliveries/records';
import { refuse } from '../kit/refusals';
import { now } from '../kit/time';
import type { World } from '../kit/world';
import { leadsIn } from '../leads/records';
import { listingsIn, recordedListing } from '../listings/records';
import { notify, notifyAll } from '../notifications/records';
import { tell, turnOthersAway } from '../offers/agreement';
import { change, currentOffers, isOpen } from '../offers/records';
import { offeredListing } from '../offers/views';
import { isBeingConfirmed } from '../payments/records';
import { isOpen as isUndecided, otherSideOf, saleCancellationsIn } from '../sales/cancellations';
import { cancelDeal, dealOf } from '../sales/deals';
import { aboutJob, callOff, reopen, serviceJobsIn } from '../services/jobs';
import { providersIn } from '../services/providers';
import { endSessions, signInRecordsIn } from '../signIn/records';
import { warrantyOrdersIn } from '../warranties/records';
import { unfinishedSales } from './ownBusiness';
import { type Account, accountsIn, newAccount } from './records';

const FORMER = 'Former member';
const HAS_LEFT = 'was offered by somebody who has left Velostra.';

/** Nobody leaves while somebody waits for what has been paid for. */
function needNothingPaid(world: World, id: string): void {
  // `isBeingConfirmed` covers the gap in which the buyer's commission is under way but
  // `buyerFeePaid` isn't set yet.
  const isSalePaid = unfinishedSales(world, id).some(
    ({ listingId }) =>
      auctionOf(world, listingId)?.buyerFeePaid || isBeingConfirmed(world, 'COMMISSION', listingId),
  );
  // A job holds back its account and its provider while its payment is PAID. The `customerId`
  // doesn't count, so staff who ordered for a dealership may go.
  const isJobPaid = [...serviceJobsIn(world).values()].some(
    ({ accountId, providerId, payment }) =>
      [accountId, providerId].includes(id) && payment?.status === 'PAID',
  );
  if (isSalePaid || isJobPaid) {
    refuse(
      409,
      'Something that has been paid for isn’t finished yet. Finish or cancel it first, or ask our support team.',
    );
  }
}

function leaveTeams(world: World, id: string): void {
  // Ends memberships before the dealership is removed from the map, where this loop finds it. A
  // user can match in two ways: as owner, which takes in the whole staff, or as a single member.
  for (const dealership of dealershipsIn(world).values()) {
    for (const member of dealership.staff) {
      if (dealership.ownerId === id || member.userId === id) endMembership(world, dealership, member);
    }
  }
  dealershipsIn(world).delete(id);
  kycIn(world).delete(id);
}

function leaveAuction(world: World, id: string, auction: Auction): void {
  const lot = { auction, listing: listingOf(world, auction) };
  const isSeller = lot.listing.sellerId === id;
  // Kept from before `undoSale`, because the notices need the winner even if undoing the sale
  // clears it.
  const { winnerId, buyerFeePaid } = auction;
  if (winnerId && !buyerFeePaid && (isSeller || winnerId === id)) {
    undoSale(world, auction);
    notifyAll(world, noticesOfLostSale(world, lot, winnerId));
  }
  const offered = provisionalOffer(world, auction);
  if (offered && (isSeller || offered.bidderId === id)) {
    declineOffer(world, auction);
    // Here the bidder is the one leaving, so `id` is passed where a lost sale passes `winnerId`.
    if (!isSeller) notifyAll(world, noticesOfLostSale(world, lot, id));
  }
  if (isSeller && isRunning(auction)) callOffAuction(world, auction, HAS_LEFT);
  // `callOffAuction` may have changed the status a moment ago, so this reads it afresh. Only an
  // active auction loses the user's bids; others keep theirs.
  if (auction.status !== 'ACTIVE') return;
  const bids = auction.bids.filter(({ bidderId }) => bidderId === id);
  const hasAsked = auction.buyItNowPendingBuyerId === id;
  if (hasAsked) clearBuyItNow(auction);
  // Goes through the filtered copy and not `auction.bids`, which may shrink during the loop. Two
  // bids mean two removals but a single round of notices.
  for (const bid of bids) removeBid(world, auction, bid);
  if (hasAsked || bids.length > 0) notifyAll(world, noticesOfLostBidder(lot));
}

function leaveOffers(world: World, id: string): void {
  for (const offer of currentOffers(world)) {
    const listing = offeredListing(world, offer);
    if (!listing || (offer.buyerId !== id && listing.sellerId !== id)) continue;
    // False unless this offer was accepted, so an open offer never gets into the deal branch
    // because of somebody else's deal on the same listing.
    const deal = offer.status === 'ACCEPTED' && dealOf(world, listing.id);
    // An uncollected sale and a missing one both get in here. Only the missing one lets the deal
    // be cancelled; otherwise money may have been paid, so the parties are told to ask for
    // support.
    if (deal && !deal.sale?.collectedAt) {
      if (!deal.sale) cancelDeal(world, deal);
      const [title, news] = deal.sale
        ? [
            'The other side of your sale has left Velostra',
            'if you still wait for the vehicle or the money, ask our support team.',
          ]
        : ['Your sale is cancelled', 'the other side has left Velostra.'];
      const message = `${listing.title}: ${news}`;
      for (const side of ['BUYER', 'SELLER'] as const) {
        tell(world, offer, side, { type: 'SALE_CANCELLATION', title, message });
      }
    } else if (isOpen(offer) && offer.buyerId === id) {
      change(offer, { status: 'WITHDRAWN' });
      const message = `For your ${listing.title}. The buyer has left Velostra.`;
      tell(world, offer, 'SELLER', { type: 'OFFER_WITHDRAWN', title: 'An offer was withdrawn', message });
    }
  }
}

function leaveDeliveries(world: World, id: string): void {
  for (const request of deliveriesIn(world)) {
    if (request.buyerId !== id) continue;
    request.deliveryAddress = { street: '', city: '', postcode: '' };
    request.deliveryNotes = '';
    const listing = recordedListing(world, request.listingId);
    if (!listing || !['PENDING', 'ACCEPTED'].includes(request.status)) continue;
    Object.assign(request, { status: 'CANCELLED', updatedAt: now() });
    const title = 'A delivery request was withdrawn';
    tellOfDelivery(world, 'seller', request, listing, { type: 'DELIVERY_CANCELLED', title });
  }
}

/** Sellers keep whom they have dealt with, but neither names nor contacts. */
function leaveLeads(world: World, id: string): void {
  for (const lead of leadsIn(world).values()) {
    if (lead.buyerId === id) Object.assign(lead, { buyerName: FORMER, buyerEmail: null, buyerPhone: null });
  }
}

function withdrawListings(world: World, id: string): void {
  for (const listing of listingsIn(world).values()) {
    if (listing.sellerId !== id) continue;
    turnOthersAway(world, listing, id, HAS_LEFT);
    // A sale that stands keeps its SOLD listing; anything else, drafts included, ends as
    // withdrawn.
    if (listing.status !== 'SOLD') listing.status = 'WITHDRAWN';
  }
}

function leaveServices(world: World, id: string): void {
  for (const job of serviceJobsIn(world).values()) {
    const isCustomer = job.accountId === id;
    if (isCustomer) Object.assign(job, { pickupAddress: null, deliveryAddress: null, serviceAddress: null });
    // Reopening turns an accepted job into one that passes the next check. If the customer leaves,
    // it is then called off; if the provider leaves, their quote is withdrawn if active and the
    // customer can look for another.
    if (job.status === 'ACCEPTED' && (isCustomer || job.providerId === id)) reopen(job);
    if (job.status !== 'OPEN') continue;
    if (isCustomer) callOff(world, job);
    const quote = job.quotes.find(({ providerId, status }) => providerId === id && status === 'ACTIVE');
    if (!quote) continue;
    quote.status = 'WITHDRAWN';
    notify(world, job.customerId, {
      type: 'SERVICE_QUOTE_WITHDRAWN',
      title: 'A provider has withdrawn their quote',
      message: job.title,
      ...aboutJob(job, 'customer'),
    });
  }
  providersIn(world).delete(id);
}

/** Who has left can't answer: the team does. */
function leaveCancellations(world: World, id: string): void {
  for (const request of saleCancellationsIn(world)) {
    // Requests that the user made are left alone: the other side still has to answer those.
    if (isUndecided(request) && otherSideOf(request) === id) request.status = 'PENDING_ADMIN';
  }
}

/** Cover outlasts the account: like a guest's order, it belongs to whoever confirms its e-mail address. */
function leaveWarranties(world: World, id: string): void {
  for (const order of warrantyOrdersIn(world).values()) if (order.ownerId === id) order.ownerId = null;
}

/**
 * Ends an account with all that others would go on waiting for. They keep their records of what they did together, without
 * the personal details.
 */
export function closeAccount(world: World, { id, createdAt }: Account): void {
  needNothingPaid(world, id);
  endSessions(world, id);
  signInRecordsIn(world).logins.delete(id);
  leaveTeams(world, id);
  // From here on, no news reaches them.
  const nobody = { id, createdAt, deletedAt: now(), email: '', firstName: FORMER };
  // Same id, new content: what `nobody` doesn't set comes from `newAccount`, so the name, address
  // and other details of the person are gone from the record.
  accountsIn(world).set(id, newAccount({ ...nobody, showPublicProfile: false }));
  for (const auction of auctionsIn(world).values()) leaveAuction(world, id, auction);
  leaveOffers(world, id);
  leaveDeliveries(world, id);
  leaveLeads(world, id);
  // Calling a sale off has put its vehicle back on offer.
  withdrawListings(world, id);
  leaveServices(world, id);
  leaveCancellations(world, id);
  leaveWarranties(world, id);
}
