/*
 * Tests the chat state from `ChatProvider` against a local dev server, over real sockets and REST
 * requests. The buyer is signed in through the app's auth store and uses the rendered chat, while
 * the seller is a plain socket plus an API client. Faults set on the server delay responses, make
 * paths fail or cut connections. The server is started once for all tests, so a test that changes
 * a conversation, for example by blocking it, has to undo that.
 */
import { randomUUID } from 'node:crypto';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { io, type Socket } from 'socket.io-client';
import { useAuthStore } from '@/core/session/authStore';
import type { DevServer } from '@/dev-server/devServer';
import { loginByEmail, startSession } from '@/dev-server/signIn/records';
import { createApiClient } from '@/dev-server/testClient';
import { storage } from '@/platform/storage';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';
import * as provider from './ChatProvider';
import type { ChatMessage, ChatRoom } from './chatApi';
import { ChatSendError } from './chatStore';
import { deliverMessage } from './deliverMessage';

let devServer: DevServer;

let seller: Socket;

const email = (name: string) => `${name}@velostra.test`;
const getUserId = (name: string) => loginByEmail(devServer.state, email(name))?.id ?? '';
const login = (name: string) => act(() => useAuthStore.getState().login(email(name), 'velostra'));
const logout = () => act(() => useAuthStore.getState().logout());
const dropSockets = () => devServer.faults.set({ dropSockets: true });
const requestAsSeller = (path: string, sent?: object) =>
  createApiClient(devServer, email('seller'))(path, sent);

/**
 * Selects the whole chat state, so any change renders the hook again. `chat` is a function because
 * `result.current` is replaced on each render; a value read once would go stale.
 */
function renderChat() {
  const { result } = renderHook(() => provider.useChat((chat) => chat), { wrapper: provider.ChatProvider });
  return {
    chat: () => result.current,
    async waitUntilConnected() {
      await waitFor(() => expect(result.current).toMatchObject({ isConnected: true, isLoading: false }));
      const room = result.current.rooms.find(({ otherUser }) => otherUser?.id === getUserId('seller'));
      // The cast relies on the sample data, which must contain a conversation between the
      // signed-in user and the seller.
      return room as ChatRoom;
    },
  };
}

beforeAll(async () => {
  devServer = await startTestDevServer();
});

// The seller connects before the buyer signs in, so the seller is already online when the buyer's
// chat starts.
beforeEach(async () => {
  const account = loginByEmail(devServer.state, email('seller'));
  if (!account) throw new Error('There is no sample seller.');
  const token = startSession(devServer.state, account).access_token;
  // `forceNew` gives each test its own connection instead of a cached one that may carry the token
  // of an earlier session. The short delay brings the seller back quickly after a dropped
  // connection.
  const options = { auth: { token }, transports: ['websocket'], reconnectionDelay: 10, forceNew: true };
  seller = io(`${devServer.origin}/chat`, options);
  await new Promise<void>((resolve) => void seller.once('connect', resolve));
  await login('buyer');
});

// Spies and faults are removed before the sign-out, so that a mocked `fetch` or a delay from the
// test can't disturb it or the next test.
afterEach(async () => {
  jest.restoreAllMocks();
  devServer.faults.set();
  seller.disconnect();
  await logout();
});

afterAll(() => devServer.close());

