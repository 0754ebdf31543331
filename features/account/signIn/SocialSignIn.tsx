/*
 * Offers sign-in through Google or Apple, as two buttons under a divider. A press gets the
 * provider's URL, stores the redirect, opens the provider's page and hands the link that comes
 * back to `handleSignInLink`. Errors on that path go to the parent through `onError`, as nothing
 * here displays them. While an attempt runs, or while the auth store is loading, both buttons are
 * disabled.
 */
import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useAction } from '@/core/loading/useAction';
import { getErrorMessage } from '@/core/requests/errorMessages';
import { getProviderSignInUrl } from '@/core/session/authClient';
import { useAuthStore } from '@/core/session/authStore';
import { handleSignInLink } from '@/core/session/signInLinks';
import { saveRedirect } from '@/core/session/storedRedirect';
import { createAppUrl } from '@/platform/appUrl';
import { openProviderSignInPage } from '@/platform/openUrl';
import { AppText } from '@/ui/AppText';
import { AppleIcon, GoogleIcon } from '@/ui/BrandIcons';
import { Colors } from '@/ui/colors';
import { Pressable } from '@/ui/Pressable';
import { Radius } from '@/ui/tokens';
import { useLargeText } from '@/ui/useLargeText';

/**
 * The order here is the order on screen. `as const` keeps each `id` a literal type, so that
 * `Provider['id']` allows just these two values.
 */
const providers = [
  { id: 'google', name: 'Google', Icon: GoogleIcon },
  { id: 'apple', name: 'Apple', Icon: AppleIcon },
] as const;

type Provider = (typeof providers)[number];

interface SocialSignInProps {
  /** The app path to which the provider's page leads back. */
  returnPath: string;
  /** Shown before the provider's name. The buttons are then one below the other. */
  labelPrefix?: string;
  /** Shown if the sign-in service returns no URL for Google. */
  googleErrorMessage?: string;
  /** Called with an error message, or with `null` when a new attempt begins. */
  onError: (message: string | null) => void;
}

/**
 * The steps must stay in this order: the redirect is saved before the provider's page opens, so it
 * is already stored when the user comes back. If the page yields no link, the function ends
 * quietly, without an error and without a sign-in.
 */
async function signInWithProvider({ id, name }: Provider, returnPath: string, errorMessage?: string) {
  const { data, error } = await getProviderSignInUrl(id, createAppUrl(returnPath));
  if (error) throw error;
  // `||` rather than `??`, so an empty message also falls back to the general text, such as “Could
  // not get Apple sign-in URL.”
  if (!data.url) throw new Error(errorMessage || `Could not get ${name} sign-in URL.`);
  await saveRedirect();
  const link = await openProviderSignInPage(data.url);
  if (link) await handleSignInLink(link);
}

export function SocialSignIn({ returnPath, labelPrefix, googleErrorMessage, onError }: SocialSignInProps) {
  const isLarge = useLargeText();
  // A prefix makes the labels longer and large text makes them wider, so either of the two puts
  // the buttons one below the other.
  const isSideBySide = !labelPrefix && !isLarge;
  const isLoading = useAuthStore((state) => state.isLoading);
  const opening = useAction();
  // Remembers which button was pressed, because `opening.busy` alone cannot tell which of the two
  // should show the spinner. It is not cleared afterwards, so it counts only together with `busy`.
  const [chosen, setChosen] = useState<Provider['id']>();

  const start = (provider: Provider) =>
    opening.run(async () => {
      setChosen(provider.id);
      // Clears the parent's message from an earlier attempt before the new one can fail.
      onError(null);
      const errorMessage = provider.id === 'google' ? googleErrorMessage : undefined;
      // Caught inside the action, so that the failure reaches `onError` with a text that names the
      // provider, and `run` sees a completed action.
      await signInWithProvider(provider, returnPath, errorMessage).catch((error) =>
        onError(getErrorMessage(error, `Unable to start ${provider.name} sign-in.`)),
      );
    });

  // Covers both buttons, so a second provider cannot be started while the first is still opening.
  const isDisabled = opening.busy || isLoading;
  return (
    <>
      <View style={styles.divider}>
        <View style={styles.line} />
        <AppText kind="caption">OR CONTINUE WITH</AppText>
        <View style={styles.line} />
      </View>
      <View style={isSideBySide ? styles.row : styles.column}>
        {providers.map((provider) => {
          const { id, name, Icon } = provider;
          const isStarting = opening.busy && id === chosen;
          return (
            <Pressable
              key={id}
              role="button"
              aria-label={`Continue with ${name}`}
              aria-busy={isStarting}
              disabled={isDisabled}
              onPress={() => start(provider)}
              style={[styles.button, isSideBySide && styles.half, isStarting && styles.dimmed]}
            >
              {isStarting ? (
                <ActivityIndicator size="small" color={Colors.textPrimary} />
              ) : (
                <Icon size={18} />
              )}
              <AppText kind="rowTitle" style={styles.label}>
                {`${labelPrefix ?? ''}${name}`.toUpperCase()}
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
