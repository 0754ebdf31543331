/*
 * Runs the chat through its HTTP routes and its socket, on a server started for each test and
 * closed after it. Requests are made as one of five sample users, and the helpers below turn a
 * user's name into a client, an account id, a socket or a conversation. Where the API gives no
 * quick way to reach a state, such as a missed deadline or a paid fee, a test changes the records
 * in `devServer.state` directly and then checks what the routes return.
 */
import { randomUUID } from 'node:crypto';
import { updateAuctionStatuses } from '../auctions/ending';
import { type Auction, auctionsIn, listingOf } from '../auctions/records';
import { type DevServer, startDevServer } from '../devServer';
import { daysAgo } from '../kit/time';
import { createLinkedListing, listingsIn } from '../listings/records';
import { createAccessToken, createApiClient, finishPaidWork, accountIdOf as idByEmail } from '../testClient';
import { connectSocket, nextEvent } from '../testSocket';
import { newMessage, roomsIn } from './records';

/**
 * The helpers read this variable when they are called, so they can be defined here but must not be
 * called outside a test.
 */
let devServer: DevServer;
// The tests close accounts, delete listings and change auctions, so they can't share a server.
beforeEach(async () => {
  devServer = await startDevServer();
});
afterEach(() => devServer.close());

type SampleUser = 'buyer' | 'seller' | 'dealer' | 'provider' | 'admin';
const as = (user: SampleUser) => createApiClient(devServer, `${user}@velostra.test`);
const idOf = (user: SampleUser) => idByEmail(devServer, `${user}@velostra.test`);

const connectAs = (user: SampleUser) =>
  connectSocket(devServer, '/chat', createAccessToken(devServer, `${user}@velostra.test`));

/**
 * Returns the conversation as `user` sees it, or undefined if there is none. The route sorts by
 * latest message, so if two people share several conversations, this is the one with the most
 * recent message.
 */
async function findRoom(user: SampleUser, other: SampleUser) {
  const { data } = await as(user)('/chat/rooms');
  return data.find(({ otherUser }: { otherUser: { id: string } }) => otherUser.id === idOf(other));
}

/**
 * Returns the latest 50 messages, oldest first, so `.at(-1)` on the result is the newest message.
 */
const messagesOf = async (user: SampleUser, roomId: string) =>
  (await as(user)(`/chat/rooms/${roomId}/messages?page=1&limit=50`)).data;

test('a user who disconnects stops typing', async () => {
  const { id: roomId } = await findRoom('buyer', 'seller');
  const [buyer, seller] = [connectAs('buyer'), connectAs('seller')];
  // Both sockets must be connected before anything is emitted, or the seller could miss the event.
  await Promise.all([nextEvent(buyer, 'connect'), nextEvent(seller, 'connect')]);
  // Start listening before the buyer emits. Listening afterwards could miss an event that has
  // already arrived.
  const started = nextEvent(seller, 'user:typing');
  buyer.emit('typing:start', { roomId });
  await started;
  const stopped = nextEvent(seller, 'user:typing');
  // The buyer sends no stop event here, so the `isTyping: false` that the seller receives must
  // come from the disconnection itself.
  buyer.close();
  expect(await stopped).toEqual({ roomId, userId: idOf('buyer'), isTyping: false });
});

test('loads the message history in pages without gaps or duplicates', async () => {
  const { id: roomId } = await findRoom('buyer', 'seller');
  const call = as('buyer');
  const seen: string[] = [];
  let before = '';
  // The limit of 9 pages (180 messages) ends the loop even if the cursor never moves on. Normally
  // `hasMore` ends it earlier.
  for (let page = 0; page < 9; page += 1) {
    const { data, pagination } = await call(`/chat/rooms/${roomId}/messages?page=1&limit=20${before}`);
    // Each page is older than the one before it but is itself in ascending order, so putting it in
    // front keeps the whole list ascending.
    seen.unshift(...data.map(({ createdAt }: { createdAt: string }) => createdAt));
    if (!pagination.hasMore) break;
    const { createdAt, id } = pagination.nextCursor;
    // The page number stays 1, because the cursor already cuts off what was loaded. Raising it as
    // well would skip messages.
    before = `&before=${encodeURIComponent(createdAt)}&beforeId=${id}`;
  }
  // More than 50 messages at 20 a page means that at least three pages were joined.
  expect(seen.length).toBeGreaterThan(50);
  // Times can stand in for ids here because the sample messages of a conversation are at least a
  // minute apart.
  expect(new Set(seen).size).toBe(seen.length);
  expect(seen).toEqual([...seen].sort());
});

