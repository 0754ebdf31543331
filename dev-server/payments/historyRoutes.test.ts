/*
 * Tests the payment history and receipts over HTTP against a running dev server. All tests share
 * one server and its sample data, so payments made in one test are still there in the next. That
 * is why the tests compare with an earlier count or look for a specific id.
 */
import { type DevServer, startDevServer } from '../devServer';
import { listingsIn } from '../listings/records';
import { accountIdOf, createAccessToken, createApiClient, submitCheckout } from '../testClient';

let devServer: DevServer;
beforeAll(async () => {
  devServer = await startDevServer();
});
afterAll(() => devServer.close());

type Row = { id: string; type: string; status: string; amount: number; description: string };
const as = (name: string) => createApiClient(devServer, `${name}@velostra.test`);
const getHistory = async (name: string): Promise<Row[]> => (await as(name)('/payments/history')).data;
/**
 * Uses fetch directly because only the HTTP status of the PDF reply matters.
 */
const getReceiptStatus = async (name: string, id?: string) => {
  const headers = { authorization: `Bearer ${createAccessToken(devServer, `${name}@velostra.test`)}` };
  return (await fetch(`${devServer.origin}/transactions/${id}/receipt.pdf`, { headers })).status;
};

test('a payment is listed after the first attempt to pay, and has a receipt once it is complete', async () => {
  const sellerId = accountIdOf(devServer, 'seller@velostra.test');
  const listing = [...listingsIn(devServer.state).values()].find(
    (one) => one.sellerId === sellerId && one.status === 'ACTIVE' && !one.isFeatured,
  );
  const before = (await getHistory('seller')).length;
  const { checkoutUrl } = (await as('seller')(`/featured-boost/${listing?.id}`, { method: 'POST' })).data;
  // Opening a checkout creates nothing visible yet, because the history leaves out payments with
  // the status OPENED.
  expect(await getHistory('seller')).toHaveLength(before);

  await submitCheckout(checkoutUrl, 'declined');
  const [failed] = await getHistory('seller');
  expect(failed).toMatchObject({ type: 'BOOST', status: 'FAILED', amount: 25 });
  expect(await getReceiptStatus('seller', failed?.id)).toBe(409);
  // Pays through the same checkout again. The matching id below shows that the retry updates the
  // failed payment and does not add another.
  await submitCheckout(checkoutUrl, 'paid');
  const [paid] = await getHistory('seller');
  expect(paid).toMatchObject({ id: failed?.id, status: 'COMPLETED' });
  // Another user gets a 404 and not a 403, because receipts are looked up only among the user's
  // own payments.
  expect([await getReceiptStatus('seller', paid?.id), await getReceiptStatus('buyer', paid?.id)]).toEqual([
    200, 404,
  ]);
});

test("a dealership's owner sees the payments of staff, and a sales agent only their own", async () => {
  const auction = (await as('dealer')('/auctions/my/won?page=1&limit=50')).data.data[0];
  const body = { listingId: auction.listing.id, amount: 9.99, type: 'HPI_REPORT', currency: 'gbp' };
  const { data: sheet } = await as('staff')('/payments/intent', { body });
  await createApiClient(devServer)('/hosted/payments/confirm', {
    body: { clientSecret: sheet.clientSecret, outcome: 'paid' },
  });
  // The array must match in length too, so this also proves that the agent sees no payments made
  // by others in the dealership.
  expect(await getHistory('staff')).toMatchObject([{ id: sheet.transactionId, type: 'HPI_REPORT' }]);
  // The history is newest first, so the payment just made by staff leads the owner's list.
  expect((await getHistory('dealer'))[0]?.id).toBe(sheet.transactionId);
  expect((await getHistory('rival')).map(({ id }) => id)).not.toContain(sheet.transactionId);
});

test('the sample payments have every status and most types', async () => {
  const all = [
    ...(await getHistory('seller')),
    ...(await getHistory('dealer')),
    ...(await getHistory('buyer')),
  ];
  expect(new Set(all.map(({ status }) => status)).size).toBe(4);
  expect(new Set(all.map(({ type }) => type)).size).toBeGreaterThanOrEqual(8);
  // Two pages of 50 mean that this account needs between 51 and 100 sample payments.
  const { pagination } = await as('rival')('/transactions/my?page=1&limit=50');
  expect(pagination.totalPages).toBe(2);
});
