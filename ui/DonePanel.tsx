/*
 * Shows a centered confirmation with a checkmark, a heading and a message. The panel is a polite
 * live region, so screen readers can announce it without interrupting what they are saying.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Colors } from './colors';
import { Ionicons } from './icons';
import { FontFamily, FontSize, Radius } from './tokens';

/** Takes the place of a form that has done its work. */
export function DonePanel({ title, children }: { title: string; children: ReactNode }) {
  // `children` are placed inside a `Text`, so pass strings or inline text elements. Nested text
  // inherits the body's font, color and alignment.
  return (
    <View role="status" aria-live="polite" style={styles.panel}>
      <View style={styles.badge}>
        <Ionicons name="checkmark-circle" size={44} color={Colors.success} />
      </View>
      <Text role="heading" aria-level={2} style={styles.title}>
        {title}
      </Text>
      <Text style={styles.body}>{children}</Text>
    </View>
  );
}

/**
 * The 44-point icon is centered in a 76-point badge, which leaves 16 points on each side. Change
 * the two sizes together to keep that margin.
 */
const styles = StyleSheet.create({
  panel: {
    alignItems: 'center',
    gap: 12,
    padding: 24,
    borderWidth: 1,
    borderColor: Colors.border,
    borderRadius: Radius.card,
    backgroundColor: Colors.bgCard,
  },
  badge: {
    width: 76,
    height: 76,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: Radius.pill,
    backgroundColor: Colors.successAlpha12,
  },
  title: {
    fontFamily: FontFamily.bold,
    fontSize: FontSize.xl,
    color: Colors.textPrimary,
    textAlign: 'center',
  },
  body: {
    fontFamily: FontFamily.regular,
    fontSize: FontSize.base,
    lineHeight: 23,
    color: Colors.textSecondary,
    textAlign: 'center',
  },
});
