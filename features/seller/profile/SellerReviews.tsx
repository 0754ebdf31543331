/*
 * Loads a seller's reviews, requesting at most five, and lists them with the form for adding one.
 * Loading, error, empty and loaded states share one section. A saved review first reloads this
 * list and then tells the parent, whose rating may have changed.
 */
import { useLoad } from '@/core/loading/useLoad';
import { useNow } from '@/core/useNow';
import { getSellerReviews, type SellerPublicProfile } from '@/features/seller/sellerApi';
import { formatReviewAge, getNameAndInitials } from '@/features/seller/sellerTexts';
import { ReviewRow } from '@/features/vehicle/shared/ReviewRow';
import { AppText } from '@/ui/AppText';
import { ErrorBanner } from '@/ui/ErrorBanner';
import { RowsCard } from '@/ui/RowsCard';
import { Section } from '@/ui/Section';
import { SkeletonRows } from '@/ui/SkeletonRows';
import { ProfileReviewForm } from './ProfileReviewForm';

interface SellerReviewsProps {
  profile: SellerPublicProfile['profile'];
  /** Whether this is the profile of the user or their dealership. Hides the review form. */
  isOwn: boolean;
  /** Called when a review was saved, which may change the seller's rating. */
  onReviewed: () => void;
}

export function SellerReviews({ profile, isOwn, onReviewed }: SellerReviewsProps) {
  // Reviews are looked up by the profile's own id, while the form below posts to `profile.userId`.
  // The two ids aren't interchangeable. Keying the load by the profile id ties the rows to the
  // seller being shown.
  const load = useLoad(() => getSellerReviews(profile.id), { key: profile.id });
  const now = useNow(60_000);
  return (
    <>
      <Section capitals title="REVIEWS">
        {load.error ? <ErrorBanner message={load.error} onRetry={load.refresh} /> : null}
        {load.loading ? <SkeletonRows count={3} /> : null}
        {load.data?.length === 0 ? <AppText kind="note">No reviews yet.</AppText> : null}
        <RowsCard>
          {load.data?.map(({ id, reviewer, rating, comment, createdAt }) => (
            <ReviewRow
              key={id}
              {...getNameAndInitials(reviewer)}
              photo={reviewer?.profileImage}
              date={formatReviewAge(createdAt, now)}
              rating={rating}
              comment={comment ?? null}
            />
          ))}
        </RowsCard>
      </Section>
      {isOwn ? null : (
        <ProfileReviewForm
          profileUserId={profile.userId}
          onSaved={() => {
            // The reload isn't awaited, so `onReviewed` runs at once and the parent needn't wait
            // for the new list.
            void load.reload();
            onReviewed();
          }}
        />
      )}
    </>
  );
}
