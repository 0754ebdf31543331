/*
 * Runs the tabs, the search and the counts over three small rooms: an ordinary one, one whose
 * other user is gone and a support one. The table joins the found ids with spaces, so a row checks
 * their order as well as the matches.
 */
import type { ChatRoom } from '@/data/chat/chatApi';
import { filterRooms, getTabCount } from './conversationFilters';

/**
 * The cast lets a test room carry just the fields that the filters read.
 */
const room = (id: string, fields: object) => ({ id, unreadCount: 0, ...fields }) as ChatRoom;
const rooms = [
  room('golf', {
    otherUser: { firstName: 'Callum', lastName: 'Fraser' },
    listing: { title: 'Volkswagen Golf' },
    lastMessage: { content: 'See you on Monday' },
    unreadCount: 5,
  }),
  room('gone', { otherUser: null, unreadCount: 150 }),
  room('help', { context: 'SUPPORT', otherUser: { firstName: 'Fiona', role: 'ADMIN' } }),
];

test.each([
  ['all', '', 'golf gone help'],
  ['all', '  ', 'golf gone help'],
  ['unread', '', 'golf gone'],
  ['support', '', 'help'],
  ['all', 'FRASER', 'golf'],
  ['all', 'monday', 'golf'],
  ['all', 'golf', 'golf'],
  ['all', 'golf ', 'golf'],
  ['all', 'deleted', 'gone'],
  ['all', 'general inq', 'gone help'],
  ['all', 'support', 'help'],
  ['all', 'fiona', ''],
  ['unread', 'support', ''],
] as const)('in the tab "%s", searching for "%s" finds: %s', (tab, searchText, found) => {
  const ids = filterRooms(rooms, tab, searchText).map(({ id }) => id);
  expect(ids.join(' ')).toBe(found);
});

test('the support team can search for customers by name', () => {
  const supportRooms = [
    room('ask', { context: 'SUPPORT', otherUser: { firstName: 'Hannah', role: 'BUYER' } }),
  ];
  expect(filterRooms(supportRooms, 'support', 'hannah')).toEqual(supportRooms);
});

// The rooms golf and gone hold 155 unread messages between them, yet the unread tab counts 2.
test('the tabs count conversations, not messages', () => {
  expect((['all', 'unread', 'support'] as const).map((tab) => getTabCount(rooms, tab))).toEqual([3, 2, 1]);
});
