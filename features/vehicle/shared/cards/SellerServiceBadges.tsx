/*
 * Lists the finance and warranty services that a seller offers, above one note that sends the
 * buyer to the seller for the terms.
 */
import { StyleSheet, View } from 'react-native';
import { Colors } from '@/ui/colors';
import { FontFamily } from '@/ui/tokens';
import { ListingText } from './ListingText';

interface SellerServiceBadgesProps {
  seller: { financeOffered?: boolean; warrantyOffered?: boolean } | null | undefined;
}

export function SellerServiceBadges({ seller }: SellerServiceBadgesProps) {
  // The note makes sense only below a service, so nothing is rendered without one. A missing
  // seller also ends here, which is why the code below can read `seller` without `?.`.
  if (!seller?.financeOffered && !seller?.warrantyOffered) return null;
  return (
    <View style={styles.services}>
      {seller.financeOffered ? (
        <ListingText kind="fact" style={styles.service}>
          Seller can arrange finance
        </ListingText>
      ) : null}
      {seller.warrantyOffered ? (
        <ListingText kind="fact" style={styles.service}>
          Seller offers warranties
        </ListingText>
      ) : null}
      <ListingText kind="fact" style={styles.note}>
        Contact this seller for availability, eligibility, prices and terms.
      </ListingText>
    </View>
  );
}

const styles = StyleSheet.create({
  services: { gap: 2 },
  service: { fontFamily: FontFamily.bodyBold, color: Colors.textPrimary },
  note: { fontFamily: FontFamily.regular, color: Colors.textSecondary },
});