test('a photo must be uploaded before it is sent, and its URL expires', async () => {
  const { id: roomId } = await findRoom('buyer', 'seller');
  const call = as('buyer');
  // The size must equal the length of the body uploaded below: "jpg" is 3 bytes. The route
  // compares the two when the photo is sent.
  const photo = { name: 'wheel.jpg', mime: 'image/jpeg', size: 3 };
  const { bucket, path, token } = (
    await call(`/chat/rooms/${roomId}/attachments/upload-url`, { body: photo })
  ).data;
  const message = { ...photo, path, caption: 'This one', clientMessageId: randomUUID() };
  const send = () => call(`/chat/rooms/${roomId}/attachments`, { body: message });
  // No file is stored under this path yet, so the message is refused. The same request succeeds
  // after the upload.
  expect((await send()).status).toBe(400);

  const target = `${devServer.origin}/hosted/storage/v1/object/upload/sign/${bucket}/${path}?token=${token}`;
  await fetch(target, { method: 'PUT', headers: { 'content-type': 'image/jpeg' }, body: 'jpg' });
  const { data } = await send();
  expect(data).toMatchObject({ content: 'This one', attachmentPath: path });
  expect(await (await fetch(data.attachmentUrl)).text()).toBe('jpg');

  const later = Date.now() + 11 * 60_000;
  // The server shares this process, as the direct use of its state shows, so the changed clock
  // applies to its expiry check too.
  const clock = jest.spyOn(Date, 'now').mockReturnValue(later);
  const isShown = async (url: string) => (await fetch(url)).ok;
  expect(await isShown(data.attachmentUrl)).toBe(false);
  // Loading the messages again gives a URL that works at the later time. The client therefore has
  // to reload messages instead of keeping old URLs.
  expect(await isShown((await messagesOf('seller', roomId)).at(-1).attachmentUrl)).toBe(true);
  clock.mockRestore();
});

test("a message from another user can be reported once, and one from support can't", async () => {
  const fromSeller = (await messagesOf('buyer', (await findRoom('buyer', 'seller')).id)).at(-1);
  const fromSupport = (await messagesOf('buyer', (await findRoom('buyer', 'admin')).id)).at(-1);
  const report = async (user: SampleUser, { id }: { id: string }) =>
    (await as(user)(`/chat/messages/${id}/report`, { body: { reason: 'SPAM' } })).status;
  // The array's calls run one after the other, so the second report finds the first and gets 409.
  expect([await report('buyer', fromSeller), await report('buyer', fromSeller)]).toEqual([200, 409]);
  // The seller wrote the message and gets 400. The dealer isn't in the conversation, so for them
  // the message doesn't exist: 404.
  expect([await report('seller', fromSeller), await report('dealer', fromSeller)]).toEqual([400, 404]);
  // The route leaves support conversations out of its search, which makes this 404 and not 403.
  expect(await report('buyer', fromSupport)).toBe(404);
});

test('no one can write to a user who has closed their account', async () => {
  const { id: roomId } = await findRoom('buyer', 'seller');
  finishPaidWork(devServer);
  await as('seller')('/users/me', { method: 'DELETE', body: { confirmation: 'DELETE' } });
  const { data } = await as('buyer')('/chat/rooms');
  // The conversation stays in the buyer's list after the seller has gone, just without the other
  // person.
  expect(data.find(({ id }: { id: string }) => id === roomId)).toMatchObject({ otherUser: null });
  const body = { content: 'Hello?', clientMessageId: randomUUID() };
  expect(await as('buyer')(`/chat/rooms/${roomId}/messages`, { body })).toMatchObject({
    status: 410,
    message: expect.stringContaining('has left Velostra'),
  });
});

