import { useNavigation } from '@react-navigation/native';
import { StyleSheet, Text, View } from 'react-native';
import { useDealerWorkspace } from '@/navigation/tabs/useDealerWorkspace';
import { useGuidedTourStore } from '@/navigation/tour/guidedTourStore';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';
import { TextLink } from '@/ui/TextLink';
import { FontFamily, FontSize, LetterSpacing, Type } from '@/ui/tokens';
import { settingsStyles } from './settingsStyles';
import { useSettingsRoles } from './useSettingsRoles';

export function SettingsHeader({ userId }: { userId: string | undefined }) {
  const navigation = useNavigation();
  const { isDealer, isPartner } = useSettingsRoles();
  const isDealerWorkspace = useDealerWorkspace();
  const replay = useGuidedTourStore((state) => state.replay);
  const dashboard = isDealerWorkspace ? 'DealerHome' : 'Profile';

  return (
    <View style={styles.header}>
      <Pressable
        role="link"
        aria-label="Back to dashboard"
        onPress={() => navigation.navigate('Tabs', { screen: dashboard })}
        style={styles.back}
      >
        <Ionicons name="arrow-back" size={16} color={Colors.errorLight} />
        <Text style={styles.backLabel}>Back to dashboard</Text>
      </Pressable>
      <Text role="heading" aria-level={1} style={styles.title}>
        Account Settings
      </Text>
      <Text style={settingsStyles.text}>
        {isDealer
          ? 'One place for your profile, business, notifications, payouts and security.'
          : 'Manage your personal profile, notifications, payouts and security.'}
      </Text>
      {isPartner ? (
        <TextLink
          label="Business Partner Agreement"
          onPress={() => navigation.navigate('PartnerAgreementInfo')}
        />
      ) : null}
      {userId ? (
        <View style={styles.actions}>
          <Button
            size="sm"
            label="Replay App Tour"
            icon={<Ionicons name="play" size={14} color={Colors.onAccent} />}
            iconPosition="left"
            onPress={() => replay(userId)}
          />
          <Button
            size="sm"
            variant="outline"
            label="View Public Profile"
            onPress={() => navigation.navigate('SellerProfile', { sellerId: userId })}
          />
        </View>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  header: { gap: 4 },
  back: { minHeight: 44, alignSelf: 'flex-start', flexDirection: 'row', alignItems: 'center', gap: 8 },
  backLabel: { fontFamily: FontFamily.semiBold, fontSize: FontSize.size14, color: Colors.errorLight },
  title: {
    fontFamily: FontFamily.extraBold,
    fontSize: Type.h2,
    lineHeight: 34,
    letterSpacing: LetterSpacing.tight,
    color: Colors.textPrimary,
  },
  actions: { flexDirection: 'row', flexWrap: 'wrap', gap: 10, marginTop: 8 },
});
