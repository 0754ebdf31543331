/*
 * Checks over the API what guests, owners and staff see on seller pages. One server serves all
 * these tests, and changes to its state last. The final test hides the private seller's profile,
 * so a test that reads it as a guest must come earlier.
 */
import { accountByEmail } from '../accounts/records';
import { type DevServer, startDevServer } from '../devServer';
import { accountIdOf, createApiClient } from '../testClient';

let devServer: DevServer;
beforeAll(async () => {
  devServer = await startDevServer();
});
afterAll(() => devServer.close());

/**
 * Without a reader, undefined is passed as the email and the request is a guest's.
 */
const getPage = async (seller: string, reader?: string) =>
  createApiClient(
    devServer,
    reader && `${reader}@velostra.test`,
  )(`/sellers/${accountIdOf(devServer, `${seller}@velostra.test`)}`);

// The anchored pattern with a single \w accepts exactly one character, so a full surname fails it.
test.each([
  ['a guest sees the initial of a private seller’s surname', 'seller', undefined, /^\w$/, false],
  ['private sellers see their own full surname', 'seller', 'seller', /^\w{2,}/, false],
  ['a guest sees the full surname of a verified dealer', 'dealer', undefined, /^\w{2,}/, true],
  ['a guest sees the full surname of an unverified dealer', 'newdealer', undefined, /^\w{2,}/, false],
])('%s', async (_, seller, reader, lastName, isVerified) => {
  const { data } = await getPage(seller, reader);
  expect(data).toMatchObject({ isVerified, user: { lastName: expect.stringMatching(lastName) } });
});

test('the page of a staff member is that of their dealership', async () => {
  const { data } = await getPage('staff', 'staff');
  expect(data.profile.userId).toBe(accountIdOf(devServer, 'dealer@velostra.test'));
});

test('a private profile is only visible to its owner', async () => {
  const { id } = accountByEmail(devServer.state, 'seller@velostra.test');
  accountByEmail(devServer.state, 'seller@velostra.test').showPublicProfile = false;
  // Reviews are asked for by profile id, which has a prefix; the other two paths take the bare
  // account id.
  const paths = [`/sellers/${id}`, `/sellers/${id}/listings`, `/sellers/seller-${id}/reviews`];
  for (const path of paths) {
    expect((await createApiClient(devServer)(path)).status).toBe(404);
    expect((await createApiClient(devServer, 'seller@velostra.test')(path)).status).toBe(200);
  }
});
