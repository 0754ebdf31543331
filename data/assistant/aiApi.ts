import { send } from '@/core/requests/request';

/** A search that the assistant suggests. `params` are the names and values of a search's address. */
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
  /** What the person had asked. */
  prompt: string;
  response: string;
  reason: 'UNSAFE_OFFENSIVE' | 'INACCURATE_MISLEADING' | 'SCAM_DISHONEST' | 'OTHER';
  details?: string;
}

/** Whoever sends a person's words to the AI has their consent: see `aiConsent.ts`. */
const consent = { aiConsentAcknowledged: true };

/** Finds vehicles by a description in the person's own words. */
export const naturalLanguageSearch = (query: string) =>
  send<AiReply>('POST', '/ai/search', { query, ...consent });

/** Answers the last of the messages in the light of those before it. That takes a while. */
export const sendAiChatMessage = (messages: AiChatMessage[]) =>
  send<AiReply>('POST', '/ai/chat', { messages, ...consent }, { timeoutMs: 30_000 });

export const reportAiResponse = ({ prompt, response, reason, details }: AiResponseReport) =>
  send('POST', '/ai/report', { surface: 'NATIVE', prompt, response, reason, details });
