/*
 * Sends real HTTP requests to one dev server that the tests share, and checks the account,
 * dealership, payout and review routes. `as` gives a client for a sample user, and the server is
 * reset after each test so that the next one starts from the sample data again. Two tables cover
 * single requests, most of them refused; the tests after them walk through flows of several calls.
 * Where a response can't show the result, a test looks into the server's own state or its outbox.
 */
import { type DevServer, startDevServer } from '../devServer';
import { loginByEmail } from '../signIn/records';
import { accountIdOf, createApiClient } from '../testClient';
import type { SampleEmail } from './sample';

let devServer: DevServer;
beforeAll(async () => {
  devServer = await startDevServer();
});
// The tests change roles, passwords and reviews of the same few sample users, and one closes an
// account. Without the reset, the outcome of a test would depend on those that ran before it.
afterEach(() => devServer.reset());
afterAll(() => devServer.close());

/**
 * Without an email address the client calls as a signed-out visitor. The 401 in the first row
 * below depends on that.
 */
const as = (email?: SampleEmail) => createApiClient(devServer, email);

// Several rows share a status, so the message pattern shows which check refused the request. For
// example, staff and admin both get 403 from `/users/elevate`, but staff fail the ownership check
// and the admin fails the list of allowed roles that comes after it.
test.each<[SampleEmail | undefined, string, string, object | undefined, number, RegExp]>([
  [undefined, 'GET', '/users/me', undefined, 401, /Sign in/],
  ['buyer@velostra.test', 'PATCH', '/users/me', { role: 'ADMIN' }, 400, /not known here: role/],
  ['buyer@velostra.test', 'PATCH', '/users/me', { postcode: 'Leeds' }, 400, /valid UK postcode/],
  ['buyer@velostra.test', 'PATCH', '/users/me', { firstName: ' ' }, 400, /First name is required/],
  [
    'buyer@velostra.test',
    'PATCH',
    '/users/me',
    { profileImage: 'https://elsewhere.example/eye.png' },
    400,
    /must be uploaded/,
  ],
  [
    'dealer@velostra.test',
    'PATCH',
    '/users/dealer-profile',
    { logo: 'https://elsewhere.example/eye.png' },
    400,
    /must be uploaded/,
  ],
  ['buyer@velostra.test', 'POST', '/users/elevate', { newRole: 'ADMIN' }, 400, /New role/],
  ['staff@velostra.test', 'POST', '/users/elevate', { newRole: 'BUYER' }, 403, /dealership owner/],
  ['admin@velostra.test', 'POST', '/users/elevate', { newRole: 'DEALER' }, 403, /Contact the team/],
  ['buyer@velostra.test', 'PATCH', '/users/dealer-profile', { phone: '' }, 403, /Partner Account/],
  ['dealer@velostra.test', 'PATCH', '/users/dealer-profile', { isVerified: true }, 400, /isVerified/],
  ['buyer@velostra.test', 'DELETE', '/users/me', { confirmation: 'yes' }, 400, /DELETE/],
  ['buyer@velostra.test', 'GET', '/analytics/online', undefined, 403, /does not allow/],
  ['buyer@velostra.test', 'GET', '/dealers/access', undefined, 403, /Partner Account/],
  ['buyer@velostra.test', 'PATCH', '/nowhere', {}, 404, /PATCH \/nowhere/],
])('%s: %s %s with %j fails with %i', async (email, method, path, body, status, message) => {
  const response = await as(email)(path, { method, body });
  expect(response).toMatchObject({ status, message: expect.stringMatching(message) });
});

// After the leading 0 or +44, the pattern wants nine or ten digits. `(0113) 496 0123` has ten
// after its 0, and `+44 (0)7700 900214` has ten after the bracketed 0. `+44 7700 900` has seven,
// `44 7700 900123` starts with neither prefix, and `ext` ends the last one in letters.
test.each([
  ['07700 900123', 200],
  ['(0113) 496 0123', 200],
  ['+44 (0)7700 900214', 200],
  ['+ 44 7700-900123', 200],
  ['+44 7700 900', 400],
  ['44 7700 900123', 400],
  ['0113 496 0123 ext', 400],
])('saving the phone number %s returns %i', async (phone, status) => {
  const response = await as('buyer@velostra.test')('/users/me', { method: 'PATCH', body: { phone } });
  expect(response.status).toBe(status);
});

