/*
 * Checks the last line of the service cards and the destination of the business link, one table
 * row per case.
 */
import type { AuthState } from '@/core/session/authState';
import { type AvailabilityState, cardActionText, getBusinessLink } from './landingRules';
import { SERVICE_CARDS, type ServiceCard } from './serviceCards';

/**
 * Cards are picked by position and the third is skipped, so reordering `SERVICE_CARDS` changes
 * what these rows test.
 */
const [auctions, transport, , finance] = SERVICE_CARDS as [
  ServiceCard,
  ServiceCard,
  ServiceCard,
  ServiceCard,
];
/**
 * Each row overrides this base. It has no `availability`, so `{}` means a member for whom it is
 * still loading.
 */
const member: AvailabilityState = { isGuest: false, hasFailed: false };

test.each<[ServiceCard, Partial<AvailabilityState>, string]>([
  [auctions, {}, 'Explore auctions'],
  [transport, {}, 'Checking availability'],
  [transport, { hasFailed: true }, 'Availability not confirmed'],
  [transport, { availability: { DELIVERY: false } }, 'Temporarily unavailable'],
  [finance, { availability: { DELIVERY: false } }, 'Explore finance'],
  // A failed reload keeps the known availability.
  [transport, { availability: {}, hasFailed: true }, 'Get transport quotes'],
  [transport, { isGuest: true }, 'Sign in to request'],
  [finance, { isGuest: true }, 'Explore finance'],
])('%p with %j: "%s"', (card, availabilityState, text) =>
  expect(cardActionText(card, { ...member, ...availabilityState })).toBe(text),
);

// A null role stands for a signed-out viewer. The last two rows differ only in role and show that
// a contractor isn't sent to the dealer screen.
test.each<[role: AuthState['accountRole'] | null, user: object, opens: string]>([
  [null, {}, 'PartnerGuide'],
  ['buyer', {}, 'PartnerDashboard'],
  ['admin', {}, 'PartnerGuide'],
  ['dealer', { hasDealerProfile: true }, 'PartnerDashboard'],
  ['dealer', { isDealerStaff: true }, 'DealerHome'],
  ['contractor', { isDealerStaff: true }, 'PartnerDashboard'],
])('the business link for a %s with %j opens %s', (accountRole, user, opens) => {
  // The user has an id in each row, so `isAuthenticated` is what marks the signed-out case.
  const viewer = { isAuthenticated: accountRole !== null, accountRole, user: { id: 'u1', ...user } };
  expect(getBusinessLink(viewer as AuthState).screen).toBe(opens);
});