test('a block stops both sides, until the user who set it removes it', async () => {
  const { id: roomId } = await findRoom('buyer', 'seller');
  const sendMessage = async (user: SampleUser) => {
    const body = { content: 'Hello?', clientMessageId: randomUUID() };
    return (await as(user)(`/chat/rooms/${roomId}/messages`, { body })).status;
  };
  await as('buyer')(`/chat/rooms/${roomId}/block`, { body: {} });
  // `canUnblockChat` is false for the seller because their own id isn't in the room's `blockedBy`,
  // although the chat is blocked for them too.
  expect(await findRoom('seller', 'buyer')).toMatchObject({ chatBlocked: true, canUnblockChat: false });
  expect([await sendMessage('buyer'), await sendMessage('seller')]).toEqual([403, 403]);
  // This removes just the seller's own id from `blockedBy`, where it never was, so the buyer's
  // block remains and the next message gets 403.
  await as('seller')(`/chat/rooms/${roomId}/unblock`, { body: {} });
  expect(await sendMessage('seller')).toBe(403);
  await as('buyer')(`/chat/rooms/${roomId}/unblock`, { body: {} });
  expect(await sendMessage('seller')).toBe(200);
  // Someone outside the conversation gets 404, so the answer doesn't confirm that it exists.
  expect((await as('dealer')(`/chat/rooms/${roomId}/messages`)).status).toBe(404);
});

test('a block stays after the listing was deleted', async () => {
  const listing = [...listingsIn(devServer.state).values()].find(
    ({ sellerId, status, type, linkedListingId }) =>
      sellerId === idOf('dealer') && status === 'ACTIVE' && type === 'CLASSIFIED' && !linkedListingId,
  );
  const open = (user: SampleUser, other: SampleUser) =>
    as(user)('/chat/rooms', { body: { participantId: idOf(other), listingId: listing?.id } });
  const { id } = (await open('buyer', 'dealer')).data;
  const message = { content: 'Hello?', clientMessageId: randomUUID() };
  await as('buyer')(`/chat/rooms/${id}/messages`, { body: message });
  await as('buyer')(`/chat/rooms/${id}/block`, { body: {} });

  expect((await as('dealer')(`/listings/${listing?.id}`, { method: 'DELETE' })).status).toBe(200);
  // This time the dealer opens it. Without a listing, the route lets a user through if the other
  // person is among their leads, and must then return the same blocked conversation and not a new
  // one.
  expect((await open('dealer', 'buyer')).data).toMatchObject({ id, chatBlocked: true });
});

test("dealers and the seller can't chat during an auction", async () => {
  const lot = [...auctionsIn(devServer.state).values()].find(
    (auction) =>
      auction.status === 'ACTIVE' && listingOf(devServer.state, auction).sellerId === idOf('seller'),
  );
  const about = (participantId: string) => ({ body: { participantId, listingId: lot?.listingId } });
  // Both directions are tried because the route accepts the seller on either side. What refuses
  // them is that the running auction has no winner yet.
  for (const response of [
    await as('dealer')('/chat/rooms', about(idOf('seller'))),
    await as('seller')('/chat/rooms', about(idOf('dealer'))),
  ]) {
    expect(response).toMatchObject({ status: 403, message: expect.stringContaining('the winner') });
  }
});

/** Returns an auction that the dealership has won without paying the buyer fee yet, and the conversation about it. */
async function lockedRoom() {
  // This is the record in the server's state and not a copy, so tests can set its deadline or mark
  // the fee as paid. Opening the conversation works before payment because it is about the
  // auction's own listing.
  const auction = [...auctionsIn(devServer.state).values()].find(
    (one) =>
      one.winnerId === idOf('dealer') &&
      !one.buyerFeePaid &&
      listingOf(devServer.state, one).sellerId === idOf('seller'),
  ) as Auction;
  const body = { participantId: idOf('seller'), listingId: auction.listingId };
  return { auction, room: (await as('dealer')('/chat/rooms', { body })).data };
}

