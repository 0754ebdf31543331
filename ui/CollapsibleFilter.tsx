/*
 * Shows a filter as a row with its current value and reveals its controls on a press. Whether it's
 * open is local state that starts as closed, while the value's text comes from the parent.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from './AppText';
import { Colors } from './colors';
import { FilterRow } from './FilterRow';

interface CollapsibleFilterProps {
  title: string;
  /** What the filter is set to, as text. An empty string shows "Any". */
  value: string;
  /**
   * Mounted only while the filter is open, so any state kept inside these controls is lost on
   * closing.
   */
  children: ReactNode;
}

export function CollapsibleFilter({ title, value, children }: CollapsibleFilterProps) {
  const [isOpen, setIsOpen] = useState(false);
  // Only for display: `isSet` looks at `value` itself, so a row that shows "Any" for an empty
  // string counts as not set.
  const valueText = value || 'Any';
  return (
    <View style={styles.container}>
      <FilterRow
        label={<AppText kind="caption">{title}</AppText>}
        value={valueText}
        isSet={value !== ''}
        icon={isOpen ? 'chevron-up' : 'chevron-down'}
        accessibilityLabel={`${title}, ${valueText}`}
        aria-expanded={isOpen}
        onPress={() => setIsOpen(!isOpen)}
      />
      {isOpen ? <View style={styles.controls}>{children}</View> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  container: { borderTopWidth: 1, borderTopColor: Colors.border },
  controls: { gap: 12, paddingTop: 4, paddingBottom: 20 },
});
