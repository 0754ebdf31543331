import { StyleSheet, type ViewProps } from 'react-native';
import { type Tone, toneLook } from './Badge';
import { Card } from './Card';
import { Colors } from './colors';

/** A record in a card of its own, whose edge shows how it stands. */
export const StateCard = ({ tone, style, ...card }: ViewProps & { tone: Tone }) => (
  <Card
    {...card}
    // What is over keeps in the background.
    style={[styles.card, { borderLeftColor: tone === 'over' ? Colors.borderHi : toneLook(tone).ink }, style]}
  />
);

const styles = StyleSheet.create({ card: { paddingLeft: 14, paddingRight: 16, borderLeftWidth: 3 } });
