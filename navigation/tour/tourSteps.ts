import { formatPounds } from '@/core/formats';
import type { UserRole } from '@/core/session/accountMapping';
import { DEALER_VERIFICATION_FEE, PRICING } from '@/data/pricing';
import { adminSteps, dealerSteps, personalSteps, serviceSteps, step, type TourStep } from './tourPages';

interface TourUser {
  role: UserRole;
  /** Set if the user owns the dealership. The content doesn't matter. */
  dealerProfile?: object;
}

const RETAIL = formatPounds(PRICING.listing.basic.price);
const VERIFICATION = formatPounds(DEALER_VERIFICATION_FEE);

const dashboards: { [Role in UserRole]?: string } = {
  DEALER: '/dashboard/dealer',
  CONTRACTOR: '/dashboard/service',
  FINANCE_PARTNER: '/dashboard/finance',
  INSURANCE_PARTNER: '/dashboard/insurance',
};

const welcome = step(
  'welcome',
  undefined,
  'Let’s explore Velostra',
  'This tour opens the pages of your account one by one and shows what you can do there. Use Next and Back, jump to a topic, or skip the tour at any time. Voice guidance is optional. Your account’s permissions still apply, and the tour never submits a form, a bid or a payment.',
);

const openingSteps = (role: UserRole): TourStep[] => [
  welcome,
  step(
    'home',
    dashboards[role] ?? '/dashboard/user',
    'Your dashboard',
    'Your dashboard brings your listings, purchases and account activity together. Account Settings is in the account menu.',
  ),
  step(
    'search',
    '/search',
    'Find a vehicle',
    'Search cars, caravans and campervans, motorcycles and commercial vehicles, and narrow the results by make, model and price. Open a listing to see its photos and contact the seller.',
  ),
  step(
    'sell',
    '/sell',
    'Choose how to sell',
    `Sell at auction or at your own retail price. Dealer auctions are free to list, and a basic retail listing costs ${RETAIL} until the vehicle is sold. For a caravan, enter the details and your own price: Velostra doesn’t value caravans.`,
  ),
  step(
    'pricing',
    '/pricing',
    'Listing packages',
    'Compare the Basic, Standard and Premium retail packages. A listing goes live once you’ve paid and our team has approved it. The tour won’t buy a package.',
  ),
];

const settingsStep = (key: string, title: string, description: string): TourStep =>
  step(`settings-${key}`, `/profile?section=${key}`, title, description);

/** The badges and services that the owner of a dealership can switch on. */
const offerSteps: readonly TourStep[] = [
  step(
    'financeOffered',
    '/profile?section=business',
    'Finance badge',
    'Switch this on when your dealership arranges finance itself. The badge shows on your own listings only.',
  ),
  step(
    'warrantyOffered',
    '/profile?section=business',
    'Warranty badge',
    'Switch this on when your dealership offers warranties on its own listings. This is separate from Velostra’s warranty partnerships.',
  ),
  step(
    'deliveryServicesEnabled',
    '/dashboard/partner',
    'Collection, delivery and recovery',
    `This service is on by default for new dealer accounts. Before you can take jobs, complete business verification, verified payouts, the declaration and trade insurance. Your ${VERIFICATION} dealer verification is reused.`,
  ),
  step(
    'inspectionServicesEnabled',
    '/dashboard/partner',
    'Vehicle inspection',
    `This service is on by default too. It needs Public Liability Insurance, but not Motor Trade Insurance, and there is no further ${VERIFICATION} charge.`,
  ),
];

const ownerSteps: readonly TourStep[] = [
  settingsStep(
    'business',
    'My dealership services',
    'Your business profile and its finance and warranty badges are here. The platform finance calculator is a separate option.',
  ),
  ...offerSteps,
  settingsStep(
    'verification',
    'Business verification',
    `See your verification status and the legal type of your business. The ${VERIFICATION} account verification is not charged again.`,
  ),
];

const providerProfile = settingsStep(
  'business',
  'Partner Business Profile',
  'The business details that your service jobs need are here.',
);

const addressCheck = settingsStep('verification', 'Business verification', 'Verify your address here.');

const staffProfile = settingsStep(
  'business',
  'Partner Business Profile',
  'The owner looks after the dealership’s profile. Your own details are here.',
);

function businessSteps({ role, dealerProfile }: TourUser): readonly TourStep[] {
  if (role === 'CONTRACTOR') return [providerProfile, addressCheck];
  return dealerProfile ? ownerSteps : [staffProfile, addressCheck];
}

const payouts = settingsStep(
  'payouts',
  'Payouts & bank account',
  'Connect your payouts and keep your bank details here. Payouts for service jobs need a verified payout account.',
);

const finishStep = (title: string, description: string): TourStep =>
  step(
    'finish',
    '/profile?section=personal',
    title,
    `To see this tour again, open Account Settings, then Personal details, and tap the red “Replay App Tour” button. ${description}`,
  );

export function getGuidedWebsiteSteps(user: TourUser): TourStep[] {
  const { role } = user;
  if (role === 'ADMIN') {
    return [welcome, ...adminSteps, finishStep('Replay whenever you need', 'Voice guidance is optional.')];
  }
  const isDealer = role === 'DEALER';
  const takesJobs = isDealer || role === 'CONTRACTOR';
  const isPartner = role === 'FINANCE_PARTNER' || role === 'INSURANCE_PARTNER';
  return [
    ...openingSteps(role),
    ...(isDealer ? dealerSteps : []),
    ...(takesJobs || isPartner ? [] : personalSteps),
    ...(takesJobs ? serviceSteps : []),
    settingsStep('personal', 'Personal details', 'Keep your name, contact details and location up to date.'),
    ...(takesJobs ? businessSteps(user) : []),
    settingsStep(
      'notifications',
      'Notifications & privacy',
      'Choose whether you get an email about a sale and whether others see your public profile. Tap Save preferences to keep your choices.',
    ),
    ...(isPartner ? [] : [payouts]),
    settingsStep('appearance', 'Appearance', 'Choose light or dark mode.'),
    settingsStep(
      'security',
      'Password & account security',
      'Change your password here. Deleting your account is permanent.',
    ),
    settingsStep(
      'reviews',
      'Ratings & Reviews',
      'Read the feedback you’ve received and given, and see your public profile as others do.',
    ),
    settingsStep(
      'account',
      'Account Type',
      'See which account types are open to you and what a change affects.',
    ),
    finishStep(
      'You’re ready to explore',
      'The account menu always leads back to your dashboard, and Contact Support reaches our team.',
    ),
  ];
}
