/*
 * Runs the last checks before publishing and stops at the first one that fails, so the seller sees
 * one dialog at a time. Unfinished work (damage report, photos) comes first, then the answers of
 * each step, then the number of photos.
 */
import { getMinPhotos } from '@/features/sell/wizard/form/photos';
import type { SellStepName } from '@/features/sell/wizard/form/sellSteps';
import type { SellWizard } from '@/features/sell/wizard/sellWizard';
import { validateStep } from '@/features/sell/wizard/stepNavigation';
import { alert } from '@/platform/dialog';

const checkedSteps: [step: SellStepName, title: string, message: string][] = [
  ['DETAILS', 'Review vehicle details', 'Please correct the highlighted vehicle details before publishing.'],
  ['PRICING', 'Review pricing', 'Please correct the listing price before publishing.'],
  ['AUCTION', 'Review auction settings', 'Please complete the auction settings before publishing.'],
];

/** Returns whether the listing can be published. If not, a dialog tells the seller why. */
export function checkReadyToPublish(wizard: SellWizard): boolean {
  const { mediaBusy, damageReportOpen } = wizard.getState();
  if (damageReportOpen) {
    void alert({ title: 'Review damage information', message: 'Finish the damage report first.' });
    return false;
  }
  if (mediaBusy) {
    void alert({
      title: 'Your photos aren’t ready yet',
      message: 'Try again once they’ve uploaded and the cover photo is checked.',
    });
    return false;
  }
  // The order of `checkedSteps` decides which problem is reported first. The wizard moves to the
  // failing step, so the seller lands where the correction is needed.
  for (const [step, title, message] of checkedSteps) {
    if (validateStep(wizard, step)) continue;
    wizard.setState({ currentStep: step });
    void alert({ title, message });
    return false;
  }
  // Checked apart from the other steps because its message needs the photo count and the minimum
  // for the body type.
  if (validateStep(wizard, 'MEDIA')) return true;
  const { images, bodyType } = wizard.getForm();
  void alert({
    title: 'More Photos Needed',
    message: `Listings need at least ${getMinPhotos({ bodyType })} photo(s) before they can be published. You have ${images.length}. Go back to Media to add photos.`,
  });
  return false;
}
