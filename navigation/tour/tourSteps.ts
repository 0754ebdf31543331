import { formatPounds } from '@/core/formats';
import type { UserRole } from '@/core/session/accountMapping';
import { DEALER_VERIFICATION_FEE, PRICING } from '@/data/pricing';
import { adminSteps, dealerSteps, personalSteps, serviceSteps, step, type TourStep } from './tourPages';

interface Person {
  role: UserRole;
  /** Whatever stands here: the person owns the dealership. */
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
  'This walkthrough opens the pages of your account one by one and points out what you can do there. Use Next and Back, jump to a topic, or skip the tour at any time; voice guidance is optional. What you may do still depends on your account, and the tour never submits a form, a bid or a payment.',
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
    `Sell at auction or at your own retail price. Dealer auctions are free to list, and a basic retail listing costs ${RETAIL} until the vehicle is sold. For a caravan you enter the details and your price yourself, as Velostra gives no valuation for it.`,
  ),
  step(
    'pricing',
    '/pricing',
    'Listing packages',
    'Compare the Basic, Standard and Premium retail packages. Payment and approval by our team still apply, and the tour buys no package.',
  ),
];

const section = (key: string, title: string, description: string): TourStep =>
  step(`settings-${key}`, `/profile?section=${key}`, title, description);

/** What the owner of a dealership can offer. The badges are in the settings, the services in their own place. */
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
    'Switch this on when your dealership offers warranties on its own listings. This is apart from Velostra’s warranty partnerships.',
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
  section(
    'business',
    'My dealership services',
    'Your business profile and its finance and warranty badges are here. The platform finance calculator is a separate option.',
  ),
  ...offerSteps,
  section(
    'verification',
    'Business verification',
    `See your verification status and the legal type of your business. The ${VERIFICATION} account verification is not charged again.`,
  ),
];

const providerProfile = section(
  'business',
  'Partner Business Profile',
  'The business details that your service jobs need are here.',
);

const addressCheck = section('verification', 'Business verification', 'Verify your address here.');

const staffProfile = section(
  'business',
  'Partner Business Profile',
  'The owner looks after the dealership’s profile. Your own details are here.',
);

/** What a business has in its settings. The staff of a dealership have no business of their own. */
function businessSteps({ role, dealerProfile }: Person): readonly TourStep[] {
  if (role === 'CONTRACTOR') return [providerProfile, addressCheck];
  return dealerProfile ? ownerSteps : [staffProfile, addressCheck];
}

const payouts = section(
  'payouts',
  'Payouts & bank account',
  'Connect your payouts and keep your bank details here. Payouts for service jobs need a verified payout account.',
);

const finish = (title: string, description: string): TourStep =>
  step(
    'finish',
    '/profile?section=personal',
    title,
    `To see this tour again, open Account Settings, Personal details, and press the red “Replay App Tour” button. ${description}`,
  );

/** The guided tour of a person's account, from the welcome to the farewell. */
export function getGuidedWebsiteSteps(person: Person): TourStep[] {
  const { role } = person;
  if (role === 'ADMIN') {
    return [welcome, ...adminSteps, finish('Replay whenever you need', 'Voice guidance is optional.')];
  }
  const isDealer = role === 'DEALER';
  const takesJobs = isDealer || role === 'CONTRACTOR';
  const isPartner = role === 'FINANCE_PARTNER' || role === 'INSURANCE_PARTNER';
  return [
    ...openingSteps(role),
    ...(isDealer ? dealerSteps : []),
    ...(takesJobs || isPartner ? [] : personalSteps),
    ...(takesJobs ? serviceSteps : []),
    section('personal', 'Personal details', 'Keep your name, contact details and location up to date.'),
    ...(takesJobs ? businessSteps(person) : []),
    section(
      'notifications',
      'Notifications & privacy',
      'Choose whether you get an e-mail about a sale and whether others see your public profile. Save preferences keeps your choices.',
    ),
    ...(isPartner ? [] : [payouts]),
    section('appearance', 'Appearance', 'Choose light or dark mode.'),
    section(
      'security',
      'Password & account security',
      'Change your password here. Deleting your account is permanent.',
    ),
    section(
      'reviews',
      'Ratings & Reviews',
      'Read the feedback that you received and gave, and see your public profile as others do.',
    ),
    section('account', 'Account Type', 'See which account types are open to you and what a change affects.'),
    finish(
      'You’re ready to explore',
      'The account menu always leads back to your dashboard, and Contact Support reaches our team.',
    ),
  ];
}
