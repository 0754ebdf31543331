import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Colors } from './colors';
import { Words } from './Words';

interface FootBarProps {
  /** What the action is about, and its price. */
  label?: string;
  figure?: string;
  /** The main action. */
  children: ReactNode;
}

/** Pins the main action of a long page to its foot. Stands after the page's scroller. */
export function FootBar({ label, figure, children }: FootBarProps) {
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={[styles.bar, { paddingBottom: bottom + 12 }]}>
      {figure ? (
        <View style={styles.facts}>
          {label ? <Words kind="fact">{label}</Words> : null}
          <Words kind="figure" style={styles.figure}>
            {figure}
          </Words>
        </View>
      ) : null}
      <View style={styles.action}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 20,
    paddingTop: 12,
    borderTopWidth: 1,
    borderTopColor: Colors.border,
    backgroundColor: Colors.bgElevated,
  },
  facts: { flexGrow: 1, flexBasis: 100 },
  figure: { fontSize: 20, lineHeight: 26 },
  action: { flexGrow: 1.4, flexBasis: 180, gap: 8 },
});
