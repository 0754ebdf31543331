/*
 * Shows a centred confirmation with a check mark, a title and further text, and announces the
 * title to screen readers.
 */
import { type ReactNode, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { announce } from '@/platform/announce';
import { AppText } from './AppText';
import { Colors } from './colors';
import { RoundIcon } from './RoundIcon';
import { Radius } from './tokens';

export function SuccessPanel({ title, children }: { title: string; children: ReactNode }) {
  // Runs after the panel appears and again only if the title changes. The children aren't part of
  // the announcement.
  useEffect(() => announce(title), [title]);
  // The children are placed inside an `AppText`, so they should be text or elements that can be
  // nested in text.
  return (
    <View role="status" style={styles.panel}>
      <RoundIcon icon="checkmark-circle" tone="good" />
      <AppText kind="section" style={styles.text}>
        {title}
      </AppText>
      <AppText style={styles.text}>{children}</AppText>
    </View>
  );
}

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
  text: { textAlign: 'center' },
});
