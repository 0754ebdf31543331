import { StyleSheet, View } from 'react-native';
import { websiteImageUrl } from '@/features/content/pages/parts/websiteImageUrl';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { Photo } from '@/ui/Photo';
import { Radius } from '@/ui/tokens';

interface PhotoBreakProps {
  /** The file among the website's pictures. */
  image: string;
  quote: string;
}

/** A picture between two parts of a text, with the one thing to remember. */
export const PhotoBreak = ({ image, quote }: PhotoBreakProps) => (
  <Photo uri={websiteImageUrl(image)} icon={null} style={styles.band}>
    <View style={styles.shade} />
    <AppText kind="pageTitle" role="none" style={styles.quote}>
      {quote}
    </AppText>
  </Photo>
);

const styles = StyleSheet.create({
  band: {
    minHeight: 280,
    alignItems: 'stretch',
    padding: 24,
    borderRadius: Radius.card,
    // The words can be read before the picture has come, or without it.
    backgroundColor: Colors.brandNavy,
  },
  shade: { ...StyleSheet.absoluteFill, backgroundColor: Colors.blackAlpha50 },
  quote: { color: Colors.onAccent },
});
