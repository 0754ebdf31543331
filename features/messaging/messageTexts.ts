import type { ChatRoom } from '@/data/chat/chatApi';

const WEEK = 7 * 86_400_000;

/** The time of day by the person's own clock: "14:05". Empty for what isn't a time. */
export function timeOfDay(time: string): string {
  const date = new Date(time);
  if (Number.isNaN(date.getTime())) return '';
  return date.toLocaleTimeString([], { hour: '2-digit', minute: '2-digit', hourCycle: 'h23' });
}

/** When a conversation's last message came: "14:05" today, "Mon" within a week, else "5 Mar". */
export function formatMessageTime(time: string | null | undefined, now: number): string {
  if (!time) return '';
  const date = new Date(time);
  if (date.toDateString() === new Date(now).toDateString()) return timeOfDay(time);
  return Math.abs(now - date.getTime()) <= WEEK
    ? date.toLocaleDateString([], { weekday: 'short' })
    : date.toLocaleDateString([], { month: 'short', day: 'numeric' });
}

/** A conversation's last message in one line. */
export function messagePreview(message: ChatRoom['lastMessage']): string {
  const content = message?.content;
  if (message?.attachmentPath) return content ? `Photo · ${content}` : 'Photo';
  return content || 'No messages yet';
}
