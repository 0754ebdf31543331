import { StyleSheet, View } from 'react-native';
import { sellerName } from '@/data/listings/carListing';
import type { LiveAuction } from '@/features/auctions/detail/useAuction';
import { ListingText } from '@/features/vehicle/offered/cards/ListingText';
import { SellerServiceBadges } from '@/features/vehicle/offered/cards/SellerServiceBadges';
import { openAddress } from '@/platform/openAddress';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { InitialsMark } from '@/ui/InitialsMark';
import { Ionicons } from '@/ui/icons';
import { RowsCard } from '@/ui/RowsCard';
import { Words } from '@/ui/Words';
import { type ContactWay, contactWays, isContactOpen, sellerInitials } from './sellerRules';

/** Who sells the vehicle. The ways to reach them open to the winner. */
export function SellerTab({ live: { auction, phase, isSeller } }: { live: LiveAuction }) {
  const seller = auction.listing?.seller;
  const ways = contactWays(seller);
  const isOver = phase === 'ended' || phase === 'cancelled';
  return (
    <>
      <RowsCard>
        <View style={styles.seller}>
          <InitialsMark initials={sellerInitials(seller)} size={52} />
          <View style={styles.texts}>
            <ListingText kind="cardTitle">{sellerName(seller)}</ListingText>
            {seller?.dealerProfile?.isVerified ? (
              <View style={styles.verified}>
                <Ionicons name="shield-checkmark" size={14} color={Colors.success} />
                <Words kind="fact" style={styles.verifiedText}>
                  Verified Seller
                </Words>
              </View>
            ) : null}
            <SellerServiceBadges seller={seller?.dealerProfile} />
          </View>
        </View>
        {ways.map((way) => (
          <ContactRow key={way.label} {...way} />
        ))}
      </RowsCard>
      {isSeller ? null : (
        <View style={styles.notes}>
          {ways.length > 0 && !isContactOpen(seller) ? (
            <Words kind="note">Contact details unlock once you win this auction and pay the buyer fee.</Words>
          ) : null}
          {isOver ? null : (
            <Words kind="note">
              Win the auction and a direct chat with this seller opens automatically to arrange the deal.
            </Words>
          )}
        </View>
      )}
    </>
  );
}

const ContactRow = ({ icon, label, value, action }: ContactWay) => (
  <View style={styles.way}>
    <Ionicons
      name={value ? icon : 'lock-closed-outline'}
      size={18}
      color={value ? Colors.textMuted : Colors.textDisabled}
    />
    <View style={styles.texts}>
      <Words kind="caption">{label}</Words>
      <ListingText kind="rowTitle" numberOfLines={1} style={!value && styles.locked}>
        {value ?? 'Locked'}
      </ListingText>
    </View>
    {action ? (
      <Button
        size="sm"
        variant="outline"
        label={action.label}
        accessibilityLabel={`${action.label} seller`}
        onPress={() => void openAddress(action.address).catch(() => {})}
      />
    ) : null}
  </View>
);

const styles = StyleSheet.create({
  notes: { gap: 8 },
  seller: { flexDirection: 'row', alignItems: 'flex-start', gap: 12, paddingVertical: 16 },
  texts: { flex: 1, gap: 4 },
  verified: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  verifiedText: { color: Colors.successLight },
  way: { minHeight: 64, flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 8 },
  locked: { color: Colors.textDisabled },
});
