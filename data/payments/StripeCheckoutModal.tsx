import { useRef, useState } from 'react';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { WebFrame } from '@/platform/WebFrame';
import { Colors } from '@/ui/colors';
import { IconButton } from '@/ui/IconButton';
import { Ionicons } from '@/ui/icons';
import { Modal } from '@/ui/Modal';
import { FontFamily, FontSize } from '@/ui/tokens';
import { checkoutOutcome, isCheckoutAddress } from './checkoutRules';

type CheckoutProps = {
  /** Shown while there is one. The owner clears it in the handlers. */
  url: string | null;
  title?: string;
  onSuccess: () => void;
  onCancel?: () => void;
  onClose: () => void;
};

/** The card provider's checkout page over the whole screen. Each address reports one outcome at most. */
export function StripeCheckoutModal({
  url,
  title = 'Checkout',
  onSuccess,
  onCancel,
  onClose,
}: CheckoutProps) {
  const { top, bottom } = useSafeAreaInsets();
  return (
    <Modal visible={Boolean(url)} animationType="slide" onRequestClose={onClose} aria-label={title}>
      <View style={[styles.page, { paddingTop: top, paddingBottom: bottom }]}>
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
          <View style={styles.balance} />
        </View>
        {url ? (
          <CheckoutPage key={url} url={url} title={title} onSuccess={onSuccess} onCancel={onCancel} />
        ) : (
          <Spinner />
        )}
      </View>
    </Modal>
  );
}

type PageProps = Pick<CheckoutProps, 'onSuccess' | 'onCancel'> & { url: string; title: string };

function CheckoutPage({ url, title, onSuccess, onCancel }: PageProps) {
  const [loading, setLoading] = useState(true);
  const hasReported = useRef(false);

  function followAddress(address: string) {
    const outcome = checkoutOutcome(address);
    if (!outcome || hasReported.current) return;
    hasReported.current = true;
    if (outcome === 'paid') onSuccess();
    else onCancel?.();
  }

  if (!isCheckoutAddress(url)) {
    return (
      <Text role="alert" style={styles.refusal}>
        This payment page isn’t one that Velostra uses, so it wasn’t opened. You haven’t been charged.
      </Text>
    );
  }
  return (
    <View style={styles.body}>
      <WebFrame
        source={{ uri: url }}
        title={title}
        onAddress={followAddress}
        onLoading={setLoading}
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
  balance: { width: 44 },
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
  refusal: {
    padding: 24,
    textAlign: 'center',
    fontFamily: FontFamily.regular,
    fontSize: FontSize.base,
    lineHeight: 22,
    color: Colors.textSecondary,
  },
});
