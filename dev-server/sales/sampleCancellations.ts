/*
 * Creates sale cancellation requests in different states, with their evidence and, in one case, a
 * linked inspection. Each plan describes one request and finds a suitable listing among the
 * records already in the state. The plans are then turned into cancellations, and a plan that
 * found no listing is dropped. Accounts, traders, listings, auctions and offers must therefore
 * exist first. The ids made here come from `randomUUID`, so they differ from run to run.
 */
import { randomUUID } from 'node:crypto';
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { accountByEmail } from '../accounts/records';
import { tradersIn } from '../accounts/sampleTraders';
import { type Auction, auctionsIn, listingOf } from '../auctions/records';
import { loadPicture, pictureFolder } from '../files/pictures';
import { type StoredFile, savePrivateFile } from '../files/records';
import type { ServerState } from '../kit/serverState';
import { daysAgo } from '../kit/time';
import { type Listing, listingsIn } from '../listings/records';
import { offersIn } from '../offers/records';
import { jobsIn, newServiceJob } from '../services/records';
import { newCancellation, type SaleCancellation, saleCancellationsIn } from './cancellations';

/**
 * Mixes fields of the cancellation with instructions for building it. The instructions are taken
 * out by destructuring, and the rest is passed on to `newCancellation`.
 */
type Plan = Pick<SaleCancellation, 'requestedByRole' | 'status' | 'reason' | 'details'> &
  Partial<SaleCancellation> & {
    /**
     * Undefined when the search found nothing. The plan is then skipped.
     */
    listing?: Listing;
    buyerId?: string | null;
    /**
     * Age of the request in days. Fractions are allowed: 0.5 is twelve hours ago.
     */
    days: number;
    /**
     * An upper limit: a listing with fewer images gives fewer photos.
     */
    photos?: number;
    hasVideo?: true;
    /**
     * Also adds a paid inspection, provided that the buyer is known.
     */
    isInspected?: true;
  };

type Evidence = SaleCancellation['evidence'];

/**
 * Stores the file first, because the evidence entry refers to it by the path that this returns.
 */
const saveEvidence = (state: ServerState, fileName: string, file: StoredFile): Evidence[0] => ({
  id: randomUUID(),
  path: savePrivateFile(state, 'sale-evidence', file),
  fileName,
  mimeType: file.type,
});

/**
 * Uses the pictures of the listing itself. The index gives each a different name: `IMG_2041.jpg`,
 * then `IMG_2042.jpg`.
 */
const createPhotos = (state: ServerState, { images }: Listing, count: number): Evidence =>
  images
    .slice(0, count)
    .map((url, index) => saveEvidence(state, `IMG_20${index + 41}.jpg`, loadPicture(url)));

const createVideo = (state: ServerState): Evidence[0] => {
  // Throws if the video is not in the picture folder, which stops the seeding.
  const bytes = readFileSync(join(pictureFolder, 'walk-round.mp4'));
  return saveEvidence(state, 'VID_2050.mp4', { type: 'video/mp4', bytes });
};

/**
 * Adds an inspection that the buyer has paid for, so that `CancellationCard` shows its note about linked
 * services.
 */
function addInspection(
  state: ServerState,
  { id: listingId, title, vrm: registration }: Listing,
  customerId: string,
) {
  // Created six and confirmed four days ago, so that the outcome was known before the buyer's
  // request, which is three days old.
  const job = newServiceJob({
    customerId,
    serviceType: 'INSPECTION',
    title: `Inspection: ${title}`,
    status: 'RELEASED',
    vehicles: [{ id: randomUUID(), listingId, registration }],
    createdAt: daysAgo(6),
    confirmedAt: daysAgo(4),
    inspectionOutcome: 'FAULTS_FOUND',
    inspectionSummary: 'One key only. No entries in the service book after 48,000 miles.',
  });
  jobsIn(state).set(job.id, job);
}

