/*
 * Fills the insurance partner's account with 45 requests and a finished connection. Accounts and
 * listings must be seeded first, because the requests need the partner's id and the vehicles on
 * sale.
 */
import { createHash } from 'node:crypto';
import { accountByEmail } from '../accounts/records';
import { createSeededRandom } from '../kit/random';
import type { ServerState } from '../kit/serverState';
import { daysAgo } from '../kit/time';
import { listingsIn } from '../listings/records';
import { connectionOf, insuranceRequestsIn } from './records';

const firstNames = [
  'Amara',
  'Ben',
  'Carys',
  'Dev',
  'Elsie',
  'Finn',
  'Gwen',
  'Hamza',
  'Isla',
  'Joel',
  'Keira',
];
const lastNames = ['Adeyemi', 'Barlow', 'Craig', 'Dhillon', 'Ellison', 'Farrow', 'Gill', 'Hurst', 'Ives'];
/**
 * The repeats make a plain pick lean towards Comprehensive, which fills 3 of the 5 places.
 */
const coverageTypes = [
  'Comprehensive',
  'Comprehensive',
  'Comprehensive',
  'Third party, fire and theft',
  'Third party',
];
const COUNT = 45;

/** Adds requests from the newest to the oldest. The newest are still pending. */
export function seedInsuranceRequests(state: ServerState): void {
  // A fixed seed gives the same draws on each start. An extra or missing draw shifts the values
  // after it.
  const random = createSeededRandom(61);
  const partnerId = accountByEmail(state, 'insurance@velostra.test').id;
  const vehicles = [...listingsIn(state).values()].filter(
    ({ type, status, price }) => type === 'CLASSIFIED' && status === 'ACTIVE' && price > 0,
  );
  for (let index = 0; index < COUNT; index += 1) {
    const [firstName, lastName] = [random.pick(firstNames), random.pick(lastNames)];
    const { title, price } = random.pick(vehicles);
    const driverAge = random.integer(19, 71);
    // Indexes 0 to 6 and 11 make 8 pending requests; about 70% of the other 37 are quoted.
    const status = index < 7 || index === 11 ? 'PENDING' : random.chance(0.7) ? 'QUOTED' : 'REJECTED';
    const isQuoted = status === 'QUOTED';
    // Each step goes back 2 days and the random part adds at most 30 hours, so the list stays in
    // order. The premium grows with the price and falls with age: £10,000 at age 40 gives 180 +
    // 250 + 140 = £570. ncbYears can't exceed the years since the driver was 18, so it is at most
    // 2 at age 20.
    insuranceRequestsIn(state).push({
      id: random.id(),
      partnerId,
      status,
      // One user hasn't given a name.
      user: {
        ...(index === 3 ? { firstName: '', lastName: '' } : { firstName, lastName }),
        email: `${firstName}.${lastName}@mail.example`.toLowerCase(),
      },
      listing: index === 11 ? null : { title, price },
      createdAt: daysAgo(0.2 + index * 2 + random.integer(0, 30) / 24),
      driverAge,
      ncbYears: random.integer(0, Math.min(driverAge - 18, 15)),
      quotedPrice: isQuoted ? Math.round(price * 0.018 + 40_000 / driverAge / 4 + 140) : null,
      coverageType: isQuoted ? random.pick(coverageTypes) : null,
    });
  }
  Object.assign(connectionOf(state, partnerId), {
    companyName: 'Harbour Mutual',
    callbackUrl: 'https://api.harbourmutual.example/velostra/webhook',
    keyHash: createHash('sha256').update(random.id()).digest(),
    apiKeyHint: 'vlo_live_…c41e',
  });
}
