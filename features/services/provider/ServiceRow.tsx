/*
 * Draws one service of the setup as a ruled-off part: heading, badge and refusal note close
 * together, then the caller's own content. The badge arrives ready-made while the note is read
 * from the capability, so a caller must pass both for the same service. The apply button and the
 * note for suspended services are separate pieces, which callers place themselves.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ServiceCapability } from '@/data/services/serviceRecords';
import { AppText } from '@/ui/AppText';
import { Badge } from '@/ui/Badge';
import { Button } from '@/ui/Button';
import { SetupPart } from './SetupSection';
import type { BadgeInfo } from './setupRules';

interface ServiceRowProps {
  /** The service's name or switch. */
  heading: ReactNode;
  badge: BadgeInfo;
  capability?: ServiceCapability;
  children: ReactNode;
}

export function ServiceRow({ heading, badge, capability, children }: ServiceRowProps) {
  // A missing capability gives `false`, so `capability` is known to exist wherever this is `true`.
  // A review note on a service with another status, such as `PENDING`, stays hidden.
  const isRefused = capability?.status === 'REJECTED' || capability?.status === 'SUSPENDED';
  return (
    <SetupPart>
      <View style={styles.facts}>
        {heading}
        <Badge tone={badge.tone}>{badge.label}</Badge>
        {isRefused && capability.reviewNote ? <AppText kind="error">{capability.reviewNote}</AppText> : null}
      </View>
      {children}
    </SetupPart>
  );
}

export const SuspendedNote = () => (
  <AppText kind="note">Contact Velostra to reactivate this service.</AppText>
);

interface ApplyButtonProps {
  /** The service's name, for screen readers. */
  title: string;
  isAgain: boolean;
  loading: boolean;
  disabled: boolean;
  onPress: () => void;
}

export function ApplyButton({ title, isAgain, ...button }: ApplyButtonProps) {
  const label = isAgain ? 'Reapply' : 'Apply for service';
  return <Button fullWidth label={label} accessibilityLabel={`${label}: ${title}`} {...button} />;
}

const styles = StyleSheet.create({ facts: { gap: 8 } });
