/*
 * Offers a call to the seller once a phone number has been loaded. The number is fetched for this
 * seller and this listing, and again on notification events, so the button can appear or vanish
 * while the page is open. A press may first report the call, then opens the phone link.
 */
import { StyleSheet } from 'react-native';
import { telUrl } from '@/core/contactUrls';
import { useLoad } from '@/core/loading/useLoad';
import { getCurrentUserId } from '@/core/session/authStore';
import type { ListingSeller } from '@/data/listings/carListing';
import { useNotificationEvent } from '@/data/notifications/notificationEvents';
import { getSellerPhone } from '@/data/sellers/sellerPhone';
import { openUrl } from '@/platform/openUrl';
import { Button } from '@/ui/Button';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { reportCall } from './vehicleApi';

interface CallButtonProps {
  listingId: string;
  seller: ListingSeller;
}

export function CallButton({ listingId, seller }: CallButtonProps) {
  const { data: phone, reload } = useLoad(() => getSellerPhone(seller.id, listingId));
  // The vehicle may be sold while the page is open. The server then no longer returns the number.
  useNotificationEvent(reload);
  // Covers loading, a failed load without data and a seller without a number alike: there is no
  // button.
  if (!phone) return null;

  function call(number: string) {
    // Read at the press and not while drawing, so it reflects the session at that moment.
    const isSignedIn = getCurrentUserId() !== undefined;
    // Only calls by signed-in users to a company or a verified dealer are reported. The report
    // isn't awaited, so a slow or failed one doesn't hold up the call.
    if (isSignedIn && (seller.companyName || seller.isVerifiedDealer)) {
      reportCall(listingId).catch((error) =>
        console.warn('[DealerCallTracking] Could not record phone click', error),
      );
    }
    // A link that can't be opened is ignored without a message; the empty `catch` prevents an
    // unhandled rejection.
    openUrl(telUrl(number)).catch(() => {});
  }

  return (
    <Button
      size="sm"
      variant="outline"
      label="Call"
      accessibilityLabel={`Call ${phone}`}
      icon={<Ionicons name="call" size={18} color={Colors.successLight} />}
      iconPosition="left"
      onPress={() => call(phone)}
      style={styles.call}
    />
  );
}

const styles = StyleSheet.create({
  call: { flexGrow: 1, flexBasis: 120 },
});
