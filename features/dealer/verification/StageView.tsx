/*
 * Draws an icon, a title and a text in a centred column, with the caller's actions below; it holds
 * no state, so its props alone decide what appears.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Tone } from '@/ui/Badge';
import type { IconName } from '@/ui/icons';
import { RoundIcon } from '@/ui/RoundIcon';
import { Words } from '@/ui/Words';

/**
 * `children` goes outside the `status` region, so buttons passed here aren't part of what a screen
 * reader announces as the status.
 */
interface StageViewProps {
  icon: IconName;
  tone: Tone;
  title: string;
  text: string;
  /** What can be done at this stage. */
  children?: ReactNode;
}

/** Where an application has come to, in place of its form. */
export const StageView = ({ icon, tone, title, text, children }: StageViewProps) => (
  <View style={styles.view}>
    <View role="status" style={styles.words}>
      <RoundIcon icon={icon} tone={tone} />
      <Words kind="section" style={styles.centred}>
        {title}
      </Words>
      <Words style={styles.centred}>{text}</Words>
    </View>
    {children}
  </View>
);

const styles = StyleSheet.create({
  view: { gap: 16, paddingTop: 24 },
  words: { alignItems: 'center', gap: 12 },
  centred: { maxWidth: 420, textAlign: 'center' },
});
