import { randomUUID } from 'node:crypto';
import type { DealerProfile, Dealership } from '../dealerships/records';
import { daysAgo } from '../kit/time';
import { keeps } from '../kit/world';
import { hashPassword } from '../signIn/passwords';
import type { Login } from '../signIn/records';
import type { Account, Role } from './records';

export const samplePassword = 'velostra';

type Sample = Partial<Account> & { email: string; goodFor: string; confirmed?: false };

/** One account for each kind of user. `npm start` prints this list. */
export const sampleAccounts = [
  {
    email: 'buyer@velostra.test',
    goodFor: 'searching, saving and buying vehicles',
    firstName: 'Hannah',
    lastName: 'Whitmore',
    phone: '07700 900214',
    location: 'Harrogate',
    postcode: 'HG1 2AE',
  },
  {
    email: 'seller@velostra.test',
    goodFor: 'selling privately: listings, auctions, offers and payouts',
    role: 'SELLER',
    firstName: 'Callum',
    lastName: 'Fraser',
    phone: '07700 900381',
    location: 'Stirling',
    postcode: 'FK8 2ET',
    address: '14 Allan Park, Stirling FK8 2QG',
    addressVerifiedAt: daysAgo(120),
    payouts: { accountId: 'acct_sample_fraser', payoutsEnabled: true, onboardingComplete: true },
    payoutPreference: 'STRIPE',
  },
  {
    email: 'dealer@velostra.test',
    goodFor: 'a verified dealership: stock, bidding, customers, team',
    role: 'DEALER',
    firstName: 'Priya',
    lastName: 'Nair',
    phone: '07700 900527',
    location: 'Leeds',
    postcode: 'LS1 1UR',
    address: '3 Park Row, Leeds LS1 5HD',
    addressVerifiedAt: daysAgo(400),
    payouts: { accountId: 'acct_sample_nair', payoutsEnabled: true, onboardingComplete: true },
    payoutPreference: 'STRIPE',
  },
  {
    email: 'staff@velostra.test',
    goodFor: "that dealership's sales agent, with few permissions",
    role: 'DEALER',
    firstName: 'Tom',
    lastName: 'Ackroyd',
    phone: '07700 900648',
    location: 'Wakefield',
    postcode: 'WF1 2QW',
  },
  {
    email: 'newdealer@velostra.test',
    goodFor: 'a dealership that has yet to be verified',
    role: 'DEALER',
    firstName: 'Owen',
    lastName: 'Pritchard',
    phone: '07700 900702',
    location: 'Swansea',
    postcode: 'SA1 3SN',
  },
  {
    email: 'provider@velostra.test',
    goodFor: 'delivery and inspection jobs',
    role: 'CONTRACTOR',
    firstName: 'Grace',
    lastName: 'Okafor',
    phone: '07700 900815',
    location: 'Birmingham',
    postcode: 'B1 1BB',
    address: '27 Newhall Street, Birmingham B3 3PU',
    addressVerifiedAt: daysAgo(210),
    payouts: { accountId: 'acct_sample_okafor', payoutsEnabled: true, onboardingComplete: true },
    payoutPreference: 'STRIPE',
  },
  {
    email: 'unsigned@velostra.test',
    goodFor: 'a provider who has yet to sign the partner agreement',
    role: 'CONTRACTOR',
    firstName: 'Marcus',
    lastName: 'Bell',
    phone: '07700 900876',
    location: 'Exeter',
    postcode: 'EX1 1JN',
  },
  {
    email: 'finance@velostra.test',
    goodFor: 'finance enquiries and quotes',
    role: 'FINANCE_PARTNER',
    firstName: 'Eleanor',
    lastName: 'Marsh',
    phone: '07700 900119',
    location: 'Manchester',
    postcode: 'M2 5DB',
  },
  {
    email: 'insurance@velostra.test',
    goodFor: 'insurance requests and quotes',
    role: 'INSURANCE_PARTNER',
    firstName: 'Rhys',
    lastName: 'Llewellyn',
    phone: '07700 900163',
    location: 'Cardiff',
    postcode: 'CF10 4UW',
  },
  {
    email: 'admin@velostra.test',
    goodFor: 'the admin console',
    role: 'ADMIN',
    firstName: 'Fiona',
    lastName: 'Galbraith',
    phone: '07700 900950',
    location: 'London',
    postcode: 'EC1A 1BB',
  },
  {
    email: 'incomplete@velostra.test',
    goodFor: 'onboarding: no phone, town or postcode yet',
    firstName: 'Jack',
    lastName: 'Hollis',
  },
  {
    email: 'unconfirmed@velostra.test',
    goodFor: 'an e-mail address that awaits confirmation',
    confirmed: false,
    firstName: 'Aisha',
    lastName: 'Rahman',
  },
  {
    email: 'rival@velostra.test',
    goodFor: 'a second verified dealership, to bid against the first',
    role: 'DEALER',
    firstName: 'Leila',
    lastName: 'Haddad',
    phone: '07700 900433',
    location: 'Sheffield',
    postcode: 'S1 2HE',
    address: '40 Division Street, Sheffield S1 4GF',
    addressVerifiedAt: daysAgo(50),
    payouts: { accountId: 'acct_sample_haddad', payoutsEnabled: true, onboardingComplete: true },
    payoutPreference: 'STRIPE',
  },
] as const satisfies Sample[];

