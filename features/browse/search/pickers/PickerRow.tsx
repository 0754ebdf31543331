/*
 * Draws one option as a pressable row with an optional count and a tick, at a height that its
 * parent sets.
 */
import { StyleSheet } from 'react-native';
import { formatCount } from '@/core/formats';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';
import { FontFamily } from '@/ui/tokens';

interface PickerRowProps {
  label: string;
  /**
   * Hidden if `undefined`, but 0 is shown.
   */
  count?: number;
  isChosen: boolean;
  /** Whether several rows can be selected. */
  isCheckbox?: boolean;
  /**
   * Must be the height that the list's layouts assume, or jumps to a letter land in the wrong
   * place.
   */
  height: number;
  onPress: () => void;
}

/**
 * Screen readers get a checkbox that is checked or not if several rows can be chosen, and
 * otherwise a button that is selected or not.
 */
export const PickerRow = ({ label, count, isChosen, isCheckbox, height, onPress }: PickerRowProps) => (
  <Pressable
    {...(isCheckbox
      ? { role: 'checkbox', 'aria-checked': isChosen }
      : { role: 'button', 'aria-selected': isChosen })}
    onPress={onPress}
    style={[styles.row, { height }]}
  >
    <AppText numberOfLines={1} style={[styles.label, isChosen && styles.chosen]}>
      {label}
    </AppText>
    {count === undefined ? null : <AppText kind="fact">{formatCount(count)}</AppText>}
    {isChosen ? <Ionicons name="checkmark" size={18} color={Colors.errorLight} /> : null}
  </Pressable>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingLeft: 16,
    // Leaves room for `LetterIndex`.
    paddingRight: 40,
    borderBottomWidth: 1,
    borderBottomColor: Colors.border,
  },
  label: { flex: 1, color: Colors.textPrimary },
  chosen: { fontFamily: FontFamily.semiBold, color: Colors.errorLight },
});
