/*
 * Shows a banner that leads dealers to the business section of the settings to add a phone number.
 * It keeps no state of its own: the parent decides when to show it and must hide it when
 * `onDismiss` is called.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { toneColors } from '@/ui/Badge';
import { cardTint } from '@/ui/cardTint';
import { Colors } from '@/ui/colors';
import { IconButton } from '@/ui/IconButton';
import { Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';
import { Radius } from '@/ui/tokens';

/**
 * Read once when the module loads, as both the icon and the style sheet below need these colours.
 */
const { textColor, borderColor, backgroundColor } = toneColors('waiting');

/**
 * The close button sits beside the pressable text and not inside it, so dismissing the banner
 * doesn't also open the settings.
 */
export function AddPhoneBanner({ onDismiss }: { onDismiss: () => void }) {
  const navigation = useNavigation();
  const title = 'Add a contact phone';
  return (
    <View style={styles.banner}>
      <Pressable
        role="button"
        aria-label={title}
        onPress={() => navigation.navigate('Settings', { section: 'business' })}
        style={styles.content}
      >
        <Ionicons name="call-outline" size={20} color={textColor} />
        <View style={styles.texts}>
          <AppText kind="rowTitle">{title}</AppText>
          <AppText kind="note">Buyers can't see a number to call you until you set one in Settings.</AppText>
        </View>
      </Pressable>
      <IconButton
        accessibilityLabel="Dismiss"
        icon={<Ionicons name="close" size={18} color={Colors.textMuted} />}
        onPress={onDismiss}
      />
    </View>
  );
}

/**
 * The right side has no padding of its own because the close button fills it. `flex: 1` on the
 * texts lets the long note wrap beside the icon.
 */
const styles = StyleSheet.create({
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    borderWidth: 1,
    borderRadius: Radius.inline,
    borderColor,
    backgroundColor: cardTint(backgroundColor),
  },
  content: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 12,
    paddingLeft: 14,
  },
  texts: { flex: 1, gap: 4 },
});
