/*
 * Draws a warning panel with a button to try again. It keeps no state and doesn't load anything
 * itself: a press calls `onRetry`, and the owner decides when the panel appears and goes. The
 * `alert` role lets screen readers announce it when it turns up without a move of the focus.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { cardTint } from '@/ui/cardTint';
import { Colors } from '@/ui/colors';
import { Radius } from '@/ui/tokens';

/** Shown if the full listing couldn't be loaded. The page then only has the details from the previous screen. */
export const FullRecordFailure = ({ onRetry }: { onRetry: () => void }) => (
  <View role="alert" style={styles.panel}>
    <AppText kind="note" style={styles.text}>
      Could not retrieve the complete vehicle information. The basic listing is shown below; MOT and DVLA
      records may be missing.
    </AppText>
    <Button
      size="sm"
      variant="outline"
      label="Retry full vehicle details"
      accessibilityLabel="Retry loading full vehicle information"
      onPress={onRetry}
    />
  </View>
);

/**
 * The border and the ground both use the warning colour, while the text keeps the primary colour
 * so that it stays easy to read.
 */
const styles = StyleSheet.create({
  panel: {
    gap: 12,
    padding: 14,
    borderWidth: 1,
    borderColor: Colors.warning,
    borderRadius: Radius.inline,
    backgroundColor: cardTint(Colors.warningAlpha12),
  },
  text: { color: Colors.textPrimary },
});
