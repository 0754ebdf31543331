/*
 * Draws a gradient card that holds a heading and, below it, the children. The three colours are
 * evenly spaced, so without `tintEnd` the first one has faded into the plain card colour halfway.
 * `styles.hero` comes last, so its gap and padding win over any in the shared style.
 */
import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { infoStyles } from '@/navigation/layouts/infoStyles';
import { cardTint } from '@/ui/cardTint';
import { Colors } from '@/ui/colors';
import { PageHeading } from '@/ui/PageHeading';

interface InfoHeroProps {
  eyebrow: string;
  title: string;
  subtitle: string;
  /** The last colour of the background gradient. */
  tintEnd?: string;
  /** The buttons. */
  children: ReactNode;
}

export const InfoHero = ({ eyebrow, title, subtitle, tintEnd = Colors.bgCard, children }: InfoHeroProps) => (
  <LinearGradient
    colors={[cardTint(Colors.accentAlpha12), Colors.bgCard, tintEnd]}
    end={{ x: 1, y: 1 }}
    style={[infoStyles.hero, styles.hero]}
  >
    <PageHeading eyebrow={eyebrow} title={title} subtitle={subtitle} />
    {children}
  </LinearGradient>
);

const styles = StyleSheet.create({ hero: { gap: 16, padding: 20 } });
