import { formatLocalDate, formatLocalTime } from '@/core/formats';
import type { ChatRoom } from '@/data/chat/chatApi';

const WEEK = 7 * 86_400_000;

const WEEKDAYS = ['Sun', 'Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat'];

/** Returns "14:05" for today, "Mon" within a week, "5 Mar" for other days, and "" if there is no time. */
export function formatMessageTime(time: string | null | undefined, now: number): string {
  if (!time) return '';
  const date = new Date(time);
  if (date.toDateString() === new Date(now).toDateString()) return formatLocalTime(time);
  const isNear = Math.abs(now - date.getTime()) <= WEEK;
  return (isNear && WEEKDAYS[date.getDay()]) || formatLocalDate(date);
}

export function messagePreview(message: ChatRoom['lastMessage']): string {
  const content = message?.content;
  if (message?.attachmentPath) return content ? `Photo · ${content}` : 'Photo';
  return content || 'No messages yet';
}
