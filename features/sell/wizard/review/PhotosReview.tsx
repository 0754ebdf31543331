import { PhotoStrip } from '@/features/sell/wizard/media/PhotoStrip';
import { useSellForm } from '@/features/sell/wizard/useSellWizard';
import { ReviewSection } from './ReviewSection';

export function PhotosReview() {
  const count = useSellForm(({ images }) => images.length);
  return (
    <ReviewSection title={`Photos (${count})`} step="MEDIA">
      <PhotoStrip />
    </ReviewSection>
  );
}
