/*
 * Checks that a photo which failed to load gets another chance after the connection was lost and
 * came back.
 */
import NetInfo, { type NetInfoState } from '@react-native-community/netinfo';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Image } from 'expo-image';
import type { PurchaseListingRecord } from '@/data/purchases/purchasesApi';
import { ListingRecordCard } from './ListingRecordCard';

test('hides "Photo no longer available" when the connection returns', async () => {
  // Calls every listener that was registered with the mocked NetInfo, as the test needn't know
  // which component added which one.
  const connect = (isConnected: boolean) =>
    act(async () => {
      for (const [listener] of jest.mocked(NetInfo.addEventListener).mock.calls) {
        listener({ isConnected } as NetInfoState);
      }
    });
  const images = ['https://files.example/a.jpg'];
  // An empty damage list keeps the photo as the only `Image` on the card, which the lookup by type
  // below relies on.
  const record = { images, sellerDeclarations: {}, damage: [] as unknown } as PurchaseListingRecord;
  render(<ListingRecordCard record={record} />);
  fireEvent(screen.UNSAFE_getByType(Image), 'error');
  screen.getByText('Photo no longer available');
  // The connection has to drop first, because the hook waits for a return and not just for being
  // online.
  await connect(false);
  await connect(true);
  expect(screen.queryByText('Photo no longer available')).toBeNull();
});
