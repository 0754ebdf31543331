/*
 * Creates insurance certificates as one-page PDFs and attaches them to the capability a provider
 * has for one service. Each planned document is matched to a requirement, whose title goes on both
 * the PDF and the attachment label. Dates are offsets from now, so the samples keep their age
 * whenever the state is seeded. The declaration comes last, under the same name as on the
 * certificates.
 */
import { accountsIn } from '../accounts/records';
import { ownedDealership } from '../dealerships/records';
import { pdfPage } from '../kit/pdf';
import type { ServerState } from '../kit/serverState';
import { daysAgo, daysAhead } from '../kit/time';
import { type Provider, providerView, type ServiceJobType } from './providers';
import { type Attachment, addAttachment, findRequirement, getOrCreateVerification } from './verification';

type SampleDocument = {
  evidenceType: 'MOTOR_TRADE_INSURANCE' | 'PUBLIC_LIABILITY_INSURANCE';
  status?: Attachment['evidenceStatus'];
  daysSinceSent: number;
  /** Negative if the document has expired. */
  daysValid: number;
  note?: string;
};

/**
 * 155 days since sending plus 210 days left make 365, so each looks like a one-year policy sent on
 * its first day.
 */
const validDocuments: SampleDocument[] = [
  { evidenceType: 'PUBLIC_LIABILITY_INSURANCE', daysSinceSent: 155, daysValid: 210 },
  { evidenceType: 'MOTOR_TRADE_INSURANCE', daysSinceSent: 155, daysValid: 210 },
];

/**
 * Also adds the declaration, unless the application is pending. The default documents are all that a service needs.
 */
export function seedVerificationDocuments(
  state: ServerState,
  provider: Provider,
  serviceType: ServiceJobType,
  documents: readonly SampleDocument[] = validDocuments,
): void {
  const capability = provider.capabilities.find((one) => one.serviceType === serviceType);
  if (!capability) return;
  const { businessName, phone, user } = providerView(state, provider.ownerId);
  // Only a null or undefined business name falls back to the person's name; an empty string would
  // be kept.
  const name = businessName ?? `${user.firstName} ${user.lastName}`;
  for (const { evidenceType, status = 'APPROVED', daysSinceSent, daysValid, note = null } of documents) {
    const requirement = findRequirement(capability, evidenceType);
    // A document the capability has no requirement for is skipped without an error.
    if (!requirement) continue;
    const bytes = pdfPage([
      { text: 'Wharfedale Mutual', size: 12, bold: true },
      { text: `Certificate of ${requirement.title}`, size: 20, bold: true },
      { text: '' },
      { text: 'Insured business', secondColumn: name },
      { text: 'Valid until', secondColumn: daysAhead(daysValid).slice(0, 10) },
    ]);
    // The expiry is cut to its date and set to midnight UTC, so it matches the date printed in the
    // PDF.
    addAttachment(
      state,
      capability,
      { type: 'application/pdf', bytes },
      {
        evidenceType,
        label: requirement.title,
        evidenceStatus: status,
        createdAt: daysAgo(daysSinceSent),
        evidenceExpiresAt: `${daysAhead(daysValid).slice(0, 10)}T00:00:00.000Z`,
        evidenceReviewNote: note,
        issuer: 'Wharfedale Mutual',
      },
    );
  }
  if (capability.status !== 'PENDING') {
    const { ownerId } = provider;
    // The address uses `||`, so an empty dealership address also falls through to the account's
    // address.
    getOrCreateVerification(state, capability).declaration = {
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
