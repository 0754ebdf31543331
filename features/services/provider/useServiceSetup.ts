/*
 * Loads in two stages: the account comes first, and the business kind derived from it decides
 * whether services are loaded and by which call. The stages are then joined, so one `load` serves
 * both.
 */
import { joinLoads } from '@/core/loading/joinLoads';
import { useLoad } from '@/core/loading/useLoad';
import { selectCurrentUserId } from '@/core/session/authState';
import { useAuthStore } from '@/core/session/authStore';
import { useOnAppForeground } from '@/core/useOnAppForeground';
import { useNotificationEvent } from '@/data/notifications/notificationEvents';
import type { MyCapabilities } from '@/data/services/serviceRecords';
import { getMyCapabilities, getPartnerProfile, getPartnerTeam } from '@/data/services/servicesApi';
import { businessKind } from './setupRules';

/**
 * A missing team is turned into a rejection, so `useLoad` sees a failure instead of empty data.
 */
const loadDealerServices = async (): Promise<MyCapabilities> =>
  (await getPartnerTeam()) ?? Promise.reject(new Error());

/**
 * Loads the account and, for a dealership or contractor, its services. Reloads both after notifications and
 * when the app returns to the foreground.
 */
export function useServiceSetup() {
  const userId = useAuthStore(selectCurrentUserId) ?? '';
  const account = useLoad(getPartnerProfile, {
    key: userId,
    fallbackMessage: 'Could not load Partner Account.',
  });
  const kind = account.data && businessKind(account.data);
  const isDealer = kind === 'dealer';
  const hasServices = isDealer || kind === 'contractor';
  // The kind is in the key because it selects the loader.
  const services = useLoad(isDealer ? loadDealerServices : getMyCapabilities, {
    key: `${userId} ${kind}`,
    enabled: hasServices,
    fallbackMessage: isDealer ? 'Could not load Partner services.' : 'Could not load Partner Account.',
  });
  // Other kinds never load services, so only their account is joined.
  const load = joinLoads(account, ...(hasServices ? [services] : []));
  useOnAppForeground(load.reload);
  useNotificationEvent(load.reload);

  // Withheld while anything joined is loading, so `load.data` doesn't arrive ahead of the
  // services.
  return { account, services, kind, load: { ...load, data: load.loading ? undefined : account.data } };
}
