/*
 * Shows the switches for the events that a user can be notified about, with a switch above them
 * that mutes everything and a row below that leads to the delivery settings. The parent holds the
 * values: each switch sends its one changed field to `onChange` and shows the new state when
 * `values` comes back changed.
 */
import { StyleSheet } from 'react-native';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { ListRow } from '@/ui/ListRow';
import { RowsCard } from '@/ui/RowsCard';
import { SwitchRow } from '@/ui/SwitchRow';
import { SettingsGroup } from './SettingsGroup';
import { type NotificationSettingsProps, SwitchGroup } from './SwitchGroup';

/**
 * Muting changes `muteAll` alone. The other switches keep their values and can still be changed,
 * so the earlier choices are there again after unmuting. `onDelivery` is separated from the props
 * because the switch groups take only the settings.
 */
export const NotificationEventSettings = ({
  onDelivery,
  ...settings
}: NotificationSettingsProps & { onDelivery: () => void }) => (
  <>
    <Card active style={styles.all}>
      <SwitchRow
        label="Mute all notifications"
        note="Override all settings below"
        value={settings.values.muteAll}
        onChange={(muteAll) => settings.onChange({ muteAll })}
      />
    </Card>
    <SwitchGroup
      {...settings}
      title="BIDS & AUCTIONS"
      switches={[
        ['outbid', 'Outbid alerts', 'Notify me the moment someone outbids me'],
        ['winning', "You're winning", 'Confirmation when you take the lead'],
        ['endingSoon', 'Ending soon', '15 min warning on watched auctions'],
        ['newLot', 'New lot added', 'Cars matching your saved searches'],
      ]}
    />
    <SwitchGroup
      {...settings}
      title="OFFERS"
      color={Colors.warning}
      switches={[
        ['counterOffer', 'Counter-offer received', 'Seller responded to your offer'],
        ['offerAccepted', 'Offer accepted', 'Great news — proceed to payment'],
        ['offerDeclined', 'Offer declined', 'Seller rejected your offer'],
      ]}
    />
    <SettingsGroup title="ADVANCED">
      <RowsCard>
        <ListRow
          title="Delivery & quiet hours"
          facts={['Manage push, email and quiet hours']}
          onPress={onDelivery}
        />
      </RowsCard>
    </SettingsGroup>
  </>
);

const styles = StyleSheet.create({
  all: { paddingHorizontal: 16, paddingVertical: 4 },
});
