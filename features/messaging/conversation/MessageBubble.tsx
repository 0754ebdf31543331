/*
 * Draws one chat message: its photo or sender line, its text and time, and below the bubble the
 * delivery state of the user's own messages. Colors and the kind of sender come from
 * `chatAppearance`. Retries, links and expired photos are passed up to the caller through
 * callbacks. The states below the bubble exclude each other: sending, failed for good, failed with
 * a retry, or seen.
 */
import { Platform, StyleSheet, useWindowDimensions, View } from 'react-native';
import { formatLocalTime } from '@/core/formats';
import type { ChatMessage } from '@/data/chat/chatApi';
import { AppText } from '@/ui/AppText';
import { Avatar } from '@/ui/Avatar';
import { Colors, themeMode } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';
import { MAX_PAGE_WIDTH } from '@/ui/pageColumn';
import { FontFamily } from '@/ui/tokens';
import { MessagePhoto } from './MessagePhoto';
import { type ChatAppearance, chatAppearance, messageAnnouncement } from './messageRules';
import { getAvatarBg } from './roomRules';
import { SupportText } from './SupportText';

export interface MessageBubbleProps {
  msg: ChatMessage;
  isOwn: boolean;
  /**
   * Limits the "Seen" line to one bubble. Other read messages of the user show just the double
   * checkmark.
   */
  isLastOwnMessage: boolean;
  /** "You" or the other user's name, for screen readers. */
  author: string;
  /** The other user's initials. */
  initials: string;
  /** The sender's role, for messages that don't contain it. */
  fallbackRole?: string;
  /** Why a failed message can't be sent again. Missing if the user can retry it. */
  finalFailure?: string;
  /**
   * Called when the user presses the retry line, which needs an own failed message without
   * `finalFailure`.
   */
  onRetry: (msg: ChatMessage) => void;
  onOpenLink: (url: string) => void;
  /**
   * Handed to `MessagePhoto`, which calls it if the photo has no URL or first fails to load.
   */
  onPhotoExpired: (msg: ChatMessage) => void;
}

