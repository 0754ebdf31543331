/*
 * Lays out label and value pairs as read-only fields that wrap onto new rows. Labels double as
 * React keys, so they must be unique within a grid.
 */
import { StyleSheet, View } from 'react-native';
import { DVLAField } from './DVLAField';

export const AnswerGrid = ({
  answers,
}: {
  answers: readonly (readonly [label: string, value: string])[];
}) => (
  <View style={styles.grid}>
    {answers.map(([label, value]) => (
      <DVLAField key={label} label={label} value={value} />
    ))}
  </View>
);

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 12, rowGap: 16 },
});
