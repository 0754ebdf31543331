import type { Socket } from 'socket.io-client';
import { createStore } from 'zustand';
import { getErrorMessage } from '@/core/requests/errorMessages';
import { getCurrentUserId, useAuthStore } from '@/core/session/authStore';
import { connectSocket } from '@/data/socket';
import { type ChatMessage, type ChatRoom, getChatRooms, parseMessage } from './chatApi';

interface TypingSignal {
  roomId: string;
  userId: string;
  isTyping: boolean;
}

interface ReadReceipt {
  roomId: string;
  /** The id of the user who has read the messages. */
  readBy: string;
}

type Subscribe<T> = (handler: (event: T) => void) => () => void;

export interface ChatState {
  /** The signed-in user's conversations, in the server's order. */
  rooms: ChatRoom[];
  onlineUserIds: ReadonlySet<string>;
  isConnected: boolean;
  /** True before the user's first load, and while the latest `refreshRooms` is running. */
  isLoading: boolean;
  /** Set when the latest load fails, and cleared when one succeeds. Rooms from earlier loads stay in `rooms`. */
  error: string | null;
  /** Never rejects. `false` means that the rooms couldn't be loaded. */
  refreshRooms(): Promise<boolean>;
  /**
   * Resolves when the server has stored the message, or else rejects with a `ChatSendError`. Use
   * `deliverMessage`, which falls back to REST.
   */
  sendMessage(roomId: string, content: string, clientMessageId: string): Promise<ChatMessage>;
  startTyping(roomId: string): void;
  stopTyping(roomId: string): void;
  markAsRead(roomId: string): void;
  /** Calls the handler after each connect and reconnect, because the server doesn't send missed events again. */
  onConnect: Subscribe<void>;
  onNewMessage: Subscribe<ChatMessage>;
  onTyping: Subscribe<TypingSignal>;
  onMessagesRead: Subscribe<ReadReceipt>;
}

interface ChatSocketEvent {
  'message:new': (message: ChatMessage) => void;
  'presence:snapshot': (snapshot?: { onlineUserIds?: string[] }) => void;
  'presence:update': (update?: { userId?: string; online: boolean }) => void;
  'user:typing': (signal: TypingSignal) => void;
  'messages:read': (receipt: ReadReceipt) => void;
  error: (details: unknown) => void;
}

type SendResult = { ok?: boolean; message: ChatMessage; error?: { code?: string; message?: string } };
type SendRequest = { roomId: string; content: string; clientMessageId: string };

interface ChatSocketRequest {
  'message:send': (request: SendRequest, acknowledge: (result: SendResult | undefined) => void) => void;
  'typing:start': (room: { roomId: string }) => void;
  'typing:stop': (room: { roomId: string }) => void;
  'message:read': (room: { roomId: string }) => void;
}

export class ChatSendError extends Error {
  /**
   * "SOCKET_UNAVAILABLE" means that the message wasn't sent, "CHAT_ACK_TIMEOUT" that the server may or may not have
   * stored it. With other codes, the server has received the message, but not accepted it.
   */
  readonly code: string;

  constructor(code: string, message: string) {
    super(message);
    this.name = 'ChatSendError';
    this.code = code;
  }
}

const ACKNOWLEDGEMENT_TIMEOUT = 8_000;
const EXPECTED_FAILURES = ['NO_SESSION', 'AUTH_REDIRECT', 'REQUEST_TIMEOUT', 'OFFLINE'];

const noUsers: ReadonlySet<string> = new Set();
const emptyState = { rooms: [], onlineUserIds: noUsers, isConnected: false, isLoading: true, error: null };

function createEvent<T>() {
  const handlers = new Set<(event: T) => void>();
  const subscribe: Subscribe<T> = (handler) => {
    handlers.add(handler);
    return () => void handlers.delete(handler);
  };
  const emit = (event: T) => {
    for (const handler of handlers) handler(event);
  };
  return { subscribe, emit };
}

