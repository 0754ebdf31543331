/*
 * Links a listing to its active auction with a banner that can be pressed. The banner is drawn
 * from the linked listing already held in the vehicle, but a press loads that listing again and
 * navigates only if it still leads to a live auction. Loading, busy state and errors run through
 * one action, which also dims and disables the banner meanwhile.
 */
import { StyleSheet } from 'react-native';
import { createDateFormatter } from '@/core/formats';
import { useAction } from '@/core/loading/useAction';
import { type CarListing, mapApiListingToCarListing } from '@/data/listings/carListing';
import { ListingText } from '@/features/vehicle/shared/cards/ListingText';
import { vehicleTarget } from '@/features/vehicle/shared/vehicleTarget';
import { useAsyncNavigation } from '@/navigation/useAsyncNavigation';
import { AppText } from '@/ui/AppText';
import { cardTint } from '@/ui/cardTint';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Pressable } from '@/ui/Pressable';
import { Radius } from '@/ui/tokens';
import { getVehicle } from './vehicleApi';

const formatEndTime = createDateFormatter({
  day: 'numeric',
  month: 'short',
  hour: '2-digit',
  minute: '2-digit',
  hourCycle: 'h23',
});

/** Shown if the vehicle is also in a live auction. */
export function LinkedAuction({ vehicle }: { vehicle: CarListing }) {
  const openAfterLoading = useAsyncNavigation();
  const opening = useAction({ title: 'Auction unavailable' });
  const { linkedListing } = vehicle;
  // The hooks above must run before this return, since React needs the same hooks in the same
  // order on each render.
  if (linkedListing?.auction?.status !== 'ACTIVE') return null;
  // Non-breaking spaces keep the end time on one line when the banner text wraps. If the text is
  // empty, the banner leaves out the whole “ends … UK time” part.
  const end = formatEndTime(linkedListing.auction.endTime, '').replaceAll(' ', '\u00A0');

  const handleOpenLinkedAuction = () =>
    opening.run(() =>
      openAfterLoading(async () => {
        // The auction may have ended since the page was loaded, so the target comes from a new
        // request and not from `linkedListing`. Any other target is turned into an error, which
        // keeps the user from landing on a different kind of page than the banner promised.
        const target = vehicleTarget(mapApiListingToCarListing(await getVehicle(linkedListing.id)));
        if (target.name === 'LiveAuctionDetailed') return target;
        throw new Error('This auction is no longer available. Check Live Auctions.');
      }),
    );

  return (
    <Pressable
      role="link"
      disabled={opening.busy}
      onPress={handleOpenLinkedAuction}
      style={[styles.banner, opening.busy && styles.busy]}
    >
      <Ionicons name="hammer-outline" size={20} color={Colors.warning} />
      <ListingText kind="rowTitle" selectable={false} style={styles.text}>
        {`Also in Live Auction${end && ` — ends ${end} UK time`}`}
      </ListingText>
      <AppText kind="rowTitle" style={styles.view}>
        View →
      </AppText>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  banner: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 14,
    paddingVertical: 10,
    borderWidth: 1,
    borderColor: Colors.warning,
    borderRadius: Radius.inline,
    backgroundColor: cardTint(Colors.warningAlpha12),
  },
  busy: { opacity: 0.45 },
  text: { flex: 1 },
  view: { color: Colors.warning },
});
