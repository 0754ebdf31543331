/*
 * Sends the requests about service jobs for three sides: the business that offers services, the
 * customer who orders and pays, and the provider who does the work. Most functions make a single
 * call to `request` or `send` and pass on its result. Nothing is stored here, so callers have to
 * load a job again to see what an action has changed. A job normally goes through quote,
 * acceptance, checkout, start, completion and confirmation, but this order isn't checked here.
 * Lists arrive in pages, each of which may hold the cursor for the next.
 */
import { apiClient, pathSegment } from '@/core/requests/apiClient';
import { request, send } from '@/core/requests/request';
import type { UserAccount } from '@/core/session/accountMapping';
import { settings } from '@/core/settings';
import { createAppUrl } from '@/platform/appUrl';
import type {
  InspectionOutcome,
  MyCapabilities,
  PartnerTeam,
  PartnerTeamPermission,
  ServiceCapability,
  ServiceJob,
  ServiceJobChangeKind,
  ServiceJobPage,
  ServiceSettings,
  ServiceType,
} from './serviceRecords';

/**
 * The id goes through `pathSegment` here, so callers pass it as it is.
 */
const jobPath = (jobId: string) => `/services/jobs/${pathSegment(jobId)}`;

/**
 * Leaves out filters that are `null`, missing or empty, so the request for a first page has no
 * "cursor" at all. For example, a limit of 20 with the service type "DELIVERY" and no cursor gives
 * "limit=20&serviceType=DELIVERY". The limit itself isn't filtered and is sent even if it is 0.
 */
function pageQuery(limit: number, filters: Record<string, string | null | undefined>): string {
  const entries = Object.entries(filters).filter(([, value]) => value);
  // `?? ''` is only there for the types: the filter has removed the empty values, but the entries
  // are still typed as possibly `null`.
  return [['limit', limit], ...entries]
    .map(([key, value]) => `${key}=${encodeURIComponent(value ?? '')}`)
    .join('&');
}

export const getServiceSettings = () => request<ServiceSettings>('GET', '/services/settings');

// The provider's business

export interface PartnerProfile extends Omit<UserAccount, 'dealerProfile'> {
  dealerProfile?: {
    companyName?: string | null;
    phone?: string | null;
    businessAddress?: string | null;
    isVerified?: boolean;
    /** Whether the business takes new delivery jobs. `null` or missing means `true`, as in the next field. */
    deliveryServicesEnabled?: boolean | null;
    inspectionServicesEnabled?: boolean | null;
  } | null;
}

export const getPartnerProfile = () => request<PartnerProfile>('GET', '/users/me');

/** Makes the account a business account. */
export const elevateToPartner = () => send('POST', '/users/elevate', { newRole: 'DEALER' });

/**
 * The type requires the company name, so pass it even if only the phone number or address changes.
 */
export const savePartnerBusiness = (profile: {
  companyName: string;
  phone?: string;
  businessAddress?: string;
}) => send('PATCH', '/users/dealer-profile', profile);

/**
 * Sends just the one switch, under its own name, to the endpoint that `savePartnerBusiness` uses
 * too. As a PATCH, it doesn't touch the other fields of the profile.
 */
export const updatePartnerServicePreference = (
  key: 'deliveryServicesEnabled' | 'inspectionServicesEnabled',
  value: boolean,
) => send('PATCH', '/users/dealer-profile', { [key]: value });

/**
 * Fills in `capabilities` and `stripeConnect` if the server leaves them out, although the types
 * promise them. Callers can then loop over the services and read `stripeConnect.complete` without
 * checks. Missing payout details count as not set up. The other fields are copied unchanged.
 */
const withDefaultServices = <Business extends Pick<MyCapabilities, 'capabilities' | 'stripeConnect'>>(
  reply: Business,
): Business => ({
  ...reply,
  capabilities: reply.capabilities ?? [],
  stripeConnect: reply.stripeConnect ?? { complete: false },
});

