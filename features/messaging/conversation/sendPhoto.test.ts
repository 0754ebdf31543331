import { useAuthStore } from '@/core/session/authStore';
import { createUuid } from '@/core/uuid';
import { type Room, roomsOf } from '@/dev-server/chat/records';
import { idOf } from '@/dev-server/testCaller';
import { connectToMarketplace } from '@/scripts/jest/connect';
import { sendPhoto } from './sendPhoto';

jest.mock('@/platform/imageFile', () => ({
  openPicture: async (uri: string) => ({ saveJpeg: async () => uri, release() {} }),
}));
jest.mock('@/platform/localFile', () => ({
  fileSize: async () => 4,
  fileBody: async () => new Uint8Array(4).buffer,
}));

test('a photo of which only the answer is lost is sent, once', async () => {
  const marketplace = await connectToMarketplace();
  await useAuthStore.getState().login('buyer@velostra.test', 'velostra');
  const rooms = roomsOf(marketplace.world, idOf(marketplace, 'buyer@velostra.test'));
  const room = rooms.find(({ context }) => context === 'LISTING') as Room;
  const { fetch } = globalThis;
  let lost = 0;
  globalThis.fetch = async (address, init) => {
    const answer = await fetch(address, init);
    if (lost || !String(address).endsWith('/attachments')) return answer;
    lost += 1;
    throw new TypeError('Failed to fetch');
  };

  const caption = 'My old one';
  const message = await sendPhoto(room.id, 'wheel.jpg', { caption, clientMessageId: createUuid() });
  globalThis.fetch = fetch;
  expect(lost).toBe(1);
  expect(room.messages.filter(({ content }) => content === caption).map(({ id }) => id)).toEqual([
    message.id,
  ]);
  await marketplace.close();
});
