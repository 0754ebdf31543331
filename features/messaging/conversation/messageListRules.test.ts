/*
 * Tests the list rules in a short notation. `list` turns codes into messages and `toCodes` turns a
 * result back into codes, so that a case reads as the list before, what arrives and the list
 * after. Where codes can't show the difference, as with ids, read state or photo URLs, the tests
 * compare the messages themselves.
 */
import type { ChatMessage } from '@/data/chat/chatApi';
import { applyReadReceipt, mergeMessages, setDeliveryStatus } from './messageListRules';

/** "b5" is a message from "b" at second 5. "me5?" is still being sent, and "me5x" has failed. */
function message(code: string, fields: Partial<ChatMessage> = {}): ChatMessage {
  const [, senderId = '', second = '', statusCode] = /^([a-z]+)(\d+)([?x])?$/.exec(code) ?? [];
  // Times are compared as strings, so second 5 has to become "05" to come before "10".
  const createdAt = `2026-03-05T10:00:${second.padStart(2, '0')}Z`;
  // An unsent message has another `id` than its confirmation: "opt-me2?" and "me2". They can only
  // be matched by `clientMessageId`.
  return {
    id: statusCode ? `opt-${code}` : code,
    chatRoomId: 'r',
    senderId,
    clientMessageId: senderId === 'me' ? `client-${second}` : null,
    content: `${senderId}${second}`,
    createdAt,
    updatedAt: createdAt,
    isRead: false,
    ...(statusCode && { deliveryStatus: statusCode === 'x' ? 'failed' : 'sending' }),
    ...fields,
  };
}
/**
 * Splitting an empty string gives one empty code. The filter removes it, so that '' stands for an
 * empty list.
 */
const list = (codes: string) =>
  codes
    .split(' ')
    .filter(Boolean)
    .map((code) => message(code));
const toCodes = (messages: readonly ChatMessage[]) =>
  messages
    .map(
      ({ content, deliveryStatus }) =>
        content + (deliveryStatus === 'failed' ? 'x' : deliveryStatus ? '?' : ''),
    )
    .join(' ');

// For the page around a failed message, "me2x" is set aside, the page gives "b1 b3 b4", and "me2x"
// is then put back by its time, before "b3".
test.each([
  ['the first page', '', 'b1 me2 b3', 'b1 me2 b3'],
  ['a live message', 'b1 me2', 'b3', 'b1 me2 b3'],
  ['a message that is already in the list', 'b1 me2 b3', 'me2', 'b1 me2 b3'],
  ['the confirmation of a message', 'b1 me2?', 'me2', 'b1 me2'],
  ['a socket event for a confirmed message', 'b1 me2', 'me2', 'b1 me2'],
  ['a message that arrives while another is being sent', 'b1 me2?', 'b3', 'b1 me2? b3'],
  ['an older message that arrives late', 'b1 me5', 'b3', 'b1 b3 me5'],
  ['an earlier page that overlaps', 'b5 me6 b7', 'b3 b4 b5', 'b3 b4 b5 me6 b7'],
  ['the newest page after a disconnect', 'b1 b2 me4', 'b2 b3 me4 b5', 'b1 b2 b3 me4 b5'],
  ['a page around a failed message', 'b1 me2x b3', 'b1 b3 b4', 'b1 me2x b3 b4'],
  ['a failed message that the server has stored', 'b1 me2x', 'b1 me2 b3', 'b1 me2 b3'],
  ['an empty page', 'b1 me2?', '', 'b1 me2?'],
])('merges %s', (_case, before, newMessages, after) => {
  expect(toCodes(mergeMessages(list(before), list(newMessages)))).toBe(after);
});

test('shows duplicates once, but never replaces another user’s message', () => {
  const copy = message('me2', { id: 'copy' });
  expect(mergeMessages(list('b1'), [message('me2'), copy])).toHaveLength(2);
  // The key contains the sender, so this is "b/client-2" and not "me/client-2". The message is
  // added and "me2" stays.
  const forged = message('b3', { clientMessageId: 'client-2' });
  expect(toCodes(mergeMessages(list('b1 me2'), [forged]))).toBe('b1 me2 b3');
});

test('shows a message once, even if one of its copies lacks `clientMessageId`', () => {
  const copies = [message('me2'), message('me2', { clientMessageId: null })];
  // The copies have the same `id`, which must be enough to match them in either order. The merged
  // message keeps the `clientMessageId` of whichever copy has one.
  for (const [first, second] of [copies, copies.toReversed()]) {
    const both = mergeMessages(mergeMessages(list('b1'), [first as ChatMessage]), [second as ChatMessage]);
    expect(both).toEqual(list('b1 me2'));
  }
  // The copy without `clientMessageId` can't be matched to the pending message, so both are listed
  // at first. The full copy then matches one by `id` and the other by `clientMessageId`, and they
  // become one.
  const echoed = mergeMessages(list('me2?'), copies.slice(1));
  expect(mergeMessages(echoed, copies.slice(0, 1))).toEqual(list('me2'));
});

test('an outdated page doesn’t undo a read receipt or replace a photo’s URL', () => {
  const existing = message('me1', { isRead: true, updatedAt: 'later', attachmentUrl: 'first' });
  const [merged] = mergeMessages([existing], [message('me1', { attachmentUrl: 'second' })]);
  expect(merged).toMatchObject({ isRead: true, updatedAt: 'later', attachmentUrl: 'first' });
});

test('only a pending message can fail, and only a sent one can be read', () => {
  const key = 'me/client-2';
  expect(toCodes(setDeliveryStatus(list('me2?'), key, 'sending', 'failed'))).toBe('me2x');
  // A failure that is reported late finds no "sending" status any more and changes nothing.
  expect(toCodes(setDeliveryStatus(list('me2'), key, 'sending', 'failed'))).toBe('me2');
  const seen = applyReadReceipt(list('me1 b2 me3?'), 'me', 'now');
  expect(seen.map(({ isRead }) => isRead)).toEqual([true, false, false]);
});
