import { StyleSheet, Text, View } from 'react-native';
import { settingsStyles } from './settingsStyles';

/** A heading close above the words that belong to it. */
export const TitledText = ({ title, text }: { title: string; text: string }) => (
  <View style={styles.pair}>
    <Text role="heading" aria-level={3} style={settingsStyles.title}>
      {title}
    </Text>
    <Text style={settingsStyles.text}>{text}</Text>
  </View>
);

const styles = StyleSheet.create({ pair: { gap: 4 } });
