/*
 * Turns the recorded amounts of a payment, in pence, into labelled rows. Both viewers get the same
 * amounts, and `viewer` changes just the wording of two labels.
 */
import { formatPence } from '@/core/formats';
import type { PaymentEvidence } from '@/data/services/serviceRules';

type Facts = { label: string; value: string }[];

export function getPaymentFacts(evidence: PaymentEvidence, viewer: 'customer' | 'provider'): Facts {
  const { grossPence, refundPence, netServicePence, platformFeePence, contractorPence } = evidence;
  const isCustomer = viewer === 'customer';
  // Rows without a third element are shown. Without a refund, the two refund rows drop out and
  // three remain.
  const rows: [label: string, pence: number, isShown?: boolean][] = [
    [isCustomer ? 'Recorded customer amount' : 'Customer total', grossPence],
    ['Recorded customer refund', refundPence, refundPence > 0],
    ['Remaining service amount', netServicePence, refundPence > 0],
    [isCustomer ? 'Velostra service fee (9%)' : 'Velostra fee (9%)', platformFeePence],
    ['Provider allocation (91%)', contractorPence],
  ];
  return rows.flatMap(([label, pence, isShown = true]) =>
    isShown ? { label, value: formatPence(pence) } : [],
  );
}
