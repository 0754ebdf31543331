/*
 * Tells screen readers about a new message from the other user or a failed send. The text is
 * derived from the newest message on each render and goes two ways: into a transparent status
 * element and, from an effect, to `announce`.
 */
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet } from 'react-native';
import type { ChatMessage } from '@/data/chat/chatApi';
import { announce } from '@/platform/announce';
import { AppText } from '@/ui/AppText';
import { getMessageKey } from './messageListRules';
import { messageAnnouncement } from './messageRules';

interface MessageAnnouncerProps {
  newest: ChatMessage | undefined;
  userId: string | undefined;
  otherName: string;
}

export function MessageAnnouncer({ newest, userId, otherName }: MessageAnnouncerProps) {
  const isShown = useIsFocused();
  const key = newest && getMessageKey(newest);
  // Keeps the key of the first render, so opening a conversation doesn't read out an old message.
  // If there was no message then, the first one to come counts as new.
  const [initialKey] = useState(key);
  const isUnsent = newest?.deliveryStatus === 'failed';
  let announcement: string | undefined;
  if (newest && key !== initialKey) {
    if (isUnsent) announcement = 'Message not sent';
    else if (newest.senderId !== userId) announcement = messageAnnouncement(newest, otherName);
  }
  // Reads the current text and focus without making them dependencies, so returning to the screen
  // doesn't repeat the announcement.
  const announceNewest = useEffectEvent(() => {
    if (announcement && isShown) announce(announcement);
  });
  // A message can fail after it was added, under the same key, so `isUnsent` has to start the
  // effect too.
  useEffect(() => announceNewest(), [key, isUnsent]);
  // Browsers announce changes in this element. Screen readers on phones skip transparent text, so `announce` is needed
  // there.
  return (
    <AppText role="status" style={styles.unseen}>
      {announcement}
    </AppText>
  );
}

const styles = StyleSheet.create({
  unseen: {
    position: 'absolute',
    bottom: 0,
    width: 1,
    height: 1,
    overflow: 'hidden',
    opacity: 0,
    pointerEvents: 'none',
  },
});
