/*
 * Renders the top of the settings screen: links, title, introduction and two shortcuts. Roles
 * decide the content, with a link to the agreement for partners and a different introduction for
 * dealers. The workspace, read from a separate hook, decides only where the link back leads. Both
 * shortcuts pass the user id on, so they are left out while there is none.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { useIsDealerWorkspace } from '@/navigation/tabs/useIsDealerWorkspace';
import { useGuidedTourStore } from '@/navigation/tour/guidedTourStore';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { type IconName, Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';
import { Type } from '@/ui/tokens';
import { useSettingsRoles } from './useSettingsRoles';

export function SettingsHeader({ userId }: { userId: string | undefined }) {
  const navigation = useNavigation();
  const { isDealer, isPartner } = useSettingsRoles();
  const isDealerWorkspace = useIsDealerWorkspace();
  // Selects only the `replay` function, so other changes in the tour store do not render the
  // header again.
  const replay = useGuidedTourStore((state) => state.replay);
  // A screen inside the `Tabs` navigator, hence the nested `screen` parameter when navigating. It
  // follows the workspace and not `isDealer`, which only picks the introduction.
  const dashboard = isDealerWorkspace ? 'DealerHome' : 'Profile';

  return (
    <View style={styles.header}>
      <View style={styles.links}>
        <TopLink
          icon="arrow-back"
          label="Back to dashboard"
          onPress={() => navigation.navigate('Tabs', { screen: dashboard })}
        />
        {isPartner ? (
          <TopLink
            label="Business Partner Agreement"
            onPress={() => navigation.navigate('PartnerAgreementInfo')}
          />
        ) : null}
      </View>
      <AppText kind="pageTitle">Account Settings</AppText>
      <AppText kind="note">
        {isDealer
          ? 'One place for your profile, business, notifications, payouts and security.'
          : 'Manage your personal profile, notifications, payouts and security.'}
      </AppText>
      {userId ? (
        <View style={styles.actions}>
          <Button
            size="sm"
            label="Replay App Tour"
            icon={<Ionicons name="play" size={14} color={Colors.onAccent} />}
            iconPosition="left"
            onPress={() => replay(userId)}
            style={styles.action}
          />
          <Button
            size="sm"
            variant="outline"
            label="View Public Profile"
            onPress={() => navigation.navigate('SellerProfile', { sellerId: userId })}
            style={styles.action}
          />
        </View>
      ) : null}
    </View>
  );
}

interface TopLinkProps {
  icon?: IconName;
  label: string;
  onPress: () => void;
}

/**
 * `aria-label` sets the spoken name explicitly, so it is the same with or without an icon.
 */
const TopLink = ({ icon, label, onPress }: TopLinkProps) => (
  <Pressable role="link" aria-label={label} onPress={onPress} style={styles.link}>
    {icon ? <Ionicons name={icon} size={16} color={Colors.errorLight} /> : null}
    <AppText kind="link" style={styles.label}>
      {label}
    </AppText>
  </Pressable>
);

/**
 * A link is at least 44 high to be easy to touch, which leaves empty space around its text; the
 * negative bottom margin of `links` pulls the title up into that space. Adjust the two together.
 * `maxWidth` with `flexShrink` lets a long label wrap inside the screen instead of running past
 * its edge.
 */
const styles = StyleSheet.create({
  header: { gap: 4 },
  links: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    columnGap: 12,
    marginBottom: -12,
  },
  link: { maxWidth: '100%', minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 6 },
  label: { flexShrink: 1, fontSize: Type.label },
  actions: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginTop: 4 },
  action: { flexGrow: 1, paddingHorizontal: 8 },
});
