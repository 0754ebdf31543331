/*
 * Lets the user pick between "as soon as possible" and a date with a time, which shows only while
 * the switch is off. Moments travel as ISO strings: the stored text becomes a `Date` for the
 * picker, and the picked `Date` becomes text again before it reaches the parent.
 */
import { StyleSheet } from 'react-native';
import { formatUkServiceDateTime } from '@/features/services/jobs/ukServiceTime';
import { Card } from '@/ui/Card';
import { DateTimeField } from '@/ui/DateTimeField';
import { pageStyles } from '@/ui/pageStyles';
import { SwitchRow } from '@/ui/SwitchRow';
import { Words } from '@/ui/Words';
import type { RequestValues } from './requestForm';

type Times = Pick<RequestValues, 'asap' | 'requestedFor'>;

interface TimeCardProps extends Times {
  /**
   * The parent must merge, not replace: a change carries one field. Clearing the picker sends
   * `requestedFor: null`, not an empty string.
   */
  onChange: (changes: Partial<Times>) => void;
}

export const TimeCard = ({ asap, requestedFor, onChange }: TimeCardProps) => (
  <Card padded style={styles.card}>
    <Words kind="cardTitle">When is the work needed?</Words>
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
        {/* Says whose clock it is, to people abroad. */}
        {requestedFor ? <Words kind="note">{formatUkServiceDateTime(requestedFor)}</Words> : null}
      </>
    )}
  </Card>
);

const styles = StyleSheet.create({ card: { gap: 8 } });
