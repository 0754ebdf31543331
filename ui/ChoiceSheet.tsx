/*
 * Lists options as radio rows in a scrolling bottom sheet and puts a checkmark on the current one.
 * Pressing a row reports its value and then asks to close, so one press completes the choice. Both
 * the choice and the visibility belong to the caller, which must set `visible` to false in
 * `onClose`.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from './AppText';
import { BottomSheet } from './BottomSheet';
import { Colors } from './colors';
import { Ionicons } from './icons';
import { Pressable } from './Pressable';
import { FontFamily } from './tokens';

interface ChoiceSheetProps<Value> {
  visible: boolean;
  title: string;
  options: readonly { value: Value; label: string }[];
  chosen: Value;
  onChoose: (value: Value) => void;
  onClose: () => void;
}

/**
 * `null` can be an option of its own, as rows are compared with `===`. Values are also the React
 * keys, so they must differ as strings too: 1 and "1" would clash.
 */
export function ChoiceSheet<Value extends string | number | null>({
  visible,
  title,
  options,
  chosen,
  onChoose,
  onClose,
}: ChoiceSheetProps<Value>) {
  return (
    <BottomSheet scroll visible={visible} title={title} maxHeightPercent={65} onClose={onClose}>
      <View role="radiogroup" aria-label={title}>
        {options.map(({ value, label }, index) => {
          const isChosen = value === chosen;
          return (
            <Pressable
              key={value}
              role="radio"
              aria-checked={isChosen}
              onPress={() => {
                // Runs for the current option too, so `onChoose` may receive an unchanged value.
                onChoose(value);
                onClose();
              }}
              style={[styles.row, index > 0 && styles.withDivider]}
            >
              <AppText style={[styles.label, isChosen && styles.chosen]}>{label}</AppText>
              {isChosen ? <Ionicons name="checkmark" size={20} color={Colors.accent} /> : null}
            </Pressable>
          );
        })}
      </View>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 52, flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 12 },
  withDivider: { borderTopWidth: 1, borderTopColor: Colors.border },
  label: { flex: 1, color: Colors.textPrimary },
  chosen: { fontFamily: FontFamily.semiBold, color: Colors.errorLight },
});
