/*
 * Turns job plans into stored service jobs with vehicles, quotes, payment and review. The plans
 * come from the list here, from an auction purchase found in the state, and from the tables in the
 * plans module. For each plan, `seedServiceJobs` builds the vehicles and quotes, lets
 * `getJobProgress` derive the accepted quote, stage times and payment from the status, and then
 * applies the plan's own overrides. Accounts, traders, providers and auctions are read from the
 * state, so they have to be there before the jobs are seeded.
 */
import { randomUUID } from 'node:crypto';
import { accountByEmail } from '../accounts/records';
import { tradersIn } from '../accounts/sampleTraders';
import { auctionsIn, listingOf } from '../auctions/records';
import { createSeededRandom, type Random } from '../kit/random';
import type { ServerState } from '../kit/serverState';
import { daysAgo, daysAhead } from '../kit/time';
import { reviewsIn } from '../sellers/reviews';
import { providersIn } from './providers';
import {
  type JobStatus,
  jobsIn,
  newServiceJob,
  type ServiceJob,
  type ServiceQuote,
  splitPayment,
} from './records';
import { type JobPlan, jobPlansFromTables } from './sampleJobPlans';

/**
 * `daysAgo` counts in days, so 0.2 * HOUR is 12 minutes ago.
 */
const HOUR = 1 / 24;

