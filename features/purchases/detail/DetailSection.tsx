/*
 * Gives the parts of a purchase's page a common look: a heading with an icon, then a table of
 * facts, then any other content. `FactTable` is exported as well, for facts that need no card
 * around them.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { type Fact, FactRow } from '@/features/vehicle/offered/facts/FactRow';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { type IconName, Ionicons } from '@/ui/icons';
import { Words } from '@/ui/Words';

interface DetailSectionProps {
  title: string;
  icon: IconName;
  /** Stand in a table under the title. */
  facts?: readonly Fact[];
  /**
   * Follows the table. A section may have facts, children, both or neither, and an empty list of
   * facts leaves no gap.
   */
  children?: ReactNode;
}

/** A part of a purchase's page, in a card of its own. */
export const DetailSection = ({ title, icon, facts = [], children }: DetailSectionProps) => (
  <Card padded style={styles.section}>
    <View style={styles.heading}>
      <Ionicons name={icon} size={20} color={Colors.accent} />
      <Words kind="cardTitle" aria-level={2} style={styles.title}>
        {title}
      </Words>
    </View>
    {facts.length > 0 ? <FactTable facts={facts} /> : null}
    {children}
  </Card>
);

/**
 * The label serves as key, so it must be unique within a table. A line is drawn above each row but
 * the first: three facts have two lines.
 */
export const FactTable = ({ facts }: { facts: readonly Fact[] }) => (
  <View>
    {facts.map((fact, place) => (
      <View key={fact.label} style={place > 0 && styles.next}>
        <FactRow dense {...fact} />
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  section: { gap: 12 },
  heading: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  title: { flex: 1 },
  next: { borderTopWidth: 1, borderTopColor: Colors.border },
});