/** Returns `null` if the user doesn't belong to a dealership. */
export async function getPartnerTeam(): Promise<PartnerTeam | null> {
  const team = await send<PartnerTeam>('GET', '/services/team');
  // An empty reply must be caught before the defaults are added, as they read fields of the reply.
  // `permissions` exists only for teams, so its default is added here and not in the shared
  // helper.
  return team ? { ...withDefaultServices(team), permissions: team.permissions ?? [] } : null;
}

/**
 * Takes the whole entry, not just the changed switch: copy the present one and replace a field, as
 * in `{ ...entry, canChat: false }`. The path names no staff member, so the email in the entry has
 * to say whose permissions these are.
 */
export const updatePartnerTeamPermissions = (entry: PartnerTeamPermission) =>
  request<PartnerTeamPermission>('PUT', '/services/team/permissions', entry);

export const getMyCapabilities = async () =>
  withDefaultServices(await request<MyCapabilities>('GET', '/services/capabilities/my'));

/**
 * For a dealership's team. The service is part of the path, so there is no body.
 */
export const applyPartnerCapability = (serviceType: ServiceType) =>
  request<ServiceCapability>('POST', `/services/team/capabilities/${pathSegment(serviceType)}`);

/**
 * Sets where the business wants jobs: nationwide, or in postcode areas such as "LS" and "HG". The
 * type requires both fields, so send the present value of the one that doesn't change.
 */
export const updateJobMatching = (
  capabilityId: string,
  body: Pick<ServiceCapability, 'jobNationwide' | 'jobPostcodeAreas'>,
) =>
  request<ServiceCapability>(
    'PATCH',
    `/services/capabilities/${pathSegment(capabilityId)}/job-matching`,
    body,
  );

/** Applies to provide a service, for a business that isn't a dealership. */
export const applyAsContractor = (application: {
  serviceType: ServiceType;
  businessName: string;
  phone?: string;
  serviceArea?: string;
}) => request<ServiceCapability>('POST', '/services/capabilities', application);

/** Returns the URL of the Stripe page where the provider sets up payouts. */
export async function createStripeConnectOnboarding(): Promise<string> {
  const returnUrl = createAppUrl('dashboard/partner');
  // Stripe only accepts http and https URLs. On phones, `createAppUrl` returns neither, so use the website's page.
  const page = returnUrl.startsWith('http') ? returnUrl : `${settings.WEBSITE_BASE_URL}/dashboard/partner`;
  // Stripe opens `returnUrl` when the provider leaves the setup, and `refreshUrl` if the link has
  // expired or was already used. Only the first has "?stripe=done", so the page can tell the two
  // apart.
  const reply: { url?: string; data?: { url?: string } } = await apiClient('/users/stripe-connect/onboard', {
    method: 'POST',
    body: JSON.stringify({ returnUrl: `${page}?stripe=done`, refreshUrl: page }),
  });
  // The URL may be inside a `data` wrapper or at the top level. `||` treats an empty string as
  // missing, so the caller gets an error and not a URL that can't be opened.
  const url = reply?.data?.url || reply?.url;
  if (!url) throw new Error('Stripe did not return an onboarding link');
  return url;
}

// Customers

export const createInspectionFromAuction = (body: { auctionId: string }) =>
  request<ServiceJob>('POST', '/services/jobs/inspection/from-auction', body);

/**
 * The places are all optional, so the type doesn't make sure that a delivery has its pickup and
 * delivery fields or an inspection its service postcode. Finance and warranty can't be requested
 * this way.
 */
export interface NewServiceJob {
  serviceType: 'DELIVERY' | 'INSPECTION';
  title: string;
  description?: string;
  requestedFor?: string;
  pickupPostcode?: string;
  pickupAddress?: string;
  deliveryPostcode?: string;
  deliveryAddress?: string;
  isRecovery?: boolean;
  servicePostcode?: string;
  serviceAddress?: string;
  vehicles: {
    listingId?: string;
    registration?: string;
    make?: string;
    model?: string;
    year?: number;
    notes?: string;
  }[];
}

/** Returns the new job's id if the response contains it. */
export const createServiceJob = async (job: NewServiceJob): Promise<string | undefined> =>
  (await send<{ id?: string }>('POST', '/services/jobs', job, { timeoutMs: 30_000 }))?.id;

/**
 * Leave out `cursor` for the first page, then pass the `nextCursor` of the page before.
 */
