/*
 * Takes a delivery request from the quote to completion against a development server that runs for
 * these tests. The session is shared, so each call is made as the account that logged in last, and
 * the order of logins matters. The table at the end needs no server and checks how distances are
 * parsed and shown.
 */
import { useAuthStore } from '@/core/session/authStore';
import { searchListings } from '@/data/listings/listingsApi';
import * as notifications from '@/data/notifications/notificationsApi';
import type { DevServer } from '@/dev-server/devServer';
import { startTestDevServer } from '@/scripts/jest/startTestDevServer';
import * as api from './deliveryRequestsApi';
import { requestDelivery } from './requestDelivery';

let devServer: DevServer;

const login = (name: string) => useAuthStore.getState().login(`${name}@velostra.test`, 'velostra');

beforeAll(async () => {
  devServer = await startTestDevServer();
});
afterAll(() => devServer.close());

test('notifies the buyer when the seller accepts a delivery request', async () => {
  await login('buyer');
  const { listings } = await searchListings({ deliveryAvailable: true, limit: 100 });
  const requestedIds = (await api.getMyDeliveryRequests()).map(({ listingId }) => listingId);
  await login('dealer');
  const dealer = useAuthStore.getState().user?.id;
  // The dealer must own the car to accept the request, and the buyer must not have asked for it
  // before, or the new request could be refused.
  const car = listings.find(({ id, seller }) => seller?.id === dealer && !requestedIds.includes(id));
  if (!car) throw new Error('The sample dealer has no car for a new delivery request.');

  await login('buyer');
  const deliveryAddress = { street: '1 Low Road', city: 'Harrogate', postcode: 'HG1 2AE' };
  const quote = await api.getDeliveryQuote(car.id, 'HG1 2AE');
  expect(quote.estimatedCostGbp).toBeGreaterThan(0);
  const { id, status } = await api.createDeliveryRequest({ listingId: car.id, deliveryAddress });
  expect(status).toBe('PENDING');
  // Only the street differs, so a changed address doesn't allow a second request for the same car.
  const otherAddress = { ...deliveryAddress, street: '2 Low Road' };
  await expect(requestDelivery({ listingId: car.id, deliveryAddress: otherAddress })).rejects.toThrow(
    'You have already asked for delivery',
  );

  await login('dealer');
  // Expects the newest request first.
  expect((await api.getReceivedDeliveryRequests())[0]?.id).toBe(id);
  await api.acceptDeliveryRequest(id);

  await login('buyer');
  const unread = await notifications.getUnreadCount();
  const { items: latest, total } = await notifications.getNotifications(1, 2);
  // Only two notifications were asked for, so the total must count more than this page.
  expect(total).toBeGreaterThan(2);
  expect(latest[0]).toMatchObject({ type: 'DELIVERY_ACCEPTED', isRead: false });
  await notifications.markNotificationRead(latest[0]?.id ?? '');
  // Compared with the count before, since the buyer may have other unread notifications.
  expect(await notifications.getUnreadCount()).toBe(unread - 1);
  await notifications.markAllRead();
  expect(await notifications.getUnreadCount()).toBe(0);
  // Needs the buyer's login and the acceptance above.
  expect((await api.completeDeliveryRequest(id))?.status).toBe('COMPLETED');
});

// A distance sent as text is parsed and rounded, and 0 is shown as a distance, unlike a missing
// one.
test.each([
  [undefined, ''],
  ['23.6', '24 mi'],
  [0, '0 mi'],
])('shows a distance of %s miles as "%s"', (distanceMiles, text) => {
  const sent = { id: 'a', status: 'PENDING', distanceMiles } as never;
  expect(api.formatDeliveryDistance(api.parseDeliveryRequest(sent))).toBe(text);
});
