import { useNavigation } from '@react-navigation/native';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { getOrCreateSupportRoom } from '@/data/chat/chatApi';
import { useSingleColumnSettings } from '@/navigation/tabs/tabBarMetrics';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { FontSize, TextPresets } from '@/ui/tokens';
import { SettingsRow, type SettingsRowProps } from './SettingsRow';
import { settingsStyles } from './settingsStyles';
import { useOwnAction } from './useOwnAction';

/** Ways to what else belongs to the account. */
export function AccountTools() {
  const navigation = useNavigation();
  const { width, fontScale } = useWindowDimensions();
  const isNarrow = useSingleColumnSettings(width, fontScale);
  const isSingleColumn = isNarrow || width < 420;
  const support = useOwnAction({ title: 'Support unavailable', failure: 'Please try again.' });

  const handleContactSupport = () =>
    support.run(async () => {
      const { id } = await getOrCreateSupportRoom();
      // Whoever has left the page meanwhile is not called back from elsewhere.
      if (navigation.isFocused()) navigation.navigate('ChatScreen', { threadId: id });
    });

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
      <Text role="heading" aria-level={2} style={styles.heading}>
        YOUR ACCOUNT TOOLS
      </Text>
      <Text style={settingsStyles.note}>
        Quick access to the same conversations and saved vehicles on web and app.
      </Text>
      <View style={styles.grid}>
        {tools.map((tool) => (
          <View key={tool.icon} style={isSingleColumn ? styles.wide : styles.tool}>
            <SettingsRow {...tool} />
          </View>
        ))}
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  panel: { gap: 10 },
  heading: { ...TextPresets.eyebrow, fontSize: FontSize.xs, color: Colors.textMuted },
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: 10, marginTop: 4 },
  tool: { flexBasis: '40%', flexGrow: 1 },
  wide: { width: '100%' },
});
