/*
 * Runs two simulated phones, a buyer's and a seller's, against a development server, and checks
 * that their conversations end up with the messages that the server holds. Interruptions come from
 * `devServer.faults`, from a replaced `push` on the room's message array, or from changes to the
 * room's record. The server and the phones are started once and shared, so messages pile up from
 * test to test. That is why tests look at the end of a list, or at what was added after a `before`
 * index.
 */
import { setTimeout as wait } from 'node:timers/promises';
import { waitFor } from '@testing-library/react-native';
import type { ChatMessage } from '@/data/chat/chatApi';
import { type Message, newMessage, type Room, roomsIn } from '@/dev-server/chat/records';
import type { DevServer } from '@/dev-server/devServer';
import { accountIdOf, createApiClient } from '@/dev-server/testClient';
import { openPhone, type Phone } from '@/scripts/jest/openPhone';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';

const buyerEmail = 'buyer@velostra.test';
const sellerEmail = 'seller@velostra.test';
/**
 * With 200 messages, each kind of interruption happens ten times per user. More messages need a longer
 * `--testTimeout`.
 */
const MESSAGES = Number(process.env.CHAT_MESSAGES ?? 200);

let devServer: DevServer;
let room: Room;
let buyer: Phone;
let seller: Phone;

const texts = (messages: readonly { content: string }[]) => messages.map(({ content }) => content);
const dropSockets = () => devServer.faults.set({ dropSockets: true });

beforeAll(async () => {
  // The failures are intended, and loads that fail log a warning, so the output would fill up
  // without this.
  jest.spyOn(console, 'warn').mockImplementation();
  devServer = await startTestDevServer();
  buyer = await openPhone(buyerEmail);
  seller = await openPhone(sellerEmail);
});

beforeEach(() => {
  const ids = [buyerEmail, sellerEmail].map((email) => accountIdOf(devServer, email));
  // This is the server's own record. Tests push messages into it directly, and the server then
  // returns them like any others.
  room = roomsIn(devServer.state).find(({ memberIds }) => ids.every((id) => memberIds.includes(id))) as Room;
});

// Runs even if a test fails halfway, so that its faults don't spoil the next test.
afterEach(() => devServer.faults.set());

afterAll(async () => {
  await Promise.all([buyer.close(), seller.close()]);
  await devServer.close();
});

test('messages arrive once and in order, whenever the connection drops', async () => {
  const before = room.messages.length;
  // Vary the delay, so that requests don't arrive in the order in which they were sent.
  const { fetch } = globalThis;
  let requests = 0;
  const fetchSpy = jest.spyOn(globalThis, 'fetch').mockImplementation(async (...request) => {
    requests += 1;
    // The delays repeat as 2, 4, 1, 3 and 0 ms. The second request waits 4 ms and the third only 1
    // ms, so the third can overtake it.
    await wait((requests * 7) % 5);
    return fetch(...request);
  });
  /** Messages with these texts disconnect the sockets, either before the server sends them or just after. */
  const dropWhenStored = new Set<string>();
  const dropWhenSent = new Set<string>();
  // Replaces `push` on this one array, so that a drop can be timed to the moment of storing.
  // `delete` returns true once per text, so a text that is sent again isn't interrupted a second
  // time.
  room.messages.push = (...messages: Message[]) => {
    const [{ content }] = messages as [Message];
    if (dropWhenStored.delete(content)) dropSockets();
    if (dropWhenSent.delete(content)) setImmediate(dropSockets);
    return Array.prototype.push.apply(room.messages, messages);
  };

  const conversations = [buyer.openRoom(room.id), seller.openRoom(room.id)];
  // The side and index make every text unique, as the checks below recognise messages by their
  // text alone.
  const sentTexts = conversations.map((_, side) =>
    Array.from({ length: MESSAGES / 2 }, (_, index) => `${side}: ${index}`),
  );
  await Promise.all(
    conversations.map(async ({ sendText }, side) => {
      let sent: Promise<void> | undefined;
      for (const [index, text] of sentTexts[side]?.entries() ?? []) {
        // The interruptions repeat every 10 messages, but the waiting below repeats every 3. Each
        // kind therefore meets both cases: index 7 is awaited, while index 27 isn't.
        const moment = index % 10;
        if (moment === 1) dropSockets();
        if (moment === 3) dropWhenStored.add(text);
        if (moment === 5) dropWhenSent.add(text);
        sent = sendText(text);
        if (moment === 7) dropSockets();
        // Some messages are sent before the previous one has arrived.
        if (index % 3) await sent;
        // At index 19 the message has been confirmed by now, so the drop falls between two
        // messages. At index 9 it wasn't awaited and is still on its way.
        if (moment === 9) dropSockets();
      }
      // With 100 messages per side, the last index is 99, a multiple of 3, which the loop didn't
      // wait for.
      await sent;
    }),
  );

  const storedTexts = texts(room.messages.slice(before));
  // The two sides may interleave in any way, but each side's own texts must be stored once and in
  // the order of sending.
  for (const own of sentTexts) expect(storedTexts.filter((text) => own.includes(text))).toEqual(own);
  expect(storedTexts).toHaveLength(MESSAGES);
  for (const { getState } of conversations) {
    await waitFor(() => expect(texts(getState().messages).slice(-MESSAGES)).toEqual(storedTexts));
  }
  fetchSpy.mockRestore();
});

