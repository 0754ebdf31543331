import { registerSessionStore } from '@/core/session/sessionCleanup';
import { storage } from '@/platform/storage';
import type { ChatMessage } from './chatApi';

const KEY = 'velostra.unsentMessages';

/** By the id of their room. */
type UnsentMessages = Record<string, ChatMessage[]>;

let cache: Promise<UnsentMessages> | undefined;

const readStorage = async (): Promise<UnsentMessages> => JSON.parse((await storage.getItem(KEY)) ?? '{}');

function loadAll(): Promise<UnsentMessages> {
  cache ??= readStorage().catch(() => ({}));
  return cache;
}

/** What a person has written in a room and the server doesn't have, also from before the app was last closed. */
export const loadUnsentMessages = async (roomId: string): Promise<ChatMessage[]> =>
  (await loadAll())[roomId] ?? [];

export async function saveUnsentMessages(roomId: string, messages: ChatMessage[]): Promise<void> {
  const unsent = await loadAll();
  if (messages.length) unsent[roomId] = messages;
  else delete unsent[roomId];
  await storage
    .setItem(KEY, JSON.stringify(unsent))
    .catch((error) => console.warn('Unsent messages could not be kept:', error));
}

registerSessionStore(async (isSigningOut) => {
  // Who is back in a moment can still send them. Nobody else finds them.
  if (!isSigningOut) return;
  cache = undefined;
  await storage.removeItem(KEY);
});
