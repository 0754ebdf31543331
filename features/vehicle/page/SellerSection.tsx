/*
 * Presents the seller of a vehicle, with ways to view their profile, call or message them. A
 * listing may have no seller record, and then the name and facts come from the vehicle alone and
 * the parts that need the record are left out. Messages go through the contact object passed in,
 * which the page also uses for its footer button and contact sheets. Reviews follow as a separate
 * section, outside the seller card.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { getInitials } from '@/core/session/accountMapping';
import type { CarListing } from '@/data/listings/carListing';
import type { SellerContact } from '@/features/vehicle/contact/useSellerContact';
import { ListingText } from '@/features/vehicle/shared/cards/ListingText';
import { SellerServiceBadges } from '@/features/vehicle/shared/cards/SellerServiceBadges';
import { PageSection } from '@/features/vehicle/shared/PageSection';
import { Avatar } from '@/ui/Avatar';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';
import { RowsCard } from '@/ui/RowsCard';
import { CallButton } from './CallButton';
import { SellerDetails } from './SellerDetails';
import { SellerReviews } from './SellerReviews';
import { formatSellerFacts } from './vehicleRules';

interface SellerSectionProps {
  vehicle: CarListing;
  /**
   * Shared with the rest of the page, so that each message button opens the same contact flow.
   */
  contact: SellerContact;
}

export function SellerSection({ vehicle, contact }: SellerSectionProps) {
  const navigation = useNavigation();
  const { seller, dealer } = vehicle;
  // Either flag is enough. The one on the vehicle also covers listings without a seller record.
  const isVerified = seller?.isVerifiedDealer || vehicle.isSellerVerified;
  // Used twice below, as visible text and in the spoken label, so that both say the same.
  const facts = formatSellerFacts(vehicle);
  // With a seller record, a press on the row opens the profile. Without one there is no id to
  // navigate with, so the press starts a message instead. The spoken label joins only the parts
  // that exist: a verified dealer without facts is read as the name followed by “verified”. The
  // review section needs at least one review, which avoids an empty card under “Reviews (0)”.
  return (
    <>
      <PageSection title="SELLER">
        <SellerServiceBadges seller={seller} />
        <RowsCard>
          <View style={styles.seller}>
            <Pressable
              role="button"
              aria-label={[dealer, isVerified && 'verified', facts].filter(Boolean).join(', ')}
              onPress={() =>
                seller ? navigation.navigate('SellerProfile', { sellerId: seller.id }) : contact.open()
              }
              style={styles.profile}
            >
              <Avatar square initials={getInitials(dealer)} size={44} />
              <View style={styles.texts}>
                <View style={styles.name}>
                  <ListingText kind="rowTitle" selectable={false} style={styles.dealer}>
                    {dealer}
                  </ListingText>
                  {isVerified ? <Ionicons name="checkmark-circle" size={16} color={Colors.infoBlue} /> : null}
                </View>
                {facts ? (
                  <ListingText kind="fact" selectable={false}>
                    {facts}
                  </ListingText>
                ) : null}
              </View>
              <Ionicons name="chevron-forward" size={18} color={Colors.textMuted} />
            </Pressable>
            <View style={styles.contactButtons}>
              {seller ? <CallButton listingId={vehicle.id} seller={seller} /> : null}
              <Button
                size="sm"
                variant="outline"
                label="Message"
                accessibilityLabel={`Message ${dealer}`}
                icon="chatbubble-ellipses-outline"
                onPress={contact.open}
                style={styles.contactButton}
              />
            </View>
          </View>
          {seller ? <SellerDetails seller={seller} /> : null}
        </RowsCard>
      </PageSection>
      {seller && seller.reviews.length > 0 ? <SellerReviews seller={seller} /> : null}
    </>
  );
}

/**
 * The contact buttons start from a width of 120 and grow to fill the row. Where two don't fit side
 * by side they wrap, and a lone Message button takes the full width.
 */
const styles = StyleSheet.create({
  seller: { paddingBottom: 16 },
  profile: { minHeight: 68, paddingVertical: 12, flexDirection: 'row', alignItems: 'center', gap: 12 },
  contactButtons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  contactButton: { flexGrow: 1, flexBasis: 120 },
  texts: { flex: 1, gap: 4 },
  name: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  dealer: { flexShrink: 1 },
});
