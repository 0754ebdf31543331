/*
 * Shows the settings for how and when notifications arrive: the push and email channels, a note on
 * timing, and the quiet hours. It keeps no state. Values come from `settings.values`, and each
 * switch or tile reports just its own change through `settings.onChange`.
 */
import { FigureTiles } from '@/ui/FigureTiles';
import { ListRow } from '@/ui/ListRow';
import { RowsCard } from '@/ui/RowsCard';
import { nextHour } from './notificationPreferences';
import { SettingsGroup } from './SettingsGroup';
import { type NotificationSettingsProps, SwitchGroup } from './SwitchGroup';

/**
 * `email` is the text under the email switch, not the preference, which is in `values.email`. It
 * is taken out of the props so that the switch groups don't receive it.
 */
export const NotificationDeliverySettings = ({
  email,
  ...settings
}: NotificationSettingsProps & { email: string }) => {
  const { quietStart, quietEnd } = settings.values;
  return (
    <>
      <SwitchGroup
        {...settings}
        title="DELIVERY CHANNELS"
        switches={[
          ['push', 'Push', 'Android and iPhone notifications'],
          ['email', 'Email', email],
        ]}
      />
      <SettingsGroup title="ALERT DELIVERY">
        <RowsCard>
          <ListRow
            title="Alerts are sent as they happen"
            facts={['30-minute and daily digests are not available yet.']}
          />
        </RowsCard>
      </SettingsGroup>
      <SwitchGroup
        {...settings}
        title="QUIET HOURS"
        switches={[['quietHours', 'Enable quiet hours', 'No push notifications during these times']]}
      />
      <FigureTiles
        tiles={[
          {
            label: 'FROM',
            value: quietStart,
            // Each tap moves the start on by an hour and wraps at midnight: '22:00', '23:00',
            // '00:00'. A stored time such as '22:30' goes to '00:00'.
            onPress: () => settings.onChange({ quietStart: nextHour(quietStart) }),
          },
          {
            label: 'UNTIL',
            value: quietEnd,
            onPress: () => settings.onChange({ quietEnd: nextHour(quietEnd) }),
          },
        ]}
      />
    </>
  );
};
