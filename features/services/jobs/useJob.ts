import { useState } from 'react';
import { useLoad } from '@/core/loading/useLoad';
import { ApiError } from '@/core/requests/apiClient';
import { useOnAppForeground } from '@/core/useOnAppForeground';
import { useNotificationEvent } from '@/data/notifications/notificationEvents';
import { getCustomerServiceJob } from '@/data/services/servicesApi';

/** Whoever has paid is told nothing: the payment shows once the card provider has reported it. */
const PAYMENT_CHECK_INTERVAL = 10_000;

/** Who may no longer see a job keeps nothing of it, least of all how to reach its customer. */
const toNullIfHidden = (error: unknown) =>
  error instanceof ApiError && (error.status === 403 || error.status === 404) ? null : Promise.reject(error);

/** A job as it stands: what its other side does shows by itself, and so does a payment made outside the app. */
export function useJob(jobId: string, failure: string) {
  const [awaitsPayment, setAwaitsPayment] = useState(false);
  const job = useLoad(() => getCustomerServiceJob(jobId).catch(toNullIfHidden), {
    key: jobId,
    every: awaitsPayment ? PAYMENT_CHECK_INTERVAL : undefined,
    fallbackMessage: failure,
  });
  const isAccepted = job.data?.status === 'ACCEPTED';
  if (isAccepted !== awaitsPayment) setAwaitsPayment(isAccepted);
  useNotificationEvent(job.reload);
  useOnAppForeground(job.reload);
  const hiddenError = job.data === null ? 'This service job could not be found.' : null;
  return { ...job, data: job.data ?? undefined, error: job.error ?? hiddenError };
}
