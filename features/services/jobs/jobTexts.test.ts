import type { ServiceJob } from '@/data/services/serviceRecords';
import { jobPlace, jobStatusLook, jobTypeLabel, jobVehicles, wantedDay, wantedTime } from './jobTexts';

const job = (changes: Partial<ServiceJob>): ServiceJob => ({
  id: 'j1',
  serviceType: 'DELIVERY',
  status: 'OPEN',
  ...changes,
});
const focus = { id: 'v1', registration: 'LS12 ABC', make: 'Ford', model: null };

test.each<[(job: ServiceJob) => string, Partial<ServiceJob>, string]>([
  [jobTypeLabel, {}, 'Delivery & Recovery'],
  [jobTypeLabel, { isRecovery: true }, 'Recovery'],
  [jobTypeLabel, { serviceType: 'INSPECTION', isRecovery: true }, 'Vehicle Inspections'],
  [jobPlace, { pickupPostcode: 'LS1', deliveryPostcode: '' }, 'LS1 → Delivery'],
  [jobPlace, { serviceType: 'INSPECTION', serviceAddress: '1 Low Road' }, '1 Low Road'],
  [jobPlace, { serviceType: 'INSPECTION' }, 'Inspection location'],
  [jobVehicles, { vehicles: [focus] }, 'LS12 ABC · Ford'],
  [jobVehicles, { vehicles: [{ id: 'v2' }] }, 'Vehicle'],
  [jobVehicles, { vehicles: [focus, focus] }, '2 vehicles'],
  [jobVehicles, { vehicles: null }, '0 vehicles'],
  // Late on the 4th in the UK, though it's the 5th in Dubai.
  [wantedDay, { requestedFor: '2028-03-04T22:30:00Z' }, 'Wanted 4 Mar'],
  [wantedDay, {}, 'As soon as possible'],
  [wantedTime, { requestedFor: '2028-07-04T22:30:00Z' }, '4 Jul 2028, 23:30'],
  [wantedTime, { requestedFor: 'soon' }, 'Date unavailable'],
  [wantedTime, { requestedFor: null }, 'ASAP / flexible'],
])('%p of %j: "%s"', (text, changes, words) => expect(text(job(changes))).toBe(words));

test('a status that only a newer server knows is shown as it is', () => {
  const looks = (['PAID', 'PAUSED'] as ServiceJob['status'][]).map((status) => jobStatusLook({ status }));
  expect(looks.map(({ label }) => label)).toEqual(['Paid — ready', 'PAUSED']);
});
