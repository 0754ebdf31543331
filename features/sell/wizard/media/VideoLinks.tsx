/*
 * Lets the seller add links to videos and remove them again. The saved links live in the form,
 * while the text being typed and its error live in the video link store, which also does the
 * adding and removing. At the maximum number of links the input is disabled and a note appears,
 * until a link is removed.
 */
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { SectionBox } from '@/features/sell/wizard/fields/SectionBox';
import { useSellForm, useSellWizard } from '@/features/sell/wizard/useSellWizard';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { FieldWithButton } from '@/ui/FieldWithButton';
import { IconButton } from '@/ui/IconButton';
import { Ionicons } from '@/ui/icons';
import { Radius } from '@/ui/tokens';
import { createVideoLinkStore, MAX_VIDEOS } from './videoLinkStore';

/**
 * Shortens only the text on screen: 40 characters are shown whole, 41 become 40 and an ellipsis.
 * Removing a link still uses the full text.
 */
const MAX_SHOWN_LENGTH = 40;

export function VideoLinks() {
  const videos = useSellWizard().getStore(createVideoLinkStore);
  // The links serve as React keys and as the argument for removal, so each may occur only once.
  const videoUrls = useSellForm((form) => form.videoUrls);
  const isFull = videoUrls.length >= MAX_VIDEOS;
  return (
    <SectionBox title="Video Links (optional)">
      <AppText kind="note">Add YouTube, Instagram, Facebook or X links to show your car in action.</AppText>
      <VideoInput isFull={isFull} />
      {videoUrls.map((link) => (
        <View key={link} style={styles.link}>
          <Ionicons name="play-circle-outline" size={20} color={Colors.textMuted} />
          <AppText kind="note" numberOfLines={1} style={styles.url}>
            {link.length > MAX_SHOWN_LENGTH ? `${link.slice(0, MAX_SHOWN_LENGTH)}…` : link}
          </AppText>
          <IconButton
            accessibilityLabel="Remove video"
            icon={<Ionicons name="close" size={18} color={Colors.textMuted} />}
            onPress={() => videos.removeVideo(link)}
          />
        </View>
      ))}
      {isFull ? (
        <AppText kind="note" style={styles.full}>
          {`Max ${MAX_VIDEOS} videos`}
        </AppText>
      ) : null}
    </SectionBox>
  );
}

/**
 * Submitting, leaving the field and unmounting all call the same `handleAddVideoUrl`. The effect
 * does nothing on mount: it returns that function as its cleanup, which React runs on unmount. One
 * link can therefore trigger several calls, so the function must cope with text that was already
 * handled or is empty.
 */
function VideoInput({ isFull }: { isFull: boolean }) {
  const videos = useSellWizard().getStore(createVideoLinkStore);
  const { videoUrlInput, videoUrlError } = useStore(videos);
  // An input that is still focused when it unmounts may not call `onBlur`.
  useEffect(() => videos.handleAddVideoUrl, [videos]);
  return (
    <FieldWithButton
      label="Video link"
      placeholder="Paste a YouTube, Instagram or Facebook URL"
      keyboardType="url"
      autoCapitalize="none"
      editable={!isFull}
      value={videoUrlInput}
      error={videoUrlError}
      onChangeText={videos.handleInputChange}
      // Adds the link even if the seller doesn't tap "Add".
      onBlur={videos.handleAddVideoUrl}
      buttonLabel="Add"
      canSubmit={!isFull}
      onSubmit={videos.handleAddVideoUrl}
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
  url: { flex: 1 },
  full: { color: Colors.warning },
});