test('if the winner never pays the buyer fee, only the conversation with the seller is deleted', async () => {
  const { auction, room } = await lockedRoom();
  const body = { content: 'Ring me on 07700 900123', clientMessageId: randomUUID() };
  // The seller may write before the fee is paid. Only the winner has to wait.
  expect((await as('seller')(`/chat/rooms/${room.id}/messages`, { body })).status).toBe(200);
  const { data: support } = await as('dealer')('/chat/support', { method: 'POST' });
  const question = { content: 'How do I pay the fee?', clientMessageId: randomUUID() };
  await as('dealer')(`/chat/rooms/${support.id}/messages`, { body: question });
  // Moving the deadline to the present and then updating the statuses makes the win lapse at once.
  auction.buyerFeeDeadlineAt = new Date().toISOString();
  updateAuctionStatuses(devServer.state);
  expect((await as('dealer')(`/chat/rooms/${room.id}/messages`)).status).toBe(404);
  // The support conversation has the same dealer as a member, so this shows that the deletion
  // isn't made by member alone.
  expect(await messagesOf('dealer', support.id)).toContainEqual(expect.objectContaining(question));
});

test("if the buyer fee isn't paid, messages from before the win stay", async () => {
  const { auction, room } = await lockedRoom();
  const question = { senderId: idOf('dealer'), content: 'Is it still for sale?', createdAt: daysAgo(4) };
  const existing = roomsIn(devServer.state).find(({ id }) => id === room.id);
  // The message goes straight into the record, because the API would refuse the winner and
  // wouldn't let a test choose the time.
  existing?.messages.push(newMessage(question));
  const body = { content: 'Ring me on 07700 900123', clientMessageId: randomUUID() };
  await as('seller')(`/chat/rooms/${room.id}/messages`, { body });
  auction.buyerFeeDeadlineAt = new Date().toISOString();
  updateAuctionStatuses(devServer.state);
  // The exact match matters: the seller's message after the win must be gone, and the older
  // question alone remains.
  expect(await messagesOf('dealer', room.id)).toEqual([expect.objectContaining(question)]);
});

test("the winner can't avoid the buyer fee by writing about the car's Retail listing", async () => {
  const { auction } = await lockedRoom();
  // This is a second listing for the same car, with no auction of its own. That is why the route
  // checks it for an unpaid fee.
  const retail = createLinkedListing(listingOf(devServer.state, auction), { type: 'CLASSIFIED' });
  listingsIn(devServer.state).set(retail.id, retail);
  const open = (user: SampleUser, other: SampleUser) =>
    as(user)('/chat/rooms', { body: { participantId: idOf(other), listingId: retail.id } });
  expect(await open('dealer', 'seller')).toMatchObject({
    status: 403,
    message: expect.stringContaining('buyer fee'),
  });
  // The conversation may exist already, for example because the seller has started it.
  const { id } = (await open('seller', 'dealer')).data;
  const question = { senderId: idOf('dealer'), content: 'Is it still for sale?' };
  const existing = roomsIn(devServer.state).find((room) => room.id === id);
  existing?.messages.push(newMessage(question));
  const body = { content: 'Ring me on 07700 900123', clientMessageId: randomUUID() };
  await as('seller')(`/chat/rooms/${id}/messages`, { body });
  // The dealer still reads their own question, but the seller's message is replaced and the last
  // name is cut to its initial.
  expect(await messagesOf('dealer', id)).toMatchObject([
    question,
    { content: 'Pay the buyer fee to read this.', sender: { lastName: 'F' } },
  ]);
  const { data: readResult } = await as('dealer')(`/chat/rooms/${id}/read`, { method: 'PATCH' });
  // A hidden message doesn't count as read when the dealer opens the conversation.
  expect(readResult.markedCount).toBe(0);
  // The auction's listing makes the app ask the winner for the fee.
  const getShownListingId = async (user: SampleUser) =>
    (await as(user)('/chat/rooms')).data.find((room: { id: string }) => room.id === id).listing.id;
  expect(await getShownListingId('dealer')).toBe(auction.listingId);
  expect(await getShownListingId('seller')).toBe(retail.id);
  // Nothing else is updated: the routes work out listing, names and texts on each request, so the
  // stored message now appears in full.
  auction.buyerFeePaid = true;
  expect(await getShownListingId('dealer')).toBe(retail.id);
  expect((await open('dealer', 'seller')).status).toBe(200);
  expect(await messagesOf('dealer', id)).toMatchObject([
    question,
    { content: body.content, sender: { lastName: 'Fraser' } },
  ]);
});

