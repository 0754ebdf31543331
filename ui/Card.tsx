import { memo } from 'react';
import { StyleSheet, View, type ViewProps } from 'react-native';
import { Colors } from './colors';
import { Radius } from './tokens';

type CardProps = ViewProps & { padded?: boolean; active?: boolean };

export const Card = memo(function Card({ padded = false, active = false, style, ...rest }: CardProps) {
  return <View {...rest} style={[styles.card, padded && styles.padded, active && styles.active, style]} />;
});

const styles = StyleSheet.create({
  card: {
    borderRadius: Radius.card,
    borderWidth: 1,
    borderColor: Colors.border,
    backgroundColor: Colors.bgCard,
  },
  padded: { padding: 16 },
  active: { borderColor: Colors.borderAccent },
});
