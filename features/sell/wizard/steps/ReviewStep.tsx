import { Words } from '@/ui/Words';
import { isCaravan } from '../form/vehicleWords';
import { HistoryCheckBox } from '../review/HistoryCheckBox';
import { IdentityReview } from '../review/IdentityReview';
import { PhotosReview } from '../review/PhotosReview';
import { PricingReview } from '../review/PricingReview';
import { SpecsReview } from '../review/SpecsReview';
import { useSellForm } from '../useSellWizard';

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
