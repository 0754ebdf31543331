/*
 * Shows a message's photo, or a notice if it has no URL or has failed to load twice. It doesn't
 * fetch a URL itself: it calls `onExpired` and relies on the parent to pass a `msg` with a new
 * one. It asks when it mounts without a URL and after the first failed load.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import type { ChatMessage } from '@/data/chat/chatApi';
import { AppText } from '@/ui/AppText';
import { Ionicons } from '@/ui/icons';
import { Photo } from '@/ui/Photo';
import type { ChatAppearance } from './messageRules';

interface MessagePhotoProps {
  msg: ChatMessage;
  label: string;
  appearance: ChatAppearance;
  onExpired: (msg: ChatMessage) => void;
}

/** A private photo, whose signed URL expires. */
export function MessagePhoto({ msg, label, appearance, onExpired }: MessagePhotoProps) {
  // Fits the bubble's maximum of 82%, less its padding and border on both sides, 2 × (7 + 1). A
  // window 360 wide gives 279.2, and one 400 wide reaches the limit of 300.
  const width = Math.min(300, useWindowDimensions().width * 0.82 - 16);
  const [failures, setFailures] = useState(0);
  const requestUrl = useEffectEvent(() => {
    if (!msg.attachmentUrl) onExpired(msg);
  });
  // If an earlier `onExpired` has failed, the photo has no URL. Try again.
  useEffect(() => requestUrl(), []);

  function handleError() {
    setFailures(failures + 1);
    // After the second failure, the photo is shown as unavailable, so don't request another URL.
    if (failures === 0) onExpired(msg);
  }

  // `failures` counts per mount, not per URL, so a new URL doesn't reset it.
  return msg.attachmentUrl && failures < 2 ? (
    <Photo
      uri={msg.attachmentUrl}
      label={label}
      fit="cover"
      icon="image-outline"
      onError={handleError}
      style={[styles.photo, { width, height: 220 }]}
    />
  ) : (
    <View style={[styles.photo, styles.missing, { width }]}>
      <Ionicons name="image-outline" size={24} color={appearance.secondary} />
      <AppText kind="note" style={[styles.reason, { color: appearance.foreground }]}>
        Private photo unavailable. Reopen the conversation to refresh access.
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  photo: { borderRadius: 12 },
  missing: { minHeight: 150, alignItems: 'center', justifyContent: 'center', gap: 8, padding: 12 },
  reason: { textAlign: 'center' },
});
