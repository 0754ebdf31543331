/*
 * Puts the review sections in order, so that the seller can check the listing. The sections take
 * no props, and the step reads only the one answer that decides about the history check.
 */
import { isCaravan } from '@/features/sell/wizard/form/vehicleValues';
import { HistoryCheckSection } from '@/features/sell/wizard/review/HistoryCheckSection';
import { IdentityReview } from '@/features/sell/wizard/review/IdentityReview';
import { PhotosReview } from '@/features/sell/wizard/review/PhotosReview';
import { PricingReview } from '@/features/sell/wizard/review/PricingReview';
import { SpecsReview } from '@/features/sell/wizard/review/SpecsReview';
import { useSellForm } from '@/features/sell/wizard/useSellWizard';
import { AppText } from '@/ui/AppText';

export function ReviewStep() {
  // A caravan gets no history check section, and changing the answer updates this step.
  const isTowable = useSellForm(isCaravan);
  return (
    <>
      <AppText kind="section">Review Your Listing</AppText>
      <IdentityReview />
      <PhotosReview />
      <SpecsReview />
      <PricingReview />
      {isTowable ? null : <HistoryCheckSection />}
    </>
  );
}
