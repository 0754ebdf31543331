/*
 * Shows an explanation between an icon and a button that dismisses it. The banner holds no state,
 * so it stays until the parent stops rendering it in response to `onDismiss`.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { cardTint } from '@/ui/cardTint';
import { Colors } from '@/ui/colors';
import { IconButton } from '@/ui/IconButton';
import { Ionicons } from '@/ui/icons';
import { Radius } from '@/ui/tokens';

export const ExplanationBanner = ({ text, onDismiss }: { text: string; onDismiss: () => void }) => (
  <View style={styles.banner}>
    <Ionicons name="sparkles" size={18} color={Colors.accent} />
    <AppText kind="note" numberOfLines={2} style={styles.text}>
      {text}
    </AppText>
    <IconButton
      accessibilityLabel="Dismiss AI search explanation"
      onPress={onDismiss}
      icon={<Ionicons name="close" size={18} color={Colors.textMuted} />}
    />
  </View>
);

/**
 * `flex: 1` gives the text the width between the icon and the button, so a long text is cut after
 * two lines and can't push the button out.
 */
const styles = StyleSheet.create({
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingLeft: 14,
    paddingVertical: 6,
    borderWidth: 1,
    borderColor: Colors.borderAccent,
    borderRadius: Radius.inline,
    backgroundColor: cardTint(Colors.accentAlpha05),
  },
  text: { flex: 1, color: Colors.textPrimary },
});
