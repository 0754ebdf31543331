/*
 * Runs a capture from the choice of a file to the dev server's record, with the picker and the
 * image conversion mocked, and checks the ending of the stored name.
 */
import { useAuthStore } from '@/core/session/authStore';
import { kycOf } from '@/dev-server/dealerships/kyc';
import type { Marketplace } from '@/dev-server/marketplace';
import { idOf } from '@/dev-server/testCaller';
import { connectToMarketplace } from '@/scripts/jest/connect';
import { captureDocument } from './captureDocument';

/**
 * The size is 14 × 1024 × 1024 = 14,680,064 bytes, as a large camera photo would have.
 */
const mockPhoto = { uri: 'bill', name: 'bill.jpg', type: 'image/jpeg', size: 14 * 1024 * 1024 };
jest.mock('@/platform/documentPicker', () => ({ pickDocument: async () => mockPhoto }));
const mockJpeg = 'data:image/jpeg;base64,/9j/';
jest.mock('@/platform/imageFile', () => ({
  openPicture: async () => ({ saveJpeg: async () => mockJpeg, release() {} }),
}));
jest.mock('@/platform/localFile', () => jest.requireActual('@/platform/localFile.web'));

let marketplace: Marketplace;
beforeAll(async () => {
  marketplace = await connectToMarketplace();
});
afterAll(() => marketplace.close());

test('a good camera’s photo of a document is made smaller and sent', async () => {
  await useAuthStore.getState().login('newdealer@velostra.test', 'velostra');
  // `pdf` leads to the document chooser and not to the photo picker. The chosen file is still an
  // image, so its name must end in `.jpg`: the ending follows the file's type, not `kind`.
  await captureDocument({ field: 'proofOfAddress', label: 'Proof of Address', kind: 'pdf' });
  const { newDocuments } = kycOf(marketplace.world, idOf(marketplace, 'newdealer@velostra.test'));
  expect(newDocuments.proofOfAddress).toMatch(/\.jpg$/);
});
