import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet } from 'react-native';
import type { ChatMessage } from '@/data/chat/chatApi';
import { announce } from '@/platform/announce';
import { Words } from '@/ui/Words';
import { keyOf } from './messageList';
import { spokenMessage } from './messageRules';

interface SpokenReplyProps {
  newest: ChatMessage | undefined;
  userId: string | undefined;
  /** The other person's name. */
  author: string;
}

/** Says what the other person writes while the conversation is open, and that one's own message wasn't sent. */
export function SpokenReply({ newest, userId, author }: SpokenReplyProps) {
  const isShown = useIsFocused();
  const key = newest && keyOf(newest);
  const [first] = useState(key);
  const isUnsent = newest?.deliveryStatus === 'failed';
  let reply: string | undefined;
  if (newest && key !== first) {
    if (isUnsent) reply = 'Message not sent';
    else if (newest.senderId !== userId) reply = spokenMessage(newest, author);
  }
  const sayReply = useEffectEvent(() => {
    if (reply && isShown) announce(reply);
  });
  useEffect(() => sayReply(), [key, isUnsent]);
  // Browsers read this out. A phone leaves out what is transparent.
  return (
    <Words role="status" style={styles.unseen}>
      {reply}
    </Words>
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
