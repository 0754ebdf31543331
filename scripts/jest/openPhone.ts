import { settings } from '@/core/settings';
import { samplePassword } from '@/dev-server/accounts/sample';

// Only the pause before the line is tried again is shorter than a person's.
jest.mock('socket.io-client', () => {
  const { io, ...rest } = jest.requireActual('socket.io-client');
  const fastReconnection = { reconnectionDelay: 1, reconnectionDelayMax: 10 };
  return { ...rest, io: (url: string, options: object) => io(url, { ...options, ...fastReconnection }) };
});

type AppModules = typeof import('@/core/session/authStore') &
  typeof import('@/data/chat/chatStore') &
  typeof import('@/features/messaging/conversation/conversation');

/** One person with the app on a phone of their own, as far as it has nothing to do with what they see. */
export async function openPhone(email: string) {
  const app = {} as AppModules;
  // The phone's own way to the network needs its native side.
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
    /** What only the memory holds is gone. */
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
