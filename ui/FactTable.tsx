/*
 * Stacks facts as dense rows with a divider above each one but the first; labels are the React
 * keys, so they must be unique within a table.
 */
import { StyleSheet, View } from 'react-native';
import { Colors } from './colors';
import { type Fact, FactRow } from './FactRow';

export const FactTable = ({ facts }: { facts: readonly Fact[] }) => (
  <View>
    {facts.map((fact, index) => (
      <View key={fact.label} style={index > 0 && styles.withDivider}>
        <FactRow dense {...fact} />
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({ withDivider: { borderTopWidth: 1, borderTopColor: Colors.border } });
