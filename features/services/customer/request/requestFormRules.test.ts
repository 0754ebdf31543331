/*
 * Checks how the form gets its first values, how a draft survives saving and restoring, and how
 * draft keys are kept apart. Bad drafts matter most here: restoring must give a usable form
 * whatever text was stored.
 */
import {
  draftKey,
  getInitialServiceRequest,
  restoreServiceRequest,
  type ServiceRequestParams,
  serializeServiceRequest,
} from './requestFormRules';

const purchase = { listingId: 'l1', registration: 'AB12CDE', make: 'Ford', year: 2019 };
const params: ServiceRequestParams = { serviceType: 'DELIVERY', purchase };

test('the form starts with the vehicle and the kind from its params', () => {
  const { vehicles, transportKind } = getInitialServiceRequest({ ...params, kind: 'recovery' });
  expect(vehicles).toEqual([
    { listingId: 'l1', registration: 'AB12CDE', make: 'Ford', model: '', year: '2019', notes: '' },
  ]);
  expect(transportKind).toBe('recovery');
  expect(getInitialServiceRequest({ ...params, kind: 'self' }).transportKind).toBe('delivery');
});

// The draft may hold "self" and keep it, but a kind in the params wins over the stored one.
test('restores a draft, but with the kind from the params', () => {
  const savedValues = {
    ...getInitialServiceRequest(params),
    title: 'Two days before Easter',
    asap: false,
    requestedFor: '2028-04-14T09:00:00.000Z',
    transportKind: 'self' as const,
  };
  expect(restoreServiceRequest(serializeServiceRequest(savedValues), params)).toEqual(savedValues);
  expect(
    restoreServiceRequest(serializeServiceRequest(savedValues), { ...params, kind: 'collection' })
      .transportKind,
  ).toBe('collection');
});

// Covers no draft, broken JSON, and valid JSON that isn't an object; each gives the initial form.
test.each([null, '', '{', '[]', '"x"', 'null'])('ignores a stored draft of %p', (text) =>
  expect(restoreServiceRequest(text, params)).toEqual(getInitialServiceRequest(params)),
);

test('ignores invalid values in a draft', () => {
  // "toString" exists on every object by inheritance, so it must not pass as a kind. The
  // `recovery` flag then decides.
  const odd = {
    title: 7,
    pickup: 'LS1 1UR and more',
    vehicles: [null, { listingId: 'l2', make: 'x'.repeat(99) }, ...Array(20).fill({})],
    transportKind: 'toString',
    recovery: true,
    asap: 'no',
    requestedFor: 'soon',
  };
  const { vehicles, ...restored } = restoreServiceRequest(JSON.stringify(odd), params);
  expect(restored).toMatchObject({
    title: '',
    pickup: 'LS1 1UR an',
    transportKind: 'recovery',
    asap: true,
    requestedFor: null,
  });
  // Of the 22 stored entries the first 12 stay, and `null` becomes an empty vehicle. The second
  // loses "l2" because the form is for "l1".
  expect(vehicles).toHaveLength(12);
  expect(vehicles[1]).toEqual({ registration: '', make: 'x'.repeat(60), model: '', year: '', notes: '' });
});

test('each user, service and listing has its own draft', () => {
  expect(draftKey('u1', params)).toBe('brevanta:job-draft:u1:DELIVERY:listing:l1');
  expect(draftKey('u2', { serviceType: 'INSPECTION' })).toBe('brevanta:job-draft:u2:INSPECTION');
});
