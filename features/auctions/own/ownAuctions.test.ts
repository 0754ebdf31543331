/*
 * Runs the seller's and buyer's auction flows against a dev server that is started once for the
 * whole file. Calls through the app's own API modules use the account logged in to the auth store,
 * while separate clients act as the admin and the dealer. Where a flow would need time to pass or
 * a payment to arrive, the test changes the server's record directly. The tests share the server's
 * state and run in order, so each one starts from what the earlier ones left behind.
 */
import { useAuthStore } from '@/core/session/authStore';
import type { Auction } from '@/data/auctions/auctionsApi';
import * as api from '@/data/auctions/auctionsApi';
import { fetchAllMyAuctions } from '@/data/auctions/myAuctions';
import type { ApiListing } from '@/data/listings/apiListing';
import { alsoAuction } from '@/data/listings/listingsApi';
import { auctionOf, auctionsIn } from '@/dev-server/auctions/records';
import type { DevServer } from '@/dev-server/devServer';
import { accountIdOf, createApiClient } from '@/dev-server/testClient';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';
import * as bids from './bids/bidRows';
import * as create from './create/eligibleListings';
import * as rules from './selling/sellingRules';

// Sends the first bytes of a JPEG, since the picked photo doesn't exist.
jest.mock('@/platform/localFile', () => ({
  appendFileToForm: async (form: FormData, field: string, { name, type }: { name: string; type: string }) =>
    form.append(field, new Blob([Uint8Array.from([0xff, 0xd8, 0xff])], { type }), name),
}));

let devServer: DevServer;

beforeAll(async () => {
  devServer = await startTestDevServer();
});
afterAll(() => devServer.close());

/**
 * Replaces the account in the auth store. The clients from `createApiClient` are given their own
 * account, so the seller stays logged in while the admin and the dealer act.
 */
const login = (name: string) => useAuthStore.getState().login(`${name}@velostra.test`, 'velostra');

async function eligibleIds() {
  return (await create.loadEligibleListings()).map(({ id }) => id);
}

test('a vehicle on Retail can be auctioned, sold below its reserve, paid for and handed over', async () => {
  await login('seller');
  const car = (await create.loadEligibleListings()).find(({ status }) => status === 'ACTIVE');
  if (!car) throw new Error('The sample seller has no car on Retail.');
  // The auction is planned for 300,000 ms, or five minutes, ahead, so it is still scheduled when
  // its terms are edited below. The reserve starts at the asking price and is lowered later.
  await alsoAuction(car.id, {
    startTime: new Date(Date.now() + 300_000).toISOString(),
    reservePrice: Number(car.price),
    startingBid: 500,
    minIncrement: 100,
  });
  expect(await eligibleIds()).not.toContain(car.id);

  // Fetches the list anew on each call, so every check sees the server's current state and not an
  // earlier copy.
  const find = async (id: string) =>
    (await fetchAllMyAuctions('list')).find((auction) => auction.id === id) as Auction;
  // Gives the action key if the seller has something to do, otherwise the text shown while
  // waiting. The expectations below therefore mix keys such as `confirmFunds` with sentences.
  const step = async () => {
    const next = rules.getNextSaleStep(await find(id), { isChecking: false, mayManageInventory: true });
    return next.action ?? next.text;
  };
  // The auction has a listing of its own that links back to the car, so it is found by
  // `linkedListingId`. Its own `listingId` is the one to use for approval and bids.
  const [created] = (await fetchAllMyAuctions('list')).filter(
    ({ listing }) => listing?.linkedListingId === car.id,
  );
  const { id, listingId } = created as Auction;
  await api.updateAuction(id, { reservePrice: 9000, minIncrement: 50 });
  expect(await find(id)).toMatchObject({ status: 'SCHEDULED', reservePrice: 9000, minIncrement: 50 });

  const asAdmin = createApiClient(devServer, 'admin@velostra.test');
  const asDealer = createApiClient(devServer, 'dealer@velostra.test');
  await asAdmin(`/admin/listings/${listingId}/approve`, { body: {} });
  // This is the server's own record, so assigning to it changes what later requests return.
  // Setting the status starts the auction without waiting for its start time.
  const existing = auctionsIn(devServer.state).get(id);
  if (!existing) throw new Error('The dev server has no such auction.');
  existing.status = 'ACTIVE';
  // The same call succeeded while the auction was scheduled, so the rejection comes from the
  // status.
  await expect(api.updateAuction(id, { reservePrice: 1, minIncrement: 1 })).rejects.toThrow(
    /before it starts/,
  );
  // The bid of 8000 is above the starting bid of 500 but below the reserve of 9000. Closing
  // therefore doesn't settle the sale, and the seller has to decide.
  const placed = await asDealer('/bids', { body: { listingId, amount: 8000 } });
  await api.closeAuction(id);
  expect(rules.getAuctionOutcome(await find(id), Date.now())).toMatchObject({ next: 'decide' });

  await api.acceptBid(id, placed.data.id);
  expect(await step()).toMatch(/^Waiting for the winning buyer/);
  // Set on the record directly, because the test makes no payment. Only then does the seller's
  // step change from waiting to `confirmFunds`.
  existing.buyerFeePaid = true;
  expect(await step()).toBe('confirmFunds');
  await api.confirmFundsReceived(id);
  expect(await step()).toBe('uploadProof');
  const photo = { uri: 'file:///photo.jpg', name: `${id}-1.jpg`, type: 'image/jpeg' };
  await api.submitHandoverProof(id, photo);
  expect(await step()).toBe('Awaiting admin approval');

  // A denial leads back to the upload step and keeps the reason, so the same photo can be
  // submitted again below.
  await asAdmin(`/admin/handovers/${id}/deny`, { body: { reason: 'The plate can’t be read.' } });
  expect([await step(), (await find(id)).handoverRejectionReason]).toEqual([
    'uploadProof',
    'The plate can’t be read.',
  ]);
  await api.submitHandoverProof(id, photo);
  await asAdmin(`/admin/handovers/${id}/approve`, { body: {} });
  expect(await step()).toBe('£100 bonus paid');
  // A sold vehicle can't be auctioned again.
  expect(await eligibleIds()).not.toEqual(expect.arrayContaining([car.id]));
});

