/*
 * Checks the time labels and message previews of conversations against a fixed current time, with
 * the cases on each side of the limits.
 */
import { formatMessageTime, messagePreview } from './messageTexts';

/**
 * Thursday 12 March 2026, 14:30 local time; months count from 0.
 */
const now = new Date(2026, 2, 12, 14, 30).getTime();
const at = (...time: [day: number, hour: number, minute: number]) => new Date(2026, 2, ...time).toISOString();

// The two cases on day 5 mark the week's edge: exactly seven days back still gives the weekday,
// one minute more gives the date. Day 13 shows that times ahead of `now` count as near too.
test.each([
  [at(12, 9, 5), '09:05'],
  [at(11, 23, 50), 'Wed'],
  [at(5, 14, 30), 'Thu'],
  [at(5, 14, 29), '5 Mar'],
  [at(13, 9, 0), 'Fri'],
  [undefined, ''],
])('shows the time %s as "%s"', (time, text) => {
  expect(formatMessageTime(time, now)).toBe(text);
});

// `message &&` passes null through unchanged, so the first case tests a room without messages.
test.each([
  [null, 'No messages yet'],
  [{ content: 'Hello', attachmentPath: null }, 'Hello'],
  [{ content: '', attachmentPath: null }, 'No messages yet'],
  [{ content: '', attachmentPath: 'a/b' }, 'Photo'],
  [{ content: 'The boot', attachmentPath: 'a/b' }, 'Photo · The boot'],
])('previews %j as "%s"', (message, text) => {
  expect(messagePreview(message && { createdAt: '', ...message })).toBe(text);
});
