import { accountByEmail } from '../accounts/records';
import { tradersIn } from '../accounts/sampleTraders';
import { type Random, randomFrom } from '../kit/random';
import { daysAgo, daysAhead } from '../kit/time';
import type { World } from '../kit/world';
import type { JobStatus, ServiceJob, ServiceQuote } from './jobs';
import { newServiceJob, shares } from './newServiceJob';
import type { PaidService } from './providers';
import { providersIn } from './providers';

const HOUR = 1 / 24;

type Offer = [provider: number, pounds: number, message: string];

type Plan = {
  customer: 'buyer' | 'dealer' | 'seller' | number;
  service: PaidService;
  status: JobStatus;
  car: string;
  /** Where the car is, and where it goes. */
  from: string;
  to?: string;
  details?: string;
  /** Days since the request. */
  age: number;
  /** Days until the work is wanted; as soon as possible without. */
  wanted?: number;
  /** The accepted offer comes first. */
  offers?: Offer[];
  more?: Partial<ServiceJob>;
};

// Providers: 0 Okafor Vehicle Logistics, 1 Aireside, 2 the van dealer, 3 the village garage
const plans: Plan[] = [
  {
    customer: 'buyer',
    service: 'DELIVERY',
    status: 'OPEN',
    car: 'AK19 VTD, Volkswagen, Golf, 2019',
    from: 'CB2 1TN',
    to: 'HG1 2AE',
    details: 'The car runs and has a full tank. The seller is at home from 4pm on weekdays.',
    age: 1.2,
    wanted: 6,
    offers: [
      [0, 245, 'Covered trailer, photos at both ends, and a call half an hour before we arrive.'],
      [2, 219, 'Driven on trade plates, fuel included. Tuesday or Wednesday.'],
      [3, 290, 'Single car transporter, door to door on one day.'],
    ],
  },
  {
    customer: 'buyer',
    service: 'INSPECTION',
    status: 'OPEN',
    car: 'YC68 LNU, Skoda, Octavia Estate, 2018',
    from: 'S1 2HE',
    details: 'Please look closely at the tailgate and the tow bar electrics.',
    age: 0.1,
  },
  {
    customer: 'buyer',
    service: 'INSPECTION',
    status: 'ACCEPTED',
    car: 'MF20 ZKO, Kia, Niro, 2020',
    from: 'M2 5DB',
    age: 2,
    wanted: 3,
    offers: [[0, 149, '120 point inspection with battery check. The report arrives the same evening.']],
    more: { acceptedAt: daysAgo(0.2 * HOUR) },
  },
  {
    customer: 'buyer',
    service: 'DELIVERY',
    status: 'IN_PROGRESS',
    car: 'BD17 OXA, Volvo, V60, 2017',
    from: 'B15 2TT',
    to: 'HG1 2AE',
    age: 4,
    offers: [
      [0, 185, 'Open trailer, straight through with no other stops.'],
      [2, 210, 'We can collect on Friday.'],
    ],
  },
  {
    customer: 'buyer',
    service: 'INSPECTION',
    status: 'COMPLETED',
    car: 'LS21 FGE, Mazda, CX-30, 2021',
    from: 'LS1 1UR',
    age: 5,
    offers: [[0, 139, 'Full inspection with road test and paint readings.']],
    more: {
      inspectionOutcome: 'PASS',
      inspectionSummary:
        'Clean car with even paint readings all round. Front tyres at 5 mm, rears at 4 mm. Brakes, steering and gearbox without findings on a 12 mile road test. Stone chip on the bonnet as described in the advert.',
    },
  },
  {
    customer: 'buyer',
    service: 'DELIVERY',
    status: 'RELEASED',
    car: 'NK16 PYW, MINI, Hatch, 2016',
    from: 'NE1 4ST',
    to: 'HG1 2AE',
    age: 40,
    offers: [[1, 130, 'We are in Newcastle every Monday and can bring it back with us.']],
  },
  {
    customer: 'buyer',
    service: 'INSPECTION',
    status: 'RELEASED',
    car: 'DG18 RRO, Peugeot, 3008, 2018',
    from: 'CH1 2HJ',
    age: 95,
    offers: [[0, 139, 'Full inspection with road test.']],
    more: {
      inspectionOutcome: 'FAULTS_FOUND',
      inspectionSummary:
        'Oil leak at the timing cover, and both front lower arms are worn. I would not buy it at this price.',
      review: {
        rating: 5,
        comment: 'Saved me from an expensive mistake. Clear photos and a call to explain them.',
        createdAt: daysAgo(90),
      },
    },
  },
  {
    customer: 'buyer',
    service: 'DELIVERY',
    status: 'CANCELLED',
    car: 'SV15 KDL, Honda, Jazz, 2015',
    from: 'EH3 9DR',
    to: 'HG1 2AE',
    age: 130,
  },
  {
    customer: 'dealer',
    service: 'DELIVERY',
    status: 'PAID',
    car: 'EX70 HBU, Toyota, Corolla, 2020',
    from: 'CM1 1GH',
    to: 'LS4 2AZ',
    details: 'Auction purchase. The seller will hand over both keys and the V5C.',
    age: 1.5,
    wanted: 2,
    offers: [[0, 260, 'Two cars on one trailer, so the price is shared with another job.']],
  },
  {
    customer: 'dealer',
    service: 'DELIVERY',
    status: 'DISPUTED',
    car: 'WR66 TZE, Ford, Ranger, 2016',
    from: 'EX1 1JN',
    to: 'LS4 2AZ',
    age: 6,
    wanted: 1,
    offers: [[0, 340, 'Covered transport, insured to £60,000.']],
    more: {
      frozenStatus: 'PAID',
      changeRequest: {
        kind: 'RESCHEDULE',
        reason: 'The M5 is closed for bridge works on the agreed day. Could we come two days later?',
        requestedFor: daysAhead(3),
        resolved: false,
        requestedByRole: 'provider',
      },
    },
  },
  {
    customer: 'seller',
    service: 'DELIVERY',
    status: 'RELEASED',
    car: 'SP67 UNB, Seat, Leon, 2017',
    from: 'FK8 2ET',
    to: 'CA1 1RS',
    age: 22,
    offers: [[0, 120, 'Tomorrow afternoon is possible.']],
  },
  {
    customer: 'seller',
    service: 'DELIVERY',
    status: 'EXPIRED',
    car: 'SH13 WPA, Vauxhall, Corsa, 2013',
    from: 'FK8 2ET',
    to: 'KW15 1DH',
    age: 70,
  },
  {
    customer: 2,
    service: 'DELIVERY',
    status: 'OPEN',
    car: 'LJ22 XCM, Tesla, Model 3, 2022',
    from: 'LS11 5QG',
    to: 'B1 1BB',
    details: 'About 70% charged. The charging cable is in the front boot.',
    age: 0.3,
    wanted: 4,
    offers: [[2, 205, 'Monday morning, on a beaver-tail transporter.']],
  },
  {
    customer: 5,
    service: 'DELIVERY',
    status: 'OPEN',
    car: 'KP12 RJF, Land Rover, Defender 90, 2012',
    from: 'HG4 1QT',
    to: 'LA9 4QT',
    details: 'Does not start, but rolls and steers. Narrow lane, so please no large lorry.',
    age: 0.6,
    more: { isRecovery: true },
  },
  {
    customer: 9,
    service: 'INSPECTION',
    status: 'OPEN',
    car: 'FE19 BNV, BMW, 320d Touring, 2019',
    from: 'B3 3PU',
    details: 'Engine and gearbox above all, it has done 96,000 miles.',
    age: 0.9,
    wanted: 5,
  },
  {
    customer: 14,
    service: 'DELIVERY',
    status: 'OPEN',
    car: 'GU71 AOH, Hyundai, Ioniq 5, 2021',
    from: 'BN1 1EE',
    to: 'M2 5DB',
    age: 1.1,
  },
  {
    customer: 20,
    service: 'DELIVERY',
    status: 'RELEASED',
    car: 'YH18 EJK, Nissan, Qashqai, 2018',
    from: 'YO1 7HH',
    to: 'WF1 2QW',
    age: 16,
    offers: [[1, 75, 'Local run, any afternoon this week.']],
  },
  {
    customer: 11,
    service: 'DELIVERY',
    status: 'PAID',
    car: 'YB20 GTU, Renault, Captur, 2020',
    from: 'BD1 1HU',
    to: 'LE1 5YA',
    age: 1,
    wanted: 2,
    offers: [[1, 140, 'Driven on trade plates.']],
  },
];

