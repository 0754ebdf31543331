/*
 * Draws a pressable heading with an arrow that points up while its section is open. It neither
 * stores the open state nor renders the section: the parent passes `isOpen`, changes it in
 * `onPress` and shows the content itself.
 */
import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from './AppText';
import { Colors } from './colors';
import { type IconName, Ionicons } from './icons';
import { Pressable } from './Pressable';

interface CollapsibleHeadingProps extends Omit<ComponentProps<typeof Pressable>, 'children'> {
  title: string;
  note?: string;
  icon?: IconName;
  /** A short text before the arrow, such as "Show". */
  actionLabel?: string;
  isOpen: boolean;
}

/**
 * The remaining props are spread after `role`, `aria-label` and `aria-expanded`, so a caller can
 * override these, for example with a label that includes the note. `style` is taken out beforehand
 * and merged, so it adds to the heading's layout instead of being dropped.
 */
export const CollapsibleHeading = ({
  title,
  note,
  icon,
  actionLabel,
  isOpen,
  style,
  ...pressableProps
}: CollapsibleHeadingProps) => (
  <Pressable
    role="button"
    aria-label={title}
    aria-expanded={isOpen}
    {...pressableProps}
    style={[styles.heading, style]}
  >
    {icon ? <Ionicons name={icon} size={22} color={Colors.textMuted} /> : null}
    <View style={styles.texts}>
      <AppText kind="cardTitle" role="none">
        {title}
      </AppText>
      {note ? <AppText kind="note">{note}</AppText> : null}
    </View>
    {actionLabel ? <AppText kind="fact">{actionLabel}</AppText> : null}
    <Ionicons name={isOpen ? 'chevron-up' : 'chevron-down'} size={20} color={Colors.textMuted} />
  </Pressable>
);

const styles = StyleSheet.create({
  heading: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 12 },
  texts: { flex: 1, gap: 4 },
});
