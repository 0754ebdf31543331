import {
  draftKey,
  emptyRequest,
  type RequestParams,
  restoreRequest,
  serializeRequest,
} from './requestFormRules';

const purchase = { listingId: 'l1', registration: 'AB12CDE', make: 'Ford', year: 2019 };
const params: RequestParams = { serviceType: 'DELIVERY', purchase };

test('the form starts with the vehicle and the kind from its params', () => {
  const { vehicles, transportKind } = emptyRequest({ ...params, kind: 'recovery' });
  expect(vehicles).toEqual([
    { listingId: 'l1', registration: 'AB12CDE', make: 'Ford', model: '', year: '2019', notes: '' },
  ]);
  expect(transportKind).toBe('recovery');
  expect(emptyRequest({ ...params, kind: 'self' }).transportKind).toBe('delivery');
});

test('restores a draft, but with the kind from the params', () => {
  const savedValues = {
    ...emptyRequest(params),
    title: 'Two days before Easter',
    asap: false,
    requestedFor: '2028-04-14T09:00:00.000Z',
    transportKind: 'self' as const,
  };
  expect(restoreRequest(serializeRequest(savedValues), params)).toEqual(savedValues);
  expect(restoreRequest(serializeRequest(savedValues), { ...params, kind: 'collection' }).transportKind).toBe(
    'collection',
  );
});

test.each([null, '', '{', '[]', '"x"', 'null'])('ignores a stored draft of %p', (text) =>
  expect(restoreRequest(text, params)).toEqual(emptyRequest(params)),
);

test('ignores invalid values in a draft', () => {
  const odd = {
    title: 7,
    pickup: 'LS1 1UR and more',
    vehicles: [null, { listingId: 'l2', make: 'x'.repeat(99) }, ...Array(20).fill({})],
    transportKind: 'toString',
    recovery: true,
    asap: 'no',
    requestedFor: 'soon',
  };
  const { vehicles, ...restored } = restoreRequest(JSON.stringify(odd), params);
  expect(restored).toMatchObject({
    title: '',
    pickup: 'LS1 1UR an',
    transportKind: 'recovery',
    asap: true,
    requestedFor: null,
  });
  expect(vehicles).toHaveLength(12);
  expect(vehicles[1]).toEqual({ registration: '', make: 'x'.repeat(60), model: '', year: '', notes: '' });
});

test('each user, service and listing has its own draft', () => {
  expect(draftKey('u1', params)).toBe('brevanta:job-draft:u1:DELIVERY:listing:l1');
  expect(draftKey('u2', { serviceType: 'INSPECTION' })).toBe('brevanta:job-draft:u2:INSPECTION');
});
