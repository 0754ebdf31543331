import { accountByEmail } from '../accounts/records';
import { tradersIn } from '../accounts/sampleTraders';
import { randomFrom } from '../kit/random';
import { daysAhead } from '../kit/time';
import type { World } from '../kit/world';
import { newProvider } from './newProvider';
import type { Capability, PaidService, Provider } from './providers';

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
export function sampleProviders(world: World): Provider[] {
  const { id } = randomFrom(31);
  const { dealers } = tradersIn(world);
  const vans = dealers.find(({ deals }) => deals === 'VANS') ?? dealers[0];
  const garage = dealers.at(-1);
  return [
    newProvider(accountByEmail(world, 'provider@velostra.test').id, {
      businessName: 'Okafor Vehicle Logistics',
      phone: '0121 496 0735',
      serviceArea: 'All of Great Britain from Birmingham, on covered and open trailers',
      reviews: [5, 5, 4, 5, 5, 5, 4, 5, 5, 5, 5, 3, 5, 5],
      capabilities: [
        approved(id(), 'DELIVERY', 'everywhere'),
        approved(id(), 'INSPECTION', ['B', 'CV', 'DY', 'LE', 'WS', 'WV', 'M', 'LS', 'S']),
      ],
    }),
    newProvider(accountByEmail(world, 'dealer@velostra.test').id, {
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
    newProvider(accountByEmail(world, 'unsigned@velostra.test').id, {
      businessName: 'Bell Mobile Inspections',
      phone: '01392 496 118',
      serviceArea: 'Devon and Somerset',
      capabilities: [awaitingReview(id(), 'INSPECTION')],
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
  ];
}
