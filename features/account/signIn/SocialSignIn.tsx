import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useAction } from '@/core/loading/useAction';
import { getErrorMessage } from '@/core/requests/errorMessages';
import { getProviderSignInUrl } from '@/core/session/authClient';
import { useAuthStore } from '@/core/session/authStore';
import { handleSignInLink } from '@/core/session/signInLinks';
import { saveRedirect } from '@/core/session/storedRedirect';
import { createAppUrl } from '@/platform/appUrl';
import { openSignInPage } from '@/platform/openUrl';
import { AppText } from '@/ui/AppText';
import { AppleIcon, GoogleIcon } from '@/ui/BrandIcons';
import { Colors } from '@/ui/colors';
import { Pressable } from '@/ui/Pressable';
import { Radius } from '@/ui/tokens';
import { useLargeText } from '@/ui/useLargeText';

const providers = [
  { id: 'google', name: 'Google', Mark: GoogleIcon },
  { id: 'apple', name: 'Apple', Mark: AppleIcon },
] as const;

type Provider = (typeof providers)[number];

interface SocialSignInProps {
  /** The path within the app to which the provider's page leads back. */
  returnPath: string;
  /** Stands before the provider's name on wide buttons under one another; without it they stand side by side. */
  action?: string;
  /** Shown when the service names no page for Google. */
  noGooglePage?: string;
  /** Gets what went wrong, or null when a new attempt begins. */
  onMessage: (message: string | null) => void;
}

async function openProvider({ id, name }: Provider, returnPath: string, noPage?: string) {
  const { data, error } = await getProviderSignInUrl(id, createAppUrl(returnPath));
  if (error) throw error;
  if (!data.url) throw new Error(noPage || `Could not get ${name} sign-in URL.`);
  await saveRedirect();
  const link = await openSignInPage(data.url);
  if (link) await handleSignInLink(link);
}

/** Signing in with an account that somebody has elsewhere. */
export function SocialSignIn({ returnPath, action, noGooglePage, onMessage }: SocialSignInProps) {
  const isLarge = useLargeText();
  const isBeside = !action && !isLarge;
  const isLoading = useAuthStore((state) => state.isLoading);
  const opening = useAction();
  const [chosen, setChosen] = useState<Provider['id']>();

  const start = (provider: Provider) =>
    opening.run(async () => {
      setChosen(provider.id);
      onMessage(null);
      const noPage = provider.id === 'google' ? noGooglePage : undefined;
      await openProvider(provider, returnPath, noPage).catch((error) =>
        onMessage(getErrorMessage(error, `Unable to start ${provider.name} sign-in.`)),
      );
    });

  const blocked = opening.busy || isLoading;
  return (
    <>
      <View style={styles.divider}>
        <View style={styles.line} />
        <AppText kind="caption">OR CONTINUE WITH</AppText>
        <View style={styles.line} />
      </View>
      <View style={isBeside ? styles.row : styles.column}>
        {providers.map((provider) => {
          const { id, name, Mark } = provider;
          const isStarting = opening.busy && id === chosen;
          return (
            <Pressable
              key={id}
              role="button"
              aria-label={`Continue with ${name}`}
              aria-busy={isStarting}
              disabled={blocked}
              onPress={() => start(provider)}
              style={[styles.button, isBeside && styles.half, isStarting && styles.dimmed]}
            >
              {isStarting ? (
                <ActivityIndicator size="small" color={Colors.textPrimary} />
              ) : (
                <Mark size={18} />
              )}
              <AppText kind="rowTitle" style={styles.label}>
                {`${action ?? ''}${name}`.toUpperCase()}
              </AppText>
            </Pressable>
          );
        })}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  divider: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  line: { flex: 1, height: 1, backgroundColor: Colors.borderSubtle },
  row: { flexDirection: 'row', gap: 12 },
  column: { gap: 12 },
  button: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 10,
    paddingHorizontal: 12,
    paddingVertical: 12,
    borderWidth: 1,
    borderColor: Colors.borderHi,
    borderRadius: Radius.inline,
    backgroundColor: Colors.bgCard,
  },
  half: { flex: 1 },
  dimmed: { opacity: 0.6 },
  label: { flexShrink: 1 },
});
