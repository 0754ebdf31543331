import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import { fullName } from '@/core/accountMapping';
import { useLoad } from '@/core/useLoad';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { PresentedProfileImage } from '@/ui/PresentedProfileImage';
import { Pressable } from '@/ui/Pressable';
import { Stars } from '@/ui/Stars';
import { FontFamily, FontSize, Radius } from '@/ui/tokens';
import { loadPublicProfile } from './publicProfileApi';
import { SummaryLetter } from './SummaryLetter';
import { settingsStyles } from './settingsStyles';
import type { AccountImage } from './useAccountImages';
import type { SettingsAccountState } from './useSettingsAccount';
import { useSettingsRoles } from './useSettingsRoles';

interface ProfileSummaryProps {
  account: SettingsAccountState;
  photo: AccountImage;
}

/** Who is signed in, as others see them. */
export function ProfileSummary({ account, photo }: ProfileSummaryProps) {
  const { userId, email, form, isLoaded } = account;
  const { isPartner } = useSettingsRoles();
  const { data } = useLoad(() => loadPublicProfile(userId ?? ''), { enabled: Boolean(userId), on: 'mount' });
  const rating = data?.rating;
  const isLocked = photo.busy || !isLoaded;

  return (
    <Card padded style={styles.card}>
      <Pressable
        role="button"
        aria-label="Change profile photo"
        aria-busy={photo.busy}
        disabled={isLocked}
        onPress={photo.pick}
        style={styles.photo}
      >
        {photo.busy ? (
          <ActivityIndicator color={Colors.accent} />
        ) : photo.uri ? (
          <PresentedProfileImage uri={photo.uri} style={styles.photo} />
        ) : (
          <SummaryLetter firstName={form.firstName} email={email} size={28} />
        )}
      </Pressable>
      <View style={styles.texts}>
        <Text style={settingsStyles.title}>{fullName(form) || 'Your profile'}</Text>
        <Text numberOfLines={2} style={settingsStyles.note}>
          {email}
        </Text>
        <View style={styles.badges}>
          <View style={[styles.badge, styles.accountBadge]}>
            <Ionicons name="shield-outline" size={12} color={Colors.errorLight} />
            <Text style={styles.badgeText}>{isPartner ? 'Partner Account' : 'Personal Account'}</Text>
          </View>
          {data?.badges?.map(({ key, label, verified }) => (
            <View key={key} style={styles.badge}>
              <Text style={styles.badgeText}>{verified ? `${label}  ✓` : label}</Text>
            </View>
          ))}
        </View>
        <View style={styles.rating}>
          <Stars filled={rating ? Math.round(rating.average) : 0} />
          <Text style={settingsStyles.note}>
            {rating ? `${rating.average.toFixed(1)} (${rating.count} reviews)` : 'Reviews unavailable'}
          </Text>
        </View>
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', gap: 16 },
  photo: {
    width: 72,
    height: 72,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 36,
    backgroundColor: Colors.bgTertiary,
  },
  texts: { flex: 1, gap: 6 },
  badges: { flexDirection: 'row', flexWrap: 'wrap', gap: 6 },
  badge: {
    maxWidth: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 5,
    paddingHorizontal: 9,
    paddingVertical: 4,
    borderRadius: Radius.pill,
    backgroundColor: Colors.bgTertiary,
  },
  badgeText: {
    flexShrink: 1,
    fontFamily: FontFamily.semiBold,
    fontSize: FontSize.xs,
    color: Colors.textSecondary,
  },
  accountBadge: { backgroundColor: Colors.accentAlpha10 },
  rating: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 6 },
});
