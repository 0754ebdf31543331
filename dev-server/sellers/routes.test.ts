import { type Listing, listingsIn } from '../listings/records';
import { type Marketplace, startMarketplace } from '../marketplace';
import { callerAs, idOf } from '../testCaller';

let market: Marketplace;
beforeEach(async () => {
  market = await startMarketplace();
});
afterEach(() => market.close());

const [guest, buyer, seller, dealer] = [undefined, 'buyer', 'seller', 'dealer'].map(
  (name) => name && `${name}@velostra.test`,
);
const offeredBy = (email = '', type: Listing['type'] = 'CLASSIFIED') =>
  [...listingsIn(market.world).values()].find(
    (one) => one.sellerId === idOf(market, email) && one.type === type && one.status === 'ACTIVE',
  ) as Listing;

const readers: [
  who: string,
  reader: string | undefined,
  of: string | undefined,
  type: Listing['type'],
  phone: RegExp | null,
][] = [
  ['a guest', guest, dealer, 'CLASSIFIED', /^\+44 113/],
  ['a guest', guest, seller, 'CLASSIFIED', null],
  ['a member', buyer, seller, 'CLASSIFIED', /^07700/],
  ['a member', buyer, seller, 'AUCTION', null],
];

test.each(readers)(
  '%s (%s) asks for the number of %s, who sells by %s',
  async (_, reader, of, type, phone) => {
    const { id, sellerId } = offeredBy(of, type);
    const { data } = await callerAs(market, reader)(`/sellers/${sellerId}/phone?listingId=${id}`);
    expect(data.phoneAvailable).toBe(phone !== null);
    if (phone) expect(data.phone).toMatch(phone);
    else expect(data.phone).toBeNull();
  },
);

test('a dealership hears once that somebody calls', async () => {
  const listingId = offeredBy(dealer).id;
  const call = () => callerAs(market, buyer)('/dealers/leads/activity/call', { body: { listingId } });
  const news = async () => (await callerAs(market, dealer)('/notifications?page=1&limit=50')).data;
  const before = (await news()).length;
  expect([(await call()).status, (await call()).status]).toEqual([200, 200]);
  const after = await news();
  expect(after[0]).toMatchObject({ type: 'LEAD_CALL', title: 'Hannah W is calling you' });
  expect(after.filter(({ type }: { type: string }) => type === 'LEAD_CALL')).toHaveLength(1);
  expect(before).toBeGreaterThan(0);
});

test('finance is for dealerships’ Retail vehicles, and an enquiry counts once', async () => {
  const call = callerAs(market);
  const check = async (email = '') =>
    (await call(`/finance/referrals/listing/${offeredBy(email).id}`)).data as {
      enabled: boolean;
      provider: { id: string; version: number; applicationUrl: string };
    };
  expect((await check(seller)).enabled).toBe(false);
  const { provider } = await check(dealer);
  const body = {
    listingId: offeredBy(dealer).id,
    providerId: provider.id,
    providerVersion: provider.version,
    fullName: 'Ann Marie Smith',
    email: 'ann@example.test',
    phone: '07700 900 111',
    consent: true,
    requestId: '5f3a0c1e-9f6b-4c57-8f2e-0d6c1b7a9e42',
  };
  const send = async (headers = {}) => {
    const reply = await fetch(`${market.origin}/finance/referrals`, {
      method: 'POST',
      headers: { 'content-type': 'application/json', ...headers },
      body: JSON.stringify(body),
    });
    return { status: reply.status, ...(await reply.json()) };
  };
  expect((await send()).status).toBe(403);
  const sent = market.outbox.mails.length;
  const fromApp = { 'x-csrf-token': 'velostra-finance' };
  expect((await send(fromApp)).data.redirectUrl).toBe(provider.applicationUrl);
  await send(fromApp);
  expect(market.outbox.mails.length).toBe(sent + 1);
});
