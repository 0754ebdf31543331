/*
 * Tests the checkout modal against a real local dev server, with only the embedded browser
 * replaced. The fake `WebFrame` draws nothing and keeps its latest props in `mockFrame`, through
 * which a test plays the browser: it reports URLs and the end of loading. `startBoost` gets a
 * checkout URL from the API, `submitInPage` completes that page and passes on its redirect, and
 * `getCallCounts` shows which handlers ran.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { Modal } from 'react-native';
import type { DevServer } from '@/dev-server/devServer';
import { listingsIn } from '@/dev-server/listings/records';
import { loginByEmail } from '@/dev-server/signIn/records';
import { createApiClient, submitCheckout } from '@/dev-server/testClient';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';
import { StripeCheckoutModal } from './StripeCheckoutModal';

type Frame = { source: { uri: string }; onUrlChange(url: string): void; onLoading(loading: boolean): void };
/**
 * Jest moves `jest.mock` above the imports and lets its factory use outer variables only if their
 * names start with `mock`.
 */
let mockFrame: Frame;
jest.mock('@/platform/WebFrame', () => ({
  WebFrame(frame: Frame) {
    mockFrame = frame;
    return null;
  },
}));

let devServer: DevServer;
beforeAll(async () => {
  devServer = await startTestDevServer();
});
afterAll(() => devServer.close());

const handlers = { onSuccess: jest.fn(), onCancel: jest.fn(), onClose: jest.fn() };
// Sets the handlers’ call counts back to 0. The fake `WebFrame` is a plain function, so it keeps
// working.
beforeEach(() => jest.resetAllMocks());
/**
 * The counts are in the order of `handlers`: success, cancel, close.
 */
const getCallCounts = () => Object.values(handlers).map(({ mock }) => mock.calls.length);

const checkout = (url: string | null, props?: Partial<ComponentProps<typeof StripeCheckoutModal>>) => (
  <StripeCheckoutModal url={url} {...handlers} {...props} />
);

/** Submits the open checkout page, and follows its redirect. */
async function submitInPage(outcome: Parameters<typeof submitCheckout>[1]) {
  const { url } = await submitCheckout(mockFrame.source.uri, outcome);
  act(() => mockFrame.onUrlChange(url));
  return url;
}

async function startBoost() {
  const seller = loginByEmail(devServer.state, 'seller@velostra.test')?.id;
  // Without a match the id would be undefined, so the server’s test data needs an active listing
  // of this seller that isn’t featured yet.
  const listing = [...listingsIn(devServer.state).values()].find(
    ({ sellerId, status, isFeatured }) => sellerId === seller && status === 'ACTIVE' && !isFeatured,
  );
  const call = createApiClient(devServer, 'seller@velostra.test');
  return (await call(`/featured-boost/${listing?.id}`, { method: 'POST' })).data.checkoutUrl as string;
}

test('each checkout reports its outcome once', async () => {
  render(checkout(await startBoost()));
  // The checkout’s own URL is no result, and a declined card leaves the page open for another try,
  // so no handler runs for either.
  act(() => mockFrame.onUrlChange(mockFrame.source.uri));
  await submitInPage('declined');
  expect(getCallCounts()).toEqual([0, 0, 0]);
  await submitInPage('cancelled');
  expect(getCallCounts()).toEqual([0, 1, 0]);

  screen.rerender(checkout(null));
  // A new URL mounts a new page, which may report again.
  screen.rerender(checkout(await startBoost()));
  const successUrl = await submitInPage('paid');
  // A second success URL in the same checkout must not call `onSuccess` twice.
  act(() => mockFrame.onUrlChange(`${successUrl}/again`));
  expect(getCallCounts()).toEqual([1, 1, 0]);
});

test('the close button and the system’s back button only call `onClose`', async () => {
  render(checkout(await startBoost(), { title: 'Featured Boost Checkout' }));
  screen.getByRole('heading', { name: 'Featured Boost Checkout' });
  fireEvent.press(screen.getByRole('button', { name: 'Close' }));
  // React Native calls this for Android’s back button.
  screen.UNSAFE_getByType(Modal).props.onRequestClose();
  expect(getCallCounts()).toEqual([0, 0, 2]);
});

test('shows a spinner while the page loads', async () => {
  render(checkout(await startBoost()));
  screen.getByLabelText('Loading');
  act(() => mockFrame.onLoading(false));
  expect(screen.queryByLabelText('Loading')).toBeNull();
});

test('never opens a page of an unknown website', () => {
  const unknownUrl = 'https://pay.example/checkout-pages/pay/1';
  render(checkout(unknownUrl));
  expect(screen.getByRole('alert')).toHaveTextContent(/You haven’t been charged/);
  // If this test runs alone, no frame was ever rendered and `mockFrame` is undefined. Otherwise it
  // still holds the frame of an earlier test.
  expect(mockFrame?.source.uri).not.toBe(unknownUrl);
});
