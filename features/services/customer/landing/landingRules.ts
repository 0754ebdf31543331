import { type AuthState, selectCurrentUserId } from '@/core/session/authState';
import type { ServiceSettings, ServiceType } from '@/data/services/serviceRecords';
import type { ServiceCard } from './serviceCards';

export interface Offer {
  isGuest: boolean;
  /** Missing until it's known. Guests see every service. */
  availability?: NonNullable<ServiceSettings['availability']>;
  hasFailed: boolean;
}

/** Whether a service can be asked for. What the marketplace doesn't mention is on offer. */
export const isServiceAvailable = (
  { isGuest, availability }: Offer,
  flag: ServiceType | undefined,
): boolean => !flag || isGuest || (availability !== undefined && availability[flag] !== false);

const needsAccount = ({ flag }: ServiceCard) => flag === 'DELIVERY' || flag === 'INSPECTION';

/** The last line of a card: what a press does, or why there is none. */
export function cardActionText(card: ServiceCard, offer: Offer): string {
  if (isServiceAvailable(offer, card.flag)) {
    return offer.isGuest && needsAccount(card) ? 'Sign in to request' : card.cta;
  }
  if (offer.availability) return 'Temporarily unavailable';
  return offer.hasFailed ? 'Availability not confirmed' : 'Checking availability';
}

export function cardHint(card: ServiceCard, offer: Offer): string {
  if (!isServiceAvailable(offer, card.flag))
    return 'Service availability is not confirmed or is temporarily unavailable';
  return offer.isGuest && needsAccount(card) ? 'Sign in to request this service' : card.desc;
}

interface BusinessWay {
  label: string;
  opens: 'DealerHome' | 'PartnerDashboard' | 'PartnerGuide';
  /** Whether their account may do paid jobs. */
  isProvider?: boolean;
}

// Each is one record, so that the store knows it again.
const guide: BusinessWay = { label: 'Explore Partner Accounts', opens: 'PartnerGuide' };
const dealership: BusinessWay = { label: 'Open dealer dashboard', opens: 'DealerHome' };
const partner: BusinessWay = { label: 'Manage Partner Account', opens: 'PartnerDashboard', isProvider: true };
const setup: BusinessWay = { label: 'Explore Partner Account setup', opens: 'PartnerDashboard' };

/** Where the page leads somebody with a business. */
export function getBusinessLink(viewer: AuthState): BusinessWay {
  const { accountRole, user } = viewer;
  if (!selectCurrentUserId(viewer)) return guide;
  if (user?.isDealerStaff && !user.hasDealerProfile && accountRole !== 'contractor') return dealership;
  if (accountRole === 'dealer' || accountRole === 'contractor') return partner;
  return accountRole === 'buyer' || accountRole === 'seller' ? setup : guide;
}
