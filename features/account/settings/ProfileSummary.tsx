/*
 * Shows the user's summary card: photo, name, email, rating and badges. The name, email and photo
 * come from the account and image state passed in, so the name follows unsaved edits of the form.
 * The rating and the additional badges come from the public profile, which is loaded separately on
 * mount. The card does not wait for that load: until it delivers, or if it fails, the rest is
 * still shown.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { formatRating, pluralize } from '@/core/formats';
import { useLoad } from '@/core/loading/useLoad';
import { getAccountInitial, getFullName } from '@/core/session/accountMapping';
import { AppText } from '@/ui/AppText';
import { Avatar } from '@/ui/Avatar';
import { Badge } from '@/ui/Badge';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';
import { Stars } from '@/ui/Stars';
import { loadPublicProfile } from './publicProfileApi';
import type { AccountImages } from './useAccountImages';
import type { SettingsAccountState } from './useSettingsAccount';
import { useSettingsRoles } from './useSettingsRoles';

interface ProfileSummaryProps {
  account: SettingsAccountState;
  images: AccountImages;
}

export function ProfileSummary({ account, images }: ProfileSummaryProps) {
  const { userId, email, form, isLoaded } = account;
  const { isPartner } = useSettingsRoles();
  // `enabled` holds the load back while there is no user id, so the fallback after `??` only
  // satisfies the parameter type.
  const { data } = useLoad(() => loadPublicProfile(userId ?? ''), { enabled: Boolean(userId), on: 'mount' });
  // Missing while the profile is loading, after a failed load, and when the profile has no rating.
  // All three cases look the same below: zero stars and "Reviews unavailable".
  const rating = data?.rating;
  // `photo.busy` covers this image only and swaps the avatar for a spinner. The button is disabled
  // by `images.isAnyBusy`, so work on another image blocks a new pick too.
  const photo = images.profile;

  // The stars are rounded to whole ones while the text is formatted from the unrounded average:
  // 4.6 fills five stars and 4.4 fills four. A verified badge carries a tick in its text as well
  // as its own kind, so the status does not depend on styling alone.
  return (
    <Card style={styles.card}>
      <View style={styles.user}>
        <Pressable
          role="button"
          aria-label="Change profile photo"
          aria-busy={photo.busy}
          disabled={images.isAnyBusy || !isLoaded}
          onPress={photo.pick}
          style={styles.photo}
        >
          {photo.busy ? (
            <ActivityIndicator color={Colors.accent} />
          ) : (
            <Avatar
              initials={getAccountInitial({ firstName: form.firstName, email })}
              photo={photo.uri}
              size={72}
            />
          )}
        </Pressable>
        <View style={styles.texts}>
          <AppText kind="cardTitle">{getFullName(form) || 'Your profile'}</AppText>
          <AppText kind="note" numberOfLines={2}>
            {email}
          </AppText>
          <View style={styles.rating}>
            <Stars rating={rating ? Math.round(rating.average) : 0} />
            <AppText kind="note">
              {rating
                ? `${formatRating(rating.average)} (${pluralize(rating.count, 'review')})`
                : 'Reviews unavailable'}
            </AppText>
          </View>
        </View>
      </View>
      <View style={styles.badges}>
        <Badge
          icon={<Ionicons name="shield-outline" size={12} color={Colors.textSecondary} />}
          style={styles.badge}
        >
          {isPartner ? 'Partner Account' : 'Personal Account'}
        </Badge>
        {data?.badges?.map(({ key, label, verified }) => (
          <Badge key={key} kind={verified ? 'verified' : 'neutral'} style={styles.badge}>
            {verified ? `${label}  ✓` : label}
          </Badge>
        ))}
      </View>
    </Card>
  );
}

/**
 * The photo frame has the same 72 as the `size` given to `Avatar`, and a radius of half that makes
 * it a circle. Change these numbers together, or the card shifts when the spinner replaces the
 * avatar.
 */
const styles = StyleSheet.create({
  card: { gap: 8, paddingVertical: 12, paddingHorizontal: 10 },
  user: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  photo: {
    width: 72,
    height: 72,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 36,
    backgroundColor: Colors.bgTertiary,
  },
  texts: { flex: 1, gap: 2 },
  badges: { flexDirection: 'row', flexWrap: 'wrap', gap: 4 },
  badge: { paddingHorizontal: 7 },
  rating: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 6 },
});
