/*
 * Frames a title, an optional table of facts and free content in a padded card, in that order. The
 * icon decides which of two heading styles is used.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from './AppText';
import { Card } from './Card';
import { Colors } from './colors';
import type { Fact } from './FactRow';
import { FactTable } from './FactTable';
import { type IconName, Ionicons } from './icons';

interface TitledCardProps {
  title: string;
  /** With an icon, the title is set as a card title. Without one, it is a small caption in capitals. */
  icon?: IconName;
  /**
   * Omitted or empty, no table is rendered, so the card's `gap` leaves no blank space for it.
   */
  facts?: readonly Fact[];
  children?: ReactNode;
}

/**
 * Both title styles pass level 2, so adding an icon doesn't change the level given for the
 * heading.
 */
export const TitledCard = ({ title, icon, facts = [], children }: TitledCardProps) => (
  <Card padded style={styles.card}>
    {icon ? (
      <View style={styles.heading}>
        <Ionicons name={icon} size={20} color={Colors.accent} />
        <AppText kind="cardTitle" aria-level={2} style={styles.title}>
          {title}
        </AppText>
      </View>
    ) : (
      <AppText kind="caption" role="heading" aria-level={2}>
        {title}
      </AppText>
    )}
    {facts.length > 0 ? <FactTable facts={facts} /> : null}
    {children}
  </Card>
);

const styles = StyleSheet.create({
  card: { gap: 12 },
  heading: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  title: { flex: 1 },
});