export type SampleEmail = (typeof sampleAccounts)[number]['email'];
export const roleOf = (sample: Sample): Role => sample.role ?? 'BUYER';

type Person = {
  login: Login;
  account: Partial<Account> & Pick<Account, 'id' | 'email'>;
  dealership?: { profile: Partial<DealerProfile>; staff?: Dealership['staff'] };
};

/** The sample people, with new ids at each start. */
export const people = keeps((): Person[] => {
  const passwordHash = hashPassword(samplePassword);
  const made = sampleAccounts.map(({ goodFor, ...given }: Sample, index): Person => {
    const { confirmed = true, ...profile } = given;
    const id = randomUUID();
    const createdAt = daysAgo(600 - index * 45);
    const metadata = {
      first_name: given.firstName,
      last_name: given.lastName,
      role: roleOf(given as Sample),
    };
    const login: Login = {
      id,
      email: given.email,
      passwordHash,
      emailConfirmedAt: confirmed ? createdAt : null,
      provider: 'email',
      metadata,
      createdAt,
      lastSignInAt: null,
    };
    return { login, account: { ...profile, id, createdAt } };
  });
  const person = (email: SampleEmail) => made.find(({ login }) => login.email === email) as Person;

  const dealer = person('dealer@velostra.test');
  dealer.dealership = {
    staff: [{ id: randomUUID(), userId: person('staff@velostra.test').login.id, role: 'SALES_AGENT' }],
    profile: {
      companyName: 'Aireside Motor Company Ltd',
      vatNumber: 'GB 284 6071 35',
      registrationNumber: '09418263',
      businessAddress: 'Unit 6, Kirkstall Road Business Park, Leeds LS4 2AZ',
      phone: '+44 113 496 0182',
      website: 'https://aireside-motors.example',
      description:
        'A family-run dealership beside the River Aire. Every car is inspected by our own workshop, comes with a fresh MOT and is ready to drive away the same day.',
      openingHours: {
        monday: '08:30–18:00',
        tuesday: '08:30–18:00',
        wednesday: '08:30–18:00',
        thursday: '08:30–19:30',
        friday: '08:30–18:00',
        saturday: '09:00–17:00',
        sunday: 'Closed',
      },
      warrantyDetails: 'Six months on engine, gearbox and electrics, with no limit on mileage.',
      isVerified: true,
      kyc: { businessType: 'PRIVATE_LIMITED', status: 'APPROVED' },
    },
  };

  const rival = person('rival@velostra.test');
  rival.dealership = {
    profile: {
      companyName: 'Kelham Island Cars Ltd',
      vatNumber: 'GB 317 5520 84',
      registrationNumber: '12850347',
      businessAddress: '9 Green Lane, Sheffield S3 8SE',
      phone: '+44 114 496 0351',
      website: 'https://kelham-island-cars.example',
      description:
        'Young used cars bought at auction, prepared in our own bays and sold without haggling. Coffee is on the house.',
      isVerified: true,
      kyc: { businessType: 'PRIVATE_LIMITED', status: 'APPROVED' },
    },
  };

  const newDealer = person('newdealer@velostra.test');
  newDealer.dealership = {
    profile: {
      companyName: 'Pritchard Car Sales',
      vatNumber: 'SOLE-TRADER-NOT-VAT-REGISTERED',
      businessAddress: '88 Neath Road, Swansea SA1 2JQ',
      phone: '+44 29 2018 0441',
    },
  };
  return made;
});
