/*
 * Draws a titled card of switches from a list of preference names and texts. Each switch reads its
 * value by name and reports a change as an object with that one field.
 */
import { RowsCard } from '@/ui/RowsCard';
import { SwitchRow } from '@/ui/SwitchRow';
import type { NotificationPreferences } from './notificationPreferences';
import { SettingsGroup } from './SettingsGroup';

/**
 * `onChange` gets only the fields that changed, so the receiver must merge them into the current
 * values.
 */
export interface NotificationSettingsProps {
  values: NotificationPreferences;
  onChange: (changes: Partial<NotificationPreferences>) => void;
}

/**
 * The names of the boolean preferences. Others, such as `quietStart`, map to `never` and drop out
 * of the union, so a switch can't be tied to a time.
 */
type SwitchName = {
  [Name in keyof NotificationPreferences]: NotificationPreferences[Name] extends boolean ? Name : never;
}[keyof NotificationPreferences];

interface SwitchGroupProps extends NotificationSettingsProps {
  title: string;
  switches: readonly (readonly [name: SwitchName, label: string, note: string])[];
  /** The colour of switches that are on. */
  color?: string;
}

export const SwitchGroup = ({ title, switches, color, values, onChange }: SwitchGroupProps) => (
  <SettingsGroup title={title}>
    <RowsCard>
      {switches.map(([name, label, note]) => (
        <SwitchRow
          key={name}
          label={label}
          note={note}
          color={color}
          value={values[name]}
          onChange={(value) => onChange({ [name]: value })}
        />
      ))}
    </RowsCard>
  </SettingsGroup>
);
