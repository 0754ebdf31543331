/*
 * Checks the texts that describe a job, by calling one formatter at a time on a minimal job with a
 * few fields replaced. A row of the table holds the formatter, the replaced fields and the exact
 * text.
 */
import type { ServiceJob } from '@/data/services/serviceRecords';
import {
  formatJobPlace,
  formatJobVehicles,
  formatRequestedDay,
  formatRequestedTime,
  jobStatusBadge,
  jobTypeLabel,
} from './jobTexts';

/**
 * The changes are spread last, so they win over the defaults. A row with `{}` tests the open
 * delivery job itself.
 */
const job = (changes: Partial<ServiceJob>): ServiceJob => ({
  id: 'j1',
  serviceType: 'DELIVERY',
  status: 'OPEN',
  ...changes,
});
/**
 * `model` is null, so the expected "LS12 ABC · Ford" also shows that a missing fact leaves no
 * separator behind.
 */
const focus = { id: 'v1', registration: 'LS12 ABC', make: 'Ford', model: null };

test.each<[(job: ServiceJob) => string, Partial<ServiceJob>, string]>([
  [jobTypeLabel, {}, 'Delivery & Recovery'],
  [jobTypeLabel, { isRecovery: true }, 'Recovery'],
  [jobTypeLabel, { serviceType: 'INSPECTION', isRecovery: true }, 'Vehicle Inspections'],
  [formatJobPlace, { pickupPostcode: 'LS1', deliveryPostcode: '' }, 'LS1 → Delivery'],
  [formatJobPlace, { serviceType: 'INSPECTION', serviceAddress: '1 Low Road' }, '1 Low Road'],
  [formatJobPlace, { serviceType: 'INSPECTION' }, 'Inspection location'],
  [formatJobVehicles, { vehicles: [focus] }, 'LS12 ABC · Ford'],
  [formatJobVehicles, { vehicles: [{ id: 'v2' }] }, 'Vehicle'],
  [formatJobVehicles, { vehicles: [focus, focus] }, '2 vehicles'],
  [formatJobVehicles, { vehicles: null }, '0 vehicles'],
  // UK time counts: a phone in Dubai already has 5 March.
  [formatRequestedDay, { requestedFor: '2028-03-04T22:30:00Z' }, 'Wanted 4 Mar'],
  [formatRequestedDay, {}, 'As soon as possible'],
  [formatRequestedTime, { requestedFor: '2028-07-04T22:30:00Z' }, '4 Jul 2028, 23:30'],
  [formatRequestedTime, { requestedFor: 'soon' }, 'Date unavailable'],
  [formatRequestedTime, { requestedFor: null }, 'ASAP / flexible'],
])('%p of %j: "%s"', (text, changes, expectedText) => expect(text(job(changes))).toBe(expectedText));

test('shows an unknown status as the server sends it', () => {
  // "PAUSED" has no entry among the badges, so its label falls back to the raw status.
  const badges = (['PAID', 'PAUSED'] as ServiceJob['status'][]).map((status) => jobStatusBadge({ status }));
  expect(badges.map(({ label }) => label)).toEqual(['Paid — ready', 'PAUSED']);
});
