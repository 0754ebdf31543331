/*
 * Stacks a title on its text as a single child, so a parent's larger gap does not separate them.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';

export const TitledText = ({ title, text }: { title: string; text: string }) => (
  <View style={styles.pair}>
    <AppText kind="cardTitle">{title}</AppText>
    <AppText>{text}</AppText>
  </View>
);

const styles = StyleSheet.create({ pair: { gap: 4 } });