test('a rejected message is kept, even after a restart, and can be retried', async () => {
  const asSeller = createApiClient(devServer, sellerEmail);
  // While the room is blocked, the server rejects what the buyer sends.
  await asSeller(`/chat/rooms/${room.id}/block`, { body: {} });
  let conversation = buyer.openRoom(room.id);
  await conversation.sendText('Are you there?');
  expect(conversation.getState().messages.at(-1)).toMatchObject({ deliveryStatus: 'failed' });
  await waitFor(() =>
    expect(buyer.chat.getState().rooms.find(({ id }) => id === room.id)?.chatBlocked).toBe(true),
  );

  buyer.restart();
  conversation = buyer.openRoom(room.id);
  // The cursor is set together with the first loaded page. Once it is defined, the server's list
  // has been merged, and the failed message must have survived that.
  await waitFor(() => expect(conversation.getState().earlierCursor).toBeDefined());
  const unsentMessage = conversation.getState().messages.at(-1);
  expect(unsentMessage).toMatchObject({ content: 'Are you there?', deliveryStatus: 'failed' });

  await asSeller(`/chat/rooms/${room.id}/unblock`, { body: {} });
  // Retries twice at once, as a double tap would. The unchanged `clientMessageId` below shows that
  // the old message was sent again, not a new one.
  if (unsentMessage)
    await Promise.all([conversation.retryMessage(unsentMessage), conversation.retryMessage(unsentMessage)]);
  expect(room.messages.at(-1)).toMatchObject({
    content: 'Are you there?',
    clientMessageId: unsentMessage?.clientMessageId,
  });
  expect(conversation.getState().messages.at(-1)).toMatchObject({ id: room.messages.at(-1)?.id });
  expect(conversation.getState().messages.at(-1)?.deliveryStatus).toBeUndefined();
});

// Without faults the message goes over the socket. With the sockets down, it has to go out as a
// request.
test.each([
  ['the socket', {}],
  ['a request', { socketsDown: true }],
])('a conversation ends when the server rejects a message for good, over %s', async (_, faults) => {
  const conversation = buyer.openRoom(room.id);
  await waitFor(() => expect(buyer.chat.getState().isConnected).toBe(true));
  // Starts from `false`, so that `true` at the end can only come from this message.
  conversation.setState({ hasEnded: false });
  const { actingUserIds } = room;
  room.actingUserIds = ['A business that both have left', ''];
  devServer.faults.set(faults);
  await conversation.sendText('When may I come?');
  // Later tests use the same record, so the ids are put back before the check, which may throw.
  room.actingUserIds = actingUserIds;
  expect(conversation.getState().hasEnded).toBe(true);
});

test('a stored message counts as sent, even if all responses were lost', async () => {
  const conversation = buyer.openRoom(room.id);
  await waitFor(() => expect(buyer.chat.getState().isConnected).toBe(true));
  // The message does get stored, but from that moment the sockets are dropped and requests to
  // `/messages` fail, so the sender hears nothing of it.
  room.messages.push = (...messages: Message[]) => {
    devServer.faults.set({ dropSockets: true, failPaths: '/messages' });
    return Array.prototype.push.apply(room.messages, messages);
  };
  await conversation.sendText('I will take it.');
  room.messages.push = Array.prototype.push;
  devServer.faults.set();
  await conversation.loadMessages();
  const copies = conversation.getState().messages.filter(({ content }) => content === 'I will take it.');
  // The reloaded message must take the place of the local one, which it matches by
  // `clientMessageId`. Otherwise there would be two copies, one of them marked as unsent.
  expect(copies).toEqual([expect.objectContaining({ id: room.messages.at(-1)?.id })]);
  expect(copies[0]?.deliveryStatus).toBeUndefined();
});

