import { settings } from '@/core/settings';
import type { ChatMessage } from '@/data/chat/chatApi';
import { isWebsiteUrl } from '@/navigation/links/nativeContentTarget';
import { getMessageKey } from './messageListRules';

export interface ChatAppearance {
  kind: 'ai' | 'admin' | 'customer';
  background: string;
  foreground: string;
  /** Of the time and the ticks. */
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

/** A bubble's colours tell who speaks: the assistant, Velostra's team, or anybody else. */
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

/** The full address of a link in an automated reply, or null when it leads away from the marketplace's website. */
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

/** Divides an automated reply into its links, written "[label](target)", its **bold** words and the rest. */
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

/** A message as it is read out, with its photo or without. */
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

/** Decides when a conversation jumps to its newest message, and when it leaves the person where they are reading. */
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
