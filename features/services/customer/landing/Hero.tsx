/*
 * Renders the landing banner: a dimmed picture behind a heading, an introduction and two buttons.
 * It holds no state and leaves both button actions to its parent. The sibling order matters,
 * because later views are painted over earlier ones: picture, shade, then texts and buttons.
 */
import { Image, StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { Radius } from '@/ui/tokens';

interface HeroProps {
  /**
   * Runs when 'Explore services' is pressed.
   */
  onServices: () => void;
  /**
   * Runs when 'For automotive businesses' is pressed.
   */
  onBusiness: () => void;
}

/**
 * The picture is decoration and is hidden from screen readers. The title's font scaling is capped,
 * so a system scale of 2 enlarges it by 1.25.
 */
export const Hero = ({ onServices, onBusiness }: HeroProps) => (
  <View style={styles.hero}>
    <Image
      aria-hidden
      source={require('@/assets/images/onboarding_car3.webp')}
      resizeMode="cover"
      style={styles.picture}
    />
    <View style={styles.shade} />
    <View style={styles.texts}>
      <AppText kind="caption" style={styles.secondaryText}>
        Velostra Brevanta
      </AppText>
      <AppText kind="pageTitle" aria-level={2} maxFontSizeMultiplier={1.25} style={styles.primaryText}>
        Everything your vehicle needs. One marketplace.
      </AppText>
      <AppText style={styles.secondaryText}>
        Sell at auction, buy at auction as a verified motor trader, arrange vehicle transport and inspections,
        explore finance and choose warranty cover. For private customers and automotive businesses across the
        UK.
      </AppText>
    </View>
    <Button fullWidth label="Explore services" onPress={onServices} />
    <Button
      fullWidth
      variant="outline"
      label="For automotive businesses"
      onPress={onBusiness}
      style={styles.outline}
      textStyle={styles.primaryText}
    />
  </View>
);

/**
 * `overflow: 'hidden'` clips the absolutely positioned picture and shade to the rounded corners.
 */
const styles = StyleSheet.create({
  hero: {
    overflow: 'hidden',
    gap: 12,
    padding: 20,
    borderRadius: Radius.card,
    // Dark in both themes, as it shows through the picture.
    backgroundColor: '#0A0A0C',
  },
  picture: { ...StyleSheet.absoluteFill, width: '100%', height: '100%', opacity: 0.35 },
  shade: { ...StyleSheet.absoluteFill, backgroundColor: Colors.blackAlpha45 },
  texts: { gap: 8, marginBottom: 8 },
  primaryText: { color: Colors.onAccent },
  secondaryText: { color: Colors.onAccentMuted },
  outline: { borderColor: Colors.onAccentMuted },
});
