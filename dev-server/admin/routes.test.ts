/*
 * Exercises the administrators' routes through API clients, on a development server that is
 * started anew for each test. The tests find their handovers, payments and accounts in the sample
 * data by their properties, not by fixed ids. They check the responses and also the server's own
 * records, which live in the same process. A record fetched before a request therefore shows what
 * the request changed, and a test can edit a record to set up a case.
 */
import { accountByEmail } from '../accounts/records';
import { type Auction, auctionsIn, listingOf } from '../auctions/records';
import { fieldsToDecide } from '../dealerships/kyc';
import { type DevServer, startDevServer } from '../devServer';
import { notificationsOf } from '../notifications/records';
import { routers } from '../routers';
import { saleCancellationsIn } from '../sales/cancellations';
import { createApiClient, finishPaidWork } from '../testClient';

let devServer: DevServer;
// The tests approve handovers, edit auctions and close an account, so a shared server would let
// one test change the starting point of the next.
beforeEach(async () => {
  devServer = await startDevServer();
});
afterEach(() => devServer.close());

const as = (name: string) => createApiClient(devServer, `${name}@velostra.test`);
/**
 * The type of the options is derived from the client that `as` returns, so it follows any change
 * there.
 */
const admin = (path: string, options?: Parameters<ReturnType<typeof as>>[1]) => as('admin')(path, options);

type Handover = {
  id: string;
  listing: { seller: { stripeConnectOnboardingComplete: boolean; bankAccountNumber: string } };
};

/**
 * Asks the route which handovers are waiting, but returns the stored auction instead of the JSON
 * copy, so that later expectations see changes. Listings with a cancellation request of any status
 * are left out, since an open one makes the approval fail with 409. Throws if nothing matches, so
 * that a change in the sample data is noticed here.
 */
async function findWaitingHandover(matches: (handover: Handover) => boolean): Promise<Auction> {
  const { data } = await admin('/admin/handovers/pending');
  const contested = saleCancellationsIn(devServer.state).map(({ listingId }) => listingId);
  const ids = (data as Handover[]).filter(matches).map(({ id }) => id);
  const auction = ids
    .map((id) => auctionsIn(devServer.state).get(id) as Auction)
    .find(({ listingId }) => !contested.includes(listingId));
  if (!auction) throw new Error('The sample data have no such handover.');
  return auction;
}
const isConnected = ({ listing }: Handover) => listing.seller.stripeConnectOnboardingComplete;
/**
 * A connected seller never counts as having a bank, even with an account number. So `isConnected`,
 * `hasBank` and neither of them divide the handovers into three groups that don't overlap.
 */
const hasBank = (handover: Handover) => !isConnected(handover) && !!handover.listing.seller.bankAccountNumber;
const latestNotificationOf = (auction: Auction) =>
  notificationsOf(devServer.state, listingOf(devServer.state, auction).sellerId)[0];

test('only administrators can use the admin routes', async () => {
  // The paths come from the routers themselves, so an admin route added there is tested without a
  // change here.
  const paths = routers.flatMap(({ routes }) => routes).filter(({ path }) => path.startsWith('/admin/'));
  // Without this check, an empty list would let the loop below pass without testing anything.
  expect(paths.length).toBeGreaterThan(10);
  for (const { method, path } of paths) {
    // Each parameter becomes "x", so "/admin/handovers/:id/approve" is requested as
    // "/admin/handovers/x/approve". No such record exists, so the status 403 also shows that the
    // role is checked before the record is looked up.
    expect(await as('seller')(path.replace(/:\w+/g, 'x'), { method })).toMatchObject({ status: 403 });
  }
});

test('a handover bonus is paid once, by the card provider or by hand', async () => {
  const auction = await findWaitingHandover(isConnected);
  const approve = () => admin(`/admin/handovers/${auction.id}/approve`, { method: 'POST' });
  // Both requests are under way before either is answered. Sorting the statuses makes the result
  // independent of which one wins.
  expect((await Promise.all([approve(), approve()])).map(({ status }) => status).sort()).toEqual([200, 409]);
  expect(auction).toMatchObject({
    sellerBonusReleased: true,
    stripePayoutTransferId: expect.stringMatching(/^tr_/),
  });
  expect(latestNotificationOf(auction)).toMatchObject({ type: 'HANDOVER_APPROVED' });

  const byHand = await findWaitingHandover(hasBank);
  await admin(`/admin/handovers/${byHand.id}/approve`, { method: 'POST' });
  // The bonus counts as released although there is no transfer, because this seller is paid by
  // bank and not through Stripe.
  expect(byHand).toMatchObject({ sellerBonusReleased: true, stripePayoutTransferId: null });

  const withoutBank = await findWaitingHandover((handover) => !isConnected(handover) && !hasBank(handover));
  await admin(`/admin/handovers/${withoutBank.id}/approve`, { method: 'POST' });
  expect(latestNotificationOf(withoutBank)?.message).toMatch(/Add your bank details/);
});

