/*
 * Checks the saved cars of the sample accounts through the API: paging, filters, saving, removing
 * and what remains of a deleted car. The tests change the list and even delete listings, so each
 * one gets a new server with fresh sample data. Expected numbers such as 120 come from that sample
 * data.
 */
import { type Auction, auctionOf, auctionsIn } from '../auctions/records';
import { type DevServer, startDevServer } from '../devServer';
import { listingsIn } from '../listings/records';
import { createApiClient } from '../testClient';

let devServer: DevServer;
beforeEach(async () => {
  devServer = await startDevServer();
});
afterEach(() => devServer.close());

type Bidding = { listing: { _count: { bids: number } } };
type Row = { id: string; listingId: string; listing: { type: string; auction: { id: string } } };

test('120 saved cars are returned in three pages without duplicates', async () => {
  const asRival = createApiClient(devServer, 'rival@velostra.test');
  const pages = await Promise.all([1, 2, 3].map((page) => asRival(`/watchlist?page=${page}&limit=50`)));
  expect(pages.map(({ data }) => data.length)).toEqual([50, 50, 20]);
  expect(pages[0].pagination.total).toBe(120);
  // The right page lengths alone wouldn't show a car that appears on two pages, so the distinct
  // listing ids are counted too.
  expect(new Set(pages.flatMap(({ data }) => data.map(({ listingId }: Row) => listingId))).size).toBe(120);

  const { data: auctions } = await asRival('/watchlist/auctions?limit=50&view=all');
  const { data: retail } = await asRival('/watchlist?limit=100&type=retail');
  expect(auctions.every(({ listing }: Row) => listing.auction.id)).toBe(true);
  expect(retail.every(({ listing }: Row) => listing.type === 'CLASSIFIED')).toBe(true);
  // Guards against filters that return next to nothing, since `every` is true for an empty list.
  // The limits cap the sum: 70 auctions and 50 retail cars would give 50 + 50 = 100.
  expect(auctions.length + retail.length).toBeGreaterThanOrEqual(100);
});

test('a car can be saved once, is listed first, and can be removed', async () => {
  const asSeller = createApiClient(devServer, 'seller@velostra.test');
  const { data: saved } = await asSeller('/watchlist');
  const { data: offered } = await asSeller('/listings?limit=100');
  // The car must not be saved yet, or the first POST below would already get a 409.
  const isNew = ({ id }: { id: string }) => saved.every(({ listingId }: Row) => listingId !== id);
  const { id } = offered.find(isNew);
  const path = `/watchlist/${id}`;

  expect(await asSeller(path, { method: 'POST' })).toMatchObject({ status: 200 });
  expect(await asSeller(path, { method: 'POST' })).toMatchObject({ status: 409 });
  expect((await asSeller('/watchlist')).data[0].listingId).toBe(id);
  expect(await asSeller(path, { method: 'DELETE' })).toMatchObject({ status: 200 });
  // Comparing with the list from the start proves that the removal took out just this car and left
  // the order of the others alone.
  expect((await asSeller('/watchlist')).data).toEqual(saved);
});

test('saved auctions include the highest bid, and a deleted car stays in the list', async () => {
  const asRival = createApiClient(devServer, 'rival@velostra.test');
  const { data } = await asRival('/watchlist/auctions?limit=50&view=live');
  // More than one bid is needed to tell the single bid that is returned apart from the full count.
  const { listing, listingId } = data.find((row: Bidding) => row.listing._count.bids > 1);
  const { bids, id, status, startTime, endTime, startingBid } = auctionOf(
    devServer.state,
    listingId,
  ) as Auction;
  expect(listing.bids).toEqual([{ amount: bids[0]?.amount }]);
  // `toEqual` also fails on additional fields, so this fixes exactly what a saved auction reveals.
  expect(listing.auction).toEqual({ id, status, startTime, endTime, startingBid });

  // Deletes the listing and its auction straight from the state and leaves the saved item, which
  // must then appear with `listing` set to null.
  listingsIn(devServer.state).delete(listingId);
  auctionsIn(devServer.state).delete(listing.auction.id);
  const pages = await Promise.all([1, 2].map((page) => asRival(`/watchlist?limit=100&page=${page}`)));
  const rows: Row[] = pages.flatMap((page) => page.data);
  expect(rows).toHaveLength(120);
  expect(rows.filter((row) => row.listing === null)).toMatchObject([{ listingId }]);
});