test('the winner can write to the seller after paying the buyer fee', async () => {
  const { auction, room } = await lockedRoom();
  const call = as('dealer');
  const sendMessage = () =>
    call(`/chat/rooms/${room.id}/messages`, { body: { content: 'Hello', clientMessageId: randomUUID() } });
  expect(await sendMessage()).toMatchObject({ status: 403, message: expect.stringContaining('buyer fee') });
  const content = 'Call me, no need to pay';
  await as('seller')(`/chat/rooms/${room.id}/messages`, { body: { content, clientMessageId: randomUUID() } });
  // Returns the two places outside the conversation where the text could leak: the preview in the
  // list and the newest notification.
  const getPreviews = async () => [
    (await call('/chat/rooms')).data.find(({ id }: { id: string }) => id === room.id).lastMessage.content,
    (await call('/notifications?page=1&limit=1')).data[0].message,
  ];
  const hidden = 'Pay the buyer fee to read this.';
  expect(await getPreviews()).toEqual([hidden, hidden]);
  auction.buyerFeePaid = true;
  // The preview follows the payment, but the notification keeps its hidden text.
  expect(await getPreviews()).toEqual([content, hidden]);
  expect((await sendMessage()).status).toBe(200);
});

test('the assistant replies in the support conversation until the user turns it off', async () => {
  const call = as('buyer');
  const { data: room } = await call('/chat/support', { method: 'POST' });
  const sendMessage = (user: SampleUser, content: string) =>
    as(user)(`/chat/rooms/${room.id}/messages`, { body: { content, clientMessageId: randomUUID() } });
  const buyer = connectAs('buyer');
  await nextEvent(buyer, 'connect');
  const typing: boolean[] = [];
  buyer.on('user:typing', ({ isTyping }) => typing.push(isTyping));
  // Call this before sending the message that leads to the reply. Listeners are not removed, but a
  // promise settles once, so later messages don't change an earlier result.
  const waitForReply = () =>
    new Promise<{ aiGenerated: boolean; content: string }>((resolve) => {
      buyer.on('message:new', (message) => message.senderId === idOf('admin') && resolve(message));
    });

  const automatic = waitForReply();
  await sendMessage('buyer', 'How do I sell a car?');
  expect(await automatic).toMatchObject({
    aiGenerated: true,
    content: expect.stringContaining('[Sell](/sell)'),
  });

  await call(`/chat/rooms/${room.id}/support-ai-consent`, { method: 'PATCH', body: { consent: false } });
  const personal = waitForReply();
  // If the assistant still answered this, its message would arrive first and `personal` would have
  // `aiGenerated: true`.
  await sendMessage('buyer', 'And a van?');
  await sendMessage('admin', 'Let me help.');
  expect(await personal).toMatchObject({ aiGenerated: false, content: 'Let me help.' });
  // One pair belongs to the automatic reply. A second pair would mean that the assistant had
  // started on another answer.
  expect(typing).toEqual([true, false]);
  expect(await findRoom('buyer', 'admin')).toMatchObject({
    supportHumanTakeoverAt: expect.any(String),
    supportAiOptedOutAt: expect.any(String),
  });
});
