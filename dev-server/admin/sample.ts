/*
 * Fills the state with work for administrators: closed and locked accounts, auctions to review,
 * unpaid listing fees and handover proofs to approve. The new listings are copies of active
 * classified hatchbacks, so the traders and the sample listings must exist before this runs.
 * Sellers are chosen by their position in `people`, with different positions for each kind of
 * work. All ids, templates and registrations come from one seeded random source, so an extra call
 * to it changes the values drawn after it.
 */
import { accountsIn, newAccount } from '../accounts/records';
import { tradersIn } from '../accounts/sampleTraders';
import { auctionsIn, newAuction } from '../auctions/records';
import { AUCTION_DURATION_MS, BUYER_FEE_DUE_MS, openingBid } from '../auctions/rules';
import { scheduleAuction } from '../auctions/scheduling';
import { loadPicture } from '../files/pictures';
import { savePrivateFile } from '../files/records';
import { createSeededRandom } from '../kit/random';
import type { ServerState } from '../kit/serverState';
import { daysAgo, daysAhead, iso } from '../kit/time';
import { packageFeePence } from '../listings/packages';
import { type Listing, listingsIn, slugOf } from '../listings/records';
import { addPayment } from '../payments/records';
import { recordSale } from '../sales/records';

/**
 * Two entries carry a time of deletion, the third a lockout that ends two days ahead. The times
 * are worked out once, when the module is loaded.
 */
const closedAccounts = [
  { name: ['Former member', ''], email: '', deletedAt: daysAgo(34) },
  { name: ['Craig', 'Dutton'], email: 'craig.dutton@mail.example', deletedAt: daysAgo(51) },
  { name: ['Yasmin', 'Aziz'], email: 'yasmin.aziz@mail.example', lockoutUntil: daysAhead(2) },
] as const;

