/*
 * Expands two text tables into job plans: finished deliveries for one customer, and open jobs for
 * many. A row's position in its table decides what the columns leave out, such as the provider and
 * rating, or the customer and service. Ages and provider numbers stay unresolved in a plan until
 * the jobs are seeded, but review dates are computed when this module loads.
 */
import { daysAgo } from '../kit/time';
import type { ServiceJobType } from './providers';
import type { JobStatus, ServiceJob } from './records';

/**
 * The provider is a position in the `providers` list of `seedServiceJobs`, not an id. Pounds are
 * multiplied by 100 there.
 */
export type QuotePlan = [provider: number, pounds: number, message: string];

export type JobPlan = {
  /**
   * A word is the first part of an account's email address. A number picks one of the sample
   * traders and wraps round at the end of their list.
   */
  customer: 'buyer' | 'dealer' | 'seller' | number;
  service: ServiceJobType;
  status: JobStatus;
  /** Registration, make, model and year. Semicolons separate several vehicles. */
  car: string;
  listingId?: string;
  /** Postcodes of the vehicle and of its destination. */
  from: string;
  to?: string;
  details?: string;
  /**
   * Fractions are allowed: 0.05 is 72 minutes ago.
   */
  daysSinceRequest: number;
  /** As soon as possible if not set. */
  daysUntilWanted?: number;
  /** The accepted quote, if there is one, comes first. */
  quotePlans?: QuotePlan[];
  /**
   * A refund equal to the accepted quote marks the payment as REFUNDED; a smaller one leaves its
   * status alone.
   */
  refundPence?: number;
  /**
   * Applied last when the job is built, so these values replace computed ones.
   */
  jobValues?: Partial<ServiceJob>;
};

const home = 'HG1 2AE';

/** The buyer's earlier deliveries: vehicle, postcode, days since the request, price in pounds. */
const pastOfBuyer = `
WN64 RKS, Fiat, 500, 2014 | TA1 1JR | 210 | 165
FY13 MLO, Ford, Fiesta, 2013 | DE1 1BT | 265 | 95
PJ15 VWA, Dacia, Duster, 2015 | PR1 2HE | 301 | 110
RV14 DCK, Toyota, Yaris, 2014 | RG1 1AZ | 377 | 175
BT12 NUA, Volkswagen, Polo, 2012 | B3 3PU | 402 | 125
YT63 EFB, Nissan, Note, 2013 | S1 2HE | 466 | 70
MA11 JKO, Mazda, MX-5, 2011 | M2 5DB | 520 | 85
NG10 TTV, Renault, Clio, 2010 | NE1 4ST | 583 | 105
EU61 CZY, Citroen, C3, 2011 | CO1 1JN | 640 | 190
AP09 BNM, Skoda, Fabia, 2009 | NR1 3JU | 698 | 180
`;

/** Open jobs all over the country: vehicle, from, to, days since the request. */
const openJobs = `
WF18 OAK, Ford, Transit Custom, 2018 | WF1 2QW | L1 8JQ | 0.05
KV69 TRN, Kia, Sportage, 2019 | NN1 1SP | B15 2TT | 0.12
SD20 LLB, Seat, Ibiza, 2020 | AB10 1AB | EH3 9DR | 0.2
HX17 PWE, Honda, Civic, 2017 | SO14 7LY | OX1 1BX | 0.35
LR21 GHA, Audi, A3, 2021 | E14 5AB | CB2 1TN | 0.45
CP16 YUN, Peugeot, 208, 2016 | CF10 1EP | BS1 4DJ | 0.55
DA68 MVI, Mercedes-Benz, Sprinter, 2018 | CH1 2HJ | ST1 1LZ | 0.7
NX22 KOP, MG, ZS EV, 2022 | DH1 3NJ | LS1 1UR | 0.8
OU14 BFT, BMW, X1, 2014 | OX1 1BX | GL1 2NE | 0.95
GJ19 RSE, Vauxhall, Astra, 2019 | BN1 1EE | PO1 2AL | 1.3
YD66 ACH, Jaguar, XE, 2016 | YO1 7HH | NG1 2DT | 1.5
VX15 ILM, Volvo, XC60, 2015 | WR1 2JN | SY1 1LH | 1.7
EO70 WDY, Ford, Puma, 2020 | CM1 1GH | IP1 1DH | 1.9
FH17 TCK, Mazda, CX-5, 2017 | LN1 3AA | HU1 2AA | 2.2
PK13 LUS, Land Rover, Freelander, 2013 | LA1 1PN | CA1 1RS | 2.6
BV21 EOM, Tesla, Model Y, 2021 | CV1 5RR | MK9 2EA | 2.9
`;

/**
 * Columns must be separated by exactly ' | '. The cast isn't checked, so a row needs all four.
 */
const parseRows = (table: string) =>
  table
    .trim()
    .split('\n')
    .map((row) => row.split(' | ') as [string, string, string, string]);

/**
 * The second past row (index 1) gives provider 1 and rating 4. The fifth open row (index 4) gives
 * customer 25, an inspection, wanted in 7 days.
 */
export const jobPlansFromTables: JobPlan[] = [
  ...parseRows(pastOfBuyer).map(
    ([car, from, age, pounds], index): JobPlan => ({
      customer: 'buyer',
      service: 'DELIVERY',
      status: 'RELEASED',
      car,
      from,
      to: home,
      daysSinceRequest: Number(age),
      quotePlans: [[index % 4, Number(pounds), 'Driven on trade plates, fuel included.']],
      jobValues: { review: { rating: 5 - (index % 2), comment: null, createdAt: daysAgo(Number(age) - 4) } },
    }),
  ),
  ...parseRows(openJobs).map(
    ([car, from, to, age], index): JobPlan => ({
      customer: 21 + index,
      service: index % 5 === 4 ? 'INSPECTION' : 'DELIVERY',
      status: 'OPEN',
      car,
      from,
      to,
      daysSinceRequest: Number(age),
      daysUntilWanted: index % 3 === 0 ? undefined : 3 + index,
    }),
  ),
];
