import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ServiceCapability } from '@/data/services/serviceRecords';
import { Badge } from '@/ui/Badge';
import { Button } from '@/ui/Button';
import { Words } from '@/ui/Words';
import { SetupPart } from './SetupSection';
import type { Look } from './setupRules';

interface ServiceRowProps {
  /** The service's name, or the switch that carries it. */
  heading: ReactNode;
  look: Look;
  capability?: ServiceCapability;
  children: ReactNode;
}

/** One service of a business: how it stands, why, and what is next. */
export function ServiceRow({ heading, look, capability, children }: ServiceRowProps) {
  const isRefused = capability?.status === 'REJECTED' || capability?.status === 'SUSPENDED';
  return (
    <SetupPart>
      <View style={styles.facts}>
        {heading}
        <Badge tone={look.tone}>{look.label}</Badge>
        {isRefused && capability.reviewNote ? <Words kind="fault">{capability.reviewNote}</Words> : null}
      </View>
      {children}
    </SetupPart>
  );
}

export const SuspendedNote = () => <Words kind="note">Contact Velostra to reactivate this service.</Words>;

interface ApplyButtonProps {
  /** Of the service, for screen readers. */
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
