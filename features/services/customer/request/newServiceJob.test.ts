/*
 * Checks both steps of sending a request: finding the first error in the form values, and turning
 * the values into the job for the API. The cases start from one valid transport request and change
 * only the fields they are about.
 */
import { serviceRequestError, toNewServiceJob } from './newServiceJob';
import {
  emptyVehicle,
  getInitialServiceRequest,
  getMaxLengths,
  type ServiceRequestValues,
} from './requestFormRules';

/**
 * A fixed clock, passed to the validation so that the results don't depend on the day of the run.
 */
const now = Date.parse('2028-01-15T09:00:00Z');
/**
 * Spaces and lower case are deliberate input: the title keeps "ab12 cde", while the vehicle is
 * sent as "AB12CDE".
 */
const focus = { ...emptyVehicle(), registration: ' ab12 cde ' };
const filled: ServiceRequestValues = {
  ...getInitialServiceRequest({ serviceType: 'DELIVERY' }),
  vehicles: [focus],
  pickup: 'ls1 1ur',
  destination: ' HG1 2AE',
};
/**
 * A blank model counts as missing, so the make alone doesn't name this vehicle.
 */
const make = { ...emptyVehicle(), make: 'Ford', model: ' ' };

// The limits are tested at their edges: 13 vehicles is one too many, and a time equal to `now`
// fails while one second later passes. With `asap` on, even a past time is ignored.
test.each<[changes: Partial<ServiceRequestValues>, expectedError: RegExp | null]>([
  [{}, null],
  [{ vehicles: [focus, make] }, /^Vehicle 2 needs a registration/],
  [{ vehicles: [{ ...focus, year: '1899' }] }, /^Vehicle 1 needs a year/],
  [{ vehicles: [{ ...focus, year: '202' }] }, /^Vehicle 1 needs a year/],
  [{ vehicles: Array(13).fill(focus) }, /^Each request supports/],
  [{ asap: false }, /^Choose a future date/],
  [{ asap: false, requestedFor: '2028-01-15T09:00:00Z' }, /^Choose a future date/],
  [{ asap: false, requestedFor: '2028-01-15T09:00:01Z' }, null],
  [{ asap: true, requestedFor: '2020-01-15T09:00:00Z' }, null],
  [{ pickup: 'LS1  1UR' }, null],
  [{ pickup: 'Leeds' }, /^Enter valid UK postcodes/],
])('validates %j: %s', (changes, expectedError) => {
  const message = serviceRequestError('DELIVERY', { ...filled, ...changes }, now)?.message ?? null;
  if (expectedError) expect(message).toMatch(expectedError);
  else expect(message).toBeNull();
});

test('creates a transport request with its postcodes and a title', () => {
  expect(
    toNewServiceJob('DELIVERY', { ...filled, transportKind: 'collection', description: ' Two keys ' }),
  ).toEqual({
    serviceType: 'DELIVERY',
    title: 'Collection: ab12 cde — LS1 1UR to HG1 2AE',
    description: 'Transport requested: Collection.\nTwo keys',
    pickupPostcode: 'LS1 1UR',
    deliveryPostcode: 'HG1 2AE',
    isRecovery: false,
    vehicles: [{ registration: 'AB12CDE' }],
  });
});

// The first vehicle carries "l1" and the second has no id, so the job gets one linked vehicle at
// most. `requestedFor` is not a date here, which does no harm because `asap` leaves it out.
test('an inspection keeps the id of its own listing, but not of another one', () => {
  const vehicles = [{ ...focus, make: 'Ford', model: 'Focus', year: '2019', listingId: 'l1' }, focus];
  const values: ServiceRequestValues = {
    ...filled,
    vehicles,
    inspectionKind: 'stock',
    requestedFor: 'x',
    asap: true,
  };
  const job = toNewServiceJob('INSPECTION', values, 'l1');
  expect(job).toMatchObject({
    title: 'Multiple vehicle / dealer stock inspection: 2 vehicles',
    servicePostcode: 'HG1 2AE',
    requestedFor: undefined,
    vehicles: [{ listingId: 'l1', year: 2019 }, { listingId: undefined }],
  });
  expect(toNewServiceJob('INSPECTION', values, 'l2').vehicles[0]?.listingId).toBeUndefined();
});

// Uses the kinds with the longest prefixes. Prefix and description together must fill the 2000
// characters exactly, with nothing cut off.
test.each(['DELIVERY', 'INSPECTION'] as const)('the longest description for %s is sent in full', (type) => {
  const description = 'x'.repeat(getMaxLengths(type).description);
  const sent = toNewServiceJob(type, {
    ...filled,
    transportKind: 'collection',
    inspectionKind: 'stock',
    description,
  });
  expect(sent.description).toHaveLength(2000);
  expect(sent.description).toContain(description);
});
