import { act, screen, waitFor } from '@testing-library/react-native';
import { navigationRef } from '@/core/navigationRef';
import { type Choice, choose } from '@/platform/choose';
import { currentRoute, press, startApp } from '@/scripts/jest/openApp';

jest.mock('@/platform/choose');

const app = startApp();

/** Somebody else takes the phone, and opens a page. */
async function openAs(name: string, route: 'BuyerPurchaseHistory' | 'SaleCancellations') {
  await act(() => app.useAuthStore.getState().logout());
  await act(() => app.useAuthStore.getState().login(`${name}@velostra.test`, 'velostra'));
  await waitFor(() => expect(currentRoute()).toMatch(/Home$/));
  await act(async () => navigationRef.navigate(route));
}

test('a buyer records the purchase of a car, and it is theirs no more once the seller agrees to cancel', async () => {
  const asked = jest
    .mocked(choose)
    .mockImplementation(async ({ options }: Choice<unknown>) => options.at(-1)?.value);

  await app.open('Login');
  await openAs('buyer', 'BuyerPurchaseHistory');
  await screen.findByText('Recorded vehicle purchases (2)');
  press("I've bought this car, complete the purchase");
  await screen.findByText('Recorded vehicle purchases (3)');
  screen.getByText('Agreed retail purchases (3)');
  expect(screen.queryByText(/^Offer accepted/)).toBeNull();

  await openAs('seller', 'SaleCancellations');
  await screen.findByText('Buyer changed mind');
  expect(screen.getAllByText('£125 auction buyer fee refunded.')).toHaveLength(2);
  press('Agree & Cancel');
  await waitFor(() => expect(screen.queryByText('Waiting for other party')).toBeNull());
  expect(asked.mock.lastCall?.[0].title).toBe('Agree to cancel sale?');

  await openAs('buyer', 'BuyerPurchaseHistory');
  await screen.findByText('Recorded vehicle purchases (2)');
  screen.getByText('Agreed retail purchases (2)');
});
