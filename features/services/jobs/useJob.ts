import { useState } from 'react';
import { useLoad } from '@/core/loading/useLoad';
import { ApiError } from '@/core/requests/apiClient';
import { useOnAppForeground } from '@/core/useOnAppForeground';
import { useNotificationEvent } from '@/data/notifications/notificationEvents';
import { getCustomerServiceJob } from '@/data/services/servicesApi';

/** Customers get no notification when their payment is confirmed, so the job is reloaded until then. */
const PAYMENT_CHECK_INTERVAL = 10_000;

/** After a 403 or 404, the screen must no longer show the job or its customer's contact details. */
const toNullIfHidden = (error: unknown) =>
  error instanceof ApiError && (error.status === 403 || error.status === 404) ? null : Promise.reject(error);

/**
 * Loads a job. Reloads it after notifications, when the app returns to the foreground, and while a payment is
 * awaited.
 */
export function useJob(jobId: string, fallbackMessage: string) {
  const [awaitsPayment, setAwaitsPayment] = useState(false);
  const job = useLoad(() => getCustomerServiceJob(jobId).catch(toNullIfHidden), {
    key: jobId,
    every: awaitsPayment ? PAYMENT_CHECK_INTERVAL : undefined,
    fallbackMessage,
  });
  const isAccepted = job.data?.status === 'ACCEPTED';
  if (isAccepted !== awaitsPayment) setAwaitsPayment(isAccepted);
  useNotificationEvent(job.reload);
  useOnAppForeground(job.reload);
  const hiddenError = job.data === null ? 'This service job could not be found.' : null;
  return { ...job, data: job.data ?? undefined, error: job.error ?? hiddenError };
}
