import type { AccountRole, UserRole } from '@/core/session/accountMapping';
import { nativeTourDestination, nativeTourRouteMatches } from './tourDestinations';
import { getGuidedWebsiteSteps } from './tourSteps';

const owner = { role: 'DEALER', dealerProfile: {} } as const;
const users: { role: UserRole; dealerProfile?: object }[] = [
  owner,
  ...(['ADMIN', 'DEALER', 'CONTRACTOR', 'FINANCE_PARTNER', 'INSURANCE_PARTNER', 'BUYER'] as const).map(
    (role) => ({ role }),
  ),
];
const getStepIds = (user: (typeof users)[number]) => getGuidedWebsiteSteps(user).map(({ id }) => id);
const getDestinations = (role: UserRole) =>
  getGuidedWebsiteSteps({ role }).map(({ href }) =>
    nativeTourDestination(href, role.toLowerCase() as AccountRole),
  );

test('each type of account has its own steps', () => {
  expect(users.map((user) => getStepIds(user).length)).toEqual([37, 12, 33, 18, 12, 12, 24]);
  for (const user of users) expect(new Set(getStepIds(user)).size).toBe(getStepIds(user).length);
  const [business, ...others] = getStepIds(owner).slice(getStepIds(owner).indexOf('settings-business'));
  expect([business, ...others.slice(0, 5)]).toEqual([
    'settings-business',
    'financeOffered',
    'warrantyOffered',
    'deliveryServicesEnabled',
    'inspectionServicesEnabled',
    'settings-verification',
  ]);
  expect(getStepIds({ role: 'BUYER' }).slice(-4)).toEqual([
    'settings-security',
    'settings-reviews',
    'settings-account',
    'finish',
  ]);
});

test('most steps have a screen in the app', () => {
  const getStepsWithoutPage = (role: UserRole) =>
    getGuidedWebsiteSteps({ role }).flatMap(({ id }, index) => (getDestinations(role)[index] ? [] : [id]));
  expect(getStepsWithoutPage('BUYER')).toEqual(['welcome']);
  expect(getStepsWithoutPage('DEALER')).toEqual(['welcome']);
  expect(getStepsWithoutPage('CONTRACTOR')).toEqual(['welcome']);
  expect(getStepsWithoutPage('FINANCE_PARTNER')).toEqual(['welcome']);
  expect(getStepsWithoutPage('INSURANCE_PARTNER')).toEqual(['welcome']);
  expect(getStepsWithoutPage('ADMIN')).toEqual([
    'welcome',
    'admin-services',
    'admin-cancellations',
    'admin-warranties',
    'admin-messages',
  ]);
});

test.each([
  ['/profile?section=business', 'dealer', 'Settings', { section: 'business' }],
  ['/profile?section=business', 'contractor', 'PartnerDashboard', { openSection: 'business' }],
  ['/dashboard/user', 'buyer', 'UnifiedDashboard', undefined],
  ['/auctions/browse', 'dealer', 'Tabs', { screen: 'DealerBuyBid', params: { initialSection: 'live' } }],
  ['/auctions/browse', 'buyer', 'Tabs', { screen: 'Live' }],
  ['/dashboard/dealer/bids?tab=retail', 'dealer', 'DealerMyOffers', { fromBidsOffers: true }],
  ['/dashboard/service/jobs?tab=mine', 'dealer', 'ProviderJobs', { initialTab: 'assigned' }],
  ['/services/jobs/job-1', 'buyer', 'CustomerServiceJobDetail', { jobId: 'job-1' }],
  [
    '/dashboard/service/capabilities/x/matching',
    'dealer',
    'PartnerDashboard',
    { openSection: 'preferences' },
  ],
] as const)('%s leads a %s to %s with %j', (href, role, screen, params) => {
  expect(nativeTourDestination(href, role)).toEqual({ screen, params });
});

test.each(['/profile', '/profile?section=constructor', '/dashboard/user?tab=other', '/dashboard/other'])(
  '%s has no screen in the app',
  (href) => expect(nativeTourDestination(href, 'buyer')).toBeNull(),
);

test('a step matches the current screen only if the params match too', () => {
  const isInView = (href: string, name: string, params?: object) =>
    nativeTourRouteMatches(nativeTourDestination(href, 'dealer'), { name, params });
  expect(isInView('/dashboard/dealer/bids', 'DealerBuyBid', { initialSection: 'bids', more: 1 })).toBe(true);
  expect(isInView('/dashboard/dealer/bids', 'DealerBuyBid', { initialSection: 'live' })).toBe(false);
  expect(isInView('/dashboard/dealer/bids', 'Tabs')).toBe(false);
  expect(isInView('/dashboard/dealer/bids?tab=retail', 'DealerMyOffers')).toBe(false);
  expect(isInView('/sell', 'SellLanding')).toBe(true);
  expect(isInView('/nowhere', 'SellLanding')).toBe(false);
});
