/*
 * Checks which chat rooms are about service jobs, their order, what a search matches and how their
 * labels read. Both tests use the same rooms.
 */
import type { ChatRoom } from '@/data/chat/chatApi';
import { filterServiceRooms, formatJobState, otherPartyName, serviceLabel } from './serviceRooms';

const room = (id: string, fields: object) =>
  ({ id, context: 'SERVICE_JOB', unreadCount: 0, ...fields }) as ChatRoom;
const job = { title: 'Delivery: Volvo V60', serviceType: 'DELIVERY', status: 'IN_PROGRESS' };

/**
 * Only the first two belong in the results: `listing` has a job but another context, and `gone`
 * has the right context but no job. `new` has no `otherUser`, so a search for "customer" finds it
 * by the fallback name.
 */
const rooms = [
  room('old', {
    otherUser: { firstName: 'Hannah', lastName: 'Price' },
    serviceJob: job,
    updatedAt: '2028-03-01T09:00:00Z',
  }),
  room('new', {
    serviceJob: {
      title: 'Inspection',
      serviceType: 'INSPECTION',
      status: 'PAID',
      payment: { status: 'PAID' },
    },
    // `updatedAt` is missing, so the time of the last message counts.
    lastMessage: { content: 'See you Monday', createdAt: '2028-03-02T09:00:00Z' },
  }),
  room('listing', { context: 'LISTING', serviceJob: job }),
  room('gone', { serviceJob: null }),
];

// The search reads the stored status, so "in_progress" matches but "in progress" doesn't, although
// the label shows it with a space.
test.each([
  ['', 'new old'],
  ['   ', 'new old'],
  ['HANNAH price', 'old'],
  ['in_progress', 'old'],
  ['in progress', ''],
  [' monday ', 'new'],
  ['customer', 'new'],
])('a search for "%s" finds: %s', (text, found) => {
  expect(
    filterServiceRooms(rooms, text)
      .map(({ id }) => id)
      .join(' '),
  ).toBe(found);
});

test('returns the customer’s name, the service and the status of the job', () => {
  const [newer, older] = filterServiceRooms(rooms, '');
  if (!newer || !older) throw new Error('Both rooms are about jobs.');
  expect([otherPartyName(newer), serviceLabel(newer), formatJobState(newer)]).toEqual([
    'Customer',
    'INSPECTION',
    'JOB PAID · PAYMENT PAID',
  ]);
  expect([otherPartyName(older), serviceLabel(older), formatJobState(older)]).toEqual([
    'Hannah Price',
    'DELIVERY / RECOVERY',
    'JOB IN PROGRESS',
  ]);
});
