/*
 * Tests which conversations go on after somebody leaves or joins a dealership. Sample users act
 * through the API of a dev server, while wins and jobs are set up directly in its state. Most of
 * the tests open a room, remove the staff member, and then check both the old room and an attempt
 * to open another. A 410 means that the old room is closed to new messages.
 */
import { randomUUID } from 'node:crypto';
import { type Auction, auctionsIn, listingOf } from '../auctions/records';
import { type DevServer, startDevServer } from '../devServer';
import { listingsIn } from '../listings/records';
import { jobsIn } from '../services/records';
import { createApiClient, finishPaidWork, accountIdOf as idByEmail } from '../testClient';

let devServer: DevServer;
// Each test gets its own server, because the tests change auctions, jobs and the dealership's
// team.
beforeEach(async () => {
  devServer = await startDevServer();
});
afterEach(() => devServer.close());

type SampleUser = 'buyer' | 'seller' | 'newseller' | 'dealer' | 'staff' | 'rival';
const as = (user: SampleUser) => createApiClient(devServer, `${user}@velostra.test`);
const idOf = (user: SampleUser) => idByEmail(devServer, `${user}@velostra.test`);

const openRoom = (user: SampleUser, other: SampleUser, listingId?: string) =>
  as(user)('/chat/rooms', { body: { participantId: idOf(other), listingId } });

async function sendMessage(user: SampleUser, roomId: string): Promise<number> {
  // The id must be new for each message. The server answers a known one as a retry before it
  // checks the members, so a repeated id would hide the 410.
  const body = { content: 'When do you come?', clientMessageId: randomUUID() };
  return (await as(user)(`/chat/rooms/${roomId}/messages`, { body })).status;
}

const getRetailListingId = (seller: SampleUser) =>
  [...listingsIn(devServer.state).values()].find(
    ({ sellerId, status, type }) => sellerId === idOf(seller) && status === 'ACTIVE' && type === 'CLASSIFIED',
  )?.id;

/** Makes `winner` the winner of an auction whose buyer fee is paid. Returns the listing's id. */
function createPaidWin(seller: SampleUser, winner: SampleUser): string {
  // Needs sample data in which this seller already has an auction with a winner. That winner is
  // then replaced, and the fee is marked as paid so that `requireBuyerFee` doesn't refuse the
  // messages.
  const { state } = devServer;
  const auction = [...auctionsIn(state).values()].find(
    (one) => one.winnerId && listingOf(state, one).sellerId === idOf(seller),
  ) as Auction;
  Object.assign(auction, { winnerId: idOf(winner), buyerFeePaid: true });
  return auction.listingId;
}

async function removeStaff(): Promise<void> {
  const team = (await as('dealer')('/dealers/staff')).data.active;
  // The route takes the id of the team entry, which is looked up here by the account's id.
  const member = team.find(({ user }: { user: { id: string } }) => user.id === idOf('staff'));
  expect((await as('dealer')(`/dealers/staff/${member.id}`, { method: 'DELETE' })).status).toBe(200);
}

test.each(['a vehicle', 'a paid job'])(
  "customers can write to the dealership's owner after the staff member who wrote about %s has left",
  async (subject) => {
    const job = [...jobsIn(devServer.state).values()].find(
      ({ customerId, payment }) => customerId === idOf('buyer') && payment?.paidAt,
    );
    // Makes the dealership's owner the provider, so that the staff member can open the job's room
    // on the owner's behalf.
    Object.assign(job ?? {}, { providerId: idOf('dealer'), serviceType: 'DELIVERY' });
    // The room of a job follows from the job alone, so `other` only matters for a vehicle.
    const open = async (user: SampleUser, other: SampleUser) =>
      subject === 'a paid job'
        ? (await as(user)(`/chat/service-jobs/${job?.id}`, { body: {} })).data.room
        : (await openRoom(user, other, getRetailListingId('dealer'))).data;
    const { id } = await open('staff', 'buyer');
    expect(await sendMessage('buyer', id)).toBe(200);

    await removeStaff();
    // The room noted the dealer as the account that the staff member represented. Once removed,
    // that member represents only themselves, so `hasCurrentMembers` returns false, even though it
    // is the buyer who writes.
    expect(await sendMessage('buyer', id)).toBe(410);
    const newRoom = await open('buyer', 'dealer');
    expect(newRoom.otherUser.id).toBe(idOf('dealer'));
    expect(await sendMessage('buyer', newRoom.id)).toBe(200);
  },
);

// The listing is given as a function because this table is built before `beforeEach` has started a
// server.
test.each<[string, SampleUser, () => string | undefined]>([
  ['the seller of a vehicle that it has won', 'seller', () => createPaidWin('seller', 'dealer')],
  ['its customers', 'buyer', () => undefined],
])('former staff can no longer write on behalf of the dealership to %s', async (_, other, getListingId) => {
  const listingId = getListingId();
  const { id } = (await openRoom('staff', other, listingId)).data;
  expect(await sendMessage('staff', id)).toBe(200);
  await removeStaff();
  expect(await sendMessage('staff', id)).toBe(410);
  expect((await openRoom('staff', other, listingId)).success).toBe(false);
});

test('former staff can write to a seller for themselves, unless the seller has blocked them', async () => {
  const listingId = getRetailListingId('seller');
  const { id } = (await openRoom('staff', 'seller', listingId)).data;
  await removeStaff();
  await as('seller')(`/chat/rooms/${id}/block`, { body: {} });
  // While the block lasts, the old room comes back, so a new conversation can't be used to avoid
  // it.
  expect((await openRoom('staff', 'seller', listingId)).data.id).toBe(id);
  await as('seller')(`/chat/rooms/${id}/unblock`, { body: {} });
  const { data: ownRoom } = await openRoom('staff', 'seller', listingId);
  expect(ownRoom.id).not.toBe(id);
  expect(await sendMessage('staff', ownRoom.id)).toBe(200);
});

test('a seller who joins a dealership can still write to the buyer of their own vehicle', async () => {
  const { id } = (await openRoom('rival', 'newseller', createPaidWin('newseller', 'rival'))).data;
  finishPaidWork(devServer);
  const email = 'newseller@velostra.test';
  await as('dealer')('/dealers/staff', { body: { email, role: 'SALES_AGENT' } });
  const body = { token: devServer.outbox.latest(email)?.code };
  expect((await as('newseller')('/dealers/invites/accept', { body })).status).toBe(200);
  // The room noted the seller's own id, which still equals the member's id, so it stays open
  // although the seller now acts for the dealer.
  expect([await sendMessage('rival', id), await sendMessage('newseller', id)]).toEqual([200, 200]);
});
