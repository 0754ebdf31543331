/*
 * Pairs a button that names the current order with a sheet of choices. The button opens the sheet,
 * and a choice goes to the caller through `onChoose`. The chosen order isn't kept here: the label
 * changes only when the caller passes a new `chosen`.
 */
import { StyleSheet } from 'react-native';
import { Button } from '@/ui/Button';
import { ChoiceSheet } from '@/ui/ChoiceSheet';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { useSheet } from '@/ui/useSheet';

/**
 * `Order` ties the options, the chosen value and the callback together, so a caller gets back its
 * own union of orders and not just any string.
 */
interface SortButtonProps<Order extends string> {
  /** "Sort cars" */
  title: string;
  options: readonly { value: Order; label: string }[];
  /** A link may ask for an order that isn't among the options. */
  chosen: Order;
  onChoose: (order: Order) => void;
}

/** Says in which order a list stands, and offers the others. */
export function SortButton<Order extends string>({
  title,
  options,
  chosen,
  onChoose,
}: SortButtonProps<Order>) {
  const sheet = useSheet();
  // An order that isn't among the options has no label, so the button falls back to "Sort".
  const order = options.find(({ value }) => value === chosen)?.label ?? 'Sort';
  return (
    <>
      <Button
        size="sm"
        variant="outline"
        label={order}
        accessibilityLabel={`${title}, currently ${order}`}
        icon={<Ionicons name="swap-vertical-outline" size={16} color={Colors.textMuted} />}
        iconPosition="left"
        onPress={sheet.open}
        style={styles.button}
      />
      <ChoiceSheet
        visible={sheet.visible}
        title={title}
        options={options}
        chosen={chosen}
        onChoose={onChoose}
        onClose={sheet.close}
      />
    </>
  );
}

const styles = StyleSheet.create({ button: { flexGrow: 1 } });
