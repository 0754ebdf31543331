/*
 * Asks whether the work is wanted as soon as possible or at a chosen moment. The card keeps no
 * state of its own: both values come in as props, and each control reports just the field that it
 * changes, so the parent has to merge that change into its values.
 */
import { StyleSheet } from 'react-native';
import { formatUkServiceDateTime } from '@/features/services/jobs/ukServiceTime';
import { AppText } from '@/ui/AppText';
import { Card } from '@/ui/Card';
import { DateTimeField } from '@/ui/DateTimeField';
import { pageStyles } from '@/ui/pageStyles';
import { SwitchRow } from '@/ui/SwitchRow';
import type { ServiceRequestValues } from './requestFormRules';

type Times = Pick<ServiceRequestValues, 'asap' | 'requestedFor'>;

interface RequestedTimeCardProps extends Times {
  /**
   * Gets only the changed field. Turning the switch on sends `asap` alone, so a time picked
   * earlier stays in the parent's values while the picker is hidden, unless the parent clears it.
   */
  onChange: (changes: Partial<Times>) => void;
}

export const RequestedTimeCard = ({ asap, requestedFor, onChange }: RequestedTimeCardProps) => (
  <Card padded style={styles.card}>
    <AppText kind="cardTitle">When is the work needed?</AppText>
    <SwitchRow label="As soon as possible" value={asap} onChange={(isOn) => onChange({ asap: isOn })} />
    {asap ? null : (
      <>
        <DateTimeField
          label="Choose preferred date and time"
          labelStyle={pageStyles.label}
          placeholder="Choose future date and time"
          value={requestedFor ? new Date(requestedFor) : null}
          onChange={(moment) => onChange({ requestedFor: moment?.toISOString() ?? null })}
        />
        {/* Tells users abroad that the time is in UK time. */}
        {requestedFor ? <AppText kind="note">{formatUkServiceDateTime(requestedFor)}</AppText> : null}
      </>
    )}
  </Card>
);

const styles = StyleSheet.create({ card: { gap: 8 } });
