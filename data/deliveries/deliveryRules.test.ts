/*
 * Checks which request is picked for a listing and how a delivery fee is worded, using partial
 * objects cast to the API types instead of server replies.
 */
import { type DeliveryRequest, parseDeliveryRequest } from './deliveryRequestsApi';
import { findDeliveryRequest, formatDeliveryFee } from './deliveryRules';

test('finds the open delivery request for a listing, or else a completed one', () => {
  const request = (id: string, status: string, listingId = 'rio') =>
    ({ id, status, listingId }) as DeliveryRequest;
  const findId = (...requests: DeliveryRequest[]) => findDeliveryRequest(requests, 'rio')?.id;
  expect(findId(request('a', 'DECLINED'), request('b', 'PENDING'))).toBe('b');
  // The completed request comes first here, so a lookup that took the first match of either status
  // would return `a`.
  expect(findId(request('a', 'COMPLETED'), request('b', 'ACCEPTED'))).toBe('b');
  expect(findId(request('a', 'CANCELLED'), request('b', 'COMPLETED'))).toBe('b');
  expect(findId(request('a', 'CANCELLED'), request('b', 'PENDING', 'ka'))).toBeUndefined();
});

test.each([
  [95, null, 95, { kind: 'ESTIMATE', text: '£95' }],
  ['0', null, null, { kind: null, text: 'Ask the seller for a quote' }],
  ['0', 0, null, { kind: 'ESTIMATE', text: '£0' }],
])(
  'the delivery fee for an estimate of £%s at £%s a mile',
  (sent, deliveryPricePerMile, estimatedCostGbp, fee) => {
    const request = { id: 'a', estimatedCostGbp: sent } as DeliveryRequest;
    expect(parseDeliveryRequest(request)).toMatchObject({ estimatedCostGbp });
    const terms = { deliveryMaxMiles: 50, deliveryPricePerMile };
    // `Number('0')` is 0 in both of the last rows, so the price per mile alone decides between
    // "£0" and the hint.
    const quote = { distanceMiles: 13, estimatedCostGbp: Number(sent), withinRadius: true };
    expect(formatDeliveryFee(terms, quote, 'HG2 0DJ')).toEqual(fee);
  },
);
