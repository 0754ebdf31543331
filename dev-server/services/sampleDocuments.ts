import { accountsIn } from '../accounts/records';
import { ownedDealership } from '../dealerships/records';
import { pdfPage } from '../kit/pdf';
import type { ServerState } from '../kit/serverState';
import { daysAgo, daysAhead } from '../kit/time';
import { type PaidService, type Provider, providerView } from './providers';
import { type Attachment, addAttachment, findRequirement, getOrCreateVerificationFile } from './verification';

/** What a business has sent for one of its services, how it was decided, and the days since then and until it ends. */
type Paper = {
  evidenceType: 'MOTOR_TRADE_INSURANCE' | 'PUBLIC_LIABILITY_INSURANCE';
  status?: Attachment['evidenceStatus'];
  sent: number;
  /** Less than nothing for one that has expired. */
  lasts: number;
  note?: string;
};

const currentPapers: Paper[] = [
  { evidenceType: 'PUBLIC_LIABILITY_INSURANCE', sent: 155, lasts: 210 },
  { evidenceType: 'MOTOR_TRADE_INSURANCE', sent: 155, lasts: 210 },
];

/** Files a business's insurance and its declaration for one service: without a list, all that it needs. */
export function seedVerificationDocuments(
  state: ServerState,
  provider: Provider,
  serviceType: PaidService,
  papers: readonly Paper[] = currentPapers,
): void {
  const capability = provider.capabilities.find((one) => one.serviceType === serviceType);
  if (!capability) return;
  const { businessName, phone, user } = providerView(state, provider.ownerId);
  const name = businessName ?? `${user.firstName} ${user.lastName}`;
  for (const { evidenceType, status = 'APPROVED', sent, lasts, note = null } of papers) {
    const requirement = findRequirement(capability, evidenceType);
    if (!requirement) continue;
    const bytes = pdfPage([
      { text: 'Wharfedale Mutual', size: 12, bold: true },
      { text: `Certificate of ${requirement.title}`, size: 20, bold: true },
      { text: '' },
      { text: 'Insured business', beside: name },
      { text: 'Valid until', beside: daysAhead(lasts).slice(0, 10) },
    ]);
    addAttachment(
      state,
      capability,
      { type: 'application/pdf', bytes },
      {
        evidenceType,
        label: requirement.title,
        evidenceStatus: status,
        createdAt: daysAgo(sent),
        evidenceExpiresAt: `${daysAhead(lasts).slice(0, 10)}T00:00:00.000Z`,
        evidenceReviewNote: note,
        issuer: 'Wharfedale Mutual',
      },
    );
  }
  if (capability.status !== 'PENDING') {
    const { ownerId } = provider;
    getOrCreateVerificationFile(state, capability).declaration = {
      businessName: name,
      businessAddress:
        ownedDealership(state, ownerId)?.profile.businessAddress ||
        accountsIn(state).get(ownerId)?.address ||
        '',
      phone: phone ?? '',
      registeredBusiness: true,
    };
  }
}
