import { deviceStorage } from '@/platform/deviceStorage';
import { secureStorage } from '@/platform/secureStorage';
import type { KeyValueStore } from '@/platform/storage';

/** A flag that is stored on the device. If it can't be read, it counts as not set. */
const createFlag = (key: string, storage: KeyValueStore) => ({
  isSet: async () => (await storage.getItem(key).catch(() => null)) === '1',
  set: () => storage.setItem(key, '1').catch(() => {}),
  clear: () => storage.removeItem(key).catch(() => {}),
});

export const introSeenFlag = createFlag('vlo_intro_seen', deviceStorage);
export const onboardingCompleteFlag = createFlag('vlo_onboarding_complete', deviceStorage);
/** Stores `isRecovering` of the auth store, so that a password reset can continue after a restart. */
export const passwordResetPendingFlag = createFlag('vlo_recovery_open', secureStorage);
