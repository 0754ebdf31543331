/*
 * Shows a seller's public profile: the hero, four figures, a rail of listings and the reviews. One
 * request loads the seller, and its result is passed down to these parts. After a review has been
 * saved, the same request runs again, so that the figures and the reviews come from one response.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { formatCount, formatRating } from '@/core/formats';
import { useLoad } from '@/core/loading/useLoad';
import { selectCurrentUserId } from '@/core/session/authState';
import { useAuthStore } from '@/core/session/authStore';
import { useDealershipPermissions } from '@/navigation/gates/useDealershipPermissions';
import { ScrollPage } from '@/navigation/layouts/ScrollPage';
import type { MainStackParamList } from '@/navigation/routeParams';
import { EmptyState } from '@/ui/EmptyState';
import { FigureTiles } from '@/ui/FigureTiles';
import { SellerHero } from './profile/SellerHero';
import { SellerListingsRail } from './profile/SellerListingsRail';
import { SellerReviews } from './profile/SellerReviews';
import { getSeller } from './sellerApi';
import { getNameAndInitials } from './sellerTexts';

export function SellerProfileScreen() {
  // This id comes from the route and may differ from `profile.userId`. The listings below are
  // therefore requested with the id from the loaded profile.
  const { sellerId } = useRoute<RouteProp<MainStackParamList, 'SellerProfile'>>().params;
  const userId = useAuthStore(selectCurrentUserId);
  const { actingUserId } = useDealershipPermissions();
  const load = useLoad(() => getSeller(sellerId), { key: sellerId });
  return (
    <ScrollPage title="Seller Profile" load={load}>
      {(seller) => {
        // A request can succeed without finding a seller. That case gets its own message here,
        // apart from the loading and error states that `ScrollPage` receives through `load`.
        if (!seller) {
          return (
            <EmptyState
              icon="person-outline"
              title="Seller not found"
              subtitle="This profile may have been removed."
            />
          );
        }
        const { user, companyName, profile } = seller;
        // A missing response rate is shown as a dash, but 0 as '0%', because `== null` matches
        // only null and undefined. A rate of 87.6 becomes '88%'. A missing reliability score
        // counts as 0 instead.
        const { totalSales, totalListings, responseRate, reliabilityScore } = profile;
        return (
          <>
            <SellerHero seller={seller} />
            <FigureTiles
              tiles={[
                { label: 'TOTAL SALES', value: formatCount(totalSales) },
                { label: 'LISTINGS', value: formatCount(totalListings) },
                {
                  label: 'RESPONSE RATE',
                  value: responseRate == null ? '—' : `${Math.round(responseRate)}%`,
                },
                { label: 'RELIABILITY', value: `${formatRating(reliabilityScore ?? 0)}/5` },
              ]}
            />
            <SellerListingsRail
              sellerId={profile.userId}
              sellerName={getNameAndInitials(user, companyName).name}
            />
            <SellerReviews
              profile={profile}
              // Staff may open their dealership's profile with their own id, even before `actingUserId` is the owner's.
              isOwn={[userId, actingUserId].some((id) => id === sellerId || id === profile.userId)}
              onReviewed={load.reload}
            />
          </>
        );
      }}
    </ScrollPage>
  );
}
