import { registerSessionStore } from '@/core/session/sessionCleanup';
import { storage } from '@/platform/storage';
import type { ChatMessage } from './chatApi';

const KEY = 'velostra.unsentMessages';

/** By the id of their room. */
type Unsent = Record<string, ChatMessage[]>;

let held: Promise<Unsent> | undefined;

const load = async (): Promise<Unsent> => JSON.parse((await storage.getItem(KEY)) ?? '{}');

function readAll(): Promise<Unsent> {
  held ??= load().catch(() => ({}));
  return held;
}

/** What a person has written in a room and the server doesn't have, also from before the app was last closed. */
export const loadUnsentMessages = async (roomId: string): Promise<ChatMessage[]> =>
  (await readAll())[roomId] ?? [];

export async function saveUnsentMessages(roomId: string, messages: ChatMessage[]): Promise<void> {
  const unsent = await readAll();
  if (messages.length) unsent[roomId] = messages;
  else delete unsent[roomId];
  await storage
    .setItem(KEY, JSON.stringify(unsent))
    .catch((error) => console.warn('Unsent messages could not be kept:', error));
}

registerSessionStore(async (isLeaving) => {
  // Who is back in a moment can still send them. Nobody else finds them.
  if (!isLeaving) return;
  held = undefined;
  await storage.removeItem(KEY);
});