export function seedSaleCancellations(state: ServerState): void {
  const [seller, dealer] = (['seller@velostra.test', 'dealer@velostra.test'] as const).map(
    (email) => accountByEmail(state, email).id,
  );
  // Returns the first auction that matches, in the order of the map, with its winner as the buyer.
  // The name is wider than the check: whether the auction was sold depends on `matches`.
  const findSoldAuction = (matches: (auction: Auction, sellerId: string) => boolean) => {
    const auction = [...auctionsIn(state).values()].find((one) =>
      matches(one, listingOf(state, one).sellerId),
    );
    // Without a match this is undefined. Spreading that into a plan adds no fields, so `listing`
    // stays undefined.
    return auction && { listing: listingOf(state, auction), buyerId: auction.winnerId };
  };
  // Finds an accepted offer on one of the seller's listings. It may be missing, and the first plan
  // then looks up an empty id and is dropped.
  const accepted = offersIn(state).find(
    ({ status, listingId }) => status === 'ACCEPTED' && listingsIn(state).get(listingId)?.sellerId === seller,
  );

  // The spread search result comes first in a plan, so fields written after it win. The auction
  // that ended without a winner relies on this: its null buyer is replaced by the dealer. The
  // conditions keep the plans on auctions at different stages, such as fee unpaid, funds confirmed
  // or handover submitted.
  const plans: Plan[] = [
    {
      listing: listingsIn(state).get(accepted?.listingId ?? ''),
      buyerId: accepted?.buyerId,
      requestedByRole: 'BUYER',
      status: 'PENDING_COUNTERPARTY',
      reason: 'BUYER_CHANGED_MIND',
      details: 'My insurer wants more for this car than I can pay each month. I am sorry for the trouble.',
      days: 0.2,
    },
    {
      ...findSoldAuction(
        ({ sellerFundsConfirmedAt, handoverSubmittedAt, buyerRefusedAt }, sellerId) =>
          sellerId === dealer && !!sellerFundsConfirmedAt && !handoverSubmittedAt && !buyerRefusedAt,
      ),
      requestedByRole: 'BUYER',
      status: 'PENDING_COUNTERPARTY',
      reason: 'VEHICLE_FAULT',
      details:
        'The engine warning light came on during the test drive, and the fault code points to the turbo.',
      photos: 2,
      hasVideo: true,
      days: 1.1,
    },
    {
      ...findSoldAuction(
        ({ handoverSubmittedAt, sellerBonusReleased }, sellerId) =>
          sellerId === seller && !!handoverSubmittedAt && !sellerBonusReleased,
      ),
      requestedByRole: 'BUYER',
      status: 'PENDING_ADMIN',
      reason: 'VEHICLE_MISDESCRIBED',
      details:
        'The advert says two keys and a full history. There is one key, and the last three services are missing.',
      photos: 1,
      isInspected: true,
      days: 3,
    },
    {
      ...findSoldAuction(
        ({ winnerId, buyerFeePaid }, sellerId) => sellerId === seller && winnerId === dealer && !buyerFeePaid,
      ),
      requestedByRole: 'SELLER',
      status: 'REJECTED',
      reason: 'SELLER_UNABLE_TO_COMPLETE',
      details: 'My replacement car is late, and I need this one for another month.',
      counterpartResponseNote: 'We can wait until your new car arrives, so we would like to go ahead.',
      days: 0.5,
    },
    {
      ...findSoldAuction(
        ({ winnerId, buyerFeePaid }, sellerId) => sellerId !== seller && winnerId === dealer && !buyerFeePaid,
      ),
      requestedByRole: 'BUYER',
      status: 'WITHDRAWN',
      reason: 'OTHER',
      details: 'We had this car down as an automatic. Our buyer has now found a customer for the manual.',
      days: 0.9,
    },
    {
      ...findSoldAuction(
        ({ status, winnerId, bids, reservePrice, provisionalExpiredAt }, sellerId) =>
          sellerId === seller &&
          status === 'ENDED' &&
          !winnerId &&
          !provisionalExpiredAt &&
          (bids[0]?.amount ?? 0) >= reservePrice,
      ),
      buyerId: dealer,
      requestedByRole: 'SELLER',
      status: 'APPROVED',
      reason: 'SELLER_UNABLE_TO_COMPLETE',
      details: 'The car was damaged in a car park the night before the handover.',
      counterpartResponseNote: 'Sorry to hear that. We agree.',
      adminNote: 'We have seen the police report. The buyer fee goes back to the dealership.',
      buyerFeeRefunded: true,
      days: 14,
    },
    {
      ...findSoldAuction(({ buyerRefusedAt }) => !!buyerRefusedAt),
      requestedByRole: 'BUYER',
      status: 'APPROVED',
      reason: 'VEHICLE_FAULT',
      details: '',
      buyerFeeRefunded: true,
      days: 11.2,
      resolvedAt: daysAgo(11.2),
    },
    {
      listing: [...listingsIn(state).values()].find(
        ({ sellerId, status }) => sellerId === seller && status === 'WITHDRAWN',
      ),
      buyerId: tradersIn(state).dealers[4]?.id,
      requestedByRole: 'BUYER',
      status: 'APPROVED',
      reason: 'VEHICLE_FAULT',
      details: 'The gearbox failed on the way home, forty miles after the handover.',
      photos: 1,
      adminNote: 'The workshop confirms an old fault. The reward for the handover has to be paid back.',
      sellerBonusRecoveryRequired: true,
      days: 38,
    },
  ];
  // The default for `buyerId` replaces only undefined. A null winner stays null as well, so the
  // request simply has no buyer.
  const requests = plans.flatMap(
    ({ listing, buyerId = null, days, photos = 0, hasVideo, isInspected, ...values }) => {
      if (!listing) return [];
      if (isInspected && buyerId) addInspection(state, listing, buyerId);
      // Both open states begin with `PENDING` and get no `resolvedAt`. Others are resolved after
      // 40 percent of their age: a request from 14 days ago was resolved 8.4 days ago. A
      // `resolvedAt` in the plan overrides this, because `values` is spread last.
      const isOpen = values.status.startsWith('PENDING');
      return newCancellation({
        listingId: listing.id,
        sellerId: listing.sellerId,
        buyerId,
        evidence: [...createPhotos(state, listing, photos), ...(hasVideo ? [createVideo(state)] : [])],
        createdAt: daysAgo(days),
        ...(!isOpen && { resolvedAt: daysAgo(days * 0.6) }),
        ...values,
      });
    },
  );
  // Sorts only the new requests, newest first. Entries already in the list would stay in front of
  // them.
  saleCancellationsIn(state).push(...requests.sort((a, b) => b.createdAt.localeCompare(a.createdAt)));
}
