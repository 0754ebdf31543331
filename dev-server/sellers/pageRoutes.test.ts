import { accountByEmail } from '../accounts/records';
import { type DevServer, startDevServer } from '../devServer';
import { accountIdOf, createApiClient } from '../testClient';

let devServer: DevServer;
beforeAll(async () => {
  devServer = await startDevServer();
});
afterAll(() => devServer.close());

const getPage = async (seller: string, reader?: string) =>
  createApiClient(
    devServer,
    reader && `${reader}@velostra.test`,
  )(`/sellers/${accountIdOf(devServer, `${seller}@velostra.test`)}`);

test.each([
  ['a private person to a guest', 'seller', undefined, /^\w$/, false],
  ['a private person to themselves', 'seller', 'seller', /^\w{2,}/, false],
  ['a dealership', 'dealer', undefined, /^\w{2,}/, true],
  ['one that awaits its verification', 'newdealer', undefined, /^\w{2,}/, false],
])('%s', async (_, seller, reader, lastName, isVerified) => {
  const { data } = await getPage(seller, reader);
  expect(data).toMatchObject({ isVerified, user: { lastName: expect.stringMatching(lastName) } });
});

test('whoever works at a dealership finds its page under their own id', async () => {
  const { data } = await getPage('staff', 'staff');
  expect(data.profile.userId).toBe(accountIdOf(devServer, 'dealer@velostra.test'));
});

test('who keeps their profile private is shown to nobody else', async () => {
  const { id } = accountByEmail(devServer.state, 'seller@velostra.test');
  accountByEmail(devServer.state, 'seller@velostra.test').showPublicProfile = false;
  const paths = [`/sellers/${id}`, `/sellers/${id}/listings`, `/sellers/seller-${id}/reviews`];
  for (const path of paths) {
    expect((await createApiClient(devServer)(path)).status).toBe(404);
    expect((await createApiClient(devServer, 'seller@velostra.test')(path)).status).toBe(200);
  }
});
