/*
 * Top bar of the purchase pages: a back button, with an optional eyebrow and title centred beside
 * it. Missing or empty texts take no space.
 */
import { StyleSheet, View } from 'react-native';
import { BackBar } from '@/navigation/layouts/BackBar';
import { AppText } from '@/ui/AppText';

interface PurchaseHeaderProps {
  eyebrow?: string;
  title?: string;
  /** Whether this is the last page, which has no back button. */
  isFinal?: boolean;
}

/**
 * The spacer balances the back button, so that the texts stay centred in the bar. On the final
 * page both are left out together.
 */
export const PurchaseHeader = ({ eyebrow, title, isFinal }: PurchaseHeaderProps) => (
  <BackBar showBack={!isFinal}>
    <View style={styles.texts}>
      {eyebrow ? <AppText kind="caption">{eyebrow}</AppText> : null}
      {title ? (
        <AppText kind="cardTitle" aria-level={1} maxFontSizeMultiplier={1.4} style={styles.title}>
          {title}
        </AppText>
      ) : null}
    </View>
    {isFinal ? null : <View style={styles.spacer} />}
  </BackBar>
);

const styles = StyleSheet.create({
  texts: { flex: 1, alignItems: 'center', gap: 2 },
  title: { textAlign: 'center' },
  spacer: { width: 44 },
});
