/*
 * Answers whether a provider's verification still holds, whether they have anywhere to work, and
 * whether they may apply for a service. The functions only read the records passed to them.
 */
import { serverNow } from '@/core/requests/serverClock';
import type { ServiceCapability, ServiceType } from './serviceRecords';

/**
 * A missing or unreadable date parses to `NaN`, which is never greater than `now`, so it counts as
 * expired.
 */
export const isVerificationCurrent = (
  { verificationStatus, verificationExpiresAt }: ServiceCapability,
  now = serverNow(),
): boolean => verificationStatus === 'VERIFIED' && Date.parse(verificationExpiresAt ?? '') > now;

export const hasWorkingAreas = ({ jobNationwide, jobPostcodeAreas }: ServiceCapability): boolean =>
  jobNationwide || (jobPostcodeAreas ?? []).length > 0;

/** A business has at most one application for each service. */
export const findCapability = (
  capabilities: readonly ServiceCapability[],
  type: ServiceType,
): ServiceCapability | undefined => capabilities.find(({ serviceType }) => serviceType === type);

/**
 * Pending, approved and suspended applications all block a new one.
 */
export const mayApply = (capability: ServiceCapability | undefined): boolean =>
  !capability || capability.status === 'REJECTED';