test('loads all missed messages, even if they fill more than one page', async () => {
  const conversation = buyer.openRoom(room.id);
  // This load remembers the newest message, which tells the next load how far back it has to go.
  await conversation.loadMessages();
  const missed = Array.from({ length: 120 }, (_, index) => `missed ${index}`);
  const senderId = accountIdOf(devServer, sellerEmail);
  // Pushing into the record sends no socket event, so only a load can find these. At 50 per page,
  // 120 messages take three pages.
  room.messages.push(...missed.map((content) => newMessage({ senderId, content })));
  await conversation.loadMessages();
  expect(texts(conversation.getState().messages).slice(-missed.length)).toEqual(missed);
});

test('a live message after a failed load leaves no gap', async () => {
  const conversation = buyer.openRoom(room.id);
  await waitFor(() => expect(buyer.chat.getState().isConnected).toBe(true));
  await conversation.loadMessages();
  const senderId = accountIdOf(devServer, sellerEmail);
  const missed = Array.from({ length: 70 }, (_, index) => `unheard ${index}`);
  room.messages.push(...missed.map((content) => newMessage({ senderId, content })));
  // Only loading fails. The seller can still send.
  devServer.faults.set({ failPaths: '^GET .*/messages' });
  await conversation.loadMessages();
  expect(conversation.getState().error).not.toBeNull();
  // "Live" arrives while 70 messages are missing. If it were taken as the end of a complete list,
  // the next load would find it on the first page and stop there, leaving out the oldest 21.
  await seller.openRoom(room.id).sendText('Live');
  await waitFor(() => expect(texts(conversation.getState().messages).at(-1)).toBe('Live'));
  devServer.faults.set();
  await conversation.loadMessages();
  expect(texts(conversation.getState().messages).slice(-71)).toEqual([...missed, 'Live']);
});

test('a photo whose URL can’t be renewed has none until the next load', async () => {
  const sent = { senderId: accountIdOf(devServer, sellerEmail), content: '', attachmentPath: 'wheel' };
  room.messages.push(newMessage(sent));
  const conversation = buyer.openRoom(room.id);
  await conversation.loadMessages();
  const photo = () => conversation.getState().messages.find(({ attachmentPath }) => attachmentPath);
  expect(photo()?.attachmentUrl).toEqual(expect.any(String));
  devServer.faults.set({ failPaths: '/messages' });
  await conversation.refreshPhotoUrl(photo() as ChatMessage);
  expect(photo()?.attachmentUrl).toBeNull();
  devServer.faults.set();
  // Merging keeps a URL that the list already has. It takes the new one here because the old one
  // is `null`.
  await conversation.loadMessages();
  expect(photo()?.attachmentUrl).toEqual(expect.any(String));
});

test('messages that are read on one device are also read on others', async () => {
  const unread = () => buyer.chat.getState().rooms.find(({ id }) => id === room.id)?.unreadCount;
  await waitFor(() => expect(buyer.chat.getState().isConnected).toBe(true));
  const conversation = buyer.openRoom(room.id);
  await conversation.sendText('Is Friday any good?');
  await seller.openRoom(room.id).sendText('Still there?');
  await waitFor(() => expect(unread()).toBeGreaterThan(0));
  // The API client plays the buyer's second device.
  await createApiClient(devServer, buyerEmail)(`/chat/rooms/${room.id}/read`, { method: 'PATCH' });
  // The receipt names the buyer as the reader. It clears the buyer's unread count but says nothing
  // about who has read the buyer's own messages.
  await waitFor(() => expect(unread()).toBe(0));
  // The seller hasn't read the buyer's message.
  expect(conversation.getState().messages.at(-2)).toMatchObject({
    content: 'Is Friday any good?',
    isRead: false,
  });
});

test('messages that are waiting to be sent are discarded at sign-out', async () => {
  const conversation = buyer.openRoom(room.id);
  await waitFor(() => expect(buyer.chat.getState().isConnected).toBe(true));
  devServer.faults.set({ delayMs: 20_000 });
  const before = room.messages.length;
  const sent = ['First', 'Second'].map(conversation.sendText);
  // "Second" waits for the answer to "First", which the delay holds back.
  await waitFor(() => expect(texts(room.messages.slice(before))).toEqual(['First']));
  devServer.faults.set({ dropSockets: true });
  await buyer.logout();
  // Another account signs in on the same phone. The waiting text must neither be sent nor appear
  // there.
  await buyer.login(sellerEmail, 'velostra');
  // Both promises have to settle although the session is over, or the test would hang here.
  await Promise.all(sent);
  expect(texts(room.messages.slice(before))).toEqual(['First']);
  const sellerConversation = buyer.openRoom(room.id);
  await waitFor(() => expect(sellerConversation.getState().earlierCursor).toBeDefined());
  expect(texts(sellerConversation.getState().messages)).not.toContain('Second');
});
