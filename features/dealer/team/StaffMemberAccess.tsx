/*
 * Shows one staff member as a collapsible row with a switch for each permission. The permissions
 * belong to the parent: switches take their values from `draft`, and a press goes out through
 * `onChange` and comes back as a new draft. Only whether the row is open is kept here.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { PartnerTeamPermission } from '@/data/services/serviceRecords';
import { Badge } from '@/ui/Badge';
import { Button } from '@/ui/Button';
import { CollapsibleHeading } from '@/ui/CollapsibleHeading';
import { Colors } from '@/ui/colors';
import { SwitchRow } from '@/ui/SwitchRow';
import { getTradeSwitches, type TradeFlag } from './tradeAccessRules';

interface StaffMemberAccessProps {
  name: string;
  /** Whether the invitation hasn't been accepted yet. */
  isPending: boolean;
  draft: PartnerTeamPermission;
  /**
   * Only changes the look of the Save button, which can be pressed either way.
   */
  isChanged: boolean;
  /**
   * Locks the switches and also removes the Save button, so a viewer can still open the row and
   * read it.
   */
  disabled: boolean;
  saving: boolean;
  onChange: (flag: TradeFlag, value: boolean) => void;
  onSave: () => void;
}

export function StaffMemberAccess(props: StaffMemberAccessProps) {
  const { name, isPending, draft, isChanged, disabled, saving, onChange, onSave } = props;
  const [isOpen, setOpen] = useState(false);
  const switches = getTradeSwitches(draft);
  // Labels of the permissions that are on, in the order of the switches. With `deliveryEnabled`
  // and `canView` on, the closed row reads "Delivery & Recovery · View jobs". With none, the
  // joined text is empty and "No access" takes its place.
  const permissions = switches.filter(({ value }) => value).map(({ label }) => label);
  return (
    <View style={styles.person}>
      <CollapsibleHeading
        title={name}
        note={isOpen ? draft.email : permissions.join(' · ') || 'No access'}
        isOpen={isOpen}
        onPress={() => setOpen(!isOpen)}
      />
      {isPending ? <Badge tone="waiting">PENDING</Badge> : null}
      {isOpen ? (
        <View>
          {switches.map(({ flag, label, isEnabled, value }) => (
            <SwitchRow
              key={flag}
              label={label}
              accessibilityLabel={`${label}: ${name}`}
              value={value}
              disabled={disabled || !isEnabled}
              onChange={(isOn) => onChange(flag, isOn)}
            />
          ))}
        </View>
      ) : null}
      {isOpen && !disabled ? (
        <Button
          fullWidth
          label="Save"
          accessibilityLabel={`Save access for ${name}`}
          variant={isChanged ? 'primary' : 'outline'}
          loading={saving}
          onPress={onSave}
        />
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  person: { gap: 8, paddingVertical: 12, borderTopWidth: 1, borderTopColor: Colors.border },
});
