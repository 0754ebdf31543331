import { send } from '@/core/requests/request';

/** A search that the AI suggests. `params` has the names and values of a search URL's query. */
export interface FilterCard {
  label: string;
  params: Record<string, unknown>;
}

export interface AiReply {
  text: string;
  filterCard?: FilterCard;
}

export interface AiChatMessage {
  role: 'user' | 'assistant';
  content: string;
}

export interface AiResponseReport {
  prompt: string;
  response: string;
  reason: 'UNSAFE_OFFENSIVE' | 'INACCURATE_MISLEADING' | 'SCAM_DISHONEST' | 'OTHER';
  details?: string;
}

/** Callers must have the user's consent first: see `aiConsent.ts`. */
const consent = { aiConsentAcknowledged: true };

export const naturalLanguageSearch = (query: string) =>
  send<AiReply>('POST', '/ai/search', { query, ...consent });

/** Returns the reply to the last message. The earlier messages are sent as context. */
export const sendAiChatMessage = (messages: AiChatMessage[]) =>
  send<AiReply>('POST', '/ai/chat', { messages, ...consent }, { timeoutMs: 30_000 });

export const reportAiResponse = ({ prompt, response, reason, details }: AiResponseReport) =>
  send('POST', '/ai/report', { surface: 'NATIVE', prompt, response, reason, details });
