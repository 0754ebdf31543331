import { useLoad } from '@/core/loading/useLoad';
import { useAppReturn } from '@/core/useAppReturn';
import { useNotificationNews } from '@/data/notifications/notificationNews';
import { getCustomerServiceJob } from '@/data/services/servicesApi';

/** A job as it stands: what its other side does shows by itself, and so does a payment made outside the app. */
export function useJob(jobId: string, failure: string) {
  const job = useLoad(() => getCustomerServiceJob(jobId), { key: jobId, failure });
  useNotificationNews(job.reload);
  useAppReturn(job.reload);
  return job;
}
