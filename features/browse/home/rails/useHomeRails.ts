import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { joinLoads } from '@/core/loading/joinLoads';
import { useLoad } from '@/core/loading/useLoad';
import { useAuthStore } from '@/core/session/authStore';
import { useOnAppForeground } from '@/core/useOnAppForeground';
import { getActiveAuctions, getScheduledAuctions } from '@/data/auctions/auctionsApi';
import type { CarListing } from '@/data/listings/carListing';
import { getFeaturedListings, searchListings } from '@/data/listings/listingsApi';
import { parseVehicleImagePresentation } from '@/ui/vehicleImagePresentation';

/** An upright phone shows the first card of a rail and part of the second. */
const INITIAL_CARD_COUNT = 2;

async function prefetchPhotos(listings: readonly CarListing[]) {
  const { Image } = await import('expo-image');
  const photos = listings.map(({ images }) => parseVehicleImagePresentation(images[0]).src);
  await Image.prefetch(photos.filter(Boolean));
}

async function getFeatured() {
  const listings = await getFeaturedListings();
  prefetchPhotos(listings.slice(0, INITIAL_CARD_COUNT)).catch(() => {});
  return listings;
}

const getNewest = async () =>
  (
    await searchListings({
      page: 1,
      limit: 16,
      sortBy: 'newest',
      listingType: 'CLASSIFIED',
      strictErrors: true,
    })
  ).listings;

const getUpcoming = async () => (await getScheduledAuctions(1, 6)).data;

/**
 * Reloads the auctions each time the page is shown, because they may have ended. Reloads the cars only if the user
 * refreshes the page, or after an error.
 */
export function useHomeRails() {
  // Only signed-in users may see auctions, so load them again after sign-in.
  const memberOptions = { key: `${useAuthStore((state) => state.isAuthenticated)}` };
  const featured = useLoad(getFeatured, { on: 'mount' });
  const newest = useLoad(getNewest, { on: 'mount' });
  const live = useLoad(getActiveAuctions, memberOptions);
  const upcoming = useLoad(getUpcoming, memberOptions);

  const isFocused = useIsFocused();
  const retry = useEffectEvent(() => {
    for (const { error, reload } of [featured, newest]) if (error) void reload();
  });
  useEffect(() => {
    if (isFocused) retry();
  }, [isFocused]);
  useOnAppForeground(() => {
    if (isFocused) for (const { reload } of [live, upcoming]) void reload();
  });

  const { refreshing, refresh } = joinLoads(featured, newest, live, upcoming);
  return { featured, newest, live, upcoming, refreshing, refresh };
}

export type HomeRailLoads = ReturnType<typeof useHomeRails>;
