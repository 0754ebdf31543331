/*
 * Sends a photo to a local dev server and drops the first response to the attachment request,
 * after the server has handled it. The retry must then return the message that already exists
 * instead of adding another. Image and file access is mocked, so no real photo is needed.
 */
import { useAuthStore } from '@/core/session/authStore';
import { createUuid } from '@/core/uuid';
import { type Room, roomsOf } from '@/dev-server/chat/records';
import { accountIdOf } from '@/dev-server/testClient';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';
import { sendPhoto } from './sendPhoto';

jest.mock('@/platform/imageFile', () => ({
  decodeImage: async (uri: string) => ({ saveJpeg: async () => uri, release() {} }),
}));
// Four bytes pass the size check in `sendPhoto`, and the body has the same length as the reported
// size.
jest.mock('@/platform/localFile', () => ({
  getFileSize: async () => 4,
  readFileBody: async () => new Uint8Array(4).buffer,
}));

test('a photo is sent only once if the response is lost', async () => {
  const devServer = await startTestDevServer();
  await useAuthStore.getState().login('buyer@velostra.test', 'velostra');
  const rooms = roomsOf(devServer.state, accountIdOf(devServer, 'buyer@velostra.test'));
  const room = rooms.find(({ context }) => context === 'LISTING') as Room;
  const { fetch } = globalThis;
  let lost = 0;
  // The real request completes before the error is thrown, so the server has stored the message.
  // `lost` lets the second attempt through.
  globalThis.fetch = async (url, init) => {
    const response = await fetch(url, init);
    if (lost || !String(url).endsWith('/attachments')) return response;
    lost += 1;
    throw new TypeError('Failed to fetch');
  };

  const caption = 'My old one';
  const message = await sendPhoto(room.id, 'wheel.jpg', { caption, clientMessageId: createUuid() });
  globalThis.fetch = fetch;
  expect(lost).toBe(1);
  // Comparing the list of ids proves two things: there is one message with this caption, and it is
  // the one returned.
  expect(room.messages.filter(({ content }) => content === caption).map(({ id }) => id)).toEqual([
    message.id,
  ]);
  await devServer.close();
});
