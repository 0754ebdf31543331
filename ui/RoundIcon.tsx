/*
 * Draws an icon centred in a tinted circle, coloured by a tone or, when none is given, by the
 * accent colours.
 */
import { StyleSheet, View } from 'react-native';
import { type Tone, toneColors } from './Badge';
import { cardTint } from './cardTint';
import { Colors } from './colors';
import { type IconName, Ionicons } from './icons';
import { Radius } from './tokens';

interface RoundIconProps {
  icon: IconName;
  tone?: Tone;
  size?: number;
}

/**
 * Has the same three keys that are read from `toneColors`, so either source can fill the
 * destructuring in `RoundIcon`.
 */
const brand = {
  textColor: Colors.accent,
  borderColor: Colors.accentAlpha30,
  backgroundColor: Colors.accentAlpha12,
};

export function RoundIcon({ icon, tone, size = 76 }: RoundIconProps) {
  const { textColor, borderColor, backgroundColor } = tone ? toneColors(tone) : brand;
  // The icon scales with the circle: the default 76 gives 34.2, rounded to 34.
  return (
    <View
      style={[
        styles.circle,
        { width: size, height: size, borderColor, backgroundColor: cardTint(backgroundColor) },
      ]}
    >
      <Ionicons name={icon} size={Math.round(size * 0.45)} color={textColor} />
    </View>
  );
}

const styles = StyleSheet.create({
  circle: { alignItems: 'center', justifyContent: 'center', borderRadius: Radius.pill, borderWidth: 1 },
});
