/*
 * Renders a card of shortcut rows for an account. The component describes its rows as an array of
 * props and maps them into a wrapping grid, which shows two tools side by side or one per line
 * depending on window width and font scale. Five rows navigate straight to a screen, while the
 * support row goes through an action whose busy flag feeds back into that row.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useAction } from '@/core/loading/useAction';
import { getOrCreateSupportRoom } from '@/data/chat/chatApi';
import { openChat } from '@/navigation/openChat';
import { AppText } from '@/ui/AppText';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { SettingsRow, type SettingsRowProps } from './SettingsRow';
import { useSingleColumnSettings } from './useSingleColumnSettings';

export function AccountTools() {
  const navigation = useNavigation();
  const { width, fontScale } = useWindowDimensions();
  const isNarrow = useSingleColumnSettings(width, fontScale);
  // Below 420 the layout is single column whatever the hook returns: a width of 400 stacks the
  // rows, while at exactly 420 the hook alone decides.
  const isSingleColumn = isNarrow || width < 420;
  const support = useAction({ title: 'Support unavailable', fallbackMessage: 'Please try again.' });

  // `getOrCreateSupportRoom` is passed uncalled, so pressing the row leaves it to `openChat` to
  // request the room.
  const handleContactSupport = () => support.run(() => openChat(getOrCreateSupportRoom));

  // Rebuilt on each render so the support row follows `support.busy`. Icons double as React keys
  // below and must stay unique; the support label would not do as a key, because it changes while
  // busy.
  const tools: SettingsRowProps[] = [
    {
      icon: 'calculator-outline',
      label: 'Listing finance calculator',
      onPress: () => navigation.navigate('FinancePreferences'),
    },
    {
      icon: 'heart-outline',
      label: 'Saved Cars',
      onPress: () => navigation.navigate('Tabs', { screen: 'Saved' }),
    },
    { icon: 'chatbubbles-outline', label: 'Messages', onPress: () => navigation.navigate('Messages') },
    {
      icon: 'notifications-outline',
      label: 'Notifications',
      onPress: () => navigation.navigate('Notifications'),
    },
    {
      icon: 'help-circle-outline',
      label: support.busy ? 'Opening support…' : 'Contact Support',
      busy: support.busy,
      onPress: handleContactSupport,
    },
    {
      icon: 'bug-outline',
      label: 'Report a problem',
      onPress: () => navigation.navigate('ReportProblem', { fromScreen: 'Settings' }),
    },
  ];

  return (
    <Card padded style={styles.panel}>
      <AppText kind="caption" role="heading" aria-level={2}>
        YOUR ACCOUNT TOOLS
      </AppText>
      <AppText kind="note">Quick access to the same conversations and saved vehicles on web and app.</AppText>
      <View style={styles.grid}>
        {tools.map((tool) => (
          <View key={tool.icon} style={[styles.tool, isSingleColumn && styles.wide]}>
            <SettingsRow {...tool} />
          </View>
        ))}
      </View>
    </Card>
  );
}

/**
 * Two 40% tools plus the 24 gap fit on a line and grow to fill it; a third would need 120%, so it
 * wraps. A tool left alone on the last line would stretch to full width.
 */
const styles = StyleSheet.create({
  // The last row has padding of its own.
  panel: { gap: 8, paddingBottom: 6 },
  grid: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 24 },
  tool: { flexBasis: '40%', flexGrow: 1, borderTopWidth: 1, borderTopColor: Colors.border },
  wide: { flexBasis: '100%' },
});
