import { useLoad } from '@/core/loading/useLoad';
import { useOnAppForeground } from '@/core/useOnAppForeground';
import { useNotificationEvent } from '@/data/notifications/notificationEvents';
import type { ServiceCapability } from '@/data/services/serviceRecords';
import { getCapabilityVerification } from './verificationApi';

/** What the business has shown for a service, once somebody looks at it. */
export function useCapabilityVerification(
  { id, serviceType }: ServiceCapability,
  isShown: boolean,
  { failure, mismatch }: { failure: string; mismatch: string },
) {
  async function load() {
    const file = await getCapabilityVerification(id);
    if (file.capabilityId !== id || file.serviceType !== serviceType) throw new Error(mismatch);
    return file;
  }
  const file = useLoad(load, { key: id, enabled: isShown, failure });
  const reload = () => void (isShown && file.reload());
  useOnAppForeground(reload);
  useNotificationEvent(reload);
  return file;
}