export function createChatStore() {
  const connectEvents = createEvent<void>();
  const messageEvents = createEvent<ChatMessage>();
  const typingEvents = createEvent<TypingSignal>();
  const readEvents = createEvent<ReadReceipt>();
  let socket: Socket<ChatSocketEvent, ChatSocketRequest> | undefined;
  /** Loads are numbered, so that a late response can't replace a newer one. */
  let lastLoadId = 0;
  let shownLoadId = 0;
  let lastRefreshId = 0;
  let isRefreshing = false;
  let isOutdated = false;

  const store = createStore<ChatState>()((set) => ({
    ...emptyState,

    async refreshRooms() {
      if (!useAuthStore.getState().isAuthenticated) return false;
      lastRefreshId += 1;
      const callId = lastRefreshId;
      set({ isLoading: true });
      const isLoaded = await loadRooms().then(
        () => true,
        (error) => {
          if (!EXPECTED_FAILURES.includes(error?.message)) console.error('Failed to fetch rooms:', error);
          return false;
        },
      );
      if (callId === lastRefreshId) set({ isLoading: false });
      return isLoaded;
    },

    async sendMessage(roomId, content, clientMessageId) {
      if (!socket?.connected) {
        throw new ChatSendError('SOCKET_UNAVAILABLE', 'Live chat connection is unavailable.');
      }
      const result = await socket
        .timeout(ACKNOWLEDGEMENT_TIMEOUT)
        .emitWithAck('message:send', { roomId, content, clientMessageId })
        .catch(() => {
          // Rejects after the timeout, or at once if the socket disconnects.
          throw new ChatSendError('CHAT_ACK_TIMEOUT', 'Message confirmation timed out.');
        });
      if (result?.ok) return result.message;
      const { code = 'SEND_FAILED', message = 'Message could not be sent.' } = result?.error ?? {};
      throw new ChatSendError(code, message);
    },

    // While disconnected, socket.io keeps events and sends them after the reconnect. A `typing:start` would
    // be outdated by then, but without the `typing:stop` the other user might see "typing" forever.
    startTyping: (roomId) => void (socket?.connected && socket.emit('typing:start', { roomId })),
    stopTyping: (roomId) => void socket?.emit('typing:stop', { roomId }),
    // If this event were sent after the reconnect, it would also mark messages that the user hasn't seen.
    markAsRead: (roomId) => void (socket?.connected && socket.emit('message:read', { roomId })),

    onConnect: connectEvents.subscribe,
    onNewMessage: messageEvents.subscribe,
    onTyping: typingEvents.subscribe,
    onMessagesRead: readEvents.subscribe,
  }));

  async function loadRooms() {
    lastLoadId += 1;
    const callId = lastLoadId;
    try {
      const rooms = await getChatRooms();
      if (callId <= shownLoadId) return;
      shownLoadId = callId;
      store.setState({ rooms, error: null });
    } catch (error) {
      if (callId <= shownLoadId) return;
      if (callId === lastLoadId)
        store.setState({ error: getErrorMessage(error, 'Conversations could not be loaded.') });
      throw error;
    }
  }

  /** Reloads the rooms in the background. Any number of calls during such a reload cause only one further reload. */
  async function refreshSilently() {
    isOutdated = true;
    if (isRefreshing) return;
    isRefreshing = true;
    while (isOutdated) {
      isOutdated = false;
      await loadRooms().catch((error) => console.warn('Failed to refresh rooms silently:', error));
    }
    isRefreshing = false;
  }

  function setOnline(userIds: Iterable<string>) {
    const previous = store.getState().onlineUserIds;
    const current = new Set(userIds);
    const isSame = current.size === previous.size && [...current].every((id) => previous.has(id));
    if (!isSame) store.setState({ onlineUserIds: current });
  }

  function handleSocket(newSocket: NonNullable<typeof socket>) {
    let wasDisconnected = false;
    socket = newSocket;
    newSocket.on('connect', () => {
      store.setState({ isConnected: true });
      if (wasDisconnected || store.getState().error) void refreshSilently();
      connectEvents.emit();
    });
    newSocket.on('disconnect', () => {
      wasDisconnected = true;
      store.setState({ isConnected: false, onlineUserIds: noUsers });
    });
    newSocket.on('message:new', (message) => {
      messageEvents.emit(parseMessage(message));
      void refreshSilently();
    });
    newSocket.on('presence:snapshot', (snapshot) => setOnline(snapshot?.onlineUserIds ?? []));
    newSocket.on('presence:update', (update) => {
      if (!update?.userId) return;
      const others = [...store.getState().onlineUserIds].filter((id) => id !== update.userId);
      setOnline(update.online ? [...others, update.userId] : others);
    });
    newSocket.on('user:typing', typingEvents.emit);
    newSocket.on('messages:read', (receipt) => {
      readEvents.emit(receipt);
      // The user has read messages on this or another device. Reload `unreadCount`.
      if (receipt.readBy === getCurrentUserId()) void refreshSilently();
    });
    newSocket.on('error', (details) => console.error('Mobile chat socket error:', details));
  }

  return {
    store,

    /** Opens the socket. The returned function closes it. */
    connect() {
      const close = connectSocket('/chat', handleSocket);
      return () => {
        close();
        socket = undefined;
      };
    },

    /**
     * Loads the signed-in user's rooms. The returned function clears them, and makes the store ignore pending
     * responses.
     */
    loadForUser() {
      void store.getState().refreshRooms();
      return () => {
        shownLoadId = lastLoadId;
        lastRefreshId += 1;
        isOutdated = false;
        store.setState(emptyState);
      };
    },
  };
}
