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
  /** Customers can only accept quotes with the status "ACTIVE". */
  status: string;
  /** The price of the whole job. */
  amountPence: number;
  message?: string | null;
  /** `null` or missing if the quote doesn't expire. */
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

/** A service job, with the fields that the signed-in user may see. */
export interface ServiceJob {
  id: string;
  title?: string;
  description?: string | null;
  serviceType: ServiceType;
  isRecovery?: boolean;
  status: ServiceJobStatus;
  /**
   * "contractor" for the assigned provider, "bidder" for other providers, and another value for the customer.
   */
  viewerRole?: string;
  /** `null` or missing if the customer hasn't chosen a time. */
  requestedFor?: string | null;
  pickupPostcode?: string | null;
  deliveryPostcode?: string | null;
  servicePostcode?: string | null;
  pickupAddress?: string | null;
  deliveryAddress?: string | null;
  serviceAddress?: string | null;
  vehicles?: ServiceJobVehicle[] | null;
  /** For a provider, their own quote comes first. */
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
  /** A service is available unless its value is `false`. */
  availability?: Partial<Record<ServiceType, boolean>> | null;
  /** Velostra's share of the customer's price, such as 0.09. */
  platformFeeRate?: number;
  acceptedPaymentTimeoutMinutes: number;
}

type CapabilityStatus = 'PENDING' | 'APPROVED' | 'REJECTED' | 'SUSPENDED';

/** A business's application to provide one service. */
export interface ServiceCapability {
  id: string;
  serviceType: ServiceType;
  status: CapabilityStatus;
  /** "VERIFIED" once Velostra has checked the documents. */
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

/** What a staff member may do with the service jobs of their dealership. */
export interface PartnerTeamPermission {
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
