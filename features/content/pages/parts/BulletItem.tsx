import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { Colors } from '@/ui/colors';
import { Words } from '@/ui/Words';

interface BulletItemProps {
  /** How the item's text is set, so that the bullet stands on its first line. */
  textStyle?: StyleProp<TextStyle>;
  children: ReactNode;
}

/** One of a list of things, whose further lines begin under its first word. */
export const BulletItem = ({ textStyle, children }: BulletItemProps) => (
  <View style={styles.item}>
    <Words style={[textStyle, styles.bullet]}>•</Words>
    <View style={styles.text}>{children}</View>
  </View>
);

const styles = StyleSheet.create({
  item: { flexDirection: 'row', gap: 8 },
  bullet: { color: Colors.errorLight },
  text: { flex: 1 },
});
