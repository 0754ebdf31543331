/*
 * Fills the state with sample service providers whose capabilities cover the approved, pending,
 * rejected and expired cases. Two small builders produce the capabilities, and the entries below
 * override single fields where a case differs. The providers are stored by owner id first, then
 * two traders get working payouts, and the verification documents come last because they are
 * attached to capabilities that must already be stored. The sample accounts and traders have to be
 * in the state beforehand, since their ids become the owner ids.
 */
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
  providersIn,
  type ServiceJobType,
} from './providers';
import { seedVerificationDocuments } from './sampleDocuments';

/**
 * Either the whole country or a list of postcode areas, so a capability can't be given both at
 * once.
 */
type Areas = 'everywhere' | string[];

/**
 * Splits `areas` into two fields: 'everywhere' gives `jobNationwide: true` with an empty list,
 * while ['S', 'DN'] gives `false` with those two areas. The 210 days match the `daysValid: 210` of
 * the dealer's current documents below, so keep them in step.
 */
function createApprovedCapability(id: string, serviceType: ServiceJobType, areas: Areas): Capability {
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

/**
 * The overrides must follow the spread, or the approved values would win. The empty list means
 * neither nationwide work nor a postcode area.
 */
const createPendingCapability = (id: string, serviceType: ServiceJobType): Capability => ({
  ...createApprovedCapability(id, serviceType, []),
  status: 'PENDING',
  verificationStatus: 'MISSING',
  verificationExpiresAt: null,
});

export function seedProviders(state: ServerState): void {
  // Ids are drawn in the order of the `id()` calls below, so a capability inserted in the middle
  // shifts the draws of those after it.
  const { id } = createSeededRandom(31);
  const { dealers } = tradersIn(state);
  // Falls back to the first dealer if none specialises in vans, and is undefined only if there are
  // no dealers.
  const vanDealer = dealers.find(({ speciality }) => speciality === 'VANS') ?? dealers[0];
  // This can be the same dealer as `vanDealer`, for example when there is only one.
  const garage = dealers.at(-1);
  const providers = [
    newProvider(accountByEmail(state, 'provider@velostra.test').id, {
      businessName: 'Okafor Vehicle Logistics',
      phone: '0121 496 0735',
      serviceArea: 'All of Great Britain from Birmingham, on covered and open trailers',
      reviews: [5, 5, 4, 5, 5, 5, 4, 5, 5, 5, 5, 3, 5, 5],
      capabilities: [
        createApprovedCapability(id(), 'DELIVERY', 'everywhere'),
        createApprovedCapability(id(), 'INSPECTION', ['B', 'CV', 'DY', 'LE', 'WS', 'WV', 'M', 'LS', 'S']),
      ],
    }),
    newProvider(accountByEmail(state, 'dealer@velostra.test').id, {
      serviceArea: 'Yorkshire and the Humber',
      reviews: [5, 4, 5],
      capabilities: [
        createApprovedCapability(id(), 'DELIVERY', ['LS', 'BD', 'HG', 'HD', 'HX', 'WF', 'YO', 'S', 'M']),
        createPendingCapability(id(), 'INSPECTION'),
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
      capabilities: [createPendingCapability(id(), 'DELIVERY'), createPendingCapability(id(), 'INSPECTION')],
    }),
    newProvider(vanDealer?.id ?? '', {
      serviceArea: 'The Midlands and the North',
      reviews: [4, 5, 4, 4, 5, 5],
      capabilities: [createApprovedCapability(id(), 'DELIVERY', 'everywhere')],
    }),
    newProvider(garage?.id ?? '', {
      serviceArea: 'South Wales and the Marches',
      reviews: [5, 5],
      capabilities: [
        createApprovedCapability(id(), 'DELIVERY', 'everywhere'),
        createApprovedCapability(id(), 'INSPECTION', 'everywhere'),
      ],
    }),
    newProvider(accountByEmail(state, 'rival@velostra.test').id, {
      serviceArea: 'South Yorkshire',
      capabilities: [
        {
          ...createPendingCapability(id(), 'DELIVERY'),
          status: 'REJECTED',
          reviewNote:
            'Your motor trade insurance doesn’t cover vehicles of customers. Apply again once it does.',
        },
        {
          ...createApprovedCapability(id(), 'INSPECTION', ['S', 'DN', 'HD']),
          verificationExpiresAt: daysAgo(12),
        },
      ],
    }),
  ];
  // The map holds one provider per owner, so if two entries share an owner, the later one replaces
  // the earlier.
  for (const provider of providers) providersIn(state).set(provider.ownerId, provider);
  // Both traders have approved services, but `getWorkBlocker` still stops a provider that has no
  // payout account.
  for (const trader of [vanDealer, garage]) {
    // A missing trader or account falls back to an empty object, which leaves `payouts` undefined
    // and skips the update.
    const { payouts } = accountsIn(state).get(trader?.id ?? '') ?? {};
    // Changes the account's existing payouts object in place and keeps its other fields.
    if (payouts) Object.assign(payouts, { payoutsEnabled: true, onboardingComplete: true });
  }
  // Must follow the loop that stores the providers, because the documents are looked up through
  // them.
  seedDocuments(state);
}

/**
 * Each list runs from the oldest document to the newest. A negative `daysValid` marks a
 * certificate that has run out.
 */
function seedDocuments(state: ServerState): void {
  const getProvider = (email: SampleEmail) => getOrCreateProvider(state, accountByEmail(state, email).id);
  seedVerificationDocuments(state, getProvider('provider@velostra.test'), 'DELIVERY');
  seedVerificationDocuments(state, getProvider('provider@velostra.test'), 'INSPECTION');
  // Shows a renewal: two lapsed certificates, then a new liability certificate, a rejected motor
  // trade one and its replacement two days later (181 and 179 days ago). Both required types end
  // up with a document valid for 210 days.
  seedVerificationDocuments(state, getProvider('dealer@velostra.test'), 'DELIVERY', [
    { evidenceType: 'PUBLIC_LIABILITY_INSURANCE', daysSinceSent: 540, daysValid: -175 },
    { evidenceType: 'MOTOR_TRADE_INSURANCE', daysSinceSent: 538, daysValid: -175 },
    { evidenceType: 'PUBLIC_LIABILITY_INSURANCE', daysSinceSent: 182, daysValid: 210 },
    {
      evidenceType: 'MOTOR_TRADE_INSURANCE',
      status: 'REJECTED',
      daysSinceSent: 181,
      daysValid: 210,
      note: 'The second page is missing. Please send the whole certificate.',
    },
    { evidenceType: 'MOTOR_TRADE_INSURANCE', daysSinceSent: 179, daysValid: 210 },
  ]);
  // Delivery also requires motor trade insurance, so this application stays pending until that is
  // uploaded and a declaration is in place.
  seedVerificationDocuments(state, getProvider('unsigned@velostra.test'), 'DELIVERY', [
    { evidenceType: 'PUBLIC_LIABILITY_INSURANCE', daysSinceSent: 3, daysValid: 340 },
  ]);
  seedVerificationDocuments(state, getProvider('rival@velostra.test'), 'DELIVERY', [
    {
      evidenceType: 'MOTOR_TRADE_INSURANCE',
      status: 'REJECTED',
      daysSinceSent: 9,
      daysValid: 120,
      note: 'Covers your own stock only.',
    },
  ]);
  // The -12 mirrors the `daysAgo(12)` expiry of this provider's inspection capability.
  seedVerificationDocuments(state, getProvider('rival@velostra.test'), 'INSPECTION', [
    { evidenceType: 'PUBLIC_LIABILITY_INSURANCE', daysSinceSent: 377, daysValid: -12 },
  ]);
}
