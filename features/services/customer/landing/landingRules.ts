import { type AuthState, selectCurrentUserId } from '@/core/session/authState';
import type { ServiceSettings, ServiceType } from '@/data/services/serviceRecords';
import type { ServiceCard } from './serviceCards';

export interface AvailabilityState {
  isGuest: boolean;
  /** Missing until it has loaded. It isn't loaded for guests, for whom every service counts as available. */
  availability?: NonNullable<ServiceSettings['availability']>;
  hasFailed: boolean;
}

/** Once `availability` has loaded, services that it doesn't contain are available. */
export const isServiceAvailable = (
  { isGuest, availability }: AvailabilityState,
  flag: ServiceType | undefined,
): boolean => !flag || isGuest || (availability !== undefined && availability[flag] !== false);

const needsAccount = ({ flag }: ServiceCard) => flag === 'DELIVERY' || flag === 'INSPECTION';

/** Returns the last line of a card: its action, or why it is disabled. */
export function cardActionText(card: ServiceCard, availabilityState: AvailabilityState): string {
  if (isServiceAvailable(availabilityState, card.flag)) {
    return availabilityState.isGuest && needsAccount(card) ? 'Sign in to request' : card.cta;
  }
  if (availabilityState.availability) return 'Temporarily unavailable';
  return availabilityState.hasFailed ? 'Availability not confirmed' : 'Checking availability';
}

export function cardHint(card: ServiceCard, availabilityState: AvailabilityState): string {
  if (!isServiceAvailable(availabilityState, card.flag))
    return 'Service availability is not confirmed or is temporarily unavailable';
  return availabilityState.isGuest && needsAccount(card) ? 'Sign in to request this service' : card.desc;
}

interface BusinessLink {
  label: string;
  screen: 'DealerHome' | 'PartnerDashboard' | 'PartnerGuide';
  isProvider?: boolean;
}

// Constants, as a store selector such as `getBusinessLink` must not create a new object each time.
const guide: BusinessLink = { label: 'Explore Partner Accounts', screen: 'PartnerGuide' };
const dealership: BusinessLink = { label: 'Open dealer dashboard', screen: 'DealerHome' };
const partner: BusinessLink = {
  label: 'Manage Partner Account',
  screen: 'PartnerDashboard',
  isProvider: true,
};
const setup: BusinessLink = { label: 'Explore Partner Account setup', screen: 'PartnerDashboard' };

export function getBusinessLink(viewer: AuthState): BusinessLink {
  const { accountRole, user } = viewer;
  if (!selectCurrentUserId(viewer)) return guide;
  if (user?.isDealerStaff && !user.hasDealerProfile && accountRole !== 'contractor') return dealership;
  if (accountRole === 'dealer' || accountRole === 'contractor') return partner;
  return accountRole === 'buyer' || accountRole === 'seller' ? setup : guide;
}
