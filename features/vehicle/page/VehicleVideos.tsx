/*
 * Shows a vehicle's videos as a row that scrolls sideways, where a press opens the video outside
 * the page. Each URL is examined for a YouTube id: with one, the card has a thumbnail and a play
 * icon, and without one it names the platform instead. Nothing is played or embedded here.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { PageSection } from '@/features/vehicle/shared/PageSection';
import { openUrl } from '@/platform/openUrl';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Photo } from '@/ui/Photo';
import { Pressable } from '@/ui/Pressable';
import { Radius } from '@/ui/tokens';
import { extractYouTubeId, getVideoPlatformLabel, youTubeThumbnail } from './videoLinks';

/** Links to videos on other websites. */
export const VehicleVideos = ({ urls }: { urls: readonly string[] }) => (
  <PageSection title="VIDEOS">
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.rail}
      contentContainerStyle={styles.videos}
    >
      {urls.map((url) => (
        <Video key={url} url={url} />
      ))}
    </ScrollView>
  </PageSection>
);

function Video({ url }: { url: string }) {
  // Decides both the look of the card and its spoken label, so the two can't disagree.
  const youTubeId = extractYouTubeId(url);
  // Needed for links without a YouTube id, where it is the visible text as well as the label.
  const platform = getVideoPlatformLabel(url);
  // A failure to open the link is ignored, and the user stays on the page. The thumbnail gets no
  // fallback icon, as the play icon already lies over it.
  return (
    <Pressable
      role="link"
      aria-label={youTubeId ? 'Play video' : platform}
      onPress={() => openUrl(url).catch(() => {})}
    >
      {youTubeId ? (
        <Photo uri={youTubeThumbnail(youTubeId)} fit="cover" icon={null} style={styles.picture}>
          <View style={styles.play}>
            <Ionicons name="play-circle" size={36} color={Colors.onAccent} />
          </View>
        </Photo>
      ) : (
        <View style={styles.link}>
          <Ionicons name="videocam-outline" size={24} color={Colors.textMuted} />
          <AppText kind="rowTitle">{platform}</AppText>
        </View>
      )}
    </Pressable>
  );
}

/**
 * The negative margin cancels the page's padding of 20, so the row scrolls from edge to edge, and
 * the same padding inside keeps the first video in line with the text. Pictures are 160 by 90, or
 * 16:9. Link cards start at the same height of 90, so mixed rows look even, but they may grow with
 * their text.
 */
const styles = StyleSheet.create({
  rail: { flexGrow: 0, marginHorizontal: -20 },
  videos: { gap: 10, paddingHorizontal: 20 },
  picture: { width: 160, height: 90, borderRadius: Radius.inline },
  play: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Colors.blackAlpha50,
  },
  link: {
    minWidth: 120,
    minHeight: 90,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    paddingHorizontal: 16,
    borderWidth: 1,
    borderColor: Colors.border,
    borderRadius: Radius.inline,
    backgroundColor: Colors.bgCard,
  },
});