function vehicleOf(random: Random, car: string): ServiceJob['vehicles'][number] {
  const [registration = '', make, model, year] = car.split(', ');
  return { id: random.id(), registration: registration.replace(' ', ''), make, model, year: Number(year) };
}

/** How far a job has come by the time it reaches each stage. */
const road: JobStatus[] = ['OPEN', 'ACCEPTED', 'PAID', 'IN_PROGRESS', 'COMPLETED', 'RELEASED'];

/** Times and payment of a job whose first offer was accepted. */
function progressOf(plan: Plan, [accepted]: ServiceQuote[]): Partial<ServiceJob> {
  const stage = road.indexOf(plan.more?.frozenStatus ?? plan.status);
  if (!accepted || stage < 1) return {};
  const at = (step: number) => (stage >= step ? daysAgo((plan.age * (6 - step)) / 6) : null);
  accepted.status = 'ACCEPTED';
  return {
    acceptedQuoteId: accepted.id,
    providerId: accepted.providerId,
    agreedAmountPence: accepted.amountPence,
    acceptedAt: at(1),
    startedAt: at(3),
    completedAt: plan.status === 'COMPLETED' ? daysAgo(6 * HOUR) : at(4),
    confirmedAt: at(5),
    payment: {
      status: stage === 5 ? 'RELEASED' : stage >= 2 ? 'PAID' : 'PENDING',
      ...shares(accepted.amountPence),
      paidAt: at(2),
      releasedAt: at(5),
    },
  };
}

