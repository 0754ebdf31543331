import { StyleSheet, View } from 'react-native';
import { phoneAddress } from '@/core/contactAddresses';
import { useLoad } from '@/core/loading/useLoad';
import { getSellerPhone } from '@/data/sellers/sellerPhone';
import type { SellerPublicProfile } from '@/features/seller/sellerApi';
import { isVerifiedDealer, nameOf, ratingText, standingText } from '@/features/seller/sellerTexts';
import { openAddress } from '@/platform/openAddress';
import { Button } from '@/ui/Button';
import { Card } from '@/ui/Card';
import { Colors } from '@/ui/colors';
import { InitialsMark } from '@/ui/InitialsMark';
import { Ionicons } from '@/ui/icons';
import { Stars } from '@/ui/Stars';
import { Words } from '@/ui/Words';

/** Who the seller is, and how to call them where they give their number. */
export function SellerHero({ seller }: { seller: SellerPublicProfile }) {
  const { user, companyName, averageRating, profile } = seller;
  const { name, initials } = nameOf(user, companyName);
  const phone = useLoad(() => getSellerPhone(profile.userId), { key: profile.userId }).data;
  return (
    <Card padded style={styles.hero}>
      <InitialsMark initials={initials} photo={user?.profileImage} size={76} />
      <View style={styles.name}>
        <Words kind="section" style={styles.words}>
          {name}
        </Words>
        {isVerifiedDealer(seller) ? (
          <Ionicons name="checkmark-circle" size={20} color={Colors.infoBlue} />
        ) : null}
      </View>
      <Words kind="note" style={styles.words}>
        {standingText(seller)}
      </Words>
      <View style={styles.rating}>
        <Stars filled={averageRating} />
        <Words kind="rowTitle">{ratingText(seller)}</Words>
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
          onPress={() => openAddress(phoneAddress(phone)).catch(() => {})}
        />
      ) : null}
    </Card>
  );
}

const styles = StyleSheet.create({
  hero: { alignItems: 'center', gap: 8 },
  name: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  words: { flexShrink: 1, textAlign: 'center' },
  rating: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'center', gap: 8 },
  phone: { color: Colors.successLight },
});
