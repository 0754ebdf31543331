import { serverNow } from '@/core/requests/serverClock';
import type { ServiceCapability, ServiceType } from './serviceRecords';

/** Whether the service's evidence has been checked and hasn't lapsed since. */
export const isVerificationCurrent = (
  { verificationStatus, verificationExpiresAt }: ServiceCapability,
  now = serverNow(),
): boolean => verificationStatus === 'VERIFIED' && Date.parse(verificationExpiresAt ?? '') > now;

/** Whether the business has said where it takes new jobs. */
export const hasWorkingAreas = ({ jobNationwide, jobPostcodeAreas }: ServiceCapability): boolean =>
  jobNationwide || (jobPostcodeAreas ?? []).length > 0;

/** A business has one application for each service at most. */
export const findCapability = (
  capabilities: readonly ServiceCapability[],
  type: ServiceType,
): ServiceCapability | undefined => capabilities.find(({ serviceType }) => serviceType === type);

/** Whether the business may apply for a service that it has this application for. */
export const mayApply = (capability: ServiceCapability | undefined): boolean =>
  !capability || capability.status === 'REJECTED';
