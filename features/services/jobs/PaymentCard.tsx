/*
 * Shows what the customer pays or what the provider receives, depending on `viewer`. The breakdown
 * appears only if `servicePaymentEvidence` returns one for the payment and agreed price; otherwise
 * a warning takes its place.
 */
import { formatPence } from '@/core/formats';
import type { ServiceJob } from '@/data/services/serviceRecords';
import { servicePaymentEvidence, servicePaymentStatusText } from '@/data/services/serviceRules';
import { AppText } from '@/ui/AppText';
import { FactTable } from '@/ui/FactTable';
import { StatusNote } from '@/ui/StatusNote';
import { TitledCard } from '@/ui/TitledCard';
import { getPaymentFacts } from './paymentFacts';

interface PaymentCardProps {
  job: ServiceJob;
  viewer: 'customer' | 'provider';
}

export function PaymentCard({ job: { agreedAmountPence, payment }, viewer }: PaymentCardProps) {
  // No agreed price means no card. A price of 0 would still pass.
  if (agreedAmountPence == null) return null;
  const evidence = servicePaymentEvidence(payment, agreedAmountPence);
  const isCustomer = viewer === 'customer';
  // A customer sees the agreed price even without a breakdown. A provider's payout is known only
  // from the breakdown, so without it the price is `undefined` and no amount is shown.
  const price = isCustomer ? agreedAmountPence : evidence?.contractorPence;
  return (
    <TitledCard title={isCustomer ? 'SERVICE PAYMENT' : 'Your payout'}>
      {price === undefined ? null : <AppText kind="price">{formatPence(price)}</AppText>}
      {evidence ? (
        <FactTable facts={getPaymentFacts(evidence, viewer)} />
      ) : (
        <StatusNote
          isAlert
          tone="waiting"
          icon="warning-outline"
          text={
            isCustomer
              ? 'Payment breakdown is not yet verified. Refresh or contact support before relying on these amounts.'
              : 'Payment breakdown needs verification. Refresh or contact support before relying on this payout amount.'
          }
        />
      )}
      <AppText kind="note">{servicePaymentStatusText(payment?.status)}</AppText>
    </TitledCard>
  );
}