export function seedAdminWork(serverState: ServerState): void {
  const random = createSeededRandom(29);
  const { people, dealers } = tradersIn(serverState);
  // The list is made before any listing is added, so copies never serve as templates for further
  // copies.
  const templates = [...listingsIn(serverState).values()].filter(
    ({ type, status, bodyType }) => type === 'CLASSIFIED' && status === 'ACTIVE' && bodyType === 'HATCHBACK',
  );

  // `state` is whatever an entry holds besides its name: the email address and either `deletedAt`
  // or `lockoutUntil`.
  for (const { name, ...state } of closedAccounts) {
    const [firstName, lastName] = name;
    const account = newAccount({ id: random.id(), firstName, lastName, createdAt: daysAgo(420), ...state });
    accountsIn(serverState).set(account.id, account);
  }

  // Stores a copy of a random template for the seller at this position. `changes` comes last and
  // so wins over the template and the defaults. The copy is shallow: nested values such as
  // `images` are shared with the template and mustn't be edited in place.
  function addListing(seller: number, changes: Partial<Listing>): Listing {
    const template = random.pick(templates);
    // The registration keeps its first five characters and gets three new letters, so "AB12 CDE"
    // may become "AB12 XKR".
    const listing = {
      ...template,
      id: random.id(),
      sellerId: people[seller]?.id ?? '',
      garageName: undefined,
      vrm: `${template.vrm.slice(0, 5)}${random.letters('ABCDEFGHJKLMNOPRSTUVWXY', 3)}`,
      isFeatured: false,
      bannerLabel: null,
      linkedListingId: null,
      viewCount: 0,
      ...changes,
    };
    // Worked out from the finished copy, since the spread brought along the slug of the template.
    listing.slug = slugOf(listing);
    listingsIn(serverState).set(listing.id, listing);
    return listing;
  }

  // The index chooses the seller and also shifts the creation, to 0.3 and 1.3 days ago. The first
  // auction is due to start in 0.1 days, which is 2.4 hours.
  for (const [index, startTime] of [daysAhead(0.1), daysAhead(5)].entries()) {
    const listing = addListing(index, {
      type: 'AUCTION',
      status: 'PENDING_REVIEW',
      badgeTier: 'FREE',
      createdAt: daysAgo(0.3 + index),
    });
    // The starting bid is rounded down to a multiple of 50, so an opening bid of 4,230 becomes
    // 4,200.
    scheduleAuction(serverState, listing, {
      startTime,
      reservePrice: Math.round(listing.price * 0.9),
      startingBid: Math.floor(openingBid(listing.price) / 50) * 50,
      minIncrement: 100,
    });
  }

  // One draft is an hour old (1 / 24 of a day), the other three days. Each has the same age as its
  // unpaid fee.
  for (const [index, days] of [1 / 24, 3].entries()) {
    const { sellerId, id, title } = addListing(2 + index, { status: 'DRAFT', createdAt: daysAgo(days) });
    addPayment(serverState, {
      id: random.id(),
      payerId: sellerId,
      type: 'LISTING_FEE',
      status: 'PENDING',
      amountPence: packageFeePence('STANDARD'),
      description: `Standard listing: ${title}`,
      listingId: id,
      createdAt: daysAgo(days),
    });
  }

  /** Adds a sale at auction whose handover proof is waiting for approval. */
  function addHandover(seller: number, days: number): void {
    // All times count back from the proof. With `days` at 0.4, the listing was created 6.4 days
    // ago, the auction ended 4.4 days ago, the seller confirmed the funds 1.4 days ago and sent
    // the proof 0.4 days ago.
    const endTime = daysAgo(days + 4);
    const listing = addListing(seller, {
      type: 'AUCTION',
      status: 'SOLD',
      badgeTier: 'FREE',
      createdAt: daysAgo(days + 6),
    });
    // Takes 92% of the price, to the nearest 50: 10,990 gives 10,100. The reserve below is 200
    // less, so the only bid meets it.
    const amount = Math.round((listing.price * 0.92) / 50) * 50;
    // The remainder keeps the index within `dealers`, however few there are.
    const buyerId = dealers[seller % dealers.length]?.id ?? '';
    const [photo] = listing.images;
    const auction = newAuction({
      id: random.id(),
      listingId: listing.id,
      status: 'ENDED',
      startTime: iso(Date.parse(endTime) - AUCTION_DURATION_MS),
      endTime,
      startingBid: openingBid(listing.price),
      reservePrice: amount - 200,
      minIncrement: 100,
      bids: [{ id: random.id(), amount, bidderId: buyerId, timestamp: endTime }],
      winnerId: buyerId,
      winningBidAmount: amount,
      buyerFeePaid: true,
      buyerFeeDeadlineAt: iso(Date.parse(endTime) + BUYER_FEE_DUE_MS),
      sellerFundsConfirmedAt: daysAgo(days + 1),
      handoverSubmittedAt: daysAgo(days),
      handoverProofPath: photo ? savePrivateFile(serverState, 'handovers', loadPicture(photo)) : null,
    });
    auctionsIn(serverState).set(auction.id, auction);
    recordSale(serverState, listing, { channel: 'AUCTION', buyerId, price: amount, agreedAt: endTime });
  }

  const sellerOf = (index: number) => accountsIn(serverState).get(people[index]?.id ?? '');
  // Positions 4 and 5 are the sellers of the two handovers below, one paid through Stripe and one
  // by bank. If there is no such person, the changes go to a throwaway object and nothing happens.
  Object.assign(sellerOf(4) ?? {}, {
    payouts: { accountId: 'acct_sample_private', payoutsEnabled: true, onboardingComplete: true },
    payoutPreference: 'STRIPE',
  });
  const sellerPaidByHand = sellerOf(5);
  Object.assign(sellerPaidByHand ?? {}, {
    bankAccountName: `${sellerPaidByHand?.firstName} ${sellerPaidByHand?.lastName}`,
    bankSortCode: '20-45-77',
    bankAccountNumber: '40817263',
    payoutPreference: 'BANK',
  });
  addHandover(4, 0.4);
  addHandover(5, 1.5);
}
