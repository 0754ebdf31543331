/*
 * Runs the team endpoints over HTTP against a server started for each test, then checks the
 * responses, the server's state and the emails in its outbox. In the usual path the dealer invites
 * an address, the test takes the token from the latest email to that address, and another account
 * accepts the invitation with it. The small helpers below cover these three steps, so the tests
 * differ mainly in who is invited, who accepts and when.
 */
import { accountByEmail } from '../accounts/records';
import { type DevServer, startDevServer } from '../devServer';
import { createAccessToken, createApiClient, finishPaidWork } from '../testClient';

let devServer: DevServer;
beforeEach(async () => {
  devServer = await startDevServer();
});
// The expiry test replaces `Date.now`, and without this reset the next server would start with
// that fixed time. Returning the result of `close` lets Jest wait for it if it is a promise.
afterEach(() => {
  jest.restoreAllMocks();
  return devServer.close();
});

const as = (name: string) => createApiClient(devServer, `${name}@velostra.test`);
const invite = (email: string, role = 'SALES_AGENT') =>
  as('dealer')('/dealers/staff', { body: { email, role } });
/**
 * The email's code is the bare token, so the tests don't have to take it out of the link.
 */
const codeFor = (email: string) => devServer.outbox.latest(email)?.code ?? '';
const accept = (name: string, token: string) => as(name)('/dealers/invites/accept', { body: { token } });
const getTeam = async (name = 'dealer') => (await as(name)('/dealers/staff')).data;

test('an invited user can join the team, and loses all permissions when removed', async () => {
  const before = (await getTeam()).active.length;
  // The spaces and capitals show that the address is trimmed but keeps its case, while the lookups
  // further down still match the account in lower case.
  await invite(' Incomplete@Velostra.test ');
  expect((await getTeam()).pending.at(-1)).toMatchObject({
    email: 'Incomplete@Velostra.test',
    role: 'SALES_AGENT',
  });
  // The dealer prepares service access for this address before the user has joined. Removing the
  // member must delete the entry again, which the last assertion checks.
  const access = {
    email: 'incomplete@velostra.test',
    ...{ deliveryEnabled: true, inspectionEnabled: false, canView: true, canChat: false },
    ...{ canQuote: false, canManage: false, canComplete: false },
  };
  await as('dealer')('/services/team/permissions', { method: 'PUT', body: access });

  const token = codeFor('incomplete@velostra.test');
  expect((await accept('incomplete', token)).data.message).toBe('You’ve joined Aireside Motor Company Ltd.');
  // The app may send the request again after a lost response.
  expect((await accept('incomplete', token)).status).toBe(200);
  expect((await as('incomplete')('/users/me')).data).toMatchObject({
    role: 'DEALER',
    dealerStaffMemberships: [{ role: 'SALES_AGENT' }],
  });
  const { active, pending } = await getTeam('incomplete');
  expect(active).toHaveLength(before + 1);
  // Sales agents can't manage the team, so they see no invitations.
  expect(pending).toEqual([]);
  expect(
    (await as('incomplete')('/dealers/staff', { body: { email: 'a@b.test', role: 'ADMIN' } })).status,
  ).toBe(403);

  // Joining appends to the staff list, so the last entry is the user who has just accepted.
  const { id } = active.at(-1);
  expect((await as('dealer')(`/dealers/staff/${id}`, { method: 'DELETE' })).status).toBe(200);
  expect((await as('incomplete')('/dealers/access')).status).toBe(403);
  expect(accountByEmail(devServer.state, 'incomplete@velostra.test').role).toBe('BUYER');
  expect((await as('incomplete')('/notifications')).data[0]).toMatchObject({ type: 'TEAM_LEFT' });
  const { permissions } = (await as('dealer')('/services/team')).data;
  expect(permissions.map(({ email }: { email: string }) => email)).not.toContain('incomplete@velostra.test');
});

test('staff who close their account get no email about leaving the team', async () => {
  await as('staff')('/users/me', { method: 'DELETE', body: { confirmation: 'DELETE' } });
  // No sales agent is left, which shows that closing the account has ended the membership too.
  expect((await getTeam()).active).not.toContainEqual(expect.objectContaining({ role: 'SALES_AGENT' }));
  expect(devServer.outbox.latest('staff@velostra.test')).toBeUndefined();
});

// Each row gives the invited address, the account that accepts and the expected status. Only in
// the first row do address and account differ, so the address check answers with 403. In the
// others they match, and the 409 comes from the later checks for another business or ongoing
// deals.
test.each<[string, string, string, number]>([
  ['a user with another email address', 'buyer@velostra.test', 'seller', 403],
  ['the owner of another dealership', 'rival@velostra.test', 'rival', 409],
  ['a service provider', 'provider@velostra.test', 'provider', 409],
  ['a seller with listings', 'seller@velostra.test', 'seller', 409],
  ['a buyer with open offers', 'buyer@velostra.test', 'buyer', 409],
])("%s can't accept an invitation", async (_, email, name, status) => {
  await invite(email);
  expect(await accept(name, codeFor(email))).toMatchObject({ status });
});

test('a seller can join once the buyer has collected their vehicle', async () => {
  await invite('newseller@velostra.test');
  // Only one invitation is sent, so both attempts use the same token. The refused first attempt
  // must not use it up.
  const join = () => accept('newseller', codeFor('newseller@velostra.test'));
  expect(await join()).toMatchObject({ status: 409, message: expect.stringMatching(/sales of your own/) });
  finishPaidWork(devServer);
  expect((await join()).status).toBe(200);
});

test('an invitation expires after seven days, and no one can be invited twice', async () => {
  await invite('buyer@velostra.test');
  const token = codeFor('buyer@velostra.test');
  // A retry after a lost response sends no second email.
  await invite('buyer@velostra.test');
  expect(devServer.outbox.mails).toHaveLength(1);
  // The retry window covers only an identical invitation. Another role for the same person is a
  // conflict, even seconds later.
  expect((await invite('buyer@velostra.test', 'ADMIN')).status).toBe(409);
  expect((await invite('staff@velostra.test')).status).toBe(409);

  // The argument is worked out before the fixed return value applies, so it starts from the real
  // time. The clock then stands still one second after the seven days (604,800,000 ms) have
  // passed.
  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 7 * 86_400_000 + 1000);
  expect(await accept('buyer', token)).toMatchObject({ status: 404 });
});

test('the invitation link opens the browser version that it was sent from, or else the app', async () => {
  // Calls `fetch` directly so that the test can set the `origin` header, from which the server
  // derives the link.
  const inviteFrom = (email: string, origin?: string) =>
    fetch(`${devServer.origin}/dealers/staff`, {
      method: 'POST',
      headers: {
        authorization: `Bearer ${createAccessToken(devServer, 'dealer@velostra.test')}`,
        'content-type': 'application/json',
        ...(origin && { origin }),
      },
      body: JSON.stringify({ email, role: 'ADMIN' }),
    });
  await inviteFrom('a@velostra.test', 'http://localhost:8081');
  await inviteFrom('b@velostra.test', 'https://elsewhere.example');
  const linkTo = (email: string) => devServer.outbox.latest(email)?.link?.url;
  // The token's 24 random bytes become 32 base64url characters (24 × 8 / 6), without padding.
  expect(linkTo('a@velostra.test')).toMatch(
    /^http:\/\/localhost:8081\/auth\/accept-invite\?token=[\w-]{32}$/,
  );
  expect(linkTo('b@velostra.test')).toMatch(/^velostra:\/\/auth\/accept-invite\?token=/);
});
