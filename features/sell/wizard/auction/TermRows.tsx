/*
 * Lists auction terms as dense fact rows with a line between neighbours but none above the first;
 * labels serve as React keys and must be unique within a list.
 */
import { StyleSheet, View } from 'react-native';
import { type Fact, FactRow } from '@/features/vehicle/offered/facts/FactRow';
import { Colors } from '@/ui/colors';

/** The terms of an auction, to be read only. */
export const TermRows = ({ terms }: { terms: readonly Fact[] }) => (
  <View>
    {terms.map((term, place) => (
      <View key={term.label} style={place > 0 && styles.next}>
        <FactRow dense {...term} />
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({ next: { borderTopWidth: 1, borderTopColor: Colors.border } });