export const getMyServiceJobsPage = (cursor?: string | null, limit = 20) =>
  request<ServiceJobPage>('GET', `/services/jobs/my?${pageQuery(limit, { cursor })}`);

export const getCustomerServiceJob = (jobId: string) => request<ServiceJob>('GET', jobPath(jobId));

/** Returns the checkout URL. Check it with `classifyServiceCheckoutTarget` before opening it. */
export async function acceptCustomerQuote(jobId: string, quoteId: string): Promise<string | undefined> {
  // If the quote has already been paid for, the server returns the job's own page, which
  // `classifyServiceCheckoutTarget` reports as `JOB_RETURN`.
  const path = `${jobPath(jobId)}/quotes/${pathSegment(quoteId)}/accept`;
  return (await send<{ checkoutUrl?: string }>('POST', path))?.checkoutUrl;
}

export const cancelCustomerServiceJob = (jobId: string, reason?: string) =>
  send('POST', `${jobPath(jobId)}/cancel`, { reason });

/** Confirms the finished work, which releases the provider's payout. */
export const confirmCustomerServiceJob = (jobId: string) => send('POST', `${jobPath(jobId)}/confirm`);

export const disputeCustomerServiceJob = (jobId: string, reason?: string) =>
  send('POST', `${jobPath(jobId)}/dispute`, { reason });

export const createCustomerServiceReview = (jobId: string, body: { rating: number; comment?: string }) =>
  send<ServiceJob['review']>('POST', `${jobPath(jobId)}/review`, body);

// Providers

/** Loads the open jobs that the provider can do. */
export const getJobFeedPage = (serviceType?: ServiceType | null, cursor?: string | null, limit = 20) =>
  request<ServiceJobPage>('GET', `/services/jobs/feed?${pageQuery(limit, { serviceType, cursor })}`);

/**
 * The cursor comes first here, but second in `getJobFeedPage`. A service type passed first would
 * still compile and be sent as the cursor.
 */
export const getAssignedJobsPage = (cursor?: string | null, limit = 20, serviceType?: ServiceType | null) =>
  request<ServiceJobPage>('GET', `/services/jobs/assigned?${pageQuery(limit, { serviceType, cursor })}`);

/**
 * Creates the provider's quote or replaces the present one, also after a withdrawal. The path
 * needs no quote id, as it stands for the provider's own quote. `parseServiceQuotePence` turns a
 * typed price into `amountPence`.
 */
export const upsertProviderQuote = (jobId: string, body: { amountPence: number; message?: string }) =>
  send('PUT', `${jobPath(jobId)}/quote`, body);

export const withdrawProviderQuote = (jobId: string) => send('DELETE', `${jobPath(jobId)}/quote`);

export const startProviderJob = (jobId: string) => send('POST', `${jobPath(jobId)}/start`);

/**
 * An inspection passes its outcome and summary. Other jobs can leave out `body`, and an empty
 * object is sent.
 */
export const completeProviderJob = (
  jobId: string,
  body: { inspectionOutcome?: InspectionOutcome; inspectionSummary?: string } = {},
) => send('POST', `${jobPath(jobId)}/complete`, body);

// Changes and disputes, by customers and providers

export const requestServiceJobChange = (
  jobId: string,
  body: { kind: ServiceJobChangeKind; reason: string; requestedFor?: string },
) => send('POST', `${jobPath(jobId)}/change-request`, body);

export const acceptServiceReschedule = (jobId: string) => send('POST', `${jobPath(jobId)}/reschedule/accept`);

/**
 * Notes and evidence belong to a separate branch of the API, so `jobPath` doesn't fit them.
 */
const casePath = (jobId: string) => `/services/operations/jobs/${pathSegment(jobId)}`;

export const addServiceCaseNote = (jobId: string, note: string) =>
  send('POST', `${casePath(jobId)}/case-note`, { note });

/** `form` has the fields "file" and "label". `timeoutMs` depends on the file's size. */
export const uploadServiceCaseEvidence = (jobId: string, form: FormData, timeoutMs?: number) =>
  send('POST', `${casePath(jobId)}/evidence`, form, { timeoutMs });
