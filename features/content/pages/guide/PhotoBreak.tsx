import { StyleSheet, View } from 'react-native';
import { websitePicture } from '@/features/content/pages/parts/websitePicture';
import { Colors } from '@/ui/colors';
import { Photo } from '@/ui/Photo';
import { Radius } from '@/ui/tokens';
import { Words } from '@/ui/Words';

interface PhotoBreakProps {
  /** The file among the website's pictures. */
  image: string;
  quote: string;
}

/** A picture between two parts of a text, with the one thing to remember. */
export const PhotoBreak = ({ image, quote }: PhotoBreakProps) => (
  <Photo uri={websitePicture(image)} icon={null} style={styles.band}>
    <View style={styles.shade} />
    <Words kind="pageTitle" role="none" style={styles.quote}>
      {quote}
    </Words>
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
