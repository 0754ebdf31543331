/*
 * Checks that a conversation belongs to the business or to the person, depending on whom its
 * members represented when it began. The helpers sign in as sample users and call the chat routes,
 * and `soldAtAuction` and the job test edit the server's state to get a paid win or a job. The
 * order within a test matters: the room has to be opened before the team changes, since that is
 * when the represented accounts are recorded.
 */
import { randomUUID } from 'node:crypto';
import { type Auction, auctionsIn, listingOf } from '../auctions/records';
import { type DevServer, startDevServer } from '../devServer';
import { listingsIn } from '../listings/records';
import { jobsIn } from '../services/records';
import { createApiClient, finishPaidWork, accountIdOf as idByEmail } from '../testClient';

let devServer: DevServer;
beforeEach(async () => {
  // The tests edit shared records such as auctions and jobs, so a server that was used twice would
  // carry over changes.
  devServer = await startDevServer();
});
afterEach(() => devServer.close());

type Person = 'buyer' | 'seller' | 'newseller' | 'dealer' | 'staff' | 'rival';
const as = (person: Person) => createApiClient(devServer, `${person}@velostra.test`);
const idOf = (person: Person) => idByEmail(devServer, `${person}@velostra.test`);

const begin = (person: Person, other: Person, listingId?: string) =>
  as(person)('/chat/rooms', { body: { participantId: idOf(other), listingId } });

/**
 * Returns only the status, so that a test can compare refusals and successes alike.
 */
async function write(person: Person, roomId: string): Promise<number> {
  const body = { content: 'When do you come?', clientMessageId: randomUUID() };
  return (await as(person)(`/chat/rooms/${roomId}/messages`, { body })).status;
}

/**
 * Gives undefined if the seller has no active listing of this type, and the room is then requested
 * without a listing.
 */
const onRetail = (seller: Person) =>
  [...listingsIn(devServer.state).values()].find(
    ({ sellerId, status, type }) => sellerId === idOf(seller) && status === 'ACTIVE' && type === 'CLASSIFIED',
  )?.id;

/** The vehicle that the seller has sold to this winner, who has paid the fee. */
function soldAtAuction(seller: Person, winner: Person): string {
  // Any auction of this seller that has a winner will do, as both the winner and the payment are
  // overwritten. Without the payment, the winner's messages would be refused with a 403.
  const { state } = devServer;
  const auction = [...auctionsIn(state).values()].find(
    (one) => one.winnerId && listingOf(state, one).sellerId === idOf(seller),
  ) as Auction;
  Object.assign(auction, { winnerId: idOf(winner), buyerFeePaid: true });
  return auction.listingId;
}

async function removeStaff(): Promise<void> {
  const team = (await as('dealer')('/dealers/staff')).data.active;
  // Has to run while the colleague is still in the active team, or there is no entry whose id can
  // be deleted.
  const member = team.find(({ user }: { user: { id: string } }) => user.id === idOf('staff'));
  expect((await as('dealer')(`/dealers/staff/${member.id}`, { method: 'DELETE' })).status).toBe(200);
}

test.each(['a vehicle', 'a paid job'])(
  'customers reach the business when the colleague who wrote to them about %s has gone',
  async (subject) => {
    // The job must already be paid by the buyer. Only its provider and type are changed below.
    const job = [...jobsIn(devServer.state).values()].find(
      ({ customerId, payment }) => customerId === idOf('buyer') && payment?.paidAt,
    );
    Object.assign(job ?? {}, { providerId: idOf('dealer'), serviceType: 'DELIVERY' });
    const open = async (person: Person, other: Person) =>
      subject === 'a paid job'
        ? (await as(person)(`/chat/service-jobs/${job?.id}`, { body: {} })).data.room
        : (await begin(person, other, onRetail('dealer'))).data;
    const { id } = await open('staff', 'buyer');
    expect(await write('buyer', id)).toBe(200);

    await removeStaff();
    // The buyer hasn't changed, but the room is closed for both members as soon as one no longer
    // represents the same account.
    expect(await write('buyer', id)).toBe(410);
    // Opened by the buyer this time, and it leads to the owner instead of the former colleague.
    const now = await open('buyer', 'dealer');
    expect(now.otherUser.id).toBe(idOf('dealer'));
    expect(await write('buyer', now.id)).toBe(200);
  },
);

// The functions run inside the test, when `devServer` is set.
test.each<[string, Person, () => string | undefined]>([
  ['the seller of a vehicle that it has won', 'seller', () => soldAtAuction('seller', 'dealer')],
  ['its customers', 'buyer', () => undefined],
])('who has left a dealership no longer writes in its name to %s', async (_, other, about) => {
  const listingId = about();
  const { id } = (await begin('staff', other, listingId)).data;
  expect(await write('staff', id)).toBe(200);
  await removeStaff();
  expect(await write('staff', id)).toBe(410);
  // Asking for a room again must fail too, or the closed conversation could simply be started
  // afresh.
  expect((await begin('staff', other, listingId)).success).toBe(false);
});

test('who has left a dealership may ask for themselves, but not around a block', async () => {
  const listingId = onRetail('seller');
  const { id } = (await begin('staff', 'seller', listingId)).data;
  await removeStaff();
  await as('seller')(`/chat/rooms/${id}/block`, { body: {} });
  // The same id shows that the blocked room is returned. Only after the unblocking does the next
  // request create a room of the person's own.
  expect((await begin('staff', 'seller', listingId)).data.id).toBe(id);
  await as('seller')(`/chat/rooms/${id}/unblock`, { body: {} });
  const { data: own } = await begin('staff', 'seller', listingId);
  expect(own.id).not.toBe(id);
  expect(await write('staff', own.id)).toBe(200);
});

test('who joins a dealership is still there for the buyer of their own vehicle', async () => {
  const { id } = (await begin('rival', 'newseller', soldAtAuction('newseller', 'rival'))).data;
  finishPaidWork(devServer);
  const email = 'newseller@velostra.test';
  await as('dealer')('/dealers/staff', { body: { email, role: 'SALES_AGENT' } });
  // The invitation's code is read from the outbox, where the server keeps the messages that it
  // sends.
  const body = { token: devServer.outbox.latest(email)?.code };
  expect((await as('newseller')('/dealers/invites/accept', { body })).status).toBe(200);
  // Both directions are tried, because joining changes whom the seller acts for, but not whom the
  // room recorded.
  expect([await write('rival', id), await write('newseller', id)]).toEqual([200, 200]);
});