test('saving a preference keeps the others', async () => {
  const call = as('buyer@velostra.test');
  await call('/users/me', { method: 'PATCH', body: { preferences: { maxBudget: 25000 } } });
  // This request leaves out `maxBudget`, so the value survives only if the route merges
  // preferences instead of replacing them. The lower-case postcode also checks that it is stored
  // in capitals.
  await call('/users/me', {
    method: 'PATCH',
    body: { preferences: { expoPushToken: 'token' }, postcode: 'ls1 1ur' },
  });
  const { data } = await call('/users/me');
  expect(data).toMatchObject({
    postcode: 'LS1 1UR',
    preferences: { maxBudget: 25000, expoPushToken: 'token' },
  });
});

test("`/users/sync` doesn't change an existing account", async () => {
  const id = accountIdOf(devServer, 'seller@velostra.test');
  const body = { id, email: 'seller@velostra.test', firstName: 'Mallory', lastName: '', role: 'DEALER' };
  // The route answers 200 even when it does nothing, so the status proves little. The account that
  // is read next shows whether the name and role were left alone.
  expect((await as()('/users/sync', { body })).status).toBe(200);
  const { data } = await as('seller@velostra.test')('/users/me');
  expect(data).toMatchObject({ firstName: 'Callum', role: 'SELLER' });
});

test('a buyer can become an unverified dealer, and then a buyer again', async () => {
  const call = as('buyer@velostra.test');
  await call('/users/elevate', { body: { newRole: 'DEALER' } });
  await call('/users/dealer-profile', { method: 'PATCH', body: { companyName: 'Whitmore Cars' } });
  expect((await call('/dealers/access')).data).toMatchObject({ isOwner: true, isVerified: false });
  const { data } = await call('/users/elevate', { body: { newRole: 'BUYER' } });
  // Going back to buyer changes the role and leaves the dealership record in place, so its profile
  // is still returned.
  expect(data).toMatchObject({ role: 'BUYER', dealerProfile: { companyName: 'Whitmore Cars' } });
});

test('staff have the permissions of their role in the dealership', async () => {
  const owner = (await as('dealer@velostra.test')('/dealers/access')).data;
  const staff = (await as('staff@velostra.test')('/dealers/access')).data;
  expect(owner.permissions).toHaveLength(11);
  // `toEqual` compares the whole object, so an extra permission for this role would fail the test
  // too.
  expect(staff).toEqual({
    permissions: ['VIEW_INVENTORY', 'MANAGE_CRM', 'VIEW_TRADE', 'VIEW_PURCHASES'],
    isOwner: false,
    isVerified: true,
    role: 'SALES_AGENT',
    ownerUserId: owner.ownerUserId,
  });
});

test('verifies an address with the code from the email, which stops working after five wrong attempts', async () => {
  const call = as('buyer@velostra.test');
  const start = () =>
    call('/users/me/address-verification/start', { body: { address: '5 Cold Bath Road, Harrogate' } });
  // The default is worked out at each call, so `confirm()` after a second `start()` sends the
  // newest code from the outbox.
  const confirm = async (code = devServer.outbox.latest()?.code) =>
    (await call('/users/me/address-verification/confirm', { body: { code } })).status;

  await start();
  // Codes start at 100000, so `000000` can't be right by chance. The five wrong attempts take the
  // tries from 5 to 0.
  for (let guess = 0; guess < 5; guess += 1) expect(await confirm('000000')).toBe(400);
  // This is the right code, refused because no tries are left. A new start is needed to get five
  // more.
  expect(await confirm()).toBe(400);
  await start();
  expect(await confirm()).toBe(200);
  expect((await call('/users/me')).data.isAddressVerified).toBe(true);
});

test('changing the password needs the current password', async () => {
  const call = as('buyer@velostra.test');
  const change = (currentPassword: string) =>
    call('/auth/reset-password', { body: { currentPassword, newPassword: 'hedgerows' } });
  expect(await change('wrong')).toMatchObject({
    status: 400,
    message: expect.stringContaining('not correct'),
  });
  expect((await change('velostra')).status).toBe(200);
  // The session that made the change has to survive it.
  expect((await call('/users/me')).status).toBe(200);
  // The old password is now refused as the current one, which shows that the stored hash was
  // replaced.
  expect((await change('velostra')).status).toBe(400);
});

