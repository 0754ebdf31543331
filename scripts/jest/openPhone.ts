import { settings } from '@/core/settings';
import { samplePassword } from '@/dev-server/accounts/sample';

// Makes the socket reconnect faster than in the app.
jest.mock('socket.io-client', () => {
  const { io, ...rest } = jest.requireActual('socket.io-client');
  const fastReconnection = { reconnectionDelay: 1, reconnectionDelayMax: 10 };
  return { ...rest, io: (url: string, options: object) => io(url, { ...options, ...fastReconnection }) };
});

type AppModules = typeof import('@/core/session/authStore') &
  typeof import('@/data/chat/chatStore') &
  typeof import('@/features/messaging/conversation/conversation');

/** Signs a user in to a separate instance of the app, without its screens. */
export async function openPhone(email: string) {
  const app = {} as AppModules;
  // Importing the modules again replaces `URL` with another copy of Expo's class.
  const { fetch, URL } = globalThis;
  jest.isolateModules(() => {
    Object.assign(require('@/core/settings').settings, settings);
    Object.assign(
      app,
      require('@/core/session/authStore'),
      require('@/data/chat/chatStore'),
      require('@/features/messaging/conversation/conversation'),
    );
  });
  Object.assign(globalThis, { fetch, URL });

  const { login, logout } = app.useAuthStore.getState();
  await login(email, samplePassword);
  const { store: chat, loadForUser, connect } = app.createChatStore();
  const cleanups = [loadForUser(), connect()];
  return {
    chat,
    login,
    logout,
    openRoom(roomId: string) {
      const conversation = app.getConversation(roomId, chat.getState());
      cleanups.push(conversation.startUpdates());
      return conversation;
    },
    /** Clears the conversations that the app keeps in memory, as a restart would. */
    restart() {
      const signedIn = app.useAuthStore.getState();
      app.useAuthStore.setState({ isAuthenticated: false, user: null });
      app.useAuthStore.setState(signedIn);
    },
    async close() {
      for (const end of cleanups) end();
      await logout();
    },
  };
}

export type Phone = Awaited<ReturnType<typeof openPhone>>;
