/*
 * Shows a hosted card checkout in a full-page modal and turns the addresses that its browser
 * visits into a result. `StripeCheckoutModal` draws the frame around it and handles closing, while
 * `CheckoutPage` owns the state of one checkout. `WebFrame` asks `mayLoad` about addresses and
 * reports them to `handleUrlChange`, which reads the outcome with `checkoutRules` and calls a
 * handler. A shared `hasReported` flag keeps later addresses from reporting again.
 */
import { useRef, useState } from 'react';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { isSecureUrl } from '@/platform/safeUrl';
import { WebFrame } from '@/platform/WebFrame';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { ErrorBanner } from '@/ui/ErrorBanner';
import { IconButton } from '@/ui/IconButton';
import { Ionicons } from '@/ui/icons';
import { Modal } from '@/ui/Modal';
import { FontFamily, FontSize } from '@/ui/tokens';
import { getCheckoutOutcome, isBackOnWebsite, isCheckoutUrl } from './checkoutRules';

type CheckoutProps = {
  /** The modal is visible while this is set. Clear it in each handler. */
  url: string | null;
  /**
   * Also names the modal and the web page for screen readers, even when `closeLabel` hides the
   * visible title.
   */
  title?: string;
  /** Label of a close button that replaces the title and the close icon. */
  closeLabel?: string;
  /**
   * Whether the checkout also ends on pages for which `isBackOnWebsite` is true. `onSuccess` then doesn't prove a
   * payment: ask the API.
   */
  endsOnWebsite?: boolean;
  onSuccess: () => void;
  /**
   * Without this handler a cancelled checkout still counts as reported, so a later success page is
   * ignored.
   */
  onCancel?: () => void;
  /**
   * Runs for the close button and the system’s back button. It says nothing about the payment’s
   * outcome.
   */
  onClose: () => void;
  /** Called when `WebFrame` reports a failure. Without it, the modal shows an error with a retry button. */
  onFailure?: () => void;
};

/** Shows the card provider's checkout page. Calls `onSuccess` or `onCancel` at most once each time it opens. */
export function StripeCheckoutModal({
  url,
  title = 'Checkout',
  closeLabel,
  onClose,
  ...page
}: CheckoutProps) {
  const { top, bottom } = useSafeAreaInsets();
  // `key={url}` gives each new URL a fresh `CheckoutPage`, which resets its loading, error and
  // reported state. While `url` is null no page is mounted, so opening the same URL again also
  // starts afresh.
  return (
    <Modal visible={Boolean(url)} animationType="slide" onRequestClose={onClose} aria-label={title}>
      <View style={[styles.page, { paddingTop: top, paddingBottom: bottom }]}>
        {closeLabel ? (
          <View style={styles.header}>
            <Button fullWidth variant="outline" label={closeLabel} onPress={onClose} />
          </View>
        ) : (
          <View style={styles.header}>
            <IconButton
              accessibilityLabel="Close"
              onPress={onClose}
              icon={<Ionicons name="close" size={20} color={Colors.textPrimary} />}
              style={styles.close}
            />
            <Text role="heading" numberOfLines={2} style={styles.title}>
              {title}
            </Text>
            <View style={styles.spacer} />
          </View>
        )}
        {url ? <CheckoutPage key={url} url={url} title={title} {...page} /> : <Spinner />}
      </View>
    </Modal>
  );
}

type PageProps = Omit<CheckoutProps, 'closeLabel' | 'onClose'> & { url: string; title: string };

function CheckoutPage({ url, title, endsOnWebsite = false, onSuccess, onCancel, onFailure }: PageProps) {
  const [loading, setLoading] = useState(true);
  // Used as the key of `WebFrame`, so raising it discards the failed browser and mounts a new one.
  const [attempt, setAttempt] = useState(0);
  const [hasFailed, setFailed] = useState(false);
  // A ref changes at once. With state, two addresses reported before the next render would both
  // find it false and both call a handler.
  const hasReported = useRef(false);

  const isReturnUrl = (url: string) => endsOnWebsite && isBackOnWebsite(url);

  function handleUrlChange(url: string) {
    // The result pages are checked first, since they belong to the website too. With
    // `endsOnWebsite`, `/checkout/cancel` thus stays 'cancelled', while `/services/warranty`
    // becomes 'paid'. Without it, the latter gives null and the checkout goes on.
    const outcome = getCheckoutOutcome(url) ?? (isReturnUrl(url) ? 'paid' : null);
    if (!outcome || hasReported.current) return;
    // Set before the handler runs, so that nothing the handler triggers can report a second time.
    hasReported.current = true;
    if (outcome === 'paid') onSuccess();
    else onCancel?.();
  }

  function mayLoad(url: string) {
    // A return page is reported here because the next line stops it from loading. If the browser
    // reports its address as well, `hasReported` drops the repeat.
    if (isReturnUrl(url)) handleUrlChange(url);
    // `about:` addresses such as `about:blank` aren’t HTTPS, but embedded frames commonly start
    // with them.
    return !isReturnUrl(url) && (isSecureUrl(url) || url.startsWith('about:'));
  }

  // Comes after the hooks, since React needs them to run in the same order on each render, and
  // before any `WebFrame` exists, so a refused address is never requested.
  if (!isCheckoutUrl(url)) {
    return (
      <Text role="alert" style={styles.blocked}>
        This payment page isn’t one that Velostra uses, so it wasn’t opened. You haven’t been charged.
      </Text>
    );
  }
  if (hasFailed) {
    const retry = () => {
      setFailed(false);
      setAttempt(attempt + 1);
    };
    return (
      <View style={styles.error}>
        <ErrorBanner
          message="The payment page could not be loaded. Check your connection and try again."
          onRetry={retry}
        />
      </View>
    );
  }
  // The spinner is drawn over the browser instead of replacing it, because the page has to be
  // mounted to load. A given `onFailure` replaces the error screen, so `hasFailed` then stays
  // false.
  return (
    <View style={styles.body}>
      <WebFrame
        key={attempt}
        source={{ uri: url }}
        title={title}
        mayLoad={mayLoad}
        onUrlChange={handleUrlChange}
        onLoading={setLoading}
        onFailure={onFailure ?? (() => setFailed(true))}
        style={styles.body}
      />
      {loading ? <Spinner /> : null}
    </View>
  );
}

const Spinner = () => (
  <View style={styles.spinner}>
    <ActivityIndicator size="large" color={Colors.accent} aria-label="Loading" />
  </View>
);

/**
 * The spinner lets touches through to the page below it. `spacer` balances the close button, so
 * the title is centred only while that button is 44 wide as well.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.bgPrimary },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 16,
    paddingVertical: 8,
    borderBottomWidth: 1,
    borderBottomColor: Colors.border,
  },
  close: { borderRadius: 22, backgroundColor: Colors.whiteAlpha08 },
  spacer: { width: 44 },
  title: {
    flex: 1,
    textAlign: 'center',
    fontFamily: FontFamily.bold,
    fontSize: FontSize.md,
    color: Colors.textPrimary,
  },
  body: { flex: 1 },
  spinner: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  error: { padding: 20 },
  blocked: {
    padding: 24,
    textAlign: 'center',
    fontFamily: FontFamily.regular,
    fontSize: FontSize.base,
    lineHeight: 22,
    color: Colors.textSecondary,
  },
});
