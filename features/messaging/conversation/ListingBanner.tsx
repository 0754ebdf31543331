/*
 * Renders a pressable strip with a listing's photo, title and price, and opens the listing on
 * press. An auction listing that carries its auction navigates at once by the auction's ID. Any
 * other listing is loaded first through `useAction` and `useAsyncNavigation`, and meanwhile the
 * strip shows a spinner and takes no presses.
 */
import { useNavigation } from '@react-navigation/native';
import { use } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useAction } from '@/core/loading/useAction';
import type { RouteTarget } from '@/core/navigationRef';
import type { ChatRoom } from '@/data/chat/chatApi';
import { getListingById } from '@/data/listings/listingsApi';
import { GlobalToastContext } from '@/data/notifications/GlobalToastProvider';
import { useAsyncNavigation } from '@/navigation/useAsyncNavigation';
import { AppText } from '@/ui/AppText';
import { Colors } from '@/ui/colors';
import { Ionicons } from '@/ui/icons';
import { Photo } from '@/ui/Photo';
import { Pressable } from '@/ui/Pressable';
import { pageColumn } from '@/ui/pageColumn';
import { Radius } from '@/ui/tokens';
import { formatListingPrice } from './roomRules';

export function ListingBanner({ listing }: { listing: NonNullable<ChatRoom['listing']> }) {
  const navigation = useNavigation();
  const { showToast } = use(GlobalToastContext);
  const navigateAsync = useAsyncNavigation();
  const opening = useAction({
    onError: showToast,
    fallbackMessage: 'Could not open vehicle details. Please try again.',
  });
  const { id, title, images, type, auction } = listing;

  // Resolves to null if there is no such listing, so there is no target to navigate to. A failed
  // request isn't caught here: it rejects into `opening`.
  async function openVehicle(isCurrent: () => boolean): Promise<RouteTarget | null> {
    const vehicle = await getListingById(id);
    // Only a run that is still current shows the toast. The null result is returned either way.
    if (!vehicle && isCurrent()) showToast('This listing is not currently available.');
    return vehicle && { name: 'VehicleDetail', params: { listing: vehicle } };
  }
  // Both conditions are needed, because the auction route takes `auction.id`. For example, an
  // 'AUCTION' listing without `auction` takes the second path and is loaded by its own `id`.
  const handleOpenListing = () =>
    type === 'AUCTION' && auction
      ? navigation.navigate('AuctionDeepLink', { auctionId: auction.id })
      : opening.run(() => navigateAsync(openVehicle));

  // Disabling the strip while it is busy keeps a second press from starting another load.
  return (
    <Pressable
      role="button"
      aria-label={`Open listing: ${title}`}
      aria-busy={opening.busy}
      disabled={opening.busy}
      onPress={handleOpenListing}
      style={styles.banner}
    >
      <View style={[pageColumn, styles.content]}>
        <Photo uri={images[0]} style={styles.photo} />
        <View style={styles.texts}>
          <AppText kind="rowTitle" numberOfLines={1}>
            {title}
          </AppText>
          <AppText kind="fact">{formatListingPrice(listing)}</AppText>
        </View>
        {opening.busy ? (
          <ActivityIndicator size="small" color={Colors.textMuted} />
        ) : (
          <Ionicons name="chevron-forward" size={18} color={Colors.textMuted} />
        )}
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  banner: {
    minHeight: 56,
    justifyContent: 'center',
    paddingVertical: 8,
    borderBottomWidth: 1,
    borderBottomColor: Colors.borderSubtle,
    backgroundColor: Colors.bgCard,
  },
  content: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 16 },
  photo: { width: 56, height: 42, borderRadius: Radius.chip },
  texts: { flex: 1, gap: 2 },
});
