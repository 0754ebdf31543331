/*
 * Shows a quote on top of a darkened photo from the website.
 */
import { StyleSheet, View } from 'react-native';
import { websiteImageUrl } from '@/features/content/pages/parts/websiteImageUrl';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { Photo } from '@/ui/Photo';
import { Radius } from '@/ui/tokens';

interface PhotoBreakProps {
  /** The name of a file in the website's image folder. */
  image: string;
  quote: string;
}

/**
 * The order of the children matters: the shade is drawn over the picture and under the quote.
 * Placed last, it would darken the words too.
 */
export const PhotoBreak = ({ image, quote }: PhotoBreakProps) => (
  <Photo uri={websiteImageUrl(image)} icon={null} style={styles.band}>
    <View style={styles.shade} />
    <AppText kind="pageTitle" role="none" style={styles.quote}>
      {quote}
    </AppText>
  </Photo>
);

/**
 * The band has a minimum height, not a fixed one, so a long quote can make it taller.
 */
const styles = StyleSheet.create({
  band: {
    minHeight: 280,
    alignItems: 'stretch',
    padding: 24,
    borderRadius: Radius.card,
    // Keeps the text readable without the picture.
    backgroundColor: Colors.brandNavy,
  },
  shade: { ...StyleSheet.absoluteFill, backgroundColor: Colors.blackAlpha50 },
  quote: { color: Colors.onAccent },
});
