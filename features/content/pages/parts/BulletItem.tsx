import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';

interface BulletItemProps {
  /** The style of the item's text, so that the bullet aligns with its first line. */
  textStyle?: StyleProp<TextStyle>;
  children: ReactNode;
}

export const BulletItem = ({ textStyle, children }: BulletItemProps) => (
  <View style={styles.item}>
    <AppText style={[textStyle, styles.bullet]}>•</AppText>
    <View style={styles.text}>{children}</View>
  </View>
);

const styles = StyleSheet.create({
  item: { flexDirection: 'row', gap: 8 },
  bullet: { color: Colors.errorLight },
  text: { flex: 1 },
});
