import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { SectionBox } from '@/features/sell/wizard/fields/SectionBox';
import { useSellForm, useSellWizard } from '@/features/sell/wizard/useSellWizard';
import { Colors } from '@/ui/colors';
import { EntryLine } from '@/ui/EntryLine';
import { IconButton } from '@/ui/IconButton';
import { Ionicons } from '@/ui/icons';
import { Radius } from '@/ui/tokens';
import { Words } from '@/ui/Words';
import { createVideoLinks, MAX_VIDEOS } from './videoUrls';

const SHOWN_LETTERS = 40;

export function VideoLinks() {
  const videos = useSellWizard().part(createVideoLinks);
  const videoUrls = useSellForm((form) => form.videoUrls);
  const isFull = videoUrls.length >= MAX_VIDEOS;
  return (
    <SectionBox title="Video Links (optional)">
      <Words kind="note">Add YouTube, Instagram, Facebook or X links to show your car in action.</Words>
      <VideoInput isFull={isFull} />
      {videoUrls.map((link) => (
        <View key={link} style={styles.link}>
          <Ionicons name="play-circle-outline" size={20} color={Colors.textMuted} />
          <Words kind="note" numberOfLines={1} style={styles.address}>
            {link.length > SHOWN_LETTERS ? `${link.slice(0, SHOWN_LETTERS)}…` : link}
          </Words>
          <IconButton
            accessibilityLabel="Remove video"
            icon={<Ionicons name="close" size={18} color={Colors.textMuted} />}
            onPress={() => videos.removeVideo(link)}
          />
        </View>
      ))}
      {isFull ? (
        <Words kind="note" style={styles.full}>
          {`Max ${MAX_VIDEOS} videos`}
        </Words>
      ) : null}
    </SectionBox>
  );
}

function VideoInput({ isFull }: { isFull: boolean }) {
  const videos = useSellWizard().part(createVideoLinks);
  const { videoUrlInput, videoUrlError } = useStore(videos);
  // On Android the field may still have the focus when it goes.
  useEffect(() => videos.handleAddVideoUrl, [videos]);
  return (
    <EntryLine
      label="Video link"
      placeholder="Paste a YouTube, Instagram or Facebook URL"
      keyboardType="url"
      autoCapitalize="none"
      editable={!isFull}
      value={videoUrlInput}
      error={videoUrlError}
      onChangeText={videos.type}
      // Nobody has to know that a link only counts once it has been added.
      onBlur={videos.handleAddVideoUrl}
      action="Add"
      canEnter={!isFull}
      onEnter={videos.handleAddVideoUrl}
    />
  );
}

const styles = StyleSheet.create({
  link: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingLeft: 12,
    borderRadius: Radius.inline,
    backgroundColor: Colors.bgSurface,
  },
  address: { flex: 1 },
  full: { color: Colors.warning },
});
