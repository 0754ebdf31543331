import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { IconButton } from '@/ui/IconButton';
import { Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';
import { FontFamily } from '@/ui/tokens';

interface WizardHeaderProps {
  title: string;
  onBack: () => void;
  /** Left out on the first step, and for edits, which have no draft. */
  onSaveAndExit?: () => void;
  disabled?: boolean;
}

export function WizardHeader({ title, onBack, onSaveAndExit, disabled }: WizardHeaderProps) {
  const { top } = useSafeAreaInsets();
  return (
    <View style={[styles.header, { paddingTop: top + 14 }]}>
      <IconButton
        accessibilityLabel="Go back"
        disabled={disabled}
        onPress={onBack}
        icon={<Ionicons name="chevron-back" size={22} color={Colors.textPrimary} />}
        style={styles.back}
      />
      <View aria-live="polite" style={styles.titles}>
        <AppText kind="caption" maxFontSizeMultiplier={1.4}>
          SELL MY CAR
        </AppText>
        <AppText kind="cardTitle" aria-level={1} maxFontSizeMultiplier={1.4} style={styles.title}>
          {title}
        </AppText>
      </View>
      {onSaveAndExit ? (
        <Pressable
          role="button"
          aria-label="Save and exit"
          disabled={disabled}
          onPress={onSaveAndExit}
          style={[styles.side, disabled && styles.disabled]}
        >
          <AppText kind="fact" maxFontSizeMultiplier={1.4} style={styles.save}>
            {'SAVE\n& EXIT'}
          </AppText>
        </Pressable>
      ) : (
        <View style={styles.side} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 16, paddingBottom: 10 },
  // Aligns the arrow, not the button around it, with the page's margin.
  back: { marginLeft: -8, alignItems: 'flex-start' },
  titles: { flex: 1, alignItems: 'center', gap: 2 },
  title: { textAlign: 'center' },
  side: { minWidth: 56, minHeight: 44, alignItems: 'flex-end', justifyContent: 'center' },
  disabled: { opacity: 0.4 },
  save: { textAlign: 'right', fontFamily: FontFamily.semiBold, color: Colors.errorLight },
});
