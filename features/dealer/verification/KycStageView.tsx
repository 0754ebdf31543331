/*
 * Displays a centred icon, title and text for one stage, with optional content below.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/AppText';
import type { Tone } from '@/ui/Badge';
import type { IconName } from '@/ui/icons';
import { RoundIcon } from '@/ui/RoundIcon';

interface KycStageViewProps {
  icon: IconName;
  tone: Tone;
  title: string;
  text: string;
  /**
   * Placed outside the element with the `status` role, so that buttons or other content don't
   * become part of the status message.
   */
  children?: ReactNode;
}

/** Shows the application's current stage in place of the form. */
export const KycStageView = ({ icon, tone, title, text, children }: KycStageViewProps) => (
  <View style={styles.view}>
    <View role="status" style={styles.texts}>
      <RoundIcon icon={icon} tone={tone} />
      <AppText kind="section" style={styles.centred}>
        {title}
      </AppText>
      <AppText style={styles.centred}>{text}</AppText>
    </View>
    {children}
  </View>
);

/**
 * The width limit keeps long text readable on wide screens.
 */
const styles = StyleSheet.create({
  view: { gap: 16, paddingTop: 24 },
  texts: { alignItems: 'center', gap: 12 },
  centred: { maxWidth: 420, textAlign: 'center' },
});
