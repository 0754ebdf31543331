import type { DeliveryRequest } from './deliveryRequestsApi';
import { deliveryOf } from './deliveryRules';

test('of several requests for a vehicle, one says how its delivery stands', () => {
  const request = (id: string, status: string, listingId = 'rio') =>
    ({ id, status, listingId }) as DeliveryRequest;
  const shown = (...requests: DeliveryRequest[]) => deliveryOf(requests, 'rio')?.id;
  expect(shown(request('a', 'DECLINED'), request('b', 'PENDING'))).toBe('b');
  expect(shown(request('a', 'COMPLETED'), request('b', 'ACCEPTED'))).toBe('b');
  expect(shown(request('a', 'CANCELLED'), request('b', 'COMPLETED'))).toBe('b');
  expect(shown(request('a', 'CANCELLED'), request('b', 'PENDING', 'ka'))).toBeUndefined();
});
