import { StyleSheet, View } from 'react-native';
import { Words } from '@/ui/Words';

/** A heading close above the words that belong to it. */
export const TitledText = ({ title, text }: { title: string; text: string }) => (
  <View style={styles.pair}>
    <Words kind="cardTitle">{title}</Words>
    <Words>{text}</Words>
  </View>
);

const styles = StyleSheet.create({ pair: { gap: 4 } });