test('two users exchange typing events, messages and read receipts, and see who is online', async () => {
  const { chat, waitUntilConnected } = renderChat();
  const room = await waitUntilConnected();
  expect(chat().onlineUserIds).toContain(getUserId('seller'));

  const received = {
    messages: jest.fn(),
    typing: jest.fn(),
    reads: jest.fn(),
    ownTyping: jest.fn(),
    ownReads: jest.fn(),
  };
  chat().onNewMessage(received.messages);
  chat().onTyping(received.typing);
  // Only this subscription is ended during the test, to show that later read receipts no longer
  // reach its listener.
  const unsubscribe = chat().onMessagesRead(received.reads);
  seller.on('user:typing', received.ownTyping).on('messages:read', received.ownReads);

  chat().startTyping(room.id);
  await waitFor(() =>
    expect(received.ownTyping).toHaveBeenCalledWith({
      roomId: room.id,
      userId: getUserId('buyer'),
      isTyping: true,
    }),
  );
  seller.emit('typing:start', { roomId: room.id });
  await waitFor(() =>
    expect(received.typing).toHaveBeenCalledWith({
      roomId: room.id,
      userId: getUserId('seller'),
      isTyping: true,
    }),
  );

  // The promise resolves with the message as confirmed by the server, including the sender's id.
  const question = await act(() => chat().sendMessage(room.id, 'Is it still for sale?', randomUUID()));
  expect(question).toMatchObject({ senderId: getUserId('buyer'), content: 'Is it still for sale?' });
  seller.emit('message:read', { roomId: room.id });
  await waitFor(() =>
    expect(received.reads).toHaveBeenCalledWith({ roomId: room.id, readBy: getUserId('seller') }),
  );

  unsubscribe();
  // Waits for the server's acknowledgement, so the message is accepted before the room list is
  // checked.
  await seller.emitWithAck('message:send', {
    roomId: room.id,
    content: 'It is.',
    clientMessageId: randomUUID(),
  });
  await waitFor(() =>
    expect(chat().rooms[0]).toMatchObject({ id: room.id, lastMessage: { content: 'It is.' } }),
  );
  expect(received.messages).toHaveBeenLastCalledWith(expect.objectContaining({ content: 'It is.' }));
  chat().markAsRead(room.id);
  await waitFor(() =>
    expect(received.ownReads).toHaveBeenCalledWith({ roomId: room.id, readBy: getUserId('buyer') }),
  );
  // The one call comes from the seller's receipt above. The buyer's own `markAsRead` came after
  // `unsubscribe` and must not add another.
  expect(received.reads).toHaveBeenCalledTimes(1);

  seller.disconnect();
  await waitFor(() => expect(chat().onlineUserIds).not.toContain(getUserId('seller')));
});

test('a message is delivered once if the connection drops before its acknowledgement', async () => {
  const { chat, waitUntilConnected } = renderChat();
  const { id: roomId } = await waitUntilConnected();
  const received: ChatMessage[] = [];
  seller.on('message:new', (message) => received.push(message));

  // The server stores the message, but the connection drops before the acknowledgement.
  devServer.faults.set({ delayMs: 20_000 });
  const clientMessageId = randomUUID();
  // Not awaited yet: the promise stays pending because the acknowledgement is held back.
  const sent = deliverMessage(chat(), roomId, 'I will take it.', clientMessageId);
  // The seller's copy proves that the server has the message. Dropping the connection earlier
  // would test a message that never arrived, not a lost acknowledgement.
  await waitFor(() => expect(received).toHaveLength(1));
  dropSockets();
  await waitFor(() => expect(chat()).toMatchObject({ isConnected: false, onlineUserIds: new Set() }));

  // The second attempt uses the same `clientMessageId`, so the server answers with the message it
  // already has, and the id matches the seller's copy.
  expect(await sent).toMatchObject({ id: received[0]?.id, clientMessageId });
  const { data } = await requestAsSeller(`/chat/rooms/${roomId}/messages?page=1&limit=50`);
  const copies = data.filter((message: ChatMessage) => message.content === 'I will take it.');
  expect(copies).toHaveLength(1);
  // The repeated request must not announce the message to the seller again either.
  expect(received).toHaveLength(1);
});