test('a vehicle can be auctioned again after a cancelled auction, but not during a live one', async () => {
  await login('seller');
  const own = await fetchAllMyAuctions('list');
  const idsOf = (status: Auction['status']) =>
    own.filter((auction) => auction.status === status).map(({ listingId }) => listingId);
  // Only the first scheduled auction is used, since it is cancelled below to show its listing
  // changing from excluded to eligible.
  const [planned = ''] = idsOf('SCHEDULED');
  const before = await eligibleIds();
  expect(before).toEqual(expect.arrayContaining(idsOf('CANCELLED')));
  for (const id of [...idsOf('ACTIVE'), planned]) expect(before).not.toContain(id);
  // Cancelling moves the listing's auction out of the planned or live ones, and nothing else about
  // the listing is changed here.
  await api.cancelAuction(auctionOf(devServer.state, planned)?.id ?? '');
  expect(await eligibleIds()).toContain(planned);
  // A draft for an auction that was never scheduled is also eligible.
  const lot = { id: 'l1', type: 'AUCTION', status: 'DRAFT' } as ApiListing;
  // With no auctions passed in, the draft can qualify only by being an auction listing itself.
  expect(create.filterEligibleListings([lot], [])).toEqual([lot]);
});

test('each won auction has one winning bid, unless the buyer has refused the vehicle', async () => {
  await login('dealer');
  const me = accountIdOf(devServer, 'dealer@velostra.test');
  // The first page is needed for the number of pages. All pages are then fetched from 1, so with 3
  // pages the indexes 0 to 2 become pages 1 to 3 and `first.items` isn't used.
  const first = await bids.getMyBids(1);
  const pages = await Promise.all(
    Array.from({ length: first.pages }, (_, index) => bids.getMyBids(index + 1)),
  );
  const rows = pages.flatMap(({ items }) => items.map((bid) => bids.mapRawBid(bid, me, Date.now())));
  // Shows that no page was missed or read twice before the winners are compared.
  expect(rows.length).toBe(first.total);
  const won = (await fetchAllMyAuctions('won')).filter(({ buyerRefusedAt }) => !buyerRefusedAt);
  // Keeps the comparison below from passing on two empty lists.
  expect(won.length).toBeGreaterThan(2);
  const winners = rows.filter(({ isWinner }) => isWinner).map(({ auctionId }) => auctionId);
  // Both lists are sorted because their order doesn't matter. A second winning bid for one auction
  // would still fail, as it would add a duplicate id.
  expect(winners.sort()).toEqual(won.map(({ id }) => id).sort());
});
