/*
 * Lists the vehicle's identifying details and its location for a last look before publishing, in a
 * section tied to the `DETAILS` step.
 */
import { replaceUnderscores } from '@/core/formats';
import { AnswerGrid } from '@/features/sell/wizard/fields/AnswerGrid';
import { useSellForm } from '@/features/sell/wizard/useSellWizard';
import { ReviewSection } from './ReviewSection';

export function IdentityReview() {
  // Selects the whole form, so the section follows changes to any field.
  const { vrm, make, model, year, bodyType, location } = useSellForm((form) => form);
  return (
    <ReviewSection title="Vehicle Identity" step="DETAILS">
      <AnswerGrid
        answers={[
          ['VRM', vrm],
          ['MAKE', make],
          ['MODEL', model],
          ['YEAR', year],
          ['BODY', replaceUnderscores(bodyType)],
          ['LOCATION', location],
        ]}
      />
    </ReviewSection>
  );
}
