/*
 * Turns account and service records into what the setup shows: the kind of business, a badge and
 * the next step. It also checks an application's reply and the typed postcode areas. The badge
 * functions test conditions in a fixed order and return the first that applies, so the order
 * decides what the user is told to fix first. The contractor's next step builds on the
 * contractor's badge.
 */
import { serverNow } from '@/core/requests/serverClock';
import { hasWorkingAreas, isVerificationCurrent } from '@/data/services/capabilityRules';
import type { MyCapabilities, ServiceCapability } from '@/data/services/serviceRecords';
import type { PartnerProfile } from '@/data/services/servicesApi';
import type { Tone } from '@/ui/Badge';

/** The services that a business can apply for in the app. */
export type SetupService = 'DELIVERY' | 'INSPECTION';

/** Determines which parts of the service setup an account sees. */
type BusinessKind = 'dealer' | 'newDealer' | 'staff' | 'contractor' | 'private';

/**
 * The order matters: a dealer with a profile is a `dealer` even with staff memberships. Without a
 * profile, a missing or empty membership list gives `newDealer`.
 */
export function businessKind({ role, dealerProfile, dealerStaffMemberships }: PartnerProfile): BusinessKind {
  if (role === 'CONTRACTOR') return 'contractor';
  if (role !== 'DEALER') return 'private';
  if (dealerProfile) return 'dealer';
  return dealerStaffMemberships?.length ? 'staff' : 'newDealer';
}

const enabledFields = {
  DELIVERY: 'deliveryServicesEnabled',
  INSPECTION: 'inspectionServicesEnabled',
} as const;
export const getEnabledField = (service: SetupService) => enabledFields[service];

export type BadgeInfo = { label: string; tone: Tone };

/**
 * `APPROVED` has no entry, since its badge depends on further checks such as the verification
 * date.
 */
const statusBadges: Partial<Record<string, BadgeInfo>> = {
  SUSPENDED: { label: 'Suspended', tone: 'failed' },
  REJECTED: { label: 'Needs attention', tone: 'failed' },
  PENDING: { label: 'Awaiting approval', tone: 'planned' },
};
const unverified: BadgeInfo = { label: 'Verification required', tone: 'waiting' };
/**
 * `contractorNextStep` compares with this very object, so `contractorServiceBadge` must return it
 * and not a copy with the same fields.
 */
const approved: BadgeInfo = { label: 'Approved', tone: 'good' };

interface DealerService {
  isOn: boolean;
  /** Missing if the business hasn't applied, or if `myCapabilities` is missing. */
  capability: ServiceCapability | undefined;
  dealer: { isVerified?: boolean };
  /** Missing if the services couldn't be loaded. */
  myCapabilities: Pick<MyCapabilities, 'stripeConnect'> | undefined;
}

export function dealerServiceBadge(
  { isOn, capability, dealer, myCapabilities }: DealerService,
  now = serverNow(),
): BadgeInfo {
  // Has to come before the check of `capability`, which is missing in this case too and would
  // wrongly show as "Not set up".
  if (!myCapabilities) return { label: 'Status unavailable', tone: 'over' };
  if (!isOn) return { label: 'Paused', tone: 'over' };
  if (!capability) return { label: 'Not set up', tone: 'over' };
  const statusBadge = statusBadges[capability.status];
  if (statusBadge) return statusBadge;
  // From here on, the checks go from verification to payouts to areas. A verified dealership with
  // a current service and complete payouts but no areas gets "Set working areas".
  if (!isVerificationCurrent(capability, now)) return unverified;
  if (!dealer.isVerified) return { label: 'Dealer verification required', tone: 'waiting' };
  if (!myCapabilities.stripeConnect.complete) return { label: 'Payout setup required', tone: 'waiting' };
  return hasWorkingAreas(capability) ? approved : { label: 'Set working areas', tone: 'waiting' };
}

export function contractorServiceBadge(
  capability: ServiceCapability | undefined,
  now = serverNow(),
): BadgeInfo {
  if (capability?.status === 'APPROVED')
    return isVerificationCurrent(capability, now) ? approved : unverified;
  // No application and a status without an entry both end as "Not applied".
  return statusBadges[capability?.status ?? ''] ?? { label: 'Not applied', tone: 'over' };
}

export function contractorNextStep(
  capability: ServiceCapability,
  { complete }: MyCapabilities['stripeConnect'],
  now = serverNow(),
): string {
  // Payouts and areas are only mentioned once the approval is current; until then the general hint
  // applies. If both are missing, payouts come first.
  if (contractorServiceBadge(capability, now) === approved) {
    if (!complete) return 'No new jobs yet: set up payouts under Business & Payments.';
    if (!hasWorkingAreas(capability)) {
      return 'No new jobs yet: choose where you work under Job Preferences.';
    }
  }
  return 'Continue declarations, documents and job preferences on this screen.';
}

/**
 * Returns the application's id. Throws an error if the response is for another service or the id is invalid.
 */
export function requireApplicationId(
  reply: Partial<ServiceCapability> | null | undefined,
  service: SetupService,
  errorMessage: string,
): string {
  // The defaults send an empty reply or a missing id into the check below, so they throw the same
  // error as a wrong service.
  const { id = '', serviceType } = reply ?? {};
  // The pattern covers the whole id and needs at least one character. An id such as "../users"
  // fails because of its dots and slash.
  if (serviceType !== service || !/^[\w-]+$/.test(id)) throw new Error(errorMessage);
  return id;
}

/** Returns the typed postcode areas in upper case without duplicates, or `null` if one of them is invalid. */
export function parseAreas(text: string): string[] | null {
  // Upper case comes before the `Set`, so that "b" and "B" count as one area. The filter drops the
  // empty pieces that separators at either end leave behind.
  const areas = [
    ...new Set(
      text
        .toUpperCase()
        .split(/[\s,]+/)
        .filter(Boolean),
    ),
  ];
  // `every` is true for an empty list, so blank text returns `[]`. Callers must tell that apart
  // from `null`, which means invalid input such as "CV1".
  return areas.every((area) => /^(?:GIR|[A-Z]{1,2})$/.test(area)) ? areas : null;
}