test('while disconnected, messages are sent over REST; missed messages appear after the reconnect', async () => {
  const { chat, waitUntilConnected } = renderChat();
  const { id: roomId } = await waitUntilConnected();
  dropSockets();
  await waitFor(() => expect(chat().isConnected).toBe(false));
  // `sendMessage` uses only the socket and rejects without one. `deliverMessage` below turns to
  // REST in the same situation.
  await expect(chat().sendMessage(roomId, 'Hello?', randomUUID())).rejects.toMatchObject({
    code: 'SOCKET_UNAVAILABLE',
    message: 'Live chat connection is unavailable.',
  });
  await deliverMessage(chat(), roomId, 'Hello?', randomUUID());
  chat().markAsRead(roomId);
  // The buyer has no socket at this point and misses the event, so the message can only show up
  // through what is loaded after the reconnect.
  await requestAsSeller(`/chat/rooms/${roomId}/messages`, {
    body: { content: 'Hello!', clientMessageId: randomUUID() },
  });
  await waitUntilConnected();
  await waitFor(() => expect(chat().rooms[0]?.lastMessage?.content).toBe('Hello!'));
  // `markAsRead` was called while disconnected. Sent after the reconnect, it would also mark the new message as read.
  expect(chat().rooms[0]?.unreadCount).toBeGreaterThan(0);
});

test('a message that the server rejects is not sent again', async () => {
  const { chat, waitUntilConnected } = renderChat();
  const { id: roomId } = await waitUntilConnected();
  await requestAsSeller(`/chat/rooms/${roomId}/block`, { body: {} });
  // The spy still calls the real `fetch`. It is set after the block request, so it records only
  // what `deliverMessage` does.
  const request = jest.spyOn(globalThis, 'fetch');
  await expect(deliverMessage(chat(), roomId, 'Please', randomUUID())).rejects.toMatchObject({
    code: 'CHAT_BLOCKED',
    message: 'Messaging is paused because this conversation has been blocked.',
  });
  // A rejection is a final answer from the server, so there must be no second attempt over REST.
  expect(request).not.toHaveBeenCalled();
  // The conversation is shared with the tests below, which need to send messages in it.
  await requestAsSeller(`/chat/rooms/${roomId}/unblock`, { body: {} });
});

test('a message is not retried after another user has signed in', async () => {
  const request = jest.spyOn(globalThis, 'fetch');
  // Switches the account while the message is on its way, then fails as if the confirmation had
  // been lost. A retry would now send the buyer's text in the seller's name.
  const sendMessage = async () => {
    useAuthStore.setState({ user: { id: getUserId('seller'), email: email('seller') } });
    throw new ChatSendError('CHAT_ACK_TIMEOUT', 'Message confirmation timed out.');
  };
  await expect(deliverMessage({ sendMessage }, 'room', 'Mine', randomUUID())).rejects.toThrow();
  expect(request).not.toHaveBeenCalled();
});

// No chat is rendered, because importing `ChatProvider` already registers the deletion.
test('unsent messages are kept when the session expires, and deleted at sign-out', async () => {
  const key = 'velostra.unsentMessages';
  await storage.setItem(key, '{"room":[]}');
  // `forceLogout` stands for the expired session: the user may sign in again and still want the
  // drafts. A deliberate `logout` removes them.
  await act(() => useAuthStore.getState().forceLogout());
  expect(await storage.getItem(key)).not.toBeNull();
  await login('buyer');
  await logout();
  expect(await storage.getItem(key)).toBeNull();
});

test('rooms are cleared at sign-out, and late responses are ignored', async () => {
  const { chat, waitUntilConnected } = renderChat();
  await waitUntilConnected();
  // Keeps the next response on its way long enough for the sign-out to happen first.
  devServer.faults.set({ delayMs: 400 });
  let lateLoad: Promise<unknown> | undefined;
  act(() => {
    lateLoad = chat().refreshRooms();
  });
  // Changes the auth state directly, so the sign-out takes effect at once, before the delayed
  // response arrives.
  act(() => useAuthStore.setState({ isAuthenticated: false, user: null }));
  // `isLoading` is true again, so the empty list reads as unknown and not as "no conversations";
  // `useUnreadMessageCount` relies on this difference.
  expect(chat()).toMatchObject({ rooms: [], isConnected: false, isLoading: true });
  await act(() => lateLoad);
  expect(chat().rooms).toEqual([]);
  // A refresh without a signed-in user must not fill the list either.
  await act(() => chat().refreshRooms());
  expect(chat().rooms).toEqual([]);

  devServer.faults.set();
  await logout();
  await login('dealer');
  await waitFor(() => expect(chat()).toMatchObject({ isConnected: true, isLoading: false }));
  const { data } = await createApiClient(devServer, email('dealer'))('/chat/rooms');
  // Compares ids and their order with the server's list for the dealer, so leftovers from the
  // buyer would fail here.
  expect(chat().rooms.map(({ id }) => id)).toEqual(data.map(({ id }: ChatRoom) => id));
});

