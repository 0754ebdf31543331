import { settings } from '@/core/settings';
import type { ChatMessage } from '@/data/chat/chatApi';
import { isWebsiteUrl } from '@/navigation/links/nativeContentTarget';
import { getMessageKey } from './messageListRules';

export interface ChatAppearance {
  kind: 'ai' | 'admin' | 'customer';
  background: string;
  foreground: string;
  /** For small details such as the time. */
  secondary: string;
}

type BubbleColors = Omit<ChatAppearance, 'kind'>;

const admin: BubbleColors = { background: '#B91C1C', foreground: '#FFFFFF', secondary: '#FEE2E2' };

const bubbleColors: Record<ChatAppearance['kind'], Record<'dark' | 'light', BubbleColors>> = {
  admin: { dark: admin, light: admin },
  ai: {
    dark: { background: '#1E3A5F', foreground: '#EFF6FF', secondary: '#BFDBFE' },
    light: { background: '#DBEAFE', foreground: '#172554', secondary: '#1E40AF' },
  },
  customer: {
    dark: { background: '#374151', foreground: '#F9FAFB', secondary: '#D1D5DB' },
    light: { background: '#E5E7EB', foreground: '#111827', secondary: '#374151' },
  },
};

export function chatAppearance(
  { aiGenerated, sender }: Pick<ChatMessage, 'aiGenerated' | 'sender'>,
  dark: boolean,
  fallbackRole?: string | null,
): ChatAppearance {
  const role = sender?.role ?? fallbackRole;
  const kind = aiGenerated ? 'ai' : role?.toUpperCase() === 'ADMIN' ? 'admin' : 'customer';
  return { kind, ...bubbleColors[kind][dark ? 'dark' : 'light'] };
}

interface SupportTextPart {
  text: string;
  url?: string;
  bold?: true;
}

/**
 * Returns the full URL of a link in an automated reply if it leads to the Velostra website, or else `null`. The link
 * must be an absolute path or an https URL.
 */
export function supportLinkUrl(target: string): string | null {
  if (!/^(\/|https:\/\/)/.test(target) || !URL.canParse(target, settings.WEBSITE_BASE_URL)) return null;
  const url = new URL(target, settings.WEBSITE_BASE_URL);
  return isWebsiteUrl(url) ? url.href : null;
}

function splitBold(text: string): SupportTextPart[] {
  const pieces = text.split(/(\*\*[^*\r\n]+\*\*)/).filter(Boolean);
  return pieces.map((piece) =>
    /^\*\*[^*]+\*\*$/.test(piece) ? { text: piece.slice(2, -2), bold: true } : { text: piece },
  );
}

/** Splits an automated reply into "[links](/pricing)" to the Velostra website, "**bold**" text and plain text. */
export function supportTextParts(text: string): SupportTextPart[] {
  const parts: SupportTextPart[] = [];
  let end = 0;
  for (const { 0: link, 1: label = '', 2: target = '', index } of text.matchAll(
    /\[([^\]\r\n]+)\]\(([^\s)]+)\)/g,
  )) {
    const url = supportLinkUrl(target);
    parts.push(...splitBold(text.slice(end, index)), ...(url ? [{ text: label, url }] : splitBold(link)));
    end = index + link.length;
  }
  return [...parts, ...splitBold(text.slice(end))];
}

export const messageAnnouncement = ({ aiGenerated, content }: ChatMessage, author: string): string =>
  aiGenerated
    ? `Quillo: ${supportTextParts(content)
        .map(({ text }) => text)
        .join('')}`
    : `${author}: ${content || 'Photo'}`;

interface FollowUpdate {
  room: string;
  message: ChatMessage | undefined;
  viewerId: string | undefined;
  isSupport: boolean;
  isNearNewest: boolean;
}

/** Decides whether a new message scrolls the list to the end, or leaves the user where they are reading. */
export class ChatFollowTracker {
  private room = '';
  private newest = '';

  update({ room, message, viewerId, isSupport, isNearNewest }: FollowUpdate): boolean {
    if (room !== this.room) {
      this.room = room;
      this.newest = '';
    }
    if (!message || getMessageKey(message) === this.newest) return false;
    const isFirst = this.newest === '';
    this.newest = getMessageKey(message);
    return isFirst || isNearNewest || isSupport || !!message.aiGenerated || message.senderId === viewerId;
  }
}
