import { registerSessionStore } from '@/core/session/sessionCleanup';
import { storage } from '@/platform/storage';
import type { ChatMessage } from './chatApi';

const KEY = 'velostra.unsentMessages';

/** Unsent messages by room id. */
type UnsentMessages = Record<string, ChatMessage[]>;

let cache: Promise<UnsentMessages> | undefined;

const readStorage = async (): Promise<UnsentMessages> => JSON.parse((await storage.getItem(KEY)) ?? '{}');

function loadAll(): Promise<UnsentMessages> {
  cache ??= readStorage().catch(() => ({}));
  return cache;
}

/** Returns the room's unsent messages, including those from before the app was last closed. */
export const loadUnsentMessages = async (roomId: string): Promise<ChatMessage[]> =>
  (await loadAll())[roomId] ?? [];

export async function saveUnsentMessages(roomId: string, messages: ChatMessage[]): Promise<void> {
  const unsent = await loadAll();
  if (messages.length) unsent[roomId] = messages;
  else delete unsent[roomId];
  await storage
    .setItem(KEY, JSON.stringify(unsent))
    .catch((error) => console.warn('Unsent messages could not be saved:', error));
}

registerSessionStore(async (isSigningOut) => {
  // Keep the messages after an expired session, for example: the user can sign in again and retry them. `createOutbox`
  // ignores the messages of other users.
  if (!isSigningOut) return;
  cache = undefined;
  await storage.removeItem(KEY);
});
