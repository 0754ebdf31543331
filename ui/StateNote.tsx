import { StyleSheet, View } from 'react-native';
import { type Tone, toneLook } from './Badge';
import { cardTint } from './cardTint';
import { type IconName, Ionicons } from './icons';
import { Pressable } from './Pressable';
import { Radius } from './tokens';
import { Words } from './Words';

interface StateNoteProps {
  tone: Tone;
  icon: IconName;
  text: string;
  /** Says it aloud, for a note that appears in answer to a press. */
  urgent?: boolean;
  /** Leads to where the person can do something about it. */
  onPress?: () => void;
}

/** How something stands, or what to mind, in a sentence. */
export function StateNote({ tone, icon, text, urgent, onPress }: StateNoteProps) {
  const { ink, backgroundColor, borderColor } = toneLook(tone);
  const look = [styles.note, { borderColor, backgroundColor: cardTint(backgroundColor) }];
  const content = (
    <>
      <Ionicons name={icon} size={18} color={ink} />
      <Words kind="note" style={[styles.text, { color: ink }]}>
        {text}
      </Words>
      {onPress ? <Ionicons name="chevron-forward" size={18} color={ink} /> : null}
    </>
  );
  return onPress ? (
    <Pressable role="button" aria-label={text} onPress={onPress} style={look}>
      {content}
    </Pressable>
  ) : (
    <View role={urgent ? 'alert' : undefined} style={look}>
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
  text: { flex: 1 },
});
