/*
 * Tests who is given a seller's phone number and how often a dealership hears about the same
 * caller. The table of readers feeds one test, which picks a matching listing from the sample
 * data. Each test has a server of its own, so calls recorded in one don't affect another.
 */
import { type DevServer, startDevServer } from '../devServer';
import { type Listing, listingsIn } from '../listings/records';
import { accountIdOf, createApiClient } from '../testClient';

let devServer: DevServer;
beforeEach(async () => {
  devServer = await startDevServer();
});
afterEach(() => devServer.close());

/**
 * `name &&` keeps the guest undefined instead of turning it into an email address.
 */
const [guest, buyer, seller, dealer] = [undefined, 'buyer', 'seller', 'dealer'].map(
  (name) => name && `${name}@velostra.test`,
);
const findActiveListing = (email = '', type: Listing['type'] = 'CLASSIFIED') =>
  [...listingsIn(devServer.state).values()].find(
    (one) => one.sellerId === accountIdOf(devServer, email) && one.type === type && one.status === 'ACTIVE',
  ) as Listing;

/**
 * A `phone` of null means that the number must be withheld. The second and third rows differ only
 * in the reader, and the last two only in the type of listing, so each pair tests a single rule.
 */
const readers: [
  readerName: string,
  reader: string | undefined,
  seller: string | undefined,
  type: Listing['type'],
  phone: RegExp | null,
][] = [
  ['a guest', guest, dealer, 'CLASSIFIED', /^\+44 113/],
  ['a guest', guest, seller, 'CLASSIFIED', null],
  ['a member', buyer, seller, 'CLASSIFIED', /^07700/],
  ['a member', buyer, seller, 'AUCTION', null],
];

test.each(readers)(
  '%s (%s) asks for the phone number of %s, whose listing is of type %s, and gets %s',
  async (_, reader, seller, type, phone) => {
    // The listing can't be part of the table, which is built before `beforeEach` has started a
    // server.
    const { id, sellerId } = findActiveListing(seller, type);
    const { data } = await createApiClient(devServer, reader)(`/sellers/${sellerId}/phone?listingId=${id}`);
    expect(data.phoneAvailable).toBe(phone !== null);
    if (phone) expect(data.phone).toMatch(phone);
    else expect(data.phone).toBeNull();
  },
);

test('a dealership gets one notification about a caller', async () => {
  const listingId = findActiveListing(dealer).id;
  const recordCall = () =>
    createApiClient(devServer, buyer)('/dealers/leads/activity/call', { body: { listingId } });
  const getNotifications = async () =>
    (await createApiClient(devServer, dealer)('/notifications?page=1&limit=50')).data;
  const before = (await getNotifications()).length;
  // The repeated call must succeed as well, although it causes no notification.
  expect([(await recordCall()).status, (await recordCall()).status]).toEqual([200, 200]);
  const after = await getNotifications();
  expect(after[0]).toMatchObject({ type: 'LEAD_CALL', title: 'Hannah W is calling you' });
  expect(after.filter(({ type }: { type: string }) => type === 'LEAD_CALL')).toHaveLength(1);
  // As there were notifications before, finding the call at index 0 shows that new ones come
  // first.
  expect(before).toBeGreaterThan(0);
});
