export type ServiceType = 'DELIVERY' | 'INSPECTION' | 'FINANCE' | 'WARRANTY';

export type ServiceJobStatus =
  | 'OPEN'
  | 'ACCEPTED'
  | 'PAID'
  | 'IN_PROGRESS'
  | 'COMPLETED'
  | 'DISPUTED'
  | 'RELEASED'
  | 'CANCELLED'
  | 'EXPIRED';

export type ServicePaymentStatus = 'PENDING' | 'PAID' | 'RELEASED' | 'REFUNDED' | 'FAILED';
export type InspectionOutcome = 'PASS' | 'FAULTS_FOUND';
export type ServiceJobChangeKind = 'OTHER' | 'CANNOT_ATTEND' | 'NOT_COMPLETED' | 'CANCEL' | 'RESCHEDULE';

interface ContactDetails {
  firstName?: string | null;
  lastName?: string | null;
  phone?: string | null;
  email?: string | null;
}

interface Provider {
  businessName?: string | null;
  phone?: string | null;
  rating?: number | null;
  totalReviews?: number | null;
  serviceArea?: string | null;
  user?: ContactDetails | null;
}

export interface ServiceQuote {
  id: string;
  /** "ACTIVE" while the quote stands. */
  status: string;
  /** For the whole job. */
  amountPence: number;
  message?: string | null;
  /** Without it the quote doesn't expire. */
  validUntil?: string | null;
  contractor?: Provider | null;
}

export interface ServicePayment {
  status: ServicePaymentStatus;
  grossPence: number;
  platformFeePence: number;
  contractorPence: number;
  refundAmountPence?: number | null;
  paidAt?: string | null;
  releasedAt?: string | null;
  stripeRefundStatus?: string | null;
  externalDisputeStatus?: string | null;
}

export interface ServiceJobVehicle {
  id: string;
  registration?: string | null;
  make?: string | null;
  model?: string | null;
  year?: number | null;
  notes?: string | null;
}

/** A job of the services exchange, as the signed-in viewer may see it. */
export interface ServiceJob {
  id: string;
  title?: string;
  description?: string | null;
  serviceType: ServiceType;
  isRecovery?: boolean;
  status: ServiceJobStatus;
  /** "contractor" for the assigned provider, "bidder" for another one, anything else for the customer. */
  viewerRole?: string;
  /** Missing for as soon as possible. */
  requestedFor?: string | null;
  pickupPostcode?: string | null;
  deliveryPostcode?: string | null;
  servicePostcode?: string | null;
  pickupAddress?: string | null;
  deliveryAddress?: string | null;
  serviceAddress?: string | null;
  vehicles?: ServiceJobVehicle[] | null;
  /** A provider finds the own quote first. */
  quotes?: ServiceQuote[] | null;
  _count?: { quotes?: number };
  acceptedQuoteId?: string | null;
  canQuote?: boolean;
  canWithdrawQuote?: boolean;
  agreedAmountPence?: number | null;
  contractorAmountPence?: number | null;
  payment?: ServicePayment | null;
  contractor?: Provider | null;
  customer?: ContactDetails | null;
  eligibleProviderCount?: number | null;
  inspectionOutcome?: InspectionOutcome | null;
  inspectionSummary?: string | null;
  sourceAuctionId?: string | null;
  canReview?: boolean;
  review?: { rating: number; comment?: string | null; createdAt: string } | null;
  acceptedAt?: string | null;
  startedAt?: string | null;
  completedAt?: string | null;
  confirmedAt?: string | null;
  updatedAt?: string | null;
  changeRequest?: {
    kind: ServiceJobChangeKind;
    reason: string;
    requestedFor?: string | null;
    resolved?: boolean;
    requestedByRole?: 'customer' | 'provider';
  } | null;
}

export interface ServiceJobPage {
  items: ServiceJob[];
  nextCursor?: string | null;
}

export interface ServiceSettings {
  /** A service is on offer unless its flag is false. */
  availability?: Partial<Record<ServiceType, boolean>> | null;
  /** The platform's share of the customer's price, as a fraction. */
  platformFeeRate?: number;
  acceptedPaymentTimeoutMinutes: number;
}

type CapabilityStatus = 'PENDING' | 'APPROVED' | 'REJECTED' | 'SUSPENDED';

/** A business's application to provide one service. */
export interface ServiceCapability {
  id: string;
  serviceType: ServiceType;
  status: CapabilityStatus;
  /** "VERIFIED" once the evidence has been checked. */
  verificationStatus?: string | null;
  verificationExpiresAt?: string | null;
  jobNationwide: boolean;
  jobPostcodeAreas: string[];
  reviewNote?: string | null;
}

export interface MyCapabilities {
  capabilities: ServiceCapability[];
  profile?: { businessName?: string | null; phone?: string | null; serviceArea?: string | null } | null;
  stripeConnect: { complete: boolean };
}

/** What one member of staff may do at the services exchange. */
export interface PartnerTeamPermission {
  /** Trimmed and in lower case. */
  email: string;
  deliveryEnabled: boolean;
  inspectionEnabled: boolean;
  canView: boolean;
  canChat: boolean;
  canQuote: boolean;
  canManage: boolean;
  canComplete: boolean;
}

export interface PartnerTeam {
  companyName?: string;
  payoutPolicy?: string;
  stripeConnect: { connected?: boolean; complete: boolean };
  capabilities: ServiceCapability[];
  permissions: PartnerTeamPermission[];
}