/** Service jobs in every stage. */
export function sampleServiceJobs(world: World): ServiceJob[] {
  const random = randomFrom(47);
  const owners = [...providersIn(world).keys()];
  // The provider who has yet to sign takes no part.
  const providers = [owners[0], owners[1], owners[3], owners[4]];
  const { people } = tradersIn(world);
  return plans.map((plan) => {
    const { customer, service, status, car, from, to, details, age, wanted, offers = [], more } = plan;
    const vehicle = vehicleOf(random, car);
    const name = `${vehicle.make} ${vehicle.model}`;
    const quotes = offers.map(
      ([provider, pounds, message]): ServiceQuote => ({
        id: random.id(),
        providerId: providers[provider] ?? '',
        status: status === 'OPEN' ? 'ACTIVE' : 'DECLINED',
        amountPence: pounds * 100,
        message,
        validUntil: daysAhead(14 - Math.min(age, 10)),
      }),
    );
    const createdAt = daysAgo(age);
    return newServiceJob({
      id: random.id(),
      customerId:
        typeof customer === 'number'
          ? (people[customer]?.id ?? '')
          : accountByEmail(world, `${customer}@velostra.test`).id,
      serviceType: service,
      status,
      title:
        service === 'DELIVERY'
          ? `${more?.isRecovery ? 'Recovery' : 'Delivery'}: ${name} — ${from} to ${to}`
          : `Pre-purchase inspection: ${name}`,
      description: details ?? null,
      requestedFor: wanted ? daysAhead(wanted) : null,
      ...(service === 'DELIVERY'
        ? { pickupPostcode: from, deliveryPostcode: to }
        : { servicePostcode: from }),
      vehicles: [vehicle],
      quotes,
      createdAt,
      updatedAt: daysAgo(age / 6),
      ...progressOf(plan, quotes),
      ...more,
    });
  });
}
