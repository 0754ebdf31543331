import { randomUUID } from 'node:crypto';
import { accountsIn } from '../accounts/records';
import { dealershipOf } from '../dealerships/records';
import { flag, listOf, email as mail, oneOf, optional, text } from '../kit/fields';
import { page } from '../kit/page';
import { found, refuse } from '../kit/refusals';
import { type Area, anyone, get, only, patch, post, put, signedIn } from '../kit/routes';
import type { World } from '../kit/world';
import { PAYMENT_MINUTES } from './jobs';
import {
  type Capability,
  consistent,
  needOwner,
  ownProvider,
  type PaidService,
  type Provider,
  paidServices,
} from './providers';
import { availabilityIn, PLATFORM_FEE_PERCENT } from './records';

const payoutsOf = (world: World, ownerId: string) => {
  const payouts = accountsIn(world).get(ownerId)?.payouts;
  return { connected: !!payouts?.accountId, complete: payouts?.onboardingComplete ?? false };
};

const newCapability = (serviceType: PaidService): Capability => ({
  id: randomUUID(),
  serviceType,
  status: 'PENDING',
  verificationStatus: 'MISSING',
  verificationExpiresAt: null,
  jobNationwide: false,
  jobPostcodeAreas: [],
  reviewNote: null,
});

/** Asks the team to admit a business to a service. After a refusal it may ask again. */
function apply({ capabilities }: Provider, serviceType: PaidService): Capability {
  const known = capabilities.find((capability) => capability.serviceType === serviceType);
  if (known && known.status !== 'REJECTED') refuse(409, 'You have already applied for this service.');
  const capability = known ?? newCapability(serviceType);
  if (known) Object.assign(known, { status: 'PENDING', reviewNote: null });
  else capabilities.push(capability);
  return capability;
}

/** Businesses that offer services: what they may do, where, and who in their team. */
export const serviceProviders: Area = {
  routes: [
    get('/services/settings', signedIn, {}, ({ world }) => ({
      availability: availabilityIn(world),
      platformFeeRate: PLATFORM_FEE_PERCENT / 100,
      acceptedPaymentTimeoutMinutes: PAYMENT_MINUTES,
    })),

    // The website's page to which the payout setup leads back.
    get('/dashboard/partner', anyone, { stripe: optional(text()) }, ({ query }) =>
      page(
        'Service Setup',
        `<h1>${query.stripe ? 'Payout setup saved' : 'Payout setup'}</h1>
<p>You can close this page and go back to Velostra.</p>`,
      ),
    ),

    get('/services/capabilities/my', signedIn, {}, ({ world, user }) => {
      const { ownerId, businessName, phone, serviceArea, capabilities } = ownProvider(world, user);
      return {
        capabilities,
        profile: businessName ? { businessName, phone, serviceArea } : null,
        stripeConnect: payoutsOf(world, ownerId),
      };
    }),

    patch(
      '/services/capabilities/:id/job-matching',
      signedIn,
      {
        jobNationwide: flag(),
        jobPostcodeAreas: listOf(
          text({ matches: /^([A-Z]{1,2}|GIR)$/, says: 'Use postcode areas such as LS or M.' }),
        ),
      },
      ({ world, user, params, body }) => {
        const { capabilities } = needOwner(world, user);
        const capability = capabilities.find(({ id }) => id === params.id);
        if (!body.jobNationwide && body.jobPostcodeAreas.length === 0) {
          refuse(400, 'Choose the whole UK or at least one postcode area.');
        }
        return Object.assign(found(capability, 'This service'), body);
      },
    ),

    get('/services/team', signedIn, {}, ({ world, user }) => {
      const dealership = dealershipOf(world, user.id);
      if (!dealership) return null;
      const { ownerId, capabilities, team } = ownProvider(world, user);
      return {
        companyName: dealership.profile.companyName,
        payoutPolicy: 'Payouts always go to the dealership’s own verified account, never to its staff.',
        stripeConnect: payoutsOf(world, ownerId),
        capabilities,
        permissions: team,
      };
    }),

    put(
      '/services/team/permissions',
      signedIn,
      {
        email: mail(),
        deliveryEnabled: flag(),
        inspectionEnabled: flag(),
        canView: flag(),
        canChat: flag(),
        canQuote: flag(),
        canManage: flag(),
        canComplete: flag(),
      },
      ({ world, user, body }) => {
        const provider = needOwner(world, user);
        const saved = consistent(body);
        provider.team = [...provider.team.filter(({ email }) => email !== saved.email), saved];
        return saved;
      },
    ),

    post('/services/team/capabilities/:serviceType', signedIn, {}, ({ world, user, params }) =>
      apply(needOwner(world, user), oneOf(paidServices).read(params.serviceType, 'Service type')),
    ),

    post(
      '/services/capabilities',
      only('CONTRACTOR'),
      {
        serviceType: oneOf(paidServices),
        businessName: text({ min: 1, max: 120 }),
        phone: optional(text({ max: 30 })),
        serviceArea: optional(text({ max: 200 })),
      },
      ({ world, user, body: { serviceType, ...business } }) => {
        const provider = needOwner(world, user);
        const capability = apply(provider, serviceType);
        Object.assign(provider, business);
        return capability;
      },
    ),
  ],
};
