/*
 * Lets providers apply for services, choose where they want jobs and set what their staff may do.
 * Handlers that only read use `getOrCreateOwnProvider`, which also works for staff, while those
 * that change something go through `requireProviderOwner`, which turns staff away. Changes are
 * made directly on the provider in the server state, so no separate step saves them. Both routes
 * that apply for a service share `applyForService`, which refuses a second application unless the
 * first was rejected.
 */
import { randomUUID } from 'node:crypto';
import { accountsIn } from '../accounts/records';
import { dealershipOf } from '../dealerships/records';
import { htmlPage } from '../kit/htmlPage';
import { requireFound, throwHttpError } from '../kit/httpError';
import { anyone, get, patch, post, put, type Router, requireRole, requireUser } from '../kit/routes';
import type { ServerState } from '../kit/serverState';
import { boolean, listOf, email as mail, oneOf, optional, text } from '../kit/validation';
import { PAYMENT_MINUTES } from './jobs';
import {
  type Capability,
  getOrCreateOwnProvider,
  normalizeTeamPermission,
  type Provider,
  requireProviderOwner,
  type ServiceJobType,
  serviceJobTypes,
} from './providers';
import { availabilityIn, PLATFORM_FEE_PERCENT } from './records';

/**
 * An owner without an account, or without a payout setup, gets false for both flags instead of an
 * error.
 */
const payoutAccountView = (state: ServerState, ownerId: string) => {
  const payouts = accountsIn(state).get(ownerId)?.payouts;
  return { connected: !!payouts?.accountId, complete: payouts?.onboardingComplete ?? false };
};

/**
 * Starts pending and unverified, so `readyCapabilities` leaves it out until it is approved,
 * verified and has an expiry date in the future.
 */
const newCapability = (serviceType: ServiceJobType): Capability => ({
  id: randomUUID(),
  serviceType,
  status: 'PENDING',
  verificationStatus: 'MISSING',
  verificationExpiresAt: null,
  jobNationwide: false,
  jobPostcodeAreas: [],
  reviewNote: null,
});

/** After a rejection, the provider can apply again. */
function applyForService({ capabilities }: Provider, serviceType: ServiceJobType): Capability {
  const existing = capabilities.find((capability) => capability.serviceType === serviceType);
  // Suspended services are refused here too, so a provider can't lift a suspension by applying
  // again.
  if (existing && existing.status !== 'REJECTED')
    throwHttpError(409, 'You have already applied for this service.');
  const capability = existing ?? newCapability(serviceType);
  // Reusing the rejected entry keeps its id, verification and postcode areas, and avoids a second
  // entry for the same service.
  if (existing) Object.assign(existing, { status: 'PENDING', reviewNote: null });
  else capabilities.push(capability);
  return capability;
}

export const serviceProviders: Router = {
  routes: [
    get('/services/settings', requireUser, {}, ({ state }) => ({
      availability: availabilityIn(state),
      platformFeeRate: PLATFORM_FEE_PERCENT / 100,
      acceptedPaymentTimeoutMinutes: PAYMENT_MINUTES,
    })),

    // After the payout setup for a service provider, phones return to this page of the website.
    get('/dashboard/partner', anyone, { stripe: optional(text()) }, ({ query }) =>
      htmlPage(
        'Service Setup',
        `<h1>${query.stripe ? 'Payout setup saved' : 'Payout setup'}</h1>
<p>You can close this page and go back to Velostra.</p>`,
      ),
    ),

    get('/services/capabilities/my', requireUser, {}, ({ state, user }) => {
      // The profile stays null until a business name is stored, even if there is a phone number or
      // an area.
      const { ownerId, businessName, phone, serviceArea, capabilities } = getOrCreateOwnProvider(state, user);
      return {
        capabilities,
        profile: businessName ? { businessName, phone, serviceArea } : null,
        stripeConnect: payoutAccountView(state, ownerId),
      };
    }),

    patch(
      '/services/capabilities/:id/job-matching',
      requireUser,
      {
        jobNationwide: boolean(),
        jobPostcodeAreas: listOf(
          text({ pattern: /^([A-Z]{1,2}|GIR)$/, message: 'Use postcode areas such as LS or M.' }),
        ),
      },
      ({ state, user, params, body }) => {
        const { capabilities } = requireProviderOwner(state, user);
        // The search covers only the caller's own services, so the id of another provider's
        // service counts as not found.
        const capability = capabilities.find(({ id }) => id === params.id);
        // An empty list passes only together with `jobNationwide`: true with no areas is accepted,
        // false with no areas is refused.
        if (!body.jobNationwide && body.jobPostcodeAreas.length === 0) {
          throwHttpError(400, 'Choose the whole UK or at least one postcode area.');
        }
        return Object.assign(requireFound(capability, 'This service'), body);
      },
    ),

    get('/services/team', requireUser, {}, ({ state, user }) => {
      // Users without a dealership get null before a provider is looked up, so this request
      // doesn't create one for them.
      const dealership = dealershipOf(state, user.id);
      if (!dealership) return null;
      const { ownerId, capabilities, team } = getOrCreateOwnProvider(state, user);
      return {
        companyName: dealership.profile.companyName,
        payoutPolicy: 'Payouts always go to the dealership’s own verified account, never to its staff.',
        stripeConnect: payoutAccountView(state, ownerId),
        capabilities,
        permissions: team,
      };
    }),

    put(
      '/services/team/permissions',
      requireUser,
      {
        email: mail(),
        deliveryEnabled: boolean(),
        inspectionEnabled: boolean(),
        canView: boolean(),
        canChat: boolean(),
        canQuote: boolean(),
        canManage: boolean(),
        canComplete: boolean(),
      },
      ({ state, user, body }) => {
        const provider = requireProviderOwner(state, user);
        // Has to come before the filter below, which compares the trimmed, lower-case email.
        const saved = normalizeTeamPermission(body);
        // Replaces an earlier entry for the same email, so saving twice doesn't leave two entries.
        // The saved one moves to the end of the list.
        provider.team = [...provider.team.filter(({ email }) => email !== saved.email), saved];
        return saved;
      },
    ),

    post('/services/team/capabilities/:serviceType', requireUser, {}, ({ state, user, params }) =>
      applyForService(
        requireProviderOwner(state, user),
        oneOf(serviceJobTypes).read(params.serviceType, 'Service type'),
      ),
    ),

    post(
      '/services/capabilities',
      requireRole('CONTRACTOR'),
      {
        serviceType: oneOf(serviceJobTypes),
        businessName: text({ min: 1, max: 120 }),
        phone: optional(text({ max: 30 })),
        serviceArea: optional(text({ max: 200 })),
      },
      ({ state, user, body: { serviceType, ...business } }) => {
        const provider = requireProviderOwner(state, user);
        // Throws if the provider has applied already. Since this runs first, the stored business
        // details then stay as they were.
        const capability = applyForService(provider, serviceType);
        Object.assign(provider, business);
        return capability;
      },
    ),
  ],
};
