/*
 * Draws one radio option as a pressable card with a label, an optional note and either an icon or
 * a radio circle made of text. It holds no state: the parent passes `isChosen` and must update it
 * in `onPress`, which isn't blocked for a row that is already chosen. Later styles in an array
 * override earlier ones, so a disabled row loses the tint of a chosen one but keeps its accent
 * border.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from './AppText';
import { cardTint } from './cardTint';
import { Colors } from './colors';
import { type IconName, Ionicons } from './icons';
import { Pressable } from './Pressable';
import { Radius } from './tokens';

interface ChoiceRowProps {
  label: string;
  /**
   * Also passed on as the accessibility hint, because the explicit `aria-label` contains only the
   * label. An empty string shows no note.
   */
  note?: string;
  /** Without an icon, the row shows a radio button. */
  icon?: IconName;
  isChosen: boolean;
  disabled?: boolean;
  onPress: () => void;
}

/** One option of a question. Put all its options into a view with `role="radiogroup"`. */
export function ChoiceRow({ label, note, icon, isChosen, disabled, onPress }: ChoiceRowProps) {
  // The label takes the chosen color only next to an icon; without one, "●" in place of "○" marks
  // the choice. In a disabled row, `disabledLabel` comes last and wins, while the icon's color
  // depends on `isChosen` alone.
  return (
    <Pressable
      role="radio"
      aria-checked={isChosen}
      aria-label={label}
      accessibilityHint={note}
      disabled={disabled}
      onPress={onPress}
      style={[styles.row, isChosen && styles.chosen, disabled && styles.disabled]}
    >
      {icon ? (
        <Ionicons name={icon} size={20} color={isChosen ? Colors.accent : Colors.textSecondary} />
      ) : (
        <AppText style={[styles.label, disabled && styles.disabledLabel]}>{isChosen ? '●' : '○'}</AppText>
      )}
      <View style={styles.texts}>
        <AppText
          style={[
            styles.label,
            isChosen && icon ? styles.chosenLabel : null,
            disabled && styles.disabledLabel,
          ]}
        >
          {label}
        </AppText>
        {note ? <AppText kind="note">{note}</AppText> : null}
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 14,
    paddingVertical: 10,
    borderWidth: 1,
    borderColor: Colors.border,
    borderRadius: Radius.inline,
    backgroundColor: Colors.bgCard,
  },
  chosen: { borderColor: Colors.accent, backgroundColor: cardTint(Colors.accentAlpha05) },
  // No `opacity`, so that the text stays readable.
  disabled: { backgroundColor: Colors.inputBg },
  texts: { flex: 1, gap: 2 },
  label: { color: Colors.textPrimary },
  chosenLabel: { color: Colors.errorLight },
  disabledLabel: { color: Colors.textMuted },
});
