/*
 * Checks the requests that the chat functions build, without a server. `apiClient` is replaced by
 * a mock, and its recorded call is joined into one string of method, path and body for comparison.
 */
import { apiClient } from '@/core/requests/apiClient';
import {
  blockChatRoom,
  createChatAttachmentUpload,
  getChatMessages,
  getOrCreateServiceJobRoom,
  reportChatMessage,
} from './chatApi';

// The other exports stay real, because the paths are built with `pathSegment` from the same
// module.
jest.mock('@/core/requests/apiClient', () => ({
  ...jest.requireActual('@/core/requests/apiClient'),
  apiClient: jest.fn(async () => ({ success: true, data: { room: { id: 'r1' } } })),
}));

/**
 * Contains characters that must be escaped: "+" becomes "%2B", since a plain "+" in a query can be
 * read as a space.
 */
const cursor = { createdAt: '2026-03-05T10:00:00+00:00', id: 'm 1' };

test.each([
  ['the newest page', () => getChatMessages('r1'), 'GET /chat/rooms/r1/messages?page=1&limit=50'],
  [
    'an older page',
    () => getChatMessages('r1', 1, 50, cursor),
    'GET /chat/rooms/r1/messages?page=1&limit=50&before=2026-03-05T10%3A00%3A00%2B00%3A00&beforeId=m%201',
  ],
  ['an id with special characters', () => blockChatRoom('a/b?c'), 'POST /chat/rooms/a%2Fb%3Fc/block {}'],
  ['a block with a blank reason', () => blockChatRoom('r1', '   '), 'POST /chat/rooms/r1/block {}'],
  [
    'a block with a reason',
    () => blockChatRoom('r1', ' Rude '),
    'POST /chat/rooms/r1/block {"reason":"Rude"}',
  ],
  [
    'a report without details',
    () => reportChatMessage('m1', 'SPAM', ''),
    'POST /chat/messages/m1/report {"reason":"SPAM"}',
  ],
  [
    'the upload URL of a photo',
    () => createChatAttachmentUpload('r1', { name: 'car.jpg', type: 'image/jpeg', size: 9 }),
    'POST /chat/rooms/r1/attachments/upload-url {"name":"car.jpg","mime":"image/jpeg","size":9}',
  ],
])('sends the right request for %s', async (_case, sendRequest, request) => {
  // The mock is shared by all cases; without clearing it, the first recorded call would belong to
  // an earlier case.
  const client = jest.mocked(apiClient).mockClear();
  await sendRequest();
  // The defaults cover a `GET` request, which is sent without options.
  const [[path, { method = 'GET', body } = {}] = ['']] = client.mock.calls;
  expect([method, path, body].filter(Boolean).join(' ')).toBe(request);
});

test('returns the room from the response for a service job', async () => {
  expect(await getOrCreateServiceJobRoom('j1')).toEqual({ id: 'r1' });
});
