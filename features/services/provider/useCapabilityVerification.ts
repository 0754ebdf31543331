/*
 * Fetches the verification record for one service, checks that it answers the right question, and
 * fetches it again on foreground or notification events.
 */
import { useLoad } from '@/core/loading/useLoad';
import { useOnAppForeground } from '@/core/useOnAppForeground';
import { useNotificationEvent } from '@/data/notifications/notificationEvents';
import type { ServiceCapability } from '@/data/services/serviceRecords';
import { getCapabilityVerification } from './verificationApi';

/** Loads the verification of a service while its panel is visible. */
export function useCapabilityVerification(
  { id, serviceType }: ServiceCapability,
  isShown: boolean,
  { fallbackMessage, mismatch }: { fallbackMessage: string; mismatch: string },
) {
  async function load() {
    const record = await getCapabilityVerification(id);
    // A record for another service or type becomes a load failure, so the panel never receives it
    // as data.
    if (record.capabilityId !== id || record.serviceType !== serviceType) throw new Error(mismatch);
    return record;
  }
  const result = useLoad(load, { key: id, enabled: isShown, fallbackMessage });
  // The two subscriptions below stay active while the panel is hidden; this check stops them from
  // fetching then.
  const reload = () => void (isShown && result.reload());
  useOnAppForeground(reload);
  useNotificationEvent(reload);
  return result;
}