test('closing an account ends its sessions and deletes its login', async () => {
  const call = as('newdealer@velostra.test');
  expect((await call('/users/me', { method: 'DELETE', body: { confirmation: 'DELETE' } })).status).toBe(200);
  expect((await call('/users/me')).status).toBe(401);
  // The login is looked up in the server's state, because a 401 alone would only show that the
  // session is gone.
  expect(loginByEmail(devServer.state, 'newdealer@velostra.test')).toBeUndefined();
});

test('the payout page connects the payout account and redirects to the app', async () => {
  const call = as('buyer@velostra.test');
  const returnUrl = 'velostra://settings?section=payouts';
  const { data } = await call('/users/stripe-connect/onboard', {
    body: { returnUrl, refreshUrl: returnUrl },
  });
  expect(await (await fetch(data.url)).text()).toContain('Hannah Whitmore');
  // Opening the page must not connect anything; payouts are enabled by the form post that follows.
  expect((await call('/users/stripe-connect/status')).data.payoutsEnabled).toBe(false);
  // The redirect leads to the app's own URL scheme, which `fetch` can't follow, so the test stops
  // at the redirect and reads its `location` header.
  const finished = await fetch(data.url, {
    method: 'POST',
    headers: { 'content-type': 'application/x-www-form-urlencoded' },
    body: 'outcome=finished',
    redirect: 'manual',
  });
  expect(finished.headers.get('location')).toBe(returnUrl);
  expect((await call('/users/stripe-connect/status')).data).toMatchObject({
    payoutsEnabled: true,
    onboardingComplete: true,
  });
});

test('rejects a review of someone whom the user has had no deal with', async () => {
  const id = accountIdOf(devServer, 'dealer@velostra.test');
  const response = await as('insurance@velostra.test')(`/profiles/${id}/reviews`, { body: { rating: 1 } });
  expect(response).toMatchObject({ status: 403, message: expect.stringMatching(/is complete/) });
});

test('a second review of the same user replaces the first, and updates the rating', async () => {
  const id = accountIdOf(devServer, 'provider@velostra.test');
  const call = as('buyer@velostra.test');
  await call(`/profiles/${id}/reviews`, { body: { rating: 1 } });
  await call(`/profiles/${id}/reviews`, { body: { rating: 4, comment: ' Careful driver ' } });
  // The count of 3 includes this buyer once. The other two ratings add up to 10, so the average is
  // 14 / 3, rounded to 4.7. Had the first review been kept, the count would be 4.
  expect((await as()(`/profiles/${id}`)).data.rating).toEqual({ average: 4.7, count: 3 });
  // `total` counts all the reviews although `limit` cuts the page to one. The comment comes back
  // without its outer spaces, and the reviewer's last name is cut to an initial.
  const { data } = await as()(`/profiles/${id}/reviews?limit=1`);
  expect(data).toMatchObject({
    total: 3,
    data: [{ rating: 4, comment: 'Careful driver', reviewer: { displayName: 'Hannah W' } }],
  });
});

test('a dealership has one review of a user, even if several members write one', async () => {
  const id = accountIdOf(devServer, 'buyer@velostra.test');
  const [owner, staff] = [as('dealer@velostra.test'), as('staff@velostra.test')];
  // The count is read before either review is written and must be the same afterwards. That works
  // because the sample data already has a review of this buyer by the dealership, which both
  // requests replace.
  const { count } = (await as()(`/profiles/${id}`)).data.rating;
  await owner(`/profiles/${id}/reviews`, { body: { rating: 5 } });
  expect((await staff(`/profiles/${id}/reviews`, { body: { rating: 2 } })).status).toBe(200);
  expect((await as()(`/profiles/${id}`)).data.rating.count).toBe(count);
  const { data } = await staff('/profiles/me/reviews/given');
  // The staff member finds the review among those given, under the dealership's name instead of
  // their own.
  expect(data.data[0]).toMatchObject({ rating: 2, reviewer: { displayName: 'Aireside Motor Company Ltd' } });
});
