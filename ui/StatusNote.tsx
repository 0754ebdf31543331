/*
 * Shows a short message in the colours of its tone, with an icon and an optional title. With
 * `onPress` the whole note becomes a button with a chevron, otherwise it is a plain view. The
 * title and text are also joined into one string, which serves as the button's label and as the
 * announcement.
 */
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { announce } from '@/platform/announce';
import { AppText } from './AppText';
import { type Tone, toneColors } from './Badge';
import { cardTint } from './cardTint';
import { Colors } from './colors';
import { type IconName, Ionicons } from './icons';
import { Pressable } from './Pressable';
import { Radius } from './tokens';

interface StatusNoteProps {
  tone: Tone;
  icon: IconName;
  title?: string;
  text: string;
  /** Announces the note to screen readers. For notes that appear while the page is open. */
  isAlert?: boolean;
  onPress?: () => void;
  /** For screen readers, if the text doesn't say what a press does. */
  actionLabel?: string;
}

export function StatusNote({ tone, icon, title, text, isAlert, onPress, actionLabel }: StatusNoteProps) {
  const { textColor, backgroundColor, borderColor } = toneColors(tone);
  const noteStyle = [styles.note, { borderColor, backgroundColor: cardTint(backgroundColor) }];
  // Adds a full stop only if the title lacks closing punctuation, so that a screen reader pauses
  // there: "Saved" and "See you soon" give "Saved. See you soon", while "Ready?" keeps its
  // question mark.
  const fullText = title ? `${title}${/[.?!]$/.test(title) ? '' : '.'} ${text}` : text;
  // Announces on mount and again when the wording changes, but not on other renders.
  useEffect(() => {
    if (isAlert) announce(fullText);
  }, [isAlert, fullText]);
  const content = (
    <>
      <Ionicons name={icon} size={18} color={textColor} />
      <View style={styles.texts}>
        {title ? <AppText kind="rowTitle">{title}</AppText> : null}
        <AppText kind="note" style={styles.text}>
          {text}
        </AppText>
      </View>
      {onPress ? <Ionicons name="chevron-forward" size={18} color={textColor} /> : null}
    </>
  );
  // Both forms share the same content and style. The pressable one needs the 'button' role, so it
  // can't also be an 'alert', but the effect above still announces it.
  return onPress ? (
    <Pressable
      role="button"
      aria-label={actionLabel ? `${actionLabel}: ${fullText}` : fullText}
      onPress={onPress}
      style={noteStyle}
    >
      {content}
    </Pressable>
  ) : (
    <View role={isAlert ? 'alert' : undefined} style={noteStyle}>
      {content}
    </View>
  );
}

const styles = StyleSheet.create({
  note: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingHorizontal: 14,
    paddingVertical: 10,
    borderWidth: 1,
    borderRadius: Radius.inline,
  },
  text: { color: Colors.textPrimary },
  texts: { flex: 1, gap: 4 },
});
