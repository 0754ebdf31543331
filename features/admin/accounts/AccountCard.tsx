/*
 * Draws one account as a pressable row that leads to its detail screen, passing on only the id.
 * The name and status come from the account rules, and the layout gives way when the user has
 * chosen large text.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { getAccountInitial } from '@/core/session/accountMapping';
import { AppText } from '@/ui/AppText';
import { Avatar } from '@/ui/Avatar';
import { Badge } from '@/ui/Badge';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';
import { useLargeText } from '@/ui/useLargeText';
import { type AdminUserSummary, accountName, accountStatus } from './accountRules';

export function AccountCard({ account }: { account: AdminUserSummary }) {
  const navigation = useNavigation();
  // The dealer profile matters only for the DEALER role. A dealer without a profile counts as
  // unverified, and other roles get no such badge even if a profile exists.
  const { id, email, role, dealerProfile } = account;
  const name = accountName(account);
  // May be falsy, in which case the row has no status badge.
  const status = accountStatus(account);
  const isLarge = useLargeText();
  // Undefined lifts the limit, so large text wraps instead of being cut off after one line. The
  // avatar is dropped in the same case, which leaves the words more width.
  const numberOfLines = isLarge ? undefined : 1;
  return (
    <Pressable
      role="button"
      aria-label={`${name}, ${role}`}
      onPress={() => navigation.navigate('AdminAccountDetail', { userId: id })}
    >
      <Card padded style={styles.card}>
        {isLarge ? null : <Avatar initials={getAccountInitial(account)} />}
        <View style={styles.texts}>
          <AppText kind="cardTitle" role="none" numberOfLines={numberOfLines}>
            {name}
          </AppText>
          <AppText kind="fact" numberOfLines={numberOfLines}>
            {email}
          </AppText>
          <View style={styles.badges}>
            <Badge>{role}</Badge>
            {role === 'DEALER' ? (
              <Badge kind={dealerProfile?.isVerified ? 'verified' : 'featured'}>
                {dealerProfile?.isVerified ? 'Verified dealer' : 'Unverified dealer'}
              </Badge>
            ) : null}
            {status ? <Badge kind="dark">{status}</Badge> : null}
          </View>
        </View>
        <Ionicons name="chevron-forward" size={18} color={Colors.textMuted} />
      </Card>
    </Pressable>
  );
}

/**
 * The texts take the width left between avatar and chevron; without flex: 1 a long email could
 * push the chevron out of the row. Badges wrap onto a new line when they don't fit.
 */
const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  texts: { flex: 1, gap: 4 },
  badges: { flexDirection: 'row', flexWrap: 'wrap', gap: 6, marginTop: 4 },
});
