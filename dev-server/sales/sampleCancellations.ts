import { randomUUID } from 'node:crypto';
import { accountByEmail } from '../accounts/records';
import { type Auction, auctionsIn, listingOf } from '../auctions/records';
import { pictureAt } from '../files/pictures';
import { storeFile } from '../files/records';
import { daysAgo } from '../kit/time';
import type { World } from '../kit/world';
import { type Listing, listingsIn } from '../listings/records';
import { offersIn } from '../offers/records';
import type { SaleCancellation } from './cancellations';

type Plan = Pick<SaleCancellation, 'requestedByRole' | 'status' | 'reason' | 'details'> &
  Partial<SaleCancellation> & { listing?: Listing; buyerId?: string | null; days: number; photos?: number };

function photosOf(world: World, { images }: Listing, count: number): SaleCancellation['evidence'] {
  return images.slice(0, count).map((address, index) => {
    const id = randomUUID();
    storeFile(world, 'sale-evidence', `sample/${id}`, pictureAt(address));
    return { id, path: `sample/${id}`, fileName: `IMG_20${index + 41}.jpg`, mimeType: 'image/jpeg' };
  });
}

/** Requests in every state, with the private seller or the dealership on one side. */
export function sampleSaleCancellations(world: World): SaleCancellation[] {
  const [seller, dealer] = (['seller@velostra.test', 'dealer@velostra.test'] as const).map(
    (email) => accountByEmail(world, email).id,
  );
  const sold = (matches: (auction: Auction, sellerId: string) => boolean) => {
    const auction = [...auctionsIn(world).values()].find((one) =>
      matches(one, listingOf(world, one).sellerId),
    );
    return auction && { listing: listingOf(world, auction), buyerId: auction.winnerId };
  };
  const accepted = offersIn(world).find(
    ({ status, listingId }) => status === 'ACCEPTED' && listingsIn(world).get(listingId)?.sellerId === seller,
  );

  const plans: Plan[] = [
    {
      listing: listingsIn(world).get(accepted?.listingId ?? ''),
      buyerId: accepted?.buyerId,
      requestedByRole: 'BUYER',
      status: 'PENDING_COUNTERPARTY',
      reason: 'BUYER_CHANGED_MIND',
      details: 'My insurer wants more for this car than I can pay each month. I am sorry for the trouble.',
      days: 0.2,
    },
    {
      ...sold(
        ({ sellerFundsConfirmedAt, handoverSubmittedAt, buyerRefusedAt }, sellerId) =>
          sellerId === dealer && !!sellerFundsConfirmedAt && !handoverSubmittedAt && !buyerRefusedAt,
      ),
      requestedByRole: 'BUYER',
      status: 'PENDING_COUNTERPARTY',
      reason: 'VEHICLE_FAULT',
      details:
        'The engine warning light came on during the test drive, and the fault code points to the turbo.',
      photos: 2,
      days: 1.1,
    },
    {
      ...sold(
        ({ handoverSubmittedAt, sellerBonusReleased }, sellerId) =>
          sellerId === seller && !!handoverSubmittedAt && !sellerBonusReleased,
      ),
      requestedByRole: 'BUYER',
      status: 'PENDING_ADMIN',
      reason: 'VEHICLE_MISDESCRIBED',
      details:
        'The advert says two keys and a full history. There is one key, and the last three services are missing.',
      photos: 1,
      days: 3,
    },
    {
      ...sold(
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
      ...sold(
        ({ winnerId, buyerFeePaid }, sellerId) => sellerId !== seller && winnerId === dealer && !buyerFeePaid,
      ),
      requestedByRole: 'BUYER',
      status: 'WITHDRAWN',
      reason: 'OTHER',
      details: 'We had this car down as an automatic. Our buyer has now found a customer for the manual.',
      days: 0.9,
    },
    {
      ...sold(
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
  ];
  return plans.flatMap(({ listing, buyerId = null, days, photos = 0, ...given }) => {
    if (!listing) return [];
    const isOpen = given.status.startsWith('PENDING');
    return {
      id: randomUUID(),
      listingId: listing.id,
      sellerId: listing.sellerId,
      buyerId,
      evidence: photosOf(world, listing, photos),
      counterpartResponseNote: null,
      adminNote: null,
      buyerFeeRefunded: false,
      sellerBonusRecoveryRequired: false,
      createdAt: daysAgo(days),
      ...(!isOpen && { resolvedAt: daysAgo(days * 0.6) }),
      ...given,
    };
  });
}
