/*
 * Shows three fixed selling points as tiles side by side, without state or actions.
 */
import { StyleSheet } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Card } from '@/ui/Card';
import { SideBySide } from '@/ui/SideBySide';

/**
 * The title is also the React key, so each one must be different.
 */
const benefits = [
  { title: 'FREE Valuation', text: 'See what your car is worth' },
  { title: 'FREE Auction', text: 'Verified dealers compete' },
  { title: '£1 Retail', text: 'Advertise directly to buyers' },
];

export const BenefitTiles = () => (
  <SideBySide minWidth={90}>
    {benefits.map(({ title, text }) => (
      <Card key={title} style={styles.tile}>
        <AppText kind="rowTitle">{title}</AppText>
        <AppText kind="fact">{text}</AppText>
      </Card>
    ))}
  </SideBySide>
);

const styles = StyleSheet.create({
  tile: { flexGrow: 1, gap: 4, padding: 12 },
});
