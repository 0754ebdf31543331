import { isCaravan } from '@/features/sell/wizard/form/vehicleWords';
import { HistoryCheckBox } from '@/features/sell/wizard/review/HistoryCheckBox';
import { IdentityReview } from '@/features/sell/wizard/review/IdentityReview';
import { PhotosReview } from '@/features/sell/wizard/review/PhotosReview';
import { PricingReview } from '@/features/sell/wizard/review/PricingReview';
import { SpecsReview } from '@/features/sell/wizard/review/SpecsReview';
import { useSellForm } from '@/features/sell/wizard/useSellWizard';
import { Words } from '@/ui/Words';

/** The listing as it is about to be sent. */
export function ReviewStep() {
  const isTowed = useSellForm(isCaravan);
  return (
    <>
      <Words kind="section">Review Your Listing</Words>
      <IdentityReview />
      <PhotosReview />
      <SpecsReview />
      <PricingReview />
      {isTowed ? null : <HistoryCheckBox />}
    </>
  );
}
