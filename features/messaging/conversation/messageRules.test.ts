/*
 * Tests the rules for displaying a conversation: the look of a sender's messages, the links and
 * bold text in support replies, and when the list scrolls to a new message. Links are checked
 * against the website's address, so a fixed one is set for all tests and the real one is put back
 * at the end.
 */
import { settings } from '@/core/settings';
import type { ChatMessage, ChatUser } from '@/data/chat/chatApi';
import { ChatFollowTracker, chatAppearance, supportLinkUrl, supportTextParts } from './messageRules';

const website = settings.WEBSITE_BASE_URL;
beforeAll(() => {
  settings.WEBSITE_BASE_URL = 'https://www.velostra.test';
});
afterAll(() => {
  settings.WEBSITE_BASE_URL = website;
});

// `aiGenerated` counts before the role, as the assistant also writes as an admin. The fallback
// role is used when the sender has none, so the "BUYER" stays a customer although the fallback is
// "admin".
test.each([
  ['the assistant', { aiGenerated: true, sender: { role: 'ADMIN' } }, undefined, 'ai', '#DBEAFE', '#1E3A5F'],
  ['the team', { sender: { role: 'admin' } }, undefined, 'admin', '#B91C1C', '#B91C1C'],
  ['a team member without a role in the message', { sender: {} }, 'admin', 'admin', '#B91C1C', '#B91C1C'],
  ['a customer', { sender: { role: 'BUYER' } }, 'admin', 'customer', '#E5E7EB', '#374151'],
  ['an unknown sender', { sender: null }, undefined, 'customer', '#E5E7EB', '#374151'],
])('shows messages from %s in their colours', (_case, message, fallbackRole, kind, light, dark) => {
  const chatMessage = message as { aiGenerated?: boolean; sender: ChatUser | null };
  expect(chatAppearance(chatMessage, false, fallbackRole)).toMatchObject({ kind, background: light });
  expect(chatAppearance(chatMessage, true, fallbackRole)).toMatchObject({ kind, background: dark });
});

test.each([
  ['/pricing', 'https://www.velostra.test/pricing'],
  ['https://velostra.test/a?b=c#d', 'https://velostra.test/a?b=c#d'],
  ['http://www.velostra.test/pricing', null],
  ['https://evil.test/pricing', null],
  ['//evil.test/pricing', null],
  ['/\\evil.test/pricing', null],
  ['https://me@www.velostra.test/', null],
  ['https://www.velostra.test.evil.test/', null],
  ['https://', null],
  ['pricing', null],
  ['javascript:alert(1)', null],
])('a link to %s leads to %s', (target, url) => {
  expect(supportLinkUrl(target)).toBe(url);
});

const pricing = 'https://www.velostra.test/pricing';

// What isn't a complete, accepted link or bold text stays as it was typed, such as "**never" or
// "[c]()". A rejected link still forms a part of its own, and asterisks inside a link's text
// aren't parsed.
test.each([
  ['plain', [{ text: 'plain' }]],
  ['See [our prices](/pricing).', [{ text: 'See ' }, { text: 'our prices', url: pricing }, { text: '.' }]],
  ['**Now** or **never', [{ text: 'Now', bold: true }, { text: ' or **never' }]],
  ['[**Prices**](/pricing)', [{ text: '**Prices**', url: pricing }]],
  [
    '[Win](http://evil.test) **now**',
    [{ text: '[Win](http://evil.test)' }, { text: ' ' }, { text: 'now', bold: true }],
  ],
  ['[a] (b) [c]()', [{ text: '[a] (b) [c]()' }]],
  ['', []],
])('parses %j', (text, parts) => {
  expect(supportTextParts(text)).toEqual(parts);
});

test('decides whether a new message scrolls the list to the end', () => {
  // One tracker goes through all the steps, because each answer depends on the message and room it
  // saw before.
  const tracker = new ChatFollowTracker();
  const update = (
    id: string,
    {
      room = 'r1',
      isSupport = false,
      isNearNewest = false,
      ...message
    }: Partial<ChatMessage> & {
      room?: string;
      isSupport?: boolean;
      isNearNewest?: boolean;
    } = {},
  ) =>
    tracker.update({
      room,
      message: { id, senderId: 'other', ...message } as ChatMessage,
      viewerId: 'me',
      isSupport,
      isNearNewest,
    });
  // The updates run in this order while the array is built, so steps can't be moved freely.
  // "opt-6" and "6" share a `clientMessageId` and count as one message, so the confirmation
  // doesn't scroll again.
  const steps: [string, boolean, boolean][] = [
    ['the first message of a room', update('1'), true],
    ['the same again', update('1', { isNearNewest: true }), false],
    ['the other side, while an old message is read', update('2'), false],
    ['the other side, near the newest', update('3', { isNearNewest: true }), true],
    ['support', update('4', { isSupport: true }), true],
    ['the assistant', update('5', { aiGenerated: true }), true],
    ['the own message', update('opt-6', { senderId: 'me', clientMessageId: 'c6' }), true],
    ['its confirmation', update('6', { senderId: 'me', clientMessageId: 'c6' }), false],
    ['another room', update('7', { room: 'r2' }), true],
  ];
  // The step's name is compared too, so that a failure shows which step it was.
  for (const [step, follows, expected] of steps) expect([step, follows]).toEqual([step, expected]);
  // An empty room has nothing to scroll to, even though support and being near the newest message
  // would each be a reason to follow.
  expect(
    tracker.update({ room: 'r3', message: undefined, viewerId: 'me', isSupport: true, isNearNewest: true }),
  ).toBe(false);
});
