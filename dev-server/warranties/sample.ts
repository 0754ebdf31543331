/*
 * Fills a new server state with warranty orders for the sample buyer, in different stages. Dates
 * are counted back from the moment of seeding, so the orders keep their stage whenever the server
 * starts. Ids come from a generator with a fixed seed.
 */
import { accountByEmail } from '../accounts/records';
import { createSeededRandom } from '../kit/random';
import type { ServerState } from '../kit/serverState';
import { daysAgo, daysAhead, ukDay } from '../kit/time';
import { addPayment } from '../payments/records';
import { priceLines } from './prices';
import { hashToken, totalOf, type WarrantyOrder, warrantyOrdersIn } from './records';

type Row = Pick<WarrantyOrder, 'status' | 'vehicle'> & {
  /**
   * The age of the order in days.
   */
  days: number;
  selection: Parameters<typeof priceLines>[0];
  issued?: WarrantyOrder['issued'];
};

/**
 * A function, so that the cover dates are worked out at each seeding. The last row is stored as
 * `QUOTED`, but after 230 days its quote has run out and it is shown as expired.
 */
const rows = (): Row[] => [
  {
    days: 2,
    status: 'QUOTED',
    vehicle: { vrm: 'TK20UVX', make: 'Skoda', model: 'Karoq' },
    selection: {
      vehicleCategory: 'SUV',
      repairLimit: 1000,
      labourRate: 100,
      extras: ['AIRBAGS', 'EMISSIONS'],
    },
  },
  {
    days: 190,
    status: 'ISSUED',
    vehicle: { vrm: 'JE19KRW', make: 'Mazda', model: 'MX-5' },
    selection: { vehicleCategory: 'CAR', repairLimit: 2000, labourRate: 75, extras: ['MULTIMEDIA'] },
    issued: {
      warrantyReference: 'AGC-2048117',
      coverStart: `${ukDay(daysAgo(186))}T00:00:00.000Z`,
      coverEnd: `${ukDay(daysAhead(178))}T00:00:00.000Z`,
    },
  },
  {
    days: 230,
    status: 'QUOTED',
    vehicle: { vrm: 'JE19KRW', make: 'Mazda', model: 'MX-5' },
    selection: { vehicleCategory: 'CAR', repairLimit: 2000, labourRate: 150, extras: [] },
  },
];

export function seedWarranties(state: ServerState): void {
  // Ids depend on the order of the calls, so a new row or an extra `id()` call changes those that
  // follow.
  const random = createSeededRandom(83);
  const { id: ownerId, email } = accountByEmail(state, 'buyer@velostra.test');
  for (const { days, status, vehicle, selection, issued = null } of rows()) {
    // Quotes last 14 days: the one from 2 days ago gets `daysAgo(-12)`, which is 12 days from now.
    // The random token isn't kept, so the buyer opens these orders through the account.
    const order: WarrantyOrder = {
      id: random.id(),
      ownerId,
      tokenHash: hashToken(random.id()),
      request: '',
      email,
      status,
      vehicle,
      lines: priceLines(selection),
      createdAt: daysAgo(days),
      expiresAt: daysAgo(days - 14),
      payment: null,
      issued,
    };
    // The payment is added after the order is built, because its amount is the total of the
    // order's lines. It is dated one day after the order.
    if (issued) {
      order.payment = addPayment(state, {
        id: random.id(),
        payerId: ownerId,
        type: 'WARRANTY',
        amountPence: totalOf(order),
        description: `Warranty: ${vehicle.make} ${vehicle.model} (${vehicle.vrm})`,
        createdAt: daysAgo(days - 1),
      });
    }
    warrantyOrdersIn(state).set(order.id, order);
  }
}
