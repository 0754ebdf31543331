import type { NavigationProp } from '@react-navigation/native';
import { useAuthStore } from '@/core/session/authStore';
import { showDialog } from '@/platform/showDialog';
import { storage } from '@/platform/storage';

/** The keys of consents that were taken back, but that the device has yet to forget. */
const withdrawnKeys = new Set<string>();

/** A person's yes to passing their words on to the AI provider, which this device remembers under `key`. */
export const createConsentStore = (key: string) => ({
  /** A record that can't be read is no consent. */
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

/** The consent to AI search and to the assistant. Guests of this device share one; each account has its own. */
export const quilloConsent = (userId?: string) =>
  createConsentStore(`quillo_ai_consent_v1:${userId || 'anonymous'}`);

type Navigation = Pick<NavigationProp<ReactNavigation.RootParamList>, 'navigate'>;

/** Whether the person has consented. If they haven't yet, they are asked, and read first what is sent. */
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
 * Whether the person's search text may be sent to the AI. Asks them if they haven't agreed yet; whoever wants to know
 * meanwhile gets the same answer.
 */
export function ensureAiSearchConsent(navigation: Navigation): Promise<boolean> {
  const consent = quilloConsent(useAuthStore.getState().user?.id);
  pendingRequest ??= ensureConsent(consent, SEARCH_MESSAGE, navigation).finally(() => {
    pendingRequest = undefined;
  });
  return pendingRequest;
}
