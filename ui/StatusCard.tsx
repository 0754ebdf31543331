import { StyleSheet, type ViewProps } from 'react-native';
import { type Tone, toneColors } from './Badge';
import { Card } from './Card';
import { Colors } from './colors';

/** A card whose left border has the colour of the record's state. */
export const StatusCard = ({ tone, style, ...card }: ViewProps & { tone: Tone }) => (
  <Card
    {...card}
    style={[
      styles.card,
      { borderLeftColor: tone === 'over' ? Colors.borderHi : toneColors(tone).textColor },
      style,
    ]}
  />
);

const styles = StyleSheet.create({ card: { paddingLeft: 14, paddingRight: 16, borderLeftWidth: 3 } });
