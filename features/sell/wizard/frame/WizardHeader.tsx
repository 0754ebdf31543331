/*
 * Draws the top bar of the wizard: a back button, the current title and, if a handler is given, a
 * button to save and leave. It keeps no state and hands both presses to its parent. Three columns
 * share the row, the middle one taking the space left over.
 */
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Colors } from '@/ui/colors';
import { IconButton } from '@/ui/IconButton';
import { Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';
import { FontFamily } from '@/ui/tokens';
import { Words } from '@/ui/Words';

interface WizardHeaderProps {
  title: string;
  onBack: () => void;
  /** Missing where there is nothing to save yet, or no draft to save it in. */
  onSaveAndExit?: () => void;
}

export function WizardHeader({ title, onBack, onSaveAndExit }: WizardHeaderProps) {
  // The status bar or a notch may cover the top of the screen, so its inset is added to the
  // padding: an inset of 47 gives 61.
  const { top } = useSafeAreaInsets();
  return (
    <View style={[styles.header, { paddingTop: top + 14 }]}>
      <IconButton
        accessibilityLabel="Go back"
        onPress={onBack}
        icon={<Ionicons name="chevron-back" size={22} color={Colors.textPrimary} />}
      />
      <View aria-live="polite" style={styles.titles}>
        <Words kind="caption" maxFontSizeMultiplier={1.4}>
          SELL MY CAR
        </Words>
        <Words kind="cardTitle" aria-level={1} maxFontSizeMultiplier={1.4} style={styles.title}>
          {title}
        </Words>
      </View>
      {onSaveAndExit ? (
        <Pressable role="button" aria-label="Save and exit" onPress={onSaveAndExit} style={styles.side}>
          <Words kind="fact" maxFontSizeMultiplier={1.4} style={styles.save}>
            {'SAVE\n& EXIT'}
          </Words>
        </Pressable>
      ) : (
        <View style={styles.side} />
      )}
    </View>
  );
}

/**
 * `side` styles the save button and also the empty view that replaces it, so the title keeps space
 * on its right when there is no handler.
 */
const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 12, paddingBottom: 10 },
  titles: { flex: 1, alignItems: 'center', gap: 2 },
  title: { textAlign: 'center' },
  side: { minWidth: 56, minHeight: 44, alignItems: 'center', justifyContent: 'center' },
  save: { textAlign: 'center', fontFamily: FontFamily.semiBold, color: Colors.errorLight },
});