test('no bonus is paid before the buyer fee, or while a cancellation request is open', async () => {
  const auction = await findWaitingHandover(isConnected);
  // Changes the server's own record, because the sample handovers start with the buyer fee paid.
  auction.buyerFeePaid = false;
  const approve = (id: string) => admin(`/admin/handovers/${id}/approve`, { method: 'POST' });
  expect(await approve(auction.id)).toMatchObject({
    status: 409,
    message: expect.stringMatching(/buyer fee/),
  });
  // Picks the kind of auction that `findWaitingHandover` skips. Both refusals in this test have
  // the status 409, so only the message tells which rule applied.
  const contested = saleCancellationsIn(devServer.state).find(({ status }) => status === 'PENDING_ADMIN');
  const other = [...auctionsIn(devServer.state).values()].find(
    ({ listingId }) => listingId === contested?.listingId,
  );
  expect(await approve(other?.id ?? '')).toMatchObject({
    status: 409,
    message: expect.stringMatching(/cancel/),
  });
});

test('rejecting a handover proof lets the seller send another one', async () => {
  const auction = await findWaitingHandover(isConnected);
  const reason = 'The number plate cannot be read.';
  await admin(`/admin/handovers/${auction.id}/deny`, { body: { reason } });
  // The time and the path of the proof are both cleared, while the reason stays on the auction and
  // also reaches the seller in the notification.
  expect(auction).toMatchObject({
    handoverSubmittedAt: null,
    handoverProofPath: null,
    handoverRejectionReason: reason,
  });
  expect(latestNotificationOf(auction)?.message).toContain(reason);
});

test("a dealership that has paid by card can't be rejected for a missing bank transfer", async () => {
  const { data } = await admin('/admin/dealers/kyc-pending');
  const paid = data.find(({ stripeChargedAt }: { stripeChargedAt: string | null }) => stripeChargedAt);
  // Decides every field that is due and rejects just the payment reference, so the refusal can't
  // come from a field left undecided.
  const fields = fieldsToDecide(paid).map((field) => ({
    field,
    status: field === 'paymentReference' ? 'REJECTED' : 'APPROVED',
    note: 'No such payment has arrived.',
  }));
  const response = await admin(`/admin/dealers/kyc/${paid.id}/review`, { method: 'PATCH', body: { fields } });
  expect(response).toMatchObject({ status: 409, message: expect.stringMatching(/paid by card/) });
});

test('finds payments by registration, payer, type and date', async () => {
  // The limit comes before the filters, so a test could override it. A large page keeps the wanted
  // payment from falling onto a later one.
  const find = async (filters: Record<string, string>) =>
    (await admin(`/admin/transactions?${new URLSearchParams({ limit: '100', ...filters })}`)).data;
  // Not every payment belongs to a listing, and the search below needs a registration.
  const [payment] = (await find({ type: 'LISTING_FEE', status: 'PENDING' })).filter(
    ({ listing }: { listing: object }) => listing,
  );
  const day = payment.createdAt.slice(0, 10);
  const ids = (found: { id: string }[]) => found.map(({ id }) => id);
  // Searches for a registration such as "AB12 CDE" as "ab12cde", so neither case nor the space may
  // matter.
  expect(ids(await find({ q: payment.listing.vrm.replace(' ', '').toLowerCase() }))).toContain(payment.id);
  // The same day as both bounds must still find the payment, so `to` has to include the whole day.
  expect(ids(await find({ q: payment.user.email, from: day, to: day }))).toContain(payment.id);
  expect(ids(await find({ q: payment.user.email, to: '2020-01-01' }))).toEqual([]);
});

test("finds accounts by name, and doesn't reveal their secrets", async () => {
  const { data, pagination } = await admin('/admin/users?search=priya%20nair');
  expect([data[0].email, pagination.total]).toEqual(['dealer@velostra.test', 1]);
  expect(data[0]).not.toHaveProperty('bankAccountNumber');
  // Turning the whole response into text lets the patterns below find a secret at any depth, by
  // its field name as well.
  const detail = JSON.stringify(await admin(`/admin/users/${data[0].id}`));
  // Proves that the details did arrive. Otherwise an error response would pass the next check,
  // too.
  expect(detail).toContain('Aireside');
  expect(detail).not.toMatch(/password|pushToken|secret/i);

  // The id is read first, because closing the account replaces the email address that this lookup
  // needs.
  const { id } = accountByEmail(devServer.state, 'buyer@velostra.test');
  finishPaidWork(devServer);
  await as('buyer')('/users/me', { method: 'DELETE', body: { confirmation: 'DELETE' } });
  const { data: closed } = await admin(`/admin/users/${id}`);
  expect(closed).toMatchObject({ deletedAt: expect.any(String), email: expect.stringMatching(/@deleted\./) });
});
