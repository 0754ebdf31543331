import { deviceStorage } from '@/platform/deviceStorage';
import { secureStorage } from '@/platform/secureStorage';
import type { KeyValueStore } from '@/platform/storage';

/** Yes-or-no facts that outlast a restart. A storage that fails is taken for a no. */
const createFlag = (key: string, storage: KeyValueStore) => ({
  isSet: async () => (await storage.getItem(key).catch(() => null)) === '1',
  set: () => storage.setItem(key, '1').catch(() => {}),
  clear: () => storage.removeItem(key).catch(() => {}),
});

export const introSeenFlag = createFlag('vlo_intro_seen', deviceStorage);
export const onboardingCompleteFlag = createFlag('vlo_onboarding_complete', deviceStorage);
/** The stored session came from a reset link, and the new password isn't set yet. */
export const passwordResetPendingFlag = createFlag('vlo_recovery_open', secureStorage);
