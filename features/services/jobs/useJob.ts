import { useState } from 'react';
import { useLoad } from '@/core/loading/useLoad';
import { useAppReturn } from '@/core/useAppReturn';
import { useNotificationNews } from '@/data/notifications/notificationNews';
import { getCustomerServiceJob } from '@/data/services/servicesApi';

/** Whoever has paid is told nothing: the payment shows once the card provider has reported it. */
const PAYMENT_CHECK_MS = 10_000;

/** A job as it stands: what its other side does shows by itself, and so does a payment made outside the app. */
export function useJob(jobId: string, failure: string) {
  const [awaitsPayment, setAwaitsPayment] = useState(false);
  const job = useLoad(() => getCustomerServiceJob(jobId), {
    key: jobId,
    every: awaitsPayment ? PAYMENT_CHECK_MS : undefined,
    failure,
  });
  const isAccepted = job.data?.status === 'ACCEPTED';
  if (isAccepted !== awaitsPayment) setAwaitsPayment(isAccepted);
  useNotificationNews(job.reload);
  useAppReturn(job.reload);
  return job;
}
