import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { navigationRef } from '@/core/navigationRef';
import { useAuthStore } from '@/core/session/authStore';
import { type Sale, salesIn } from '@/dev-server/sales/records';
import { callerAs, idOf } from '@/dev-server/testCaller';
import { type Choice, choose } from '@/platform/choose';
import { currentRoute, press, startApp } from '@/scripts/jest/openApp';

jest.mock('@/platform/choose');

const app = startApp();

/** Somebody else takes the phone, and may open a page. */
async function openAs(name: string, route?: 'BuyerPurchaseHistory' | 'SaleCancellations') {
  await act(() => useAuthStore.getState().logout());
  await act(() => useAuthStore.getState().login(`${name}@velostra.test`, 'velostra'));
  await waitFor(() => expect(currentRoute()).toMatch(/Home$/));
  if (route) await act(async () => navigationRef.navigate(route));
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
  screen.getByText('Waiting for your answer');
  press('Agree & Cancel');
  await waitFor(() => expect(screen.queryByText('Waiting for your answer')).toBeNull());
  expect(asked.mock.lastCall?.[0].title).toBe('Agree to cancel sale?');

  await openAs('buyer', 'BuyerPurchaseHistory');
  await screen.findByText('Recorded vehicle purchases (2)');
  screen.getByText('Agreed retail purchases (2)');
});

test('a dealership reaches the seller once its fee is paid, and no more after it has agreed to cancel', async () => {
  const asked = jest
    .mocked(choose)
    .mockImplementation(async ({ options }: Choice<unknown>) => options.at(-1)?.value);
  const { marketplace } = app;
  const sale = [...salesIn(marketplace.world).values()].find(
    ({ buyerId, sellerId, soldAt }) =>
      buyerId === idOf(marketplace, 'dealer@velostra.test') &&
      sellerId === idOf(marketplace, 'seller@velostra.test') &&
      !soldAt,
  ) as Sale;
  const body = { listingId: sale.listingId, reason: 'MUTUAL_AGREEMENT' };
  await callerAs(marketplace, 'seller@velostra.test')('/sale-cancellations', { body });

  await app.open('Login');
  await openAs('dealer');
  const timers = jest.spyOn(globalThis, 'setInterval');
  await act(async () => navigationRef.navigate('DealerPurchaseDetail', { saleId: sale.id }));
  await screen.findByText('Auction fee pending');
  // A colleague pays.
  sale.soldAt = sale.agreedAt;
  await act(async () => {
    for (const [passed, milliseconds] of timers.mock.calls) if (milliseconds === 30_000) passed();
  });
  await screen.findByText('seller@velostra.test');
  await waitFor(() => expect(screen.queryByText('Auction fee pending')).toBeNull());

  await act(async () => navigationRef.navigate('SaleCancellations'));
  await screen.findByText('Mutual agreement');
  const questions = () => screen.queryAllByRole('button', { name: 'Agree & Cancel' });
  const [newest, ...others] = questions();
  fireEvent.press(newest as never);
  await waitFor(() => expect(questions()).toHaveLength(others.length));
  expect(asked.mock.lastCall?.[0].message).toMatch(/£125 auction buyer fee, it is refunded only/);

  await act(async () => app.goBack());
  await screen.findByText('This purchase is no longer on record.');
  expect(screen.queryByText('seller@velostra.test')).toBeNull();
  expect(screen.queryByRole('button', { name: 'Book delivery' })).toBeNull();
});