test('an older response does not replace a newer one', async () => {
  const { chat, waitUntilConnected } = renderChat();
  const { id: roomId } = await waitUntilConnected();
  // Keeps the real `fetch` for use inside the mock; `globalThis.fetch` would be the spy itself by
  // then.
  const { fetch } = globalThis;
  const first = { release: () => {} };
  const isReleased = new Promise<void>((resolve) => {
    first.release = resolve;
  });
  // Only the first request is held back. It is sent at once and just its response waits, so it
  // carries the list from before the new message. Later requests go straight through.
  jest.spyOn(globalThis, 'fetch').mockImplementationOnce(async (...request) => {
    const response = await fetch(...request);
    await isReleased;
    return response;
  });
  let olderLoad: Promise<unknown> | undefined;
  act(() => {
    olderLoad = chat().refreshRooms();
  });
  await act(() => chat().sendMessage(roomId, 'The newest word', randomUUID()));
  await act(() => chat().refreshRooms());
  // Released only after the newer load has finished, so the responses arrive in reverse order.
  first.release();
  await act(() => olderLoad);
  expect(chat().rooms[0]?.lastMessage?.content).toBe('The newest word');
});

test('a failed load keeps the rooms, and only unexpected errors are logged', async () => {
  const log = jest.spyOn(console, 'error').mockImplementation();
  const { chat, waitUntilConnected } = renderChat();
  await waitUntilConnected();
  const { rooms } = chat();
  devServer.faults.set({ failPaths: '/chat/rooms' });
  // A failed load resolves to `false` instead of rejecting, and the rooms loaded before stay in
  // place.
  expect(await act(() => chat().refreshRooms())).toBe(false);
  expect(chat()).toMatchObject({ rooms, isLoading: false, error: expect.any(String) });
  expect(log).toHaveBeenCalledWith('Failed to fetch rooms:', expect.any(Error));

  devServer.faults.set();
  expect(await act(() => chat().refreshRooms())).toBe(true);
  expect(chat().error).toBeNull();

  // Forgets the error logged above, so the last check covers only the offline case.
  log.mockClear();
  // A rejected `fetch` means that there is no connection, which is expected on a phone and so
  // isn't logged.
  jest.spyOn(globalThis, 'fetch').mockRejectedValue(new Error('OFFLINE'));
  await act(() => chat().refreshRooms());
  expect(chat()).toMatchObject({ rooms, isLoading: false });
  expect(log).not.toHaveBeenCalled();
});

test('a profile change reconnects the socket and keeps the rooms', async () => {
  const { chat, waitUntilConnected } = renderChat();
  await waitUntilConnected();
  const { rooms } = chat();
  // Replaces the `user` object but keeps its id. The effect that depends on `user` connects again,
  // while the one that depends on `userId` doesn't run, so the rooms aren't reset.
  act(() => useAuthStore.getState().updateUser({ firstName: 'Hanna' }));
  expect(chat()).toMatchObject({ isConnected: false, isLoading: false });
  await waitFor(() => expect(chat().isConnected).toBe(true));
  // `toBe` compares identity: an equal list that was loaded again would fail.
  expect(chat().rooms).toBe(rooms);
});

test('useChat throws an error outside a ChatProvider', () => {
  // React also logs errors thrown during rendering, which would clutter the test output.
  jest.spyOn(console, 'error').mockImplementation();
  expect(() => renderHook(() => provider.useChat((chat) => chat))).toThrow(
    'useChat must be used within a ChatProvider',
  );
});
