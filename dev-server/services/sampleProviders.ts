import { accountByEmail, accountsIn } from '../accounts/records';
import type { SampleEmail } from '../accounts/sample';
import { tradersIn } from '../accounts/sampleTraders';
import { createSeededRandom } from '../kit/random';
import type { ServerState } from '../kit/serverState';
import { daysAgo, daysAhead } from '../kit/time';
import {
  type Capability,
  getOrCreateProvider,
  newProvider,
  type PaidService,
  providersIn,
} from './providers';
import { seedVerificationDocuments } from './sampleDocuments';

type Areas = 'everywhere' | string[];

function approved(id: string, serviceType: PaidService, areas: Areas): Capability {
  return {
    id,
    serviceType,
    status: 'APPROVED',
    verificationStatus: 'VERIFIED',
    verificationExpiresAt: daysAhead(210),
    jobNationwide: areas === 'everywhere',
    jobPostcodeAreas: areas === 'everywhere' ? [] : areas,
    reviewNote: null,
  };
}

const awaitingReview = (id: string, serviceType: PaidService): Capability => ({
  ...approved(id, serviceType, []),
  status: 'PENDING',
  verificationStatus: 'MISSING',
  verificationExpiresAt: null,
});

/** The businesses that do service jobs. */
export function seedProviders(state: ServerState): void {
  const { id } = createSeededRandom(31);
  const { dealers } = tradersIn(state);
  const vans = dealers.find(({ deals }) => deals === 'VANS') ?? dealers[0];
  const garage = dealers.at(-1);
  const providers = [
    newProvider(accountByEmail(state, 'provider@velostra.test').id, {
      businessName: 'Okafor Vehicle Logistics',
      phone: '0121 496 0735',
      serviceArea: 'All of Great Britain from Birmingham, on covered and open trailers',
      reviews: [5, 5, 4, 5, 5, 5, 4, 5, 5, 5, 5, 3, 5, 5],
      capabilities: [
        approved(id(), 'DELIVERY', 'everywhere'),
        approved(id(), 'INSPECTION', ['B', 'CV', 'DY', 'LE', 'WS', 'WV', 'M', 'LS', 'S']),
      ],
    }),
    newProvider(accountByEmail(state, 'dealer@velostra.test').id, {
      serviceArea: 'Yorkshire and the Humber',
      reviews: [5, 4, 5],
      capabilities: [
        approved(id(), 'DELIVERY', ['LS', 'BD', 'HG', 'HD', 'HX', 'WF', 'YO', 'S', 'M']),
        awaitingReview(id(), 'INSPECTION'),
      ],
      team: [
        {
          email: 'staff@velostra.test',
          deliveryEnabled: true,
          inspectionEnabled: false,
          canView: true,
          canChat: true,
          canQuote: false,
          canManage: false,
          canComplete: false,
        },
      ],
    }),
    newProvider(accountByEmail(state, 'unsigned@velostra.test').id, {
      businessName: 'Bell Mobile Inspections',
      phone: '01392 496 118',
      serviceArea: 'Devon and Somerset',
      capabilities: [awaitingReview(id(), 'DELIVERY'), awaitingReview(id(), 'INSPECTION')],
    }),
    newProvider(vans?.id ?? '', {
      serviceArea: 'The Midlands and the North',
      reviews: [4, 5, 4, 4, 5, 5],
      capabilities: [approved(id(), 'DELIVERY', 'everywhere')],
    }),
    newProvider(garage?.id ?? '', {
      serviceArea: 'South Wales and the Marches',
      reviews: [5, 5],
      capabilities: [approved(id(), 'DELIVERY', 'everywhere'), approved(id(), 'INSPECTION', 'everywhere')],
    }),
    newProvider(accountByEmail(state, 'rival@velostra.test').id, {
      serviceArea: 'South Yorkshire',
      capabilities: [
        {
          ...awaitingReview(id(), 'DELIVERY'),
          status: 'REJECTED',
          reviewNote:
            'Your motor trade insurance doesn’t cover vehicles of customers. Apply again once it does.',
        },
        { ...approved(id(), 'INSPECTION', ['S', 'DN', 'HD']), verificationExpiresAt: daysAgo(12) },
      ],
    }),
  ];
  for (const provider of providers) providersIn(state).set(provider.ownerId, provider);
  for (const trader of [vans, garage]) {
    const { payouts } = accountsIn(state).get(trader?.id ?? '') ?? {};
    if (payouts) Object.assign(payouts, { payoutsEnabled: true, onboardingComplete: true });
  }
  seedDocuments(state);
}

/** What they have shown for it. */
function seedDocuments(state: ServerState): void {
  const of = (email: SampleEmail) => getOrCreateProvider(state, accountByEmail(state, email).id);
  seedVerificationDocuments(state, of('provider@velostra.test'), 'DELIVERY');
  seedVerificationDocuments(state, of('provider@velostra.test'), 'INSPECTION');
  seedVerificationDocuments(state, of('dealer@velostra.test'), 'DELIVERY', [
    { evidenceType: 'PUBLIC_LIABILITY_INSURANCE', sent: 540, lasts: -175 },
    { evidenceType: 'MOTOR_TRADE_INSURANCE', sent: 538, lasts: -175 },
    { evidenceType: 'PUBLIC_LIABILITY_INSURANCE', sent: 182, lasts: 210 },
    {
      evidenceType: 'MOTOR_TRADE_INSURANCE',
      status: 'REJECTED',
      sent: 181,
      lasts: 210,
      note: 'The second page is missing. Please send the whole certificate.',
    },
    { evidenceType: 'MOTOR_TRADE_INSURANCE', sent: 179, lasts: 210 },
  ]);
  seedVerificationDocuments(state, of('unsigned@velostra.test'), 'DELIVERY', [
    { evidenceType: 'PUBLIC_LIABILITY_INSURANCE', sent: 3, lasts: 340 },
  ]);
  seedVerificationDocuments(state, of('rival@velostra.test'), 'DELIVERY', [
    {
      evidenceType: 'MOTOR_TRADE_INSURANCE',
      status: 'REJECTED',
      sent: 9,
      lasts: 120,
      note: 'Covers your own stock only.',
    },
  ]);
  seedVerificationDocuments(state, of('rival@velostra.test'), 'INSPECTION', [
    { evidenceType: 'PUBLIC_LIABILITY_INSURANCE', sent: 377, lasts: -12 },
  ]);
}
