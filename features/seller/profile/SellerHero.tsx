/*
 * Shows the top card of a seller's profile, with photo, name, subtitle and rating. Everything
 * comes from the loaded `seller` except the phone number, which has a request of its own. The card
 * therefore appears at once, and the call button joins it when a number arrives.
 */
import { StyleSheet, View } from 'react-native';
import { telUrl } from '@/core/contactUrls';
import { useLoad } from '@/core/loading/useLoad';
import { getSellerPhone } from '@/data/sellers/sellerPhone';
import type { SellerPublicProfile } from '@/features/seller/sellerApi';
import {
  formatRatingAndReviews,
  getNameAndInitials,
  getSellerSubtitle,
  isVerifiedDealer,
} from '@/features/seller/sellerTexts';
import { openUrl } from '@/platform/openUrl';
import { AppText } from '@/ui/AppText';
import { Avatar } from '@/ui/Avatar';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Stars } from '@/ui/Stars';

export function SellerHero({ seller }: { seller: SellerPublicProfile }) {
  // `user` can be missing, hence the optional access to its photo below. The name and initials are
  // worked out from the user and the company name together.
  const { user, companyName, averageRating, profile } = seller;
  const { name, initials } = getNameAndInitials(user, companyName);
  // Only `data` is used, so a request that is still running, has failed or found no number simply
  // leaves the button out.
  const phone = useLoad(() => getSellerPhone(profile.userId), { key: profile.userId }).data;
  // The button shows the number itself, while screen readers hear 'Call' before it. If the device
  // can't open the phone link, the rejected promise is caught and nothing more happens.
  return (
    <Card padded style={styles.hero}>
      <Avatar initials={initials} photo={user?.profileImage} size={76} />
      <View style={styles.name}>
        <AppText kind="section" style={styles.centredText}>
          {name}
        </AppText>
        {isVerifiedDealer(seller) ? (
          <Ionicons name="checkmark-circle" size={20} color={Colors.infoBlue} />
        ) : null}
      </View>
      <AppText kind="note" style={styles.centredText}>
        {getSellerSubtitle(seller)}
      </AppText>
      <View style={styles.rating}>
        <Stars rating={averageRating} />
        <AppText kind="rowTitle">{formatRatingAndReviews(seller)}</AppText>
      </View>
      {phone ? (
        <Button
          size="sm"
          variant="outline"
          label={phone}
          accessibilityLabel={`Call ${phone}`}
          icon={<Ionicons name="call" size={18} color={Colors.successLight} />}
          iconPosition="left"
          textStyle={styles.phone}
          onPress={() => openUrl(telUrl(phone)).catch(() => {})}
        />
      ) : null}
    </Card>
  );
}

/**
 * `flexShrink` lets a long name wrap inside its row, rather than push the verified badge out of
 * the card. The rating row wraps instead, so its text can move below the stars.
 */
const styles = StyleSheet.create({
  hero: { alignItems: 'center', gap: 8 },
  name: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  centredText: { flexShrink: 1, textAlign: 'center' },
  rating: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'center', gap: 8 },
  phone: { color: Colors.successLight },
});
