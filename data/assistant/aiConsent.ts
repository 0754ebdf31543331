import type { NavigationProp } from '@react-navigation/native';
import { useAuthStore } from '@/core/session/authStore';
import { showDialog } from '@/platform/showDialog';
import { storage } from '@/platform/storage';

/** Withdrawn consents that may still be in storage, because deleting them hasn't finished or has failed. */
const withdrawnKeys = new Set<string>();

/** Stores on the device whether the user has consented to AI processing. */
export const createConsentStore = (key: string) => ({
  isGiven: async () =>
    !withdrawnKeys.has(key) && (await storage.getItem(key).catch(() => null)) === 'accepted',
  async give() {
    await storage.setItem(key, 'accepted');
    withdrawnKeys.delete(key);
  },
  async withdraw() {
    withdrawnKeys.add(key);
    await storage.removeItem(key);
    withdrawnKeys.delete(key);
  },
});

/** Consent to AI search and to the assistant, for each account. Guests share one. */
export const quilloConsent = (userId?: string) =>
  createConsentStore(`quillo_ai_consent_v1:${userId || 'anonymous'}`);

type Navigation = Pick<NavigationProp<ReactNavigation.RootParamList>, 'navigate'>;

/** Asks the user for consent, unless they have already given it. Returns whether it is given and saved. */
export async function ensureConsent(
  consent: ReturnType<typeof createConsentStore>,
  message: string,
  navigation: Navigation,
): Promise<boolean> {
  if (await consent.isGiven()) return true;
  const choice = await showDialog({
    title: 'AI data sharing',
    message,
    options: [
      { label: 'Cancel', value: 'cancel', style: 'cancel' },
      { label: 'Privacy', value: 'read' },
      { label: 'I consent', value: 'consent' },
    ],
    mustAnswer: true,
  });
  if (choice === 'read') navigation.navigate('PrivacyPolicy');
  if (choice !== 'consent') return false;
  return consent.give().then(
    () => true,
    () => false,
  );
}

const SEARCH_MESSAGE =
  'Your AI search text will be sent to OpenAI to generate search guidance. AI can make mistakes. Do not include passwords, payment credentials or unnecessary sensitive personal information. Do you consent?';

let pendingRequest: Promise<boolean> | undefined;

/**
 * Returns whether the user's search text may be sent to the AI provider, and asks for consent if necessary.
 * Concurrent calls share one dialog and its result.
 */
export function ensureAiSearchConsent(navigation: Navigation): Promise<boolean> {
  const consent = quilloConsent(useAuthStore.getState().user?.id);
  pendingRequest ??= ensureConsent(consent, SEARCH_MESSAGE, navigation).finally(() => {
    pendingRequest = undefined;
  });
  return pendingRequest;
}