export function MessageBubble({
  msg,
  isOwn,
  isLastOwnMessage,
  author,
  initials,
  fallbackRole,
  finalFailure,
  onRetry,
  onOpenLink,
  onPhotoExpired,
}: MessageBubbleProps) {
  // The bubble's maximum width is a share of the page column, so it stays readable in a wide
  // window. With a `width` of 400, `maxWidth` is 328.
  const width = Math.min(useWindowDimensions().width, MAX_PAGE_WIDTH);
  const appearance = chatAppearance(msg, themeMode === 'dark', fallbackRole);
  // A message without any `deliveryStatus` counts as delivered: only then can the checkmark and
  // the "Seen" line appear.
  const hasFailed = msg.deliveryStatus === 'failed';
  const textColor = { color: appearance.foreground };
  // ARIA doesn't allow `aria-label` on plain text. In browsers, the bubble is a group with the author's name instead,
  // except for automated replies, which show it as text.
  const groupProps =
    Platform.OS === 'web' && !msg.aiGenerated ? { role: 'group' as const, 'aria-label': author } : null;
  // `styles.failed` comes after the inline colors, so its warning border replaces the one that
  // blends into the background. `SupportText`, which can open links, is used just for automated
  // text without a photo, so a photo's caption is plain text. Where the group already has the
  // author's name, the photo's label is "Photo" and the text has no label. Elsewhere, both labels
  // carry the author. `finalFailure` is checked before the retry button, so a message that can't
  // be sent again never offers it.
  return (
    <View style={[styles.message, isOwn && styles.own]}>
      <View
        {...groupProps}
        style={[
          styles.bubble,
          {
            maxWidth: width * 0.82,
            borderColor: appearance.background,
            backgroundColor: appearance.background,
          },
          msg.attachmentPath ? styles.withPhoto : null,
          isOwn ? styles.ownCorner : styles.otherCorner,
          hasFailed && styles.failed,
        ]}
      >
        {msg.attachmentPath ? (
          <MessagePhoto
            msg={msg}
            label={groupProps ? 'Photo' : `${author}: Photo`}
            appearance={appearance}
            onExpired={onPhotoExpired}
          />
        ) : (
          <Sender appearance={appearance} />
        )}
        {!msg.content ? null : msg.aiGenerated && !msg.attachmentPath ? (
          <SupportText content={msg.content} style={textColor} onOpenLink={onOpenLink} />
        ) : (
          <AppText aria-label={groupProps ? undefined : messageAnnouncement(msg, author)} style={textColor}>
            {msg.content}
          </AppText>
        )}
        <View style={styles.footer}>
          <AppText kind="fact" style={{ color: appearance.secondary }}>
            {formatLocalTime(msg.createdAt)}
          </AppText>
          {isOwn && !msg.deliveryStatus ? (
            <Ionicons
              name={msg.isRead ? 'checkmark-done' : 'checkmark'}
              size={14}
              color={appearance.secondary}
              importantForAccessibility="no-hide-descendants"
            />
          ) : null}
        </View>
      </View>
      {isOwn && msg.deliveryStatus === 'sending' ? (
        <AppText kind="fact" aria-label="Message sending" aria-busy>
          Sending…
        </AppText>
      ) : null}
      {isOwn && hasFailed && finalFailure ? (
        <AppText kind="fact" style={styles.final}>{`Not sent · ${finalFailure}`}</AppText>
      ) : isOwn && hasFailed ? (
        <Pressable
          role="button"
          aria-label="Message not sent. Retry message"
          onPress={() => onRetry(msg)}
          style={styles.retry}
        >
          <AppText kind="fact" style={styles.retryLabel}>
            Not sent · Tap to retry
          </AppText>
        </Pressable>
      ) : null}
      {isLastOwnMessage && isOwn && !msg.deliveryStatus && msg.isRead ? (
        <View role="img" aria-label="Message seen" style={styles.seen}>
          <Avatar initials={initials.charAt(0)} color={getAvatarBg(initials)} size={16} />
          <AppText kind="fact">Seen {formatLocalTime(msg.updatedAt)}</AppText>
        </View>
      ) : null}
    </View>
  );
}

/**
 * Names the sender inside the bubble unless the message is from a customer. Each kind other than
 * 'customer' and 'ai' gets the team's name. For an automated reply, screen readers get the label
 * instead of the visible text.
 */
function Sender({ appearance: { kind, secondary } }: { appearance: ChatAppearance }) {
  if (kind === 'customer') return null;
  return (
    <AppText
      kind="fact"
      aria-label={kind === 'ai' ? 'Automated support message' : undefined}
      style={[styles.sender, { color: secondary }]}
    >
      {kind === 'ai' ? 'Quillo · Automated response' : 'Velostra team'}
    </AppText>
  );
}

/**
 * Each bubble has a border, normally in the background's color, so a failure changes the color
 * without moving the layout. `withPhoto` and the corner styles work only because they follow
 * `bubble` in the style array: they replace part of its padding and one of its four radii.
 */
const styles = StyleSheet.create({
  message: { alignItems: 'flex-start', gap: 4 },
  own: { alignItems: 'flex-end' },
  bubble: { gap: 2, paddingHorizontal: 12, paddingVertical: 8, borderRadius: 18, borderWidth: 1 },
  withPhoto: { paddingHorizontal: 7, paddingTop: 7 },
  ownCorner: { borderBottomRightRadius: 4 },
  otherCorner: { borderBottomLeftRadius: 4 },
  failed: { borderColor: Colors.warning },
  sender: { fontFamily: FontFamily.semiBold },
  footer: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-end', gap: 4 },
  retry: { minHeight: 44, justifyContent: 'center' },
  final: { textAlign: 'right' },
  retryLabel: { color: Colors.warning, textDecorationLine: 'underline' },
  seen: { flexDirection: 'row', alignItems: 'center', gap: 6 },
});
