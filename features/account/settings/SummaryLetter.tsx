/*
 * Draws one upper-case letter taken from the first name, or from the email if there is no name.
 */
import { Text } from 'react-native';
import { Colors } from '@/ui/colors';
import { FontFamily } from '@/ui/tokens';

interface SummaryLetterProps {
  firstName: string;
  email: string | undefined;
  size: number;
}

/** Stands for a person without a photo. */
export function SummaryLetter({ firstName, email, size }: SummaryLetterProps) {
  // Destructuring a string takes a whole code point, so an emoji is not cut in half. With neither
  // name nor email there is nothing to take, and "?" is used.
  const [letter = '?'] = firstName || email || '';
  return (
    <Text
      maxFontSizeMultiplier={1.3}
      style={{ fontFamily: FontFamily.bold, fontSize: size, color: Colors.textPrimary }}
    >
      {letter.toUpperCase()}
    </Text>
  );
}
