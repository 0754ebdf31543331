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
    const record = await getCapabilityVerification(id);
    if (record.capabilityId !== id || record.serviceType !== serviceType) throw new Error(mismatch);
    return record;
  }
  const result = useLoad(load, { key: id, enabled: isShown, fallbackMessage: failure });
  const reload = () => void (isShown && result.reload());
  useOnAppForeground(reload);
  useNotificationEvent(reload);
  return result;
}
