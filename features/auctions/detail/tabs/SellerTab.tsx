/*
 * Presents the seller of an auction with name, badges and contact rows, followed by notes for
 * buyers. `getContactMethods` decides which rows exist and whether they hold a value, and
 * `ContactRow` turns a missing value into a locked row. This tab doesn't work out who may see the
 * details: it shows the values present in the auction data.
 */
import { StyleSheet, View } from 'react-native';
import { sellerName } from '@/data/listings/carListing';
import type { LiveAuction } from '@/features/auctions/detail/useAuction';
import { ListingText } from '@/features/vehicle/shared/cards/ListingText';
import { SellerServiceBadges } from '@/features/vehicle/shared/cards/SellerServiceBadges';
import { openUrl } from '@/platform/openUrl';
import { AppText } from '@/ui/AppText';
import { Avatar } from '@/ui/Avatar';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { RowsCard } from '@/ui/RowsCard';
import { type ContactMethod, getContactMethods, isContactUnlocked, sellerInitials } from './sellerRules';

/** Contact details are locked, except for the seller and for a winner who has paid the buyer fee. */
export function SellerTab({ live: { auction, phase, isSeller } }: { live: LiveAuction }) {
  const seller = auction.listing?.seller;
  // A missing seller is accepted here and gives an empty list, so the card then shows only its
  // heading part.
  const contactMethods = getContactMethods(seller);
  // `awaitingResult` doesn't count as over, so the note about winning stays while the result is
  // being finalised.
  const isOver = phase === 'ended' || phase === 'cancelled';
  // The unlocking note needs at least one contact row, as otherwise it would promise details the
  // seller doesn't have. It goes away once a phone number or email is present. Sellers looking at
  // their own auction get neither note.
  return (
    <>
      <RowsCard>
        <View style={styles.seller}>
          <Avatar initials={sellerInitials(seller)} size={52} />
          <View style={styles.texts}>
            <ListingText kind="cardTitle">{sellerName(seller)}</ListingText>
            {seller?.dealerProfile?.isVerified ? (
              <View style={styles.verified}>
                <Ionicons name="shield-checkmark" size={14} color={Colors.success} />
                <AppText kind="fact" style={styles.verifiedText}>
                  Verified Seller
                </AppText>
              </View>
            ) : null}
            <SellerServiceBadges seller={seller?.dealerProfile} />
          </View>
        </View>
        {contactMethods.map((method) => (
          <ContactRow key={method.label} {...method} />
        ))}
      </RowsCard>
      {isSeller ? null : (
        <View style={styles.notes}>
          {contactMethods.length > 0 && !isContactUnlocked(seller) ? (
            <AppText kind="note">
              Contact details unlock once you win this auction and pay the buyer fee.
            </AppText>
          ) : null}
          {isOver ? null : (
            <AppText kind="note">
              Win the auction and a direct chat with this seller opens automatically to arrange the deal.
            </AppText>
          )}
        </View>
      )}
    </>
  );
}

/**
 * A `null` value switches the icon, the colours and the text to the locked look together. The
 * button depends on `action` instead, so an address can be unlocked and still have none. For
 * screen readers "Call" becomes "Call seller". The empty `catch` keeps a failed opening from
 * becoming an unhandled rejection, and the user gets no message about it.
 */
const ContactRow = ({ icon, label, value, action }: ContactMethod) => (
  <View style={styles.contact}>
    <Ionicons
      name={value ? icon : 'lock-closed-outline'}
      size={18}
      color={value ? Colors.textMuted : Colors.textDisabled}
    />
    <View style={styles.texts}>
      <AppText kind="caption">{label}</AppText>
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
        onPress={() => void openUrl(action.url).catch(() => {})}
      />
    ) : null}
  </View>
);

/**
 * `texts` serves both the heading and the contact rows; its `flex: 1` takes the free width and
 * pushes a button to the right edge.
 */
const styles = StyleSheet.create({
  notes: { gap: 8 },
  seller: { flexDirection: 'row', alignItems: 'flex-start', gap: 12, paddingVertical: 16 },
  texts: { flex: 1, gap: 4 },
  verified: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  verifiedText: { color: Colors.successLight },
  contact: { minHeight: 64, flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 8 },
  locked: { color: Colors.textDisabled },
});
