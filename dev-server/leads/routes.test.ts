/*
 * Tests leads through the HTTP API and, where that is shorter, through the records in the server's
 * state. Each test starts its own dev server with sample data, so changes don't carry over. `as`
 * makes a client for a named sample account and `id` gives its account id; both read `devServer`
 * when called, so they only work inside a test.
 */
import { randomUUID } from 'node:crypto';
import { type DevServer, startDevServer } from '../devServer';
import { type Listing, listingsIn } from '../listings/records';
import { cancelSale, recordSale } from '../sales/records';
import { accountIdOf, createApiClient } from '../testClient';
import { findBuyerLead, type Lead, leadsIn } from './records';

let devServer: DevServer;
beforeEach(async () => {
  devServer = await startDevServer();
});
afterEach(() => devServer.close());

const as = (name: string) => createApiClient(devServer, `${name}@velostra.test`);
const id = (name: string) => accountIdOf(devServer, `${name}@velostra.test`);

/**
 * The conditions match what the tests need: `recordInterest` only creates leads for classified
 * listings with a seller, and the tests offer the full price, which must be above zero. A car
 * without leads makes the expected counts exact.
 */
function findCarWithoutLeads(): Listing {
  const listingIdsWithLeads = new Set(
    [...leadsIn(devServer.state).values()].map(({ vehicle }) => vehicle?.id),
  );
  const car = [...listingsIn(devServer.state).values()].find(
    (one) =>
      one.sellerId === id('dealer') &&
      one.type === 'CLASSIFIED' &&
      one.status === 'ACTIVE' &&
      one.price > 0 &&
      !listingIdsWithLeads.has(one.id),
  );
  if (!car) throw new Error('Every car has a lead.');
  return car;
}

const leadsFor = ({ id: listingId }: Listing) =>
  [...leadsIn(devServer.state).values()].filter(({ vehicle }) => vehicle?.id === listingId);

/**
 * The room has to exist first, because the message is posted to its id. Both steps use the same
 * sender.
 */
const sendMessage = async (name: string, receiver: string, listingId: string) => {
  const { data: room } = await as(name)('/chat/rooms', { body: { participantId: id(receiver), listingId } });
  const body = { content: 'Hello', clientMessageId: randomUUID() };
  return as(name)(`/chat/rooms/${room.id}/messages`, { body });
};

test("a buyer's message, call and offer create one lead, and a reply marks it as contacted", async () => {
  const car = findCarWithoutLeads();
  const { id: listingId, price: amount } = car;
  // The message comes first, so the lead gets the source "chat". The call and the offer must then
  // find this lead instead of adding another.
  await sendMessage('buyer', 'dealer', listingId);
  await as('buyer')('/dealers/leads/activity/call', { body: { listingId } });
  expect((await as('buyer')('/offers', { body: { listingId, amount } })).status).toBe(200);
  expect(leadsFor(car)).toMatchObject([
    { buyerId: id('buyer'), source: 'chat', status: 'NEW', buyerEmail: null },
  ]);
  // With a limit of 1, this also checks that the lead with the latest activity is at the top of
  // the list, and that a staff member sees the dealership's leads.
  const [first] = (await as('staff')('/dealers/leads?page=1&limit=1')).data;
  expect(first).toMatchObject({ buyerId: id('buyer'), listing: { id: listingId, title: car.title } });

  // Now the seller writes, which moves the lead from NEW to CONTACTED.
  await sendMessage('dealer', 'buyer', listingId);
  expect(findBuyerLead(devServer.state, listingId, id('buyer'))?.status).toBe('CONTACTED');
  const { data: stock } = await as('dealer')('/listings/my?limit=100');
  expect(stock.find((one: Listing) => one.id === listingId)._count).toEqual({ leads: 1, offers: 1 });
});

test('a sale marks the lead as won, and its cancellation as lost', async () => {
  const car = findCarWithoutLeads();
  const { id: listingId, price } = car;
  const buyerId = id('buyer');
  await as('buyer')('/offers', { body: { listingId, amount: price } });
  // A function, so that each check looks up the lead again after the sale and after the
  // cancellation.
  const status = () => findBuyerLead(devServer.state, listingId, buyerId)?.status;
  recordSale(devServer.state, car, { buyerId, price, channel: 'RETAIL_OFFER' });
  expect(status()).toBe('WON');
  cancelSale(devServer.state, listingId);
  expect(status()).toBe('LOST');
});

test('adding the same lead twice creates one', async () => {
  const add = (body: object) => as('staff')('/dealers/leads', { body: { source: 'phone', ...body } });
  // The calls are awaited one after another, so the second can find the lead of the first. The
  // third has a phone number, which makes it a different customer.
  const [first, again, other] = [
    await add({ buyerName: 'Ann' }),
    await add({ buyerName: 'Ann' }),
    await add({ buyerName: 'Ann', buyerPhone: '07700 900111' }),
  ];
  expect(again.data.id).toBe(first.data.id);
  expect(other.data.id).not.toBe(first.data.id);
});

test('a dealership can only change its own leads, one field at a time, and only assign its own members', async () => {
  // This is the stored record, not a copy, so the checks of `assignedToId` below see what the
  // requests changed.
  const lead = [...leadsIn(devServer.state).values()].find(
    ({ sellerId }) => sellerId === id('dealer'),
  ) as Lead;
  const change = async (name: string, body: object) =>
    (await as(name)(`/dealers/leads/${lead.id}`, { method: 'PATCH', body })).status;
  // Another dealership gets 404, as if the lead didn't exist. A member without the permission gets
  // 403.
  expect(await change('rival', { status: 'WON' })).toBe(404);
  expect(await change('bookkeeper', { status: 'WON' })).toBe(403);
  // Each of these requests breaks one rule: two fields at once, an assignee from another
  // dealership, and a date that can't be read.
  expect(await change('dealer', { status: 'WON', notes: '' })).toBe(400);
  expect(await change('dealer', { assignedToId: id('rival') })).toBe(400);
  expect(await change('dealer', { nextFollowUpAt: 'tomorrow' })).toBe(400);
  expect(await change('staff', { assignedToId: id('staff') })).toBe(200);
  expect(lead.assignedToId).toBe(id('staff'));
  expect(await change('staff', { assignedToId: null })).toBe(200);
  expect(lead.assignedToId).toBeNull();

  // A lead can't refer to a listing of another dealership either.
  const foreign = [...listingsIn(devServer.state).values()].find(({ sellerId }) => sellerId === id('rival'));
  const body = { buyerName: 'Ann', source: 'walk_in', listingId: foreign?.id };
  expect((await as('dealer')('/dealers/leads', { body })).status).toBe(400);
});

test('a seller can write to their leads without a listing, and to no one else', async () => {
  const openRoom = async (name: string, receiver: string) =>
    (await as(name)('/chat/rooms', { body: { participantId: id(receiver) } })).status;
  // Relies on the sample data, where the buyer is a lead of "dealer" but not of "rival".
  expect([await openRoom('dealer', 'buyer'), await openRoom('rival', 'buyer')]).toEqual([200, 404]);
});
