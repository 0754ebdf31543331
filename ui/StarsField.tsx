/*
 * Lets the user choose a rating by pressing one of five stars. It keeps no state: a press passes
 * the star's number to `onRate`, and the stars change once the parent sends back a new `rating`.
 */
import { StyleSheet, View } from 'react-native';
import { pluralize } from '@/core/formats';
import { Colors, palettes } from './colors';
import { glyphs } from './glyphs';
import { Pressable } from './Pressable';

interface StarsFieldProps {
  /** 0 if no rating is chosen. */
  rating: number;
  disabled?: boolean;
  onRate: (rating: number) => void;
}

export function StarsField({ rating, disabled, onRate }: StarsFieldProps) {
  const Star = glyphs.star();
  return (
    <View style={[styles.stars, disabled && styles.disabled]}>
      {[1, 2, 3, 4, 5].map((star) => {
        // Every star up to the rating is filled: a rating of 3 fills stars 1 to 3, and 0 fills
        // none. A press reports 1 to 5, so it can't bring the rating back to 0.
        const isFilled = star <= rating;
        const color = isFilled ? palettes.dark.warning : Colors.borderStrong;
        return (
          <Pressable
            key={star}
            role="button"
            aria-label={`Rate ${pluralize(star, 'star')}`}
            aria-selected={isFilled}
            disabled={disabled}
            onPress={() => onRate(star)}
            style={styles.star}
          >
            <Star size={32} color={color} fill={isFilled ? color : 'none'} />
          </Pressable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  stars: { flexDirection: 'row', gap: 4 },
  disabled: { opacity: 0.45 },
  star: { minWidth: 44, minHeight: 44, alignItems: 'center', justifyContent: 'center' },
});
