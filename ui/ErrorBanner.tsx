import { StyleSheet, Text, View } from 'react-native';
import { Button } from './Button';
import { Colors } from './colors';
import { Ionicons } from './icons';
import { FontFamily, FontSize, Radius } from './tokens';

export function ErrorBanner({ message, onRetry }: { message: string; onRetry?: () => void }) {
  return (
    <View role="alert" style={styles.banner}>
      <Ionicons name="alert-circle-outline" size={18} color={Colors.error} />
      <Text style={styles.message}>{message}</Text>
      {onRetry && <Button label="Try again" variant="outline" size="sm" onPress={onRetry} />}
    </View>
  );
}

const styles = StyleSheet.create({
  banner: {
    flexDirection: 'row',
    // Large text puts the button below the message instead of squeezing that.
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: 10,
    paddingHorizontal: 14,
    paddingVertical: 10,
    borderRadius: Radius.inline,
    borderWidth: 1,
    borderColor: Colors.errorAlpha30,
    backgroundColor: Colors.errorAlpha10,
  },
  message: {
    flexGrow: 1,
    flexShrink: 1,
    flexBasis: 140,
    color: Colors.textPrimary,
    fontFamily: FontFamily.regular,
    fontSize: FontSize.sm,
  },
});
