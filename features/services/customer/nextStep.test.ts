/*
 * Checks which next step a customer sees for combinations of job and payment status, and how a
 * refused vehicle's refund is worded.
 */
import type { ServiceJobStatus, ServicePaymentStatus } from '@/data/services/serviceRecords';
import { customerServiceNextStep, inspectionRefusalNotice } from './nextStep';

// Lowercase 'open' stands for an unknown status. It gives no step when paid, but a refund is still
// reported, as that is checked before the status.
test.each<[status: string, payment: ServicePaymentStatus | null, title: string | null, text?: RegExp]>([
  ['OPEN', 'REFUNDED', 'Refund recorded'],
  ['OPEN', null, 'Compare quotes'],
  ['ACCEPTED', 'PENDING', 'Continue to payment'],
  ['ACCEPTED', null, 'Check payment status', /^Refresh this request/],
  ['PAID', 'PAID', 'Arrange the service'],
  ['PAID', 'RELEASED', 'Check payment status', /records need checking/],
  ['DISPUTED', 'RELEASED', 'Dispute under review', /^This is a post-payout review/],
  ['DISPUTED', 'PAID', 'Dispute under review', /payout is paused/],
  ['RELEASED', 'PAID', 'Service complete', /^Check the recorded payment/],
  ['open', 'PAID', null],
  ['open', 'REFUNDED', 'Refund recorded'],
])('a job that is %s with a payment that is %s: "%s"', (status, payment, title, text = /./) => {
  // `&&` passes a null payment through instead of wrapping it in an object.
  const step = customerServiceNextStep({
    status: status as ServiceJobStatus,
    payment: payment && { status: payment },
  });
  expect(step?.title ?? null).toBe(title);
  if (step) expect(step.description).toMatch(text);
});

// Zero is a valid refund, whereas a negative number, a numeric string or a missing amount gets the
// general wording.
test.each([
  [0, /refund: £0\.00\./],
  [1250.5, /refund: £1,250\.50\./],
  [-1, /refund status\.$/],
  ['125', /refund status\.$/],
  [undefined, /refund status\.$/],
])('describes a refused vehicle with a refund of %p', (amount, text) =>
  expect(inspectionRefusalNotice(amount)).toMatch(text),
);
