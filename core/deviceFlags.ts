import { secureStorage } from '@/platform/secureStorage';

/** Yes-or-no facts that outlast a restart. A storage that fails is taken for a no. */
function deviceFlag(key: string) {
  return {
    read: async () => (await secureStorage.getItem(key).catch(() => null)) === '1',
    raise: () => secureStorage.setItem(key, '1').catch(() => {}),
    lower: () => secureStorage.removeItem(key).catch(() => {}),
  };
}

export const introSeen = deviceFlag('vlo_intro_seen');
export const onboardingComplete = deviceFlag('vlo_onboarding_complete');
/** The stored session came from a reset link, and the new password isn't set yet. */
export const recoveryOpen = deviceFlag('vlo_recovery_open');
