import { accountByEmail } from '../accounts/records';
import { type Marketplace, startMarketplace } from '../marketplace';
import { callerAs, idOf } from '../testCaller';

let market: Marketplace;
beforeAll(async () => {
  market = await startMarketplace();
});
afterAll(() => market.close());

const page = async (of: string, reader?: string) =>
  callerAs(market, reader && `${reader}@velostra.test`)(`/sellers/${idOf(market, `${of}@velostra.test`)}`);

test.each([
  ['a private person to a guest', 'seller', undefined, /^\w$/, false],
  ['a private person to themselves', 'seller', 'seller', /^\w{2,}/, false],
  ['a dealership', 'dealer', undefined, /^\w{2,}/, true],
  ['one that awaits its verification', 'newdealer', undefined, /^\w{2,}/, false],
])('%s', async (_, of, reader, lastName, isVerified) => {
  const { data } = await page(of, reader);
  expect(data).toMatchObject({ isVerified, user: { lastName: expect.stringMatching(lastName) } });
});

test('whoever works at a dealership finds its page under their own id', async () => {
  const { data } = await page('staff', 'staff');
  expect(data.profile.userId).toBe(idOf(market, 'dealer@velostra.test'));
});

test('who keeps their profile private is shown to nobody else', async () => {
  const { id } = accountByEmail(market.world, 'seller@velostra.test');
  accountByEmail(market.world, 'seller@velostra.test').showPublicProfile = false;
  const paths = [`/sellers/${id}`, `/sellers/${id}/listings`, `/sellers/seller-${id}/reviews`];
  for (const path of paths) {
    expect((await callerAs(market)(path)).status).toBe(404);
    expect((await callerAs(market, 'seller@velostra.test')(path)).status).toBe(200);
  }
});