// Provider numbers in `quotePlans`: 0 Okafor Vehicle Logistics, 1 Aireside, 2 Trent Vans, 3 Gower Garage
const plans: JobPlan[] = [
  {
    customer: 'buyer',
    service: 'DELIVERY',
    status: 'OPEN',
    car: 'AK19 VTD, Volkswagen, Golf, 2019',
    from: 'CB2 1TN',
    to: 'HG1 2AE',
    details: 'The car runs and has a full tank. The seller is at home from 4pm on weekdays.',
    daysSinceRequest: 1.2,
    daysUntilWanted: 6,
    quotePlans: [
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
    daysSinceRequest: 0.1,
  },
  {
    customer: 'buyer',
    service: 'INSPECTION',
    status: 'ACCEPTED',
    car: 'MF20 ZKO, Kia, Niro, 2020',
    from: 'M2 5DB',
    daysSinceRequest: 2,
    daysUntilWanted: 3,
    quotePlans: [[0, 149, '120 point inspection with battery check. The report arrives the same evening.']],
    jobValues: { acceptedAt: daysAgo(0.2 * HOUR) },
  },
  {
    customer: 'buyer',
    service: 'DELIVERY',
    status: 'IN_PROGRESS',
    car: 'BD17 OXA, Volvo, V60, 2017',
    from: 'B15 2TT',
    to: 'HG1 2AE',
    daysSinceRequest: 4,
    quotePlans: [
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
    daysSinceRequest: 5,
    quotePlans: [[0, 139, 'Full inspection with road test and paint readings.']],
    jobValues: {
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
    daysSinceRequest: 40,
    quotePlans: [[1, 130, 'We are in Newcastle every Monday and can bring it back with us.']],
  },
  {
    customer: 'buyer',
    service: 'INSPECTION',
    status: 'RELEASED',
    car: 'DG18 RRO, Peugeot, 3008, 2018',
    from: 'CH1 2HJ',
    daysSinceRequest: 95,
    quotePlans: [[0, 139, 'Full inspection with road test.']],
    jobValues: {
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
    status: 'OPEN',
    car: 'OV19 HGT, Audi, A1, 2019; WK18 PLD, Suzuki, Swift, 2018; FN17 EYR, Hyundai, i10, 2017',
    from: 'PO1 2AL',
    to: 'HG1 2AE',
    details: 'All three stand in the same yard. The Suzuki has a flat battery.',
    daysSinceRequest: 0.4,
    daysUntilWanted: 9,
    quotePlans: [[0, 690, 'All three on one transporter.']],
  },
  {
    customer: 'buyer',
    service: 'DELIVERY',
    status: 'RELEASED',
    car: 'LX19 ZRB, Lexus, UX, 2019',
    from: 'E14 5AB',
    to: 'HG1 2AE',
    daysSinceRequest: 62,
    quotePlans: [[0, 230, 'Covered trailer, on the day you choose.']],
    refundPence: 4600,
    jobValues: {
      changeRequest: {
        kind: 'OTHER',
        reason: 'The car came a day later than agreed.',
        requestedFor: null,
        resolved: true,
        requestedByRole: 'customer',
      },
    },
  },
  {
    customer: 'buyer',
    service: 'INSPECTION',
    status: 'CANCELLED',
    car: 'GF16 WNU, Nissan, Juke, 2016',
    from: 'DE1 1BT',
    daysSinceRequest: 78,
    quotePlans: [[0, 129, 'Full inspection with road test.']],
    refundPence: 12_900,
    jobValues: {
      changeRequest: {
        kind: 'CANCEL',
        reason: 'The seller has sold the car to somebody else.',
        requestedFor: null,
        resolved: true,
        requestedByRole: 'customer',
      },
    },
  },
  {
    customer: 7,
    service: 'INSPECTION',
    status: 'IN_PROGRESS',
    car: 'RK20 DVS, Skoda, Superb, 2020',
    from: 'CV1 5RR',
    details: 'The seller lets you use his lift. Please check the timing belt date.',
    daysSinceRequest: 1,
    quotePlans: [[0, 155, 'With lift, road test and a call afterwards.']],
  },
  {
    customer: 'buyer',
    service: 'DELIVERY',
    status: 'CANCELLED',
    car: 'SV15 KDL, Honda, Jazz, 2015',
    from: 'EH3 9DR',
    to: 'HG1 2AE',
    daysSinceRequest: 130,
  },
  {
    customer: 'dealer',
    service: 'DELIVERY',
    status: 'PAID',
    car: 'EX70 HBU, Toyota, Corolla, 2020',
    from: 'CM1 1GH',
    to: 'LS4 2AZ',
    details: 'Auction purchase. The seller will hand over both keys and the V5C.',
    daysSinceRequest: 1.5,
    daysUntilWanted: 2,
    quotePlans: [[0, 260, 'Two cars on one trailer, so the price is shared with another job.']],
  },
  {
    customer: 'dealer',
    service: 'DELIVERY',
    status: 'DISPUTED',
    car: 'WR66 TZE, Ford, Ranger, 2016',
    from: 'EX1 1JN',
    to: 'LS4 2AZ',
    daysSinceRequest: 6,
    daysUntilWanted: 1,
    quotePlans: [[0, 340, 'Covered transport, insured to £60,000.']],
    jobValues: {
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
    daysSinceRequest: 22,
    quotePlans: [[0, 120, 'Tomorrow afternoon is possible.']],
  },
  {
    customer: 'seller',
    service: 'DELIVERY',
    status: 'EXPIRED',
    car: 'SH13 WPA, Vauxhall, Corsa, 2013',
    from: 'FK8 2ET',
    to: 'KW15 1DH',
    daysSinceRequest: 70,
  },
  {
    customer: 2,
    service: 'DELIVERY',
    status: 'OPEN',
    car: 'LJ22 XCM, Tesla, Model 3, 2022',
    from: 'LS11 5QG',
    to: 'B1 1BB',
    details: 'About 70% charged. The charging cable is in the front boot.',
    daysSinceRequest: 0.3,
    daysUntilWanted: 4,
    quotePlans: [[2, 205, 'Monday morning, on a beaver-tail transporter.']],
  },
  {
    customer: 5,
    service: 'DELIVERY',
    status: 'OPEN',
    car: 'KP12 RJF, Land Rover, Defender 90, 2012',
    from: 'HG4 1QT',
    to: 'LA9 4QT',
    details: 'Does not start, but rolls and steers. Narrow lane, so please no large lorry.',
    daysSinceRequest: 0.6,
    jobValues: { isRecovery: true },
  },
  {
    customer: 9,
    service: 'INSPECTION',
    status: 'OPEN',
    car: 'FE19 BNV, BMW, 320d Touring, 2019',
    from: 'B3 3PU',
    details: 'Engine and gearbox above all, it has done 96,000 miles.',
    daysSinceRequest: 0.9,
    daysUntilWanted: 5,
  },
  {
    customer: 14,
    service: 'DELIVERY',
    status: 'OPEN',
    car: 'GU71 AOH, Hyundai, Ioniq 5, 2021',
    from: 'BN1 1EE',
    to: 'M2 5DB',
    daysSinceRequest: 1.1,
  },
  {
    customer: 20,
    service: 'DELIVERY',
    status: 'RELEASED',
    car: 'YH18 EJK, Nissan, Qashqai, 2018',
    from: 'YO1 7HH',
    to: 'WF1 2QW',
    daysSinceRequest: 16,
    quotePlans: [[1, 75, 'Local run, any afternoon this week.']],
  },
  {
    customer: 11,
    service: 'DELIVERY',
    status: 'PAID',
    car: 'YB20 GTU, Renault, Captur, 2020',
    from: 'BD1 1HU',
    to: 'LE1 5YA',
    daysSinceRequest: 1,
    daysUntilWanted: 2,
    quotePlans: [[1, 140, 'Driven on trade plates.']],
  },
];

/**
 * Splits the plan's `car` text on '; ' into vehicles and each vehicle on ', ' into its four
 * fields, so those separators must be exact. 'AK19 VTD, Volkswagen, Golf, 2019' becomes
 * registration AK19VTD with the number 2019 as its year. If the plan has a listing id, each of its
 * vehicles gets it; otherwise the key is left out altogether.
 */
const vehiclesOf = (random: Random, { car, listingId }: JobPlan): ServiceJob['vehicles'] =>
  car.split('; ').map((one) => {
    // The default keeps `registration` a string, which the `replace` below needs. That call
    // removes only the first space, enough for plates written in two groups.
    const [registration = '', make, model, year] = one.split(', ');
    return {
      id: random.id(),
      ...(listingId && { listingId }),
      registration: registration.replace(' ', ''),
      make,
      model,
      year: Number(year),
    };
  });

/** The stages from the request to the payout, in order. */
const jobStages: JobStatus[] = ['OPEN', 'ACCEPTED', 'PAID', 'IN_PROGRESS', 'COMPLETED', 'RELEASED'];

/**
 * The stage is an index into `jobStages`: 1 gives PENDING, 2 to 4 give PAID, and 5 gives RELEASED.
 */
const statusOfPayment = (stage: number) => (stage === 5 ? 'RELEASED' : stage >= 2 ? 'PAID' : 'PENDING');

/** Returns the fields that depend on the job's stage. From the ACCEPTED stage, accepts the first quote. */
function getJobProgress(plan: JobPlan, [accepted]: ServiceQuote[]): Partial<ServiceJob> {
  // A cancelled job with a quote was paid for before it was cancelled.
  const stage =
    plan.status === 'CANCELLED' ? 2 : jobStages.indexOf(plan.jobValues?.frozenStatus ?? plan.status);
  // OPEN has index 0, and a status outside `jobStages`, such as EXPIRED, gives -1. Both end here,
  // as does a job without quotes, so no provider or payment is set. A DISPUTED plan gets past this
  // only through its `frozenStatus`: PAID there gives stage 2.
  if (!accepted || stage < 1) return {};
  // Spreads the stages evenly between the request and now, and returns null for a stage not
  // reached. For the disputed job, requested 6 days ago and frozen at stage 2, acceptance was 5
  // days ago and payment 4 days ago, while the start is null.
  const getStageTime = (step: number) =>
    stage >= step ? daysAgo((plan.daysSinceRequest * (6 - step)) / 6) : null;
  // This changes the quote object that is also in the job's `quotes`, so the job shows it as
  // accepted. The other quotes keep the DECLINED status they were created with.
  accepted.status = 'ACCEPTED';
  // The refund is compared with the full price in pence. The cancelled inspection at £129 refunds
  // 12,900 and becomes REFUNDED; the delivery at £230 refunds 4,600 of 23,000 and stays RELEASED.
  // A COMPLETED job always finished six hours ago, however old its request is, unless `jobValues`
  // says otherwise.
  return {
    acceptedQuoteId: accepted.id,
    providerId: accepted.providerId,
    agreedAmountPence: accepted.amountPence,
    acceptedAt: getStageTime(1),
    startedAt: getStageTime(3),
    completedAt: plan.status === 'COMPLETED' ? daysAgo(6 * HOUR) : getStageTime(4),
    confirmedAt: getStageTime(5),
    payment: {
      status: plan.refundPence === accepted.amountPence ? 'REFUNDED' : statusOfPayment(stage),
      ...splitPayment(accepted.amountPence, plan.refundPence),
      ...(plan.refundPence && { stripeRefundStatus: 'succeeded' }),
      paidAt: getStageTime(2),
      releasedAt: getStageTime(5),
    },
  };
}

/** An inspection that lets the sample dealership refuse a vehicle it has won at auction. */
function planOfFaultyPurchase(state: ServerState): JobPlan[] {
  // The dealer's account must already exist, because its id is read without a check.
  const dealerId = accountByEmail(state, 'dealer@velostra.test').id;
  // Takes the first auction the dealer has won and paid the buyer fee for, with neither a refusal
  // nor a handover recorded yet.
  const auction = [...auctionsIn(state).values()].find(
    ({ winnerId, buyerFeePaid, buyerRefusedAt, handoverSubmittedAt }) =>
      winnerId === dealerId && buyerFeePaid && !buyerRefusedAt && !handoverSubmittedAt,
  );
  // Without such an auction the list is empty, and seeding goes on with the other plans.
  if (!auction) return [];
  const { id: listingId, vrm, make, model, year, postcode: from } = listingOf(state, auction);
  // Joins the listing's fields in the same format as the handwritten plans, so that `vehiclesOf`
  // can split them again. `listingId` ties the vehicle to the listing, and `sourceAuctionId` ties
  // the job to the auction.
  return [
    {
      customer: 'dealer',
      service: 'INSPECTION',
      status: 'COMPLETED',
      car: [vrm, make, model, year].join(', '),
      listingId,
      from,
      daysSinceRequest: 2,
      quotePlans: [[0, 145, 'On site within a day, with photos of every finding.']],
      jobValues: {
        sourceAuctionId: auction.id,
        inspectionOutcome: 'FAULTS_FOUND',
        inspectionSummary:
          'Coolant in the oil, and the gearbox slips from second to third. The advert mentions neither.',
      },
    },
  ];
}

/**
 * Adds one job to the state for each plan. Names and numbers in the plans are resolved here:
 * customers to account ids, provider numbers to owner ids, and day counts to dates.
 */
export function seedServiceJobs(state: ServerState): void {
  // One seeded generator supplies the ids of vehicles, quotes and jobs, in that order for each
  // plan. Adding, removing or moving a plan, vehicle or quote therefore changes the ids drawn
  // after it.
  const random = createSeededRandom(47);
  // The positions picked below depend on the order in which the providers were added. Inserting
  // one earlier in that order would give the sample quotes to different providers.
  const owners = [...providersIn(state).keys()];
  // Leaves out the accounts `unsigned` and `rival`, which can't take jobs.
  const providers = [owners[0], owners[1], owners[3], owners[4]];
  const { people } = tradersIn(state);
  // The auction plan comes before the table plans, so whether a matching auction exists also
  // affects the ids of the table jobs.
  for (const plan of [...plans, ...planOfFaultyPurchase(state), ...jobPlansFromTables]) {
    const {
      customer,
      service,
      status,
      from,
      to,
      details,
      daysSinceRequest,
      daysUntilWanted,
      quotePlans: plannedQuotes = [],
      jobValues,
    } = plan;
    const vehicles = vehiclesOf(random, plan);
    const [vehicle] = vehicles;
    // Three cars give '3 vehicles' in the title; a single car gives its make and model, such as
    // 'Volkswagen Golf'.
    const name = vehicles.length > 1 ? `${vehicles.length} vehicles` : `${vehicle?.make} ${vehicle?.model}`;
    // Quotes on an open job are ACTIVE. On any other job they all start as DECLINED, and
    // `getJobProgress` then accepts the first where the stage calls for it. Validity shrinks with
    // the age of the request but stops at 4 days ahead: a request 1.2 days old gives 12.8 days,
    // one 40 days old gives 4. A price of 245 pounds is stored as 24,500 pence.
    const quotes = plannedQuotes.map(
      ([provider, pounds, message]): ServiceQuote => ({
        id: random.id(),
        providerId: providers[provider] ?? '',
        status: status === 'OPEN' ? 'ACTIVE' : 'DECLINED',
        amountPence: pounds * 100,
        message,
        validUntil: daysAhead(14 - Math.min(daysSinceRequest, 10)),
      }),
    );
    const createdAt = daysAgo(daysSinceRequest);
    // The order of the spreads matters. `getJobProgress` fills in what follows from the status,
    // and `jobValues` comes last so that a plan can override it: the ACCEPTED inspection,
    // requested 2 days ago, would have been accepted about 1.7 days ago, but its plan sets 12
    // minutes. `updatedAt`, a sixth of the request's age, is the same moment as step 5 in
    // `getStageTime`. An inspection uses only `from`, so a `to` in its plan has no effect.
    const job = newServiceJob({
      id: random.id(),
      customerId:
        typeof customer === 'number'
          ? (people[customer % people.length]?.id ?? '')
          : accountByEmail(state, `${customer}@velostra.test`).id,
      serviceType: service,
      status,
      title:
        service === 'DELIVERY'
          ? `${jobValues?.isRecovery ? 'Recovery' : 'Delivery'}: ${name} — ${from} to ${to}`
          : `Pre-purchase inspection: ${name}`,
      description: details ?? null,
      requestedFor: daysUntilWanted ? daysAhead(daysUntilWanted) : null,
      ...(service === 'DELIVERY'
        ? { pickupPostcode: from, deliveryPostcode: to }
        : { servicePostcode: from }),
      vehicles,
      quotes,
      createdAt,
      updatedAt: daysAgo(daysSinceRequest / 6),
      ...getJobProgress(plan, quotes),
      ...jobValues,
    });
    jobsIn(state).set(job.id, job);
    // The job's own id is stored as the review's `listingId`. `providerId` comes from the accepted
    // quote, so a job without one adds no review here.
    const { id: listingId, accountId: reviewerId, providerId: targetId, review } = job;
    // Ratings without a comment would fill the providers' pages with empty reviews.
    if (review?.comment && targetId) {
      // The review's rating, comment and date are copied from the job. Its id comes from
      // `randomUUID`, not from the seeded generator, so it differs on each run.
      reviewsIn(state).push({ id: randomUUID(), reviewerId, targetId, listingId, ...review });
    }
  }
}
