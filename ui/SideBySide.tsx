import { Children, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useLargeText } from './useLargeText';

interface SideBySideProps {
  /** With less width, a child moves to the next line. */
  minWidth?: number;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** Puts its children next to each other if they fit. With large text, always puts them below each other. */
export function SideBySide({ minWidth = 115, style, children }: SideBySideProps) {
  const isStacked = useLargeText();
  const itemStyle = { flexGrow: 1, flexShrink: 1, flexBasis: isStacked ? '100%' : minWidth } as const;
  return (
    <View style={[styles.row, style]}>
      {Children.map(children, (child) => (child ? <View style={itemStyle}>{child}</View> : null))}
    </View>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 } });
